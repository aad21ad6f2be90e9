// Points that a scene lays out, and the mark of a field that an editor shows as a button. Both only hold data. Nothing
// in the game uses them yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game::Kro {

class VisualPath : public Component {
public:
    std::vector<Vec3> CopyArray() const { return point; }

    std::string name2;
    float scale = 1;
    int index = -1;
    std::vector<Vec3> point;

    DESCRIBE(VisualPath, (), name2, scale, index, point)
};

struct ButtonAttribute {
    std::string function;
};

} // namespace game::Kro
