// Asks a new player for a name, typed or drawn from the table of candidates, and greets them by it once the server has
// taken it. There is no other way out. It moves the tutorial on to the opening itself.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class InputField;
class Text;
} // namespace engine

namespace game {

class FirstUserNameWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("FirstUserNameWindow");

    // `onComplete` comes as the window begins to close.
    void Open(Callback<> onComplete);

private:
    void SetName(std::string name);
    void ChangeActiveSelf(bool isEntry);
    void OnEndEditName(std::string text);
    void OnClickRandomButton();
    void OnClickOKButton();
    Task CoSendUserName(std::string name);
    void Success(const std::string& name);

    Ref<InputField> inputField;
    Ref<Text> successCommentText;
    Ref<Object> inputObj, checkUserNameObj; // all of the entry, and all of the greeting
    std::string userName;
    bool success = false;
    TaskHandle sending;
    Callback<> onComplete;

    DESCRIBE(FirstUserNameWindow, (UIWindowBase), inputField, successCommentText, inputObj, checkUserNameObj,
        OnEndEditName, OnClickRandomButton, OnClickOKButton)
};

} // namespace game
