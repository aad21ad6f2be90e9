/*
 * Lists the supports that can be taken into battle, narrowed by element and by friendship, and
 * stores the chosen one in the party before going on to the page named in the cookie. The
 * candidates come from the server, from the cookie on a return, or from prepared data in the
 * tutorial, and UpdateItem derives the visible list from them. The element is remembered for each
 * support type, while the friendship filter is kept in the save file. On the way out of a union
 * battle CoCheckExit also looks after the player's seat in the room.
 */
#include "game/party/support/MainSupportSummonSelect.h"

#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/master/Common.h"
#include "game/help/HelpWindow.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RoomMessages.h"
#include "game/net/messages/units/PartyMessages.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "game/units/detail/SummonDetailWindow.h"

namespace game {
namespace {

using Cookie = SupportSummonSelectCookie;
using Element = ElementParam::Element;

// The filter is stored as a number from 0 to 3 and cast to FriendShip, so the two must be changed
// together.
constexpr int FILTER_COUNT = 4;

struct SupportSummonSelectElementCookie {
    static constexpr auto KEY = "_SupportSummonSelect_Element__Cookie";
    std::map<SupportType, Element> elements;
};

// Keeps the answer of the server, so that coming back to the page shows the same candidates
// without a new request.
struct SupportListCookie {
    static constexpr auto KEY = "_SupportListCookie__Cookie";
    SupportCandidates saveList;
};

// The first use for a support type enters ALL_ELEMENTS; later ones find what is there. The result
// refers into the cookie, so that Exit can assign through it.
Element& RememberedElement()
{
    auto& elements = Main::EditCookie<SupportSummonSelectElementCookie>().elements;
    return elements.try_emplace(Cookie::Get().type, SupportCandidates::ALL_ELEMENTS).first->second;
}

SupportCandidates& Candidates()
{
    return Main::EditCookie<SupportListCookie>().saveList;
}

int SavedFilter()
{
    // Keeps a stored number outside the range from becoming a filter that doesn't exist: 7 is read
    // as 3, and -1 as 0.
    return std::clamp(Share::Get().save.GetReserveInt(Save::ReserveIntIndex::SupportSummonFilter), 0, FILTER_COUNT - 1);
}

} // namespace

REGISTER(MainSupportSummonSelect)

void MainSupportSummonSelect::Init(PageParam param)
{
    InitStaging(Cookie::Get().bg);
    Run(CoInit(std::move(param)));
}

Task MainSupportSummonSelect::CoInit(PageParam param)
{
    MakeRoomForFooter(Cookie::Get().type != SupportType::UNION);
    FilterIcon(static_cast<FriendShip>(SavedFilter()));
    // The toggle must be set before UpdateItem, which reads the element back from it.
    toggle->ChangeButtonFlag(ToInt(RememberedElement()), false);
    co_await CoGetSupportList(param->pageState == PageState::BACK_PAGE);
    UpdateItem();
    windowSummonDetail = co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();

    // In the tutorial the coroutine goes on after the page has opened, and CoTutorial starts only
    // when CoInitEnd is done.
    if (!Utils::IsTutorialQuestPart()) {
        BasePageStagind::Init(param);
        co_return;
    }
    co_await CoInitEnd(param);
    co_await CoTutorial();
}

Task MainSupportSummonSelect::CoGetSupportList(bool cameBack)
{
    using namespace TutorialDummyServer;
    const Element enemy = Cookie::Get().enemyElement;
    // Tested first, so the tutorial uses its prepared list on a return as well and never asks the
    // server.
    if (Utils::IsTutorialQuestPart()) {
        Candidates() = {GetReceive<ReceiveSupportList>(ID::Qst_SupportList)->data, enemy};
    } else if (!cameBack || !Main::GetCookie<SupportListCookie>()) {
        SendSupportList request;
        request.questType = Cookie::Get().type;
        const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
        Candidates() = {reply->data, enemy};
    }
}

// Each step waits for its signal before the next is enabled, so speech, help and focus come one
// after the other.
Task MainSupportSummonSelect::CoTutorial()
{
    Signal spoken, read, tapped;
    mainManager->tutorialSerif->Enable(TutorialSerif::Part::SupportSelect_1, spoken);
    co_await spoken;
    mainManager->tutorialHelp->CatIdZeroOpen("サポート神獣", read);
    co_await read;
    mainManager->tutorialFocus->Enable("SupportSelect", tapped);
    co_await tapped;
    // The remembered filters may hide every support, and then a random one is taken from the full
    // list. The tutorial's data must therefore hold at least one.
    GotoNextPage(shown.empty() ? *Candidates().RandomSupport() : shown.front());
}

void MainSupportSummonSelect::MakeRoomForFooter(bool hasFooter)
{
    mainManager->main->ShowFrame(true, hasFooter);
    // Without a footer the list grows by its height and shifts by half of that, so with a centred
    // pivot one edge stays where it was. A footerHeight of 100 gives a size of 100 and a position
    // of -50.
    obj->size.y = hasFooter ? 0 : footerHeight;
    obj->anchoredPosition.y = -obj->size.y / 2;
}

void MainSupportSummonSelect::UpdateItem()
{
    // The friendship is read from the save and not from a parameter, so a new filter has to be
    // saved before this is called.
    shown = Candidates().ListSupportParam(
        static_cast<Element>(toggle->GetTrueNum()), static_cast<FriendShip>(SavedFilter()));
    list->SetItemCount(static_cast<int>(shown.size()), 0);
    list->PlayRise();
}

void MainSupportSummonSelect::OnClickFilterButton()
{
    PlaySound("OK2");
    // Steps round in a circle: after 3 comes 0.
    const int filter = (SavedFilter() + 1) % FILTER_COUNT;
    Share::Get().save.SetReserveInt(Save::ReserveIntIndex::SupportSummonFilter, filter);
    Share::Get().FileSave();
    FilterIcon(static_cast<FriendShip>(filter));
    UpdateItem();
}

void MainSupportSummonSelect::FilterIcon(FriendShip filter)
{
    SetActive(change, filter == FriendShip::OTHERS);
    SetActive(groupRoot, filter != FriendShip::OTHERS);
    // The marks are tested by exclusion: FRIEND leaves only the friend mark, GROUP only the group
    // mark, and a filter that is neither leaves both on.
    SetActive(friendMark, filter != FriendShip::GROUP);
    SetActive(groupMark, filter != FriendShip::FRIEND);
}

void MainSupportSummonSelect::GotoNextPage(const SupportParam& chosen)
{
    PlaySound("OK2");
    // Stored before the page changes, so that the next page finds the party complete.
    Share::Get().param.party.support = chosen.AsSupport();
    const Cookie& cookie = Cookie::Get();
    mainManager->main->SetPage(
        cookie.id, {}, cookie.fade, cookie.isHistory ? Main::HistoryType::Add : Main::HistoryType::None);
}

void MainSupportSummonSelect::OpenDetailWindow(const SummonIconParam& summon)
{
    windowSummonDetail->OpenNotHaveSummonDetailWindow(summon.masterId, *mainManager, summon.arousal, {});
}

// Nothing happens unless the status of the room has been called for. After that there are three
// ways out: the room is over and a dialog takes the player to the union's top page; the player
// leaves for a page other than the room and gives up the seat; or the room goes on and the session
// is kept.
Task MainSupportSummonSelect::CoCheckExit(PageParam param)
{
    using enum UnionBattle::InRoomStatus;
    state = State::FinishInit;
    MainUnion& room = MainUnion::Get(*mainManager->main);
    if (!room.IsCalledStatusAPI())
        co_return;

    // Any status but these two means that the room is over. TIME_OUT only changes the reason given
    // in the dialog.
    if (room.roomStatus != ACCEPTING && room.roomStatus != STARTED) {
        state = State::PageLocked;
        OpenDialogUnion(room.roomStatus == TIME_OUT);
    } else if (Cookie::Get().uSessionId != 0 && param->nextPageId != SubPage::UnionBattleRoom) {
        co_await CoUnionNet(Cookie::Get().uSessionId);
    } else {
        co_return;
    }
    // Reached when the room is over or has been left. With the session at 0 a later exit can't ask
    // to leave it again.
    Cookie::Get().uSessionId = 0;
    room.FinishStatusAPI();
}

void MainSupportSummonSelect::OpenDialogUnion(bool isTimeOut)
{
    const auto toUnionTop = [this] { mainManager->main->SetPage(SubPage::UnionBattleHome, {}, FadeType::Page); };
    CommonDialog().PresetOpenOk(Common::COMMON_TITLE,
        fmt::format("{}\n討伐トップ画面に戻ります", isTimeOut ? "討伐期間が過ぎたため" : "ルームが解散されました"),
        {.onClosed = Guard(this, toUnionTop)});
}

// The server lets a member go only after a support has been named, if there is any to name. Neither waits for a new
// day's login: the room would keep its seat.
Task MainSupportSummonSelect::CoUnionNet(int64_t sessionId)
{
    // Null when there are no candidates; the naming is then skipped and the request to leave goes
    // out at once.
    if (const SupportParam* any = Candidates().RandomSupport()) {
        SendUnionRoomSetSupport naming;
        naming.sessionId = sessionId;
        naming.support = any->AsSupport();
        const auto reply = co_await AskServer(naming, Network::MasterDataOnlyFlag);
        // The support was named only to satisfy the server, so the party doesn't keep one,
        // whatever the result.
        Share::Get().param.party.ClearSupport();
        // Without a successful naming the request to leave isn't sent.
        if (reply->result != UnionBattle::EntryResult::SUCCESS)
            co_return;
    }
    SendUnionRoomLeave leaving;
    leaving.sessionId = sessionId;
    co_await AskServer(leaving, Network::CheckNoneFlags);
    // Cleared only after the server has answered the request to leave.
    MainUnion::Get(*mainManager->main).roomData.sessionId = 0;
}

void MainSupportSummonSelect::Exit(PageParam param)
{
    // Stored under the current support type, for CoInit to set the toggle by on the next visit.
    RememberedElement() = static_cast<Element>(toggle->GetTrueNum());
    BasePageStagind::Exit(std::move(param));
}

} // namespace game
