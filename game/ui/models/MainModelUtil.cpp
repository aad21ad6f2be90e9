/*
 * Puts the material at index `quality` on a model's visible graphics, which then all share it;
 * with three materials, levels 0 to 2 work.
 */
#include "game/ui/models/MainModelUtil.h"

#include "engine/graphics/Material.h"
#include "engine/scene/Object.h"
#include "engine/ui/Graphic.h"

namespace game {

REGISTER(MainModelUtil)
REGISTER(Main3DUserProfile)

void MainModelUtil::SetVisual(Object& obj, int quality) const
{
    if (quality < 0 || quality >= std::ssize(materialList))
        return;
    for (Graphic* piece : obj.AllBelow<Graphic>(Hidden::Skipped))
        piece->material = materialList[quality];
}

} // namespace game
