/*
 * Pulls the list's content towards a target step each frame, except during a drag. The end of a
 * drag and the buttons both choose the target through Aim, which counts from the item nearest to
 * the present offset. In a looping list the target stays unwrapped, so a glide can run on past the
 * count.
 */
#include "game/ui/lists/ItemSnap.h"

#include "engine/base/Clock.h"
#include "engine/controls/Button.h"
#include "engine/controls/ScrollView.h"
#include "game/ui/lists/RecyclingList.h"

namespace game {

REGISTER(ScrollRectSnapForInfiniteScroll)
REGISTER(SnapScroll)

RecyclingList& ItemSnap::List() const
{
    return At<ScrollView>().content->At<RecyclingList>();
}

int ItemSnap::Axis() const
{
    return At<ScrollView>().vertical ? 1 : 0;
}

float ItemSnap::Pitch() const
{
    // Horizontal content moves left as the list advances, so its step is negative: a row of 100
    // with spacing 10 gives -110.
    const float size = List().ItemBase().Host().MeasuredSize()[Axis()] + List().spacing;
    return Axis() == 0 ? -size : size;
}

float ItemSnap::TargetOffset() const
{
    return offset + Pitch() * static_cast<float>(targetItemCnt);
}

// Exactly half a step stays with the item nearer to 0.
int ItemSnap::GetItemIndex() const
{
    const float items = (List().Host().anchoredPosition[Axis()] - offset) / Pitch();
    // The magnitude is rounded and the sign put back: 2.5 gives ceil(2.0) = 2, and -1.6 gives -2.
    return ToInt(std::copysign(std::ceil(std::abs(items) - 0.5f), items));
}

int ItemSnap::TargetItemNo() const
{
    return WrapIndex(targetItemCnt, List().LineCount());
}

void ItemSnap::Aim(int countUpDown)
{
    targetItemCnt = GetItemIndex() + countUpDown;
    // The lower bound is applied last, so an empty list, whose upper bound is -1, aims at 0.
    if (!List().isInfinited)
        targetItemCnt = std::max(std::min(targetItemCnt, List().LineCount() - 1), 0);
}

bool ItemSnap::IsMoving() const
{
    return !isDrag && List().Host().anchoredPosition[Axis()] != TargetOffset();
}

void ItemSnap::OnEndDrag(const PointerEvent&)
{
    Aim(0);
    isDrag = false;
}

void ItemSnap::OnStart()
{
    At<ScrollView>().inertia = false;
    if (targetItemCnt == 0) // else a page has aimed already
        Aim(0);
    if (nextButton)
        nextButton->onClick.Add(Guard(this, [this] { NextItem(); }));
    if (prevButton)
        prevButton->onClick.Add(Guard(this, [this] { PreviousItem(); }));
}

void ItemSnap::OnUpdate()
{
    if (isDrag)
        return;
    float& position = List().Host().anchoredPosition[Axis()];
    const float target = TargetOffset();
    // The last unit is jumped, as IsMoving compares for exact equality.
    position = std::abs(target - position) > 1 ? Lerp(position, target, smooth * Clock::Delta()) : target;
}

} // namespace game
