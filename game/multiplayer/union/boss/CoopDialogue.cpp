/*
 * Leads from a boss to hosting or to the room list by awaiting one window after another. The
 * answers come back through signals that live in the coroutine. On the way the role, the boss and
 * the quest are written to MainUnion for the pages that follow, and the next page is requested
 * last.
 */
#include "game/multiplayer/union/boss/CoopDialogue.h"

#include "game/multiplayer/union/MainUnion.h"
#include "game/multiplayer/union/boss/CoopSelectWindows.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"

namespace game {
namespace {

using Mode = CoopModeSelectWindow::Mode;
using Role = UnionBattle::MyselfInfo::State;

template <class Window>
TaskOf<Ref<Window>> CoFetch(Ref<MainManager> manager)
{
    // Lives until the window has been created, so touches are held for that wait only, not while
    // the window is open.
    const TouchHold hold;
    co_return co_await manager->mainShare->CoCreate<Window>();
}

void GoRoomListPage(Main& main, int unionId)
{
    MainUnion::Get(main).myself.state = Role::NORMAL_GUEST;
    MainUnion::Get(main).SetBoss(unionId);
    main.SetPage(SubPage::CoopRoomList_Simple);
}

} // namespace

Task CoCoopDialogue(Ref<MainManager> manager, int unionId)
{
    const auto modeWindow = co_await CoFetch<CoopModeSelectWindow>(manager);
    const auto difficultyWindow = co_await CoFetch<CoopDifficultySelectWindow>(manager);
    for (;;) {
        // Each round needs a fresh signal, as closing the difficulty window leads back to this
        // question.
        Signal<Mode> mode;
        modeWindow->Open(unionId, mode);
        if (co_await mode == Mode::Find)
            GoRoomListPage(*manager->main, unionId);
        // Find has requested its page by now and ends here, together with a closed window.
        if (mode.Result() != Mode::Create)
            co_return;

        // Must precede the opening below: the window reads the role to decide whether missing
        // items lock a difficulty.
        MainUnion::Get(*manager->main).myself.state = Role::HOST;
        Signal<CoopDifficultySelectWindow::Choice> choice;
        difficultyWindow->Open(unionId, *manager, choice);
        if (const auto quest = co_await choice)
            co_return co_await CoGoCreatePage(manager, *quest);
    }
}

Task CoGoCreatePage(Ref<MainManager> manager, UnionBattle::UnionQuest quest)
{
    Signal<bool> canPay;
    manager->costManager->CheckCostAP(quest.needAp, canPay);
    if (!co_await canPay)
        co_return;
    MainUnion& room = MainUnion::Get(*manager->main);
    // Sets bossElement too, which the cookie below copies.
    room.SetQuest(quest.questId, quest.difficulty);
    SupportSummonSelectCookie::Set({.bg = manager->main->bgManager->currentBgName,
        .id = SubPage::UnionBattleRoomSelectHost,
        .enemyElement = room.bossElement,
        .type = SupportType::UNION,
        .isHistory = true});
    manager->main->SetPage(SubPage::SupportSummonSelect);
}

} // namespace game
