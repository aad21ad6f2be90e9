/*
 * Reads the row's index once, at the start, and shows one of three panels; any index but 0 and 1
 * gets the skills.
 */
#include "game/ui/lists/MainScrollStatusNode.h"

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace game {

REGISTER(MainScrollStatusNode)

void MainScrollStatusNode::OnStart()
{
    const auto type = static_cast<NodeType>(At<InfiniteScrollItemBase>().itemIndex);
    nodeStatus->SetActive(type == NodeType::STATUS);
    nodeEquipment->SetActive(type == NodeType::EQUIPMENT);
    nodeSkill->SetActive(type != NodeType::STATUS && type != NodeType::EQUIPMENT);
}

} // namespace game
