/*
 * Makes the first sample raid the current one for both the server's player and the game's model,
 * then starts the battle scene from there.
 */
#include "tests/support/RaidScene.h"

#include "game/core/state/Param.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/rules/Raids.h"

namespace game {

void RaidScene::HandOverRaid(const Sortie& sortie)
{
    constexpr int BOSS = 1, QUEST = 50001;
    server::Raid raid;
    server.Act([&](server::Call& call) {
        const server::Raid& listed = *server::Raids::Listed(call, BOSS);
        call.player.ventures.raid.raidId = listed.id;
        // Copied, because the model is filled after the call on the server has ended.
        raid = listed;
    });
    HandOver(QUEST, sortie);
    Model().mainToGame.raid = {raid.id, raid.level, BOSS, SubPage::RaidList};
}

void RaidScene::EnterRaid()
{
    HandOverRaid();
    ChangeScene("Battle");
    AwaitFight();
}

} // namespace game
