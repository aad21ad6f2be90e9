/*
 * Reads, writes, parses and prints values known only by a `void*` and their `ValueType`. Integers
 * and enumerations of every width go through `AsInteger`, which turns size and sign into a C++
 * type, so that `GetInteger` and `SetInteger` need one lambda each. `ParseValue` prefers the
 * type's own `parse`, as vectors and colours have, and otherwise switches over `Kind`. It calls
 * itself for the content of a Maybe, as `PrintValue` does for the elements of lists.
 */
#include "engine/base/ValueType.h"

namespace engine {
namespace {

// Calls `visit` with the value as the integer type it really is.
template <class Visit>
auto AsInteger(void* value, const ValueType& type, Visit visit)
{
    // A size other than 1, 2 or 4 is taken as 8 bytes. `visit` must return the same type for each
    // integer type, since all these returns share one deduced type.
    switch (type.size) {
    case 1: return type.isSigned ? visit(static_cast<int8_t*>(value)) : visit(static_cast<uint8_t*>(value));
    case 2: return type.isSigned ? visit(static_cast<int16_t*>(value)) : visit(static_cast<uint16_t*>(value));
    case 4: return type.isSigned ? visit(static_cast<int32_t*>(value)) : visit(static_cast<uint32_t*>(value));
    default: return type.isSigned ? visit(static_cast<int64_t*>(value)) : visit(static_cast<uint64_t*>(value));
    }
}

// Leaves `number` as it was unless the whole text is a number: "12x" stops at the x and fails, and
// so do an empty text and a leading blank or plus sign.
template <class Number>
bool ParseNumber(Number& number, std::string_view text)
{
    Number parsed{};
    const auto [end, error] = std::from_chars(text.begin(), text.end(), parsed);
    // "nan" and "inf" are no numbers: a state of such a length would never end.
    if (error != std::errc{} || end != text.end() || !std::isfinite(parsed))
        return false;
    number = parsed;
    return true;
}

bool ParseInteger(void* value, const ValueType& type, std::string_view text)
{
    if (type.names) {
        const std::optional<int> number = type.names().Parse(text);
        // Both ways end in `SetInteger`, which checks the width: "300" for a uint8_t is read as a
        // number but refused there.
        return number && SetInteger(value, type, *number);
    }
    int64_t number = 0;
    return ParseNumber(number, text) && SetInteger(value, type, number);
}

// Numbers apart by blanks; a single one stands for all.
bool ParseFloats(std::span<float> floats, std::string_view text)
{
    size_t count = 0;
    for (size_t start = text.find_first_not_of(' '); start != text.npos; start = text.find_first_not_of(' ', start)) {
        // With "10 20" the first blank is at 2, so the word is "10"; for the second word `find`
        // answers npos, and `substr` cuts the huge length down to the rest, "20".
        const std::string_view word = text.substr(start, text.find(' ', start) - start);
        // The count is tested before it is used as an index, so a word too many fails instead of
        // writing past the end.
        if (count == floats.size() || !ParseNumber(floats[count++], word))
            return false;
        start += word.size();
    }
    // For a Vec3, "5" gives 5 5 5, while "1 2" and a blank text are refused.
    if (count == 1)
        std::ranges::fill(floats, floats[0]);
    return count == 1 || count == floats.size();
}

// `at` steps through the value as through a plain float array, so this suits only types that are
// `count` floats in a row.
template <size_t count>
constexpr ValueType Floats(bool (*parse)(void*, std::string_view))
{
    return {.kind = Kind::Array,
        .size = count * sizeof(float),
        .element = ValueTypeOf<float>,
        .count = [](const void*) { return count; },
        .at = [](void* floats, size_t index) -> void* { return static_cast<float*>(floats) + index; },
        .parse = parse};
}

} // namespace

// `count` is a template argument and not a capture, since only a lambda without captures turns
// into a function pointer.
template <size_t count>
constinit const ValueType detail::FloatsType<count>::value = Floats<count>(
    [](void* floats, std::string_view text) { return ParseFloats({static_cast<float*>(floats), count}, text); });

// The header declares these three as extern templates and `value` is defined only here, so another
// count needs a line in both places or it won't link.
template struct detail::FloatsType<2>;
template struct detail::FloatsType<3>;
template struct detail::FloatsType<4>;

constinit const ValueType ValueTypeFor<Color>::value = Floats<4>([](void* color, std::string_view text) {
    // The colour's own spelling goes first; only a text it refuses is read as one or four numbers.
    const std::optional<Color> parsed = Color::Parse(text);
    if (parsed)
        *static_cast<Color*>(color) = *parsed;
    return parsed || ParseFloats({static_cast<float*>(color), 4}, text);
});

int64_t GetInteger(const void* value, const ValueType& type)
{
    return AsInteger(const_cast<void*>(value), type, []<class T>(T* place) {
        T number;
        std::memcpy(&number, place, sizeof number); // it may be an enumeration
        return static_cast<int64_t>(number);
    });
}

bool SetInteger(void* value, const ValueType& type, int64_t number)
{
    return AsInteger(value, type, [number]<class T>(T* place) {
        // `in_range` compares by value whatever the signs: -1 does not fit a uint8_t, where a bare
        // cast would store 255.
        if (!std::in_range<T>(number))
            return false;
        const T narrow = static_cast<T>(number);
        std::memcpy(place, &narrow, sizeof narrow);
        return true;
    });
}

bool ParseValue(void* value, const ValueType& type, std::string_view text)
{
    if (type.parse)
        return type.parse(value, text);
    switch (type.kind) {
    // A text that is neither word is refused, but the value has become false by then.
    case Kind::Bool: *static_cast<bool*>(value) = text == "true"; return text == "true" || text == "false";
    case Kind::Integer:
    case Kind::Enum: return ParseInteger(value, type, text);
    case Kind::Float: return ParseNumber(*static_cast<float*>(value), text);
    case Kind::Double: return ParseNumber(*static_cast<double*>(value), text);
    case Kind::Text: *static_cast<std::string*>(value) = text; return true;
    // `at` would dereference an empty Maybe, so it is filled first. A content already there is
    // kept and parsed over.
    case Kind::Maybe: type.resize(value, 1); return ParseValue(type.at(value, 0), type.element(), text);
    default: return false;
    }
}

std::string PrintValue(const void* value, const ValueType& type)
{
    switch (type.kind) {
    case Kind::Bool: return *static_cast<const bool*>(value) ? "true" : "false";
    case Kind::Integer:
    case Kind::Enum: {
        const int64_t number = GetInteger(value, type);
        return type.names ? type.names().Print(static_cast<int>(number)) : std::to_string(number);
    }
    case Kind::Float: return fmt::to_string(*static_cast<const float*>(value));
    case Kind::Double: return fmt::to_string(*static_cast<const double*>(value));
    case Kind::Text: return *static_cast<const std::string*>(value);
    case Kind::List:
    case Kind::Array:
    case Kind::Maybe: {
        std::string text;
        // A Vec2 of 10 and 20 prints as "10 20", which `ParseFloats` reads back; an empty list or
        // Maybe gives an empty text.
        for (size_t i = 0; i < type.count(value); ++i)
            text += (i > 0 ? " " : "") + PrintValue(type.At(value, i), type.element());
        return text;
    }
    default: return {};
    }
}

} // namespace engine
