// A field to type in. It shows its text in the child "Label", never as markup, and "Placeholder" while it is empty.
// Limits and indices count UTF-16 units. On first show it makes a child "<name> Input Caret" behind the others.
// A handler may rewrite the text in `onValueChanged`, and may drop the focus in `onEndEdit`.
#pragma once

#include "engine/controls/Control.h"

namespace engine {

struct Keystroke;
class Text;

class InputField : public Control, public SelectHandler {
public:
    const std::string& GetText() const { return text; }
    // What doesn't pass the checks or the limit is left off.
    void SetText(std::string_view wanted, Notify notify = Notify::Yes);

    bool IsFocused() const { return focused; }
    void Focus();
    void Unfocus();
    int CaretIndex() const { return caretIndex; }
    void SetCaretIndex(int index);

    void OnPointerDown(const PointerEvent& event) override;
    void OnSelect() override;
    void OnDeselect() override;
    void OnUpdateSelected() override;

    Ref<Text> label;
    OptionalRef<Object> placeholder;
    int limit = 0; // 0 is none
    bool multiline = false, readOnly = false, asciiOnly = false;
    Color caretColor = Color::Black();
    // Given the text so far, the index and a character; answers the character to take, or 0 to drop it.
    std::function<char32_t(const std::string&, int, char32_t)> validate;
    Event<std::string> onValueChanged, onEndEdit;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override;

private:
    void KeepComposition(bool goesOn);
    void Handle(const Keystroke& stroke);
    void Replace(int from, int to, std::string_view typed, Notify notify = Notify::Yes);
    int NextIndex(int direction) const;
    int IndexOnLine(int direction);
    void ShowText();
    void ShowCaret();

    std::string text;
    int caretIndex = 0;
    bool focused = false;
    double lastEdit = 0;
    Vec2 labelShift; // by which the label has moved to keep the caret in view
    OptionalRef<Object> caret; // described, so that a copy of a living field makes no second one

    DESCRIBE(InputField, (Control), text, label, placeholder, limit, multiline, readOnly, asciiOnly, caretColor,
        onValueChanged, onEndEdit, caret)
};

} // namespace engine
