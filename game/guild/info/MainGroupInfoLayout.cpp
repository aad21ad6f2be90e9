/*
 * Fetches one guild into groupInfoData and draws it: header, comment, play style, member rows and
 * the controls that the viewer's role allows. CoInit has to run first, since it stores the manager
 * and binds the member list; later refreshes go through CoReload. Both end in UpdateGroupInfo,
 * which redraws everything from groupInfoData. Comment edits are sent from here, while settings,
 * applications and icons have pages of their own, which get their data through a cookie.
 */
#include "game/guild/info/MainGroupInfoLayout.h"

#include "engine/controls/InputField.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/GuildData.h"
#include "game/guild/info/MainGroupInfoMember.h"
#include "game/guild/requests/GroupRequestPages.h"
#include "game/guild/settings/MainGroupIconList.h"
#include "game/guild/settings/MainGroupSetting.h"
#include "game/model/BasePageParam.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/party/windows/PartySlot.h"
#include "game/social/common/PlayerPictures.h"
#include "game/social/common/PlayerText.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/Requests.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainGroupInfoLayout)

namespace {

constexpr int MAX_COMMENT_TEXT = 12;
constexpr int MAX_COMMENT_LINE_COUNT = 2;

} // namespace

TaskOf<GroupConst> MainGroupInfoLayout::CoInit(int groupId, Ref<MainManager> manager)
{
    // Stored before the first await, because UpdateGroupInfo draws the icon and calls the page
    // through it.
    mainManager = manager;
    TakeOnlyWords(*commentInputField, MAX_COMMENT_TEXT);
    // Bound once; later fetches assign groupInfoData anew and only call Refresh.
    members->Bind<MainGroupInfoMember>(groupInfoData.memberList,
        [this](MainGroupInfoMember& row, const GroupMemberInfoData& member) { row.UpdateMember(member, *this); });
    const GroupConst result = co_await SendGroupGet(groupId);
    UpdateGroupInfo(0);
    co_return result;
}

TaskOf<GroupConst> MainGroupInfoLayout::SendGroupGet(int groupId)
{
    // Id 0 means no guild, so the placeholder answers as a success without a request. A reload
    // while the placeholder is shown takes this path too.
    if (groupId == 0) {
        groupInfoData = GroupInfoData::Placeholder();
        co_return GroupConst::SUCCESS;
    }
    const auto reply = co_await AskServer(ForGroup<SendGuildGet>(groupId));
    // A refusal also replaces the old record, so no details or role of the former guild stay on
    // screen.
    groupInfoData = reply->responseResult == GroupConst::SUCCESS ? reply->infoData : GroupInfoData::Placeholder();
    co_return reply->responseResult;
}

Task MainGroupInfoLayout::CoReload()
{
    // The id is passed by value, since the fetch overwrites groupInfoData, from which it is read.
    const GroupConst result = co_await SendGroupGet(groupInfoData.groupId);
    UpdateGroupInfo({});
    // Judged only after the redraw, so the screen already matches the fetched state while this is
    // awaited.
    co_await CoJudgeGroup(result);
    if (result == GroupConst::DISBANDED)
        mainManager->main->SetPage(SubPage::GroupHome, {}, FadeType::Page);
}

void MainGroupInfoLayout::UpdateGroupInfo(std::optional<float> scrollPosition)
{
    const GroupInfoData& group = groupInfoData;
    groupNameText->text = OneLine(group.groupName);
    ShowFace(*icon, *mainManager, group.groupIconId, group.groupIconCategory);
    userCountText->text = fmt::format("{}/{}人", group.groupUserCount, group.groupUserMaxCount);
    masterUserNameText->text = OneLine(group.groupLeaderUserName);
    DrawComment();
    DrawPlayStyle();
    members->Refresh(scrollPosition);
    FitToRole();
    // Comes last, so that what it calls finds the new record in Group() and the drawing done.
    mainManager->main->CallFunction();
}

void MainGroupInfoLayout::DrawComment()
{
    // Takes the stored comment, not the typed one, which is how a refused edit is undone.
    Rewrite(*commentInputField, groupInfoData.comment);
    KeepLines(*commentInputField, MAX_COMMENT_LINE_COUNT);
}

