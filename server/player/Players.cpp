/*
 * Keeps the players in a map ordered by id and mirrors each to a JSON file named after the id. The
 * constructor fills the map from the files; from then on look-ups touch only memory, and both
 * forms of Save write to disk first and change the map afterwards.
 */
#include "server/player/Players.h"

#include "server/base/Files.h"
#include "server/base/Json.h"

#include <fmt/format.h>

namespace server {
namespace {

constexpr int64_t FirstId = 100'000'001;

Player ReadPlayer(const std::filesystem::path& file)
{
    try {
        return Restore<Player>(ReadJson(file));
    } catch (const BadValue& error) {
        throw std::runtime_error(fmt::format("{}: {}", file.string(), error.what()));
    }
}

} // namespace

Players::Players(std::filesystem::path state) : state(std::move(state))
{
    FinishWriting(this->state);
    // With the error code a missing folder does not raise: the loop has nothing to visit and the
    // map stays empty.
    std::error_code noFolder;
    for (const std::filesystem::path& file : std::filesystem::directory_iterator(this->state / "players", noFolder)) {
        if (file.extension() == ".json") {
            const Player player = ReadPlayer(file);
            players[player.id] = player;
        }
    }
}

const Player* Players::Find(int64_t id) const
{
    const auto found = players.find(id);
    return found == players.end() ? nullptr : &found->second;
}

int64_t Players::NewestId() const
{
    return players.empty() ? 0 : players.rbegin()->first;
}

int64_t Players::NextId() const
{
    // The first player gets 100000001, since 0 + 1 is smaller. The id is not reserved: until a
    // Save, the next call returns it again.
    return std::max(FirstId, NewestId() + 1);
}

void Players::Save(const Player& player)
{
    Save({{player.id, player}}, {});
}

void Players::Save(std::map<int64_t, Player> changed, std::map<std::string, std::string> files)
{
    // Players equal to the kept ones are dropped, so their files are not written again.
    std::erase_if(changed, [this](const auto& entry) {
        const Player* kept = Find(entry.first);
        return kept && *kept == entry.second;
    });
    for (const auto& [id, player] : changed)
        files[fmt::format("players/{}.json", id)] = ToJson(Store(player));
    // Comes before the map changes: if it raises, memory still holds the old players.
    WriteFiles(state, files);
    for (auto& [id, player] : changed)
        players[id] = std::move(player);
}

} // namespace server
