/*
 * Edits a text at a caret, with keystrokes and an input method's composition. Selection gives the
 * focus; then each update takes keystrokes, and nearly every edit ends in `Replace`, which filters
 * and limits the characters, moves the caret and tells listeners. The composed phrase is only
 * shown, not part of `text`, until `KeepComposition` puts it in. Indices count UTF-16 units,
 * though `text` is UTF-8. The late update scrolls the label so that the caret stays in view.
 */
#include "engine/controls/InputField.h"

#include "engine/base/Clock.h"
#include "engine/base/Service.h"
#include "engine/controls/PhraseMark.h"
#include "engine/device/Clipboard.h"
#include "engine/format/Utf16.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"

#include <unicode/uchar.h>
#include <unicode/unorm2.h>

namespace engine {

REGISTER(InputField)

namespace {

constexpr float CARET_WIDTH = 2;
constexpr double BLINK_SECONDS = 1;

// Such as the joiners and selectors that are left of an emoji, and line ends of any kind.
bool IsInvisible(char32_t character)
{
    return u_iscntrl(character) || u_hasBinaryProperty(character, UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
}

// Texts from some systems hold か and a mark for が, which a limit would cut in two. Only such pairs are joined: a
// whole normalisation would also replace rare forms of kanji, as in names.
std::u32string Composed(std::u32string_view text)
{
    UErrorCode status = U_ZERO_ERROR;
    const UNormalizer2* forms = unorm2_getNFCInstance(&status);
    std::u32string whole;
    for (const char32_t character : text) {
        // か and the mark U+3099 give が. The sentinel is negative, like the answer for a pair that
        // does not combine. A combined character can take a further mark, since it is now the last
        // one.
        const UChar32 pair = whole.empty() ? U_SENTINEL : unorm2_composePair(forms, whole.back(), character);
        if (pair >= 0)
            whole.back() = pair;
        else
            whole += character;
    }
    return whole;
}

int UnitsOf(char32_t character)
{
    return character > 0xFFFF ? 2 : 1;
}

} // namespace

// A handler that only cleans the text leaves the caret where the player writes.
void InputField::SetText(std::string_view wanted, Notify notify)
{
    if (wanted == text)
        return;
    // Taken before `Replace`, which moves the caret and may run listeners.
    const int index = caretIndex, behind = Utf16Length(text) - index;
    const bool isHeadKept = wanted.starts_with(Utf16Substring(text, 0, index));
    Replace(0, Utf16Length(text), std::string(wanted), notify);
    // With "abcd" and the caret at 2, "abXcd" keeps the head, so the caret stays at 2; "Xabcd"
    // does not, so it keeps its distance of 2 from the end and lands at 3. A caret at the end
    // stays at the end.
    SetCaretIndex(behind > 0 && isHeadKept ? index : Utf16Length(text) - behind);
}

void InputField::Focus()
{
    Pointer::Select(&Host());
    // It may have been selected at a time when it could not take the focus.
    if (!focused && IsLive() && Pointer::Selected() == &Host())
        OnSelect();
}

void InputField::Unfocus()
{
    if (Pointer::Selected() == &Host())
        Pointer::Select(nullptr);
}

void InputField::SetCaretIndex(int index)
{
    caretIndex = Utf16Length(Utf16Substring(text, 0, std::max(index, 0)));
    // Also restarts the blinking, so the bar is visible right after each move.
    lastEdit = Clock::RealTime();
}

void InputField::OnPointerDown(const PointerEvent& event)
{
    Control::OnPointerDown(event);
    // The phrase belongs at the old caret, so it must go in before the tap moves the caret.
    if (focused && !Input::Composition().empty())
        KeepComposition(true);
    Focus();
    // After `Focus`, because `OnSelect` puts the caret at the end.
    SetCaretIndex(label->Layout().IndexAt(ScreenToLocal(label->Host(), event.position) - label->LayoutOrigin()));
}

void InputField::OnSelect()
{
    // A read-only field takes the focus too, but asks for no text input.
    focused = IsInteractable();
    SetCaretIndex(Utf16Length(text));
    Input::SetWantsText(focused && !readOnly);
}

void InputField::OnDeselect()
{
    // Cleared first, so that `onEndEdit` comes once per focus and `ShowText` does not show the
    // phrase a second time beside the text it has joined.
    if (!std::exchange(focused, false))
        return;
    KeepComposition(false);
    onEndEdit(text);
}

// It stands there like the rest. What the limit cuts off the player must see before anything is done with the text.
void InputField::KeepComposition(bool goesOn)
{
    const std::string phrase = Input::Composition();
    // The length if nothing were dropped. With a limit of 5, "abc" and the phrase "def" should
    // make 6 but make 5, so the press is forgone.
    const int length = Utf16Length(text) + Utf16Length(phrase);
    Input::SetWantsText(goesOn);
    Replace(caretIndex, caretIndex, phrase);
    if (Utf16Length(text) < length)
        Pointer::ForgoPress();
}

void InputField::OnUpdateSelected()
{
    if (!IsInteractable())
        return Unfocus();
    std::optional<Keystroke> stroke;
    // The focus is tested for each keystroke, since Enter, Tab or a listener may end it midway.
    while (focused && !readOnly && (stroke = Input::TakeKeystroke()))
        Handle(*stroke);
}

void InputField::Handle(const Keystroke& stroke)
{
    if (!stroke.key)
        return Replace(caretIndex, caretIndex, stroke.text);
    switch (*stroke.key) {
    // At the start `NextIndex` answers the caret itself, so an empty range is replaced by nothing.
    case Key::Backspace: return Replace(NextIndex(-1), caretIndex, {});
    case Key::Delete: return Replace(caretIndex, NextIndex(+1), {});
    case Key::Paste: return Replace(caretIndex, caretIndex, Service<Clipboard>().Read());
    case Key::Enter: return multiline ? Replace(caretIndex, caretIndex, "\n") : Unfocus();
    case Key::Left: return SetCaretIndex(NextIndex(-1));
    case Key::Right: return SetCaretIndex(NextIndex(+1));
    case Key::Up: return SetCaretIndex(IndexOnLine(+1));
    case Key::Down: return SetCaretIndex(IndexOnLine(-1));
    case Key::Home: return SetCaretIndex(0);
    case Key::End: return SetCaretIndex(Utf16Length(text));
    case Key::Back:
    case Key::Tab: return Unfocus();
    }
}

// Replaces the units from `from` to `to` by what the filters let through. `from` moves along with
// each character accepted and ends as the new caret.
void InputField::Replace(int from, int to, std::string_view typed, Notify notify)
{
    std::string head = Utf16Substring(text, 0, from);
    const std::string tail = Utf16Substring(text, to);
    // The most the head may grow to. With a limit of 5, "abcd" and the caret at 2, the tail takes
    // 2 and leaves 3: of "xyz" only x fits, giving "abxcd".
    const int room = limit > 0 ? limit - Utf16Length(tail) : std::numeric_limits<int>::max();
    for (char32_t character : Composed(ToUtf32(typed))) {
        // Full-width forms lie in the same order as ASCII, so one offset maps them all: Ａ, U+FF21,
        // becomes A, U+0041.
        if (asciiOnly && character >= U'！' && character <= U'～')
            character -= U'！' - U'!'; // as a Japanese keyboard types them
        // It sees the characters accepted so far and may answer another one; answering 0 drops the
        // character, as a control character is not printable.
        if (validate)
            character = validate(head + tail, from, character);
        const bool printable = !IsInvisible(character) && !(asciiOnly && character > 0x7F);
        if (!printable && !(multiline && character == U'\n'))
            continue;
        // Stops rather than skips: if an emoji of 2 units finds 1 left, no later, shorter
        // character slips in behind the gap.
        if (UnitsOf(character) > room - from)
            break;
        AppendCharacter(head, character);
        from += UnitsOf(character);
    }

    // Text, caret and label are all up to date before listeners run, as one may call `SetText`
    // from there.
    const bool changed = std::exchange(text, head + tail) != text;
    SetCaretIndex(from);
    ShowText();
    if (changed && notify == Notify::Yes)
        onValueChanged(text);
}

int InputField::NextIndex(int direction) const
{
    const std::u32string side =
        ToUtf32(direction < 0 ? Utf16Substring(text, 0, caretIndex) : Utf16Substring(text, caretIndex));
    // Steps over a whole character, so a surrogate pair is never split: behind "a😀" the caret goes
    // from 3 to 1.
    return side.empty() ? caretIndex : caretIndex + direction * UnitsOf(direction < 0 ? side.back() : side.front());
}

int InputField::IndexOnLine(int direction)
{
    const Rect place = label->Layout().CaretAt(caretIndex);
    // One line height from the middle of the caret; y grows upwards, hence +1 for Up.
    return label->Layout().IndexAt(place.Center() + Vec2(0, place.height * static_cast<float>(direction)));
}

void InputField::OnEnable()
{
    Control::OnEnable();
    label->markup = false;
    ShowText();
    // The caret object outlives disabling and is made only once.
    if (caret)
        return;
    Host().FindOrAdd<Clip>();
    caret = NewObject(Host().name + " Input Caret", &Host());
    caret->MoveToBack();
    caret->Add<Image>().SetEnabled(false);
}

void InputField::OnDisable()
{
    // With the focus already gone, `OnDeselect` returns early: disabling fires no `onEndEdit` and
    // drops an unfinished phrase.
    if (std::exchange(focused, false))
        Input::SetWantsText(false);
    Unfocus();
}

void InputField::OnLateUpdate()
{
    if (focused)
        ShowText(); // the input method may be composing
    ShowCaret();
}

void InputField::ShowText()
{
    const std::string composing = focused ? Input::Composition() : "";
    // With "ab", the caret at 1 and "xy" being composed, the label shows "axyb" and the phrase is
    // marked from 1 to 3.
    label->text = Utf16Substring(text, 0, caretIndex) + composing + Utf16Substring(text, caretIndex);
    SetActive(placeholder, label->text.empty());

    const TextRange converted = Input::ConvertedPart();
    auto& mark = label->Host().FindOrAdd<PhraseMark>();
    mark.phrase = {caretIndex, caretIndex + Utf16Length(composing)};
    // The converted part counts from the start of the phrase, so the caret index is added.
    mark.converted = {caretIndex + converted.begin, caretIndex + converted.end};
}

void InputField::ShowCaret()
{
    Image& bar = caret->At<Image>();
    bar.SetEnabled(focused && std::fmod(Clock::RealTime() - lastEdit, BLINK_SECONDS) < BLINK_SECONDS / 2);
    bar.color = caretColor;
    Object& shown = label->Host();
    // Takes back the last shift first; otherwise the shifts would add up frame by frame.
    shown.anchoredPosition -= labelShift;
    if (!focused)
        return void(labelShift = {});

    Rect place = label->Layout().CaretAt(caretIndex + Input::ConvertedPart().begin);
    const Vec2 min = place.Min() + label->LayoutOrigin(), max = min + place.Size();
    const Rect room = shown.LocalRect();
    // Moves the label no further than needed. In a room from 0 to 100, a caret ending at 130 gives
    // a shift of -30; back at 50 it is still in view and the shift stays. The innermost `min`
    // keeps the text from moving right of its normal place.
    labelShift = glm::min(glm::max(glm::min(labelShift, Vec2(0, labelShift.y)), room.Min() - min), room.Max() - max);
    labelShift.y = multiline ? std::max(labelShift.y, 0.0f) : 0;
    shown.anchoredPosition += labelShift;

    Input::PlaceText(LocalRectToScreen(shown, Rect::Between(min, max)));
    caret->size = {CARET_WIDTH, place.height};
    // After the shift, since `ToWorld` has to see the label where it now stands.
    caret->SetWorldPosition(shown.ToWorld(Vec3((min + max) / 2.0f, 0)));
}

} // namespace engine
