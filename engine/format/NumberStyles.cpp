// The styles of the formatter. They work on decimal digits, so 0.125 and 2.675 round up as a reader expects.
#include "engine/format/Format.h"

#include "engine/format/Numbers.h"
#include "engine/format/Strings.h"

namespace engine {
namespace {

constexpr int DEFAULT_DECIMALS = 2;
constexpr size_t LONGEST_STANDARD_STYLE = 3; // a letter and two digits

// The digits are kept as text, so rounding works on what a reader would see and not on binary
// fractions. Zero has an empty whole part and a fraction that is empty or all zeros.
struct Decimal {
    bool negative = false;
    std::string whole; // without leading zeros, so empty below 1
    std::string fraction;

    bool IsZero() const { return whole.empty() && fraction.find_first_not_of('0') == fraction.npos; }
    // A zero shows no minus. FixedPoint asks after rounding, so -0.004 with two decimals gives
    // "0.00" and not "-0.00".
    const char* Sign() const { return negative && !IsZero() ? "-" : ""; }
};

// Gives the fewest digits that read back as the same value of T. A float widened to double first
// would show 0.1 as 0.10000000149011612. The fixed form keeps exponents out, which ToDecimal does
// not read.
template <class T>
std::string Shortest(T number)
{
    char buffer[400]; // the longest double, written out
    if constexpr (std::is_integral_v<T>)
        return {buffer, std::to_chars(buffer, std::end(buffer), number).ptr};
    else
        return {buffer, std::to_chars(buffer, std::end(buffer), number, std::chars_format::fixed).ptr};
}

// Expects the form that Shortest writes. "-0.5" loses its "-0" and becomes a negative number with
// an empty whole part and the fraction "5"; "0" leaves both parts empty.
Decimal ToDecimal(std::string_view text)
{
    Decimal number{.negative = text.starts_with('-')};
    text.remove_prefix(std::min(text.find_first_not_of("-0"), text.size()));
    const size_t point = text.find('.');
    number.whole = text.substr(0, point);
    if (point != text.npos)
        number.fraction = text.substr(point + 1);
    return number;
}

// To exactly so many decimals; a half goes away from zero.
Decimal Round(Decimal number, size_t decimals)
{
    // Must be settled before the resize cuts this digit off. The first dropped digit is enough,
    // since those after it cannot move the number across the half.
    bool carry = number.fraction.size() > decimals && number.fraction[decimals] >= '5';
    number.fraction.resize(decimals, '0');
    // The carry runs from the last decimal to the first whole digit. 9.995 at two decimals turns
    // "99" into "00" and "9" into "0", and the "1" put in front below makes it 10.00.
    for (std::string* part : {&number.fraction, &number.whole}) {
        for (auto digit = part->rbegin(); carry && digit != part->rend(); ++digit) {
            carry = *digit == '9';
            *digit = carry ? '0' : static_cast<char>(*digit + 1);
        }
    }
    if (carry)
        number.whole.insert(0, "1");
    return number;
}

// Longer digits stay uncut; the min keeps the unsigned subtraction from wrapping.
std::string PadDigits(std::string digits, size_t count)
{
    return digits.insert(0, count - std::min(count, digits.size()), '0');
}

std::string Group(std::string digits)
{
    // Going from right to left leaves the positions still to come valid: "1234567" gets a comma at
    // 4, then at 1. The signed size ends the loop at once for three digits or fewer.
    for (auto position = std::ssize(digits) - 3; position > 0; position -= 3)
        digits.insert(position, ",");
    return digits;
}

// One section of a picture such as "+#,0.0#ms".
struct Picture {
    // Cuts the section into text before, digit places and text after. "+#,0.0#ms" gives "+",
    // "#,0.0#" and "ms": grouped, at least one whole digit, one to two decimals. A place that is
    // not found becomes the end of the text, so a section without places is all `before`.
    explicit Picture(std::string_view text)
    {
        const size_t first = std::min(text.find_first_of("0#."), text.size());
        const size_t end = std::min(text.find_first_not_of("0#.,", first), text.size());
        const std::string_view places = text.substr(first, end - first);
        const std::string_view whole = places.substr(0, places.find('.'));
        const std::string_view fraction = places.substr(std::min(whole.size() + 1, places.size()));
        const std::string_view forced = whole.substr(std::min(whole.find('0'), whole.size()));
        before = text.substr(0, first);
        after = text.substr(end);
        hasDigits = !places.empty();
        grouped = Contains(whole, ",");
        leastWhole = forced.size() - std::ranges::count(forced, ',');
        leastDecimals = fraction.rfind('0') + 1;
        mostDecimals = fraction.size();
    }

