// Tells in every frame, while a finger is down, which object with a `FlatHitBox` lies under the first one: null for
// none. Hiding its object switches it off, and showing it again does not switch it on.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
struct Touch;
}

namespace game {

class DragAction : public Component {
public:
    static constexpr float DEFAULT_DINSTANCE = 10;

    // Also switches it on.
    void Init(Callback<Object*> action);
    void RegisterDragAction(Callback<Object*> action) { callback = std::move(action); }
    void SetEnable(bool enable) { onEnable = enable; }
    void SetDisctance(float maxDistance) { distance = maxDistance; }

    void OnMonitor(); // what every frame does
    void MonitoringStartByEditor(); // the same for the mouse

    Object* Hit(Vec2 position) const;
    Object* HitByTerminal(const Touch& touch) const;
    Object* HitByEditor() const; // under the mouse, while its button is held

private:
    void OnUpdate() override { OnMonitor(); }
    void OnDisable() override { onEnable = false; }

    Callback<Object*> callback;
    float distance = DEFAULT_DINSTANCE; // of the ray
    bool onEnable = false;

    DESCRIBE(DragAction, (Component))
};

} // namespace game
