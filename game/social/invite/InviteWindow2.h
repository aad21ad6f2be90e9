// Lets the host of a room choose any number of friends, or one guild, to invite. Each tab's list is fetched once, and
// keeps its ticks and marks as long as the window lasts.
//
//     window->Init(*mainManager);     // once a visit
//     window->Open(Tab::Friend, [](std::vector<int64_t> ids, Tab tab, InviteWindow2::OnInvited done) { … }, false,
//     false);
#pragma once

#include "engine/ui/Group.h"
#include "game/social/invite/InviteWindowBase.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class ButtonEXToggleGroupSingle;
class MainManager;

class InviteWindow2 : public InviteWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("InviteWindow2");

    enum class Tab { Friend, Group };
    // The users who were invited, and their guild or else 0.
    using OnInvited = Callback<std::vector<int64_t>, int>;
    // The chosen users, or the one guild.
    using InviteAction = Callback<std::vector<int64_t>, Tab, OnInvited>;

    void Init(MainManager& manager);
    // The flags say that the room has invited all already. Those of the first opening after `Init` hold.
    void Open(Tab tab, InviteAction action, bool isInvitedFriend, bool isInvitedGroup);

private:
    Task CoOpen(Tab tab);
    Task CoClickTab();
    Task CoChangeList(Tab tab);
    TaskOf<std::vector<InviteParam>> CoFetch(Tab tab);
    void SelectItem(int64_t id) override;
    void Invite(std::vector<int64_t> ids) override;

    std::optional<Tab> currentTab;
    std::map<Tab, std::vector<InviteParam>> inviteDictionary; // of the tabs that were left
    std::map<Tab, bool> isInvited;
    InviteAction inviteAction;

    Ref<ButtonEXToggleGroupSingle> tabGroup;

    DESCRIBE(InviteWindow2, (InviteWindowBase), tabGroup, CoClickTab)
};

} // namespace game
