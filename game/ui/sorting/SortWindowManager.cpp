/*
 * Loads one window for each kind of list, and keeps one settings object for each place.
 * CreateSortWindow comes first: it waits for the window and restores the place's saved content and
 * order. SetSortWindow then opens the window on the kept settings, and the window answers through
 * ExitSortWindow, which updates the button, saves and calls the page. The windows belong to this
 * component, while the settings are in Share, so that deleting a window leaves them alone. Most
 * calls start from a place and find its kind with KindAt.
 */
#include "game/ui/sorting/SortWindowManager.h"

#include "game/core/state/Param.h"
#include "game/core/state/SaveSort.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/CoUtils.h"
#include "game/framework/kro/Debug.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/SortPageData.h"
#include "game/ui/sorting/SortWindowBase.h"

namespace game {

REGISTER(SortWindowManager)

namespace {

// Logged when a place has no settings: "The data in question does not exist".
constexpr auto NO_SETTINGS = "対象のデータは存在していません";
// Logged when there is no window to take away: "Nothing to delete was found".
constexpr auto NOTHING_TO_DELETE = "削除対処が見つかりませんでした";

template <class Settings>
std::shared_ptr<SortData> SameOrNew(std::shared_ptr<SortData> data)
{
    // The cast of a null pointer is null too, so passing nullptr is the way to ask for new
    // settings.
    return dynamic_cast<Settings*>(data.get()) ? data : std::make_shared<Settings>();
}

struct ListKind {
    const char* windowPath;
    std::shared_ptr<SortData> (*settingsFrom)(std::shared_ptr<SortData> data);
};

// By SortType. Two of the windows do lie in "SortWIndow", with a large I.
constexpr auto LIST_KINDS = std::to_array<ListKind>({
    {"Prefab/SortWindow/UnitSortWindow", SameOrNew<UnitSort>},
    {"Prefab/SortWindow/SummonSortWindow", SameOrNew<SummonSort>},
    {"Prefab/SortWindow/LeaveUnitEditSortWindow", SameOrNew<LeaveUnitEditSort>},
    {"Prefab/SortWindow/WeaponSortWindow", SameOrNew<WeaponSort>},
    {"Prefab/SortWindow/AccessorySortWindow", SameOrNew<AccessorySort>},
    {"Prefab/SortWIndow/MaterialSortWindow", SameOrNew<MaterialSort>},
    {"Prefab/SortWIndow/UserSortWindow", SameOrNew<UserSort>},
    {"Prefab/SortWindow/EquipBuildSortWindow", SameOrNew<EquipBuildSort>},
    {"Prefab/SortWindow/EquipSortWindow", SameOrNew<EquipSort>},
    {"Prefab/SortWindow/MagicStoneSortWindow", SameOrNew<MagicStoneSort>},
    {"Prefab/SortWindow/GroupSortWindow", SameOrNew<GroupSort>},
    {"Prefab/SortWindow/ElectedUnitSortWindow", SameOrNew<LeaveUnitEditSort>},
    {"Prefab/SortWindow/CharaQuestSortWindow", SameOrNew<CharaQuestSort>},
});
// The array takes its size from its rows, so a missing kind stops the build. Rows in the wrong
// order would not, and would give a kind another one's window and settings.
static_assert(LIST_KINDS.size() == ToInt(SortData::SortType::MAX));

SortData::SortType KindAt(SortPageType place)
{
    return SortPageData::At(place).sortType;
}

// Returns a reference, so that callers change the shared map itself.
auto& KeptSettings()
{
    return Share::Get().param.dicSortData;
}

std::shared_ptr<SortData> Restore(SortPageType place)
{
    const SaveSort& saved = Share::Get().saveSort;
    std::shared_ptr<SortData> data = SortWindowManager::InitPageSortData(nullptr, place);
    // ExitSortWindow and Store find the place through pageType, so settings that go through the
    // window need it set. New ones have MAX, for which KindAt raises.
    data->pageType = place;
    data->SetContentNum(saved.sortContent.at(ToInt(place)));
    // The number is taken unchecked, unlike the content; code that reads it has to treat all but
    // ASC as descending. Filters are not saved, so they start out unused.
    data->order = static_cast<SortData::Order>(saved.sortOrder.at(ToInt(place)));
    return data;
}

void Store(const SortData& data)
{
    SaveSort& saved = Share::Get().saveSort;
    // Settings without contents store -1 here, which their SetContentNum ignores when it is read
    // back.
    saved.sortContent.at(ToInt(data.pageType)) = data.GetContentNum();
    saved.sortOrder.at(ToInt(data.pageType)) = ToInt(data.order);
    Share::Get().FileSaveSort();
}

} // namespace

TaskHandle SortWindowManager::CreateSortWindow(SortPageType pageType)
{
    return Run(CoCreate(pageType));
}

Task SortWindowManager::CoCreate(SortPageType pageType)
{
    const SortType type = KindAt(pageType);
    // Places of one kind that are created at the same time share one load, so the window is not
    // copied twice. After a failed load or a deletion there is no window and no running task, and
    // the next call loads again.
    if (!CheckSortWindow(type) && !loads[type].IsRunning())
        loads[type] = Run(CoLoadWindow(type));
    // If the window is already there, this is the handle of the load that made it, which has
    // ended.
    co_await loads[type];
    // Settings from earlier in the run win over the saved ones, since they also hold the filters.
    // They are made even if the window could not be loaded.
    if (!KeptSettings().contains(pageType))
        ChangeSortData(pageType, Restore(pageType));
}

Task SortWindowManager::CoLoadWindow(SortType type)
{
    const Ref<Object> original = co_await CoUtils::CoResourcesLoad(LIST_KINDS.at(ToInt(type)).windowPath);
    // Without an entry in sortWindows the kind counts as not created, so opening it raises in
    // WindowAt.
    if (!original)
        co_return;
    SortWindowBase& window = Copy(original->At<SortWindowBase>(), &Host());
    Hide(window.Host());
    window.sortManager = this;
    window.InitWindow();
    // Comes last, so that CheckSortWindow is true only for a window that has its manager and its
    // layout.
    sortWindows[type] = window;
}

bool SortWindowManager::CheckSortWindow(SortPageType pageType) const
{
    // True as soon as some place of the same kind has loaded the window; it does not tell whether
    // this place has settings.
    return CheckSortWindow(KindAt(pageType));
}

void SortWindowManager::SetSortWindow(SortPageType pageType, CallbackSortClose call)
{
    // There is one callback for all windows, so each opening replaces the one before.
    callbackClose = std::move(call);
    WindowAt(KindAt(pageType)).OnClickSortWindow(Required(pageType));
}

void SortWindowManager::ExitSortWindow(std::shared_ptr<SortData> retSort)
{
    // Without OK the button, the kept settings and the file stay as they are, and the page is
    // still called, with flagChange false.
    if (retSort->flagChange) {
        if (sortButton)
            sortButton->SetSortButton(WindowAt(KindAt(retSort->pageType)).GetSortButtonData(*retSort));
        ChangeSortData(retSort->pageType, retSort);
        Store(*retSort);
    }
    callbackClose(*retSort);
    // The object stays in use as the place's settings, so the mark of a cancelled window must not
    // remain on it.
    retSort->flagChange = true;
}

std::shared_ptr<SortData> SortWindowManager::GetPageSortData(SortPageType pageType) const
{
    if (KeptSettings().contains(pageType))
        return KeptSettings().at(pageType);
    Debug::LogWarning(NO_SETTINGS);
    return nullptr;
}

std::optional<SortButtonParam> SortWindowManager::GetSortButtonData(SortPageType pageType) const
{
    const std::shared_ptr<SortData> data = GetPageSortData(pageType);
    if (!data)
        return std::nullopt;
    // Needs the window as well, since label and icon come from its buttons. For a place whose
    // settings are kept but whose window was deleted, this raises until CreateSortWindow has run
    // again.
    return WindowAt(KindAt(pageType)).GetSortButtonData(*data);
}

void SortWindowManager::ChangeSortData(SortPageType pageType, std::shared_ptr<SortData> newSort)
{
    KeptSettings()[pageType] = std::move(newSort);
}

std::shared_ptr<SortData> SortWindowManager::InitPageSortData(std::shared_ptr<SortData> data, SortPageType pageType)
{
    // Leaves the kept settings alone; the caller puts the result in place and sets its pageType.
    return LIST_KINDS.at(ToInt(KindAt(pageType))).settingsFrom(std::move(data));
}

void SortWindowManager::DeletePageSortData(SortPageType pageType)
{
    if (KeptSettings().contains(pageType))
        DeletePageSortObj(KindAt(pageType));
    else
        Debug::LogWarning(NOTHING_TO_DELETE);
}

void SortWindowManager::DeletePageSortObj(SortType type)
{
    if (!CheckSortWindow(type))
        return Debug::LogWarning(NOTHING_TO_DELETE);
    // The host is reached through the map, so it is destroyed before the entry is erased.
    Destroy(WindowAt(type).Host());
    sortWindows.erase(type);
}

void SortWindowManager::CreateSortWindow(SortType)
{
    Debug::LogWarning("引数のEnumをSortPageTypeに変更してください");
}

void SortWindowManager::SetSortWindow(SortType, CallbackSortClose)
{
    Debug::LogWarning("引数のenumをSortPageTypeに変更してください");
}

void SortWindowManager::ChangeSortData(SortType type, SortData& newSort)
{
    Debug::LogWarning("データの持ち方が変わったため削除します");
    // Changes what the window's buttons show, not the kept settings, and raises if the window does
    // not exist.
    WindowAt(type).ChangeSortData(newSort);
}

SortWindowBase& SortWindowManager::WindowAt(SortType type) const
{
    if (!CheckSortWindow(type))
        Raise("The sort window {} has not been created", NameOf(type));
    return *sortWindows.at(type);
}

std::shared_ptr<SortData> SortWindowManager::Required(SortPageType pageType) const
{
    std::shared_ptr<SortData> data = GetPageSortData(pageType);
    // GetPageSortData has already logged its warning by then; this turns the null into an error
    // for callers that cannot go on without settings.
    if (!data)
        Raise("The sort place {} has not been created", ToInt(pageType));
    return data;
}

} // namespace game
