// Tells in every frame, while a finger is down, which object with a `FlatHitBox` lies under the first one: null for
// none. Hiding its object switches it off, and showing it again does not switch it on.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class DragAction : public Component {
public:
    static constexpr float DEFAULT_DINSTANCE = 10;

    // Also switches it on.
    void Init(Callback<Object*> action);
    void RegisterDragAction(Callback<Object*> action) { callback = std::move(action); }
    void SetEnable(bool enable) { onEnable = enable; }
    void SetDisctance(float maxDistance) { distance = maxDistance; }
    Object* Hit(Vec2 position) const;

private:
    void OnUpdate() override;
    void OnDisable() override { onEnable = false; }

    Callback<Object*> callback;
    float distance = DEFAULT_DINSTANCE; // of the ray
    bool onEnable = false;

    DESCRIBE(DragAction, (Component))
};

} // namespace game
