/*
 * Requests work on copies, in `drafts` and `others`, while `kept` holds the records as last saved
 * or read. Keep hands the players and the changed records to one Players::Save, and brings `kept`
 * up to date only after that has returned.
 */
#include "server/player/Commons.h"

#include "server/base/Files.h"
#include "server/base/Json.h"

namespace server {
namespace {

std::string FileOf(const std::string& name)
{
    return "shared/" + name + ".json";
}

} // namespace

Commons::Commons(std::filesystem::path state, Players& players) : state(std::move(state)), players(players) {}

Player* Commons::EditPlayer(int64_t id)
{
    const Player* player = players.Find(id);
    // A second call for the same id gives the copy already begun, with its changes.
    return player ? &others.try_emplace(id, *player).first->second : nullptr;
}

void Commons::Keep(const Player& caller)
{
    // The caller's state replaces a copy that EditPlayer may have made of the same player.
    others.insert_or_assign(caller.id, caller);
    Keep();
}

void Commons::Keep()
{
    std::map<std::string, Value> changed;
    std::map<std::string, std::string> files;
    for (const auto& [name, draft] : drafts) {
        if (Value record = draft.store ? draft.store() : Kept(name); record != Kept(name)) {
            files[FileOf(name)] = ToJson(record);
            changed[name] = std::move(record);
        }
    }
    players.Save(std::move(others), std::move(files));
    for (auto& [name, record] : changed)
        kept[name] = std::move(record);
    Drop();
}

void Commons::Drop()
{
    drafts.clear();
    others.clear();
}

const Value& Commons::Kept(const std::string& name)
{
    if (!kept.contains(name)) {
        const std::filesystem::path file = state / FileOf(name);
        // Read on first use only; a missing file counts as an empty object.
        kept.emplace(name, std::filesystem::exists(file) ? ReadJson(file) : Value(Value::Object{}));
    }
    return kept.at(name);
}

} // namespace server
