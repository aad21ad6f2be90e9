// What the treaties of the party's two summons give one unit. The values of all treaties that favour it add up.
#pragma once

#include "game/battle/rules/Vocabulary.h"

#include <vector>

namespace game {

struct StockSummonInfo;

class SummonTreaty {
public:
    using StatusType = SkillParam::StatusType;

    struct Bonus {
        StatusType type;
        int value;
        int skillId;
    };

    // Of the summons that the Main scene has handed over.
    explicit SummonTreaty(const BattleCharaObj& unit);

    int Of(std::initializer_list<StatusType> types) const;
    // Those that go into the unit's figures and then show like its own abilities.
    std::vector<Bonus> FigureBonuses() const;
    // Writes the others as the entries that CheckTreatyValue finds.
    void SetAbilityTreaty(BattleCharaObj& unit) const;

private:
    void CheckTreatyList(const BattleCharaObj& unit, const StockSummonInfo& owned);
    int StrongestSkill(StatusType type) const;

    std::vector<Bonus> bonuses;
};

} // namespace game
