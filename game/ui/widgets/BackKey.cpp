#include "game/ui/widgets/BackKey.h"

#include "engine/base/Clock.h"
#include "engine/controls/Button.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/ScreenPoints.h"

namespace game {

REGISTER(BackKey)

namespace {

struct LastBackClick {
    int64_t frame = -1;
};

} // namespace

void BackKey::OnUpdate()
{
    isPressed = Input::WasPressed(Key::Back) && IsWithinReach();
}

void BackKey::OnLateUpdate()
{
    if (std::exchange(isPressed, false) && IsWithinReach()
        && std::exchange(Service<LastBackClick>().frame, Clock::Frame()) != Clock::Frame())
        At<Button>().OnPointerClick({});
}

bool BackKey::IsWithinReach() const
{
    return Pointer::PressedAt(LocalToScreen(Host(), Host().LocalRect().Center())) == &Host();
}

} // namespace game
