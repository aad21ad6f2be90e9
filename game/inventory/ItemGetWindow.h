// Stages the clover that comes with a draw, and then offers OK. Whoever opens it blocks touches; it lets them in again.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;

class ItemGetWindow : public Component {
public:
    static constexpr const char* PATH = "Prefab/Main/Item/ItemGetWindow";

    void Init() { CheckClose(); }
    void Open(); // from the start, also while it plays
    void Close();
    void CheckClose(); // without a sound
    bool IsOpen() const;

private:
    Task CoOpen();

    TaskHandle opening;
    Ref<Object> obj, okButton;
    Ref<AnimatorWrapper> animWrapper;

    DESCRIBE(ItemGetWindow, (Component), obj, okButton, animWrapper, Close)
};

} // namespace game
