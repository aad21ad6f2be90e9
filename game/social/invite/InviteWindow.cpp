/*
 * Runs the invitation window over users supplied by its opener, and leaves both the sending and
 * the reaction to closing to the opener's callbacks.
 */
#include "game/social/invite/InviteWindow.h"

#include "game/model/social/UserParams.h"
#include "game/social/common/RecordList.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(InviteWindow)

void InviteWindow::Init(MainManager& manager)
{
    InviteWindowBase::Init(manager);
    isOnceOpen = false;
}

void InviteWindow::Open(const std::vector<InviteParam>& users, CoInviteCallback coInvite, OnClosed onClosed)
{
    coInviteCallback = std::move(coInvite);
    // Later openings skip this block, so ticks, marks and order survive; only coInviteCallback is
    // replaced each time.
    if (!std::exchange(isOnceOpen, true)) {
        closed = std::move(onClosed);
        inviteList = users;
        // The default is last login, ascending. LoginKey negates it here, so logins 100 and 200
        // become -100 and -200 and the latest comes first.
        ApplySort({});
    }
    UIWindowBase::Open();
    DrawUpdate();
}

void InviteWindow::CloseBy(int button)
{
    // The opener receives the list with its current ticks and marks.
    closed(button, inviteList);
    Close();
}

void InviteWindow::Invite(std::vector<int64_t> ids)
{
    Run(coInviteCallback(
        std::move(ids), Guard(this, [this](std::vector<int64_t> users) { ShowInvited(users.size(), users); })));
}

} // namespace game
