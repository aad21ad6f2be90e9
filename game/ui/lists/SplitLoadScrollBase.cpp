/*
 * Turns scrolling past an end into a request for another block of rows, and later places the list
 * inside the block that arrived. While `loadNet` is set no further request is raised, coasting is
 * off and a held finger can't scroll. Positions grow downwards from 0 to `ScrollMax`.
 */
#include "game/ui/lists/SplitLoadScrollBase.h"

#include "engine/input/Input.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/ScrollRectEx.h"

namespace game {

REGISTER(SplitLoadScrollBase)

float SplitLoadScrollBase::ScrollMax() const
{
    return std::max(contentInfinite->Host().Height() - scrollEx->Viewport().Height(), 0.0f);
}

void SplitLoadScrollBase::SetScrollPosition(ScrollSetType typeSet, int64_t target, float scrollPos)
{
    InfiniteContent& list = *contentInfinite;
    const float rowHeight = list.ExtentOf(list.ItemBase());
    // The target counts over all blocks, so only its place within its own block matters: with
    // blocks of 20, target 25 gives 24 % 20 = 4, four row heights down.
    const float rowTop = rowHeight * static_cast<float>((target - 1) % std::max<int64_t>(numLoadBlock, 1));
    const float centred = rowTop - (scrollEx->Viewport().Height() - rowHeight) / 2;
    switch (typeSet) {
    case ScrollSetType::TOP: return list.SetScrollPosition(0);
    case ScrollSetType::BOTTOM: return list.SetScrollPosition(ScrollMax());
    case ScrollSetType::LOAD: return list.SetScrollPosition(scrollPos);
    case ScrollSetType::TARGET_CENTER: return list.SetScrollPosition(std::clamp(centred, 0.0f, ScrollMax()));
    case ScrollSetType::TARGET_TOP: return list.SetScrollPosition(std::min(rowTop, ScrollMax()));
    }
}

void SplitLoadScrollBase::OnMoveScroll()
{
    if (loadNet || !scrollEx->IsDragged())
        return;
    const float position = contentInfinite->GetScrollPosition();
    if (position >= ScrollMax() + loadThreshold)
        onScrollLoad(ScrollSetType::TOP);
    else if (position <= -loadThreshold)
        onScrollLoad(ScrollSetType::BOTTOM);
}

// The finger that asked for a block must not pull the new one past its end too.
void SplitLoadScrollBase::OnUpdate()
{
    // Scrolling stays locked until the finger lifts, even if the block arrives sooner; the flag
    // ensures that only a lock made here is undone.
    scrollEx->inertia = !loadNet;
    if (loadNet && Input::IsHeld()) {
        flagNetPress = true;
        scrollEx->vertical = false;
    } else if (!Input::IsHeld() && std::exchange(flagNetPress, false)) {
        scrollEx->vertical = true;
    }
}

} // namespace game
