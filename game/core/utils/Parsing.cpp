/*
 * Reads numbers strictly or falls back to the caller's default, without raising for bad text. The
 * map version of ParseFloat combines ParseString and ToFloat.
 */
#include "game/core/utils/Parsing.h"

#include "engine/format/Numbers.h"

namespace game::Utils {

int ToInt(std::string_view text, int defaultValue)
{
    return ParseInt(text).value_or(defaultValue);
}

int64_t ToLong(std::string_view text, int64_t defaultValue)
{
    return ParseLong(text).value_or(defaultValue);
}

float ToFloat(std::string_view text, float defaultValue)
{
    // The qualifier is needed: inside this namespace the plain name finds the map version below.
    return engine::ParseFloat(text).value_or(defaultValue);
}

// "101" gives 5. Empty text, a sign, a stray character such as in "102" or a value beyond 32 bits
// gives the default.
int ToFlag(std::string_view text, int defaultValue)
{
    uint32_t bits = 0;
    auto [end, error] = std::from_chars(text.begin(), text.end(), bits, 2);
    return error == std::errc() && end == text.end() ? static_cast<int>(bits) : defaultValue;
}

std::string ParseString(const TextMap& source, const std::string& key, const std::string& defaultValue)
{
    auto found = source.find(key);
    return found == source.end() ? defaultValue : found->second;
}

float ParseFloat(const TextMap& source, const std::string& key, float defaultValue)
{
    return ToFloat(ParseString(source, key, ""), defaultValue);
}

} // namespace game::Utils
