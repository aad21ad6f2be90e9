/*
 * Builds paths and query strings as plain text, through two private helpers: one puts a single
 * delimiter at the joint, the other picks the sign before a key and value.
 */
#include "game/framework/obx/StringExtensions.h"

#include "engine/format/Strings.h"

namespace game::Obx::StringExtensions {
namespace {

std::string Combine(std::string_view url, std::string_view path, char delimiter)
{
    if (url.empty() || path.empty())
        return "";
    // At most one delimiter goes from each side: "a/" and "/b" give "a/b", but "a//" and "b" give
    // "a//b".
    url.remove_suffix(url.ends_with(delimiter) ? 1 : 0);
    path.remove_prefix(path.starts_with(delimiter) ? 1 : 0);
    return fmt::format("{}{}{}", url, delimiter, path);
}

std::string AddPair(std::string_view url, std::string_view key, std::string_view value)
{
    // The first pair gets "?", later ones "&": "x" grows to "x?a=1", then "x?a=1&b=2".
    return fmt::format("{}{}{}={}", url, Contains(url, "?") ? '&' : '?', key, value);
}

} // namespace

std::string UrlCombine(std::string_view url, std::string_view path)
{
    return Combine(url, path, '/');
}

std::string PathCombine(std::string_view url, std::string_view path)
{
    return Combine(url, path, '\\');
}

std::string AddQueryString(std::string_view url, std::string_view key, const FormatArgument& value)
{
    if (key.empty())
        Raise("key is null or empty");
    return AddPair(url, key, FormatValue(value));
}

std::string AddQueryParameter(std::string_view url, const QueryParameters& parameters)
{
    std::string result(url);
    for (const auto& [key, value] : parameters) {
        // A value that is set but empty still adds "key=".
        if (value)
            result = AddPair(result, key, *value);
    }
    return result;
}

} // namespace game::Obx::StringExtensions
