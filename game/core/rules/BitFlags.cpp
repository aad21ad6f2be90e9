/*
 * Turns digit texts into lists of enum values, and single values into masks, by one shared bit
 * rule. Elements count from the left, so value n sits at bit 5 - n; rarities and jobs sit at the
 * bit of their own value.
 */
#include "game/core/rules/BitFlags.h"

#include "game/core/utils/Parsing.h"

namespace game::Utils {
namespace {

constexpr int LAST_ELEMENT = Elements.size() - 1;
constexpr int FROM_THE_RIGHT = -1;

constexpr int Bit(int position)
{
    // The mask keeps the shift within 0 to 31, so a position of -1 gives bit 31 instead of
    // undefined behaviour.
    return static_cast<int>(1u << (position & 31));
}

template <class Enum>
std::vector<Enum> GetBitFlagEnum(std::string_view digits, int baseEnumLength)
{
    int flags = ToFlag(digits, 0);
    std::vector<Enum> values = ValuesOf<Enum>();
    // Compared as unsigned, a negative value sorts last.
    std::ranges::sort(values, {}, [](Enum value) { return static_cast<uint32_t>(value); });
    std::erase_if(values, [=](Enum value) {
        int number = engine::ToInt(value);
        return (flags & Bit(baseEnumLength == FROM_THE_RIGHT ? number : baseEnumLength - number)) == 0;
    });
    return values;
}

} // namespace

std::vector<ElementParam::Element> GetBitFlagElements(std::string_view digits)
{
    return GetBitFlagEnum<ElementParam::Element>(digits, LAST_ELEMENT);
}

std::vector<RarityParam::Rarity> GetBitFlagRarities(std::string_view digits)
{
    return GetBitFlagEnum<RarityParam::Rarity>(digits, FROM_THE_RIGHT);
}

std::vector<UnitParam::Job> GetBitFlagUnitJobs(std::string_view digits)
{
    return GetBitFlagEnum<UnitParam::Job>(digits, FROM_THE_RIGHT);
}

int GetElementBitFlag(ElementParam::Element element, bool isAllElement)
{
    // All six elements give 64 - 1 = 63.
    if (isAllElement || element == ElementParam::Element::NONE)
        return Bit(Elements.size()) - 1;
    // Value 0 gives bit 5, or 32, the leftmost digit.
    return Bit(LAST_ELEMENT - engine::ToInt(element));
}

int GetRarityBitFlag(RarityParam::Rarity rarity, bool isAllRarity)
{
    if (isAllRarity || rarity == RarityParam::Rarity::NONE)
        return Bit(engine::ToInt(RarityParam::Rarity::MAX)) - 1;
    return Bit(engine::ToInt(rarity));
}

} // namespace game::Utils
