/*
 * Keeps the sent and the received requests as two tabs and lets the player act on one row or on a
 * whole tab. CoLoad fetches both lists; after that each action asks for confirmation, calls the
 * server, edits the current tab's users and goes through ShowTab. ShowTab rebuilds `shown`, the
 * sorted copy that the list is bound to, together with the counters and the badge. The chosen tab
 * outlives the page in a cookie.
 */
#include "game/social/friends/MainRequestCheck.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/model/BasePageParam.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/social/common/Confirm.h"
#include "game/social/common/PlayerText.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/Requests.h"
#include "game/social/common/UserLists.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/gauges/CountObject.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/Tell.h"
#include "game/ui/sorting/PageSort.h"
#include "game/ui/sorting/SocialSorts.h"
#include "game/ui/sorting/SortPageType.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainRequestCheck)

namespace {

// The upper number of the counter on both tabs; the lists are not cut to it here.
constexpr int MAX_REQUESTS = 30;

constexpr auto CANCEL_CHECK_FORMAT = "{0}さんへのフレンド申請を\n取り消しますか？";
constexpr auto CANCELED_FORMAT = "{0}さんへのフレンド申請を\n取り消しました";
constexpr auto REPLY_CHECK_FORMAT = "{0}の\nフレンド申請を承認しますか？";
constexpr auto REPLY_APPROVAL_FORMAT = "{0}を\nフレンドリストに追加しました";
constexpr auto REPLY_DENIAL_FORMAT = "{0}の\nフレンド申請を拒否しました";

using enum FriendNetParam::Response;

TaskOf<UserBanners> CoFetch(SendFriendList::ListType type)
{
    SendFriendList request;
    request.type = type;
    co_return BannersOf((co_await AskServer(request))->listUser);
}

} // namespace

Task MainRequestCheck::CoLoad(PageParam param)
{
    // Coming back from a later page, such as a profile, restores the tab that Exit saved; any
    // other entry starts on the sent requests.
    const bool cameBack = param->pageState == PageState::BACK_PAGE;
    typeRequestCheck = cameBack ? Main::EditCookie<Cookie>().typeRequest : RequestType::APPLYING;
    tabs->ChangeButtonFlag(static_cast<int>(typeRequestCheck), false);
    // The tab is looked up at the moment of the tap, so this one binding serves both: a tap
    // withdraws on the sent tab and answers on the received one. The second callback opens the
    // profile.
    BindUsers(
        *list, *mainManager, shown,
        [this](const UserBannerParam& user) { Run(IsSentTab() ? CoCancel(user) : CoAnswer(user)); },
        [this](const UserBannerParam& user) { OpenProfile(*mainManager, user.userId); });

    co_await sort->CoInit(mainManager, {SortPageType::RequestCheck_User});
    // Both lists are needed whichever tab is open, because the badge counts the received requests.
    // Assigning a whole Tab also puts its scroll position back to 0.
    applying = {co_await CoFetch(SendFriendList::ListType::APPLYING)};
    approval = {co_await CoFetch(SendFriendList::ListType::APPROVAL_PENDING)};
    ShowTab(0);
}

void MainRequestCheck::Exit(PageParam param)
{
    Main::SetCookie(Cookie{typeRequestCheck});
    LoadingPage::Exit(std::move(param));
}

void MainRequestCheck::ShowTab(std::optional<float> position)
{
    // `users` stays as received, so a new sort order starts from the same data each time.
    shown = SortedUsers(CurrentTab().users, sort->Settings<UserSort>());
    list->SetEmptyText(IsSentTab() ? "フレンド申請はありません" : "承認できる申請はありません");
    list->Refresh(position);
    countObject->titleText->text = IsSentTab() ? "　申請中" : "承認待ち";
    countObject->Set(static_cast<int>(shown.size()), MAX_REQUESTS);
    deleteAll->SetInteravtable(!shown.empty());

    // Counted from `approval` even on the sent tab. With none left, the number's parent object is
    // hidden and the footer is given 0.
    const int received = static_cast<int>(approval.users.size());
    textApplyingBatch->text = std::to_string(received);
    SetActive(textApplyingBatch->Host().Parent(), received > 0);
    mainManager->footer->SetCountMenuBadge(received);
}

void MainRequestCheck::OnChangeTab()
{
    // Has to come before the type changes, since CurrentTab follows typeRequestCheck; otherwise
    // the old tab's position would be stored in the new one.
    CurrentTab().scrollPosition = list->GetScrollPosition();
    typeRequestCheck = static_cast<RequestType>(tabs->GetTrueNum());
    ShowTab(CurrentTab().scrollPosition);
}

// Takes the user by value because the coroutine outlives the tap: while it waits, `shown` may be
// rebuilt and a reference into it would dangle. CoAnswer does the same.
Task MainRequestCheck::CoCancel(UserBannerParam user)
{
    if (!co_await CoConfirm(Format(CANCEL_CHECK_FORMAT, Named(user.name))))
        co_return;
    const auto reply = co_await AskServer(ForUser<SendFriendCancel>(user.userId));
    // Both extra codes mean that the other player has already decided, so the row goes although
    // nothing was withdrawn.
    Conclude(user, reply->response, CANCELED_FORMAT, {ALREADY_ALLOW, ALREADY_DENY});
}

Task MainRequestCheck::CoAnswer(UserBannerParam user)
{
    const ButtonResultID pressed =
        co_await CommonDialog().PresetOpenDenialAdmit("確認", Format(REPLY_CHECK_FORMAT, Named(user.name)));
    // Button 2 approves and button 1 refuses; any other result leaves the request open and sends
    // nothing.
    if (pressed == ButtonResultID::BUTTON_2) {
        const auto reply = co_await AskServer(ForUser<SendFriendAllow>(user.userId));
        Conclude(user, reply->response, REPLY_APPROVAL_FORMAT, {NOT_APPLY});
    } else if (pressed == ButtonResultID::BUTTON_1) {
        const auto reply = co_await AskServer(ForUser<SendFriendDeny>(user.userId));
        Conclude(user, reply->response, REPLY_DENIAL_FORMAT);
    }
}

void MainRequestCheck::Conclude(const UserBannerParam& user, FriendNetParam::Response response,
    const char* successFormat, std::initializer_list<FriendNetParam::Response> gone)
{
    Tell(Format(response == SUCCESS ? successFormat : FriendNetParamExt::DialogDesc(response), Named(user.name)));
    // Approving a request that yields NOT_APPLY shows that code's own text, yet still removes the
    // row. A code outside `gone` keeps the row for another try. Refusing passes no such codes, so
    // there only SUCCESS removes it.
    if (response == SUCCESS || std::ranges::count(gone, response) > 0)
        std::erase_if(CurrentTab().users, [&](const UserBannerParam& each) { return each.userId == user.userId; });
    ShowTab();
}

Task MainRequestCheck::onClickFriendDeleteAll()
{
    const char* kind = IsSentTab() ? "申請中" : "承認待ち";
    if (!co_await CoConfirm(
            fmt::format("{}件の{}のフレンド申請を\n一括削除します\nよろしいですか？", shown.size(), kind)))
        co_return;
    SendFriendDeleteAll request;
    request.type =
        IsSentTab() ? SendFriendDeleteAll::ListType::APPLYING : SendFriendDeleteAll::ListType::APPROVAL_PENDING;
    co_await AskServer(request);
    // The tab is emptied here rather than fetched again. ShowTab then finds no rows and disables
    // the delete button, and after the received tab was cleared the badge falls to 0 as well.
    CurrentTab() = {};
    ShowTab(0);
}

} // namespace game
