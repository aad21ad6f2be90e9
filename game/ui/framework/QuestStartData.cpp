/*
 * Fills the model's `mainToGame` from the party that a page has picked. Both entry points go slot
 * by slot: clear the member, look up the unit and, if it is found, copy its growth, equipment and
 * ability. Then they share one step for summons and quest. They differ in the source: owned units,
 * or labyrinth units, which also bring their hit points and the abilities of magic stones.
 */
#include "game/ui/framework/QuestStartData.h"

#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Parsing.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/model/labyrinth/MagicStone.h"

namespace game {
namespace {

// Writes nothing for an id that finds no item, so the member must come in cleared, or the weapon
// of the battle before would stay.
void SetEquipment(UserUnit& member, int64_t weaponUId, int64_t accessoryUId)
{
    const Param& param = Share::Get().param;
    if (const auto weapon = param.GetStockWeaponInfo(weaponUId)) {
        member.weaponMasterId = weapon->masterId;
        member.weaponAbilityNo = weapon->abilityNo;
        member.strVal = weapon->strVal;
    }
    if (const auto accessory = param.GetStockAccessoryInfo(accessoryUId))
        member.accessoryMasterId = accessory->masterId;
}

// What owned units and those of the labyrinth have in common.
template <class Unit>
void SetGrowth(UserUnit& member, const Unit& unit, const Chara& chara)
{
    member.masterId = unit.masterId;
    member.exp = unit.exp;
    member.limit = unit.limit;
    member.technic = unit.technic;
    // The level comes from `chara`, not from the unit, so `chara` must be filled in before the
    // call.
    member.lv = chara.lv;
    member.abilityLv = unit.evoltree->levelAbility;
}

void SetMember(UserUnit& member, StockUnitInfo& unit)
{
    Chara chara;
    Utils::SetParamChara(chara, unit);
    SetEquipment(member, unit.weaponUid, unit.accessoryUid);
    SetGrowth(member, unit, chara);
    member.uniqueId = unit.uniqueId;
    member.abilityId = unit.abilityId;
}

void SetMember(UserUnit& member, const Labyrinth::LabyrinthUnitInfo& unit)
{
    SetEquipment(member, unit.weaponUId, unit.accessoryUId);
    SetGrowth(member, unit, unit.chara);
    // The master id serves as unique id too, in keeping with the labyrinth's party slots, which
    // hold master ids.
    member.uniqueId = unit.masterId;
    member.abilityId = unit.chara.abilityId;
    // A unit at 300 of 1000 hit points hands over both numbers; for owned units these fields keep
    // their cleared values.
    member.hp = unit.hp;
    member.hpMax = unit.maxHp;
    member.isDoneSortie = unit.IsDoneSortie();
}

void AddAbilities(std::vector<UserUnit::UserAbility>& abilities, const Labyrinth::LabyrinthMagicStoneInfo& owned)
{
    MagicStone stone;
    stone.Set(owned);
    // Abilities, values and condition ids run in parallel: index i in each describes the same
    // effect.
    for (size_t i = 0; i < stone.abilities.size(); ++i) {
        // A 0 marks a place without an ability. It is skipped before its condition is looked up in
        // the table.
        const int ability = ToInt(stone.abilities[i]);
        if (ability == 0)
            continue;
        const auto& condition = Tables().GetTable<MagicStoneUnitConditionData>().At(stone.conditionIds[i]);
        abilities.push_back({ability, stone.values[i], Utils::ToInt(condition.value, 0)});
    }
}

// Those of the party's stigmata, and then those of every rune.
std::vector<UserUnit::UserAbility> StoneAbilities(Labyrinth::LabyrinthInfo& labyrinth)
{
    std::vector<UserUnit::UserAbility> abilities;
    for (const auto& stone : labyrinth.magicStoneInfoList) {
        if (std::ranges::count(labyrinth.partyInfo.Current().stigmata, stone->masterId))
            AddAbilities(abilities, *stone);
    }
    // Runes count without a place in the party. The second pass puts them after all stigmata: if
    // rune R is listed before stigma S, the result is still S's abilities and then R's.
    for (const auto& stone : labyrinth.magicStoneInfoList) {
        if (Tables().GetTable<MagicStoneListData>().At(stone->masterId).magic_stone_type == MagicStoneType::Rune)
            AddAbilities(abilities, *stone);
    }
    return abilities;
}

void SetSummonsAndQuest(const QuestStartData& startData)
{
    Param& param = Share::Get().param;
    MainToGame& toGame = param.mainToGame;
    const auto summon = param.GetStockSummonInfo(static_cast<int>(startData.partyIds[Party::SUMMON_SLOT]));
    // Without an owned summon, the default value overwrites the one from the battle before.
    toGame.userSummon = summon ? *summon : StockSummonInfo{};
    toGame.friendSummon = {.masterId = startData.supportSummonMasterId, .arousal = startData.supportSummonArousal};
    toGame.partyNo = startData.partyNo;
    toGame.mission = startData.mission;
    toGame.questId = startData.questId;
    toGame.isHard = startData.isHard;
    toGame.serverQuestType = startData.serverQuestType;
}

} // namespace

void SetBattleData(const QuestStartData& startData)
{
    Param& param = Share::Get().param;
    for (int slot = 0; slot < Party::UNIT_SLOTS; ++slot) {
        UserUnit& member = param.mainToGame.userUnitArray[slot];
        // Comes before the lookup, so that a slot whose unit is not found ends up empty and not
        // with its former unit.
        member.Clear();
        if (const auto unit = param.GetStockUnitInfo(startData.partyIds[slot]))
            SetMember(member, *unit);
    }
    SetSummonsAndQuest(startData);
}

void SetLabyrinthBattleData(const QuestStartData& startData)
{
    Param& param = Share::Get().param;
    // Worked out once, since each unit found gets a copy of the same list.
    const std::vector<UserUnit::UserAbility> abilities = StoneAbilities(param.labyrinthInfo);
    for (int slot = 0; slot < Party::UNIT_SLOTS; ++slot) {
        UserUnit& member = param.mainToGame.userUnitArray[slot];
        member.Clear();
        const int masterId = static_cast<int>(startData.partyIds[slot]);
        // 0 is an empty slot and is not looked up at all.
        if (const auto unit = masterId != 0 ? param.labyrinthInfo.GetUnitInfo(masterId) : nullptr) {
            SetMember(member, *unit);
            member.abilities = abilities;
        }
    }
    SetSummonsAndQuest(startData);
}

} // namespace game
