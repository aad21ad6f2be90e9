// A view that a page opens and closes inside itself. On entry the page calls `Initialize`, waits for `IsInit`, and
// calls `OnOpen`; on exit `OnClose` and `Uninitialize`, and waits for `IsUninit`. An override of a task awaits its
// base. Nothing in the game uses it yet.
#pragma once

#include "engine/scene/Object.h"
#include "game/core/tasks/AnimatorWrapper.h"

namespace game {

class MainBaseView : public Component {
public:
    void Initialize(); // once in the view's life
    void OnOpen();
    void OnClose();
    void Uninitialize();
    virtual void SetComponent(Component* component) {}

    bool IsInit = false, IsUninit = false, IsOpen = false;

protected:
    virtual Task CoInitialize();
    virtual Task CoOpen();
    virtual Task CoClose();
    virtual Task CoUninitialize();

    std::vector<Ref<Object>> objNode, parentContent; // for derived views
    Ref<Object> content; // what scrolls
    Ref<AnimatorWrapper> anim; // on a child, as it gets hidden

private:
    Vec3 startPosition{0};

    DESCRIBE(MainBaseView, (Component), objNode, parentContent, content, anim)
};

} // namespace game
