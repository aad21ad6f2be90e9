/*
 * Checks the fixed replies that the tutorial is played with: that each id has one, and that
 * replies given one after another tell the same tale. What a quest's end promises must be what the
 * following login holds, and the maps must open quest by quest.
 */
#include "game/tutorial/TutorialDummyServer.h"

#include "game/core/state/LoginData.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Stock.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/net/messages/account/LoginMessages.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "tests/support/Game.h"

namespace game {
namespace {

using TutorialDummyServer::GetReceive;
using enum TutorialDummyServer::ID;

class CannedReplies : public Game {};

TEST_F(CannedReplies, EveryIdHasOneAndNoOtherNumber)
{
    // The count rests on Last_Mypage being the highest id, so a new id belongs before it. The loop
    // also tries -1 and the number just past the end, which must give null.
    const int count = static_cast<int>(Last_Mypage) + 1;
    for (int id = -1; id <= count; ++id)
        EXPECT_EQ(GetReceive(TutorialDummyServer::ID(id)) != nullptr, id >= 0 && id < count) << id;
}

TEST_F(CannedReplies, TheQuestsRewardsAreWhatTheNextLoginHolds)
{
    ASSERT_TRUE(Utils::SetLoginData(*GetReceive<ReceiveMainLogin>(Qst_Login)));
    // Has to be set before the quest's end is asked for, as that reply takes its cleared missions
    // from here.
    Share::Get().saveQB.mission.isMissionSuccess = {true, false, true};
    const auto end = GetReceive<ReceiveQuestEnd>(Qst_QuestEnd);
    EXPECT_TRUE(end->mission[0].clear && !end->mission[1].clear && end->mission[2].clear);

    ASSERT_TRUE(Utils::SetLoginData(*GetReceive<ReceiveMainLogin>(Evo_Login)));
    // nowExp is the experience before the gain, so addExp is added to it, whereas nowGold is
    // already the total.
    EXPECT_EQ(Model().userInfo.exp, end->nowExp + end->addExp);
    EXPECT_EQ(Model().userInfo.Gold(), end->nowGold);
    EXPECT_EQ(Model().FindUnitByMasterId(6)->exp, end->partyExp.at(1)->nowExp);
    EXPECT_TRUE(Model().GetStockSummonInfo(end->bootyNet.listDrop.at(0)->masterId));
    EXPECT_TRUE(Utils::HasItem(EvolTreeInfo::GetItems(2, 1)));
}

TEST_F(CannedReplies, TheMapOpensQuestByQuest)
{
    const std::pair<TutorialDummyServer::ID, const char*> cases[] = {
        {Qst_QuestMap, "1 new "}, {Qst_QuestMap2, "1 clear 2 new "}, {Evo_QuestMap, "1 clear 2 clear "}};
    for (const auto& [id, expected] : cases) {
        std::string found;
        const auto map = GetReceive<ReceiveQuestMap>(id);
        for (const auto& quest : map->mainQuestList)
            found +=
                fmt::format("{} {}{}", quest->questId, quest->newFlag ? "new " : "", quest->clearFlag ? "clear " : "");
        EXPECT_EQ(found, expected);
    }
}

} // namespace
} // namespace game
