/*
 * Builds the closing request from the battle's save record, sends it, and copies an accepted reply
 * into the shared state. Building and applying are separate functions, so a page that sends the
 * request itself, as LabyrinthResult does, can use both.
 */
#include "game/labyrinth/LabyrinthQuestEnd.h"

#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/core/utils/SafeCast.h"
#include "game/net/api/Network.h"

namespace game {

SendLabyrinthQuestEnd LabyrinthEndRequest(SendLabyrinthQuestEnd::State state, std::array<bool, 3> mission)
{
    constexpr int BEATEN = -1;
    SaveQuestBattle& battle = Share::Get().saveQB;
    auto monsterHp = [&](int slot) {
        int64_t hp = battle.monsterCharaArray.Get(slot).hp;
        // A monster at 0 is sent as -1, and on a win so is every slot, even if the save still
        // records hit points for it.
        return hp == 0 || state == SendLabyrinthQuestEnd::State::Clear ? BEATEN : BattleUtils::SafeCast(hp);
    };

    SendLabyrinthQuestEnd request;
    request.iconId = battle.labyrinth.iconId;
    request.state = state;
    request.partyNo = battle.partyNo;
    request.monster = {battle.wave, monsterHp(0), monsterHp(1), monsterHp(2)};
    request.mission = mission;
    for (const Chara& unit : battle.unitCharaArray.chara) {
        // A masterId of 0 marks an empty slot. Fallen units are still sent, with their hp as it
        // stands.
        if (unit.masterId != 0)
            request.unitList.push_back({.id = unit.masterId, .maxHp = unit.hpMax, .hp = unit.hp});
    }
    return request;
}

void ApplyLabyrinthEnd(const ReceiveLabyrinthQuestEnd& reply)
{
    Share::Get().param.gameToMain.labyrinth = {reply.partyList, reply.bonusNet, reply.isGetBonus};
    for (const auto& item : reply.listPassItem)
        Utils::SetStockCount(item->category, item->id, item->num);
}

Task CoLabyrinthQuestEnd(SendLabyrinthQuestEnd::State state, std::array<bool, 3> mission)
{
    // Cleared before the wait, so that no party from an earlier battle remains if the reply is
    // missing or refused.
    Share::Get().param.gameToMain.labyrinth.partyList.clear();
    auto reply = co_await Api().Connect(LabyrinthEndRequest(state, mission), Network::CheckNoneFlags);
    if (reply && reply->subResult == SubResult::SUCCESS)
        ApplyLabyrinthEnd(*reply);
    Api().Indicator(false);
    co_await NextFrame();
}

} // namespace game
