// One file of the master data: sheets of named columns, in which every cell is a text.
//
// Parsed whole, a large file would stall a frame and take several times its size. So only its outline is parsed at
// first; the cells are cut into pieces, which are parsed as a Row comes to them.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace game {

// The inside of a JSON array of texts, cut at commas. Borrows the JSON, which nobody has checked yet.
struct ValueList {
    std::vector<std::string_view> pieces;
    size_t count = 0;
};

class Sheet {
public:
    // The values come row by row. Where they run out, a row lacks its last columns. Raises for a repeated column name.
    Sheet(std::string_view sheetName, const std::vector<std::string_view>& keyList, ValueList valueList,
        int64_t rawCount);

    std::string_view Name() const { return sheetName; }
    size_t RowCount() const { return rowCount; }
    size_t ColumnCount() const { return columns.size(); }
    std::optional<size_t> FindColumn(const std::string& name) const;
    const std::vector<std::string_view>& Pieces() const { return valueList.pieces; }

private:
    std::string sheetName;
    std::unordered_map<std::string, size_t> columns;
    ValueList valueList;
    size_t rowCount = 0;
};

class Workbook {
public:
    // Raises for a text that is no workbook. Members that are missing count as empty; unknown ones are passed over.
    // The text must outlive it.
    explicit Workbook(std::string_view json);

    const std::vector<Sheet>& Sheets() const { return sheetList; }

private:
    std::vector<Sheet> sheetList;
};

} // namespace game
