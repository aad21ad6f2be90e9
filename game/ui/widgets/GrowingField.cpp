/*
 * Each change of the text measures it, sets the field's height and, when the field is shown in a
 * scroll view, adjusts the scroll position at the end of the frame.
 */
#include "game/ui/widgets/GrowingField.h"

#include "engine/controls/ScrollView.h"
#include "engine/format/Utf16.h"
#include "engine/layout/Layout.h"
#include "engine/scene/Object.h"

namespace game {

REGISTER(InputFieldExtendArea)
REGISTER(InputFieldAsScroll)
REGISTER(InputFieldEx)
REGISTER(InputFieldCaretControl)

namespace {

float HeightOf(Text& label, std::string text)
{
    // The label itself measures the other text, in its own style and width; the second swap gives
    // it back its own.
    std::swap(label.text, text);
    const float height = label.PreferredHeight(label.Host().Width());
    std::swap(label.text, text);
    return height;
}

} // namespace

void GrowingField::OnStart()
{
    if (autoInit)
        Listen();
}

void GrowingField::Listen()
{
    // However often this is called, one listener is added.
    if (!std::exchange(isListening, true))
        At<InputField>().onValueChanged.Add(Guard(this, [this] { Resize(); }));
}

void GrowingField::Resize()
{
    const InputField& field = At<InputField>();
    const bool isLaidOut = Host().Parent() && Host().Parent()->Find<Stack>();
    const float line = HeightOf(*field.label, "あ");
    const float least = isLaidOut ? defaultHeight : line * static_cast<float>(1 + textMinRows);
    // With lines of 20 and `textMinRows` 1, three lines of text give 20 + 60 = 80. An empty text
    // counts as one line and gives 40.
    const float height = std::max(line + std::max(HeightOf(*field.label, field.GetText()), line), least);
    if (isLaidOut)
        Host().FindOrAdd<LayoutItem>().height = height;
    else
        Host().SetHeight(height);
    if (Host().IsShown() && scrollRect)
        Run(CoAdjustLocalPositionEndOfFrame(height, line));
}

// A view that the player has scrolled up to edit stays where it is.
Task GrowingField::CoAdjustLocalPositionEndOfFrame(float height, float newLineHeight)
{
    co_await EndOfFrame();
    const InputField& field = At<InputField>();
    const float bottom = height - defaultHeight;
    float& position = scrollRect->content->anchoredPosition.y;
    // With the caret at the end, or less than a line above the bottom, the view goes to the
    // bottom.
    if (field.CaretIndex() == Utf16Length(field.GetText()) || position > bottom - newLineHeight)
        position = bottom;
    position = std::clamp(position, 0.0f, height);
}

} // namespace game
