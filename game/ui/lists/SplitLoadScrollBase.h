// The base of lists that fetch their rows from the server a block at a time, as the rankings do. Pulling past an end
// raises `onScrollLoad`; the derived class sets `loadNet`, fetches the block, and hands the event's value to
// `SetScrollPosition`. The template binds the scroll view: onValueChanged="OnMoveScroll".
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class InfiniteContent;
class ScrollRectEx;

class SplitLoadScrollBase : public Component {
public:
    NESTED_ENUM(ScrollSetType, TOP, BOTTOM, LOAD, TARGET_CENTER, TARGET_TOP)

    float ScrollMax() const;
    // `target` counts from 1 over all blocks; `scrollPos` is the stored position for LOAD.
    void SetScrollPosition(ScrollSetType typeSet, int64_t target = 0, float scrollPos = 0);
    void OnMoveScroll();

    int64_t numLoadBlock = 20;
    float loadThreshold = 5; // how far past an end the list has to be pulled
    bool loadNet = false; // a block is on its way: the list stands still
    bool endNet = false; // every block is loaded
    // TOP asks for the next block, to be shown from its top; BOTTOM for the one before.
    Event<ScrollSetType> onScrollLoad;

protected:
    void OnUpdate() override;

    Ref<InfiniteContent> contentInfinite;
    Ref<ScrollRectEx> scrollEx;

private:
    bool flagNetPress = false; // a finger was down while a block was loading, and still is

    DESCRIBE(SplitLoadScrollBase, (Component), numLoadBlock, loadThreshold, onScrollLoad, contentInfinite, scrollEx,
        OnMoveScroll)
};

} // namespace game
