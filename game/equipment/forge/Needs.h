// What the lists of recipes and of weapons to power up mark as possible, and how they word a piece's abilities.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/data/kinds/SkillParam.h"

#include <map>
#include <span>

namespace game {

struct Weapon;

// The player's stock, counted once for a whole list. Locked and worn pieces count like any other.
class StockCounts {
public:
    StockCounts();

    int Of(KindParam::Category category, int masterId) const;
    // Slots that need the same piece of equipment add up. `withoutWeapon` is the master id of one that doesn't count.
    bool Covers(std::span<const ItemInfo> needs, int withoutWeapon = 0) const;

private:
    std::map<std::pair<KindParam::Category, int>, int> pieces;
};

// "なし" for no ability.
std::string AbilityText(SkillParam::StatusType type, int value);
std::string AbilityText(SkillParam::StatusType type, float value);
// Empty for a weapon without a Tandem skill.
std::string TandemName(const Weapon& weapon);

} // namespace game
