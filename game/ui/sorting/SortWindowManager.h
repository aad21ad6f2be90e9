// Keeps the sort settings of the list pages and the windows that edit them: `MainManager::sortManager`. A page does:
//
//     co_await sortManager->CreateSortWindow(place);
//     sortManager->sortButton = button;
//     button->SetSortButton(*sortManager->GetSortButtonData(place));
//     ShowList(ListSort::SortUnit(rows, sortManager->SettingsAt<UnitSort>(place)));
//     sortManager->SetSortWindow(place, Guard(this, [this](SortData& data) { if (data.flagChange) … }));   // on a tap
//     sortManager->DeletePageSortData(place);   // on leaving
//
// Places of one kind share a window and keep their own settings, which outlive it and the scene.
#pragma once

#include "game/ui/sorting/SortButton.h"
#include "game/ui/sorting/SortData.h"

namespace game {

class SortWindowBase;

class SortWindowManager : public Component {
public:
    using SortType = SortData::SortType;
    using CallbackSortClose = Callback<SortData&>;

    static constexpr SharedObject SHARED = SharedAs("SortWindowManager");

    // Loads the window and makes the place's settings, unless they are there. A missing template is logged, and the
    // task ends all the same.
    TaskHandle CreateSortWindow(SortPageType pageType);
    bool CheckSortWindow(SortType type) const { return sortWindows.contains(type); }
    bool CheckSortWindow(SortPageType pageType) const;
    bool FlagWindowsCreate() const { return !sortWindows.empty(); }

    // Opens the window, which must exist.
    void SetSortWindow(SortPageType pageType, CallbackSortClose call);
    // The window's word that it closes. Confirmed settings are saved before the page is told.
    void ExitSortWindow(std::shared_ptr<SortData> retSort);

    // These give nothing, with a warning, for a place that was never created.
    std::shared_ptr<SortData> GetPageSortData(SortPageType pageType) const;
    std::optional<SortButtonParam> GetSortButtonData(SortPageType pageType) const;
    // This raises instead, also for settings of another class.
    template <class Settings>
    Settings& SettingsAt(SortPageType pageType) const
    {
        return dynamic_cast<Settings&>(*Required(pageType));
    }

    void ChangeSortData(SortPageType pageType, std::shared_ptr<SortData> newSort);
    // `data` if it is of the place's class, else new settings of that class.
    static std::shared_ptr<SortData> InitPageSortData(std::shared_ptr<SortData> data, SortPageType pageType);

    // These take only the window away.
    void DeletePageSortData(SortPageType pageType);
    void DeletePageSortObj(SortType type);

    // From when the settings were kept by kind. They warn, and only the last does more.
    void CreateSortWindow(SortType type);
    void SetSortWindow(SortType type, CallbackSortClose call);
    void ChangeSortData(SortType type, SortData& newSort);

    Ref<SortButton> sortButton; // of the present page, if it has one

private:
    Task CoCreate(SortPageType pageType);
    Task CoLoadWindow(SortType type);
    SortWindowBase& WindowAt(SortType type) const;
    std::shared_ptr<SortData> Required(SortPageType pageType) const;

    std::map<SortType, Ref<SortWindowBase>> sortWindows;
    std::map<SortType, TaskHandle> loads;
    CallbackSortClose callbackClose;

    DESCRIBE(SortWindowManager, (Component))
};

} // namespace game
