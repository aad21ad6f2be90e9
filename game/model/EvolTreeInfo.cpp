#include "game/model/EvolTreeInfo.h"

#include "engine/format/Format.h"
#include "game/core/model/UnitParameters.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/EvolTreeData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

using EvolTree::Util::IconStatus;
using EvolTree::Util::IconType;

void AddCost(std::vector<ItemInfo>& costs, const ItemInfo& cost)
{
    if (cost.id == 0 || (cost.category != KindParam::Category::Material && cost.category != KindParam::Category::Item))
        return;
    auto same = std::ranges::find_if(
        costs, [&](auto& other) { return other.category == cost.category && other.id == cost.id; });
    if (same == costs.end())
        costs.push_back(cost);
    else
        same->num += cost.num;
}

} // namespace

bool EvolTreeInfo::IsMapComplete() const
{
    return std::ranges::all_of(acquires, std::identity());
}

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

void EvolTreeInfo::ResetSkill(int unitId)
{
    const UnitListData& unit = Tables().GetUnitListDataTable().At(unitId);
    levelAbility = unit.ability_id != 0 ? 1 : 0;
    levelSkill = Utils::GetSkillMasterId(unit.skill1, 1) != 0 ? 1 : 0;
    levelTandem = 0;
}

void EvolTreeInfo::Set(int unitId, int evoltreeLv, const Acquires& flags)
{
    // The level comes from the server and sizes a list.
    if (evoltreeLv > maxMaps)
        Raise("The evolution tree of unit {} cannot be at level {}", unitId, evoltreeLv);

    abilityIdCopy = 0;
    ResetSkill(unitId);
    ResetStatus();
    lvMax = 1;
    firstTreeIndexs.assign(std::max(evoltreeLv, 0), 0);
    if (evoltreeLv < 1)
        return;

    const EvolTreeUnitData& tree = Tables().GetEvolTreeUnitDataTable().At(unitId);
    Acquires all;
    all.fill(true);
    for (int mapLv = 1; mapLv <= evoltreeLv; ++mapLv)
        AddMap(tree.GetMapId(mapLv), mapLv, mapLv < evoltreeLv ? all : flags);
    lvMax = static_cast<int>(std::ranges::count_if(tree.GetMapIdArray(), [](int id) { return id != 0; }));
}

void EvolTreeInfo::AddMap(int mapId, int mapLv, const Acquires& flags)
{
    const auto& icons = Tables().GetEvolTreeIconDataTable();
    const EvolTreeMapData& map = Tables().GetEvolTreeMapDataTable().At(mapId);
    for (int slot = 0; slot < iconsPerMap; ++slot) {
        const EvolTreeIconData& icon = icons.At(map.GetIconId(slot));
        if (icon.icon_type == IconType::TREE)
            firstTreeIndexs[mapLv - 1] = slot;
        else if (flags[slot])
            AddIcon(icon);
    }
}

void EvolTreeInfo::AddIcon(const EvolTreeIconData& icon)
{
    switch (icon.icon_type) {
    case IconType::STATUS: AddStatus(icon.master_data_id); break;
    case IconType::SKILL: levelSkill = std::max(levelSkill, icon.next_level); break;
    case IconType::TANDEM: levelTandem = std::max(levelTandem, icon.next_level); break;
    case IconType::ABILITY:
        if (icon.master_data_id != 0)
            abilityIdCopy = icon.master_data_id;
        levelAbility = std::max(levelAbility, icon.next_level);
        break;
    default: break;
    }
}

void EvolTreeInfo::AddStatus(int statusId)
{
    const EvolTreeStatusData& status = Tables().GetEvolTreeStatusDataTable().At(statusId);
    switch (status.iconStatus) {
    case IconStatus::HP: hp += status.value; break;
    case IconStatus::ATTACK: attack += status.value; break;
    case IconStatus::AGI: speed += status.value; break;
    default: break;
    }
}

std::vector<ItemInfo> EvolTreeInfo::GetItems(int unitId, int lv)
{
    int mapId = Tables().GetEvolTreeUnitDataTable().At(unitId).GetMapId(lv);
    std::vector<ItemInfo> costs;
    for (int iconId : Tables().GetEvolTreeMapDataTable().At(mapId).GetIconIdArray()) {
        for (const ItemInfo& cost : Tables().GetEvolTreeIconDataTable().At(iconId).GetItemInfoArray())
            AddCost(costs, cost);
    }
    if (!costs.empty())
        std::ranges::stable_partition(
            costs, [first = costs[0].category](auto& cost) { return cost.category == first; });
    return costs;
}

std::string EvolTreeInfo::ToString() const
{
    return Format("[EvolTreeInfo]\nレベル:{7}\n最大レベル:{6}\nHP:{0}\n攻撃:{1}\n速さ:{2}\n"
                  "アビリティLv:{3}\nスキルLv:{4}\nバースト専用スキル:{5}",
        hp, attack, speed, levelAbility, levelSkill, levelTandem, lvMax, lv);
}

} // namespace game
