// Numbers out of texts, with a default for whatever is no such number.
#pragma once

#include "game/Prelude.h"

namespace game::Utils {

int ToInt(std::string_view text, int defaultValue);
int64_t ToLong(std::string_view text, int64_t defaultValue);
float ToFloat(std::string_view text, float defaultValue);
// Up to 32 binary digits; the 32nd is the sign.
int ToFlag(std::string_view text, int defaultValue);

using TextMap = std::map<std::string, std::string>;
std::string ParseString(const TextMap& source, const std::string& key, const std::string& defaultValue);
float ParseFloat(const TextMap& source, const std::string& key, float defaultValue);

} // namespace game::Utils
