// The master tables write sets of elements, rarities and jobs as binary digits. A text that is none gives an empty set.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/UnitParam.h"

namespace game::Utils {

constexpr std::array Elements{ElementParam::Element::FIRE, ElementParam::Element::WATER, ElementParam::Element::EARTH,
    ElementParam::Element::WIND, ElementParam::Element::LIGHT, ElementParam::Element::DARK};

// Six digits, read from the left: "100001" is fire and dark.
std::vector<ElementParam::Element> GetBitFlagElements(std::string_view digits);
// These two are read from the right: "11000" is SSR and UR.
std::vector<RarityParam::Rarity> GetBitFlagRarities(std::string_view digits);
std::vector<UnitParam::Job> GetBitFlagUnitJobs(std::string_view digits);

// NONE stands for all, too.
int GetElementBitFlag(ElementParam::Element element, bool isAllElement);
int GetRarityBitFlag(RarityParam::Rarity rarity, bool isAllRarity);

} // namespace game::Utils
