// Joins the pieces of addresses. Keys and values go in as they are, without escapes.
#pragma once

#include "engine/format/Format.h"
#include "game/Prelude.h"

namespace game::Obx::StringExtensions {

// With one "/" or one backslash between the two; "" when either is empty.
std::string UrlCombine(std::string_view url, std::string_view path);
std::string PathCombine(std::string_view url, std::string_view path);

// An empty key raises.
std::string AddQueryString(std::string_view url, std::string_view key, const FormatArgument& value);

// A key without a value is left out.
using QueryParameters = std::vector<std::pair<std::string, std::optional<std::string>>>;
std::string AddQueryParameter(std::string_view url, const QueryParameters& parameters);

} // namespace game::Obx::StringExtensions
