/*
 * Asks through the common dialog and turns its result into a bool: BUTTON_2 is true, anything else
 * false.
 */
#include "game/social/common/Confirm.h"

#include "game/data/master/Common.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

TaskOf<bool> CoConfirm(std::string message, std::string openSound)
{
    co_return co_await CommonDialog().PresetOpenCancelOk(
        Common::COMMON_TITLE, std::move(message), {.openSound = openSound})
        == ButtonResultID::BUTTON_2;
}

} // namespace game
