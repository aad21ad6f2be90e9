/*
 * Maps a status type to the fields of an actor's records that hold its strength, stacks or innate
 * resistance. The lookups hand back pointers or references into the Chara, so a write through them
 * changes the actor directly, and they must not outlive it. FieldsOf and StackFieldsOf answer an
 * unknown type with empty fields, whereas the two resistance lookups throw. Code that stores,
 * combines or removes a status can thus work on types in general and leave the choice of field to
 * these tables.
 */
#include "game/battle/rules/StatusFields.h"

#include "game/battle/rules/Arithmetic.h"
#include "game/model/Chara.h"

namespace game {

using namespace BattleUtils;
using enum StatusType;

// An 8-bit field clamps the value, so 200 is kept as 127 instead of wrapping to a negative number.
// With no field behind it the value is dropped, which lets callers write without first asking
// whether the type has a field.
void StatusField::Set(int value) const
{
    // At most one of the two pointers is set, because each constructor fills just one.
    if (narrow)
        SetSaturated(*narrow, value);
    else if (wide)
        *wide = value;
}

// An empty field reads as 0, so a type that has only one field gives that field's value alone.
int StatusFields::Total() const
{
    return Sum(own.Get(), summon.Get());
}

// The first field is for what actors grant and the second for what summons grant. Where only one
// is listed, For falls back to it, so both sources write to the same place and the later value
// replaces the earlier. A field must be an int8_t or an int, since StatusField binds to nothing
// else.
StatusFields FieldsOf(Chara& chara, StatusType type)
{
    BattleClass::BuffParam& buff = chara.buffParam;
    BattleClass::DebuffParam& debuff = chara.debuffParam;
    // The whole family shares one percentage, so a second assimilation overwrites the strength of
    // the first, whatever its element.
    if (IsBetween(type, ASSIMILATION_FIRE, ASSIMILATION_DARK))
        return {buff.assimilationPercent};
    // Here each element has its own strength. The index is the distance from STRONG_FIRE, so
    // STRONG_FIRE uses 0 and the type after it 1; the array must follow the enum's order.
    if (IsBetween(type, STRONG_FIRE, STRONG_DARK))
        return {buff.strongElementPercent[PositionOf(type, STRONG_FIRE)]};
    switch (type) {
    case HP1: return {buff.hp1, buff.hp1Summon};
    case BUFF_ATTACK: return {buff.attack, buff.attackSummon};
    case BUFF_DEFENSE: return {buff.defense, buff.defenseSummon};
    case BUFF_SPEED: return {buff.speed, buff.speedSummon};
    case BUFF_AILMENT_RESIST: return {buff.ailmentResist, buff.ailmentResistSummon};
    case BUFF_CRITICAL: return {buff.critical, buff.criticalSummon};
    case BUFF_EVASION: return {buff.evasion, buff.evasionSummon};
    case BUFF_POISON_RESIST: return {buff.poisonResist, buff.poisonResistSummon};
    case BUFF_SLEEP_RESIST: return {buff.sleepResist, buff.sleepResistSummon};
    case BUFF_PARALYSIS_RESIST: return {buff.paralysisResist, buff.paralysisResistSummon};
    case BUFF_SILENT_RESIST: return {buff.silentResist, buff.silentResistSummon};
    case BUFF_PHANTOM_RESIST: return {buff.phantomResist, buff.phantomResistSummon};
    case DEBUFF_ATTACK: return {debuff.attack, debuff.attackSummon};
    case DEBUFF_DEFENSE: return {debuff.defense, debuff.defenseSummon};
    case DEBUFF_SPEED: return {debuff.speed, debuff.speedSummon};
    case DEBUFF_AILMENT_RESIST: return {debuff.ailmentResist, debuff.ailmentResistSummon};
    case DEBUFF_CRITICAL: return {debuff.critical, debuff.criticalSummon};
    case DEBUFF_EVASION: return {debuff.evasion, debuff.evasionSummon};
    case BUFF_FIRE_RESIST: return {buff.fireResist, buff.fireResistSummon};
    case BUFF_WATER_RESIST: return {buff.waterResist, buff.waterResistSummon};
    case BUFF_SOIL_RESIST: return {buff.soilResist, buff.soilResistSummon};
    case BUFF_WIND_RESIST: return {buff.windResist, buff.windResistSummon};
    case BUFF_LIGHT_RESIST: return {buff.lightResist, buff.lightResistSummon};
    case BUFF_DARKNESS_RESIST: return {buff.darknessResist, buff.darknessResistSummon};
    // The killer types have no separate summon field, so asking for the summon's one yields the
    // same field.
    case BEAST_KILLER: return {buff.beastKiller};
    case BIRD_KILLER: return {buff.birdKiller};
    case MINERAL_KILLER: return {buff.mineralKiller};
    case SHELL_KILLER: return {buff.shellKiller};
    case INSECT_KILLER: return {buff.insectKiller};
    case GHOST_KILLER: return {buff.ghostKiller};
    case DEVIL_KILLER: return {buff.devilKiller};
    case GOD_KILLER: return {buff.godKiller};
    case DRAGON_KILLER: return {buff.dragonKiller};
    case HUMAN_KILLER: return {buff.humanKiller};
    case MONSTER_KILLER: return {buff.monsterKiller};
    case WARRIOR_KILLER: return {buff.warriorKiller};
    case KNIGHT_KILLER: return {buff.knightKiller};
    case ARCHER_KILLER: return {buff.archerKiller};
    case WIZARD_KILLER: return {buff.wizardKiller};
    case HEALER_KILLER: return {buff.healerKiller};
    case SUPPORTER_KILLER: return {buff.supporterKiller};
    case CONTINUE_DAMAGE: return {buff.continueDamage};
    case SKILL_REUSE_TIME: return {buff.skillReuseTime};
    // Each reflection by element has its own pair, and the one for all elements is kept apart, so
    // setting it leaves the pairs for single elements as they were.
    case DAMAGE_REFLECTION_FIRE: return {buff.damageReflectionFire, buff.damageReflectionFireSummon};
    case DAMAGE_REFLECTION_WATER: return {buff.damageReflectionWater, buff.damageReflectionWaterSummon};
    case DAMAGE_REFLECTION_SOIL: return {buff.damageReflectionSoil, buff.damageReflectionSoilSummon};
    case DAMAGE_REFLECTION_WIND: return {buff.damageReflectionWind, buff.damageReflectionWindSummon};
    case DAMAGE_REFLECTION_LIGHT: return {buff.damageReflectionLight, buff.damageReflectionLightSummon};
    case DAMAGE_REFLECTION_DARKNESS: return {buff.damageReflectionDarkness, buff.damageReflectionDarknessSummon};
    case DAMAGE_REFLECTION_ALL: return {buff.damageReflectionAll, buff.damageReflectionAllSummon};
    case REGEN: return {buff.regen, buff.regenSummon};
    // The percentage has its own pair, so it can be held beside the fixed REGEN without either
    // overwriting the other.
    case PERCENT_REGEN: return {buff.regenPercent, buff.regenSummonPercent};
    case HP_UP: return {buff.hpUp, buff.hpUpSummon};
    // Two types share one pair here, as the two magic types do below. Setting one replaces the
    // strength of the other, and a reader can't tell from the field which of them was granted.
    case PHYSICAL_RESIST_UP:
    case PHYSICAL_DEFENSE_UP: return {buff.physicalResist, buff.physicalResistSummon};
    case MAGIC_RESIST_UP:
    case MAGIC_DEFENSE_UP: return {buff.magicResist, buff.magicResistSummon};
    case ALL_ELEMENT_DEFENCE: return {buff.allElementDefence, buff.allElementDefenceSummon};
    case ALL_STATUS_UP: return {buff.allStatusUpPercent};
    case SHIELD_COUNT: return {buff.shieldPercent};
    case DAMAGE_CUT: return {buff.damageCut};
    case PROTECT_ALLY: return {buff.protectAllyPercent};
    case PROTECT_ALLY_ALL: return {buff.protectAllyAllPercent};
    case HATE_LIMITED: return {buff.hateLimited};
    case TANDEM_POWER_UP: return {buff.tandemPowerUp};
    case SKILL_REFLECTION: return {buff.skillReflection};
    case TANDEM_REFLECTION: return {buff.tandemReflection};
    case SUMMON_REFLECTION: return {buff.summonReflection};
    case SKILL_MITIGATION: return {buff.skillMitigation};
    case TANDEM_MITIGATION: return {buff.tandemMitigation};
    case SUMMON_MITIGATION: return {buff.summonMitigation};
    case DEBUFF_RESIST: return {buff.debuffResist};
    case PRIORITY_JOB_ATTACK: return {buff.priorityjobAttack};
    case GOD_DEFENSE:
    case BEAST_DEFENSE: return {buff.beastDefense};
    case BIRD_DEFENSE: return {buff.birdDefense};
    case MINERAL_DEFENSE: return {buff.mineralDefense};
    case SHELL_DEFENSE: return {buff.shellDefense};
    case INSECT_DEFENSE: return {buff.insectDefense};
    case GHOST_DEFENSE: return {buff.ghostDefense};
    case DEVIL_DEFENSE: return {buff.devilDefense};
    case DRAGON_DEFENSE: return {buff.dragonDefense};
    case HUMAN_DEFENSE: return {buff.humanDefense};
    case DEMI_DEFENSE: return {buff.demiDefense};
    case TITAN_DEFENSE: return {buff.titanDefense};
    case HOLLOW_DEFENSE: return {buff.hollowDefense};
    case ARRANCAR_DEFENSE: return {buff.arrancarDefense};
    case UNDEAD_DEFENSE: return {buff.undeadDefense};
    case VARIANT_DEFENSE: return {buff.variantDefense};
    case MONSTER_DEFENSE: return {buff.monsterDefense};
    case BURN_RESIST: return {buff.burnResist};
    case FREEZE_RESIST: return {buff.freezeResist};
    case LACERATION_RESIST: return {buff.lacerationResist};
    case INSECT_POISON_RESIST: return {buff.insectPoisonResist};
    case DEPRESSION_RESIST: return {buff.depressinoResist};
    case WEAKNESS_RESIST: return {buff.weaknessResist};
    case CURSE_RESIST: return {buff.curseResist};
    case BLEEDING_RESIST: return {buff.bleedingResist};
    // Types without a strength field end here. Get then gives 0 and Set does nothing, so this
    // isn't an error for the caller.
    default: return {};
    }
}

// Members that an ailment lacks stay null, so callers must test each pointer before they use it. A
// null count means that the type isn't a stacked ailment at all.
StackFields StackFieldsOf(Chara& chara, StatusType stackedAilment)
{
    BattleClass::CharaStatus& s = chara.status;
    switch (stackedAilment) {
    case BURN: return {&s.burnStackCnt, &s.burnDamage, &s.burnAttackDecrease, &s.burnTime};
    case FREEZE: return {&s.freezeStackCnt, &s.freezeDamage, &s.freezeAttackDecrease, &s.freezeTime};
    case LACERATION:
        return {&s.lacerationStackCnt, &s.lacerationDamage, &s.lacerationAttackDecrease, &s.lacerationTime};
    // This one deals damage over time but has no attack decrease, so param is an explicit null to
    // keep the tick time in its place.
    case INSECT_POISON: return {&s.insectPoisonStackCnt, &s.insectPoisonDamage, nullptr, &s.insectPoisonTime};
    // For this and the next ailment, percent points to a decrease and not to damage, and there is
    // no tick time.
    case DEPRESSION: return {&s.depressionStackCnt, &s.depressionDecrease};
    case WEAKNESS: return {&s.weaknessStackCnt, &s.weaknessDecrease};
    // Only the number of stacks is kept; there is no value for each stack.
    case CURSE: return {&s.curseStackCnt};
    case BLEEDING: return {&s.bleedingStackCnt, &s.bleedingDamage};
    default: return {};
    }
}

// The reference is writable, so an assignment changes the actor's innate resistance and not a
// buff.
int& OwnResist(Chara& chara, StatusType ailment)
{
    // The order must match the enum from POISON on, because the position alone picks the field.
    const std::array fields{
        &chara.poisonResist, &chara.sleepResist, &chara.paralysisResist, &chara.silentResist, &chara.phantomResist};
    // The checked access throws std::out_of_range for a position past the last ailment. A negative
    // position becomes a huge unsigned index and throws as well.
    return *fields.at(PositionOf(ailment, POISON));
}

// The element counts from 0 in the order of the array below, so 2 gives the soil resistance. A
// number outside 0 to 5 throws instead of reading a neighbouring field.
int16_t& OwnElementResist(Chara& chara, int element)
{
    BattleClass::CharaStatus& s = chara.status;
    const std::array fields{&s.summonFireResist, &s.summonWaterResist, &s.summonSoilResist, &s.summonWindResist,
        &s.summonLightResist, &s.summonDarknessResist};
    return *fields.at(element);
}

} // namespace game
