// Records that carry a bare list or table through JSON, which wants an object with named members at its top. Nothing in
// the game uses them yet.
#pragma once

#include "game/Prelude.h"

namespace game {

template <class... Types>
struct Serialization;

template <class T>
struct Serialization<T> {
    std::vector<T> target;

    const std::vector<T>& ToList() const { return target; }
    DESCRIBE(Serialization, (), target)
};

template <class Key, class Value>
struct Serialization<Key, Value> {
    std::vector<Key> keys;
    std::vector<Value> values;

    Serialization() = default;
    explicit Serialization(const OrderedMap<Key, Value>& target)
    {
        for (const auto& [key, value] : target) {
            keys.push_back(key);
            values.push_back(value);
        }
    }

    // What the longer list has too many is dropped. A repeated key raises.
    OrderedMap<Key, Value> ToDictionary() const
    {
        OrderedMap<Key, Value> target;
        for (size_t index = 0; index < std::min(keys.size(), values.size()); ++index) {
            if (!target.Add(keys[index], values[index]))
                Raise("Key number {} is a repetition", index);
        }
        return target;
    }

    DESCRIBE(Serialization, (), keys, values)
};

} // namespace game
