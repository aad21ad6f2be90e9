// The framework's recycling list: on the content of a scroll view, a few copies of one item show any number of rows.
// In templates these classes bear the prefix "Kro::". The game's own lists are in game/ui/lists.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

#include <deque>

namespace game::Kro {

// For components on the list's object. They are told of the first layout only; recycling fires `onUpdateItem`.
class IInfiniteScrollSetup {
public:
    virtual void OnPostSetupItems() = 0;
    virtual void OnUpdateItem(int itemCount, Object& obj) = 0;

protected:
    ~IInfiniteScrollSetup() = default;
};

class InfiniteScroll : public Component {
public:
    NESTED_ENUM(Direction, Vertical, Horizontal)

    float ItemScale() const; // the pitch: the size of the item along the axis
    void Repos(); // lays the items out from number 0; the content stays where it is

    Event<int, Object&> onUpdateItem; // past the start of the list the numbers are negative

private:
    void OnStart() override;
    void OnUpdate() override;
    float Scrolled() const;
    void Place(Object& item, int number) const;

    Ref<Object> itemBase;
    int instantateItemCount = 9;
    Direction direction = Direction::Vertical;
    std::deque<Ref<Object>> itemList;
    int currentItemNo = 0; // of the first

    DESCRIBE(InfiniteScroll, (Component), itemBase, instantateItemCount, direction)
};

class InfiniteScrollItem : public Component {
public:
    void UpdateItem(int count);

    int index = 0;
    Event<> onUpdateItem;

    DESCRIBE(InfiniteScrollItem, (Component), index, onUpdateItem)
};

// Bind `OnRepaint` to the event of the item on its object.
class CustomItem : public Component {
public:
    void OnRepaint();

    int index = 0;

    DESCRIBE(CustomItem, (Component), index, OnRepaint)
};

// Makes the list `max` rows long. It sets the content's height, whatever the direction.
class ItemControllerLimited : public Component, public IInfiniteScrollSetup {
public:
    void OnPostSetupItems() override;
    void OnUpdateItem(int itemCount, Object& obj) override;

    int max = 30;

private:
    ListenerId listener = 0;

    DESCRIBE(ItemControllerLimited, (Component), max)
};

} // namespace game::Kro
