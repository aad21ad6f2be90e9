/*
 * Decides which actors a target kind takes in. GroupOf walks a side slot by slot and asks
 * IsInGroup, which goes by position for shapes and by element or sex for living actors. Neighbours
 * and the weakest actor have functions of their own. The range tests and subtractions rely on the
 * order of the values in TargetType, so a new value must not be put inside one of those runs.
 */
#include "game/battle/rules/Targets.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/data/records/units/UnitListData.h"

namespace game::BattleUtils {

using SkillParam::TargetType;
using enum TargetType;

int GiverIndexOf(const BattleCharaObj& actor)
{
    return actor.selfIndex + (actor.IsMonster() ? MONSTER_ORIGIN_BASE : 0);
}

BattleCharaObj* ActorAt(Side side, int slot)
{
    return slot >= 0 && slot < std::ssize(side) ? side[slot].Get() : nullptr;
}

std::vector<BattleCharaObj*> Living(Side side)
{
    std::vector<BattleCharaObj*> living;
    std::ranges::copy_if(side, std::back_inserter(living), [](BattleCharaObj* actor) { return actor->IsAlive(); });
    return living;
}

bool IsPartAimedAt(const Battle& battle)
{
    return battle.target->isBossParts && battle.target->isBossPartsSelect;
}

float HpShare(const BattleCharaObj& actor)
{
    // Both are cast first, as a division of integers would give 0 for every wounded actor. The
    // maximum must be above zero.
    return static_cast<float>(actor.chara->hp) / static_cast<float>(actor.chara->hpMax);
}

BattleCharaObj* SearchMinHp(Side side)
{
    BattleCharaObj* weakest = nullptr;
    for (BattleCharaObj* actor : Living(side)) {
        // Equality has to count: on an unhurt side each share is 1.0, and a strict comparison
        // would find nobody.
        if (HpShare(*actor) <= (weakest ? HpShare(*weakest) : 1.0f))
            weakest = actor;
    }
    return weakest;
}

bool IsAreaTarget(TargetType target)
{
    return target >= MULTI && target <= V2_LINE;
}

bool IsElementTarget(TargetType target)
{
    return target >= FIRE && target <= DARK;
}

bool IsSexTarget(TargetType target)
{
    return target == MALE || target == FEMALE;
}

bool IsNeighbourTarget(TargetType target)
{
    return target == APPROXIMATE || target == APPROXIMATE_SELF;
}

bool IsInArea(TargetType target, int slot, int sideSize)
{
    const int column = slot % PARTY_DIV_LINE;
    switch (target) {
    case MULTI: return true;
    // Half of the side, rounded down: of six slots 0 to 2 are the front, of three only slot 0 is.
    case MULTI_FRONT: return slot < sideSize / 2;
    case MULTI_BACK: return slot >= sideSize / 2;
    case LEFT_LINE: return column == 0;
    case CENTER_LINE: return column == 1;
    case RIGHT_LINE: return column == 2;
    case SPLIT_LINE: return column != 1;
    // Across two rows of three this takes slots 0, 2 and 4, a V with its point in the second row.
    // The next case takes 1, 3 and 5.
    case V1_LINE: return slot % 2 == 0;
    case V2_LINE: return slot % 2 == 1;
    default: return false;
    }
}

bool IsTargetElement(ElementParam::Element element, TargetType target)
{
    // Elements must be numbered from 0 in the same order as the targets from FIRE on.
    return IsElementTarget(target) && ToInt(element) == ToInt(target) - ToInt(FIRE);
}

bool IsTargetSex(const UnitListData* unit, TargetType target)
{
    return unit && IsSexTarget(target) && ToInt(unit->sex) == ToInt(target) - ToInt(MALE);
}

bool IsInGroup(const BattleCharaObj& actor, TargetType target, int slot, int sideSize)
{
    if (IsAreaTarget(target))
        return IsInArea(target, slot, sideSize);
    return actor.IsAlive() && (IsTargetElement(actor.element, target) || IsTargetSex(actor.udata, target));
}

std::optional<std::vector<BattleCharaObj*>> GroupOf(Side side, TargetType target)
{
    // No value means that the target is not a group at all; an empty list means that it is one but
    // nobody fits.
    if (!IsAreaTarget(target) && !IsElementTarget(target) && !IsSexTarget(target))
        return std::nullopt;
    std::vector<BattleCharaObj*> group;
    const int size = static_cast<int>(side.size());
    for (int slot = 0; slot < size; ++slot) {
        if (IsInGroup(*side[slot], target, slot, size))
            group.push_back(side[slot]);
    }
    return group;
}

std::vector<BattleCharaObj*> ApproximateCheck(const BattleCharaObj& actor, TargetType target)
{
    std::vector<BattleCharaObj*> neighbours;
    // ActorAt returns null beyond the side, so the missing second row of a wave simply adds
    // nobody.
    auto take = [&](bool exists, int slot) {
        if (BattleCharaObj* neighbour = exists ? ActorAt(actor.Allies(), slot) : nullptr)
            neighbours.push_back(neighbour);
    };
    const int slot = actor.selfIndex, column = slot % PARTY_DIV_LINE;
    // The column tests keep to the row: without them slot 3 would take slot 2 of the other row as
    // its left neighbour.
    take(column > 0, slot - 1);
    take(column < PARTY_DIV_LINE - 1, slot + 1);
    // A slot equal to its column is in the first row. Slot 1 looks to slot 4, and slot 4 back to
    // slot 1.
    take(true, slot == column ? slot + PARTY_DIV_LINE : column);
    take(target == APPROXIMATE_SELF, slot);
    return neighbours;
}

} // namespace game::BattleUtils
