// The smallest user of a BlurManager, to copy. The game never makes one.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace game {

class BlurManager;

class SampleBlur : public Component {
public:
    void SetBlur();

private:
    Ref<BlurManager> blurManager;
    std::vector<Ref<Object>> objList; // what is to be blurred
    Ref<Object> parent; // where those objects end up

    DESCRIBE(SampleBlur, (Component), blurManager, objList, parent, SetBlur)
};

} // namespace game
