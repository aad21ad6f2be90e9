#include "game/social/common/Confirm.h"

#include "game/data/master/Common.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

TaskOf<bool> CoConfirm(std::string message, std::string openSound)
{
    Signal<ButtonResultID> answer;
    CommonDialog().PresetOpenCancelOk(
        Common::COMMON_TITLE, std::move(message), {.onClosed = answer, .openSound = openSound});
    co_return co_await answer == ButtonResultID::BUTTON_2;
}

} // namespace game
