// The computed parameters of one fighter: a unit as screens show it, or a unit or monster in battle.
//
// Screens make one, fill it with Utils::SetParamChara and drop it. The battle's own live inside its save record, and
// the actors work on them in place, so that writing that record stores every fighter. Names, types and order of the
// fields are part of the file's format.
#pragma once

#include "game/model/battle/Ability.h"
#include "game/model/battle/BuffParam.h"
#include "game/model/battle/CharaStatus.h"
#include "game/model/battle/Monster.h"
#include "game/model/battle/Skill.h"

namespace game {

namespace BattleClass {
enum class CharaType { NONE, UNIT, MONSTER };
}

struct Chara {
    int64_t uniqueId = 0; // of a party's unit in battle; -1 once cleared
    int masterId = 0; // of a unit or a monster; 0 for an empty slot
    int64_t exp = 0;
    int lv = 0;
    int64_t hp = 0;
    int64_t hpMax = 0;
    int attack = 0;
    int defense = 0;
    int physicalResist = 0, magicResist = 0, ailmentResist = 0;
    int poisonResist = 0, sleepResist = 0, paralysisResist = 0, silentResist = 0, phantomResist = 0;
    int friendShip = 0;
    std::array<int, 3> hateArray{}; // how strongly each enemy slot targets this unit
    int speed = 0;
    int criticalPercent = 0;
    int evasionPercent = 0;
    int weaponMasterId = 0;
    int strVal = 0;
    int accessoryMasterId = 0;
    bool deadEffect = false; // the death has been staged, or the slot is empty
    bool deadEnd = false;
    int technic = 0;
    BattleClass::CharaType charaType = BattleClass::CharaType::NONE;
    BattleClass::ATB atb;
    BattleClass::Skill skill;
    BattleClass::CharaStatus status;
    BattleClass::Ability ability;
    BattleClass::BuffParam buffParam;
    BattleClass::DebuffParam debuffParam;
    BattleClass::Monster monster;
    int abilityId = 0;

    void Clear();
    int64_t GetHpMax() const { return hpMax; }

    DESCRIBE(Chara, (), uniqueId, masterId, exp, lv, hp, hpMax, attack, defense, physicalResist, magicResist,
        ailmentResist, poisonResist, sleepResist, paralysisResist, silentResist, phantomResist, friendShip, hateArray,
        speed, criticalPercent, evasionPercent, weaponMasterId, strVal, accessoryMasterId, deadEffect, deadEnd, technic,
        charaType, atb, skill, status, ability, buffParam, debuffParam, monster, abilityId)
};

// The fighters of one side. Its length never changes, so references to them stay good.
struct CharaArray {
    std::vector<Chara> chara;

    explicit CharaArray(int length = 0) : chara(length) {}
    void Clear();
    Chara& Get(int index) { return chara.at(index); }

    DESCRIBE(CharaArray, (), chara)
};

} // namespace game
