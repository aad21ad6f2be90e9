// One unit of the party as the Main scene hands it to the battle.
#pragma once

#include "game/Prelude.h"

namespace game {

struct UserUnit {
    // An ability that a magic stone grants in the labyrinth.
    struct UserAbility {
        int ability = 0; // a SkillParam::StatusType
        float floatValue = 0;
        int flag = 0; // the value of the stone's unit condition

        int Value() const { return ToInt(floatValue); }
    };

    int64_t uniqueId = 0;
    int masterId = 0; // 0 for an empty slot
    int64_t exp = 0;
    int lv = 0;
    int weaponMasterId = 0;
    int strVal = 0;
    int accessoryMasterId = 0;
    int limit = 0;
    int abilityId = 0;
    int abilityLv = 0;
    int technic = 0;
    bool isFriend = false;
    int weaponAbilityNo = 0;

    // For the labyrinth, where a unit that has fought before starts with the hit points it had left.
    int64_t hp = 0;
    int64_t hpMax = 0;
    bool isRaiseHp = false;
    bool isDoneSortie = false;
    std::vector<UserAbility> abilities;

    void Clear() { *this = {.abilityLv = 1, .isRaiseHp = true}; }
    void Setter(int masterId, int64_t exp, int lv, int weaponMasterId, int strVal, int accessoryMasterId, int limit,
        int technic);
};

} // namespace game
