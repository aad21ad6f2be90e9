/*
 * Hands a material and its texture to the picture; null clears both.
 */
#include "game/battle/staging/BattleSky.h"

#include "engine/ui/TextureImage.h"

namespace game {

REGISTER(BattleSky)

void BattleSky::Set(std::shared_ptr<Material> material)
{
    // Read before the move below, which leaves `material` empty.
    picture->texture = material ? material->texture : nullptr;
    picture->material = std::move(material);
}

} // namespace game
