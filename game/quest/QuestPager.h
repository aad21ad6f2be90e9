// One card at a time, side by side, with arrows and a count: "Prefab/Main/Quest/Pager". Pages count from 0.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {

class InfiniteContent;
class SnapScrollRectEx;

class QuestPager : public Component {
public:
    // Binds all cards anew and jumps to that page, or the nearest there is.
    void SetPages(int count, int page);
    int NowPage() const;

    Ref<InfiniteContent> list;
    Event<int> onChangePage; // only for a page that exists

private:
    void OnTurn(int page);

    Ref<SnapScrollRectEx> scroll;
    Ref<Object> previous, next;
    Ref<Text> counter;
    int count = 0;

    DESCRIBE(QuestPager, (Component), list, onChangePage, scroll, previous, next, counter, OnTurn)
};

} // namespace game
