/*
 * Holds one variant and guards each way into it. The typed accessors go through As, which raises
 * when another kind is held, and the lookups by position or key build on those accessors. So a
 * wrong kind is reported the same way however it was reached.
 */
#include "server/base/Value.h"

#include <fmt/format.h>
#include <utility>

namespace server {

Value::Value() = default;
Value::Value(bool flag) : data(flag) {}
Value::Value(int64_t number) : data(number) {}
Value::Value(double number) : data(number) {}
// Without this overload a literal would become a boolean, since a pointer converts to bool before
// it converts to std::string.
Value::Value(const char* text) : data(std::string(text)) {}
Value::Value(std::string text) : data(std::move(text)) {}
Value::Value(Binary binary) : data(std::move(binary)) {}
Value::Value(Array items) : data(std::move(items)) {}
Value::Value(Object members) : data(std::move(members)) {}

template <class Kind>
const Kind& Value::As(const char* name) const
{
    if (const Kind* held = std::get_if<Kind>(&data))
        return *held;
    throw BadValue(fmt::format("{} was expected", name));
}

bool Value::Bool() const
{
    return As<bool>("a boolean");
}

int Value::Int() const
{
    if (!std::in_range<int>(Long()))
        throw BadValue("a 32-bit integer was expected");
    return static_cast<int>(Long());
}

int64_t Value::Long() const
{
    return As<int64_t>("an integer");
}

// JSON writes 2.0 and 2 differently, so a whole number may stand where a fraction is also
// possible.
double Value::Real() const
{
    return Is<int64_t>() ? static_cast<double>(Long()) : As<double>("a number");
}

const std::string& Value::Text() const
{
    return As<std::string>("a text");
}

const std::string& Value::Bytes() const
{
    return As<Binary>("a byte string").bytes;
}

const Value::Array& Value::Items() const
{
    return As<Array>("an array");
}

Value::Array& Value::Items()
{
    return const_cast<Array&>(std::as_const(*this).Items());
}

const Value::Object& Value::Members() const
{
    return As<Object>("an object");
}

const Value& Value::operator[](size_t position) const
{
    if (position >= Size())
        throw BadValue(fmt::format("position {} is missing", position));
    return Items()[position];
}

const Value& Value::At(std::string_view key) const
{
    if (const Value* found = Find(key))
        return *found;
    throw BadValue(fmt::format("\"{}\" is missing", key));
}

// Searches in order, so the first of two equal keys counts. The pointer leads into this value.
const Value* Value::Find(std::string_view key) const
{
    for (const Member& member : Members()) {
        if (member.key == key)
            return &member.value;
    }
    return nullptr;
}

// A default Value is nil, not an empty array, and raises here; start from List().
void Value::Add(Value item)
{
    Items().push_back(std::move(item));
}

// Kinds must match as well: the integer 1 differs from the double 1.0. Members must come in the
// same order.
bool Value::operator==(const Value& other) const
{
    return data == other.data;
}

} // namespace server
