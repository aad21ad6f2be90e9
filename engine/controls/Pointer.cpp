/*
 * Turns the input of each frame into calls on components, through one dispatcher that runs in the
 * world's input phase. A step serves the selected object's keys first, then touches, then the
 * other mouse buttons and last the wheel, so a key still reaches the object that was selected
 * before this frame's press. Each touch goes through hit test, hover, press or drag, and release,
 * with its state kept by finger number until it lifts. Selection is shared by all fingers.
 */
#include "engine/controls/Pointer.h"

#include "engine/base/Service.h"
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/ui/ScreenPoints.h"

namespace engine::Pointer {
namespace {

// The list is complete before a handler runs, so a handler may add or remove components without
// upsetting the caller's loop. A null object gives an empty list, which is why callers can send to
// nobody without a test.
template <class Handler>
std::vector<Handler*> HandlersOf(const Object* object)
{
    std::vector<Handler*> handlers;
    for (Component* component : object ? std::span(object->Components()) : std::span<Component* const>()) {
        if (auto* handler = component->IsLive() ? dynamic_cast<Handler*>(component) : nullptr)
            handlers.push_back(handler);
    }
    return handlers;
}

template <class Handler>
Object* Nearest(Object* object)
{
    while (object && HandlersOf<Handler>(object).empty())
        object = object->Parent();
    return object;
}

template <class Handler, class... Parameters, class... Args>
void Send(const Object* object, void (Handler::*event)(Parameters...), const Args&... args)
{
    for (Handler* handler : HandlersOf<Handler>(object)) {
        if (dynamic_cast<Component*>(handler)->IsLive()) // an earlier one may have disabled it
            Try([&] { (handler->*event)(args...); });
    }
}

void SendOtherButton(const Object* object, void (PressHandler::*kind)(const PointerEvent&), const PointerEvent& event)
{
    // If none of the object's handlers heeds other buttons, the event ends here and does not climb
    // to a parent.
    for (PressHandler* handler : HandlersOf<PressHandler>(object)) {
        if (handler->HeedsOtherButtons())
            Try([&] { (handler->*kind)(event); });
    }
}

Object* Frontmost(Vec2 screenPoint)
{
    const std::vector<Object*> hits = ObjectsAt(screenPoint);
    return hits.empty() ? nullptr : hits.front();
}

// By another of those under the finger. One from which the finger has strayed is not.
bool IsCovered(const Object& object, const std::vector<Object*>& hits)
{
    // The hits run from front to back. With a button pressed, {label, panel} finds its label at
    // the front: not covered. {panel, label} finds it second: covered. {panel} alone finds
    // nothing: the finger has strayed.
    const auto place = std::ranges::find_if(hits, [&](const Object* hit) { return hit->IsBelow(object); });
    return place != hits.begin() && place != hits.end();
}

class Dispatcher {
public:
    Dispatcher()
    {
        World::Get().AddSystem(World::Phase::Input, [this] { Step(); });
    }

    void Select(Object* object)
    {
        if (selected == object)
            return;
        // The new selection is stored before the old one hears of it, so a handler that asks
        // already sees the new one. If that handler selects something else, the nested call has
        // sent its own OnSelect, and this one must stay silent.
        Send(std::exchange(selected, object).Get(), &SelectHandler::OnDeselect);
        if (selected == object)
            Send(object, &SelectHandler::OnSelect);
    }

    Ref<Object> selected;
    std::optional<float> dragThreshold;
    // Set through ForgoPress while Press changes the selection, and read right after.
    bool isPressForgone = false;

private:
    struct Finger {
        PointerEvent event;
        Ref<Object> hit; // under it at the press
        std::vector<Ref<Object>> entered;
        bool travelled = false, wasCovered = false;
    };

