// A table from a key to a list of values, in the order in which the keys came. Asking about the list of a key that is
// missing raises. Nothing in the game uses it yet.
#pragma once

#include "game/Prelude.h"

namespace game {

template <class Key, class Value>
class MultiDictionary {
public:
    std::vector<Value>& At(const Key& key) { return lists.At(key); }
    void Set(const Key& key, std::vector<Value> values) { lists[key] = std::move(values); }
    void Add(const Key& key, Value value) { lists[key].push_back(std::move(value)); }

    void Add(const Key& key, std::span<const Value> values)
    {
        for (const Value& value : values)
            Add(key, value);
    }

    // Takes out the first equal value. A key whose list is then empty goes too.
    bool Remove(const Key& key, const Value& value)
    {
        std::vector<Value>& list = At(key);
        auto found = std::ranges::find(list, value);
        bool removed = found != list.end();
        if (removed)
            list.erase(found);
        return list.empty() ? Remove(key) : removed;
    }

    bool Remove(const Key& key) { return lists.Remove(key); }
    void Clear() { lists.clear(); }

    bool Contains(const Key& key, const Value& value) const { return std::ranges::count(lists.At(key), value) != 0; }
    bool ContainsKey(const Key& key) const { return lists.Contains(key); }
    int Count() const { return static_cast<int>(lists.size()); }
    auto begin() const { return lists.begin(); }
    auto end() const { return lists.end(); }

private:
    OrderedMap<Key, std::vector<Value>> lists;
};

} // namespace game
