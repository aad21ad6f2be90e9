// Shows one guild with its members, fitted to the viewer's role, and changes who belongs to it and as what
// (GroupMembership.cpp). After a change it fetches the guild again. Without one it shows the placeholder, of id 0.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/SubPage.h"
#include "game/guild/GroupConstJudge.h"
#include "game/model/social/GroupInfoData.h"
#include "game/net/messages/social/GroupConst.h"

namespace engine {
class InputField;
class Text;
} // namespace engine

namespace game {

class ButtonEx;
class MainManager;
class PartySlot;
class RecordList;

class MainGroupInfoLayout : public Component {
public:
    // Answers how the request went, and leaves the words for a refusal to the caller.
    TaskOf<GroupConst> CoInit(int groupId, Ref<MainManager> manager);
    const GroupInfoData& Group() const { return groupInfoData; }

    Task RequestGroup();
    Task LeaveGroup();
    Task ExpelMember(int64_t userId);
    Task AppointmentLeader(int64_t userId);
    Task DeprivationLeader(int64_t userId);
    Task AssignMaster(int64_t userId);
    Task NoPermission();

    Ref<MainManager> mainManager;

private:
    TaskOf<GroupConst> SendGroupGet(int groupId);
    Task CoReload();
    void UpdateGroupInfo(std::optional<float> scrollPosition);
    void DrawComment();
    void DrawPlayStyle();
    void FitToRole();
    template <class Send>
    Task CoChangeMember(
        int64_t userId, std::string question, std::string success, GroupConstJudge::OverWritings overWritings = {});

    void OnValueChangedCommentInputField();
    Task OnEndEditCommentInputField();
    void OnClickGroupSetButton();
    void OnClickCheckApplyButton();
    void OnClickGroupIconButton();
    void GoTo(SubPage id);
    void OnScrollContent();

    GroupInfoData groupInfoData;

    Ref<PartySlot> icon;
    Ref<Text> groupNameText, userCountText, masterUserNameText, playStyleApprovalText;
    std::vector<Ref<Text>> playStyleTexts;
    Ref<InputField> commentInputField;
    Ref<Object> groupLeaveButton, groupSetButton, groupCheckApplyButton, nowApplyObject, commentTapFrameObject,
        iconTapMark;
    Ref<ButtonEx> groupIconButton;
    Ref<RecordList> members;

    DESCRIBE(MainGroupInfoLayout, (Component), icon, groupNameText, userCountText, masterUserNameText,
        playStyleApprovalText, playStyleTexts, commentInputField, groupLeaveButton, groupSetButton,
        groupCheckApplyButton, nowApplyObject, commentTapFrameObject, iconTapMark, groupIconButton, members, LeaveGroup,
        OnValueChangedCommentInputField, OnEndEditCommentInputField, OnClickGroupSetButton, OnClickCheckApplyButton,
        OnClickGroupIconButton, OnScrollContent)
};

} // namespace game
