/*
 * Fills and runs the pause menu of a battle. Shape picks the one window that fits the kind of
 * battle, and opening, closing and the open test go through it. OpenWindow fills the titles and
 * either the missions or the union ranking, while the raid ranking is handed in through
 * SetRaidBattleMenu. Opening turns the deck's touch object off and CloseWindow turns it on again,
 * so each way of closing has to end there.
 */
#include "game/battle/hud/windows/BattleMenuWindow.h"

#include "BattleSystemConfigWindow.h"
#include "RetireWindow.h"
#include "StatusWindow.h"
#include "engine/animation/Animator.h"
#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleQuestMission.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleWindow.h"
#include "game/battle/hud/windows/WindowParts.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/quests/QuestMissionData.h"
#include "game/net/api/AskServer.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(BattleMenuWindow)

namespace {

constexpr char FRIEND_RELIEF_MSG[] = "フレンドに救援を送りました";
constexpr char ALL_RELIEF_MSG[] = "他プレイヤーに救援を送りました";
constexpr int OWN_ENTRY = 0; // the type of the player's own line in a raid's ranking

// Returns a reference into the save data, so the same call serves to test the flag and to set it.
bool& HasAskedForRelief(bool isFriend)
{
    return isFriend ? SaveQB().isFriendRelief : SaveQB().isAllRelief;
}

} // namespace

BattleWindow& BattleMenuWindow::Shape() const
{
    // Whatever is neither union nor raid, a labyrinth battle included, uses the quest's shape.
    return IsUnion() ? *UnionBattleMenuObj : IsRaid() ? *RaidBattleMenuObj : *QuestBattleMenuObj;
}

bool BattleMenuWindow::IsOpen() const
{
    return Shape().IsShown();
}

bool BattleMenuWindow::IsShow() const
{
    return UnionBattleMenuObj->IsShown();
}

void BattleMenuWindow::OpenWindow()
{
    // The windows over the menu are hidden first, so that none left from an earlier visit shows on
    // top.
    HideSubWindows();
    Shape().Open();
    SetActive(UnionBattleContinueButton, Fight().menu->isUnionHost);
    SetActive(RaidBattleButtons, Fight().menu->isRaidHost);
    Hide(ReliefMsg);
    SetQuestTitle();
    if (IsUnion())
        SetUnionBattlePoint();
    else
        CheckMission();
    Fight().footer->unitDeck.touchObj->SetEnabled(false);
}

void BattleMenuWindow::OnClickBackButton()
{
    // A press after the menu has gone does nothing, so the closing sound is not played twice.
    if (!IsOpen())
        return;
    HideSubWindows();
    // The pause and the touch block last until the animation ends. A second press during it is
    // dropped by BattleWindow::Close together with its callback.
    Shape().Close([this] {
        CloseWindow();
        Fight().menu->Closed();
    });
}

// Other code calls this as well, for example when the party falls or a union continue is answered,
// so it must also work with the menu already hidden.
void BattleMenuWindow::CloseWindow()
{
    Manager().menuPause = false;
    HideSubWindows();
    Shape().CloseWindow();
    Fight().footer->unitDeck.touchObj->SetEnabled(true);
}

void BattleMenuWindow::HideSubWindows()
{
    retireWindow->CloseWindow();
    systemWindow->CloseWindow();
    statusWindow->CloseWindow();
}

void BattleMenuWindow::SetQuestTitle()
{
    raidQuestText->text = Fight().raid->questTitle;
    // With no entry for the quest in the table, both titles keep the text they had.
    if (const QuestListData* quest = Tables().GetQuestListDataTable().Find(Record().questId))
        questTitle->text = unionQuestTitle->text = quest->quest_name;
}

void BattleMenuWindow::CheckMission()
{
    const QuestBattleData* battle = BattleUtils::GetBattleData();
    for (int index = 0; index < std::ssize(missions); ++index) {
        const MissionRow& row = missions[index];
        // An id of 0 means that the row has no mission: its frame is hidden, its text emptied and
        // its success check skipped. Without battle data this holds for each row.
        const int id = battle ? battle->GetMissionId(index) : 0;
        SetActive(row.frameGem, id != 0);
        row.text->text = id != 0 ? Tables().GetQuestMissionDataTable().At(id).text : "";
        SetActive(row.textGem, id != 0 && BattleQuestMission::SuccessCheck(index, Fight().Units()));
    }
}

