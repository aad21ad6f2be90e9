/*
 * Shows one profile at a time and moves between profiles and other pages without losing the way
 * back. Init starts CoInit, which creates the detail windows and lets CoLoad fetch and draw either
 * the requested user or the last visit from the cookie's stack. CoHop calls the same CoLoad behind
 * a fade to change profile within the page. The handlers read proParam, the last reply, and visit,
 * the record that PushVisit saves on departure.
 */
#include "game/social/profile/MainUserProfile.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/StringExtension.h"
#include "game/core/tasks/Fade.h"
#include "game/core/utils/Durations.h"
#include "game/guild/requests/MainGroupInvitationWindow.h"
#include "game/model/OtherUnitInfo.h"
#include "game/model/SupportList.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/party/windows/PartySlot.h"
#include "game/social/common/Confirm.h"
#include "game/social/common/PlayerPictures.h"
#include "game/social/common/PlayerText.h"
#include "game/social/common/Requests.h"
#include "game/social/profile/MainSendProfileWindow.h"
#include "game/social/profile/ProfileViews.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/PageJumps.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/page_inputs/LendingChangeInput.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"
#include "game/ui/page_inputs/UserProfileParam.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

REGISTER(MainUserProfile)

namespace {

constexpr auto RELEASE_FORMAT = "{0}の\nフレンド登録を解除しますか？";
constexpr auto RELEASE_RESULT_FORMAT = "{0}の\nフレンド登録を解除しました";

std::vector<MainUserProfile::History>& Visits()
{
    return Main::EditCookie<MainUserProfile::Cookie>().listHistory;
}

// Whose way back would lead into a room that has been left.
bool IsGuestChoosingSupport(Main& main, SubPage before)
{
    return before == SubPage::SupportSummonSelect && SupportSummonSelectCookie::Get().type == SupportType::UNION
        && !MainUnion::Get(main).myself.IsHost();
}

} // namespace

void MainUserProfile::Init(PageParam param)
{
    InitStaging("bac_028_01");
    RaiseUpper();
    beforePageId = param->beforePageId;
    isBack = false;
    // A fresh entry with no profile in the page history starts a new trail. If one is in the
    // history, its visits are kept, since the player can still go back to them.
    if (param->pageState == PageState::NEXT_PAGE
        && std::ranges::count(mainManager->main->GetHistory(), SubPage::UserProfile) == 0)
        Visits().clear();
    Run(CoInit(std::move(param)));
}

Task MainUserProfile::CoInit(PageParam param)
{
    detailSummon = co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();
    detailUnit = co_await UnitDetailWindow::CoCreate(mainManager);

    const auto wanted = param->Or<UserProfileParam>();
    // Only a return by going back restores a visit. A forward entry uses its parameter even when
    // the stack still holds older visits.
    const bool restores = param->pageState == PageState::BACK_PAGE && !Visits().empty();
    co_await CoLoad(restores ? PopVisit() : History{wanted.userId, wanted.isApplicable});
    BasePageStagind::Init(param);
}

Task MainUserProfile::CoLoad(History wanted)
{
    // Only the user and isApplicable are taken over. The detail ids fall back to 0, or a later
    // departure would save them again and reopen a window the player did not leave through; wanted
    // still holds them for the end of this method.
    visit = {wanted.userId, wanted.isApplicable};
    proParam = co_await AskServer(ForUser<SendProfileGet>(visit.userId));
    // The tab has to be set before SetUserParam, because drawing the lending panel shows the
    // summon of the selected tab.
    lending->tabs->ChangeButtonFlag(wanted.lendTabId, false);
    SetUserParam();
    if (wanted.detailUId != 0)
        OpenOwnUnit(wanted.detailUId);
    else if (wanted.detailSummonMId != 0)
        OpenOwnSummon(wanted.detailSummonMId);
}

void MainUserProfile::Exit(PageParam param)
{
    // Going back ends this visit, so it is not saved. Any other departure saves it, to be restored
    // on return.
    if (!isBack)
        PushVisit(false);
    LowerUpper();
    BasePageStagind::Exit(std::move(param));
}

void MainUserProfile::Function(std::any param)
{
    // The pointer form of any_cast yields null for a parameter of another type, which is then
    // ignored instead of throwing.
    const auto* wanted = std::any_cast<std::shared_ptr<UserProfileParam>>(&param);
    // proParam is null until the first reply, and IsMySelf dereferences it, so it must be tested
    // first. On the own profile the request is ignored.
    if (!wanted || !proParam || IsMySelf())
        return;
    PushVisit(true);
    Run(CoHop({(*wanted)->userId, (*wanted)->isApplicable}));
}

