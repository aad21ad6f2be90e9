// A choice of two with its explanations: between transfer and link, or between entering a code and issuing one.
#pragma once

#include "engine/scene/Component.h"
#include "game/ui/windows/TakeOverTexts.h"

namespace engine {
class Text;
}

namespace game {

class TakeOverMenu : public Component {
public:
    void FillTop(Callback<TakeOverKind> onKind);
    void Fill(TakeOverKind kind, Callback<> onInsert, Callback<> onIssue);

    Ref<Text> descText;

private:
    struct Choice {
        const char *label, *caution;
        Callback<> action;
    };

    void SetChoices(Choice first, Choice second, bool isTop);
    void OnButton(int number);

    Ref<Text> titleText, button1CautionText, button2CautionText;
    Ref<Object> button1, button2, button2Red;
    std::array<Callback<>, 2> actions;

    DESCRIBE(TakeOverMenu, (Component), titleText, descText, button1CautionText, button2CautionText, button1, button2,
        button2Red, OnButton)
};

} // namespace game
