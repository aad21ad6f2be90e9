// One file of the master data: sheets of named columns, in which every cell is a text.
#pragma once

#include "engine/io/Json.h"

#include <string_view>
#include <unordered_map>

namespace game {

// Borrows its texts: from its workbook, or from whoever made it.
class Sheet {
public:
    // The values come row by row. Where they run out, a row lacks its last columns. Raises for a repeated column name.
    Sheet(std::string_view sheetName, const std::vector<std::string_view>& keyList,
        std::vector<std::string_view> valueList, int64_t rawCount);

    std::string_view Name() const { return sheetName; }
    size_t RowCount() const { return rowCount; }
    std::optional<size_t> FindColumn(std::string_view name) const;
    const std::string_view* FindCell(size_t row, size_t column) const;

private:
    std::string_view sheetName;
    std::unordered_map<std::string_view, size_t> columns;
    std::vector<std::string_view> valueList;
    size_t rowCount = 0;
};

class Workbook {
public:
    // Raises for a text that is no workbook. Members that are missing count as empty; unknown ones are passed over.
    explicit Workbook(std::string_view json);

    const std::vector<Sheet>& Sheets() const { return sheetList; }

private:
    engine::JsonDocument document;
    std::vector<Sheet> sheetList;
};

} // namespace game
