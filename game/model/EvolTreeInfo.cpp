/*
 * Works out what a unit's evolution tree gives, going from the unit's row to its maps, their icons
 * and the stat rows behind those. Maps keeps each map's sums in a shared service, and Set, GetAll
 * and the Get for one map draw on it. Set starts from the unit's base levels and adds the result
 * of GetAll, while the static methods return their result and change no EvolTreeInfo. lv and
 * acquires are read here but not written.
 */
#include "game/model/EvolTreeInfo.h"

#include "engine/base/Service.h"
#include "engine/format/Format.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/EvolTreeData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/EvolTreeItemInfo.h"

namespace game {
namespace {

using EvolTree::Util::IconStatus;
using EvolTree::Util::IconType;

struct Map {
    std::array<EvolTreeBonus, EvolTreeInfo::ICONS_PER_MAP> icons;
    EvolTreeBonus whole;
    // Stays 0 if the map has no TREE icon; with several, the last one counts.
    int treeSlot = 0;

    EvolTreeBonus Acquired(const EvolTreeInfo::Acquires& flags) const
    {
        EvolTreeBonus total;
        for (size_t slot = 0; slot < icons.size(); ++slot) {
            if (flags[slot])
                total.Add(icons[slot]);
        }
        return total;
    }
};

// Each map is added up once: a list of units would otherwise read some 240 rows for every one of them.
class Maps {
public:
    // Replaced tables are kept, so a table at the same address is the same table.
    static Maps& OfPresentTables()
    {
        const Sources present{&Tables().GetEvolTreeMapDataTable(), &Tables().GetEvolTreeIconDataTable(),
            &Tables().GetEvolTreeStatusDataTable()};
        Maps& maps = Service<Maps>();
        // The exchange records the present tables and compares them with the former ones in one
        // step. If even one of the three was replaced, the sums may be stale and all are dropped.
        if (std::exchange(maps.sources, present) != present)
            maps.known.clear();
        return maps;
    }

    const Map& At(int mapId)
    {
        const auto found = known.find(mapId);
        // Read finishes before anything is inserted, so a row that raises leaves no half-read map
        // behind. References into an unordered_map survive later insertions, but not the clear in
        // OfPresentTables, so none should be kept across a change of tables.
        return found != known.end() ? found->second : known.emplace(mapId, Read(mapId)).first->second;
    }

private:
    using Sources = std::array<const void*, 3>;

    static Map Read(int mapId)
    {
        const EvolTreeMapData& row = Tables().GetEvolTreeMapDataTable().At(mapId);
        Map map;
        for (int slot = 0; slot < EvolTreeInfo::ICONS_PER_MAP; ++slot) {
            const int iconId = row.GetIconId(slot);
            map.icons[slot] = EvolTreeInfo::Get(iconId);
            map.whole.Add(map.icons[slot]);
            if (Tables().GetEvolTreeIconDataTable().At(iconId).icon_type == IconType::TREE)
                map.treeSlot = slot;
        }
        return map;
    }

