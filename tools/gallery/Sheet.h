// Many pictures side by side, each over its name.
#pragma once

#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Texture.h"

namespace gallery {

// The pictures are made smaller as far as their number asks. Runs a world of its own.
engine::Bitmap DrawSheet(const std::vector<std::shared_ptr<engine::Texture>>& pictures);

} // namespace gallery
