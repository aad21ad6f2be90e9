// Recycling lists whose rows differ in size: a row sets its own within `UpdateItem`, and is measured right after.
// Rows never get `Init` and are never bound beyond the count; the list hides those itself. Looping only frees the
// view and wraps the indices: no node moves past the first or the last line.
//
// A page sets the count, runs `CoInit`, and then sets the position.
#pragma once

#include "game/ui/lists/RecyclingList.h"

namespace game {

class MeasuredList : public RecyclingList {
public:
    // Makes the nodes within the call, unless they are there.
    Task CoInit();

    virtual void SetItemCount(int itemCount);
    void SetItemCount(int itemCount, float pos);
    void AddItemCount(int itemCount) { SetItemCount(itemMax + itemCount); }
    void SetScrollPosition(float pos);
    void ResetScrollPosition() { SetScrollPosition(0); }
    void UpdateItem();

    float margin = 100; // kept before the view
    bool autoInit = true;

protected:
    // The nodes have been bound and placed; `end` is where the last one that shows a line ends.
    virtual void OnArranged(float end) {}

    float distance = 0; // where the first node starts

private:
    void OnStart() override;
    void Recycle() override;

    bool StepForward();
    bool StepBack();
    bool LengthenNodes();
    float Arrange();
    bool HasMoreLines() const { return currentItemNo + NodeCount() < itemMax; }

    DESCRIBE(MeasuredList, (RecyclingList), margin, autoInit)
};

// Its content grows as further rows are reached.
class InfiniteContentEx final : public MeasuredList {
    void OnArranged(float end) override { SetLength(end); }

    DESCRIBE(InfiniteContentEx, (MeasuredList))
};

// Its content has the whole length from the start, for which `SetItemCount(count)` binds and measures every line.
class InfiniteContentExB final : public MeasuredList {
public:
    using MeasuredList::SetItemCount;
    void SetItemCount(int itemCount) override;
    // For other data: starts again from the first line.
    void ResetContent(int cnt);

    DESCRIBE(InfiniteContentExB, (MeasuredList))
};

} // namespace game
