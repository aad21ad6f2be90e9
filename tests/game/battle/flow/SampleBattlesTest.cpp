#include "game/core/state/Save.h"
#include "tests/support/BattleScene.h"
#include "tests/support/Shot.h"
namespace game {
TEST_F(BattleScene, Smoke)
{
    Share::Get().save.config.skillAuto = true;
    Enter(5, {.drops = "[[1,1,0,0],[1,2,2,2],[3,2,3,1]]"});
    for (int i = 0; i < 50 && FindBattle(); ++i) {
        Shot(fmt::format("smoke{:02}", i));
        StepSeconds(2.5);
    }
    EXPECT_TRUE(IsOver());
}
} // namespace game
