/*
 * Flattens a JSON file into a map from dotted names to texts and answers lookups from it.
 * Overrides lie in a map of their own that Find asks first, so loading a file doesn't touch them.
 * Text and Number build on Find and turn a missing value into a raise.
 */
#include "engine/io/Settings.h"

#include "engine/base/Error.h"
#include "engine/base/Service.h"
#include "engine/format/Numbers.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"

namespace engine::Settings {
namespace {

using Values = std::map<std::string, std::string>;

// `loaded` has no value until a file was read. A file without settings leaves an empty map
// instead, so it isn't read again.
struct Table {
    std::optional<Values> loaded;
    Values overrides;
};

void Flatten(JsonValue value, const std::string& name, Values& values)
{
    // The root has no name, so its members get no leading dot. Empty objects and lists leave no
    // entry.
    const std::string prefix = name.empty() ? "" : name + ".";
    if (value.IsObject()) {
        for (const JsonMember& member : value.Members())
            Flatten(member.value, prefix + std::string(member.name), values);
    } else if (value.IsArray()) {
        for (int index = 0; JsonValue item : value.Items())
            Flatten(item, prefix + std::to_string(index++), values);
    } else {
        values[name] = value.AsText();
    }
}

} // namespace

void Load(const std::string& path)
{
    const auto text = Files::ReadText(path);
    if (!text)
        Raise("Cannot read the settings {}", path);
    // Filled apart and moved in at the end, so a damaged file leaves the earlier settings in
    // place.
    Values values;
    try {
        const JsonDocument document(*text);
        Flatten(document.Root(), "", values);
    } catch (const Error& error) {
        Raise("{}: {}", path, error.what());
    }
    Service<Table>().loaded = std::move(values);
}

void Override(const std::string& name, const std::string& value)
{
    Service<Table>().overrides[name] = value;
}

std::optional<std::string> Find(const std::string& name)
{
    Table& table = Service<Table>();
    if (const auto found = table.overrides.find(name); found != table.overrides.end())
        return found->second;
    // An overridden name has returned by now and needs no file. After a failed load `loaded` stays
    // as it was, so the next lookup tries again.
    if (!table.loaded)
        Load(Files::PackagedFolder() + "/settings.json");
    if (const auto found = table.loaded->find(name); found != table.loaded->end())
        return found->second;
    return {};
}

std::string Text(const std::string& name)
{
    if (auto value = Find(name))
        return *value;
    Raise("The setting {} is missing", name);
}

int64_t Number(const std::string& name)
{
    if (const auto number = ParseLong(Text(name)))
        return *number;
    Raise("The setting {} is no whole number", name);
}

} // namespace engine::Settings
