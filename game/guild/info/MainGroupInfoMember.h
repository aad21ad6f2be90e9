// A member in the guild's list. A tap opens a balloon of what the viewer's role allows with this member's.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/model/social/GroupInfoData.h"

namespace game {

class AnimatorWrapper;
class ButtonEx;
class MainGroupInfoLayout;
class UserBanner;

class MainGroupInfoMember : public Component {
public:
    void UpdateMember(const GroupMemberInfoData& member, MainGroupInfoLayout& owner);
    // Closes the balloon if it is shown and otherwise does nothing; the layout calls it on
    // scrolling.
    void OnCloseBalloon();

private:
    void SetBalloonButton();
    // True when the viewer is the master and this member is not.
    bool MayChangeRole() const;
    bool MayExpel() const;
    void OnClickNodeButton();
    Task CoPlayBalloon(bool opens);

    void OnClickProfileButton();
    void OnClickLeaderSetButton();
    void OnClickExpelButton();
    void OnClickMasterAssignButton();
    void RunIf(bool isAllowed, Task operation);

    // Set by UpdateMember. The role checks and the actions go through it, so a row needs a member
    // before it is tapped.
    Ref<MainGroupInfoLayout> layout;
    // A copy, so it outlasts the list's own records when the guild is fetched again.
    GroupMemberInfoData localMenberData;
    // The balloon's current motion: taps are ignored while it runs, and UpdateMember stops it.
    TaskHandle balloonMotion;

    Ref<UserBanner> userBanner;
    Ref<Object> masterMarkObject, leaderMarkObject;
    Ref<AnimatorWrapper> balloon;
    Ref<ButtonEx> appointButton, depriveButton, expelButton, masterAssignButton;

    DESCRIBE(MainGroupInfoMember, (Component), userBanner, masterMarkObject, leaderMarkObject, balloon, appointButton,
        depriveButton, expelButton, masterAssignButton, OnClickNodeButton, OnClickProfileButton, OnClickLeaderSetButton,
        OnClickExpelButton, OnClickMasterAssignButton)
};

} // namespace game
