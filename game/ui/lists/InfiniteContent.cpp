/*
 * Shows a list of any length with just enough nodes to cover the view and a few lines before it.
 * The nodes are made one a frame by a task or all at once by `Init`, which then sets the length
 * and position and gives each node its `Init`. From then on, nodes that scroll off one end are
 * moved to the other and bound to new lines. `currentItemNo` is the line of the first node, and
 * placing and binding both count from it. Until `isInited` is set, `UpdateItem` and `Recycle`
 * leave the nodes alone.
 */
#include "game/ui/lists/InfiniteContent.h"

#include "engine/controls/ScrollView.h"

namespace game {

REGISTER(InfiniteContent)

Task InfiniteContent::CoInit()
{
    return CoInit(itemMax, 0, true, true);
}

Task InfiniteContent::CoInit(int count, float pos, bool update, bool waitInstance)
{
    itemMax = count;
    if (waitInstance)
        co_await CoMakeNodes();
    Init(itemMax, pos, update);
}

Task InfiniteContent::CoMakeNodes()
{
    // `isInited` is asked again after each frame, because an `Init` called meanwhile makes the
    // remaining nodes itself.
    for (Prepare(); !isInited && LacksNodes(); co_await NextFrame())
        AddNode();
}

Task InfiniteContent::CoAutoInit()
{
    co_await CoMakeNodes();
    if (!isInited)
        Init(itemMax);
}

void InfiniteContent::Init(int count, float pos, bool update)
{
    itemMax = std::max(count, 0);
    for (Prepare(); !isInited && LacksNodes();)
        AddNode();
    SetLength(itemSize * static_cast<float>(itemMax));
    FreeScrollViewIfLooping();
    MoveTo(pos);
    // Only the first call gives the nodes their `Init`. The flag is already set while they run, so
    // a `SetItemCount` from inside one binds the nodes and doesn't start the setup again.
    if (!std::exchange(isInited, true))
        InitAll();
    if (update)
        UpdateItem();
}

void InfiniteContent::Prepare()
{
    if (!itemList.empty())
        return;
    TakeScrollView();
    itemSize = ExtentOf(ItemBase());
}

bool InfiniteContent::LacksNodes() const
{
    // With lines of 100, a view of 950 and a `maskLine` of 2, this asks for 2 + 10 = 12 nodes, or
    // `instantiateItemCount` if that is more.
    return NodeCount() < std::max(instantiateItemCount, maskLine + ToInt(std::ceil(ViewLength() / itemSize)));
}

bool InfiniteContent::IsNodeInit() const
{
    return std::ranges::all_of(itemList, [](const auto& node) { return node->IsInit(); });
}

void InfiniteContent::SetItemCount(int itemCount)
{
    TakeCount(itemCount);
    if (autoInit && !isInited)
        return Init(itemMax, GetScrollPosition());
    SetLength(itemSize * static_cast<float>(itemMax));
    UpdateItem();
}

void InfiniteContent::SetItemCount(int itemCount, float pos)
{
    if (autoInit && !isInited)
        Prepare();
    // Moving first means that the nodes are bound once, at the new position. In a list not yet
    // initialised the position is just stored, and `Init` gets it back through
    // `GetScrollPosition`.
    MoveTo(pos);
    SetItemCount(itemCount);
}

void InfiniteContent::SetScrollPosition(float pos)
{
    if (autoInit && !isInited)
        return Init(itemMax, pos);
    MoveTo(pos);
    UpdateItem();
}

void InfiniteContent::MoveTo(float pos)
{
    Host().anchoredPosition[Axis()] = pos;
    if (itemList.empty())
        return;
    scrollRect->StopMovement();
    currentItemNo = FirstLineWanted();
    PlaceNodes();
}

// The first node starts between `maskLine` - 1 and `maskLine` lines before the view.
int InfiniteContent::FirstLineWanted() const
{
    // With lines of 100, a travel of 250 and a `maskLine` of 2, `line` is 0.5 and both bounds are
    // 1. At a travel of exactly 300 the bounds are 1 and 2, so the present line is kept and nodes
    // don't flip back and forth on the border. At the very start the bounds are -2 and -1, hence
    // the lines before the data.
    const double line = double(Travel()) / itemSize - maskLine;
    return std::clamp(currentItemNo, ToInt(std::ceil(line)), ToInt(std::floor(line + 1)));
}

void InfiniteContent::PlaceNodes()
{
    for (int place = 0; place < NodeCount(); ++place)
        Place(*itemList[place], itemSize * static_cast<float>(currentItemNo + place));
}

void InfiniteContent::InitAll()
{
    for (int place = 0; place < NodeCount(); ++place)
        InitNode(place);
}

void InfiniteContent::UpdateItem()
{
    if (!isInited)
        return;
    PlaceNodes();
    for (int place = 0; place < NodeCount(); ++place)
        BindNode(place);
}

void InfiniteContent::InitNode(int place)
{
    InfiniteScrollItemBase& node = *itemList[place];
    Show(&node);
    node.Init(IndexFor(currentItemNo + place, node));
}

void InfiniteContent::BindNode(int place)
{
    InfiniteScrollItemBase& node = *itemList[place];
    node.UpdateItem(IndexFor(currentItemNo + place, node));
}

// However far the content has jumped, no node is bound more than once.
void InfiniteContent::ExchangeUpdate()
{
    const int wanted = isInited ? FirstLineWanted() : currentItemNo;
    if (wanted == currentItemNo)
        return;
    currentItemNo = std::clamp(currentItemNo, wanted - NodeCount(), wanted + NodeCount());
    while (currentItemNo < wanted) {
        MoveFirstNodeToEnd();
        BindNode(NodeCount() - 1);
    }
    while (currentItemNo > wanted) {
        MoveLastNodeToFront();
        BindNode(0);
    }
    PlaceNodes();
}

// Hiding the list ends that task, so it may have to begin more than once.
void InfiniteContent::OnUpdate()
{
    // A failed task is not started again, or it would fail anew in every frame. One that was cut
    // short goes on with the nodes already made.
    if (autoInit && !isInited && !autoInitTask.IsRunning() && !autoInitTask.HasFailed())
        autoInitTask = Run(CoAutoInit());
}

void InfiniteContent::Recycle()
{
    while (isInited && LacksNodes()) { // the view has grown
        AddNode();
        PlaceNodes();
        // `Init` and the first binding belong together here, since `InitAll` ran before this node
        // existed.
        InitNode(NodeCount() - 1);
        BindNode(NodeCount() - 1);
    }
    ExchangeUpdate();
}

} // namespace game
