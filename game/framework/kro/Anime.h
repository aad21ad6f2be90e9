// Questions about an animator that may be missing: the answer then is false, 0 or "".
#pragma once

#include "game/Prelude.h"

namespace engine {
class Animator;
}

namespace game::Kro::Anime {

// With `first` the animator goes back to its template's pose before it plays.
void Play(Animator* animator, std::string_view name, bool first = false);
// Whether the present state is still in its first pass, also when it loops.
bool IsPlay(const Animator* animator, int layer = 0);
// The seconds a state lasts at speed 1; 0 for an unknown one.
float GetTime(const Animator* animator, std::string_view name);
std::string GetCurrentClipName(const Animator* animator, int layer = 0);

} // namespace game::Kro::Anime
