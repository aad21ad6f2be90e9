/*
 * After a new number is set, this waits for the end of the frame, adds up the widths of the
 * visible glyphs and scales the object to the room in its parent.
 */
#include "game/ui/widgets/AdjustMyNumberScale.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(AdjustMyNumberScale)

void AdjustMyNumberScale::Set(int num)
{
    At<MyNumber>().Set(num);
    AdjustScale();
}

// Detached, as a window is filled while it is still hidden.
void AdjustMyNumberScale::AdjustScale()
{
    RunDetached(CoAdjustScale());
}

Task AdjustMyNumberScale::CoAdjustScale()
{
    co_await EndOfFrame();
    float total = 0;
    for (const Image* glyph : Host().AllBelow<Image>()) {
        if (glyph->Host().IsActive() && glyph->IsEnabled() && glyph->sprite)
            total += glyph->Host().Width();
    }
    const float room = Host().Parent()->Width() + Host().anchoredPosition.x - margin;
    // A room of 300 for glyphs 400 wide gives 0.75, before the limits apply. Without glyphs there
    // is nothing to divide by.
    Host().scale = Vec3(total > 0 ? std::max(std::min(room / total, maxScale), minScale) : maxScale);
}

} // namespace game
