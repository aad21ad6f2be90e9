// One table of the master data: its records in the order of the file, found by key.
//
//     for (const UnitListData& unit : table) …
//
// A key that At does not find is a fault of the data, not of the player: it is reported, a dialog offers the way back
// to the title, and the look-up raises. Find and Contains are silent.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/master/Record.h"

#include <any>
#include <unordered_map>

namespace game {

[[noreturn]] void RaiseMissingMasterData(const std::string& tableName, const std::string& key);

template <class Key, class T>
class MasterDictionary {
public:
    const T& At(const Key& key) const
    {
        if (const T* record = Find(key))
            return *record;
        RaiseMissingMasterData(RecordName(typeid(T)), KeyText(key));
    }

    const T* Find(const Key& key) const
    {
        const auto found = places.find(key);
        return found == places.end() ? nullptr : &records[found->second];
    }

    bool Contains(const Key& key) const { return places.contains(key); }

    // The first record that `matches`, or null.
    const T* FindFirst(auto matches) const
    {
        for (const T& record : records) {
            if (matches(record))
                return &record;
        }
        return nullptr;
    }

    // Another way into the table, for look-ups that are too frequent for a walk. It is made as `Index(table)` on first
    // use and lasts as long as the table, so a data update never leaves it stale. A table has room for one.
    template <class Index>
    const Index& IndexOf() const
    {
        if (!index.has_value())
            index.emplace<Index>(*this);
        return std::any_cast<const Index&>(index);
    }

    size_t size() const { return records.size(); }
    bool empty() const { return records.empty(); }
    auto begin() const { return records.begin(); }
    auto end() const { return records.end(); }

    // While the table is being built. False, and nothing changes, when the key is taken.
    bool Add(Key key, T&& record)
    {
        const bool added = places.try_emplace(std::move(key), static_cast<uint32_t>(records.size())).second;
        if (added)
            records.push_back(std::move(record));
        return added;
    }

    void reserve(size_t count)
    {
        records.reserve(count);
        places.reserve(count);
    }

private:
    static std::string KeyText(const std::string& key) { return key; }
    static std::string KeyText(int key) { return std::to_string(key); }
    static std::string KeyText(engine::NamedEnum auto key) { return engine::NameOf(key); }

    std::vector<T> records;
    std::unordered_map<Key, uint32_t> places;
    mutable std::any index;
};

} // namespace game
