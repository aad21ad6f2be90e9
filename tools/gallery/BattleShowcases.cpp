// The battle's interface and its windows, over a real battle that stands still.
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleLog.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/BattleScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// Ends once the battle can be used: the scene has to be there and its main loop set. FindBattle is
// asked first, so that Fight is not called before there is a battle.
Task CoEnterBattle()
{
    ChangeScene("Battle");
    co_await Until([] { return BattleScene::FindBattle() && BattleScene::Fight().mainLoop; });
}

// The order matters: the server gets the battle before the scene changes, and the actors are held
// only after the scene has been entered, when they exist.
Battle& StillBattle()
{
    PrepareGrownSampleGame();
    HandOverBattle(Service<server::Server>(), 5);
    StepThrough(CoEnterBattle());
    BattleScene::HoldActors();
    return BattleScene::Fight();
}

// Sets gauges, effects and a log line by hand, to show full and partly filled states side by side:
// four links at 100 and one at 45, one summon gauge full and one half full.
const Showcase hud("Prefab/Battle/Hud", [] {
    using enum SkillParam::StatusType;
    Battle& battle = StillBattle();
    for (const int percent : {100, 100, 100, 100, 45})
        battle.footer->linkstock->Add(percent);
    SaveQB().summon.gaugeArray = {1, 0.5f};
    BattleScene::Unit(0).chara->status.buffStatusArray.status = {{{{BUFF_ATTACK, 60}}, {{BUFF_DEFENSE, 60}}}};
    BattleScene::Monster(1).chara->status.buffStatusArray.status = {{{{DEBUFF_SPEED, 60}}}};
    battle.log->Add(&BattleScene::Monster(0), BattleScene::Monster(0).charaName + "は", "吹き消しの構え!");
});

// No separate preparation is passed here, since StillBattle prepares the game itself.
const Showcase menu("Prefab/Battle/Window/Menu", [] { StillBattle().menu->Open(); });

const Showcase offer(
    "Prefab/Battle/Window/Continue", [] { StillBattle().defeated->battleContinueWindow->OpenContinueWindow(); });

} // namespace
} // namespace gallery
