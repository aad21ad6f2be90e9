// The sample game's tables for tests, without a server.
#pragma once

#include "game/data/master/CSVAccessor.h"

namespace game {

// Puts all of them into the running world's Tables(). They are read once for all tests, so this costs nothing.
void LoadSampleTables();

// The same tables, read as they were written (Row.h).
struct WrittenTables {
    CSVAccessor tables;
    // Where each record stands, such as "content/tables/units/UnitListData.tsv:5", by the name of its class.
    std::map<std::string, std::vector<std::string>> places;
    std::vector<std::string> faults; // each with its place
};

const WrittenTables& SampleTablesAsWritten();

// Changes one table for the rest of the test: the record is added, or takes the place of the one with its key.
//
//     PutRecord(&UnitListData::id, {.id = 7, .base_hp = 100});
template <class Key, class T>
void PutRecord(Key T::* key, std::type_identity_t<T> record)
{
    MasterDictionary<Key, T> table;
    if (Tables().IsCreateTable<T>()) {
        for (const T& old : Tables().GetTable<T, Key>())
            table.Add(old.*key, T(old.*key == record.*key ? record : old));
    }
    table.Add(record.*key, T(record));
    Tables().Store(std::move(table));
}

} // namespace game
