/*
 * Writes a season that is half played straight into the server's player, then fetches it into the
 * client's model through the usual call. A won battle builds on that: the server gets a run, and
 * the client's battle record gets the matching result. The client must be logged in before either
 * is called.
 */
#include "tests/support/SampleSeason.h"

#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/labyrinth/Season.h"
#include "server/Server.h"
#include "server/base/Days.h"
#include "server/player/Player.h"
#include "tests/support/SampleGame.h"

namespace game {
namespace {

void Prepare(server::Player& player, int64_t now)
{
    server::Labyrinth& labyrinth = player.labyrinth;
    // Replaces the whole labyrinth, so nothing of an earlier season stays.
    labyrinth = {.seasonEnd = now + 7 * server::Day, .bonus = {16, 40, 24}, .electionEnd = now + server::Day};
    for (const int icon : {2, 7})
        labyrinth.places[icon] = {.isCleared = true, .missions = {true, false, true}};
    labyrinth.places[4].monsters = {1, -1, 200, 90};
    // The times differ by one each, so an order by time is definite: stone 6 is the newest.
    labyrinth.stones = {{1, {2, now - 4}}, {3, {1, now - 3}}, {4, {5, now - 2}}, {5, {1, now - 1}}, {6, {3, now}}};
    labyrinth.parties[0] = {.units = {2, 9, 21, 6, 17, 0}, .summon = 39, .stigmas = {3}};

    // Five units of the party above and one more, then others of the player until there are 12,
    // none of them twice.
    std::vector<int> units{2, 9, 21, 6, 17, 46};
    for (const auto& [id, unit] : player.units) {
        if (units.size() < 12 && std::ranges::count(units, id) == 0)
            units.push_back(id);
    }
    for (const int id : units)
        labyrinth.corps.push_back({.id = id, .sorties = 5, .maxSorties = 5});
    // Units 9, 6 and 46 get 600, 150 and 0 of 1000. The indices exist for every player, as the
    // list starts with six.
    for (const auto [index, hp] : {std::pair(1, 600), {3, 150}, {5, 0}})
        labyrinth.corps[index] = {.id = units[index], .maxHp = 1000, .hp = hp, .sorties = 3, .maxSorties = 5};
}

} // namespace

void BeginSampleSeason(server::Server& server)
{
    server.EditPlayer([now = server.Now()](server::Player& player) { Prepare(player, now); });
    StepThrough(Labyrinth::CallInfoAPI());
    Labyrinth::Season().labyrinthMasterDataId = 1;
}

void WinSampleBattle(server::Server& server)
{
    constexpr int ICON = 3, QUEST = 60002;
    BeginSampleSeason(server);
    server.EditPlayer([](server::Player& player) {
        // Icon and party must agree with the battle record that is filled in below.
        player.labyrinth.run = {.questId = ICON, .party = 1, .drops = {{1, 2, {server::Kind::MagicStone, 2}}}};
    });
    SaveQuestBattle& battle = Share::Get().saveQB;
    battle.resultReq = true;
    battle.questType = QuestType::Labyrinth;
    battle.questId = battle.battleId = QUEST;
    battle.labyrinth.iconId = ICON;
    battle.partyNo = 1;
    battle.mission.isMissionSuccess = {true, false, true};
    battle.unitCharaArray.Get(0) = {.masterId = 2, .hp = 120, .hpMax = 900};
}

} // namespace game
