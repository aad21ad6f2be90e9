// The achievements: open and achieved ones, or the rewards already claimed, each in four tabs. The view that is not on
// the screen is fetched when it is first wanted.
#pragma once

#include "game/present/RewardPage.h"
#include "game/present/achievement/AchievementLists.h"
#include "game/ui/page_inputs/AchievementInput.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEx;
class ButtonEXToggleGroupSingle;
class InfiniteContent;

class MainAchievement : public RewardPage, public AchievementInput {
public:
    using Row = Achievement::Common::AchievementParam;

    void Init(PageParam param) override;

    const std::vector<Row>& ListItem() { return Shown()[State().tab].list; }
    void OnClick_OneReceive(const Row& row);
    void MoveChallengeLink(const Row& row) { Begin(CoChallenge(row)); }
    Task CoOpenHelpWindow(int helpDataId);

private:
    static Cookie& State();
    Achievement::AchievementLists& Shown() { return lists.at(ToInt(State().current)); }

    Task CoInit(PageParam param);
    Task CoReset();
    Task CoLoad(std::optional<Tab> only);
    Task CoFetch(Current view, std::optional<Tab> only);
    void ShowTitle();
    void ShowTab();
    bool IsBulkButton();
    void ChangeTab(Tab tab);
    Task CoChangeCurrent();
    Task CoReceive(std::vector<Row> rows, bool isWholeTab);
    Task CoChallenge(Row row);
    void FollowLink(SubPage link);

    void OnChangeTab();
    void OnClickBulkButton() { Begin(CoReceive(ListItem(), true)); }
    void OnClick_ChangeCurrent() { Begin(CoChangeCurrent()); }
    void OnClickBack() override;

    std::array<Achievement::AchievementLists, 2> lists; // by Current

    Ref<InfiniteContent> contentScroll;
    Ref<ButtonEXToggleGroupSingle> buttonEXGroup;
    std::vector<Ref<Text>> textCounts; // by Tab, each on its badge
    Ref<Object> objChallengeButtons, objScrollUnderArea, beginnerTab;
    Ref<ButtonEx> buttonBulk;
    Ref<Text> textNoneItem;

    DESCRIBE(MainAchievement, (RewardPage), contentScroll, buttonEXGroup, textCounts, objChallengeButtons,
        objScrollUnderArea, beginnerTab, buttonBulk, textNoneItem, OnChangeTab, OnClickBulkButton,
        OnClick_ChangeCurrent)
};

} // namespace game
