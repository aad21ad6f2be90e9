// One kind of the player's belongings: records in the order they came, at most one for a key.
//
// The records are the live ones, changed in place by whoever holds them; only their key must stay. One that is removed
// from the list stays good for those who still hold it.
#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

namespace game {

template <class Record>
class StockList {
public:
    using Pointer = std::shared_ptr<Record>;

    Pointer Find(int64_t key) const
    {
        auto found = byKey.find(key);
        return found == byKey.end() ? nullptr : found->second;
    }

    // The caller writes the key into a new record.
    Record& FindOrAdd(int64_t key)
    {
        Pointer& record = byKey[key];
        if (!record)
            record = records.emplace_back(std::make_shared<Record>());
        return *record;
    }

    void Remove(int64_t key)
    {
        if (auto removed = byKey.extract(key))
            std::erase(records, removed.mapped());
    }

    void Clear() { *this = {}; }

    int Count() const { return static_cast<int>(records.size()); }
    const Pointer& operator[](int index) const { return records.at(index); }
    auto begin() const { return records.begin(); }
    auto end() const { return records.end(); }

private:
    std::vector<Pointer> records;
    std::unordered_map<int64_t, Pointer> byKey;
};

} // namespace game
