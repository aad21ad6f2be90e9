// For a row of a list that pages through a unit's status, equipment and skills: shows the one panel that belongs to the
// index which the row has when it starts. Nothing in the game uses it yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class MainScrollStatusNode : public Component {
public:
    enum class NodeType { STATUS, EQUIPMENT, SKILL };

private:
    void OnStart() override;

    Ref<Object> nodeStatus, nodeEquipment, nodeSkill;

    DESCRIBE(MainScrollStatusNode, (Component), nodeStatus, nodeEquipment, nodeSkill)
};

} // namespace game