    Sources sources{};
    std::unordered_map<int, Map> known;
};

const EvolTreeUnitData& TreeOf(int unitId)
{
    return Tables().GetEvolTreeUnitDataTable().At(unitId);
}

} // namespace

void EvolTreeBonus::Add(const EvolTreeBonus& bonus)
{
    attack = BattleUtils::SafeCast(int64_t{attack} + bonus.attack);
    hp = BattleUtils::SafeCast(int64_t{hp} + bonus.hp);
    speed = BattleUtils::SafeCast(int64_t{speed} + bonus.speed);
    // 0 means that the bonus brings no ability, so it must not wipe out one found earlier. As the
    // last one wins, maps have to be added in ascending order.
    if (bonus.abilityIdCopy != 0)
        abilityIdCopy = bonus.abilityIdCopy;
    levelAbility = std::max(levelAbility, bonus.levelAbility);
    levelSkill = std::max(levelSkill, bonus.levelSkill);
    levelTandem = std::max(levelTandem, bonus.levelTandem);
}

bool EvolTreeInfo::IsMapComplete() const
{
    return std::ranges::all_of(acquires, std::identity());
}

// At lv 3 with all 12 icons this is 3; with 11 of them it is 2, since only the maps below are
// complete.
int EvolTreeInfo::CurrentLevel() const
{
    return IsMapComplete() ? lv : lv - 1;
}

bool EvolTreeInfo::IsAllMapAcquire() const
{
    return lv == lvMax && IsMapComplete();
}

void EvolTreeInfo::ResetStatus()
{
    attack = 0;
    hp = 0;
    speed = 0;
}

// Level 1 stands for a skill or ability that the unit has from the start, 0 for none. Add keeps
// the higher level, so an icon with next_level 3 lifts a 1 to 3.
void EvolTreeInfo::ResetSkill(int unitId)
{
    const UnitListData& unit = Tables().GetUnitListDataTable().At(unitId);
    levelAbility = unit.ability_id != 0 ? 1 : 0;
    levelSkill = Utils::GetSkillMasterId(unit.skill1, 1) != 0 ? 1 : 0;
    levelTandem = 0;
}

// The resets must come before Add, which sums onto what is there; without them a second Set would
// double the stats. The flags may be this object's own acquires, as in the short overload, so
// acquires must not be written here.
void EvolTreeInfo::Set(int unitId, int evoltreeLv, const Acquires& flags)
{
    // The level comes from the server and sizes a list.
    if (evoltreeLv > MAX_MAPS)
        Raise("The evolution tree of unit {} cannot be at level {}", unitId, evoltreeLv);

    abilityIdCopy = 0;
    ResetSkill(unitId);
    ResetStatus();
    lvMax = 1;
    firstTreeIndexs.assign(std::max(evoltreeLv, 0), 0);
    // Below level 1 there is no map to look up: the base levels stay, lvMax is 1 and the list of
    // slots is empty.
    if (evoltreeLv < 1)
        return;

    Add(GetAll(unitId, evoltreeLv, flags));
    const EvolTreeUnitData& tree = TreeOf(unitId);
    Maps& maps = Maps::OfPresentTables();
    // Map levels count from 1 and the list from 0, so the slot of map 3 is at index 2.
    for (int mapLv = 1; mapLv <= evoltreeLv; ++mapLv)
        firstTreeIndexs[mapLv - 1] = maps.At(tree.GetMapId(mapLv)).treeSlot;
    // A map id of 0 marks an unused place in the unit's row and is not counted.
    lvMax = static_cast<int>(std::ranges::count_if(tree.GetMapIdArray(), [](int id) { return id != 0; }));
}

EvolTreeBonus EvolTreeInfo::GetAll(int unitId, int evoltreeLv, const Acquires& flags)
{
    if (evoltreeLv < 1)
        return {};
    const EvolTreeUnitData& tree = TreeOf(unitId);
    Maps& maps = Maps::OfPresentTables();
    EvolTreeBonus total;
    // The flags apply to the last map only. At level 3, maps 1 and 2 count whole and map 3 by its
    // flags.
    for (int mapLv = 1; mapLv < evoltreeLv; ++mapLv)
        total.Add(maps.At(tree.GetMapId(mapLv)).whole);
    total.Add(maps.At(tree.GetMapId(evoltreeLv)).Acquired(flags));
    return total;
}

EvolTreeBonus EvolTreeInfo::Get(int unitId, int evoltreeLv, const Acquires& flags)
{
    return Maps::OfPresentTables().At(TreeOf(unitId).GetMapId(evoltreeLv)).Acquired(flags);
}

EvolTreeBonus EvolTreeInfo::Get(int iconId)
{
    const EvolTreeIconData& icon = Tables().GetEvolTreeIconDataTable().At(iconId);
    switch (icon.icon_type) {
    case IconType::STATUS: return GetStatus(icon.master_data_id);
    case IconType::ABILITY: return {.abilityIdCopy = icon.master_data_id, .levelAbility = icon.next_level};
    case IconType::SKILL: return {.levelSkill = icon.next_level};
    case IconType::TANDEM: return {.levelTandem = icon.next_level};
    // Other icons, TREE among them, give no bonus.
    default: return {};
    }
}

EvolTreeBonus EvolTreeInfo::GetStatus(int statusId)
{
    const EvolTreeStatusData& status = Tables().GetEvolTreeStatusDataTable().At(statusId);
    switch (status.iconStatus) {
    case IconStatus::HP: return {.hp = status.value};
    case IconStatus::ATTACK: return {.attack = status.value};
    case IconStatus::AGI: return {.speed = status.value};
    default: return {};
    }
}

std::vector<ItemInfo> EvolTreeInfo::GetItems(int unitId, int lv)
{
    int mapId = TreeOf(unitId).GetMapId(lv);
    std::vector<ItemInfo> costs;
    // The icons' costs are strung together first, with repeats, and MergeItems then sums them.
    for (int iconId : Tables().GetEvolTreeMapDataTable().At(mapId).GetIconIdArray())
        std::ranges::copy(Tables().GetEvolTreeIconDataTable().At(iconId).GetItemInfoArray(), std::back_inserter(costs));
    return EvolTree::MergeItems(costs);
}

std::string EvolTreeInfo::ToString() const
{
    // The placeholders go by argument number, not by order: {7} is lv, {6} is lvMax. Moving an
    // argument changes the text.
    return Format("[EvolTreeInfo]\nレベル:{7}\n最大レベル:{6}\nHP:{0}\n攻撃:{1}\n速さ:{2}\n"
                  "アビリティLv:{3}\nスキルLv:{4}\nバースト専用スキル:{5}",
        hp, attack, speed, levelAbility, levelSkill, levelTandem, lvMax, lv);
}

} // namespace game
