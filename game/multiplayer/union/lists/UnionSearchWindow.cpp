/*
 * Asks the server for the bosses, lets the player mark open ones and hands the result to the
 * waiting caller. `CoAsk` builds `dataList`, opens the window and then waits for `answer`, which
 * the two ways of closing fulfil. The rows draw from `dataList` and send taps back by index. After
 * the window has closed the list stays in place, so the caller can still read the choice through
 * `SearchUnionIds` and `IsFilter`.
 */
#include "game/multiplayer/union/lists/UnionSearchWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/AtlasAccessor.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Durations.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/UnionData.h"
#include "game/multiplayer/union/UnionViews.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RoomEntryMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(UnionSearchWindow)
REGISTER(UnionSearchWindowNode)

std::string UnionSearchWindow::ParseWaitTimeString(int64_t waitTime)
{
    if (waitTime <= 0)
        return "";
    // Whole days, rounded down: a day and a half reads as 1 day. It also keeps the cast below
    // within the range of an int.
    if (waitTime >= Utils::DAY_SEC)
        return fmt::format("開催まで{}日", waitTime / Utils::DAY_SEC);
    // Adds one minute to the whole minutes: 90 seconds give 2 minutes, and 3599 give 60, shown as
    // one hour without minutes. Since at least one minute results, hours and minutes are never
    // both missing.
    const auto [hours, minutes] = std::div(static_cast<int>(waitTime) / Utils::MINUTE_SEC + 1, 60);
    return "開催まで" + (hours > 0 ? fmt::format("{}時間", hours) : "")
        + (minutes > 0 ? fmt::format("{}分", minutes) : "");
}

TaskOf<bool> UnionSearchWindow::CoAsk(Ref<MainManager> manager)
{
    mainManager = manager;
    const auto reply = co_await AskServer(SendUnionRoomJoinCoopList{});
    // Stored at once, so it stays updated even if the player closes the window without applying a
    // choice.
    Share::Get().param.unionRoom.openUnionIdList = UnionBattle::UnionIdsOf(reply->coopList);
    CreateList(reply->coopList);
    // A fresh signal for this opening; an answer left from the last one would end the wait below
    // at once.
    answer = {};
    Open();
    infinite->SetItemCount(static_cast<int>(dataList.size()), 0);
    co_return co_await answer;
}

void UnionSearchWindow::CreateList(const std::vector<UnionBattle::UnionReceiveJoinInfo>& bosses)
{
    const std::vector<int>& selection = Share::Get().param.unionRoom.selectUnionIdList;
    dataList.clear();
    for (const auto& [unionId, waitTime] : bosses) {
        // A boss that the master data does not know is left out, as it has no place in the order.
        if (const UnionBattleBossListData* boss = Tables().GetUnionBattleBossDataTable().Find(unionId)) {
            // Starts from the stored selection, but a boss that is not open is never marked, even
            // if it is still in the selection.
            dataList.push_back({waitTime, boss->draw_order, UnionBattle::GetEnemyElement(unionId),
                UnionBattle::GetRarity(unionId), unionId, waitTime <= 0 && std::ranges::count(selection, unionId) > 0});
        }
    }
    std::ranges::stable_sort(dataList, {}, [](const Data& data) {
        // False sorts before true, so open bosses come first. Within each group the order is by
        // drawing order, element, rarity and id.
        return std::tuple(!data.IsOpen(), data.order, data.element, data.rarity, data.unionId);
    });
}

std::vector<int> UnionSearchWindow::SearchUnionIds() const
{
    // No test for open bosses is needed: the places that set `isSelect` allow it for open ones
    // alone. The ids come in the order shown.
    std::vector<int> ids;
    for (const Data& data : dataList) {
        if (data.isSelect)
            ids.push_back(data.unionId);
    }
    return ids;
}

bool UnionSearchWindow::IsFilter() const
{
    // With A and B open and C not, marking A and B gives false, marking A alone gives true, and
    // marking nothing gives true as well.
    return std::ranges::any_of(dataList, [](const Data& data) { return data.IsOpen() && !data.isSelect; });
}

void UnionSearchWindow::OnSelectData(int index)
{
    Data& data = dataList.at(index);
    // A row that is not open still passes its tap on, so the refusal happens here.
    if (!data.IsOpen())
        return;
    PlaySound("Swipe");
    data.isSelect = !data.isSelect;
    infinite->UpdateItem();
}

void UnionSearchWindow::OnClickBulkButton(bool selects)
{
    PlaySound("Swipe");
    // Clears the marks if `selects` is false; otherwise marks the open bosses and no others.
    for (Data& data : dataList)
        data.isSelect = selects && data.IsOpen();
    infinite->UpdateItem();
}

void UnionSearchWindow::OnClickOkButton()
{
    PlaySound("OK2");
    // The answer is given from the callback of `Close`, so the caller goes on after the window has
    // closed, not while it is still leaving.
    Close([this] { answer(true); }, false);
}

void UnionSearchWindow::OnClickClose()
{
    Close([this] { answer(false); });
}

void UnionSearchWindowNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // A row without an entry has nothing to draw.
    const UnionSearchWindow::Data* data = ShowEntryOf(Window().dataList);
    if (!data)
        return;
    banner->Draw(data->unionId);
    rarityImage->sprite = Window().mainManager->main->atlasAccessor->GetAtlasRare(data->rarity);
    SetActive(selectObject, data->isSelect);
    SetActive(noOpenObject, !data->IsOpen());
    noOpenWaitText->text = UnionSearchWindow::ParseWaitTimeString(data->waitTime);
}

} // namespace game
