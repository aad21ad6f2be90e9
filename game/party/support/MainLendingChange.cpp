/*
 * Shows the player's summons in a grid and lends the one that is tapped. CoInit binds the grid,
 * waits for the sort settings, fills the list and only then creates the detail window. A tap runs
 * CoLend, which asks the server, stores its answer, confirms in a window and goes back a page; a
 * press opens the details instead. The cookie carries the lending place and, across a visit to
 * another page, the summon whose details were open.
 */
#include "game/party/support/MainLendingChange.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/SummonListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/units/PartyMessages.h"
#include "game/party/edit/SummonChoices.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/PageJumps.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/CharaSorts.h"
#include "game/ui/sorting/PageSort.h"
#include "game/ui/windows/IconWindow.h"
#include "game/units/detail/SummonDetailWindow.h"

namespace game {
namespace {

constexpr auto SORT_PLACE = SortPageType::LendingChange_Summon;
constexpr auto FORMAT_WINDOW_MESSAGE = "サポート神獣を「{0}」に\n変更しました";
constexpr auto FORMAT_WINDOW_MESSAGE_SUB = "選択された神獣が他プレイヤーの\nサポート神獣として戦闘に参加します";

} // namespace

REGISTER(MainLendingChange)

void MainLendingChange::Init(PageParam param)
{
    InitStaging();
    Run(CoInit(std::move(param)));
}

Task MainLendingChange::CoInit(PageParam param)
{
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell.itemIndex, cell.Chara()); },
            .onClick = [this](int index) { Run(CoLend(listLendScroll.at(index))); },
            .onPress = [this](int index) { OpenDetail(listLendScroll.at(index).masterId); }});
    co_await sort->CoInit(mainManager, {SORT_PLACE});
    ShowSummons();

    co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();
    // The exchange clears the id, so the details reopen once and not on each later entry. The
    // window must have been created by now, as OpenDetail fetches it from mainShare.
    if (const int lookedAt = std::exchange(Main::EditCookie<Cookie>().detailSummonMId, 0))
        OpenDetail(lookedAt);
    BasePageStagind::Init(param);
}

void MainLendingChange::ShowSummons()
{
    // The grid's callbacks index into this list, so it is replaced before the grid is told the new
    // count.
    listLendScroll = SummonChoices(sort->Settings<SummonSort>());
    // All lending places are searched, the one being changed included, so its present summon is
    // dark too.
    for (SummonIconParam& summon : listLendScroll)
        summon.flagDark = std::ranges::count(Share::Get().param.userInfo.lendingsId, summon.masterId) != 0;
    grid->SetCount(listLendScroll.size(), 0);
    grid->SayEmpty(listLendScroll.empty(), WhyNoSummons());
}

void MainLendingChange::DrawCell(int index, CharaIcon& icon) const
{
    const SummonIconParam& summon = listLendScroll.at(index);
    icon.UpdateIcon(summon);
    icon.SetFrontInfo(summon.flagDark ? CharaIcon::FrontInfo::EDIT : CharaIcon::FrontInfo::NONE);
}

// The summon is taken by value because the coroutine goes on after the tap, while ShowSummons may
// replace the list that it came from.
Task MainLendingChange::CoLend(SummonIconParam summon)
{
    // A summon that is lent already can't be given a second place; the tap does nothing.
    if (summon.flagDark)
        co_return;
    // Lives until the coroutine ends, and so spans the server call and the creation of the window.
    const TouchHold hold;
    PlaySound("OK2");
    UserInfo& user = Share::Get().param.userInfo;
    SendBeastLend request;
    // The request carries the whole list with one place exchanged: from 5, 7, 0 and lendId 1,
    // choosing summon 9 sends 5, 9, 0. A lendId outside the list throws before anything is sent.
    request.lendIds = user.lendingsId;
    request.lendIds.at(Main::EditCookie<Cookie>().lendId) = summon.masterId;
    // What is stored is the list in the reply, not the one that was asked for.
    user.SetLendingSummon((co_await AskServer(request))->lendsId);

    const Ref<IconWindow> window = co_await mainManager->mainShare->CoCreate<IconWindow>();
    const std::string& name = Tables().GetSummonListDataTable().At(summon.masterId).summon_name;
    window->Init(*mainManager);
    window->OpenCheck({.title = Common::COMMON_TITLE,
                          .message = fmt::format(FORMAT_WINDOW_MESSAGE, name),
                          .messageSub = FORMAT_WINDOW_MESSAGE_SUB,
                          .icon = std::make_shared<SummonIconParam>(summon)},
        Guard(this, [this] { mainManager->main->SetPageBefore(); }));
}

void MainLendingChange::OpenDetail(int masterId)
{
    const auto transSummonDetail = [this](int masterId, SummonDetailTransition type) {
        // Written before the page changes, for CoInit to find when the player returns.
        Main::EditCookie<Cookie>().detailSummonMId = masterId;
        Utils::TransPageBySummonDetail(*mainManager, masterId, type);
    };
    mainManager->mainShare->Get<SummonDetailWindow>()->OpenSummonDetailWindow(
        masterId, *mainManager, {}, Guard(this, transSummonDetail));
}

void MainLendingChange::Exit(PageParam param)
{
    mainManager->mainShare->Release<IconWindow>();
    BasePageStagind::Exit(std::move(param));
}

} // namespace game
