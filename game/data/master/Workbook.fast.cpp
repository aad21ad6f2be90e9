#include "game/data/master/Workbook.h"

#include "engine/io/Json.h"
#include "game/Prelude.h"

namespace game {
namespace {

// Small enough for a parsed piece to stay in the processor's cache.
constexpr size_t PIECE_BYTES = 8192;

constexpr std::string_view VALUE_LIST_NAME = "valueList";

// The quotes that open or close a text. The JSON must not begin within an escape.
size_t CountQuotes(std::string_view json)
{
    uint32_t quotes = 0; // 32 bits, so that the loop is done many letters at a time
    for (const char letter : json)
        quotes += letter == '"';
    for (size_t escape = json.find('\\'); escape != json.npos; escape = json.find('\\', escape + 2))
        quotes -= json.substr(escape + 1).starts_with('"');
    return quotes;
}

// Takes a workbook's value lists out of its JSON. In the outline that is left, each holds only its number.
class Cutter {
public:
    explicit Cutter(std::string_view json) : rest(json)
    {
        while (!rest.empty()) {
            KeepUpTo(rest.find('"'));
            if (KeepText() == VALUE_LIST_NAME && KeepMark(':') && KeepMark('[')) {
                outline += std::to_string(lists.size());
                lists.push_back(CutList());
            }
        }
    }

    std::string outline;
    std::vector<ValueList> lists;

private:
    std::string_view KeepUpTo(size_t end)
    {
        const std::string_view kept = rest.substr(0, end);
        outline += kept;
        rest.remove_prefix(kept.size());
        return kept;
    }

    std::string_view KeepText()
    {
        KeepUpTo(1);
        size_t end = 0;
        while (end < rest.size() && rest[end] != '"')
            end += rest[end] == '\\' ? 2 : 1;
        const std::string_view text = KeepUpTo(end);
        KeepUpTo(1);
        return text;
    }

    bool KeepMark(char mark)
    {
        KeepUpTo(rest.find_first_not_of(" \t\r\n"));
        return rest.starts_with(mark) && !KeepUpTo(1).empty();
    }

    // Leaves the closing bracket.
    ValueList CutList()
    {
        ValueList list;
        CutPiece(list);
        while (rest.starts_with(',')) {
            rest.remove_prefix(1);
            CutPiece(list);
        }
        return list;
    }

    // Up to the list's end, or to the first comma between two cells that comes after PIECE_BYTES.
    void CutPiece(ValueList& list)
    {
        size_t end = NextStop(0);
        size_t quotes = CountQuotes(rest.substr(0, end));
        while (quotes % 2 != 0) {
            const size_t from = std::exchange(end, NextStop(end + 1));
            quotes += CountQuotes(rest.substr(from, end - from));
        }
        list.pieces.push_back(rest.substr(0, end));
        list.count += quotes / 2;
        rest.remove_prefix(end);
    }

    // Where a piece may end, unless that is inside a text.
    size_t NextStop(size_t from) const
    {
        const size_t bracket = rest.substr(0, PIECE_BYTES).find(']', from);
        const size_t stop = bracket != rest.npos ? bracket : rest.find_first_of(",]", std::max(from, PIECE_BYTES));
        if (stop == rest.npos)
            Raise("A sheet's values have no end");
        return stop;
    }

    std::string_view rest;
};

std::optional<JsonValue> FindMember(JsonValue object, std::string_view name)
{
    if (!object.IsObject())
        Raise("A workbook and its sheets must be JSON objects");
    const auto member = object.Find(name);
    return member && !member->IsNull() ? member : std::nullopt;
}

Sheet ReadSheet(JsonValue sheet, const std::vector<ValueList>& lists)
{
    const auto name = FindMember(sheet, "sheetName");
    const auto keys = FindMember(sheet, "keyList");
    const auto values = FindMember(sheet, VALUE_LIST_NAME);
    const auto rawCount = FindMember(sheet, "rawCount");
    return Sheet(name ? name->Text() : "", keys ? keys->Texts() : std::vector<std::string_view>(),
        values ? lists.at(values->Items().at(0).Integer()) : ValueList(), rawCount ? rawCount->Integer() : 0);
}

} // namespace

Sheet::Sheet(
    std::string_view sheetName, const std::vector<std::string_view>& keyList, ValueList values, int64_t rawCount)
    : sheetName(sheetName), valueList(std::move(values))
{
    for (const std::string_view key : keyList) {
        if (!columns.try_emplace(std::string(key), columns.size()).second)
            Raise("The sheet \"{}\" has the column \"{}\" twice", sheetName, key);
    }
    // Past the last value all rows are equally empty. One stands for them, however many a damaged file announces.
    const int64_t withValues = keyList.empty() ? 0 : (valueList.count + keyList.size() - 1) / keyList.size();
    rowCount = std::clamp<int64_t>(rawCount, 0, withValues + 1);
}

std::optional<size_t> Sheet::FindColumn(const std::string& name) const
{
    const auto found = columns.find(name);
    return found == columns.end() ? std::nullopt : std::optional(found->second);
}

Workbook::Workbook(std::string_view json)
{
    const Cutter cutter(json);
    const JsonDocument outline(cutter.outline);
    const auto sheets = FindMember(outline.Root(), "sheetList");
    for (const JsonValue sheet : sheets ? sheets->Items() : std::vector<JsonValue>())
        sheetList.push_back(ReadSheet(sheet, cutter.lists));
}

} // namespace game
