// Shows a small sprite at its own size, and nothing in the place of a missing one.
#pragma once

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/Prelude.h"

namespace game {

inline void ShowBadge(Image& image, std::shared_ptr<Sprite> sprite)
{
    image.Host().SetActive(sprite != nullptr);
    image.sprite = std::move(sprite);
    image.SetNativeSize();
}

} // namespace game
