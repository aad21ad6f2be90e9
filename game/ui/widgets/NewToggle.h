// A button that cycles through states: of its objects one is shown, and a tap on that shows the next.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class NewToggle final : public Component {
public:
    int State() const { return state; }
    // Beyond the last it is the last; below 0 hides all.
    void SetState(int newState);
    void Next();
    void SetView();

    std::vector<Ref<Object>> buttonList;

private:
    void OnStart() override;
    int Count() const { return static_cast<int>(buttonList.size()); }

    int state = 0;

    DESCRIBE(NewToggle, (Component), buttonList, state, Next)
};

} // namespace game
