/*
 * Asks for rooms, filters them and leads the player into one, for itself and for the pages derived
 * from it. The answer is kept whole in `findList`; `UpdateItems` copies what passes `IsShown` into
 * `shown`, which the rows read by index. Both ways in end in `CoAfterEntry`. Derived pages change
 * the bosses, the request and the filter, while the order of these steps stays here.
 */
#include "game/multiplayer/union/lists/RoomListPage.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/multiplayer/union/lists/RoomEntry.h"
#include "game/multiplayer/union/lists/RoomInfo.h"
#include "game/party/windows/PartyRestriction.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"

namespace game {

REGISTER(MainCoopRoomList_Simple)
REGISTER(MainCoopRoomNode)

Task MainCoopRoomList_Simple::CoLoad()
{
    co_await partyPanel->CoInit(mainManager);
    // The tab must know its bosses before rooms arrive, because `IsShown` filters by its
    // difficulties.
    levelTab->Init(Bosses());
    co_await CoUpdateRoomList();
}

void MainCoopRoomList_Simple::Dispose()
{
    partyPanel->Release();
    UnionPage::Dispose();
}

Task MainCoopRoomList_Simple::CoUpdateRoomList()
{
    findList = co_await CoFind();
    UpdateItems();
}

void MainCoopRoomList_Simple::UpdateItems()
{
    // Works on the last answer, so a change of filter needs no new request. The row count is set
    // after `shown` is complete, since the rows look up their entries in it.
    shown.clear();
    std::ranges::copy_if(findList, std::back_inserter(shown), [this](const auto& room) { return IsShown(room); });
    infiniteContent->SetItemCount(static_cast<int>(shown.size()), 0);
    autoJoinButton->SetInteravtable(CanAutoJoin());
}

bool MainCoopRoomList_Simple::IsShown(const MainUnionRoomFindParam& room) const
{
    // Hides rooms that the player's rank does not reach, in addition to the choice of difficulty.
    return levelTab->Has(room.difficulty) && room.needRank <= Share::Get().param.userInfo.Rank();
}

bool MainCoopRoomList_Simple::CanAutoJoin() const
{
    return levelTab->Bit() > UnionBattle::BitDifficulty::NONE;
}

// Takes the room by value, because the task waits for the server and the list may be replaced
// meanwhile.
Task MainCoopRoomList_Simple::CoCheckJoin(MainUnionRoomFindParam room)
{
    // The party's restriction is tested first; if it fails, neither a request nor a refresh
    // follows.
    if (PartyRestriction::CheckUnion(room.unionId, PartyRestriction::CONST_MESSAGE_UNION_JOIN))
        co_await CoAfterEntry(co_await RoomEntry::CoJoin(mainManager->main, room, partyPanel->TotalPower()));
}

Task MainCoopRoomList_Simple::CoClickAutoJoinButton()
{
    PlaySound("OK2");
    co_await CoAfterEntry(co_await RoomEntry::CoAutoJoin(mainManager->main, Bosses(), levelTab->Bit()));
}

Task MainCoopRoomList_Simple::CoAfterEntry(bool hasEntered)
{
    // After a failure the rooms are asked for again, as the one just tried may be full or gone.
    if (hasEntered)
        RoomEntry::GoChooseSupport(*mainManager->main);
    else
        co_await CoUpdateRoomList();
}

void MainCoopRoomList_Simple::OnClickUpdateButton()
{
    PlaySound("OK2");
    Run(CoUpdateRoomList());
}

void MainCoopRoomList_Simple::OnClickRoomCreateButton()
{
    PlaySound("OK2");
    mainManager->main->SetPage(SubPage::CoopBossList, {}, FadeType::Page);
}

void MainCoopRoomList_Simple::OnClickBack()
{
    // Without an earlier page there is nothing to step back to, so the home page takes its place.
    if (!mainManager->main->IsSetPageBefore())
        return GoBackTo(SubPage::UnionBattleHome);
    PlaySound("WindowClose");
    mainManager->main->SetPageBefore(FadeType::Page);
}

void MainCoopRoomNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // Null means that this row has no entry in `shown`, and then there is nothing to draw.
    if (const MainUnionRoomFindParam* room = ShowEntryOf(Owner().shown))
        roomInfo->UpdateNode(*Owner().mainManager, *room);
}

} // namespace game
