// The music of the reveal. A track is an opening followed by a fanfare, and is kept in step with the effect: it catches
// up when that was hurried, and the way to each later unit plays the end of the opening again.
#pragma once

#include "engine/scene/Task.h"
#include "game/gacha/reveal/EffectGachaCommon.h"

namespace engine {
class Animator;
}

namespace game {

class EffectGachaSound {
public:
    static Task CoLoad(); // before the reveal

    void Play(EffectGachaCommon::TypeStart start, bool isNew);
    void Update(const Animator& effect, bool isHurried);
    void Mute(bool flag);
    // Gives the player's volume back, and the tracks.
    void Dispose();

private:
    std::string currentPlayKey, opening, lastState;
    bool isMuted = false, wasHurried = false;
};

} // namespace game
