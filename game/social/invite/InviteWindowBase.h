// What the two invitation windows share: rows to tick, select-all, the sort window and the invite button. They only
// collect the choice; their opener sends the invitation. Their templates start from
// "Prefab/Main/Social/InviteWindowBase".
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/model/social/GroupInfoData.h"
#include "game/model/social/UserParams.h"
#include "game/social/invite/InviteSortWindow.h"
#include "game/ui/framework/UIWindowBase.h"

#include <variant>

namespace game {

class ButtonEx;
class GroupBanner;
class MainManager;
class RecordList;
class UserBanner;

struct InviteParam {
    int64_t Id() const; // of the user or the guild

    std::variant<UserBannerParam, GroupInfoData> data;
    bool isAlreadyInvite = false; // such a row cannot be chosen
    bool isNowSelect = false;
};

class InviteWindowNode : public Component {
public:
    void UpdateItem(const InviteParam& node, MainManager& manager);

private:
    Ref<UserBanner> userBanner;
    Ref<GroupBanner> groupBanner;
    Ref<Object> checkMarkObject, alreadyInviteObject;

    DESCRIBE(InviteWindowNode, (Component), userBanner, groupBanner, checkMarkObject, alreadyInviteObject)
};

class InviteWindowBase : public UIWindowBase {
public:
    void Init(MainManager& manager);

protected:
    using InviteSortData = InviteSortWindow::InviteSortData;

    virtual void SelectItem(int64_t id);
    virtual void Invite(std::vector<int64_t> ids) = 0;
    // What the ascending order goes by.
    virtual int64_t LoginKey(const UserBannerParam& user) const { return user.lastLogin; }

    void DrawUpdate(std::optional<float> position = {});
    void ApplySort(InviteSortData sort);
    // Tells the player how many were invited, and marks these rows.
    void ShowInvited(size_t count, const std::vector<int64_t>& rowIds);

    std::vector<InviteParam> inviteList; // on show

    Ref<RecordList> list;
    Ref<ButtonEx> allSelectButton, sortButton;

private:
    std::vector<int64_t> ChosenIds() const;
    bool IsAllSelect() const;
    void OnClickAllSelectButton();
    void OnClickInviteButton();
    void OnClickSortButton();

    Ref<ButtonEx> inviteButton;
    Ref<Object> allSelectMark;
    Ref<InviteSortWindow> sortWindow;

    DESCRIBE(InviteWindowBase, (UIWindowBase), list, allSelectButton, sortButton, inviteButton, allSelectMark,
        sortWindow, OnClickAllSelectButton, OnClickInviteButton, OnClickSortButton)
};

} // namespace game
