/*
 * Lays a few copies of one item along a scroll view's content and keeps moving them from one end
 * to the other as the content scrolls. The deque stays in row order, and `currentItemNo` is the
 * row of its front, so the two must change together. `Repos` tells the setup components of the
 * first rows, then lets them finish; after that each recycled row is announced by the event.
 * `ItemControllerLimited` joins both ways: it is called during the layout, and there it subscribes
 * to the event.
 */
#include "game/framework/kro/InfiniteScroll.h"

#include "engine/controls/ScrollView.h"
#include "engine/scene/Object.h"

namespace game::Kro {

REGISTER(Kro::InfiniteScroll)
REGISTER(Kro::InfiniteScrollItem)
REGISTER(Kro::CustomItem)
REGISTER(Kro::ItemControllerLimited)

float InfiniteScroll::ItemScale() const
{
    // The negative pitch stands for "no item", and `OnUpdate` does nothing while it sees one.
    if (!itemBase)
        return -1;
    return direction == Direction::Horizontal ? itemBase->size.x : itemBase->size.y;
}

void InfiniteScroll::OnStart()
{
    ScrollView& view = *Ref<ScrollView>(Host().FindAbove<ScrollView>());
    view.horizontal = direction == Direction::Horizontal;
    view.vertical = !view.horizontal;
    view.content = Host();
    Hide(itemBase);
    for (int number = 0; number < instantateItemCount; ++number)
        itemList.emplace_back(Copy(*itemBase, &Host()))->name = std::to_string(number);
    Repos();
}

void InfiniteScroll::Repos()
{
    std::vector<IInfiniteScrollSetup*> setups;
    for (Component* component : Host().Components()) {
        if (auto* setup = dynamic_cast<IInfiniteScrollSetup*>(component))
            setups.push_back(setup);
    }
    currentItemNo = 0;
    for (int number = 0; number < std::ssize(itemList); ++number) {
        Place(*itemList[number], number);
        // A listener may have hidden the item for its former row, so it is shown before the setups
        // decide anew.
        Show(itemList[number]);
        for (IInfiniteScrollSetup* setup : setups)
            setup->OnUpdateItem(number, *itemList[number]);
    }
    for (IInfiniteScrollSetup* setup : setups)
        setup->OnPostSetupItems();
}

void InfiniteScroll::OnUpdate()
{
    // A pitch of 0 would make the division below meaningless.
    if (itemList.empty() || ItemScale() <= 0)
        return;
    const float rows = Scrolled() / ItemScale();
    // With 9 items from row 0 and 2.5 rows scrolled, the front item becomes row 9 and the list
    // then starts at 1. The margin of two rows keeps the loop below from undoing this step at
    // once.
    for (; rows > static_cast<float>(currentItemNo + 2); ++currentItemNo) {
        std::ranges::rotate(itemList, itemList.begin() + 1);
        const int number = currentItemNo + static_cast<int>(itemList.size());
        Place(*itemList.back(), number);
        onUpdateItem(number, *itemList.back());
    }
    while (rows < static_cast<float>(currentItemNo)) {
        std::ranges::rotate(itemList, itemList.end() - 1);
        Place(*itemList.front(), --currentItemNo);
        onUpdateItem(currentItemNo, *itemList.front());
    }
}

float InfiniteScroll::Scrolled() const
{
    // Going forward moves the content left or up, so only x needs its sign turned.
    return direction == Direction::Horizontal ? -Host().anchoredPosition.x : Host().anchoredPosition.y;
}

void InfiniteScroll::Place(Object& item, int number) const
{
    const float distance = static_cast<float>(number) * ItemScale();
    item.anchoredPosition = direction == Direction::Horizontal ? Vec2(distance, 0) : Vec2(0, -distance);
}

void InfiniteScrollItem::UpdateItem(int count)
{
    // The index is set before the event, because `CustomItem::OnRepaint` reads it from here.
    index = count;
    onUpdateItem();
}

void CustomItem::OnRepaint()
{
    index = At<InfiniteScrollItem>().index;
}

void ItemControllerLimited::OnPostSetupItems()
{
    InfiniteScroll& list = At<InfiniteScroll>();
    // `Repos` can run again, and without this each layout would add one more listener.
    list.onUpdateItem.Remove(listener);
    listener = list.onUpdateItem.Add(Guard(this, [this](int number, Object& obj) { OnUpdateItem(number, obj); }));
    Host().FindAbove<ScrollView>()->movement = ScrollView::Movement::Elastic;
    Host().size.y = list.ItemScale() * static_cast<float>(max);
}

void ItemControllerLimited::OnUpdateItem(int itemCount, Object& obj)
{
    // Rows before 0 or from `max` on are hidden, and their items are not told the number.
    obj.SetActive(itemCount >= 0 && itemCount < max);
    if (obj.IsActive())
        obj.At<InfiniteScrollItem>().UpdateItem(itemCount);
}

} // namespace game::Kro
