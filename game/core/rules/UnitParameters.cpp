/*
 * Works out a unit's battle figures from its master row, experience, limit, technic, evolution
 * tree, ability and equipment. SetParamChara overwrites the base figures and adds the bonuses of
 * tree and ability; equipment is added on top by AddEquipment. That order matters, because some
 * bonuses are computed from the hit points reached so far. The entry points differ in where their
 * input comes from: the player's own stock, another player's unit or plain numbers for battle.
 */
#include "game/core/rules/UnitParameters.h"

#include "game/core/rules/EquipParameters.h"
#include "game/core/rules/LevelIndex.h"
#include "game/core/rules/Levels.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/kinds/AbilityStatus.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/RarityData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/UnitInfoBase.h"
#include "game/model/Weapon.h"

namespace game::Utils {
namespace {

using BattleUtils::SafeCast;
using SkillParam::StatusType;

void Add(int& total, int64_t bonus)
{
    // The sum is formed in 64 bits, so it can't overflow before SafeCast brings it back to an int.
    total = SafeCast(total + bonus);
}

// Hit points are raised without touching hpMax; a caller that wants the maximum to follow has to
// copy it.
void AddBonus(Chara& chara, const AbilityStatus& bonus)
{
    chara.hp += bonus.hp;
    Add(chara.attack, bonus.atk);
    Add(chara.speed, bonus.speed);
}

void SetGrowth(Chara& chara, const UnitListData& unit, int64_t exp, int limit, int technic)
{
    const RarityData& rarity = CapsOf(unit.rarity);
    // A limit outside the rarity's range is moved to its nearest end before it raises the cap.
    // With max_lv 60, max_limit 4 and 5 levels for a limit, a limit of 9 counts as 4 and the cap
    // is 80.
    int cap = GetUnitMaxLevel(unit.rarity, std::max(std::min(limit, rarity.max_limit), 0));
    exp = std::max<int64_t>(exp, 0);
    // The experience table knows no cap, so the level is cut here; the outer max keeps it at 1 or
    // more.
    chara.lv = std::max(std::min(GetUnitLevel(exp), cap), 1);
    // Experience beyond the cap is dropped from the record: if the cap needs 3000, 5000 is kept as
    // 3000.
    chara.exp = std::min(exp, GetUnitNeedExp(cap));
    chara.technic = std::max(std::min(technic, rarity.max_technic), 0);
}

void SetFixedStats(Chara& chara)
{
    chara.defense = Common::DEFAULT_DEFENSE;
    chara.criticalPercent = Common::DEFAULT_CRITICAL_PERCENT;
    chara.evasionPercent = Common::DEFAULT_EVASION_PERCENT;
    chara.poisonResist = 0;
    chara.sleepResist = 0;
    chara.paralysisResist = 0;
    chara.silentResist = 0;
    chara.phantomResist = 0;
    chara.skill.gaugeTime = 0;
}

void AddOwnAbility(Chara& chara, int level)
{
    const auto& abilities = Tables().GetAbilityDataTable();
    // An id of 0 means no ability, unless the table really has a row 0. Any other id without a row
    // raises below.
    if (chara.abilityId == 0 && !abilities.Find(0))
        return;
    const AbilityData& ability = abilities.At(chara.abilityId);
    AbilityStatus bonus;
    // The wearer is passed along because HP_BUFF scales with its hit points, which include the
    // tree's bonus by now.
    SetAbilityStatus(bonus, ability.ability_type, ability.GetMinValue(level), &chara);
    AddBonus(chara, bonus);
}

// A master id of 0 is no piece.
void AddEquipment(Chara& chara, const StockWeaponInfo& carried, int accessoryMasterId)
{
    // Both pieces are gathered here before the unit changes, so the accessory is computed from the
    // same hit points as the weapon.
    AbilityStatus bonus;
    if (carried.masterId != 0) {
        Weapon weapon;
        SetParamWeapon(weapon, carried.masterId, carried.strVal, carried.abilityNo);
        EquipStatusGetter::GetWeaponAbilityStatus(bonus, &chara, weapon);
    }
    if (accessoryMasterId != 0)
        EquipStatusGetter::GetAccessoryAbilityStatus(bonus, &chara, accessoryMasterId);
    AddBonus(chara, bonus);
}

} // namespace

void SetParamChara(Chara& chara, int masterId, int64_t exp, int limit, int technic, const EvolTreeInfo& evoltree)
{
    const UnitListData* unit = Tables().GetUnitListDataTable().Find(masterId);
    if (!unit)
        return;
    // The growth comes first because the figures below are computed from the level that it sets.
    SetGrowth(chara, *unit, exp, limit, technic);
    SetFixedStats(chara);
    chara.masterId = masterId;
    chara.hp = chara.hpMax = CalParam(unit->base_hp, unit->gro_hp, chara.lv);
    chara.attack = CalParam(unit->base_atk, unit->gro_atk, chara.lv);
    chara.speed = unit->speed;
    // The tree decides the skill's level, and GetSkillMasterId turns family and level into the
    // row's id.
    chara.skill.id = GetSkillMasterId(unit->skill1, evoltree.levelSkill);
    // An ability copied through the tree takes the place of the unit's own.
    chara.abilityId = evoltree.abilityIdCopy != 0 ? evoltree.abilityIdCopy : unit->ability_id;

    AddBonus(chara, {.hp = evoltree.hp, .atk = evoltree.attack, .speed = evoltree.speed});
    // The maximum takes in the tree's bonus, but not those of ability and equipment, which go to
    // hp alone afterwards.
    chara.hpMax = chara.hp;
    AddOwnAbility(chara, evoltree.levelAbility);
}

void SetParamChara(Chara& chara, StockUnitInfo& stockUnit)
{
    SetParamCharaNonEquip(chara, stockUnit);
    SetParamCharaEquip(chara, stockUnit.weaponUid, stockUnit.accessoryUid);
}

void SetParamCharaNonEquip(Chara& chara, StockUnitInfo& stockUnit)
{
    EvolTreeInfo& tree = *stockUnit.evoltree;
    // The tree has to be set for this unit before its copied ability and bonuses are read. The
    // stock record must have a tree, and its ability id is updated along the way.
    tree.Set(stockUnit.masterId);
    stockUnit.SetAbilityId(tree.abilityIdCopy);
    SetParamChara(chara, stockUnit.masterId, stockUnit.exp, stockUnit.limit, stockUnit.technic, tree);
}

// This adds to the figures already there, so it needs SetParamCharaNonEquip just before it;
// calling it twice counts the equipment twice.
void SetParamCharaEquip(Chara& chara, int64_t weaponUId, int64_t accessoryUId)
{
    const Param& param = Share::Get().param;
    auto weapon = weaponUId != 0 ? param.GetStockWeaponInfo(weaponUId) : nullptr;
    auto accessory = accessoryUId != 0 ? param.GetStockAccessoryInfo(accessoryUId) : nullptr;
    // An accessory that is not worn or not found becomes id 0, which AddEquipment leaves out.
    AddEquipment(chara, weapon ? *weapon : StockWeaponInfo(), accessory ? accessory->masterId : 0);
}

void SetParamOtherChara(Chara& chara, const UnitInfoBase* other)
{
    if (!other || other->masterId == 0) {
        // Without a unit just these fields and hp are cleared; the rest of the record keeps its
        // old contents.
        chara.masterId = chara.lv = chara.technic = chara.attack = chara.speed = 0;
        chara.hp = 0;
        return;
    }
    other->evoltree->Set(other->masterId);
    SetParamChara(chara, other->masterId, other->exp, other->limit, other->technic, *other->evoltree);
    // Another player's equipment comes as master ids with its strength and ability, so it is
    // wrapped in a temporary record instead of being looked up in the player's own stock.
    AddEquipment(chara,
        {.masterId = other->weaponMId, .strVal = other->weaponStrength, .abilityNo = other->weaponAbilityId},
        other->accessoryMId);
}

void SetParamCharaBattle(Chara& chara, int masterId, int64_t exp, int limit, int technic, const EvolTreeInfo* evoltree)
{
    // Without a tree, that of the player's own unit with this master id is used as it stands, or
    // an empty one if there is none. No equipment is added on this path.
    if (!evoltree) {
        auto owned = Share::Get().param.FindUnitByMasterId(masterId);
        return SetParamChara(chara, masterId, exp, limit, technic, owned ? *owned->evoltree : EvolTreeInfo());
    }
    SetParamChara(chara, masterId, exp, limit, technic, *evoltree);
}

// Adds one ability to the running totals, so several can be gathered in one status. HP_BUFF needs
// a wearer and is skipped without one: 1000 hit points and a param of 50 add 1500. Types not
// tested here add nothing.
void SetAbilityStatus(AbilityStatus& status, StatusType ability, int param, const Chara* chara)
{
    using enum StatusType;
    if (ability == HP_UP || ability == HP_SMALL || ability == ALL_STATUS_UP)
        Add(status.hp, param);
    if (ability == ATTACK_UP || ability == ATTACK_SMALL || ability == ALL_STATUS_UP)
        Add(status.atk, param);
    if (ability == BUFF_SPEED || ability == SPEED_SMALL || ability == ALL_STATUS_UP)
        Add(status.speed, param);
    // The whole scaled amount is added, not only the increase.
    if (ability == HP_BUFF && chara)
        Add(status.hp, engine::ToInt(static_cast<float>(chara->hp) * (static_cast<float>(param) / 100 + 1)));
}

int GetSkillMasterId(int skillId, int skillLevel)
{
    const auto& skills = Tables().GetSkillDataTable().IndexOf<LevelIndex<&SkillData::skill_id, &SkillData::level>>();
    int id = skills.IdOf(skillId, skillLevel);
    // Level 0 falls back to the first level, but only if the family has no row for level 0 itself.
    // Any other missing level gives 0.
    return id == 0 && skillLevel == 0 ? skills.IdOf(skillId, 1) : id;
}

const AbilityData* GetAbilityData(StatusType type)
{
    // Several abilities can share a type; the first one in the table stands for them.
    return Tables().GetAbilityDataTable().FindFirst([=](auto& ability) { return ability.ability_type == type; });
}

std::string AbilityLevelToRomanNumerals(int lv)
{
    constexpr std::array NUMERALS{"I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"};
    // Level 4 reads the entry at index 3, IV. Levels outside 1 to 10 have no numeral and give an
    // empty text.
    return lv >= 1 && lv <= std::ssize(NUMERALS) ? NUMERALS[lv - 1] : "";
}

int GetCharaPower(const Chara& chara)
{
    // Hit points are first narrowed to an int and then added in 64 bits, so the sum can't overflow
    // before the last cast.
    return SafeCast(int64_t{SafeCast(chara.hp)} + chara.attack);
}

int CalParam(int baseValue, float growth, int lv)
{
    // Level 1 gives the base itself. A base of 100 with a growth of 2.5 gives 125 at level 11.
    return engine::ToInt(static_cast<float>(baseValue) + growth * static_cast<float>(lv - 1));
}

} // namespace game::Utils
