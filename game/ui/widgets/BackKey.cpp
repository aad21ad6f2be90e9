/*
 * Enabled keys share one list, which they join and leave as they are shown and hidden. A press is
 * noted in the update and acted on in the late update, and reach is checked both times, as it may
 * change in between.
 */
#include "game/ui/widgets/BackKey.h"

#include "engine/base/Service.h"
#include "engine/controls/Button.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/ScreenPoints.h"

#include <ranges>

namespace game {

REGISTER(BackKey)

namespace {

struct BackKeysOnShow {
    std::vector<const BackKey*> list; // in the order in which they were shown
};

} // namespace

void BackKey::OnEnable()
{
    Service<BackKeysOnShow>().list.push_back(this);
}

void BackKey::OnDisable()
{
    std::erase(Service<BackKeysOnShow>().list, this);
}

void BackKey::OnUpdate()
{
    isPressed = Input::WasPressed(Key::Back) && IsMeant();
}

void BackKey::OnLateUpdate()
{
    // The exchange clears the flag even when the object is out of reach by now, so that the press
    // is dropped and not acted on later.
    if (!std::exchange(isPressed, false) || !IsWithinReach())
        return;
    if (Button* button = Find<Button>())
        button->OnPointerClick({});
    onPress();
}

bool BackKey::IsMeant() const
{
    const auto lastFirst = Service<BackKeysOnShow>().list | std::views::reverse;
    const auto meant = std::ranges::find_if(lastFirst, &BackKey::IsWithinReach);
    return meant != lastFirst.end() && *meant == this;
}

bool BackKey::IsWithinReach() const
{
    // Only the first object at the centre counts, so whatever covers the centre blocks the key.
    const std::vector<Object*> touched = ObjectsAt(LocalToScreen(Host(), Host().LocalRect().Center()));
    return !touched.empty() && touched.front()->IsBelow(Host());
}

} // namespace game
