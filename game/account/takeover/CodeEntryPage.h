// Takes a user id and a code, and with them moves or links that account to this device. It only checks their lengths;
// the rest is the server's to judge. A success ends in the title, any other result leaves the page as it is.
#pragma once

#include "engine/controls/InputField.h"
#include "game/account/takeover/CodePage.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

class CodeEntryPage : public CodePage {
public:
    static constexpr int USERID_RANGE = 12;
    static constexpr int PASSCODE_TAKEOVER_RANGE = 10;
    static constexpr int PASSCODE_COLLABORATION_RANGE = 8;

    // The fields keep what they held, as far as it fits.
    void Init(TakeOverKind newKind);

protected:
    // False ends the attempt, and the player must have been told why.
    virtual TaskOf<bool> CoPrepareSession();
    virtual void GoToTitle();

private:
    void CheckInput();
    void OnClick_DataTakeOverButton();
    Task CoConfirmLink();
    Task ConnectServer();
    TaskOf<int> CoExecute();
    void ShowResult(int result);

    Ref<InputField> userInputField, codeInputField;
    Ref<ButtonEx> dataTakeOverButton;

    DESCRIBE(CodeEntryPage, (CodePage), userInputField, codeInputField, dataTakeOverButton, CheckInput,
        OnClick_DataTakeOverButton)
};

} // namespace game
