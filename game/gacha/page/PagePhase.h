// One of the three views of the gacha page, which shows one at a time. Only `obj` is hidden.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace game {

class MainGachaHome;

class PagePhase : public Component {
public:
    // On every entry. Touches are held until it ends.
    virtual Task CoInit() = 0;
    virtual void Exit()
    {
        StopTasks();
        Hide(obj);
    }
    // The page has a new status.
    virtual void UpdatePage() {}
    // At once after a draw, while its show is still being fetched.
    virtual void ShowDiamonds() {}

    Ref<MainGachaHome> orner;

protected:
    Ref<Object> obj;

    DESCRIBE(PagePhase, (Component), obj)
};

} // namespace game
