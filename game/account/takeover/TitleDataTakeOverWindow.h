// The title's window for transfer and link: their choice, then that between entering and issuing a code, then the page
// for it. The return button steps back one level. A new player has nothing to issue, and skips the second choice.
#pragma once

#include "game/account/takeover/CodeEntryPage.h"
#include "game/account/takeover/CodeIssuePage.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

class TakeOverMenu;
class TitleDataTakeOverIssueCode;

class TitleDataTakeOverWindow : public UIWindowBase {
public:
    void Open(bool newUser);

private:
    void ShowOnly(Component& page, Callback<> wayBack);
    void ShowTop();
    void ReturnToTop();
    void ShowKind(TakeOverKind kind);
    void ShowEntry(TakeOverKind kind, Callback<> wayBack);
    Task CoIssue(TakeOverKind kind);
    void OnClickReturn();

    Ref<TakeOverMenu> choice;
    Ref<CodeEntryPage> insert;
    Ref<TitleDataTakeOverIssueCode> issue;
    Callback<> onReturn; // empty at the top
    bool isNewUser = false;

    DESCRIBE(TitleDataTakeOverWindow, (UIWindowBase), choice, insert, issue, OnClickReturn)
};

// At the title nobody is logged in yet, so a device that holds an account does that first.
class TitleDataTakeOverInsertCode : public CodeEntryPage {
    TaskOf<bool> CoPrepareSession() override;

    DESCRIBE(TitleDataTakeOverInsertCode, (CodeEntryPage))
};

class TitleDataTakeOverIssueCode : public CodeIssuePage {
public:
    // False if the login failed, which has told the player why.
    TaskOf<bool> CoLogInAndIssue();

    DESCRIBE(TitleDataTakeOverIssueCode, (CodeIssuePage))
};

} // namespace game
