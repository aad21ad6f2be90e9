/*
 * Leads the player through the pages of one window, with one page visible at a time. The steps
 * between pages go through ShowOnly, which also stores where the return button leads from there.
 * The two page classes at the end log in where needed before a code is sent or issued.
 */
#include "game/account/takeover/TitleDataTakeOverWindow.h"

#include "engine/ui/Text.h"
#include "game/account/takeover/TakeOverMenu.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/Share.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(TitleDataTakeOverWindow)
REGISTER(TitleDataTakeOverInsertCode)
REGISTER(TitleDataTakeOverIssueCode)

void TitleDataTakeOverWindow::Open(bool newUser)
{
    isNewUser = newUser;
    ShowTop();
    UIWindowBase::Open();
}

// Being shown anew makes a page slide in.
void TitleDataTakeOverWindow::ShowOnly(Component& page, Callback<> wayBack)
{
    Hide(choice);
    Hide(insert);
    Hide(issue);
    Show(page.Host());
    onReturn = std::move(wayBack);
}

void TitleDataTakeOverWindow::ShowTop()
{
    // The empty way back makes OnClickReturn close the window here.
    ShowOnly(*choice, {});
    choice->FillTop([this](TakeOverKind kind) {
        if (isNewUser)
            ShowEntry(kind, [this] { ReturnToTop(); });
        else
            ShowKind(kind);
    });
}

void TitleDataTakeOverWindow::ReturnToTop()
{
    ShowTop();
    // Has to follow ShowTop, because FillTop has just written the description for a first opening.
    choice->descText->text = "別の端末のプレイ情報を引き継ぎ\nもしくは、PCとモバイルでデータ連携を行えます";
}

void TitleDataTakeOverWindow::ShowKind(TakeOverKind kind)
{
    ShowOnly(*choice, [this] { ReturnToTop(); });
    const auto onInsert = [this, kind] { ShowEntry(kind, [this, kind] { ShowKind(kind); }); };
    choice->Fill(kind, onInsert, [this, kind] { Run(CoIssue(kind)); });
}

void TitleDataTakeOverWindow::ShowEntry(TakeOverKind kind, Callback<> wayBack)
{
    insert->Init(kind);
    ShowOnly(*insert, std::move(wayBack));
}

Task TitleDataTakeOverWindow::CoIssue(TakeOverKind kind)
{
    BlockTouches(true);
    issue->Init(kind);
    // The page is shown empty while the login and the request run. If the login fails, ShowKind
    // takes its place again.
    ShowOnly(*issue, [this, kind] { ShowKind(kind); });
    if (!co_await issue->CoLogInAndIssue())
        ShowKind(kind);
    BlockTouches(false);
}

void TitleDataTakeOverWindow::OnClickReturn()
{
    if (!onReturn)
        return OnClickClose();
    PlaySound("WindowClose");
    onReturn();
}

TaskOf<bool> TitleDataTakeOverInsertCode::CoPrepareSession()
{
    // Without a saved user id there is no account to log in to, and the attempt goes on without a
    // session.
    if (Share::Get().saveLogin.publicUserId == 0)
        co_return true;
    co_return co_await Api().CoLogin(false);
}

TaskOf<bool> TitleDataTakeOverIssueCode::CoLogInAndIssue()
{
    // The login comes first because CoIssue needs one; after a failure no code is requested.
    if (!co_await Api().CoLogin(false))
        co_return false;
    co_await CoIssue();
    co_return true;
}

} // namespace game
