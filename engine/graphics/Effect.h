// What a material does to the pixels drawn with it.
#pragma once

#include "engine/base/Enum.h"

namespace engine {

ENUM(Effect, None, Grey, Sepia, Blur, Additive)

} // namespace engine
