/*
 * Turns rows of the icon table into nodes, links them to their neighbours, and works out routes
 * and costs. Get makes a node without parents; AddParentParam supplies them, and both
 * isParentAcquire and GetShortestRoute rest on those links, so the nodes must be linked first.
 * Costs are not kept in the node: they are read from the table by icon id and set against the unit
 * and the stock.
 */
#include "game/growth/evoltree/EvolTreeNode.h"

#include "game/core/rules/Levels.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/units/EvolTreeData.h"
#include "game/model/StockInfo.h"

#include <fmt/format.h>

namespace game::EvolTree {

namespace {

using KindParam::Category;

void Describe(EvolTreeNode& node, IconStatus status, const auto& row, int minValue, int maxValue)
{
    node.iconStatus = status;
    node.name = row.name;
    node.descFormat = row.description;
    node.minValue = minValue;
    node.maxValue = maxValue;
}

} // namespace

EvolTreeNode EvolTreeNode::Get(const EvolTreeIconData& data, int index, bool isAcquire)
{
    // The inner braces fill the base, slot and acquired flag; the icon's id follows.
    EvolTreeNode node{{index, isAcquire}, data.icon_id};
    const int rowId = data.master_data_id;
    switch (data.icon_type) {
    case IconType::STATUS: {
        const auto& status = Tables().GetEvolTreeStatusDataTable().At(rowId);
        Describe(node, status.iconStatus, status, status.value, status.value);
        break;
    }
    case IconType::ABILITY: {
        const auto& ability = Tables().GetAbilityDataTable().At(rowId);
        // The values are those at the icon's `next_level`. Of the kinds handled here, only an
        // ability can have a minimum that differs from its maximum.
        Describe(node, IconStatus::ABILITY, ability, ability.GetMinValue(data.next_level),
            ability.GetMaxValue(data.next_level));
        node.abilityType = ability.ability_type;
        break;
    }
    case IconType::SKILL: {
        const auto& skill = Tables().GetSkillDataTable().At(rowId);
        Describe(node, IconStatus::SKILL, skill, skill.damage_count, skill.damage_count);
        break;
    }
    case IconType::TANDEM: {
        const auto& tandem = Tables().GetTandemSkillDataTable().At(rowId);
        Describe(node, IconStatus::BURST_SKILL, tandem, tandem.damage, tandem.damage);
        break;
    }
    case IconType::TREE: node.iconStatus = IconStatus::TREE; break;
    }
    return node;
}

void EvolTreeNode::AddParentParam(std::optional<EvolTreeParentNode> parentParam)
{
    // The link to itself makes isParentAcquire true for the first node, which has no neighbour
    // before it.
    const EvolTreeParentNode link = parentParam.value_or(EvolTreeParentNode{index, true});
    // Links are copies, so a parent's later change is not seen until it is recorded again.
    // Replacing by index keeps repeated walks from piling up duplicates.
    const auto known = std::ranges::find(parentParamList, link.index, &EvolTreeParentNode::index);
    if (known == parentParamList.end())
        parentParamList.push_back(link);
    else
        *known = link;
}

void EvolTreeNode::CheckEnough(const StockUnitInfo& unit)
{
    isEnough = EvolTreeAcquireInfo::CheckItem(id, unit).isEnough();
}

bool EvolTreeNode::isParentAcquire() const
{
    return std::ranges::any_of(parentParamList, &EvolTreeParentNode::isAcquire);
}

std::vector<int> GetShortestRoute(const Nodes& map, int index)
{
    const EvolTreeNode& node = map.at(index);
    if (node.isAcquire || node.iconStatus == IconStatus::TREE)
        return {index};
    std::vector<int> shortest;
    for (const EvolTreeParentNode& parent : node.parentParamList) {
        // A link to itself is skipped, as following it would never end; for the same reason the
        // other links must not form a ring of unacquired nodes. If 4 has the parents 2, acquired,
        // and 3, whose acquired parent is 1, the routes are {2} and {3, 1}, and the result is {4,
        // 2}.
        const auto route = parent.index == index ? std::vector<int>() : GetShortestRoute(map, parent.index);
        if (!route.empty() && (shortest.empty() || route.size() < shortest.size()))
            shortest = route;
    }
    // Empty means a dead end, so the slot is added only in front of a real route.
    if (!shortest.empty())
        shortest.insert(shortest.begin(), index);
    return shortest;
}

EvolTreeAcquireInfo EvolTreeAcquireInfo::CheckItem(int iconId, const StockUnitInfo& unit)
{
    const EvolTreeIconData& icon = Tables().GetEvolTreeIconDataTable().At(iconId);
    // Filled by the order of the fields, with technic before level.
    EvolTreeAcquireInfo info{icon.next_level, icon.need_technic, icon.need_level};
    std::ranges::copy_if(icon.GetItemInfoArray(), std::back_inserter(info.itemInfoArray),
        [](auto& cost) { return cost.category != Category::None; });
    info.isLevel = Utils::GetUnitLevel(unit.exp) >= info.needLevel;
    info.isTechnic = unit.technic >= info.needTechnic;
    info.hasItem = Utils::HasItem(MergeItems(info.itemInfoArray));
    return info;
}

EvolTreeAcquireInfo EvolTreeAcquireInfo::Merge(const Nodes& nodes, const StockUnitInfo& unit)
{
    EvolTreeAcquireInfo all;
    for (const EvolTreeNode& node : nodes) {
        if (node.isAcquire)
            continue;
        const EvolTreeAcquireInfo one = CheckItem(node.id, unit);
        // Level and technic are thresholds, so the highest counts and not the sum: needs of 10 and
        // 20 make 20.
        all.nextLevel = std::max(all.nextLevel, one.nextLevel);
        all.needLevel = std::max(all.needLevel, one.needLevel);
        all.needTechnic = std::max(all.needTechnic, one.needTechnic);
        all.isLevel &= one.isLevel;
        all.isTechnic &= one.isTechnic;
        std::ranges::copy(one.itemInfoArray, std::back_inserter(all.itemInfoArray));
    }
    all.itemInfoArray = MergeItems(all.itemInfoArray);
    // Judged on the joined costs and not from each node's own flag: two icons that take 3 of a
    // material each pass alone with 5 in stock, but together they need 6.
    all.hasItem = Utils::HasItem(all.itemInfoArray);
    return all;
}

int DiamondsFor(const EvolTreeItemInfo& cost)
{
    constexpr int64_t MOST = 9'999'999;
    if (cost.category != Category::Material)
        return 0;
    // With 10 needed, 4 held and a price of 5, 6 are missing and the result is 30; with 10 or more
    // held it is 0. The product is taken in 64 bits, so it can be capped before it is narrowed to
    // int.
    const int64_t missing = std::max(cost.num - Utils::GetMaterialNum(cost.id), 0);
    return static_cast<int>(std::min(missing * Tables().GetMaterialListDataTable().At(cost.id).evoltree_diamond, MOST));
}

std::string MapTitle(int treeLevel)
{
    return fmt::format("エヴォルツリー {}", Utils::AbilityLevelToRomanNumerals(treeLevel));
}

} // namespace game::EvolTree
