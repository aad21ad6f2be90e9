/*
 * Runs the achievement page over two views, the challenges and the history, each with its own
 * AchievementLists in `lists`. The cookie behind State() says which view and tab show, and nearly
 * every method reads it, so scroll positions must be saved before it changes. CoLoad marks both
 * views stale, fetches the current one and draws it; the other is fetched when the player switches
 * to it. A receipt asks about overflow, sends the request, shows the reply through RewardPage and
 * loads the tab again.
 */
#include "game/present/achievement/MainAchievement.h"

#include "engine/base/Clock.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/core/state/Trouble.h"
#include "game/device/SocialSDKManager.h"
#include "game/help/HelpWindow.h"
#include "game/net/api/AskServer.h"
#include "game/present/AchievementNotify.h"
#include "game/present/PresentLocal.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/page_inputs/EnhanceInputs.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "game/ui/page_inputs/QuestEventInput.h"
#include "game/ui/page_inputs/UnitSelectInput.h"
#include "game/ui/page_inputs/UserProfileParam.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {
namespace {

using Achievement::AchievementLists;
using namespace Present::Object::PresentLocal;

TaskOf<bool> CoCheckAp(int64_t ap)
{
    // Reaching the ceiling exactly raises no question. With a ceiling of 100 and 60 AP, 40 more
    // pass silently and 41 ask first. Without AP in the reward the model isn't consulted.
    if (ap < 1 || Share::Get().param.userInfo.ap + ap <= Utils::AP_CEILING)
        co_return true;
    Signal<bool> goesOn;
    AskPlayer("APの上限を超えるため\n余剰分は消失します\n受け取りますか？", goesOn);
    co_return co_await goesOn;
}

template <class Send, class SendAll>
Signal<Network::ReplyTo<Send>> AskFor(std::optional<MainAchievement::Tab> only)
{
    // All tabs have a message of their own. Both must bring the same reply type, as the caller
    // reads the list without knowing which was sent.
    if (!only)
        return AskServer(SendAll{});
    Send request;
    request.tabId = *only;
    return AskServer(request);
}

} // namespace

REGISTER(MainAchievement)

MainAchievement::Cookie& MainAchievement::State()
{
    // A reference into the cookie, so what is assigned through State() stays there.
    return Main::EditCookie<Cookie>();
}

void MainAchievement::Init(PageParam param)
{
    InitStaging("std_bg_01", false);
    Run(CoInit(std::move(param)));
}

Task MainAchievement::CoInit(PageParam param)
{
    co_await CoLoad(std::nullopt);
    // Moves to the daily tab only from a main tab with nothing to claim: 0 and 2 switch, 1 and 2
    // stay.
    if (State().tab == Tab::MAIN && Shown().CountClaimable(Tab::MAIN) == 0 && Shown().CountClaimable(Tab::DAILY) > 0)
        ChangeTab(Tab::DAILY);
    // Named with its class on purpose. A plain Init would call this page's own, which starts
    // CoInit over again.
    RewardPage::Init(param);
}

Task MainAchievement::CoReset()
{
    // The beginner tab is asked for as MAIN, the name under which the server lists it.
    co_await CoLoad(AchievementLists::ServerTab(State().tab));
}

Task MainAchievement::CoLoad(std::optional<Tab> only)
{
    const TouchHold hold;
    // The hidden view goes stale too, since a receipt can change both. CoFetch sets the flag again
    // for the view it fills, even when only one tab was asked for.
    for (AchievementLists& view : lists)
        view.isFetched = false;
    ShowTitle();
    co_await CoFetch(State().current, only);
    SetActive(beginnerTab, !Shown()[Tab::BEGINNER].list.empty());
    // Back to the top, because a position saved for the old rows means little for the new ones.
    // ShowTab reads it.
    Shown()[State().tab].scrollPosition = 0;
    ShowTab();
}

