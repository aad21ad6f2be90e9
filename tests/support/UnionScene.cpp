/*
 * Brings the player into a running union battle without passing through the lobby.
 * HandOverUnionBattle prepares the client's hand-over data and a started room on the server, and
 * Join then changes to the battle scene and waits for the fight. AwaitExchanges and Served are for
 * the time after that, when there is a fight to watch and a battle on the server to read.
 */
#include "tests/support/UnionScene.h"

#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/core/state/Param.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/rules/UnionBattle.h"

namespace game {

void HandOverUnionBattle(server::Server& server, int slot, int size, const Sortie& sortie)
{
    constexpr int PARTY_HP = 4000, FIRST_SAMPLE = 2;
    HandOverBattle(server, DODON, sortie);
    MainToGame& toGame = Share::Get().param.mainToGame;
    toGame.unionHost = slot == 0;
    server.Act([&](server::Call& call) {
        call.player.run = {};
        server::Room& room = server::Rooms::Current(call).Open({.questId = DODON}, call.now);
        const server::RoomMember self{.id = call.player.id,
            .name = call.player.name,
            .hp = PARTY_HP,
            .summon = {sortie.summon},
            .support = {sortie.friendSummon},
            .seen = call.now};
        // Places are filled in order, and the player's own uses up a sample number. Slot 1 of 3
        // gives sample 2, the player, sample 4. A slot outside the size would leave the player
        // out.
        for (int place = 0; place < size; ++place)
            room.Admit(place == slot ? self : server::SampleMember(call, FIRST_SAMPLE + place));
        room.Start();
        toGame.unionSessionId = room.session;
    });
}

void EditUnionBattle(server::Server& server, const std::function<void(server::UnionBattle&)>& edit)
{
    // Takes the entry with the last key, so there must be at least one battle.
    server.Act([&](server::Call& call) { edit(call.commons.Edit<server::UnionBattles>().bySession.rbegin()->second); });
}

void UnionScene::Join(int slot, int size)
{
    HandOverUnionBattle(server, slot, size);
    ChangeScene("Battle");
    AwaitFight();
}

void UnionScene::AwaitExchanges(int count)
{
    // The flag is captured anew in each round, so each wait ends at one change of it.
    for (; count > 0; --count)
        StepUntil([before = Fight().coUnion->isFlipFlop] { return Fight().coUnion->isFlipFlop != before; });
}

server::UnionBattle UnionScene::Served()
{
    server::UnionBattle copy;
    EditUnionBattle(server, [&](server::UnionBattle& battle) { copy = battle; });
    return copy;
}

} // namespace game
