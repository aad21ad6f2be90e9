// The editor of a post's title or body. It accepts no text that is blank.
#pragma once

#include "game/boot/Title.h"
#include "game/net/messages/base/Wire.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class InputField;
} // namespace engine

namespace game {

class ButtonEx;

class GroupInput : public UIWindowBase {
public:
    enum class Part { Title, Body };

    // The new text, or none after a cancel. It comes as the window begins to close.
    using OnComplete = Callback<std::optional<std::string>>;

    void Open(Part part, const std::string& text, OnComplete onComplete);
    void OnClickClose() override { CloseWith({}); }

private:
    InputField& Field() const { return currentState == Part::Title ? *titleInputField : *bodyInputField; }
    void OnValueChanged();
    void OnClickOkButton();
    void CloseWith(std::optional<std::string> result);

    Part currentState{};
    OnComplete inputComplete;

    Ref<Object> titleObject, bodyObject;
    Ref<InputField> titleInputField, bodyInputField;
    Ref<ButtonEx> okButton;

    DESCRIBE(GroupInput, (UIWindowBase), titleObject, bodyObject, titleInputField, bodyInputField, okButton,
        OnValueChanged, OnClickOkButton)
};

} // namespace game
