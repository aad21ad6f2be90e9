/*
 * Decides by an icon's type and state what a tap on it leads to. OnClickIcon first records and
 * marks the icon, then goes to the quest panel, shows a message or starts a coroutine that asks
 * the player. The way through a save point is consent, stock check, request, new stock counts and
 * at last the map's own CallMapAPI.
 */
#include "game/labyrinth/map/MainLabyrinthMapIconDetail.h"

#include "engine/format/Format.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/labyrinth/LabyrinthTypeData.h"
#include "game/labyrinth/LabyrinthUtils.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/map/MainLabyrinthMap.h"
#include "game/labyrinth/map/MainLabyrinthMapFloor.h"
#include "game/labyrinth/map/MainLabyrinthMapQuestItem.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/labyrinth/LabyrinthMessages.h"
#include "game/social/common/Confirm.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/icons/ItemIconParam.h"
#include "game/ui/windows/IconWindow.h"

namespace game {
namespace {

using KindParam::Category;

constexpr auto SAVE_FORMAT_MESSAGE =
    "<size=24px>{0}を使用すると次回開催時に\nここから攻略が可能となります。\n使用しますか？</size>";
constexpr auto SAVE_MESSAGE_SUB = "<color=red>※使用したアイテムは消費されます</color>";
constexpr auto SAVE_MESSAGE_CLEAR = "開放済みです";
// {0} is the number needed and {1} the number held, in the order CheckSave passes them.
constexpr auto SAVE_MESSAGE_ERROR = "アイテムが足りません\n\n必要個数: {0}個\n所持数: <color=red>{1}</color>個";
constexpr auto MOVE_FORMAT_MESSAGE = "{0}へ移動しますか？";

// Knows items and materials alone; a toll of another category gets an empty name.
std::string NameOfToll(const ItemInfo& toll)
{
    if (toll.category == Category::Item)
        return Tables().GetItemListDataTable().At(toll.id).name;
    return toll.category == Category::Material ? Tables().GetMaterialListDataTable().At(toll.id).name : "";
}

} // namespace

REGISTER(MainLabyrinthMapIconDetail)

void MainLabyrinthMapIconDetail::OnClickIcon(const MainLabyrinthMapIcon& icon)
{
    using enum LabyrinthIconData::IconType;
    const LabyrinthIconData& row = icon.dbIconData;
    const auto type = row.labyrinth_icon_type;
    // Written before the panel opens, because the panel takes its icon id from here, and the quest
    // start later sends this id to the server.
    Labyrinth::Season().lastLabyrinthIconDataId = row.id;
    map->RememberPosition();
    map->floor->OnTapEffect(row.id);

    // The starting place is marked and remembered, but opens nothing.
    if (type == Begin)
        return;
    // The order counts. Quest and scenario places go on even when not opened, and the message
    // about that is for the rest. What is neither of these nor a save point asks to change the
    // layer. A save point is offered until it is cleared, and its row must list at least one item,
    // as the first is the toll.
    if (type == Quest || type == Scenario)
        map->OnClickQuestIcon(row.icon_target_id);
    else if (icon.isNotOpened())
        Tell(Labyrinth::Utils::MESSAGE_ICON_NO_OPEN);
    else if (type != SavePoint)
        Run(CheckMoveMap(row.name));
    else if (icon.isClear())
        Tell(SAVE_MESSAGE_CLEAR);
    else
        Run(CheckSave(row.id, Tables().GetTable<LabyrinthTypeSaveData>().At(row.icon_target_id).items.front()));
}

// The toll is taken by value, so the coroutine has its own copy while it waits for the player.
Task MainLabyrinthMapIconDetail::CheckSave(int iconId, ItemInfo toll)
{
    if (!co_await OpenUseItemWindow(toll))
        co_return;
    // Checked after the consent and before the request: with a toll of 3 and a stock of 1, the
    // message names both numbers and nothing is sent.
    if (!Utils::HasItem(toll)) {
        Tell(Format(SAVE_MESSAGE_ERROR, toll.num, Utils::GetStockCount(toll.category, toll.id)));
        co_return;
    }
    co_await CallIconSaveAPI(iconId);
    co_await map->CallMapAPI();
}

TaskOf<bool> MainLabyrinthMapIconDetail::OpenUseItemWindow(ItemInfo toll)
{
    // May be null, in which case the window gets a blank ItemIconParam instead.
    const std::shared_ptr<IconParam> icon = TollIcon(toll);
    Signal<bool> agreed;
    map->mainManager->mainShare->Get<IconWindow>()->OpenSelect(
        {.title = Labyrinth::Utils::TITLE,
            .message = Format(SAVE_FORMAT_MESSAGE, NameOfToll(toll)),
            .messageSub = SAVE_MESSAGE_SUB,
            .icon = icon ? icon : std::make_shared<ItemIconParam>(),
            .isUpUIObj = true},
        agreed);
    co_return co_await agreed;
}

Task MainLabyrinthMapIconDetail::CallIconSaveAPI(int iconId)
{
    SendLabyrinthIconSave request;
    request.labyrinthIconDataId = iconId;
    const auto reply = co_await AskServer(request);
    // The reply gives what is left, not what was spent: with 5 held and a stockNum of 2, the count
    // passed on is 2. Entries of which the player holds none are passed over.
    for (const ReceiveLabyrinthIconSave::Item& left : reply->itemList) {
        if (Utils::GetStockCount(left.category, left.id) > 0)
            Utils::SetStockCount(left.category, left.id, left.stockNum);
    }
}

// The name is taken by value too, and a refusal changes nothing.
Task MainLabyrinthMapIconDetail::CheckMoveMap(std::string iconName)
{
    if (co_await CoConfirm(Format(MOVE_FORMAT_MESSAGE, iconName)))
        map->OnChangeMap();
}

} // namespace game
