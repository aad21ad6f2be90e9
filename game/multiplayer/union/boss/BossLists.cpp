/*
 * Runs the pages that list union bosses and sends the player on from the banner pressed. Each page
 * fills `list` in CoLoad, before it is shown, and UpdateItems passes its length to the scroll
 * view, whose nodes read their entries back from the page. A press goes through the node to the
 * page's OnClickBanner: one page opens the dialogue, the other acts on the role already held.
 */
#include "game/multiplayer/union/boss/BossLists.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/UnionData.h"
#include "game/multiplayer/union/boss/CoopDialogue.h"
#include "game/multiplayer/union/boss/CoopSelectWindows.h"
#include "game/multiplayer/union/boss/UnionBossWindow.h"
#include "game/multiplayer/union/home/ScheduleWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RoomEntryMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(MainCoopBossList)
REGISTER(MainUnionBoss)
REGISTER(MainCoopBossNode)

Task MainCoopBossList::CoLoad()
{
    list = Room().unionBossInfo.List();
    UpdateItems();
    co_return;
}

void MainCoopBossList::UpdateItems()
{
    infiniteContent->SetItemCount(static_cast<int>(list.size()), 0);
    SetActive(hint, !list.empty());
}

void MainCoopBossList::OnClickBanner(int unionId)
{
    Run(CoCoopDialogue(mainManager, unionId));
}

Task MainUnionBoss::CoLoad()
{
    list = (co_await AskServer(SendUnionRoomSchedulesTime{}))->scheduleList;
    // Saved before the list is cut down, so the game model also keeps the ids of bosses that the
    // tables lack.
    Share::Get().param.unionRoom.openUnionIdList = UnionBattle::UnionIdsOf(list);
    std::erase_if(
        list, [](const auto& boss) { return !Tables().GetUnionBattleBossDataTable().Contains(boss.unionId); });
    UpdateItems();
}

void MainUnionBoss::SetQuestList(std::span<const int> scheduleIds)
{
    // Every boss of a row gets that row's times: two rows with 3 and 1 bosses give 4 entries.
    // Nothing is merged, so a boss in both rows is listed twice.
    list.clear();
    for (const int id : scheduleIds) {
        const UnionScheduleListData& schedule = Tables().GetUnionScheduleListDataTable().At(id);
        for (const int unionId : schedule.unionIds)
            list.push_back({unionId, schedule.start_time, schedule.end_time});
    }
}

void MainUnionBoss::OnClickBanner(int unionId)
{
    // A host has a difficulty to choose first. Any other role becomes a normal guest here, even an
    // invited one.
    if (Room().myself.IsHost()) {
        Run(CoChooseDifficulty(unionId));
        return;
    }
    PlaySound("OK2");
    Room().myself.state = UnionBattle::MyselfInfo::State::NORMAL_GUEST;
    Room().SetBoss(unionId);
    mainManager->main->SetPage(SubPage::UnionBattleRoomSelectGuest);
}

Task MainUnionBoss::CoChooseDifficulty(int unionId)
{
    Signal<CoopDifficultySelectWindow::Choice> choice;
    diffWindow->Open(unionId, *mainManager, choice);
    // Closing the window gives no quest, and the player stays on this page.
    if (const auto quest = co_await choice)
        co_await CoGoCreatePage(mainManager, *quest);
}

Task MainUnionBoss::CoClickScheduleButton()
{
    (co_await mainManager->mainShare->CoCreate<ScheduleWindow>())->Open(ScheduleWindow::ScheduleType::Coop);
}

void MainCoopBossNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // Without an entry for this item, the window keeps what it drew before.
    if (const auto* boss = ShowEntryOf(Owner().list)) {
        window->DrawAll(*Owner().mainManager, *boss);
        window->ChangeBannerItem(Owner().ShowsItems());
    }
}

} // namespace game
