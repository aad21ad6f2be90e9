/*
 * Gives one colour to the images of the button, passing over those that are hidden.
 */
#include "game/ui/widgets/ButtonEx.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace game {

REGISTER(ButtonEx)

void ButtonEx::ChangeImageColorWithChild(Color newColor)
{
    for (Image* image : Host().AllBelow<Image>(Hidden::Skipped))
        image->color = newColor;
}

} // namespace game
