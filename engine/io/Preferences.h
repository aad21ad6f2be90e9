// A small store of texts by key in the saved folder. Changes last only once Save is called.
// A damaged store counts as empty.
#pragma once

#include <string>

namespace engine::Preferences {

bool Has(const std::string& key);
std::string Get(const std::string& key, const std::string& fallback = "");
void Set(const std::string& key, const std::string& value);
void Delete(const std::string& key);
void DeleteAll();
bool Save();

} // namespace engine::Preferences
