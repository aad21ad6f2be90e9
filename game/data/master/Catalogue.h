// The files of the master data: which tables each makes from which sheets, under which key, and what a bad row costs.
#pragma once

#include "game/data/master/CSVAccessor.h"

#include <functional>
#include <string_view>
#include <vector>

namespace game {

class Row;
class Workbook;

// A table in the making.
class TableBuilder {
public:
    virtual ~TableBuilder() = default;

    // False for a bad row.
    virtual bool Add(Row& row) = 0;
    virtual CSVAccessor::AnyTable Finish() = 0;
};

// Decides from a sheet's name and position whether it belongs to a table.
using SheetChoice = std::function<bool(std::string_view name, size_t position)>;

struct TablePlan {
    SheetChoice sheets;
    std::function<std::unique_ptr<TableBuilder>(size_t rowCount)> begin;
};

struct MasterFile {
    enum class BadRow { IsDropped, EndsFile };
    enum class MissingSheet { EmptiesTable, KeepsTable };

    std::string_view name; // without ".json"
    std::vector<TablePlan> tables;
    BadRow badRow = BadRow::IsDropped;
    MissingSheet missingSheet = MissingSheet::EmptiesTable;
    // One more table, whose records are whole sheets.
    CSVAccessor::AnyTable (*tableOfSheets)(const Workbook&) = nullptr;
};

// In the order of loading.
const std::vector<MasterFile>& MasterFiles();

const MasterFile* FindMasterFile(std::string_view name);

} // namespace game
