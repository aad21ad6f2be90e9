// Shows an effect and ends it gently: its particles stop coming, the living ones finish, and then the object hides.
// An effect without particles is never hidden.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Particles;
}

namespace game::Kro {

class ParticleFade : public Component {
public:
    // Showing an effect that shows already starts it anew.
    void SetActive(bool flag);
    // Shows it now, and ends it after `time` scaled seconds.
    void AutoOff(float time);
    // The ending alone. Other components may run it.
    Task CoFade(float time);

private:
    Task CoStopAndHide();

    std::optional<std::vector<Ref<Particles>>> list;
    TaskHandle stopping;

    DESCRIBE(ParticleFade, ())
};

} // namespace game::Kro
