// Shows the user id with a fresh code of the server's making, for the player to copy or to mail.
#pragma once

#include "game/account/takeover/CodePage.h"

namespace game {

class CodeIssuePage : public CodePage {
public:
    // Empties the page.
    void Init(TakeOverKind newKind);
    // Needs a login. The code issued before stops working.
    Task CoIssue();

protected:
    bool heedsServerFlags = false; // for a transfer code; a link code never does

private:
    void OnClick_UserIdCopyButton();
    void OnClick_CodeCopyButton();
    void OnClick_MailButton();

    Ref<Text> userIdText, codeText;

    DESCRIBE(CodeIssuePage, (CodePage), userIdText, codeText, OnClick_UserIdCopyButton, OnClick_CodeCopyButton,
        OnClick_MailButton)
};

} // namespace game
