/*
 * Routes each request to its rule or, failing that, to its reply file. A new player is built from
 * a reply file too, through a call begun here with an empty request.
 */
#include "server/rules/Game.h"

#include "server/rules/Deeds.h"
#include "server/rules/Withdrawals.h"

#include <fmt/format.h>

namespace server {

Game::Game(const std::filesystem::path& replies, const Fields& workbooks, Commons& commons, uint32_t seed)
    : tables(workbooks), commons(commons), files(replies), random(seed)
{
}

Call Game::Begin(const Value& request, Player& player, int64_t now, std::string device)
{
    return {request, player, now, std::move(device), tables, files, random, commons};
}

Value Game::Answer(const std::string& path, Call& call) const
{
    // A rule wins over a reply file of the same path.
    if (const Rules& rules = Subject::AllRules(); rules.contains(path))
        return AnswerAndCount(call, path, rules.at(path));
    if (!files.Answers(path))
        throw Refusal(ErrorCode::Unknown, fmt::format("the local server has no rule and no reply file for {}", path));
    return call.File(path);
}

Player Game::NewPlayer(int64_t id, int64_t now)
{
    Player player;
    player = Restore<Player>(Begin(List(), player, now).File("/shared/newPlayer"));
    // Set after the restore, which replaces the whole player.
    player.id = id;
    for (int index = 0; index < PartyCount; ++index) {
        // The parties become copies of the first one, which at index 0 is assigned to itself and
        // then named パーティ1.
        player.parties[index] = player.parties[0];
        player.parties[index].name = fmt::format("パーティ{}", index + 1);
    }
    FollowTables(player, tables);
    return player;
}

} // namespace server
