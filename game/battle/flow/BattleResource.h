// Pictures and templates that several parts of the battle share.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Material;
}

namespace game {

class AtlasAccessor;

class BattleResource : public Component {
public:
    std::shared_ptr<Material> grayscale; // for the boxes of the dead
    Ref<AtlasAccessor> atlasAccessor;
    std::vector<Ref<Object>> tresureBoxArray; // by BoxKind

    DESCRIBE(BattleResource, (Component), grayscale, atlasAccessor, tresureBoxArray)
};

} // namespace game
