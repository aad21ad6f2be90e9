// Calls the player back when the room is full and ready, by a sound or a vibration. Both are off until switched on, and
// without either the banner stays away too.
#pragma once

#include "engine/scene/Object.h"
#include "game/core/state/Save.h"

namespace engine {
class Toggle;
}

namespace game {

class AnimatorWrapper;

class MainUnionRoomNotice : public Component {
public:
    void Init();
    void Notice(); // unless one is playing
    void Release();

private:
    Task CoNotice();
    void OnSound(bool isOn);
    void OnVibrate(bool isOn);

    Ref<AnimatorWrapper> anim;
    Ref<Toggle> sound, vibrate;
    Ref<Object> noVibrate;
    TaskHandle animTask;

    DESCRIBE(MainUnionRoomNotice, (Component), anim, sound, vibrate, noVibrate, OnSound, OnVibrate)
};

} // namespace game
