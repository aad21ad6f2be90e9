// The two pages that list bosses by their banners.
#pragma once

#include "game/multiplayer/union/UnionPage.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace game {

class CoopDifficultySelectWindow;
class InfiniteContent;
class UnionBossWindow;

// The page CoopBossList: the bosses of the chosen group, or of the room list's selection.
class MainCoopBossList : public UnionPage {
public:
    virtual void OnClickBanner(int unionId);
    virtual bool ShowsItems() const { return true; }

    std::vector<UnionBattle::UnionReceiveScheduleInfo> list;

protected:
    Task CoLoad() override;
    void OnClickBack() override { GoBackTo(SubPage::UnionBattleHome); }
    void UpdateItems();

private:
    Ref<InfiniteContent> infiniteContent;
    Ref<Object> hint;

    DESCRIBE(MainCoopBossList, (UnionPage), infiniteContent, hint)
};

// The page UnionBattleStageSelect: all bosses on schedule, for a player who is already host or guest.
class MainUnionBoss : public MainCoopBossList {
public:
    void OnClickBanner(int unionId) override;
    bool ShowsItems() const override { return Room().myself.IsHost(); }
    // From rows of the schedule table instead of the server's word. Raises for an id that it lacks.
    void SetQuestList(std::span<const int> scheduleIds);

private:
    Task CoLoad() override;
    Task CoChooseDifficulty(int unionId);
    Task CoClickScheduleButton();

    Ref<CoopDifficultySelectWindow> diffWindow;

    DESCRIBE(MainUnionBoss, (MainCoopBossList), diffWindow, CoClickScheduleButton)
};

class MainCoopBossNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    MainCoopBossList& Owner() const { return *Host().FindAbove<MainCoopBossList>(); }
    void OnBannerButton() { Owner().OnClickBanner(Owner().list.at(itemIndex).unionId); }

    Ref<UnionBossWindow> window;

    DESCRIBE(MainCoopBossNode, (InfiniteScrollItemBase), window, OnBannerButton)
};

} // namespace game