    // Writes no sign; ApplyPicture adds it. With the picture above, 1234.5 rounds to the fraction
    // "50", is trimmed to "5" and gives "+1,234.5ms".
    std::string Fill(const Decimal& exact) const
    {
        Decimal number = Round(exact, mostDecimals);
        // Drops closing zeros, but not below the forced decimals. If none remain, the point goes
        // too.
        number.fraction.resize(std::max(number.fraction.find_last_not_of('0') + 1, leastDecimals));
        const std::string whole = PadDigits(number.whole, leastWhole);
        const std::string digits =
            (grouped ? Group(whole) : whole) + (number.fraction.empty() ? "" : ".") + number.fraction;
        return before + (hasDigits ? digits : "") + after;
    }

    std::string before, after;
    bool hasDigits, grouped;
    size_t leastWhole, leastDecimals, mostDecimals;
};

// A picture has up to three sections: for positive numbers, negative ones and zero.
std::string ApplyPicture(const Decimal& number, std::string_view style)
{
    std::vector<std::string> sections = Split(style, ';');
    // Absent sections become empty, which below means "not given".
    sections.resize(3);
    // A negative section of its own replaces the minus: -5 in "0;(0)" gives "(5)".
    const bool ownNegative = number.negative && !sections[1].empty();
    const Picture picture(sections[ownNegative ? 1 : 0]);
    // Zero is judged after rounding, so -0.4 in "0;(0);none" gives "none". Without a third section
    // the first one serves, even for a negative number.
    if (Round(number, picture.mostDecimals).IsZero())
        return Picture(sections[sections[2].empty() ? 0 : 2]).Fill({});
    return (ownNegative ? "" : number.Sign()) + picture.Fill(number);
}

// At least one whole digit is written, so 0.5 gives "0.50" at two decimals.
std::string FixedPoint(const Decimal& exact, int decimals, bool grouped)
{
    const Decimal number = Round(exact, decimals);
    const std::string whole = PadDigits(number.whole, 1);
    return number.Sign() + (grouped ? Group(whole) : whole) + (decimals > 0 ? "." : "") + number.fraction;
}

std::string Hexadecimal(int64_t number, char letter, int digits)
{
    // Numbers that fit 32 bits are written as such, so -1 gives eight "f" and not sixteen.
    const uint64_t bits = std::in_range<int32_t>(number) ? static_cast<uint32_t>(number) : number;
    const std::string text = PadDigits(fmt::format("{:x}", bits), digits);
    return letter == 'X' ? ToUpper(text) : text;
}

template <class T>
std::string ApplyStyle(T value, std::string_view style)
{
    if (!std::isfinite(value))
        return std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity";
    // The comparison also holds for negative zero, which thereby loses its sign.
    const std::string plain = Shortest(value == 0 ? T{0} : value);
    if (style.empty())
        return plain;
    const Decimal number = ToDecimal(plain);
    // A letter with at most two digits is a standard style; "0.0" is a picture because of its
    // point. "000" passes this test, but its first character matches no letter below, so it ends
    // as a picture too.
    if (style.size() > LONGEST_STANDARD_STYLE || style.find_first_not_of("0123456789", 1) != style.npos)
        return ApplyPicture(number, style);
    const auto digits = ParseInt(style.substr(1));
    switch (style[0]) {
    case 'D':
    case 'd':
        // Whole numbers only: -7 with "D3" gives "-007", while 1.5 comes back plain.
        return number.fraction.empty() ? number.Sign() + PadDigits(number.whole, std::max(digits.value_or(1), 1))
                                       : plain;
    case 'F':
    case 'f': return FixedPoint(number, digits.value_or(DEFAULT_DECIMALS), false);
    case 'N':
    case 'n': return FixedPoint(number, digits.value_or(DEFAULT_DECIMALS), true);
    case 'X':
    case 'x':
        return std::is_integral_v<T> ? Hexadecimal(static_cast<int64_t>(value), style[0], digits.value_or(0)) : plain;
    default: return ApplyPicture(number, style);
    }
}

// Texts know no styles, so the style is ignored.
std::string ApplyStyle(std::string_view text, std::string_view)
{
    return std::string(text);
}

} // namespace

std::string FormatArgument::ToString(std::string_view style) const
{
    // The name stands in only when no style is asked for; with a style the value itself is
    // formatted.
    if (style.empty() && !name.empty())
        return std::string(name);
    return std::visit([&](auto held) { return ApplyStyle(held, style); }, value);
}

} // namespace engine
