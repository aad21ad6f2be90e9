// A loading bar that fills by the clock, for waits of which only the usual length is known.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Group;
class Image;
} // namespace engine

namespace game {

class Bar : public Component {
public:
    // Shows it empty. It fills in `max` seconds, kept within 10 and 60, and then goes by itself.
    void Init(float max);
    // Fills the rest quickly and fades. Does nothing unless it is filling.
    void Exit();
    void Vanish(); // at once

    bool IsMoving() const override { return exitTask.IsRunning(); }

    bool wait = false; // keeps it from going

private:
    void OnUpdate() override;
    Task CoExit();

    Ref<Group> canvasGroup;
    Ref<Image> slider;
    bool update = false;
    float maxTime = 0, time = 0;
    TaskHandle exitTask;

    DESCRIBE(Bar, (Component), canvasGroup, slider)
};

} // namespace game
