#include "game/data/master/Workbook.h"

#include "game/Prelude.h"

namespace game {
namespace {

std::optional<JsonValue> FindMember(JsonValue object, std::string_view name)
{
    if (!object.IsObject())
        Raise("A workbook and its sheets must be JSON objects");
    const auto member = object.Find(name);
    return member && !member->IsNull() ? member : std::nullopt;
}

std::vector<std::string_view> TextsOf(JsonValue object, std::string_view name)
{
    const auto list = FindMember(object, name);
    return list ? list->Texts() : std::vector<std::string_view>();
}

} // namespace

Sheet::Sheet(std::string_view sheetName, const std::vector<std::string_view>& keyList,
    std::vector<std::string_view> values, int64_t rawCount)
    : sheetName(sheetName), valueList(std::move(values))
{
    for (const std::string_view key : keyList) {
        if (!columns.try_emplace(key, columns.size()).second)
            Raise("The sheet \"{}\" has the column \"{}\" twice", sheetName, key);
    }
    // Past the last value all rows are equally empty. One stands for them, however many a damaged file announces.
    const int64_t withValues = keyList.empty() ? 0 : (valueList.size() + keyList.size() - 1) / keyList.size();
    rowCount = std::clamp<int64_t>(rawCount, 0, withValues + 1);
}

std::optional<size_t> Sheet::FindColumn(std::string_view name) const
{
    const auto found = columns.find(name);
    return found == columns.end() ? std::nullopt : std::optional(found->second);
}

const std::string_view* Sheet::FindCell(size_t row, size_t column) const
{
    const size_t position = row * columns.size() + column;
    return position < valueList.size() ? &valueList[position] : nullptr;
}

Workbook::Workbook(std::string_view json) : document(json)
{
    const auto sheets = FindMember(document.Root(), "sheetList");
    for (const JsonValue sheet : sheets ? sheets->Items() : std::vector<JsonValue>()) {
        const auto name = FindMember(sheet, "sheetName");
        const auto rawCount = FindMember(sheet, "rawCount");
        sheetList.emplace_back(name ? name->Text() : "", TextsOf(sheet, "keyList"), TextsOf(sheet, "valueList"),
            rawCount ? rawCount->Integer() : 0);
    }
}

} // namespace game
