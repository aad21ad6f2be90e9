// The icons of a map as the screen uses them, and what acquiring some of them needs. A row that the master tables lack
// is a data error and raises.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/EvolTreeIconKinds.h"
#include "game/data/kinds/SkillParam.h"
#include "game/model/EvolTreeItemInfo.h"

namespace game {
struct EvolTreeIconData;
struct StockUnitInfo;
} // namespace game

namespace game::EvolTree {

using Util::IconStatus;
using Util::IconType;

struct EvolTreeBase {
    int index = 0; // the slot on its map
    bool isAcquire = false;
};

// The neighbour from which a line leads to a node.
using EvolTreeParentNode = EvolTreeBase;

struct EvolTreeNode : EvolTreeBase {
    static EvolTreeNode Get(const EvolTreeIconData& data, int index, bool isAcquire);

    // Records a link, or brings it up to date. Without one the node starts its map, and is its own acquired parent.
    void AddParentParam(std::optional<EvolTreeParentNode> parentParam);
    void CheckEnough(const StockUnitInfo& unit);
    bool isParentAcquire() const;

    int id = 0;
    int minValue = 0, maxValue = 0;
    bool isEnough = false;
    std::string name, descFormat;
    IconStatus iconStatus = IconStatus::NONE;
    SkillParam::StatusType abilityType{};
    std::vector<EvolTreeParentNode> parentParamList;
};

using Nodes = std::vector<EvolTreeNode>;

// The slots from `index` up to the nearest node that is acquired or starts the map, that one included. Of two equal
// routes the one through the parent recorded first is taken. Empty if there is none.
std::vector<int> GetShortestRoute(const Nodes& map, int index);

struct EvolTreeAcquireInfo {
    static EvolTreeAcquireInfo CheckItem(int iconId, const StockUnitInfo& unit);
    // For those of the nodes that are not acquired yet, all at once.
    static EvolTreeAcquireInfo Merge(const Nodes& nodes, const StockUnitInfo& unit);

    bool isEnough() const { return isLevel && isTechnic && hasItem; }

    int nextLevel = 0, needTechnic = 0, needLevel = 0;
    bool isLevel = true, isTechnic = true, hasItem = true;
    std::vector<EvolTreeItemInfo> itemInfoArray;
};

// What makes up for the missing part of a material. Nothing else can be bought.
int DiamondsFor(const EvolTreeItemInfo& cost);
// "エヴォルツリー II"
std::string MapTitle(int treeLevel);

} // namespace game::EvolTree
