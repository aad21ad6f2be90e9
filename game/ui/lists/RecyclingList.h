// What the recycling lists share. Such a list sits on the content of a scroll view and shows any number of lines with
// a few copies (nodes) of one row: a node that leaves the view at one end comes back at the other, bound to its new
// line.
//
// The row to copy is `itemBase`, or else the first row below the list. The list anchors its nodes along the axis;
// across it they stand as that row does. Counts are lines, not entries: a grid of five columns has a fifth as many.
#pragma once

#include "engine/base/Event.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"
#include "game/ui/lists/RowRise.h"

namespace engine {
class ScrollView;
}

namespace game {

// Into 0 … count - 1, also from below; 0 if there is no such range.
int WrapIndex(int index, int count);

class RecyclingList : public Component {
public:
    NESTED_ENUM(Direction, Vertical, Horizontal)
    using Nodes = std::vector<Ref<InfiniteScrollItemBase>>;

    InfiniteScrollItemBase& ItemBase();
    const Nodes& ItemList() const { return itemList; } // from the top or left
    virtual int LineCount() const { return itemMax; }
    // The room that the row takes along the axis, with the spacing.
    float ExtentOf(const InfiniteScrollItemBase& row) const;

    // The content's offset along the axis, to be handed back later: a horizontal list's is negative.
    float GetScrollPosition() const { return Host().anchoredPosition[Axis()]; }

    // The rows rise when the list is shown or gets its first ones. Ask for it when all of them change, as with a tab.
    void PlayRise() { wantsRise = rises; }
    bool IsMoving() const override { return rise.IsRunning(); }

    int itemMax = 30; // writing it changes neither the length nor the rows
    int instantiateItemCount = 9;
    bool isInfinited = false; // the lines repeat without end
    Direction direction = Direction::Vertical;
    float spacing = 0;
    bool rises = false;
    OptionalRef<Object> emptyNotice; // shown once the count has been set to 0
    Event<> onChangeContentNum; // the content's length was set

protected:
    // Moves the nodes to where the content now stands, once a frame.
    virtual void Recycle() = 0;

    void OnEnable() override { PlayRise(); }
    void OnDisable() override { rise.Finish(); }
    void OnLateUpdate() override;

    // Becomes the content of the scroll view above, takes its axis and hides the row to copy.
    void TakeScrollView();
    // A looping list has no ends to stop at or to show in a bar.
    void FreeScrollViewIfLooping();
    void TakeCount(int count);

    int Axis() const { return direction == Direction::Horizontal ? 0 : 1; }
    float Travel() const; // how far the view has advanced into the list
    float ViewLength() const;
    int NodeCount() const { return static_cast<int>(itemList.size()); }
    int IndexFor(int line, const InfiniteScrollItemBase& node) const;

    InfiniteScrollItemBase& AddNode(); // hidden, and last
    void MoveFirstNodeToEnd();
    void MoveLastNodeToFront();
    void Place(InfiniteScrollItemBase& node, float start) const;
    // Outside the lines the node is hidden instead, unless the list loops.
    void BindOrHide(int line, InfiniteScrollItemBase& node) const;
    void SetLength(float length);

    Ref<ScrollView> scrollRect;
    Nodes itemList;
    int currentItemNo = 0; // the first node's line

private:
    std::vector<Object*> RowsInView() const;

    OptionalRef<InfiniteScrollItemBase> itemBase;
    RowRise rise;
    bool wantsRise = false;

    DESCRIBE(RecyclingList, (Component), itemBase, itemMax, instantiateItemCount, isInfinited, direction, spacing,
        rises, emptyNotice, onChangeContentNum)
};

} // namespace game
