/*
 * Keeps the texts in a map that the constructor of Store fills from disk; Set and the deleting
 * functions change only that map. Save writes it back whole, as an array of key and value pairs.
 * That is the shape the constructor expects, so the two have to change together.
 */
#include "engine/io/Preferences.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Service.h"
#include "engine/io/Files.h"
#include "engine/io/MessagePack.h"

namespace engine::Preferences {
namespace {

std::string StorePath()
{
    return Files::SavedFolder() + "/Preferences.bin";
}

struct Store {
    Store()
    {
        auto content = Files::Read(StorePath());
        if (!content)
            return;
        try {
            const PackDocument document(std::move(*content));
            for (const PackValue& pair : document.Root())
                values[pair[0].Text()] = pair[1].Text();
        } catch (const Error& error) {
            Log::Warning("The preferences are damaged: {}", error.what());
            // Pairs read before the damage go too, so the store is never left half full.
            values.clear();
        }
    }

    std::map<std::string, std::string> values;
};

} // namespace

bool Has(const std::string& key)
{
    return Service<Store>().values.contains(key);
}

std::string Get(const std::string& key, const std::string& fallback)
{
    // A stored empty text counts as present and hides the fallback.
    return Has(key) ? Service<Store>().values.at(key) : fallback;
}

void Set(const std::string& key, const std::string& value)
{
    Service<Store>().values[key] = value;
}

void Delete(const std::string& key)
{
    Service<Store>().values.erase(key);
}

void DeleteAll()
{
    Service<Store>().values.clear();
}

bool Save()
{
    const auto& values = Service<Store>().values;
    PackWriter writer;
    writer.Array(values.size());
    for (const auto& [key, value] : values)
        writer.List(key, value);
    // A failed write leaves the map as it was, so Save can be tried again.
    try {
        Files::Write(StorePath(), writer.Take());
        return true;
    } catch (const Error& error) {
        Log::Warning("{}", error.what());
        return false;
    }
}

} // namespace engine::Preferences
