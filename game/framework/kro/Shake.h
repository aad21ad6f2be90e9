// Jitters its object around the parent's origin for a moment. It freezes while the clock stands still.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game::Kro {

class Shake : public Component {
public:
    void Begin(); // also starts a running shake anew

    float time = 0.2f;
    float range = 0.1f; // the largest offset on x and on y

private:
    void OnUpdate() override;

    bool start = false;
    float lifeTime = 0;
    float reach = 0; // the range at Begin

    DESCRIBE(Shake, (), time, range, Begin)
};

} // namespace game::Kro
