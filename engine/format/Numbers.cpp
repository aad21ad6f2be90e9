/*
 * Reads numbers and truth values from text and gives an empty optional when the whole text does
 * not fit. Integers go through ReadInteger and floats through ParseFloat; both try std::from_chars
 * on the text as it is and clean it only after a failure. The Require functions call the matching
 * Parse function and raise with the original text if it gave nothing.
 */
#include "engine/format/Numbers.h"

#include "engine/base/Error.h"
#include "engine/format/Strings.h"

namespace engine {
namespace {

// The number without blanks and plus sign, as from_chars wants it.
std::string_view Bare(std::string_view text)
{
    constexpr std::string_view BLANKS = " \t\n\v\f\r";
    text.remove_prefix(std::min(text.find_first_not_of(BLANKS), text.size()));
    text = text.substr(0, text.find_last_not_of(BLANKS) + 1);
    // from_chars refuses a plus sign. The one in "+-5" stays, so that the text fails and is not
    // read as -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    return text;
}

template <class T, class... Options>
std::optional<T> ReadWhole(std::string_view text, Options... options)
{
    T number;
    const char* end = text.data() + text.size();
    const auto result = std::from_chars(text.data(), end, number, options...);
    // Both tests are needed: from_chars reports overflow in `ec`, but stops at the "p" of "12px"
    // without an error.
    if (result.ec != std::errc() || result.ptr != end)
        return {};
    return number;
}

// Nearly every text is bare already, and the master data has millions: each reader first tries it as it stands.
template <class T>
std::optional<T> ReadInteger(std::string_view text, int base)
{
    if (const auto number = ReadWhole<T>(text, base))
        return number;
    return text.empty() ? std::nullopt : ReadWhole<T>(Bare(text), base);
}

// Second try for floats, with commas taken out: "1,234.5" is read as 1234.5. Commas need not part
// groups of three.
std::optional<float> ReadGrouped(std::string_view text)
{
    std::string bare(Bare(text));
    if (bare.starts_with(',') || bare.starts_with("-,"))
        return {};
    // Commas are removed only before the point or exponent; one in the decimals stays and makes
    // the reading fail.
    const auto wholeEnd = bare.begin() + std::min(bare.find_first_of(".eE"), bare.size());
    bare.erase(std::remove(bare.begin(), wholeEnd, ','), wholeEnd);
    return ReadWhole<float>(bare);
}

template <class T>
T Require(std::optional<T> number, std::string_view text)
{
    if (!number)
        Raise("\"{}\" is not a number, or out of range", text);
    return *number;
}

} // namespace

std::optional<int> ParseInt(std::string_view text, int base)
{
    return ReadInteger<int>(text, base);
}

std::optional<int64_t> ParseLong(std::string_view text, int base)
{
    return ReadInteger<int64_t>(text, base);
}

std::optional<float> ParseFloat(std::string_view text)
{
    std::optional<float> number = ReadWhole<float>(text);
    if (!number && !text.empty())
        number = ReadGrouped(text);
    // from_chars also accepts "inf" and "nan", which are turned away here.
    return number && std::isfinite(*number) ? number : std::nullopt;
}

std::optional<bool> ParseBool(std::string_view text)
{
    const std::string word = ToLower(Trim(text));
    if (word != "true" && word != "false")
        return {};
    return word == "true";
}

int RequireInt(std::string_view text)
{
    return Require(ParseInt(text), text);
}

int64_t RequireLong(std::string_view text)
{
    return Require(ParseLong(text), text);
}

float RequireFloat(std::string_view text)
{
    return Require(ParseFloat(text), text);
}

} // namespace engine
