// The driver's programs: one for each kind of batch, so that a software driver pays only for what a batch uses.
// Each is compiled when first needed. The driver's context must be current.
#pragma once

#include "engine/graphics/DrawList.h"

#include <map>
#include <string>

namespace engine {

class Shaders {
public:
    enum Attribute { Position, Uv, Tint };
    enum Unit { PictureUnit, MaskUnit };

    void Use(const DrawList::Look& look, Vec2 targetSize);

private:
    struct Program {
        unsigned name = 0;
        int targetSize = -1;
    };

    static Program Link(const std::string& switches);

    std::map<std::string, Program> programs; // by their switches
};

} // namespace engine
