// Works out one unit's figures for a fresh battle. Use BaseUnitParam.
//
// A figure has up to five sources: the unit's own ability, its equipment, its company, the magic stones of a labyrinth
// run and the summons' treaties. The base figures already hold what the own ability gives to HP, attack and speed.
#pragma once

#include "game/battle/rules/SummonTreaty.h"

#include <cstdint>

namespace game {

struct UserUnit;

class UnitBuilder {
public:
    UnitBuilder(BattleCharaObj& unit, const UserUnit& handedOver);

    void Build();
    int AddSummonGauge() const; // the seconds of head start that it gives the summons

private:
    using StatusType = SkillParam::StatusType;
    using Types = std::initializer_list<StatusType>;

    // Sums over these types. `byElement` and `byRarity` are types that count only where their mask names the unit.
    int Own(Types types) const;
    int Equipment(Types types) const;
    int Stones(Types types, StatusType byElement = {}, StatusType byRarity = {}) const;
    int EquipmentAndKind(Types types, StatusType byElement, StatusType byRarity) const;
    int AllPoints(Types types, StatusType byElement = {}, StatusType byRarity = {}) const; // with stones and treaties
    int Company(StatusType byNeighbours, StatusType byPureMonsters) const;
    int64_t EquipmentShare(int64_t base, StatusType type) const;

    void SetAttack();
    void SetDefense();
    void SetHp();
    void SetAgility();
    void SetResists();
    void AddWeaponAbility();
    void SetElementResists();
    void SetAbility();
    void SetSkill();
    void SetLabyrinthBonuses();

    BattleCharaObj& unit;
    Chara& chara;
    const UserUnit& handedOver;
    const SummonTreaty treaty;
};

} // namespace game
