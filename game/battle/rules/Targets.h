// Whom a skill reaches. The party stands in two rows of three, a wave in one.
//
// A status names who gave it by a giver index: a unit's slot, a monster's slot plus 100, or one of the negative numbers
// below. In a co-op battle such an index comes from other players.
#pragma once

#include "game/battle/flow/Side.h"
#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/SkillParam.h"

#include <optional>

namespace game {
class Battle;
struct UnitListData;
} // namespace game

namespace game::BattleUtils {

constexpr int PARTY_DIV_LINE = 3; // slots of a row
constexpr int NO_GIVER = -1;
constexpr int SPECIAL_ACTION_GIVER = -100; // a co-op boss, on itself

constexpr int AddSummonIndex(int summonSlot)
{
    return -summonSlot - 101;
}

constexpr bool IsSummonGiver(int giverIndex)
{
    return giverIndex <= AddSummonIndex(0);
}

int GiverIndexOf(const BattleCharaObj& actor);

BattleCharaObj* ActorAt(Side side, int slot); // null outside the side
std::vector<BattleCharaObj*> Living(Side side);
bool IsPartAimedAt(const Battle& battle); // the player has chosen a part of the boss

float HpShare(const BattleCharaObj& actor);
// The living actor with the smallest share of its hit points, the last of equals; null when none lives.
BattleCharaObj* SearchMinHp(Side side);
// Rows, lines and the other shapes, as opposed to a choice by element, sex or hit points.
bool IsAreaTarget(SkillParam::TargetType target);
bool IsElementTarget(SkillParam::TargetType target);
bool IsSexTarget(SkillParam::TargetType target);
bool IsNeighbourTarget(SkillParam::TargetType target);
bool IsInArea(SkillParam::TargetType target, int slot, int sideSize);
bool IsTargetElement(ElementParam::Element element, SkillParam::TargetType target);
bool IsTargetSex(const UnitListData* unit, SkillParam::TargetType target);
bool IsInGroup(const BattleCharaObj& actor, SkillParam::TargetType target, int slot, int sideSize);
// Whom a shape takes, whatever their state, or the living of an element or a sex. Nothing for the other targets.
std::optional<std::vector<BattleCharaObj*>> GroupOf(Side side, SkillParam::TargetType target);
// Left, right, and in the other row; for APPROXIMATE_SELF then the actor itself.
std::vector<BattleCharaObj*> ApproximateCheck(const BattleCharaObj& actor, SkillParam::TargetType target);

} // namespace game::BattleUtils
