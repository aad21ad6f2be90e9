/*
 * Steps a chain of nodes over lines of unequal size. distance is where the first node starts, and
 * Arrange lays the others end to end behind it. A row's size is known only once it is bound, so a
 * step binds the node it moved before using its new size. Setting a count or position rebinds the
 * whole chain, whereas Recycle binds just the nodes it moves or adds.
 */
#include "game/ui/lists/MeasuredList.h"

#include "engine/controls/ScrollView.h"

namespace game {

REGISTER(InfiniteContentEx)
REGISTER(InfiniteContentExB)

Task MeasuredList::CoInit()
{
    if (!itemList.empty())
        co_return;
    TakeScrollView();
    do {
        AddNode();
    } while (NodeCount() < instantiateItemCount);
    UpdateItem();
    FreeScrollViewIfLooping();
    co_await NextFrame();
}

void MeasuredList::SetItemCount(int itemCount)
{
    TakeCount(itemCount);
    UpdateItem();
}

void MeasuredList::SetItemCount(int itemCount, float pos)
{
    // The count comes first, as the way to `pos` binds lines, and those of the old count may be gone.
    TakeCount(itemCount);
    SetScrollPosition(pos);
}

void MeasuredList::SetScrollPosition(float pos)
{
    if (scrollRect)
        scrollRect->StopMovement();
    Host().anchoredPosition[Axis()] = pos;
    Recycle();
    UpdateItem();
}

void MeasuredList::UpdateItem()
{
    for (int place = 0; place < NodeCount(); ++place)
        BindOrHide(currentItemNo + place, *itemList[place]);
    OnArranged(Arrange());
}

void MeasuredList::OnStart()
{
    if (autoInit)
        Run(CoInit());
}

void MeasuredList::Recycle()
{
    bool changed = false;
    while (!itemList.empty() && (StepForward() || StepBack() || LengthenNodes()))
        changed = true;
    if (changed)
        OnArranged(Arrange());
}

bool MeasuredList::StepForward()
{
    const float extent = ExtentOf(*itemList.front());
    // With distance 0, an extent of 120 and a margin of 100, the node moves once the travel
    // exceeds 220. StepBack then waits until it falls below 219.5, so the two cannot alternate at
    // one position.
    if (Travel() <= distance + extent + margin || !HasMoreLines())
        return false;
    distance += extent;
    MoveFirstNodeToEnd();
    BindOrHide(currentItemNo + NodeCount() - 1, *itemList.back());
    return true;
}

bool MeasuredList::StepBack()
{
    constexpr float ROUNDING = 0.5f; // must not make a node go back and forth
    if (Travel() >= distance + margin - ROUNDING || currentItemNo == 0)
        return false;
    MoveLastNodeToFront();
    BindOrHide(currentItemNo, *itemList.front());
    distance = currentItemNo == 0 ? 0 : distance - ExtentOf(*itemList.front());
    return true;
}

// On a long screen the nodes may not reach across the view.
bool MeasuredList::LengthenNodes()
{
    if (!HasMoreLines() || Arrange() > Travel() + ViewLength())
        return false;
    // Taken before AddNode, which raises NodeCount.
    const int line = currentItemNo + NodeCount();
    BindOrHide(line, AddNode());
    return true;
}

float MeasuredList::Arrange()
{
    float end = distance;
    for (int place = 0; place < std::min(NodeCount(), isInfinited ? NodeCount() : itemMax - currentItemNo); ++place) {
        Place(*itemList[place], end);
        end += ExtentOf(*itemList[place]);
    }
    return end;
}

void InfiniteContentExB::SetItemCount(int itemCount)
{
    // ExtentOf needs the axis, and a page may set the count before CoInit has run.
    TakeScrollView();
    TakeCount(itemCount);
    float length = 0;
    for (int line = 0; line < itemMax; ++line) {
        // The original row serves as the gauge. BindOrHide shows it for that, hence the Hide after
        // the loop.
        BindOrHide(line, ItemBase());
        length += ExtentOf(ItemBase());
    }
    Hide(&ItemBase());
    SetLength(length);
    UpdateItem();
}

void InfiniteContentExB::ResetContent(int cnt)
{
    currentItemNo = 0;
    distance = 0;
    SetItemCount(cnt);
}

} // namespace game
