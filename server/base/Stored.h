// Records as JSON objects, for the files that the server keeps.
//
// A record lists its members once, in `STORED(Record, member, member, …)`. A member that a file
// lacks keeps its default, so files of an older server stay readable; one of the wrong kind raises BadValue.
#pragma once

#include "server/base/Value.h"

#include <map>
#include <ranges>

// Lists a record's members for Store and Restore, and makes it comparable.
#define STORED_FIELD(name, ...)                                                                                        \
    field(#name, name);                                                                                                \
    __VA_OPT__(STORED_NEXT STORED_PARENTHESES(__VA_ARGS__))
// Gives the name STORED_FIELD without calling it. A macro is not expanded again within its own
// expansion, so the parentheses arrive separately and the call for the next member happens only in
// a later scan.
#define STORED_NEXT() STORED_FIELD
#define STORED_PARENTHESES ()
#define STORED_SCAN(...) __VA_ARGS__
// Each further scan lets the list advance, so this nesting limits how many members a record can
// have.
#define STORED_SCAN4(...) STORED_SCAN(STORED_SCAN(STORED_SCAN(STORED_SCAN(__VA_ARGS__))))
#define STORED_SCAN16(...) STORED_SCAN4(STORED_SCAN4(STORED_SCAN4(STORED_SCAN4(__VA_ARGS__))))
// Describe calls `field` with the name and a reference for each listed member, in the order of the
// list. The names become the keys in the file, so renaming a member makes older files lose its
// value. The comparison covers unlisted members too.
#define STORED(Record, ...)                                                                                            \
    bool operator==(const Record&) const = default;                                                                    \
    void Describe(auto&& field)                                                                                        \
    {                                                                                                                  \
        STORED_SCAN16(STORED_SCAN16(STORED_SCAN16(STORED_FIELD(__VA_ARGS__))))                                         \
    }

namespace server {

template <class T>
concept StoredMap = requires { typename T::mapped_type; };

template <class T>
concept StoredPlain = std::is_arithmetic_v<T> || std::is_enum_v<T> || std::same_as<T, std::string>;

// The order of the cases matters: a string and a map are ranges as well and must be caught before
// those. A map becomes an array of pairs, as in [["a", 1], ["b", 2]], so its keys need not be
// texts.
template <class T>
Value Store(const T& stored)
{
    if constexpr (StoredPlain<T>) {
        return stored;
    } else if constexpr (StoredMap<T>) {
        return ListOf(stored, [](const auto& entry) { return List(Store(entry.first), Store(entry.second)); });
    } else if constexpr (std::ranges::range<T>) {
        return ListOf(stored, Store<std::ranges::range_value_t<T>>);
    } else {
        Value::Object members;
        // Describe is not const because Restore writes through it; here the fields are only read.
        const_cast<T&>(stored).Describe([&](const char* key, auto& field) { members.push_back({key, Store(field)}); });
        return members;
    }
}

template <class T>
T Restore(const Value& value)
{
    T restored{};
    if constexpr (std::same_as<T, bool>) {
        restored = value.Bool();
    } else if constexpr (std::same_as<T, int64_t>) {
        // Has its own case because Int, used for the other integers and enums, refuses whatever
        // exceeds 32 bits.
        restored = value.Long();
    } else if constexpr (std::same_as<T, std::string>) {
        restored = value.Text();
    } else if constexpr (StoredPlain<T>) {
        restored = static_cast<T>(value.Int());
    } else if constexpr (StoredMap<T>) {
        // An entry with fewer than two items raises BadValue. Where a key comes twice, the later
        // entry wins.
        for (const Value& entry : value.Items())
            restored[Restore<typename T::key_type>(entry[0])] = Restore<typename T::mapped_type>(entry[1]);
    } else if constexpr (requires { std::tuple_size<T>::value; }) {
        // Arrays of fixed size cannot grow, so they must not reach the range case below. A shorter
        // list leaves the remaining places at their defaults, and surplus items are ignored.
        for (size_t position = 0; position < std::min(restored.size(), value.Size()); ++position)
            restored[position] = Restore<typename T::value_type>(value[position]);
    } else if constexpr (std::ranges::range<T>) {
        // Inserting at the end suits vectors and sets alike.
        for (const Value& item : value.Items())
            restored.insert(restored.end(), Restore<typename T::value_type>(item));
    } else {
        // Keys that the record does not list are ignored.
        restored.Describe([&]<class Field>(const char* key, Field& field) {
            if (const Value* found = value.Find(key))
                field = Restore<Field>(*found);
        });
    }
    return restored;
}

} // namespace server
