// Makes a carousel of the scroll view on its object: when the finger lifts, or on a button, the list on its content
// glides until one item rests at `offset`. The view loses its inertia.
#pragma once

#include "engine/controls/Pointer.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Button;
}

namespace game {

class RecyclingList;

class ItemSnap : public Component, public DragHandler {
public:
    // These count from the nearest item and stop at the ends, unless the list loops.
    void NextItem() { Aim(1); }
    void PreviousItem() { Aim(-1); }

    // The item nearest to the present position. In a loop it runs on beyond the count.
    int GetItemIndex() const;
    // The item to rest on, within the list's present count.
    int TargetItemNo() const;

    bool IsMoving() const override;
    bool WantsDrag(Vec2) const override { return false; } // the scroll view decides
    void OnBeginDrag(const PointerEvent&) override { isDrag = true; }
    void OnEndDrag(const PointerEvent&) override;

    float smooth = 10; // the share of the way that a second would cover at the present speed
    float offset = 0; // the content's, with item 0 at rest

protected:
    void Aim(int countUpDown);

private:
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override { isDrag = false; }

    RecyclingList& List() const;
    int Axis() const;
    float Pitch() const; // what the offset changes by from one item to the next
    float TargetOffset() const;

    OptionalRef<Button> nextButton, prevButton;
    int targetItemCnt = 0;
    bool isDrag = false;

    DESCRIBE(ItemSnap, (Component), smooth, offset, nextButton, prevButton, NextItem, PreviousItem)
};

// For an InfiniteScroll.
class ScrollRectSnapForInfiniteScroll final : public ItemSnap {
    DESCRIBE(ScrollRectSnapForInfiniteScroll, (ItemSnap))
};

// For an InfiniteContent.
class SnapScroll final : public ItemSnap {
public:
    // So many items beyond the nearest.
    void DirectItem(int id) { Aim(id); }

    DESCRIBE(SnapScroll, (ItemSnap), DirectItem)
};

} // namespace game
