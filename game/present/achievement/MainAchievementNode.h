// A row of the achievement page: the reward, the progress, and the button that claims it or leads to the challenge.
#pragma once

#include "game/present/achievement/MainAchievement.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
}

namespace game {

class RewardIcon;

class MainAchievementNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    using Row = MainAchievement::Row;

    // Expects a row of the CHALLENGE view, and leaves the parts common to both views to
    // UpdateItem.
    void ShowChallenge(const Row& row);
    // Reads the list of the view and tab that the page has current at the moment of the tap. The
    // reference points into that list, so it must not be kept across a reload.
    const Row& Shown() const { return page->ListItem().at(itemIndex); }
    void OnClick_Help() { page->Run(page->CoOpenHelpWindow(Shown().helpDataId)); }
    void OnClick_Receive() { page->OnClick_OneReceive(Shown()); }
    // The page's coroutine takes its own copy of the row, so it may go on after the list has
    // changed.
    void OnClick_Challenge() { page->MoveChallengeLink(Shown()); }
    void OnPress_Icon();

    Ref<MainAchievement> page;
    Ref<RewardIcon> nodeIcon;
    // objClearGauge and objReceiveButton show for an achieved entry, in the place of
    // buttonChallenge and imageNotClearGauge.
    Ref<Object> objChallengeUIs, objHistoryUIs, objBeginnerUIs, objHelpButton, objClearGauge, objReceiveButton;
    Ref<ButtonEx> buttonChallenge;
    Ref<Image> imageNotClearGauge;
    Ref<Text> textName, textDescription, textProgress, textRemaining, textDateTime, textNum;

    DESCRIBE(MainAchievementNode, (InfiniteScrollItemBase), page, nodeIcon, objChallengeUIs, objHistoryUIs,
        objBeginnerUIs, objHelpButton, objClearGauge, objReceiveButton, buttonChallenge, imageNotClearGauge, textName,
        textDescription, textProgress, textRemaining, textDateTime, textNum, OnClick_Help, OnClick_Receive,
        OnClick_Challenge, OnPress_Icon)
};

} // namespace game
