/*
 * Holds the nodes and the arithmetic that concrete lists build on. A node's place in itemList plus
 * currentItemNo is its line; BindOrHide turns that line into an entry index, and Place turns a
 * start along the axis into an anchored position. TakeScrollView must run before the methods that
 * use the view, and it also settles the axis. Late in the frame the concrete list recycles first,
 * and then the rows for the rise are picked from where the nodes now stand.
 */
#include "game/ui/lists/RecyclingList.h"

#include "engine/base/Clock.h"
#include "engine/controls/ScrollView.h"

namespace game {

int WrapIndex(int index, int count)
{
    // The remainder of a negative index is negative or 0, so count is added once: for a count of
    // 5, -1 gives (-1 + 5) % 5 = 4.
    return count > 0 ? (index % count + count) % count : 0;
}

InfiniteScrollItemBase& RecyclingList::ItemBase()
{
    if (!itemBase)
        itemBase = Host().FindBelow<InfiniteScrollItemBase>();
    if (!itemBase)
        Raise("The list {} has no row to copy", Host().Path());
    return *itemBase;
}

float RecyclingList::ExtentOf(const InfiniteScrollItemBase& row) const
{
    return row.Host().MeasuredSize()[Axis()] + spacing;
}

void RecyclingList::OnLateUpdate()
{
    Recycle();
    if (wantsRise) {
        const std::vector<Object*> rows = RowsInView();
        // The wish stays open until a row is in view, so a list that gets its rows some frames
        // later still rises.
        wantsRise = rows.empty();
        rise.Begin(rows);
    }
    rise.Advance(Clock::RealDelta());
}

std::vector<Object*> RecyclingList::RowsInView() const
{
    std::vector<Object*> rows;
    for (const auto& node : LineCount() > 0 ? std::span(itemList) : std::span<const Nodes::value_type>()) {
        const Rect rect = node->Host().RectIn(scrollRect->Viewport()), view = scrollRect->Viewport().LocalRect();
        if (node->Host().IsActive() && rect.Min().y < view.Max().y && rect.Max().y > view.Min().y)
            rows.push_back(&node->Host());
    }
    return rows;
}

void RecyclingList::TakeScrollView()
{
    scrollRect = Host().FindAbove<ScrollView>();
    if (!scrollRect)
        Raise("The list {} lies in no scroll view", Host().Path());
    scrollRect->content = Host();
    // Set before the check below, as ExtentOf measures along this axis.
    direction = scrollRect->vertical ? Direction::Vertical : Direction::Horizontal;
    Hide(&ItemBase());
    if (ExtentOf(ItemBase()) <= 0)
        Raise("The row of the list {} has no size", Host().Path());
}

void RecyclingList::FreeScrollViewIfLooping()
{
    if (!isInfinited)
        return;
    scrollRect->movement = ScrollView::Movement::Free;
    Hide(std::exchange(scrollRect->horizontalBar, nullptr));
    Hide(std::exchange(scrollRect->verticalBar, nullptr));
}

void RecyclingList::TakeCount(int count)
{
    // Looks at the old count: going from 0 to 5 lines asks for a rise, from 5 to 8 does not.
    if (itemMax == 0)
        PlayRise();
    itemMax = std::max(count, 0);
    SetActive(emptyNotice, itemMax == 0);
}

float RecyclingList::Travel() const
{
    return direction == Direction::Vertical ? GetScrollPosition() : -GetScrollPosition();
}

float RecyclingList::ViewLength() const
{
    return scrollRect->Viewport().MeasuredSize()[Axis()];
}

int RecyclingList::IndexFor(int line, const InfiniteScrollItemBase& node) const
{
    return (isInfinited ? WrapIndex(line, LineCount()) : line) * node.GetChildCount();
}

InfiniteScrollItemBase& RecyclingList::AddNode()
{
    InfiniteScrollItemBase& node = Copy(ItemBase(), &Host());
    Object& object = node.Host();
    const int axis = Axis();
    object.size[axis] = ItemBase().Host().MeasuredSize()[axis];
    object.anchorMin[axis] = object.anchorMax[axis] = direction == Direction::Vertical ? 1 : 0;
    itemList.emplace_back(node);
    return node;
}

// The order of the nodes and currentItemNo change together, or the nodes would stand for the wrong
// lines.
void RecyclingList::MoveFirstNodeToEnd()
{
    std::ranges::rotate(itemList, itemList.begin() + 1);
    ++currentItemNo;
}

void RecyclingList::MoveLastNodeToFront()
{
    std::ranges::rotate(itemList, itemList.end() - 1);
    --currentItemNo;
}

// The pivot is taken from the original, since a rising node's is on the move.
void RecyclingList::Place(InfiniteScrollItemBase& node, float start) const
{
    // The start is turned into the position of the pivot. A row 100 high with its pivot at 0.5 and
    // a start of 200 gets y = -200 - 50 = -250; on the horizontal axis it would be 200 + 50.
    Object& object = node.Host();
    const Vec2 pivot = itemBase->Host().pivot;
    if (direction == Direction::Vertical)
        object.anchoredPosition.y = -start - (1 - pivot.y) * object.size.y;
    else
        object.anchoredPosition.x = start + pivot.x * object.size.x;
}

void RecyclingList::BindOrHide(int line, InfiniteScrollItemBase& node) const
{
    const bool exists = isInfinited ? LineCount() > 0 : line >= 0 && line < LineCount();
    // Shown before it is bound, so that a row which hides itself in UpdateItem for want of an
    // entry stays hidden.
    SetActive(&node, exists);
    if (exists)
        node.UpdateItem(IndexFor(line, node));
}

void RecyclingList::SetLength(float length)
{
    if (direction == Direction::Vertical)
        Host().SetHeight(length);
    else
        Host().SetWidth(length);
    onChangeContentNum();
}

} // namespace game
