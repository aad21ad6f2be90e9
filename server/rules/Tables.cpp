/*
 * Parses workbook JSON into rows of text cells when they are first asked for, and finds rows by
 * key, rarity or content. RowsWith and Sheet fill the cache of parsed rows; Rows builds a second
 * cache from it, keyed by one column, and Has, At, RowOrEmpty and ItemWith all search there. Text
 * becomes a number only when a Row is read. Callers get references into these caches, which
 * further loading leaves valid and Forget ends.
 */
#include "server/rules/Tables.h"

#include "server/api/Protocol.h"
#include "server/base/Json.h"

#include <charconv>
#include <fmt/format.h>

namespace server {
namespace {

// The sheet holds its column names in one list and all its cells in another, row after row without
// separators.
void AppendSheet(const Value& sheet, std::vector<Row>& rows, const std::string& neededColumn = "")
{
    const Value::Array& names = sheet.At("keyList").Items();
    // Shared by all rows of the sheet, so that each row stores only its cells.
    const auto columns = std::make_shared<Row::Columns>();
    for (size_t index = 0; index < names.size(); ++index)
        columns->emplace(names[index].Text(), index);
    // Tells apart the tables of one workbook: a sheet without the column adds no rows.
    if (!neededColumn.empty() && !columns->contains(neededColumn))
        return;

    std::vector<std::string> cells;
    for (const Value& cell : sheet.At("valueList").Items()) {
        cells.push_back(cell.Text());
        // A row is full when it has a cell for each name, and the exchange leaves an empty list
        // for the next. With 3 names, 7 cells make two rows and the last cell is dropped.
        if (cells.size() == names.size())
            rows.emplace_back(columns, std::exchange(cells, {}));
    }
}

} // namespace

// Each index in columns must lie within cells, because Text does not check it.
Row::Row(std::shared_ptr<const Columns> columns, std::vector<std::string> cells)
    : columns(std::move(columns)), cells(std::move(cells))
{
}

std::string Row::Text(std::string_view column) const
{
    const auto found = columns->find(column);
    return found == columns->end() ? "" : cells[found->second];
}

int Row::Int(std::string_view column) const
{
    // Narrowed to int, so figures that may be larger, such as a boss's hp, are read with Long.
    return static_cast<int>(Long(column));
}

int64_t Row::Long(std::string_view column) const
{
    const std::string text = Text(column);
    int64_t number = 0;
    // Reads the leading digits and ignores the rest: "12a" gives 12 and "1.5" gives 1. Empty text,
    // other words and numbers beyond 64 bits leave the 0.
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

int Row::Enumerator(std::string_view column, std::initializer_list<std::string_view> names) const
{
    // The position in the list is the value: among the rarities both "SR" and "2" give 2. A name
    // that is not listed falls through to Int and gives 0.
    const auto named = std::ranges::find(names, Text(column));
    return named != names.end() ? static_cast<int>(named - names.begin()) : Int(column);
}

Kind Row::KindAt(std::string_view column) const
{
    // The order has to be that of the enum Kind, since the position is cast to it.
    return static_cast<Kind>(Enumerator(column,
        {"None", "Unit", "Summon", "Weapon", "Accessory", "Material", "Item", "Gold", "Diamond", "Stamp", "AutoItem",
            "MagicStone"}));
}

Rarity Row::GetRarity() const
{
    return static_cast<Rarity>(Enumerator("rarity", {"N", "R", "SR", "SSR", "UR"}));
}

std::vector<Goods> Row::Slots(
    int count, const std::string& kind, const std::string& id, const std::string& amount) const
{
    std::vector<Goods> filled;
    for (int slot = 1; slot <= count; ++slot) {
        // Slot 2 turns "item_id{}" into "item_id2". The pattern is known only at run time, which
        // fmt has to be told.
        const auto column = [slot](const std::string& pattern) { return fmt::format(fmt::runtime(pattern), slot); };
        // A missing or zero amount counts as 1. A slot without a kind or with an id below 1 is
        // passed over, gold included.
        const Goods goods{KindAt(column(kind)), Int(column(id)), std::max(1, Int(column(amount)))};
        if (goods.kind != Kind::None && goods.id > 0)
            filled.push_back(goods);
    }
    return filled;
}

Tables::Tables(const Fields& workbooks) : workbooks(workbooks) {}

const std::map<int, Row>& Tables::Rows(const Table& table)
{
    // The key column is not part of the name, so tables that share workbook and sheetsWith must
    // share their key too.
    const std::string name = fmt::format("{} {}", table.workbook, table.sheetsWith);
    if (!keyed.contains(name)) {
        std::map<int, Row> rows;
        // Of several rows with the same key the first stays, as for the stamps of one series in
        // StampSeries.
        for (const Row& row : RowsWith(table.workbook, table.sheetsWith))
            rows.emplace(row.Int(table.key), row);
        keyed[name] = std::move(rows);
    }
    return keyed[name];
}

bool Tables::Has(const Table& table, int64_t id)
{
    // Without the range check, 4,294,967,303 would be cut to 7 and find that row.
    return std::in_range<int>(id) && Rows(table).contains(static_cast<int>(id));
}

bool Tables::Has(const Goods& goods)
{
    switch (goods.kind) {
    case Kind::Unit: return Has(Master::Units, goods.id);
    case Kind::Summon: return Has(Master::Summons, goods.id);
    case Kind::Weapon: return Has(Master::Weapons, goods.id);
    case Kind::Accessory: return Has(Master::Accessories, goods.id);
    case Kind::Material: return Has(Master::Materials, goods.id);
    case Kind::Item:
    case Kind::AutoItem: return Has(Master::Items, goods.id);
    // Goods of this kind carry the id of a series, not of a single stamp.
    case Kind::Stamp: return Has(Master::StampSeries, goods.id);
    case Kind::MagicStone: return Has(Master::MagicStones, goods.id);
    default: return true;
    }
}

const Row& Tables::At(const Table& table, int64_t id)
{
    // Turns a missing row into a Refusal before the lookup below could fail with a plain
    // exception.
    if (!Has(table, id))
        throw Refusal(ErrorCode::InvalidData, fmt::format("{} has no row {}", table.workbook, id));
    return Rows(table).at(static_cast<int>(id));
}

const Row& Tables::RowOrEmpty(const Table& table, int64_t id)
{
    // Has no columns, so every text is empty and every number 0. Being static, it outlives Forget.
    static const Row empty(std::make_shared<Row::Columns>(), {});
    return Has(table, id) ? At(table, id) : empty;
}

const Row& Tables::OfRarity(Rarity rarity)
{
    const std::vector<Row>& rows = RowsWith("RarityData", "rarity");
    const auto found = std::ranges::find(rows, rarity, &Row::GetRarity);
    Require(found != rows.end(), "RarityData lacks a rarity", ErrorCode::MasterData);
    return *found;
}

int Tables::Constant(std::string_view key)
{
    for (const Row& row : RowsWith("CommonConstant", "key")) {
        if (row.Text("key") == key)
            return row.Int("value");
    }
    // A constant that is missing cannot be told from one that is 0.
    return 0;
}

int Tables::ItemWith(std::string_view use, std::string_view keyword)
{
    // Goes by ascending id, so the lowest match wins.
    for (const auto& [id, item] : Rows(Master::Items)) {
        if (item.Text("use_type") == use && item.Text("keyword") == keyword)
            return id;
    }
    return 0;
}

const std::vector<Row>& Tables::Sheet(const std::string& workbook, size_t number)
{
    // Shares the cache with RowsWith, where a column name stands in place of the number.
    const std::string name = fmt::format("{} {}", workbook, number);
    if (!parsed.contains(name))
        AppendSheet(ParseJson(workbooks.at(workbook + ".json")).At("sheetList")[number - 1], parsed[name]);
    return parsed[name];
}

void Tables::Forget(int64_t newSeasonEnd)
{
    seasonEnd = newSeasonEnd;
    // Both caches go together, since the keyed rows are copies and would go on showing the old
    // workbooks.
    parsed.clear();
    keyed.clear();
}

const std::vector<Row>& Tables::RowsWith(const std::string& workbook, const std::string& column)
{
    const std::string name = fmt::format("{} {}", workbook, column);
    const auto file = workbooks.find(workbook + ".json");
    if (!parsed.contains(name) && file != workbooks.end()) {
        const Value content = ParseJson(file->second);
        std::vector<Row> rows;
        for (const Value& sheet : content.At("sheetList").Items())
            AppendSheet(sheet, rows, column);
        // Stored only when all sheets are read, so an error on the way leaves no partial table
        // behind.
        parsed[name] = std::move(rows);
    }
    // For a missing workbook this creates and returns an empty list.
    return parsed[name];
}

} // namespace server
