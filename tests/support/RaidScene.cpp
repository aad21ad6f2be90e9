#include "tests/support/RaidScene.h"

#include "game/core/state/Param.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/rules/Raids.h"

namespace game {

void RaidScene::EnterRaid()
{
    constexpr int BOSS = 1, QUEST = 50001;
    server::Raid raid;
    server.Act([&](server::Call& call) {
        server::Raid& listed = server::Raids::Listed(call, BOSS);
        listed.raiders[call.player.id] = {.name = call.player.name};
        call.player.ventures.raid.raidId = listed.id;
        raid = listed;
    });
    HandOver(QUEST);
    Model().mainToGame.raid = {raid.id, raid.level, BOSS, SubPage::RaidList};
    ChangeScene("Battle");
    AwaitFight();
}

} // namespace game
