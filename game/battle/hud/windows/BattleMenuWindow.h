// The pause menu, in one of three shapes: a quest's with its missions and treasures, a union battle's with the members'
// ranking, and a raid's with its ranking and the calls for relief. The retire, settings and status windows open over
// it.
#pragma once

#include "game/battle/hud/HudPart.h"
#include "game/net/messages/coop/RaidBattleMessages.h"

namespace engine {
class Text;
}

namespace game {

class BattleSystemConfigWindow;
class BattleWindow;
class RankRow;
class RetireWindow;
class StatusWindow;

class BattleMenuWindow : public HudPart {
public:
    void OpenWindow();
    void OnClickBackButton(); // closes it, if it is open
    void CloseWindow(); // at once and without a sound, with all that is open over it
    bool IsOpen() const;
    bool IsShow() const; // only in its union shape

    void SetUnionBattlePoint();
    void SetRaidBattleMenu(int entryCount, const std::vector<ReceiveRaidBattleUpdate::RankingInfo>& ranking);

private:
    struct MissionRow {
        Ref<Object> frameGem, textGem;
        Ref<Text> text;
        DESCRIBE(MissionRow, (), frameGem, textGem, text)
    };

    BattleWindow& Shape() const;
    void SetQuestTitle();
    void CheckMission();
    void HideSubWindows();

    void OnClickStatusButton();
    void OnClickSystemButton();
    void OnClickRetireButton();
    void OnClickContinueButton();
    void OnClickReturnRaidMapButton() { OnClickRetireButton(); }
    void OnClickFriendReliefButton() { AskForRelief(true); }
    void OnClickAllReliefButton() { AskForRelief(false); }
    void AskForRelief(bool isFriend);
    Task CoRaidReliefNetwork(bool isFriend);

    Ref<BattleWindow> QuestBattleMenuObj, UnionBattleMenuObj, RaidBattleMenuObj;
    Ref<Text> questTitle, unionQuestTitle, raidQuestText, ReliefMsg;
    std::vector<MissionRow> missions;
    Ref<Object> UnionBattleContinueButton, RaidBattleButtons;
    std::vector<Ref<RankRow>> unionRows, raidRows;
    Ref<RankRow> myRaidRow;
    Ref<RetireWindow> retireWindow;
    Ref<BattleSystemConfigWindow> systemWindow;
    Ref<StatusWindow> statusWindow;

    DESCRIBE(BattleMenuWindow, (HudPart), QuestBattleMenuObj, UnionBattleMenuObj, RaidBattleMenuObj, questTitle,
        unionQuestTitle, raidQuestText, ReliefMsg, missions, UnionBattleContinueButton, RaidBattleButtons, unionRows,
        raidRows, myRaidRow, retireWindow, systemWindow, statusWindow, OnClickBackButton, OnClickStatusButton,
        OnClickSystemButton, OnClickRetireButton, OnClickContinueButton, OnClickReturnRaidMapButton,
        OnClickFriendReliefButton, OnClickAllReliefButton)
};

} // namespace game
