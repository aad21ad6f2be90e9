// The strength of every buff and debuff on a fighter, rebuilt from its status slots whenever they change. What summons
// grant is kept apart, in the fields named "…Summon". Speeds are points, nearly all else percent.
// Stored in the battle's save file: names (the misspelt ones too), types and order are part of its format.
#pragma once

#include "game/model/battle/Skill.h"

namespace game::BattleClass {

// Most fields are int8_t and hold -128 to 127. C++ adds them as int and narrows on storing, so 100
// plus 50 would be kept as -106; a total has to be brought into range before it is assigned.
// Widening a field instead changes its type, and with it the save format.
struct BuffParam {
    int8_t attack = 0, defense = 0, ailmentResist = 0;
    // An int among int8_t neighbours, so points above 127 fit.
    int speed = 0;
    int8_t critical = 0, evasion = 0, hp1 = 0;
    // One field for each of the six elements, then one for all of them; the resists below have
    // `allElementDefence` in that role.
    int8_t damageReflectionFire = 0, damageReflectionWater = 0, damageReflectionSoil = 0, damageReflectionWind = 0;
    int8_t damageReflectionLight = 0, damageReflectionDarkness = 0, damageReflectionAll = 0;
    // `regen` and `regenPercent` are separate amounts, and each has its own summon counterpart.
    int regen = 0, regenPercent = 0;
    int8_t hpUp = 0, physicalResist = 0, magicResist = 0, allElementDefence = 0;
    int8_t fireResist = 0, waterResist = 0, soilResist = 0, windResist = 0, lightResist = 0, darknessResist = 0;
    // The last of the fields that have a summon counterpart. Those from the killers on have none.
    int8_t poisonResist = 0, sleepResist = 0, paralysisResist = 0, silentResist = 0, phantomResist = 0;

    // The eleven kinds here come back in the same order as the "…Defense" fields further down.
    int8_t beastKiller = 0, birdKiller = 0, devilKiller = 0, godKiller = 0, dragonKiller = 0, insectKiller = 0;
    int8_t mineralKiller = 0, shellKiller = 0, ghostKiller = 0, humanKiller = 0, monsterKiller = 0;
    // These six have a killer field but no "…Defense" field.
    int8_t warriorKiller = 0, knightKiller = 0, archerKiller = 0, wizardKiller = 0, healerKiller = 0,
           supporterKiller = 0;

    int8_t continueDamage = 0, skillReuseTime = 0, allStatusUpPercent = 0;
    // An int, so it can hold more than 127 percent, unlike `assimilationPercent` below.
    int shieldPercent = 0;
    int8_t assimilationPercent = 0;
    // One value for each element, where the resists above use a named field for each.
    PerElement<int> strongElementPercent = {};
    int damageCut = 0;
    // A number of slots and not a strength, though it is reset and saved with the strengths.
    int8_t iconInactiveCount = 0; // status slots whose icon is hidden

    // From here to `phantomResistSummon` each field pairs with one above, from `attack` to
    // `phantomResist`, and has the same type as its partner. A change of type to one of a pair
    // leaves the two with different ranges.
    int8_t attackSummon = 0, defenseSummon = 0, ailmentResistSummon = 0;
    int speedSummon = 0;
    // The order differs from the first group: `hp1Summon` comes before `evasionSummon`, while
    // `hp1` follows `evasion`. Pair the fields by name and not by position.
    int8_t criticalSummon = 0, hp1Summon = 0, evasionSummon = 0;
    int8_t damageReflectionFireSummon = 0, damageReflectionWaterSummon = 0, damageReflectionSoilSummon = 0;
    int8_t damageReflectionWindSummon = 0, damageReflectionLightSummon = 0, damageReflectionDarknessSummon = 0;
    int8_t damageReflectionAllSummon = 0;
    // `regenSummonPercent` is the partner of `regenPercent`; here "Summon" stands in the middle of
    // the name, so a search for the ending misses it.
    int regenSummon = 0, regenSummonPercent = 0;
    int8_t hpUpSummon = 0, physicalResistSummon = 0, magicResistSummon = 0, allElementDefenceSummon = 0;
    int8_t fireResistSummon = 0, waterResistSummon = 0, soilResistSummon = 0, windResistSummon = 0;
    int8_t lightResistSummon = 0, darknessResistSummon = 0;
    int8_t poisonResistSummon = 0, sleepResistSummon = 0, paralysisResistSummon = 0, silentResistSummon = 0;
    int8_t phantomResistSummon = 0;

