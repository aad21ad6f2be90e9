// Every host, key, id and token: one JSON file, looked up by dotted names such as "api.host".
//
// A world reads "settings.json" of the packaged folder on first use, unless Load named another file. The elements of
// a list are named by their numbers ("servers.0.host"). Main thread only.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace engine::Settings {

// Raises when the file is missing or no JSON. What Override set stays in force.
void Load(const std::string& path);
// Replaces one value for this world.
void Override(const std::string& name, const std::string& value);

// Any plain value as text.
std::optional<std::string> Find(const std::string& name);
// These raise when the setting is missing or of another kind.
std::string Text(const std::string& name);
int64_t Number(const std::string& name);

} // namespace engine::Settings