Task MainAchievement::CoFetch(Current view, std::optional<Tab> only)
{
    AchievementLists& rows = lists.at(ToInt(view));
    if (view == Current::CHALLENGE)
        rows.SetItemList((co_await AskFor<SendAchievementList, SendAchievementListAll>(only))->list, only);
    else
        rows.SetItemList((co_await AskFor<SendAchievementHistory, SendAchievementHistoryAll>(only))->list, only);
}

void MainAchievement::ShowTitle()
{
    mainManager->header->SetTitle(State().current == Current::CHALLENGE ? "アチーブメント" : "達成履歴");
}

void MainAchievement::ShowTab()
{
    const bool isChallenge = State().current == Current::CHALLENGE;
    ShowTitle();
    textNoneItem->text = isChallenge ? "全て達成済みです" : "達成したアチーブメントはありません";
    SetActive(objChallengeButtons, isChallenge);
    SetActive(objScrollUnderArea, !isChallenge);
    buttonBulk->SetInteravtable(IsBulkButton());
    buttonEXGroup->ChangeButtonFlag(ToInt(State().tab), false);
    for (const Tab tab : ValuesOf<Tab>()) {
        Text& badge = *textCounts.at(ToInt(tab));
        badge.text = std::to_string(Shown().CountClaimable(tab));
        // The badge's parent is switched, so that the number goes together with what surrounds it.
        SetActive(badge.Host().Parent(), Shown().CountClaimable(tab) > 0);
    }
    // The caller decides where the list opens by leaving a position in the tab's data: 0 after a
    // load, the saved one after a change of tab.
    contentScroll->SetItemCount(static_cast<int>(ListItem().size()), Shown()[State().tab].scrollPosition);
    contentScroll->PlayRise();
}

bool MainAchievement::IsBulkButton()
{
    // One achieved reward that is neither unit nor summon is enough, as receive-all leaves those
    // two out. The beginner tab has no receive-all.
    const auto isTaken = [](const Row& row) { return row.flagAchievement && !ExecuteBulkCategory(row.objectType); };
    return State().tab != Tab::BEGINNER && std::ranges::any_of(ListItem(), isTaken);
}

void MainAchievement::OnChangeTab()
{
    ChangeTab(static_cast<Tab>(buttonEXGroup->GetTrueNum()));
}

void MainAchievement::ChangeTab(Tab tab)
{
    // Saved while State().tab still names the tab being left; after the assignment it would land
    // in the new one.
    Shown()[State().tab].scrollPosition = contentScroll->GetScrollPosition();
    State().tab = tab;
    ShowTab();
}

Task MainAchievement::CoChangeCurrent()
{
    PlaySound("OK2");
    Shown()[State().tab].scrollPosition = contentScroll->GetScrollPosition();
    const Current other = State().current == Current::CHALLENGE ? Current::HISTORY : Current::CHALLENGE;
    // The switch waits for the rows, so the old view stays on screen during the fetch and Shown()
    // doesn't turn to a stale list. All tabs are fetched, as the player may go to any of them
    // next.
    if (!lists.at(ToInt(other)).isFetched)
        co_await CoFetch(other, std::nullopt);
    State().current = other;
    if (!Shown()[Tab::BEGINNER].list.empty()) // the page may have opened with the list that has none
        Show(beginnerTab);
    ShowTab();
}

void MainAchievement::OnClickBack()
{
    // The history counts as a layer over the challenges: the first press leads back to them, the
    // next leaves the page.
    if (State().current == Current::HISTORY)
        return OnClick_ChangeCurrent();
    PlaySound("WindowClose");
    mainManager->main->SetPageBefore(FadeType::Page);
}

void MainAchievement::OnClick_OneReceive(const Row& row)
{
    // The task gets a copy of the row, because the reload at its end empties the list in which the
    // original stands.
    Begin(CoReceive({row}, false));
}

