/*
 * Sets up union rooms on the local server and keeps the client's own state in step with them.
 * SeatInRoom opens a room and stores its number and session in the MainUnion cookie. EditRoom
 * finds the room again by that session, so a room must have been seated first. WinUnionBattle uses
 * both, then starts the battle by the server's own rule and marks it as won.
 */
#include "tests/support/UnionRooms.h"

#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/ui/framework/Main.h"
#include "server/rules/Levels.h"
#include "server/rules/UnionBattle.h"

namespace game {
namespace {

// The support and its lender are the same as SeatInRoom gives the client's party (31, 3, from user
// 1); change them together. The units come from the player's first party, which must exist.
server::RoomMember Myself(server::Call& call, bool asHost)
{
    const server::Player& player = call.player;
    server::RoomMember member{.id = player.id,
        .name = player.name,
        .partner = static_cast<int>(player.partner),
        .rank = PlayerRank(call),
        .summon = {player.parties[0].summon},
        .support = {31, 3},
        .lender = 1,
        .isReady = asHost,
        .seen = call.now};
    std::ranges::copy(player.parties[0].units, member.units.begin());
    return member;
}

} // namespace

void SeatInRoom(server::Server& server, bool asHost, const std::vector<int>& others)
{
    using Role = UnionBattle::MyselfInfo::State;
    Share::Get().param.party.support = {.masterId = 31, .arousal = 3, .userId = 1};
    MainUnion& session = Main::EditCookie<MainUnion>();
    session.myself.state = asHost ? Role::HOST : Role::NORMAL_GUEST;
    session.SetQuest(DODON_NORMAL, UnionBattle::Difficulty::NORMAL);

    server.Act([&](server::Call& call) {
        server::Room& room = server::Rooms::Current(call).Open(
            {.questId = DODON_NORMAL, .isPrivate = true, .comment = "どなたでもどうぞ"}, call.now);
        // The order of admission decides who is host. With others 2 and 5, a host gives the order
        // player, 2, 5, and a guest 2, 5, player. A guest without others would be alone in the
        // room.
        if (asHost)
            room.Admit(Myself(call, true));
        for (const int id : others)
            room.Admit(SampleMember(call, id));
        if (!asHost)
            room.Admit(Myself(call, false));
        session.roomData.roomId = room.number;
        session.roomData.sessionId = room.session;
    });
}

void EditRoom(server::Server& server, const std::function<void(server::Room&)>& edit)
{
    server.Act([&](server::Call& call) {
        // Throws if the session in the cookie has no room on this server.
        server::Room& room =
            server::Rooms::Current(call).bySession.at(Main::EditCookie<MainUnion>().roomData.sessionId);
        edit(room);
        ++room.changes;
    });
}

void WinUnionBattle(server::Server& server, int questId)
{
    SeatInRoom(server, true, {2, 5, 7});
    EditRoom(server, [&](server::Room& room) {
        room.questId = Share::Get().saveQB.questId = questId;
        room.Start();
    });
    const int64_t session = Main::EditCookie<MainUnion>().roomData.sessionId;
    Share::Get().param.mainToGame.unionSessionId = session;
    Share::Get().saveQB.resultReq = true;
    server.Act([&](server::Call& call) {
        const server::Value request = server::List(session);
        // The rule gets a call of its own, with the session as its request and the rest taken from
        // the call around it.
        server::Call start{request, call.player, call.now, "", call.tables, call.files, call.random, call.commons};
        server::Subject::AllRules().at("/coop/start")(start);
        // Only after the start rule has run is there a battle to look up under this session;
        // before that, at would throw.
        server::UnionBattle& battle = call.commons.Edit<server::UnionBattles>().bySession.at(session);
        battle.state = server::UnionState::Success;
        for (server::Fighter& fighter : battle.fighters)
            fighter.damage = fighter.who.rank * 243;
    });
}

} // namespace game