void BattleMenuWindow::SetUnionBattlePoint()
{
    const UnionParam& party = Share::Get().param.mainToGame.unionParam;
    // Slot numbers are sorted instead of the members, because the name and the test for the
    // player's own row both need the slot.
    std::vector<int> slots;
    for (int slot = 0; slot < std::ssize(party.userUnionArray); ++slot) {
        if (party.userUnionArray[slot].entry)
            slots.push_back(slot);
    }
    // Highest damage comes first, and ties keep the order of the slots. With 50, 80 and 80 points
    // in slots 0, 1 and 3, the rows show slots 1, 3 and 0.
    const auto pointsOf = [&](int slot) { return party.userUnionArray[slot].damagePoint; };
    std::ranges::stable_sort(slots, std::greater(), pointsOf);
    for (size_t row = 0; row < unionRows.size(); ++row) {
        SetActive(unionRows[row], row < slots.size());
        if (row < slots.size())
            unionRows[row]->RankTextFormat(
                Fight().coUnion->MemberName(slots[row]), pointsOf(slots[row]), slots[row] == party.selfIndex);
    }
}

void BattleMenuWindow::SetRaidBattleMenu(
    int entryCount, const std::vector<ReceiveRaidBattleUpdate::RankingInfo>& ranking)
{
    for (int row = 0; row < std::ssize(raidRows); ++row) {
        // Both bounds are needed: an entryCount of 3 with a ranking of 2 entries fills two rows
        // and hides the rest.
        const bool isUsed = row < entryCount && row < std::ssize(ranking);
        SetActive(raidRows[row], isUsed);
        if (isUsed)
            raidRows[row]->RankTextFormat(ranking[row].name, ranking[row].damage, ranking[row].type == OWN_ENTRY);
    }
    // The player's own line is sought in the whole ranking, so it appears with its place even when
    // it lies below the visible rows. If the ranking lacks it, the row is left as it was.
    for (const auto& entry : ranking) {
        if (entry.type != OWN_ENTRY)
            continue;
        myRaidRow->SetPlace(entry.order);
        myRaidRow->RankTextFormat(entry.name, entry.damage, true);
    }
}

void BattleMenuWindow::OnClickStatusButton()
{
    PlaySound("OK2");
    statusWindow->Open();
}

void BattleMenuWindow::OnClickSystemButton()
{
    PlaySound("OK2");
    systemWindow->OpenConfigWindow();
}

void BattleMenuWindow::OnClickRetireButton()
{
    // The battle can end while the menu is open, since union and raid battles go on behind it.
    if (Fight().menu->CheckEnd())
        return;
    PlaySound("OK2");
    retireWindow->OpenRetireWindow();
}

void BattleMenuWindow::OnClickContinueButton()
{
    if (IsUnion() && !Fight().menu->isUnionHost)
        return;
    // With the monsters down there is nothing to pay a continue for, so the menu just closes.
    if (AreMonstersDown())
        OnClickBackButton();
    else
        Fight().defeated->battleContinueWindow->AnyTimeContinueWindowActive(true);
}

void BattleMenuWindow::AskForRelief(bool isFriend)
{
    // Only the raid's host can call for relief, once for friends and once for all players, and
    // only while the raid has time left.
    if (!Fight().menu->isRaidHost || HasAskedForRelief(isFriend) || Fight().raid->RemainTime <= 0)
        return;
    PlaySound("OK2");
    Run(CoRaidReliefNetwork(isFriend));
}

Task BattleMenuWindow::CoRaidReliefNetwork(bool isFriend)
{
    SendRaidBattleSendRelief request;
    request.raidBossUniqueId = Record().raid.sessionId;
    request.reliefType = isFriend;
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
    // ALREADY_EXECUTED counts as sent: the flag below is then brought into line with the server.
    // After another refusal the flag stays unset, and the player can ask again.
    if (reply->subResult != SubResult::SUCCESS && reply->subResult != SubResult::ALREADY_EXECUTED)
        co_return;
    Fight().raid->allCoolSecondTime = reply->allCoolSecondTime;
    Fight().raid->friendCoolSecondTime = reply->friendCoolSecondTime;
    HasAskedForRelief(isFriend) = true;

    ReliefMsg->text = isFriend ? FRIEND_RELIEF_MSG : ALL_RELIEF_MSG;
    Show(ReliefMsg);
    // The message stays for the length of its animation, and is hidden after it.
    co_await ReliefMsg->At<Animator>().CoPlay("Blink");
    Hide(ReliefMsg);
}

} // namespace game
