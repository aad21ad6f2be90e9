/*
 * Turns the place of a touch into the index of a number. The row is as wide as its numbers
 * together, so the share of the width that lies left of the finger, times the number of children,
 * gives the index. Taps report once, slides in every frame.
 */
#include "game/party/windows/PartyEditToggleTouch.h"

#include "engine/scene/Object.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"

namespace game {

REGISTER(PartyEditToggleTouch)

void PartyEditToggleTouch::Init(int blockNum, Callback<int> onToggleTouch)
{
    // A second run would add its copies to those already in the row.
    if (this->onToggleTouch)
        return;
    this->onToggleTouch = std::move(onToggleTouch);
    // The template itself is index 0. With a `blockNum` of 6, five copies are made and labelled 2
    // to 6.
    for (int index = 1; index < blockNum; ++index) {
        for (Text* number : Copy(*partyToggleNode, &Host()).AllBelow<Text>())
            number->text = std::to_string(index + 1);
    }
    Host().SetWidth(partyToggleNode->Width() * static_cast<float>(blockNum));
}

void PartyEditToggleTouch::SetToggle(int index)
{
    for (int each = 0; each < Host().ChildCount(); ++each)
        Host().ChildAt(each).At("On").SetActive(each == index);
}

void PartyEditToggleTouch::OnUpdate()
{
    // A finger at rest reports the same index again and again, so the receiver must put up with
    // repeats.
    if (slidingAt)
        OnToggleDown(*slidingAt);
}

void PartyEditToggleTouch::OnToggleDown(Vec2 screenPoint) const
{
    const Rect strip = Host().LocalRect();
    const Vec2 share = (ScreenToLocal(Host(), screenPoint) - strip.Min()) / (strip.Max() - strip.Min());
    // Points on the edge or outside are ignored, which also keeps the index below the number of
    // children. With 6 numbers, a share of 0.5 gives index 3, the number 4.
    if (share.x > 0 && share.x < 1 && share.y > 0 && share.y < 1)
        onToggleTouch(static_cast<int>(share.x * static_cast<float>(Host().ChildCount())));
}

} // namespace game
