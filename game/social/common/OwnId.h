// The player's public id on a button that copies it: "Prefab/Main/Social/OwnId".
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class OwnId : public Component {
    void OnEnable() override;
    void onClickSerialId();

    Ref<Text> textUserId;

    DESCRIBE(OwnId, (Component), textUserId, onClickSerialId)
};

} // namespace game