    int protectAllyPercent = 0, hateLimited = 0, tandemPowerUp = 0;
    // `summonReflection` has "summon" in front and belongs with the skill and tandem fields beside
    // it, not with the "…Summon" group.
    int skillReflection = 0, tandemReflection = 0, summonReflection = 0;
    int8_t beastDefense = 0, birdDefense = 0, devilDefense = 0, godDefense = 0, dragonDefense = 0, insectDefense = 0;
    int8_t mineralDefense = 0, shellDefense = 0, ghostDefense = 0, humanDefense = 0, monsterDefense = 0,
           demiDefense = 0;
    // These five, like `demiDefense`, have no killer field to match.
    int8_t titanDefense = 0, hollowDefense = 0, arrancarDefense = 0, undeadDefense = 0, variantDefense = 0;
    int8_t chargeSkillPrevent = 0;
    int summonMitigation = 0, tandemMitigation = 0, skillMitigation = 0, debuffResist = 0, priorityjobAttack = 0;
    // Ints, whereas `poisonResist` and the other four ailment resists above are int8_t.
    int burnResist = 0, freezeResist = 0, lacerationResist = 0, insectPoisonResist = 0, depressinoResist = 0;
    // `protectAllyAllPercent` is a field of its own, apart from `protectAllyPercent`.
    int weaknessResist = 0, curseResist = 0, bleedingResist = 0, protectAllyAllPercent = 0;

    // A rebuild has to start from zeros, or the strength of a buff that has ended would stay.
    void Clear() { *this = {}; }
    // Repeats the members in the order of their declaration. A field added above but not named
    // here is not described.
    DESCRIBE(BuffParam, (), attack, defense, ailmentResist, speed, critical, evasion, hp1, damageReflectionFire,
        damageReflectionWater, damageReflectionSoil, damageReflectionWind, damageReflectionLight,
        damageReflectionDarkness, damageReflectionAll, regen, regenPercent, hpUp, physicalResist, magicResist,
        allElementDefence, fireResist, waterResist, soilResist, windResist, lightResist, darknessResist, poisonResist,
        sleepResist, paralysisResist, silentResist, phantomResist, beastKiller, birdKiller, devilKiller, godKiller,
        dragonKiller, insectKiller, mineralKiller, shellKiller, ghostKiller, humanKiller, monsterKiller, warriorKiller,
        knightKiller, archerKiller, wizardKiller, healerKiller, supporterKiller, continueDamage, skillReuseTime,
        allStatusUpPercent, shieldPercent, assimilationPercent, strongElementPercent, damageCut, iconInactiveCount,
        attackSummon, defenseSummon, ailmentResistSummon, speedSummon, criticalSummon, hp1Summon, evasionSummon,
        damageReflectionFireSummon, damageReflectionWaterSummon, damageReflectionSoilSummon, damageReflectionWindSummon,
        damageReflectionLightSummon, damageReflectionDarknessSummon, damageReflectionAllSummon, regenSummon,
        regenSummonPercent, hpUpSummon, physicalResistSummon, magicResistSummon, allElementDefenceSummon,
        fireResistSummon, waterResistSummon, soilResistSummon, windResistSummon, lightResistSummon,
        darknessResistSummon, poisonResistSummon, sleepResistSummon, paralysisResistSummon, silentResistSummon,
        phantomResistSummon, protectAllyPercent, hateLimited, tandemPowerUp, skillReflection, tandemReflection,
        summonReflection, beastDefense, birdDefense, devilDefense, godDefense, dragonDefense, insectDefense,
        mineralDefense, shellDefense, ghostDefense, humanDefense, monsterDefense, demiDefense, titanDefense,
        hollowDefense, arrancarDefense, undeadDefense, variantDefense, chargeSkillPrevent, summonMitigation,
        tandemMitigation, skillMitigation, debuffResist, priorityjobAttack, burnResist, freezeResist, lacerationResist,
        insectPoisonResist, depressinoResist, weaknessResist, curseResist, bleedingResist, protectAllyAllPercent)
};

// The strongest debuff of each kind.
struct DebuffParam {
    // Only six kinds are kept, against the many of BuffParam.
    int8_t attack = 0, defense = 0, ailmentResist = 0;
    int speed = 0;
    int8_t critical = 0, evasion = 0;

    // The summon half has the same order as the first, as there is no `hp1` here to break it.
    int8_t attackSummon = 0, defenseSummon = 0, ailmentResistSummon = 0;
    int speedSummon = 0;
    int8_t criticalSummon = 0, evasionSummon = 0;

    // Needed before the strongest are picked anew, or an ended debuff could still outdo the ones
    // that remain.
    void Clear() { *this = {}; }
    // Must name each member above, as in BuffParam.
    DESCRIBE(DebuffParam, (), attack, defense, ailmentResist, speed, critical, evasion, attackSummon, defenseSummon,
        ailmentResistSummon, speedSummon, criticalSummon, evasionSummon)
};

} // namespace game::BattleClass
