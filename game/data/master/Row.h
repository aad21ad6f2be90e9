// Walks the rows of a sheet and reads them into records. The sheet must outlive it.
#pragma once

#include "engine/io/Json.h"
#include "game/data/master/Columns.h"
#include "game/data/master/MasterDictionary.h"
#include "game/data/master/Workbook.h"

namespace game {

class Row final : public Columns {
public:
    enum class Reading { AsPlayed, AsWritten };

    // It begins before the first row. Read as written, a row also fails where a lenient column would pass over a text:
    // whoever wrote "3,000" meant something by it.
    explicit Row(const Sheet& sheet, Reading reading = Reading::AsPlayed)
        : sheet(sheet), isLenient(reading == Reading::AsPlayed)
    {
    }

    // False after the last row. Raises when it comes to cells that are no JSON texts.
    bool Next();
    bool Has(Column column) override { return FindCell(column) != nullptr; }

    // How much of the file has been parsed for the rows so far.
    size_t BytesRead() const { return bytesRead; }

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
    void FetchCells();
    const std::string_view* FindCell(Column column);
    bool Read(std::string_view cell, Rule rule, const Field& field) const;

    const Sheet& sheet;
    const bool isLenient;
    size_t rowsBegun = 0;
    size_t nextPiece = 0;
    size_t bytesRead = 0;
    std::vector<engine::JsonDocument> parsedPieces; // those that the cells point into
    std::vector<std::string_view> cells;
    size_t firstCell = 0; // of this row
    // Each row asks for the same columns in nearly the same order, so the answers to the last row are kept in that
    // order.
    std::vector<Lookup> lookups;
    size_t nextLookup = 0;
};

// Files the row's record under its key. False for a row that makes no record or repeats a key; that is logged.
template <class Key, class T>
bool AddRow(Row& row, Key T::* key, MasterDictionary<Key, T>& table)
{
    std::optional<T> record = T::Create(row);
    if (!record)
        return false;
    const bool isNew = table.Add((*record).*key, std::move(*record));
    if (!isNew)
        row.LogRepeatedKey(typeid(T));
    return isNew;
}

} // namespace game
