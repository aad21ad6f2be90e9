// A row of choices, each a pair of buttons of which the one shows while it is chosen and the other while it is not:
//
//     <ActiveToggle name="Days"><toggles onButton="TodayOn" offButton="TodayOff"/> …
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class ButtonEx;

class ActiveToggle final : public Component {
public:
    using OnClick = Callback<int>;

    int Current() const { return current; }
    // An index beyond the last chooses none. `Set` doesn't call the callback; `SetLocal` does, as a tap does.
    void Set(int index, OnClick onClick);
    void SetLocal(int index);
    void OnClickButton(int index) { SetLocal(index); }

    OnClick onClickEvent;

private:
    struct Toggle {
        Ref<ButtonEx> onButton, offButton;
        DESCRIBE(Toggle, (), onButton, offButton)
    };

    void OnStart() override { Listen(); }
    void Listen();
    void Refresh();
    int Count() const { return static_cast<int>(toggles.size()); }

    std::vector<Toggle> toggles;
    int current = 0;
    bool once = false;

    DESCRIBE(ActiveToggle, (Component), toggles, OnClickButton)
};

} // namespace game
