// A union battle's own parts, over a real battle that stands still.
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/coop/BattleBurstRing.h"
#include "game/battle/hud/coop/BattleBurstTandemCutin.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/SampleGame.h"
#include "tests/support/UnionScene.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

Task CoEnterBattle()
{
    ChangeScene("Battle");
    // The battle is looked for first, and && stops there while it is missing, so Fight() is not
    // asked for its main loop too early.
    co_await Until([] { return BattleScene::FindBattle() && BattleScene::Fight().mainLoop; });
}

Task CoAwaitDefeat()
{
    co_await Until([] { return BattleScene::Fight().defeated->isOpenContinue; });
}

// The order matters: the sample game is prepared, the server gets the union battle, the scene is
// entered, and the actors are held last, once the main loop is there. The reference returned
// belongs to BattleScene, so callers must not keep it past the scene.
Battle& StillUnionBattle()
{
    PrepareGrownSampleGame();
    HandOverUnionBattle(Service<server::Server>());
    StepThrough(CoEnterBattle());
    BattleScene::HoldActors();
    return BattleScene::Fight();
}

const Showcase warning("Prefab/Battle/Coop/Action", [] {
    Battle& battle = StillUnionBattle();
    battle.coUnion->Stop();
    battle.header->monsterDeck.unionAction->SetSkill(1, 8, 2, 100, 0, 0, 0);
    // The count of 2 matches the two entries set below, at indexes 0 and 1.
    battle.coUnion->burstRing->SetCount(2);
    battle.coUnion->burstRing->Set(0, ElementParam::Element::FIRE, true);
    battle.coUnion->burstRing->Set(1, ElementParam::Element::WATER, false);
});

// Fells the battle's units, then steps on until the defeat window reports that its continue part
// is open, so the picture shows the finished state.
const Showcase fallen("Prefab/Battle/Coop/Retire", [] {
    BattleScene::Fell(StillUnionBattle().Units());
    StepThrough(CoAwaitDefeat());
});

} // namespace
} // namespace gallery
