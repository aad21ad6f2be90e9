// Offers extra red boxes for diamonds, which the server takes after the battle. A choice is a position among the rows
// of CoopBoostData by their `add_count`; 0 is none. The window can only be closed with a choice.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEXToggleGroupSingle;

class UnionDropBoostWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("UnionDropBoostWindow");

    // That choice if there is such a one and the player's diamonds cover it, else 0.
    static int Affordable(int selectIndex);

    void Open(int selectIndex, Callback<int> onResult);

private:
    void OnClickOkButton();

    Ref<ButtonEXToggleGroupSingle> choices;
    Ref<Text> subText;
    Callback<int> resultAction;

    DESCRIBE(UnionDropBoostWindow, (UIWindowBase), choices, subText, OnClickOkButton)
};

} // namespace game
