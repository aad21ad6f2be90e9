/*
 * Moves a window of cells over a sheet and converts them into the fields that a record declares.
 * Next steps one row on and lets FetchCells parse further pieces when less than a row is left. For
 * each declared column, Visit finds the cell through the look-ups remembered from earlier rows,
 * and Read applies the column's rule. What does not fit raises, and RecordCodec::Read turns that
 * into a failed record.
 */
#include "game/data/master/Row.h"

#include "engine/format/Numbers.h"
#include "game/Prelude.h"

namespace game {
namespace {

template <class T, class Number>
bool Assign(T& field, std::optional<Number> number)
{
    if (number)
        field = *number;
    return number.has_value();
}

// Each leaves its field alone, and answers false, when the cell does not fit.
struct CellParser {
    bool operator()(int* field) const { return Assign(*field, ParseInt(cell)); }
    bool operator()(int64_t* field) const { return Assign(*field, ParseLong(cell)); }
    bool operator()(float* field) const { return Assign(*field, ParseFloat(cell)); }
    // Every number but 0 counts as true, whereas an IsOne field takes 2 as false.
    bool operator()(bool* field) const { return Assign(*field, ParseInt(cell)); }

    bool operator()(std::string* field) const
    {
        *field = cell;
        return true;
    }

    bool operator()(IsOne field) const
    {
        const std::optional<int> number = ParseInt(cell);
        if (number)
            field.flag = *number == 1;
        return number.has_value();
    }

    bool operator()(Columns::EnumField field) const
    {
        // In ASCII the digits and the minus sign come before 'A', so "12" is read as a number even
        // where the enum has names.
        const bool isName = field.names && !cell.empty() && cell.front() >= 'A';
        const std::optional<int> number = isName ? field.names->Parse(cell) : ParseInt(cell);
        if (number)
            field.Set(*number);
        return number.has_value();
    }

    std::string_view cell;
};

bool Parse(std::string_view cell, const Columns::Field& field)
{
    return std::visit(CellParser{cell}, field.target);
}

std::string WithoutPoints(std::string text)
{
    std::erase(text, '.');
    return text;
}

// A minus counts only ahead of the first digit: "3,000" gives "3000", "x-5" gives "-5" and "1-2"
// gives "12".
std::string Digits(std::string_view cell)
{
    std::string kept;
    for (const char letter : cell) {
        if ((letter >= '0' && letter <= '9') || (letter == '-' && kept.empty()))
            kept += letter;
    }
    return kept;
}

} // namespace

bool Row::Next()
{
    if (rowsBegun == sheet.RowCount())
        return false;
    // The first row begins at cell 0 and takes no step. The limit keeps firstCell from passing the
    // end, where the subtraction below would wrap around.
    if (rowsBegun++ > 0)
        firstCell = std::min(firstCell + sheet.ColumnCount(), cells.size());
    if (cells.size() - firstCell < sheet.ColumnCount())
        FetchCells();
    nextLookup = 0;
    return true;
}

void Row::FetchCells()
{
    // The cells that the rows before have left are all of the last piece.
    cells.erase(cells.begin(), cells.begin() + std::exchange(firstCell, 0));
    if (!parsedPieces.empty())
        parsedPieces.erase(parsedPieces.begin(), parsedPieces.end() - 1);
    // Stops at the first piece that completes a row, so that row uses up all older cells. With 5
    // columns, 2 cells left and a piece of 7, the row takes 5 of the 9, and the 4 that remain are
    // of the new piece.
    while (cells.size() < sheet.ColumnCount() && nextPiece < sheet.Pieces().size()) {
        const std::string_view piece = sheet.Pieces()[nextPiece++];
        const std::vector<std::string_view> texts =
            parsedPieces.emplace_back(fmt::format("[{}]", piece)).Root().Texts();
        cells.insert(cells.end(), texts.begin(), texts.end());
        bytesRead += piece.size();
    }
}

// Counts rows as a spreadsheet does, where the first names the columns.
std::string Row::Place(const std::type_info& type) const
{
    return fmt::format("{}, sheet \"{}\", row {}", RecordName(type), sheet.Name(), rowsBegun + 1);
}

void Row::LogRepeatedKey(const std::type_info& type) const
{
    Log::Write({Log::Level::Exception, "An earlier row has the same key", Place(type)});
}

// Each call uses up one look-up, also when Has and a read ask for the same column in turn. If a
// row takes another branch in Declare, the entries that no longer match are looked up again and
// replaced. Null means that the sheet lacks the column or that the values ended before this cell.
const std::string_view* Row::FindCell(Column column)
{
    if (nextLookup == lookups.size())
        lookups.push_back({column, sheet.FindColumn(column.Name())});
    Lookup& lookup = lookups[nextLookup++];
    if (lookup.column != column)
        lookup = {column, sheet.FindColumn(column.Name())};
    const bool isThere = lookup.position && firstCell + *lookup.position < cells.size();
    return isThere ? &cells[firstCell + *lookup.position] : nullptr;
}

void Row::Visit(Column column, Rule rule, Field field)
{
    // Counts from 0 and needs no column in the sheet. The field must be an int, or std::get
    // throws.
    if (rule == Rule::RowIndex) {
        *std::get<int*>(field.target) = static_cast<int>(rowsBegun - 1);
        return;
    }
    const std::string_view* cell = FindCell(column);
    if (!cell && rule != Rule::Optional)
        Raise("The column \"{}\" is missing", column.Name());
    if (cell && !Read(*cell, rule, field))
        Raise("\"{}\" does not fit the column \"{}\"", *cell, column.Name());
}

bool Row::Read(std::string_view cell, Rule rule, const Field& field) const
{
    switch (rule) {
    // A cell that does not fit passes and leaves the field at its default; read as written, only
    // an empty one may.
    case Rule::Lenient: return Parse(cell, field) || isLenient || cell.empty();
    // Here the field is set to 0 instead, even if its default is another value. The default
    // survives only where the cell is missing, since Visit then does not come here.
    case Rule::Optional: return Parse(cell, field) || ((isLenient || cell.empty()) && Parse("0", field));
    case Rule::Blankable: return cell.empty() || Parse(cell, field);
    case Rule::Dashable: return cell.empty() || cell == "-" || Parse(cell, field);
    case Rule::Scanned: return Parse(Digits(cell), field) || Parse("0", field);
    // "1.500" is read as 1500.
    case Rule::Thousandths: return Parse(WithoutPoints(std::string(cell)), field);
    default: return Parse(cell, field);
    }
}

} // namespace game
