#include "game/ui/lists/InfiniteScroll.h"

#include "engine/controls/ScrollView.h"

namespace game {

REGISTER(InfiniteScroll)

void InfiniteScroll::OnStart()
{
    if (ScrollView* view = Host().FindAbove<ScrollView>()) {
        view->horizontal = direction == Direction::Horizontal;
        view->vertical = !view->horizontal;
    }
    TakeScrollView();
    for (int i = 0; i < instantiateItemCount; ++i)
        AddNode().Host().name = std::to_string(i);
    FreeScrollViewIfLooping();
    // `Repos` returns to 0, so the template's own position is saved and put back; `Recycle` then
    // brings the nodes after it.
    const float pos = GetScrollPosition();
    Repos();
    Host().anchoredPosition[Axis()] = pos;
}

void InfiniteScroll::Repos()
{
    Host().anchoredPosition[Axis()] = 0;
    currentItemNo = 0;
    for (int place = 0; place < NodeCount(); ++place)
        PlaceAndBind(place);
    OnPostSetupItems();
}

void InfiniteScroll::OnPostSetupItems()
{
    // `OnStart` comes through here too, so code has to add its listeners after the start and again
    // after each `Repos`.
    onUpdateItem.RemoveAll();
    if (!isInfinited)
        SetLength(ItemSize() * static_cast<float>(indexMax));
}

// The first node starts from `maskLine` up to, but not quite, `maskLine` + 1 lines before the view.
void InfiniteScroll::Recycle()
{
    if (itemList.empty())
        return;
    const int wanted = ToInt(std::floor(Travel() / ItemSize())) - maskLine;
    currentItemNo = std::clamp(currentItemNo, wanted - NodeCount(), wanted + NodeCount());
    while (currentItemNo < wanted) {
        MoveFirstNodeToEnd();
        Announce(NodeCount() - 1);
    }
    while (currentItemNo > wanted) {
        MoveLastNodeToFront();
        Announce(0);
    }
}

void InfiniteScroll::PlaceAndBind(int place)
{
    Place(*itemList[place], ItemSize() * static_cast<float>(currentItemNo + place));
    BindOrHide(currentItemNo + place, *itemList[place]);
}

void InfiniteScroll::Announce(int place)
{
    // Listeners get the node already placed and bound. `Repos` binds without telling them.
    PlaceAndBind(place);
    onUpdateItem(currentItemNo + place, itemList[place]->Host());
}

} // namespace game
