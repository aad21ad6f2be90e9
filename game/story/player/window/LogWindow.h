// A plain backlog of one text. The message window has the richer LogWindowRich.
#pragma once

#include "game/ui/framework/BaseWindow.h"

namespace engine {
class Text;
}

namespace game::adv {

class LogWindow : public BaseWindow {
public:
    void Open(float delay = 0) override;
    void SetLog(std::string text);

private:
    void OnClosed() override;

    Ref<Object> backdrop;
    Ref<engine::Text> logText;

    DESCRIBE(LogWindow, (BaseWindow), backdrop, logText)
};

} // namespace game::adv
