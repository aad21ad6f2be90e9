// What the quest pages share: the player's progress, the way in, and the key that opens a weekly event.
#pragma once

#include "game/quest/data/MainQuestData.h"
#include "game/ui/framework/BasePageStagind.h"

namespace game {

class Main;

class QuestPage : public BasePageStagind {
public:
    static constexpr auto MENU_BG = "std_bg_01", STORY_BG = "std_bg_09";

    void Init(PageParam param) final { Run(CoInit(std::move(param))); }

    std::shared_ptr<MainQuestData> questParam;

protected:
    // Begins with `CoEnter`, and ends with `BasePageStagind::Init`.
    virtual Task CoInit(PageParam param) = 0;
    // Until the background stands and `questParam` is current; `connect` fetches it in any case.
    Task CoEnter(PageParam param, std::string bg = MENU_BG, bool connect = false);

    Main& Pages() const;
    void Go(SubPage id, FadeType fadeType = FadeType::None) const; // as the answer to a tap, with its sound
    // One step back in the history. Without one it goes to `otherwise`.
    void GoBack(SubPage otherwise, FadeType fadeType = FadeType::None) const;
    void OnClickBack() override; // or to the quest top
    // Points the tutorial's hand there, if the tutorial is at the quests.
    void GuideTo(const std::string& focusKey, Callback<> onTap);
    // Tells the server that the event's opening story is read, and plays it. The event's page follows.
    Task CoReadScenario(const EventListData* event, std::vector<SubPage> history = {});
    // The quest list, or for a raid, which has no quests to list, its home page. That learns which event it is.
    static SubPage PreparePageOf(const EventListData& event);

    // Offers to open a weekly event with its key. If the server has it open then, `CoReload` shows the new quests.
    Task CoUnlockWeekEvent(const EventListData* event);
    virtual Task CoReload();

private:
    TaskOf<bool> UnlockWeekEventWindow(const EventListData* event);
    Task CoOpenEvent(const EventListData* event);

    DESCRIBE(QuestPage, (BasePageStagind))
};

} // namespace game
