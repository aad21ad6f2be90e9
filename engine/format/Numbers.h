// Reading numbers: blanks around them and one sign are allowed, anything else or a value out of range gives nothing.
// For a default use `ParseInt(text).value_or(0)`; the Require forms raise instead.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace engine {

std::optional<int> ParseInt(std::string_view text, int base = 10);
std::optional<int64_t> ParseLong(std::string_view text, int base = 10);
// With a decimal point, an exponent and commas between the whole digits; always finite.
std::optional<float> ParseFloat(std::string_view text);
std::optional<bool> ParseBool(std::string_view text); // "true" or "false" in any case

int RequireInt(std::string_view text);
int64_t RequireLong(std::string_view text);
float RequireFloat(std::string_view text);

} // namespace engine