    void Step()
    {
        SendKeys();
        for (const Touch& touch : std::vector(Input::Touches()))
            Follow(touch);
        for (const ButtonChange& change : std::vector(Input::OtherButtons()))
            Follow(change);
        if (Input::Wheel() != Vec2(0)) {
            const PointerEvent event{.time = Clock::RealTime(), .position = Input::Position(), .delta = Input::Wheel()};
            Send(Nearest<ScrollHandler>(Frontmost(event.position)), &ScrollHandler::OnScroll, event);
        }
    }

    void SendKeys()
    {
        static constexpr std::pair<Key, Vec2> ARROWS[] = {
            {Key::Left, {-1, 0}}, {Key::Right, {1, 0}}, {Key::Up, {0, 1}}, {Key::Down, {0, -1}}};
        // The selection is read anew for each call below, so if this one moves it, the arrows and
        // keys of the same frame go to the new object.
        Send(selected.Get(), &SelectHandler::OnUpdateSelected);
        for (const auto& [key, direction] : ARROWS) {
            if (Input::WasPressed(key))
                Send(selected.Get(), &SelectHandler::OnMove, direction);
        }
        if (Input::WasPressed(Key::Enter))
            Send(selected.Get(), &SelectHandler::OnSubmit);
        if (Input::WasPressed(Key::Back))
            Send(selected.Get(), &SelectHandler::OnCancel);
    }

    void Follow(const Touch& touch)
    {
        Finger& finger = fingers[touch.finger];
        // A cancelled touch hits nothing, so its release can bring neither a click nor a drop.
        const std::vector<Object*> hits =
            touch.phase == TouchPhase::Cancelled ? std::vector<Object*>() : ObjectsAt(touch.position);
        Object* hit = hits.empty() ? nullptr : hits.front();
        finger.event.finger = touch.finger;
        finger.event.time = Clock::RealTime();
        finger.event.position = touch.position;
        finger.event.delta = touch.delta;
        finger.event.selected = selected;

        // Gathered over all frames since the press; one covered frame is enough to lose the click.
        if (const Object* pressed = finger.event.pressed)
            finger.wasCovered |= IsCovered(*pressed, hits);
        Hover(finger, hit);
        if (touch.phase == TouchPhase::Began)
            Press(finger, hit);
        else if (touch.delta != Vec2(0))
            Drag(finger);
        // Tested apart from the branches above, so that the last movement is still dragged before
        // the release.
        if (touch.IsLifted()) {
            Release(finger, hit);
            fingers.erase(touch.finger);
        }
    }

    void Follow(const ButtonChange& change)
    {
        // Kept by button between down and up, so that the release can tell which object was
        // pressed.
        PointerEvent& event = otherButtons[change.button];
        Object* under = PressedAt(change.position);
        event.button = change.button;
        event.time = Clock::RealTime();
        event.position = change.position;
        event.selected = selected;
        if (change.down) {
            event.pressPosition = change.position;
            event.pressed = under;
            return SendOtherButton(under, &PressHandler::OnPointerDown, event);
        }
        SendOtherButton(event.pressed, &PressHandler::OnPointerUp, event);
        if (event.pressed == under)
            SendOtherButton(under, &PressHandler::OnPointerClick, event);
        event.pressed = nullptr;
    }

    void Hover(Finger& finger, Object* hit)
    {
        std::vector<Ref<Object>> now;
        for (Object* object = hit; object; object = object->Parent())
            now.emplace_back(object);
        // Only the difference between the two chains is told. When the finger goes from one child
        // to its sibling, the first exits and the second enters, while their common parent hears
        // nothing.
        const std::vector<Ref<Object>> before = std::exchange(finger.entered, now);
        const auto lacks = [](const auto& list, Object* object) {
            return std::ranges::count(list, object, &Ref<Object>::Get) == 0;
        };
        for (Object* object : before) {
            if (lacks(now, object))
                Send(object, &HoverHandler::OnPointerExit, finger.event);
        }
        for (Object* object : now) {
            if (lacks(before, object))
                Send(object, &HoverHandler::OnPointerEnter, finger.event);
        }
    }

