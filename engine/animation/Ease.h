// How a motion's progress follows its time.
#pragma once

#include "engine/base/Enum.h"

namespace engine {

ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InExpo,
    OutExpo, InBack, OutBack, Step)

// From 0 at t = 0 to 1 at t = 1; the Back ones overshoot in between, and Step jumps at the end.
float Eased(Ease ease, float t);

// Also the long spelling: "linear", "easeOutSine".
std::optional<Ease> EaseNamed(std::string_view name);

} // namespace engine
