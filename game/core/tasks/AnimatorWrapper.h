// How screens play the named states of the animator on their object, and learn that one has ended.
//
// Every play starts from the template's pose and takes the place of the one before, whose callback is then never
// called. Without an animator nothing plays, no callback comes, and every state counts as ended.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Animator;
}

namespace game {

class AnimatorWrapper : public Component {
public:
    // Gets the state's name: at its end, after the first pass of a loop, and on every Stop.
    using AnimEndCallback = Callback<std::string>;

    Animator* GetAnimator(); // or null

    void Play(const std::string& animName, AnimEndCallback endCallback = {});
    void Play(const std::string& animName, float speed, int layer = 0, float normalizedTime = 0,
        AnimEndCallback endCallback = {});
    void Pause();
    void Resume(int layer = 0);
    void Seek(float normalizedTime, int layer = 0);
    void Stop();

    bool IsEndAnim(std::string_view animName, int layer = 0); // false while another state is the present one
    bool IsEndAnim(int layer = 0);
    bool IsName(std::string_view animName, int layer = 0);
    std::string GetPlayAnimName(int layer = 0); // empty when nothing plays
    bool GetPlayAnimLoop(int layer = 0);

private:
    void Begin(int layer, float normalizedTime);
    Task CoCheckLoop(int layer);

    Ref<Animator> animator;
    float animSpeed = 1;
    TaskHandle checkLoop;
    std::string aName;
    AnimEndCallback callback;
    DESCRIBE(AnimatorWrapper, (Component))
};

} // namespace game
