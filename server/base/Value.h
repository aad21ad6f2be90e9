// The server's one dynamic value: what a MessagePack body or a JSON file holds.
//
// The accessors are strict. Asking for another kind than the value has, for a position or key that is not there, or for
// an integer that does not fit raises BadValue, whose text never quotes the value.
#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

namespace server {

struct BadValue : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Bytes that are no text. Everywhere outside a Value the server keeps bytes in a plain string.
struct Binary {
    std::string bytes;
    bool operator==(const Binary&) const = default;
};

template <class T>
concept Whole = std::integral<T> || std::is_enum_v<T>;

struct Member;

class Value {
public:
    using Array = std::vector<Value>;
    using Object = std::vector<Member>;

    Value();
    Value(bool flag);
    Value(int64_t number);
    Value(double number);
    Value(const char* text);
    Value(std::string text);
    Value(Binary binary);
    Value(Array items);
    Value(Object members);

    template <Whole Number>
    Value(Number number);

    template <class Kind>
    bool Is() const
    {
        return std::holds_alternative<Kind>(data);
    }

    bool IsNil() const { return Is<std::monostate>(); }
    bool Bool() const;
    int Int() const;
    int64_t Long() const;
    double Real() const; // integers too
    const std::string& Text() const;
    const std::string& Bytes() const;
    const Array& Items() const;
    Array& Items();
    const Object& Members() const;

    size_t Size() const { return Items().size(); }
    const Value& operator[](size_t position) const;
    const Value& At(std::string_view key) const;
    const Value* Find(std::string_view key) const;

    // Appends to an array.
    void Add(Value item);

    bool operator==(const Value& other) const;

private:
    template <class Kind>
    const Kind& As(const char* name) const;

    std::variant<std::monostate, bool, int64_t, double, std::string, Binary, Array, Object> data;
};

struct Member {
    std::string key;
    Value value;
    bool operator==(const Member&) const = default;
};

template <Whole Number>
Value::Value(Number number) : Value(static_cast<int64_t>(number))
{
}

template <class... Items>
Value List(Items&&... items)
{
    Value list = Value::Array{};
    (list.Add(std::forward<Items>(items)), ...);
    return list;
}

template <class Range, class Convert = std::identity>
Value ListOf(const Range& range, Convert convert = {})
{
    Value list = List();
    for (const auto& item : range)
        list.Add(std::invoke(convert, item));
    return list;
}

} // namespace server
