// A shared window for the middle of a staging, where it lies over all others.
#pragma once

#include "engine/scene/Object.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"

namespace game {

template <class Window>
TaskOf<Ref<Window>> CoCreateOnTop(Ref<MainManager> manager)
{
    const Ref<Window> window = co_await manager->mainShare->CoCreate<Window>();
    window->Host().MoveToFront();
    co_return window;
}

} // namespace game
