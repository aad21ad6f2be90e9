#include "server/player/Commons.h"

#include "server/base/Files.h"
#include "server/base/Json.h"

namespace server {

Commons::Commons(std::filesystem::path folder, Players& players) : folder(std::move(folder)), players(players) {}

Player* Commons::EditPlayer(int64_t id)
{
    const Player* player = players.Find(id);
    return player ? &others.try_emplace(id, *player).first->second : nullptr;
}

void Commons::Keep()
{
    for (const auto& [name, draft] : drafts) {
        if (Value record = draft.store ? draft.store() : Kept(name); record != Kept(name)) {
            WriteFile(FileOf(name), ToJson(record));
            kept[name] = std::move(record);
        }
    }
    for (const auto& [id, player] : others)
        players.Save(player);
    Drop();
}

void Commons::Drop()
{
    drafts.clear();
    others.clear();
}

const Value& Commons::Kept(const std::string& name)
{
    if (!kept.contains(name))
        kept.emplace(name, std::filesystem::exists(FileOf(name)) ? ReadJson(FileOf(name)) : Value(Value::Object{}));
    return kept.at(name);
}

} // namespace server
