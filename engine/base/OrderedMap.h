// A table that keeps the order of insertion and finds by key at once.
// Like a vector's, its references and iterators last until the next insertion or removal. Removal takes linear time.
#pragma once

#include "engine/base/Error.h"

#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {

// Keeps the pairs in a vector in order of insertion, and beside it a hash table from each key to
// its index there. Each change must touch both, or lookups reach the wrong entry. Iteration walks
// the vector and hands out the pairs themselves: values may be changed through it, but a changed
// key would no longer match the hash table.
template <class Key, class Value>
class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> list)
    {
        // Of entries with the same key the first stays.
        for (const Entry& entry : list)
            Add(entry.first, entry.second);
    }

    Value* Find(const Key& key)
    {
        const auto found = places.find(key);
        return found == places.end() ? nullptr : &entries[found->second].second;
    }
    // Dropping const is harmless, as Find changes nothing.
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const Key& key) const { return places.contains(key); }

    Value& At(const Key& key)
    {
        if (Value* value = Find(key))
            return *value;
        // Raise does not return, so no value is needed after it.
        Raise("No such key in a table of {} entries", size());
    }
    const Value& At(const Key& key) const { return const_cast<OrderedMap*>(this)->At(key); }

    // Leaves an entry that is there alone, and then answers false.
    bool Add(const Key& key, Value value)
    {
        // The size before the append is the new entry's index. A key that is there keeps its old
        // index.
        const bool added = places.try_emplace(key, entries.size()).second;
        if (added)
            entries.emplace_back(key, std::move(value));
        return added;
    }

    Value& operator[](const Key& key)
    {
        if (Value* value = Find(key))
            return *value;
        Add(key, Value{});
        // Add has just appended the new value, so it is the last.
        return entries.back().second;
    }

    bool Remove(const Key& key)
    {
        const auto found = places.find(key);
        if (found == places.end())
            return false;
        // Copied first, since erasing invalidates `found`.
        const size_t place = found->second;
        places.erase(found);
        entries.erase(entries.begin() + place);
        for (auto& other : places)
            other.second -= other.second > place;
        return true;
    }

    void clear()
    {
        entries.clear();
        places.clear();
    }
    void reserve(size_t count)
    {
        entries.reserve(count);
        places.reserve(count);
    }

    size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    std::vector<Entry> entries;
    std::unordered_map<Key, size_t> places;
};

} // namespace engine
