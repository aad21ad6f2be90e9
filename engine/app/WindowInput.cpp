#include "engine/app/WindowInput.h"

#include "engine/base/Service.h"
#include "engine/format/Utf16.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/render/Display.h"

#include <SDL.h>

namespace engine {
namespace {

constexpr int MOUSE_FINGER = 0;

constexpr std::pair<SDL_Keycode, Key> KEYS[] = {
    {SDLK_ESCAPE, Key::Back},
    {SDLK_AC_BACK, Key::Back},
    {SDLK_RETURN, Key::Enter},
    {SDLK_KP_ENTER, Key::Enter},
    {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_DELETE, Key::Delete},
    {SDLK_LEFT, Key::Left},
    {SDLK_RIGHT, Key::Right},
    {SDLK_UP, Key::Up},
    {SDLK_DOWN, Key::Down},
    {SDLK_HOME, Key::Home},
    {SDLK_END, Key::End},
    {SDLK_TAB, Key::Tab},
};

// The system measures from the upper left.
Vec2 ToScreen(Vec2 shareOfWindow)
{
    return Vec2(shareOfWindow.x, 1 - shareOfWindow.y) * Service<Screen>().Size();
}

Vec2 MouseToScreen(int x, int y)
{
    return ToScreen((Vec2(x, y) + 0.5f) / Service<Display>().SizeInPoints());
}

int UnitsBefore(size_t character, std::string_view text)
{
    return Utf16Length(ToUtf8(std::u32string_view(ToUtf32(text)).substr(0, character)));
}

// The system counts characters. It says -1 for what it doesn't know, or 0 for both.
TextRange ToRange(std::string_view phrase, int start, int length)
{
    if (start < 0 || (start == 0 && length == 0))
        start = int(phrase.size());
    return {UnitsBefore(start, phrase), UnitsBefore(start + std::max(length, 0), phrase)};
}

void FeedButton(const SDL_MouseButtonEvent& event)
{
    const bool down = event.type == SDL_MOUSEBUTTONDOWN;
    const Vec2 position = MouseToScreen(event.x, event.y);
    switch (event.button) {
    case SDL_BUTTON_LEFT: return (down ? Input::Press : Input::Release)(MOUSE_FINGER, position);
    case SDL_BUTTON_RIGHT: return Input::ChangeButton({MouseButton::Second, down, position});
    case SDL_BUTTON_MIDDLE: return Input::ChangeButton({MouseButton::Middle, down, position});
    }
}

} // namespace

void WindowInput::Feed(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_MOUSEMOTION:
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: return FeedMouse(event);
    case SDL_MOUSEWHEEL: return Input::Scroll({event.wheel.preciseX, event.wheel.preciseY});
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: return FeedFinger(event);
    case SDL_KEYDOWN: return FeedKey(event);
    case SDL_TEXTINPUT: return FeedText(event.text.text);
    case SDL_TEXTEDITING: return FeedComposition(event.edit.text, event.edit.start, event.edit.length);
    case SDL_TEXTEDITING_EXT: // more than that one holds
        FeedComposition(event.editExt.text, event.editExt.start, event.editExt.length);
        return SDL_free(event.editExt.text);
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST && !composed.empty())
            Input::Type(left = std::exchange(composed, {}));
    }
}

// The system repeats a finger as a mouse, which would make two of it.
void WindowInput::FeedMouse(const SDL_Event& event)
{
    if (event.type == SDL_MOUSEMOTION) {
        if (event.motion.which != SDL_TOUCH_MOUSEID)
            Input::Move(MOUSE_FINGER, MouseToScreen(event.motion.x, event.motion.y));
    } else if (event.button.which != SDL_TOUCH_MOUSEID) {
        FeedButton(event.button);
    }
}

void WindowInput::FeedFinger(const SDL_Event& event)
{
    const Vec2 position = ToScreen({event.tfinger.x, event.tfinger.y});
    const auto finger = fingers.find(event.tfinger.fingerId);
    if (finger == fingers.end()) {
        if (event.type == SDL_FINGERDOWN)
            Input::Press(fingers[event.tfinger.fingerId] = FreeFinger(), position);
    } else if (event.type == SDL_FINGERUP) {
        Input::Release(finger->second, position);
        fingers.erase(finger);
    } else {
        Input::Move(finger->second, position);
    }
}

int WindowInput::FreeFinger() const
{
    int number = 0;
    while (std::ranges::any_of(fingers, [&](const auto& finger) { return finger.second == number; }))
        ++number;
    return number;
}

void WindowInput::FeedKey(const SDL_Event& event)
{
    if (Input::WantsText())
        left.clear();
    if (!Input::Composition().empty())
        return; // the input method has it, though some systems tell it here as well
    const SDL_Keysym& pressed = event.key.keysym;
    if (pressed.sym == SDLK_v && (pressed.mod & KMOD_CTRL))
        return Input::PressKey(Key::Paste);
    for (const auto& [code, key] : KEYS) {
        // Held down, these would close one window after the other.
        const bool closes = key == Key::Back || key == Key::Enter;
        if (code == pressed.sym && !(closes && event.key.repeat))
            Input::PressKey(key);
    }
}

// Some input methods drop their phrase when they are stopped, so it is kept without them. Others deliver it then,
// perhaps in pieces, to the next field, however late that one comes.
void WindowInput::FeedText(std::string_view text)
{
    composed.clear();
    if (left.starts_with(text))
        return void(left.erase(0, text.size()));
    left.clear();
    Input::Type(std::string(text));
}

void WindowInput::FeedComposition(const char* phrase, int start, int length)
{
    composed = phrase;
    if (!composed.empty())
        left.clear();
    Input::Compose(composed, ToRange(composed, start, length));
}

void WindowInput::FollowTextWish()
{
    const int wish = Input::TextWish();
    if (wish != std::exchange(followedWish, wish)) {
        left += std::exchange(composed, {});
        SDL_StopTextInput(); // between two fields as well, so that a half-written word doesn't move on
        if (wish)
            SDL_StartTextInput();
    }
    if (const Rect place = Input::TextPlace(); wish && place != std::exchange(followedPlace, place)) {
        const Vec2 scale = Service<Display>().SizeInPoints() / Service<Screen>().Size();
        const Vec2 corner = Vec2(place.x, Service<Screen>().Size().y - place.Max().y) * scale;
        const SDL_Rect rect{int(corner.x), int(corner.y), 1, int(place.height * scale.y)};
        SDL_SetTextInputRect(&rect);
    }
}

} // namespace engine
