/*
 * Formats numbers and sizes for display, picks the colour of a change, and edits texts by
 * inserting colour tags or separators.
 */
#include "game/core/utils/Texts.h"

#include "engine/format/Format.h"
#include "engine/format/Utf16.h"
#include "game/framework/kro/Debug.h"

namespace game::Utils {

std::string ToStringComma(int64_t number)
{
    return FormatValue(number, "#,0");
}

std::string GetSizeString(int64_t value, Size fromSize, int round)
{
    constexpr double STEP = 1024;
    // There is no larger unit to move to, so the number is printed as it is.
    if (fromSize == Size::TB)
        return fmt::format("{}TB", value);

    auto amount = static_cast<double>(value);
    Size unit = fromSize;
    // 1536 bytes become 1.5 KB. Negative amounts never reach the step and keep their unit.
    for (; amount >= STEP && unit < Size::TB; unit = Size(engine::ToInt(unit) + 1))
        amount /= STEP;
    double scale = std::pow(10.0, round);
    // Rounding comes after the unit is chosen, so 1048575 bytes without decimals read 1024KB.
    // Halves go to the even digit by default: 1280 bytes with one decimal give 1.2KB. Trailing
    // zeros are dropped.
    return fmt::format("{:.15g}{}", std::nearbyint(amount * scale) / scale, NameOf(unit));
}

Color GetParamColor(int change)
{
    if (change == 0)
        return CommonColor::ParamZero;
    return change > 0 ? CommonColor::ParamPlus : CommonColor::ParamMinus;
}

// The placeholders themselves stay in the text, ready to be filled in later.
std::string FormatColorChange(std::string text, std::string_view color)
{
    for (int index = 0;; ++index) {
        std::string place = fmt::format("{{{}}}", index);
        size_t start = text.find(place);
        if (start == std::string::npos)
            return text;
        size_t end = start + place.size();
        // The closing tag goes in first, because inserting at `start` would shift `end`. Reading
        // at `end` is allowed even when the text stops there.
        text.insert(text[end] == '%' ? end + 1 : end, "</color>");
        text.insert(start, fmt::format("<color={}>", color));
    }
}

// Groups are counted from the front: "1234567" in threes with a comma gives "123,456,7".
std::string PutInString(std::string_view text, std::string_view separator, int groupLength)
{
    if (groupLength < 1) {
        Debug::LogWarning("最低値は1です");
        return std::string(text);
    }
    std::string grouped;
    for (size_t offset = 0, count = 0; offset < text.size(); ++count) {
        // Placed before a character rather than after a group, so no separator trails at the end.
        if (count > 0 && count % groupLength == 0)
            grouped += separator;
        AppendCharacter(grouped, NextCharacter(text, offset));
    }
    return grouped;
}

} // namespace game::Utils
