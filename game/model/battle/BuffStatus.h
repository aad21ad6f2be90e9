// The slots that hold a fighter's timed statuses. Stored in the battle's save file.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/SkillParam.h"

namespace game::BattleClass {

// Where the index of a fighter is expected, these stand for the player's summon and for the friend's.
constexpr int SummonButtonId0 = -101;
constexpr int SummonButtonId1 = -102;

struct BaseStatus {
    SkillParam::StatusType statusType = SkillParam::StatusType::NONE; // NONE: the slot is free
    float timeArray = 0; // the seconds left; one value, despite the name

    DESCRIBE(BaseStatus, (), statusType, timeArray)
};

struct BuffStatus : BaseStatus {
    int skillId = 0; // negated once the removal was requested
    int statusIndex = 0; // which of the skill's statuses
    int8_t charaIndex = 0; // who applied it; -1 for nobody
    bool isAbility = false;
    bool isIconInactive = false;
    bool isSummonSkill = false;
    bool isSummonTreaty = false;
    bool isClearDisable = false;

    void Clear(); // all but isIconInactive
    void Clear2() { isIconInactive = false; }
    void RemoveRequest(); // ends the status within a second

    DESCRIBE(BuffStatus, (BaseStatus), skillId, statusIndex, charaIndex, isAbility, isIconInactive, isSummonSkill,
        isSummonTreaty, isClearDisable)
};

struct BuffStatusArray {
    static constexpr int SLOT_COUNT = 36;

    std::array<BuffStatus, SLOT_COUNT> status{};
    int length = SLOT_COUNT; // only for the save file; never an index

    void Clear();
    BuffStatus& Get(int index) { return status.at(index); }

    // Each answers the first slot that fits, or -1.
    int FindFree() const;
    int StatusCheckAll(SkillParam::StatusType type) const; // of any origin
    int StatusCheck(SkillParam::StatusType type) const; // from a skill
    int StatusCheckSummon(SkillParam::StatusType type, bool isSummon) const;
    int StatusCheckTreaty(SkillParam::StatusType type) const;
    // With -1 from anyone, with a summon's index from that summon, otherwise from anyone but a summon.
    int FindStatusType(SkillParam::StatusType type, int selfIndex) const;

    DESCRIBE(BuffStatusArray, (), status, length)
};

} // namespace game::BattleClass