Task MainUserProfile::CoHop(History wanted)
{
    // Lives until the coroutine ends, so it spans both fades and the request between them.
    const TouchHold hold;
    const Ref<Fade> fade = mainManager->main->fadePage;
    Signal dark, clear;
    fade->Out(dark);
    // Waiting for the dark screen hides the redraw, and the fade back in starts only after CoLoad
    // has finished.
    co_await dark;
    co_await CoLoad(wanted);
    fade->In(clear);
    co_await clear;
}

void MainUserProfile::PushVisit(bool inPage)
{
    // The tab is read at departure because visit does not follow the player's tab changes.
    visit.lendTabId = lending->tabs->GetTrueNum();
    visit.inPage = inPage;
    Visits().push_back(visit);
}

MainUserProfile::History MainUserProfile::PopVisit()
{
    // back on an empty vector is undefined, so both callers test Visits for emptiness first.
    const History last = Visits().back();
    Visits().pop_back();
    return last;
}

void MainUserProfile::OnClickBack()
{
    PlaySound("WindowClose");
    // A visit left by a hop is reloaded in place; one left for another page stays for CoInit to
    // pop. From X, a hop to the own profile stacks [X, inPage], and going on to the title page
    // adds [own, not inPage]. Coming back pops the own visit, the next back hops to X, and one
    // more leaves the page.
    if (!Visits().empty() && Visits().back().inPage) {
        Run(CoHop(PopVisit()));
        return;
    }
    // Set before the page changes, so that Exit does not push the visit being closed.
    isBack = true;
    Main& main = *mainManager->main;
    if (IsGuestChoosingSupport(main, beforePageId))
        main.SetPage(SubPage::UnionBattleHome, {}, FadeType::Page);
    else if (main.IsSetPageBefore())
        main.SetPageBefore(FadeType::Page);
    else
        main.SetPage(SubPage::MypageHome, {}, FadeType::Page);
}

bool MainUserProfile::IsMySelf() const
{
    return proParam->relevance == Relevance::MYSELF;
}

void MainUserProfile::SetUserParam()
{
    const ReceiveProfileGet& profile = *proParam;
    ShowFace(*iconPartner, *mainManager, profile.partner.unitMId);
    ShowDegree(*rawimageDegree, profile.degreeId, *textDegree, profile.degreeVal);
    party->Draw(profile, *mainManager);
    lending->Draw(profile, *mainManager);
    textUserId->text = GroupedId(profile.userId);
    textUserName->text = OneLine(profile.name);
    textUserRank->text = std::to_string(profile.rank);
    textComment->text = StringExtension::HalfSpaceReplaceNoBreak(
        OneLine(profile.comment, MainSendProfileWindow::COMMENT_MAX_LENGTH));
    textLastLogin->text = Utils::GetCurrentTimeDifferenceUnix(profile.lastLogin);
    ChangeRelevanceUI();
}

void MainUserProfile::ChangeRelevanceUI()
{
    const Relevance relevance = proParam->relevance;
    for (const Ref<Object>& control : ownControls)
        SetActive(control, IsMySelf());
    SetActive(objLastLogin, !IsMySelf());
    // The three friendship buttons exclude one another, as each needs a different relevance. A
    // stranger's profile opened with isApplicable false shows none of them.
    SetActive(objAppliButton, relevance == Relevance::OTHERS && visit.isApplicable);
    SetActive(objApplyingButton, relevance == Relevance::APPLYING);
    SetActive(objReleaseButton, relevance == Relevance::FRIEND);
    SetActive(objGroupInvitationButton, !IsMySelf() && visit.isApplicable);
}

void MainUserProfile::onClickPlayerNameEdit()
{
    // The window has already stored the accepted name in the user info when it calls back, so only
    // the label is left to update.
    windowSend->Open(MainSendProfileWindow::ProfileType::NAME, textUserName->text,
        [this](std::string name) { textUserName->text = std::move(name); });
}

void MainUserProfile::onClickCommentEdit()
{
    windowSend->Open(MainSendProfileWindow::ProfileType::COMMENT, textComment->text,
        [this](std::string comment) { textComment->text = std::move(comment); });
}

void MainUserProfile::onClickUSerID()
{
    CopyId(proParam->userId, "確認");
}

