// Shows a failure in the common dialog, in place of whatever that showed. It changes no scene: its callers do.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

namespace ErrorCodeParam {
enum class ErrorCodeType { None = 0, NETWORK_CONNECT_ERROR = 1, TO_TITLE_ERROR = 2, MONEY_ERROR = 100 };
}
using ErrorCodeParam::ErrorCodeType;

class ErrorDialog : public Component {
public:
    static std::string GetErrorMessage(ErrorCodeType id);

    // OK is the only way on. The callbacks come inside the press, while the window is still closing.
    void OpenOK(std::string message, Callback<> onComplete = {});
    void OpenOK(ErrorCodeType id, Callback<> onComplete = {});
    Task CoOpenOK(std::string message);
    Task CoOpenOK(ErrorCodeType id);

    void OpenCancelOk(std::string message, Callback<bool> onResult);
    void OpenCancelOk(ErrorCodeType id, Callback<bool> onResult);
};

// What most screens do with a reply that reports a failure: lets touches in, says so, and goes back to the title.
void ReturnToTitleAfterError();

} // namespace game