    void Press(Finger& finger, Object* hit)
    {
        PointerEvent& event = finger.event;
        finger.hit = hit;
        event.pressPosition = event.position;
        event.pressed = Nearest<PressHandler>(hit);
        // Must be cleared before Select and read after it, since the handler of the ended
        // selection sets it in between. A forgone press sends no down, up or click, but a drag can
        // still begin from the object hit.
        isPressForgone = false;
        Select(Nearest<SelectHandler>(hit));
        if (isPressForgone)
            event.pressed = nullptr;
        Send(event.pressed.Get(), &PressHandler::OnPointerDown, event);
        Send(Nearest<DragHandler>(hit), &DragHandler::OnPotentialDrag, event);
    }

    void Drag(Finger& finger)
    {
        PointerEvent& event = finger.event;
        const Vec2 travel = event.position - event.pressPosition;
        // Decided once for each touch, from the object hit at the press and not from what is under
        // the finger now.
        if (!finger.travelled && glm::length(travel) >= DragThreshold()) {
            finger.travelled = true;
            event.dragged = WhoWantsDrag(finger.hit, travel);
            // Clearing the pressed object here keeps Release from sending a second up or a click.
            // An object that drags itself, such as a slider, stays pressed and gets its up on
            // release.
            if (event.dragged && event.dragged != event.pressed)
                Send(std::exchange(event.pressed, nullptr).Get(), &PressHandler::OnPointerUp, event);
            Send(event.dragged.Get(), &DragHandler::OnBeginDrag, event);
        }
        Send(event.dragged.Get(), &DragHandler::OnDrag, event);
    }

    // If nobody wants that direction, the nearest handler gets the drag all the same.
    static Object* WhoWantsDrag(Object* hit, Vec2 travel)
    {
        // For a travel of (30, 5) an upright list inside a sideways one declines, and the outer
        // one gets the drag.
        for (Object* object = hit; object; object = object->Parent()) {
            for (const DragHandler* handler : HandlersOf<DragHandler>(object)) {
                if (handler->WantsDrag(travel))
                    return object;
            }
        }
        return Nearest<DragHandler>(hit);
    }

    void Release(Finger& finger, Object* hit)
    {
        const PointerEvent& event = finger.event;
        Send(event.pressed.Get(), &PressHandler::OnPointerUp, event);
        // The object is sought again from what lies under the finger now, so sliding off and back
        // again still clicks, unless the way back became a drag of another object.
        if (event.pressed && event.pressed == Nearest<PressHandler>(hit) && !finger.wasCovered)
            Send(event.pressed.Get(), &PressHandler::OnPointerClick, event);
        if (event.dragged)
            Send(Nearest<DropHandler>(hit), &DropHandler::OnDrop, event);
        Send(event.dragged.Get(), &DragHandler::OnEndDrag, event);
        Hover(finger, nullptr);
    }

    std::map<int, Finger> fingers;
    std::map<MouseButton, PointerEvent> otherButtons;
};

} // namespace

// Asking for the dispatcher is enough, as its constructor adds the step to the world.
void Install()
{
    Service<Dispatcher>();
}

Object* Selected()
{
    return Service<Dispatcher>().selected;
}

void Select(Object* object)
{
    Service<Dispatcher>().Select(object);
}

// Has an effect only during the selection change of a press; at other times the next press clears
// it again.
void ForgoPress()
{
    Service<Dispatcher>().isPressForgone = true;
}

float DragThreshold()
{
    // In inches: at 160 dots per inch the threshold is about 31.5 pixels.
    constexpr float HALF_A_CENTIMETRE = 0.5f / 2.54f;
    return Service<Dispatcher>().dragThreshold.value_or(Service<Screen>().dotsPerInch * HALF_A_CENTIMETRE);
}

// With 0, the first movement after the press starts the drag.
void SetDragThreshold(float pixels)
{
    Service<Dispatcher>().dragThreshold = pixels;
}

Object* PressedAt(Vec2 screenPoint)
{
    return Nearest<PressHandler>(Frontmost(screenPoint));
}

} // namespace engine::Pointer
