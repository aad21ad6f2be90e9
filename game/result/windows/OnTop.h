// A shared window for the middle of a staging: no touch gets through while it is made, and it lies over all others.
#pragma once

#include "engine/scene/Object.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

template <class Window>
TaskOf<Ref<Window>> CoCreateOnTop(Ref<MainManager> manager)
{
    const TouchHold hold;
    const Ref<Window> window = co_await manager->mainShare->CoCreate<Window>();
    window->Host().MoveToFront();
    co_return window;
}

} // namespace game
