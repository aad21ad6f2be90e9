// The invitation window for a list of users that its opener brings. Rooms use InviteWindow2 instead.
#pragma once

#include "game/social/invite/InviteWindowBase.h"

namespace game {

class MainManager;
struct UserBannerParam;

class InviteWindow : public InviteWindowBase {
public:
    using InviteCallback = Callback<std::vector<int64_t>>; // the users who were invited
    using CoInviteCallback = std::function<Task(std::vector<int64_t>, InviteCallback)>;
    // 0 for the close button and the background, 1 for the back button.
    using OnClosed = Callback<int, const std::vector<InviteParam>&>;

    void Init(MainManager& manager);
    // The users and `onClosed` of the first opening after `Init` hold.
    void Open(const std::vector<InviteParam>& users, CoInviteCallback coInvite, OnClosed onClosed);
    void OnClickClose() override { CloseBy(0); }

private:
    void CloseBy(int button);
    void Invite(std::vector<int64_t> ids) override;
    int64_t LoginKey(const UserBannerParam& user) const override { return -user.lastLogin; }

    CoInviteCallback coInviteCallback;
    OnClosed closed;
    bool isOnceOpen = false;

    DESCRIBE(InviteWindow, (InviteWindowBase), CloseBy)
};

} // namespace game