void MainGroupInfoLayout::DrawPlayStyle()
{
    // The position in this array picks the text: playStyleId2 goes to playStyleTexts[1]. The
    // vector needs three entries, as at() throws beyond its end.
    const std::array ids{groupInfoData.playStyleId1, groupInfoData.playStyleId2, groupInfoData.playStyleId3};
    for (size_t kind = 0; kind < ids.size(); ++kind)
        playStyleTexts.at(kind)->text = Tables().GetGuildData_playstyleDataTable().At(ids[kind]).name;
    playStyleApprovalText->text = groupInfoData.isApproval ? "自動承認" : "手動承認";
}

void MainGroupInfoLayout::FitToRole()
{
    const GroupInfoData& group = groupInfoData;
    // Roles count only inside the viewer's own guild. With myselfState Other, belongs is false, so
    // isMaster and hasPermission are false whatever the record says, and the leave, set and check
    // buttons are all hidden.
    const bool belongs = group.groupId != 0 && group.myselfState != GroupMyselfState::Other;
    const bool isMaster = belongs && group.HasMaster(), hasPermission = belongs && group.HasPermission();
    // Hidden from the master, who has to hand the role on before leaving.
    SetActive(groupLeaveButton, belongs && !isMaster);
    SetActive(groupSetButton, isMaster);
    groupIconButton->SetInteravtable(isMaster);
    SetActive(iconTapMark, isMaster);
    commentInputField->SetInteractable(hasPermission);
    SetActive(commentTapFrameObject, hasPermission);
    SetActive(groupCheckApplyButton, hasPermission);
    SetActive(nowApplyObject, group.isRequestApply);
}

void MainGroupInfoLayout::OnValueChangedCommentInputField()
{
    KeepLines(*commentInputField, MAX_COMMENT_LINE_COUNT);
}

Task MainGroupInfoLayout::OnEndEditCommentInputField()
{
    // The request keeps the text as sent, so typing during the await cannot change what is stored
    // afterwards.
    auto request = ForGroup<SendGuildSetComment>(groupInfoData.groupId);
    request.comment = commentInputField->GetText();

    const GroupConst result = (co_await AskServer(request))->responseResult;
    if (co_await CoJudgeGroup(result))
        groupInfoData.comment = request.comment;
    // Shows the new comment if it was accepted and puts the former one back if not.
    DrawComment();
    // The role shown may be out of date here; the reload runs FitToRole on a fresh record.
    if (result == GroupConst::NOT_ALLOWED)
        co_await CoReload();
}

void MainGroupInfoLayout::OnClickGroupSetButton()
{
    const GroupInfoData& group = groupInfoData;
    Main::SetCookie(MainGroupSetting::Cookie{group.groupId,
        {group.groupName, group.PlayStyleActiveTime(), group.PlayStyleProcess(), group.PlayStylePerson(),
            group.isApproval}});
    GoTo(SubPage::GroupSetting);
}

void MainGroupInfoLayout::OnClickCheckApplyButton()
{
    // MainGroupApplication reads this cookie as it loads, so it has to be set before the page
    // changes.
    Main::SetCookie(MainGroupApplication::Cookie{groupInfoData});
    GoTo(SubPage::GroupApplication);
}

void MainGroupInfoLayout::OnClickGroupIconButton()
{
    Main::SetCookie(
        MainGroupIconList::Cookie{groupInfoData.groupId, groupInfoData.groupIconId, groupInfoData.groupIconCategory});
    GoTo(SubPage::GroupIconList);
}

void MainGroupInfoLayout::GoTo(SubPage id)
{
    PlaySound("OK2");
    mainManager->main->SetPage(id, {}, FadeType::Page);
}

void MainGroupInfoLayout::OnScrollContent()
{
    // Hidden rows are passed over, and OnCloseBalloon leaves rows without an open balloon alone.
    for (MainGroupInfoMember* row : members->Host().AllBelow<MainGroupInfoMember>(Hidden::Skipped))
        row->OnCloseBalloon();
}

} // namespace game
