#include "game/quest/list/CoopEntry.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/UnionData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/multiplayer/union/CoopSelectWindows.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/party/support/SupportSummonSelectCookie.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/MainShareManager.h"

namespace game {
namespace {

using namespace UnionBattle;
using Choice = CoopDifficultySelectNode::Data;

Group GroupOf(int unionId)
{
    return static_cast<Group>(Tables().GetUnionBattleBossDataTable().At(unionId).group_type);
}

void PrepareRoom(MainUnion& room, int unionId, const std::vector<UnionReceiveScheduleInfo>& schedules)
{
    room.Clear();
    for (int group = ToInt(Group::EVENT); group <= ToInt(Group::DARK); ++group)
        room.unionBossInfo.table[static_cast<Group>(group)] = {};
    for (const UnionReceiveScheduleInfo& schedule : schedules)
        room.unionBossInfo.table[GroupOf(schedule.unionId)].push_back(schedule);
    room.unionBossInfo.selectGroup = GroupOf(unionId);
}

void GoRoomListPage(Main& main, int unionId)
{
    MainUnion& room = MainUnion::Get(main);
    room.myself.state = MyselfInfo::State::NORMAL_GUEST;
    room.roomData.unionId = unionId;
    room.bossElement = GetEnemyElement(unionId);
    main.SetPage(SubPage::CoopRoomList_Simple);
}

Task GoCreatePage(Ref<MainManager> manager, Choice choice)
{
    Signal<bool> canPay;
    manager->costManager->CheckCostAP(choice.needAp, canPay);
    if (!co_await canPay)
        co_return;
    MainUnion& room = MainUnion::Get(*manager->main);
    RoomData& data = room.roomData;
    data.title = Tables().GetQuestListDataTable().At(choice.questId).title;
    data.difficulty = choice.difficulty;
    data.questId = choice.questId;
    data.unionId = choice.unionId;
    data.detail.useAp = choice.needAp;
    data.detail.itemId = choice.needItem1.id;
    data.detail.itemNum = choice.needItem1.num;
    data.detail.itemId2 = choice.needItem2.id;
    data.detail.itemNum2 = choice.needItem2.num;
    room.bossElement = GetEnemyElement(choice.unionId);
    SupportSummonSelectCookie::Set({.bg = manager->main->bgManager->currentBgName,
        .id = SubPage::UnionBattleRoomSelectHost,
        .enemyElement = room.bossElement,
        .type = SupportType::UNION,
        .isHistory = true});
    manager->main->SetPage(SubPage::SupportSummonSelect);
}

} // namespace

Task CoEnterCoop(Ref<MainManager> manager, int unionId, std::vector<UnionReceiveScheduleInfo> schedules)
{
    const auto modeWindow = co_await manager->mainShare->CoCreate<CoopModeSelectWindow>();
    const auto difficultyWindow = co_await manager->mainShare->CoCreate<CoopDifficultySelectWindow>();
    PrepareRoom(MainUnion::Get(*manager->main), unionId, schedules);
    for (;;) {
        Signal<CoopModeSelectWindow::Mode> mode;
        modeWindow->Open(unionId, mode);
        if (co_await mode == CoopModeSelectWindow::Mode::Find)
            GoRoomListPage(*manager->main, unionId);
        if (mode.Result() != CoopModeSelectWindow::Mode::Create)
            co_return;

        MainUnion::Get(*manager->main).myself.state = MyselfInfo::State::HOST;
        Signal<Choice> choice;
        Signal<bool> hasChosen;
        difficultyWindow->Open(unionId, *manager, choice, hasChosen);
        if (co_await hasChosen) {
            co_await GoCreatePage(manager, choice.Result());
            co_return;
        }
    }
}

} // namespace game
