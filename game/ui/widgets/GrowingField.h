// Makes the input field on its object grow with its text, always a line longer than that ("ui/TextArea"). If the field
// is the content of a scroll view, the view follows the typing at its end.
//
// Under a Row or Column the height goes to the field's LayoutItem and is at least `defaultHeight`; otherwise it goes to
// the object itself and has room for `textMinRows`.
#pragma once

#include "engine/controls/InputField.h"
#include "game/Prelude.h"

namespace engine {
class ScrollView;
}

namespace game {

class GrowingField : public Component {
public:
    int textMinRows = 1;
    float defaultHeight = 0; // of the area in view
    bool autoInit = true; // follows the text from the start
    OptionalRef<ScrollView> scrollRect;

protected:
    void Listen();
    void Resize();

private:
    void OnStart() override;
    Task CoAdjustLocalPositionEndOfFrame(float height, float newLineHeight);

    bool isListening = false;

    DESCRIBE(GrowingField, (Component), textMinRows, defaultHeight, autoInit, scrollRect)
};

// The two differ only in what their operations are called.
class InputFieldExtendArea final : public GrowingField {
public:
    void Init() { Listen(); }
    void ResizeInput() { Resize(); }

    DESCRIBE(InputFieldExtendArea, (GrowingField), ResizeInput)
};

class InputFieldAsScroll final : public GrowingField {
public:
    void AutoInit() { Listen(); }
    void ResizeLayout() { Resize(); }

    DESCRIBE(InputFieldAsScroll, (GrowingField), ResizeLayout)
};

// The input field of every screen.
class InputFieldEx final : public InputField {
    DESCRIBE(InputFieldEx, (InputField))
};

// A mark for templates, with no behaviour: the field draws its caret itself.
class InputFieldCaretControl final : public Component {
    DESCRIBE(InputFieldCaretControl, (Component))
};

} // namespace game
