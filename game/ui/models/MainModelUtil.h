// Gives a model one of several looks, by quality level. Each piece keeps its own picture. Nothing in the game uses it
// yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Material;
}

namespace game {

class MainModelUtil : public Component {
public:
    // Concerns the pieces that are shown. A level that the list lacks changes nothing.
    void SetVisual(Object& obj, int quality) const;

    std::vector<std::shared_ptr<Material>> materialList;

    DESCRIBE(MainModelUtil, (Component), materialList)
};

// Where a profile puts its model and its interface.
class Main3DUserProfile : public Component {
public:
    Ref<Object> parentModel, parentCanvas;
    Ref<MainModelUtil> modelUtil;

    DESCRIBE(Main3DUserProfile, (Component), parentModel, parentCanvas, modelUtil)
};

} // namespace game
