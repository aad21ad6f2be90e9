/*
 * Lets the player pick a partner unit from the grid and settles the choice with the server. CoLoad
 * takes the present partner into selectUId; a tap on another unit runs CoChoose, which asks, sends
 * the choice, redraws the grid and goes back a page. Exit stores detailUId in a cookie, from which
 * CoLoad can reopen that unit's window.
 */
#include "game/units/MainPartnerSelect.h"

#include "engine/format/Format.h"
#include "engine/scene/Waits.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/units/UnitMessages.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/windows/IconWindow.h"

namespace game {

REGISTER(MainPartnerSelect)

namespace {

constexpr auto FORMAT_WINDOW_MESSAGE = "パートナーを「{0}」に\n変更しますか？";
constexpr auto FORMAT_WINDOW_MESSAGE_SUB =
    "選択されているパートナーユニットが\nプロフィールやフレンドリストに表示されます\n"
    "<color=red>※選択したユニットの成長や戦闘に影響はありません</color>";

} // namespace

Task MainPartnerSelect::CoLoad(PageParam param)
{
    co_await CoLoadUnits({SortPageType::PartnerSelect_Unit});
    windowIcon = co_await mainManager->mainShare->CoCreate<IconWindow>();
    windowIcon->Init(*mainManager);
    selectUId = Share::Get().param.userInfo.partnerUnitUId;
    grid->SetCount(listScrollUnit.size());

    // Zero means that no detail window is to be opened again; on a fresh visit a stored id is
    // ignored.
    const int64_t reopened = Main::EditCookie<Cookie>().detailUniqueId;
    if (param->pageState == PageState::BACK_PAGE && reopened != 0)
        OpenUnitDetail(reopened);
}

void MainPartnerSelect::Exit(PageParam param)
{
    Main::SetCookie(Cookie{detailUId});
    mainManager->mainShare->Release<IconWindow>();
    UnitGridPage::Exit(std::move(param));
}

void MainPartnerSelect::OnClickNode(int index)
{
    if (UnitAt(index).uniqueId != selectUId)
        Run(CoChoose(UnitAt(index)));
}

// The unit is taken by value, as this coroutine goes on after the tap that started it.
Task MainPartnerSelect::CoChoose(EquipUnitParam unit)
{
    Signal<bool> agreed;
    windowIcon->OpenSelect(
        {.title = "確認",
            .message = Format(FORMAT_WINDOW_MESSAGE, Tables().GetUnitListDataTable().At(unit.masterId).unit_name),
            .messageSub = FORMAT_WINDOW_MESSAGE_SUB,
            .icon = std::make_shared<UnitIconParam>(unit),
            .close = false},
        agreed);
    // A refusal ends here, with nothing sent and the page still open.
    if (!co_await agreed)
        co_return;

    SendSetPartner request;
    request.partnerUId = unit.uniqueId;
    // The server's answer, not the requested id, goes into the shared state and then into
    // selectUId, before the redraw.
    selectUId = Share::Get().param.userInfo.partnerUnitUId = (co_await AskServer(request))->partnerUId;
    grid->Redraw();

    co_await CommonDialog().PresetOpenOk("確認", "パートナーを変更しました");
    mainManager->main->SetPageBefore();
}

} // namespace game