Task MainUserProfile::onClickAppliButton()
{
    // Declining ends here, before any request is sent.
    if (!co_await CoConfirm(fmt::format("{}に\nフレンド申請を送りますか？", Named(proParam->name))))
        co_return;
    const auto reply = co_await AskServer(ForUser<SendFriendApply>(visit.userId));
    Conclude(reply->response, "{0}に\nフレンド申請を送りました", Relevance::APPLYING);
}

Task MainUserProfile::onClickReleaseButton()
{
    if (!co_await CoConfirm(Format(RELEASE_FORMAT, Named(proParam->name))))
        co_return;
    const auto reply = co_await AskServer(ForUser<SendFriendLeave>(visit.userId));
    Conclude(reply->response, RELEASE_RESULT_FORMAT, Relevance::OTHERS);
}

// Shared end of applying and releasing. Both texts take the player's name as {0}. On success the
// relevance is changed locally instead of fetching the profile again: OTHERS becomes APPLYING, and
// the apply button gives way to the applying one. On failure the relevance stays as it was.
void MainUserProfile::Conclude(FriendNetParam::Response response, const char* successFormat, Relevance after)
{
    const bool isSuccess = response == FriendNetParam::Response::SUCCESS;
    Tell(Format(isSuccess ? successFormat : FriendNetParamExt::DialogDesc(response), Named(proParam->name)));
    if (isSuccess)
        proParam->relevance = after;
    ChangeRelevanceUI();
}

void MainUserProfile::OnClickGroupInvitationWindow()
{
    windowGroupInvitation->Open(*mainManager, visit.userId, proParam);
}

void MainUserProfile::GoTo(SubPage id, FadeType fade)
{
    // These pages edit the player's own data, so the handlers that come through here do nothing on
    // another's profile.
    if (!IsMySelf())
        return;
    PlaySound("OK2");
    mainManager->main->SetPage(id, {}, fade);
}

void MainUserProfile::OnClickLendIcon()
{
    // The cookie is written before the page change, so that the selected tab is already recorded
    // when the next page opens.
    if (IsMySelf())
        Main::SetCookie(LendingChangeInput::Cookie{.lendId = lending->tabs->GetTrueNum()});
    GoTo(SubPage::LendingChange, FadeType::Page);
}

void MainUserProfile::OnPressPartner()
{
    // The own partner is looked up by unique id in the shared state. Another's is rebuilt from the
    // reply, and masterId 0, a unit the tables lack, opens nothing.
    if (IsMySelf())
        OpenOwnUnit(Share::Get().param.userInfo.partnerUnitUId);
    else if (const OtherUnitInfo partner = UnitOf(proParam->partner); partner.masterId != 0)
        detailUnit->OpenUnitDetailWindow(partner);
}

void MainUserProfile::OnPressParty(int slot)
{
    const OtherUnitInfo unit = UnitOf(proParam->party.at(slot));
    if (unit.masterId == 0)
        return;
    // The reply carries no unique ids to open an own unit with, so the id comes from the same slot
    // of the first party in the shared state.
    if (IsMySelf())
        OpenOwnUnit(Share::Get().param.party.edit[0].at(slot));
    else
        detailUnit->OpenUnitDetailWindow(unit);
}

void MainUserProfile::OnPressLend()
{
    // Masterid 0 means that the tab is locked or empty. The arousal is passed on only for another
    // player's summon.
    const auto [masterId, arousal] = lending->Selected();
    if (masterId == 0)
        return;
    if (IsMySelf())
        OpenOwnSummon(masterId);
    else
        detailSummon->OpenNotHaveSummonDetailWindow(masterId, *mainManager, arousal);
}

void MainUserProfile::OpenOwnUnit(int64_t uniqueId)
{
    detailUnit->OpenUnitDetailWindow(uniqueId, {}, Guard(this, [this](int64_t id, UnitDetailTransition type) {
        // The id must be noted before the page changes: Exit then saves it with the visit, and
        // CoLoad reopens this window on return.
        visit.detailUId = id;
        Utils::TransPageByUnitDetail(*mainManager, id, type);
    }));
}

void MainUserProfile::OpenOwnSummon(int masterId)
{
    detailSummon->OpenSummonDetailWindow(
        masterId, *mainManager, {}, Guard(this, [this](int id, SummonDetailTransition type) {
            // Kept apart from detailUId, because CoLoad tells by the nonzero field which of the
            // two windows to reopen.
            visit.detailSummonMId = id;
            Utils::TransPageBySummonDetail(*mainManager, id, type);
        }));
}

} // namespace game