Task MainAchievement::CoReceive(std::vector<Row> rows, bool isWholeTab)
{
    using Present::Enum::ReceiveCode;
    PlaySound("OK2");
    int64_t gold = 0, ap = 0;
    // A whole tab may include rows not yet achieved; they don't count. With 3000 gold achieved and
    // 2000 still open, the question is about 3000.
    for (const Row& row : rows) {
        if (row.flagAchievement && row.objectType == KindParam::Category::Gold)
            gold += row.objectNum;
        if (row.flagAchievement && row.objectType == KindParam::Category::AutoItem && Utils::IsApItem(row.objectId))
            ap += row.objectNum;
    }
    // Nothing has been sent yet, so a no costs nothing. After a no to the gold the AP question
    // isn't asked.
    if (!co_await CoCheckGold(gold) || !co_await CoCheckAp(ap))
        co_return;

    SendAchievementReceive request;
    request.receiveCode = isWholeTab ? ReceiveCode::RECEIVE_TAB : ReceiveCode::RECEIVE_ONE;
    // One field with two meanings, told apart by receiveCode: the server's tab or a single
    // achievement. The latter needs at least one row.
    request.receoveCodeId = isWholeTab ? ToInt(AchievementLists::ServerTab(State().tab)) : rows.at(0).achievementId;
    co_await CoShowReply(co_await AskServer(request));
    co_await CoReset();
}

Task MainAchievement::CoChallenge(Row row)
{
    // A limited challenge can run out while the list stands open, so the time is checked at the
    // tap. The reload then brings the list up to date.
    if (row.tab == Tab::LIMITED && row.unixTime < Clock::UnixTime()) {
        co_await Tell("期間が過ぎているため\n挑戦できませんでした");
        co_await CoReset();
        co_return;
    }
    PlaySound("OK2");
    FollowLink(row.link);
}

// Some ids only say how another page is to be opened, and two lead out of the game.
void MainAchievement::FollowLink(SubPage link)
{
    using enum SubPage;
    using Trained = EnhanceSelectInput::ToggleID;
    using Events = QuestEventInput::TypeID;
    Share& share = Share::Get();
    const auto open = [this](SubPage page, PageParam param = {}) {
        mainManager->main->SetPage(page, param, FadeType::Page);
    };
    switch (link) {
    case EnhanceSelect:
    case EnhanceSelect2:
        // Set before the page opens, since both links lead to the same page and only this tells
        // the tabs apart.
        EnhanceSelectInput::SetParam(
            link == EnhanceSelect ? Trained::Chara : Trained::Summon, EnhanceConfirmInput::ToggleID::Lv);
        return open(EnhanceSelect);
    case EvolTree:
        // The tree needs a unit, so the way goes through the selection, and the cookie tells that
        // page where to go next.
        Main::SetCookie(UnitSelectInput::Cookie{.nextId = EvolTree, .fadeType = FadeType::Page});
        return open(UnitSelect);
    case UserProfile: return open(UserProfile, std::make_shared<UserProfileParam>());
    case QuestEvent:
    case QuestEvent2:
        QuestEventInput::SetParam(*mainManager, link == QuestEvent ? Events::EVENT : Events::WEEK_EVENT);
        return open(QuestEvent);
    // The link carries no event of its own; the one now open in the model is stored for the page.
    case RaidMap: MainEvent::Store(share.param.openEventId); return open(EventHome);
    // The notification starts before the player is led out of the game, and nobody waits for it
    // here.
    case Lobi: Run(share.achievementNotify->CoLobiJoin()); return share.social->lobiCommunity.OpenOfficialCommunity();
    case Twitter: Run(share.achievementNotify->CoTwitterFollow()); return share.social->twitter.OpenOfficialAccount();
    default: return open(link);
    }
}

Task MainAchievement::CoOpenHelpWindow(int helpDataId)
{
    // Held until the window has been created and opened, so that repeated taps don't ask for it
    // again.
    const TouchHold hold;
    (co_await mainManager->mainShare->CoCreate<HelpWindow>())->CatIdZeroOpen(helpDataId);
}

} // namespace game
