// A made-up end of a quest with something of everything, for the result's tests and showcases. It is handed to the page
// as a skip's is, and the server knows nothing of it.
#pragma once

#include "game/core/rules/Levels.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/quest/confirm/MainQuestConfirm.h"
#include "game/ui/framework/Main.h"

namespace game {

// Without any pop-up; the lender is a friend. The caller may change it until the page opens.
inline ReceiveQuestSkip& LeavePlainResult()
{
    using enum KindParam::Category;
    using enum TreasureColor;
    const Param& model = Share::Get().param;
    const auto reply = std::make_shared<ReceiveQuestSkip>();
    reply->mission.fill({.clear = true});
    reply->addExp = 12;
    reply->nowExp = model.userInfo.exp + reply->addExp;
    reply->addGold = 1000;
    reply->nowGold = model.userInfo.Gold() + reply->addGold;
    reply->canRetry = true;
    reply->support = {6, "ミチル", 19, 429, 1, 5, Relevance::FRIEND, 41, 5, 0};
    for (int slot = 0; slot < Party::UNIT_SLOTS; ++slot) {
        const auto unit = model.GetStockUnitInfo(model.party.edit[0][slot]);
        const int64_t rise = (Utils::GetUnitNeedExp(Utils::GetUnitLevel(unit->exp) + 1) - unit->exp) * (2 + slot) / 5;
        reply->partyExp.emplace_back(new PartyExpNet{unit->uniqueId, unit->masterId, unit->exp + rise, rise, slot});
    }
    for (const DropNet& drop :
        std::initializer_list<DropNet>{{900, 1030, 0, 0, 0, ResultSpecialDropType::FIRST, Weapon, GOLD, true},
            {0, 11, 0, 1, 0, {}, Item, SILVER}, {0, 310, 0, 2, 0, {}, Material, SILVER},
            {0, 0, 0, 480, 0, {}, Gold, BROWN}, {0, 320, 0, 3, 0, {}, Material, BROWN}})
        reply->bootyNet.listDrop.push_back(std::make_shared<DropNet>(drop));

    Share::Get().saveQB.questId = 2;
    Main::SetCookie(SkipResult{reply});
    return *reply;
}

// A rare newcomer, a duplicate of a unit and of a summon, two ranks, an event's points, and a stranger's help.
inline ReceiveQuestSkip& LeaveRichResult()
{
    ReceiveQuestSkip& reply = LeavePlainResult();
    const UserInfo& user = Share::Get().param.userInfo;
    reply.nowExp = Utils::GetPlayerNeedExp(user.Rank() + 2) + 5;
    reply.addExp = reply.nowExp - user.exp;
    reply.bootyNet.listDrop.emplace_back(
        new DropNet{25, 25, 0, 0, 0, {}, KindParam::Category::Unit, TreasureColor::PURPLE, true});
    reply.bootyNet.listGrowUnit.emplace_back(new UnitGrowNet{2, 2, 1, 1, 3, 3, 5});
    reply.bootyNet.listGrowSummon.emplace_back(new SummongGrowNet{39, 1, 1, 2});
    reply.eventId = 1;
    reply.nowPoint1 = 250, reply.addPoint1 = 220;
    reply.nowPoint2 = 40, reply.addPoint2 = 15;
    reply.support.relevance = Relevance::OTHERS;
    return reply;
}

} // namespace game
