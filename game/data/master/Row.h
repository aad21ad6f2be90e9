// Reads the rows of a sheet into records. The sheet must outlive it.
#pragma once

#include "game/data/master/Columns.h"
#include "game/data/master/MasterDictionary.h"
#include "game/data/master/Workbook.h"

namespace game {

class Row final : public Columns {
public:
    explicit Row(const Sheet& sheet) : sheet(sheet) {}

    // It stands on the first row until it is moved.
    void MoveTo(size_t rowIndex);
    bool Has(Column column) override { return FindCell(column) != nullptr; }

    // Where it stands, for the log.
    std::string Place(const std::type_info& type) const;
    void LogRepeatedKey(const std::type_info& type) const;

private:
    struct Lookup {
        Column column;
        std::optional<size_t> position;
    };

    bool IsReading() const override { return true; }
    void Visit(Column column, Rule rule, Field field) override;
    const std::string_view* FindCell(Column column);
    static bool Read(std::string_view cell, Rule rule, const Field& field);

    const Sheet& sheet;
    size_t index = 0;
    // Each row asks for the same columns in nearly the same order, so the answers to the last row are kept in that
    // order.
    std::vector<Lookup> lookups;
    size_t nextLookup = 0;
};

enum class BadRow { IsDropped, EndsSheet };

// Files each row's record under its key. A row is bad when it makes no record or repeats a key, and that is logged.
// False when a bad row ended the sheet.
template <class Key, class T>
bool AddRows(const Sheet& sheet, Key T::* key, BadRow badRow, MasterDictionary<Key, T>& table)
{
    table.reserve(table.size() + sheet.RowCount());
    Row row(sheet);
    for (size_t i = 0; i < sheet.RowCount(); ++i) {
        row.MoveTo(i);
        std::optional<T> record = T::Create(row);
        if (record && table.Add((*record).*key, std::move(*record)))
            continue;
        if (record)
            row.LogRepeatedKey(typeid(T));
        if (badRow == BadRow::EndsSheet)
            return false;
    }
    return true;
}

} // namespace game
