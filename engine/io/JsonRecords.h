// Described records, and lists of them, from and to JSON.
//
// Reading: a member that is missing or null keeps its default and an unknown one is ignored. A text takes any plain
// value, a number also its digits in quotes, an enumerator also its name. What doesn't fit raises, naming the member.
// A vector is an array, or an object with "x", "y", "z" and "w".
#pragma once

#include "engine/base/Describe.h"
#include "engine/io/Json.h"

namespace engine {

enum class JsonLayout { Compact, Indented };

void ReadJson(JsonValue json, void* value, const ValueType& type);
std::string PrintJson(const void* value, const ValueType& type, JsonLayout layout);

template <class T>
T FromJson(JsonValue json)
{
    T value{};
    ReadJson(json, &value, ValueTypeOf<T>());
    return value;
}

template <class T>
T FromJson(std::string_view text)
{
    const JsonDocument document(text);
    return FromJson<T>(document.Root());
}

// Also the way to dump a record. Bytes are written in Base64; links, assets and numbers that are not finite as null.
template <class T>
std::string ToJson(const T& value, JsonLayout layout = JsonLayout::Compact)
{
    return PrintJson(&value, ValueTypeOf<T>(), layout);
}

} // namespace engine
