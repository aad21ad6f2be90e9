/*
 * Checks the pips of the break gauge and the flight of a dropped box, each on its real prefab. The
 * gauge is set with points and read by counting visible pips; the box is followed over time until
 * it hides.
 */
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/staging/BattleBreakGauge.h"
#include "game/battle/staging/BattleDropCurve.h"
#include "game/core/state/SaveQuestBattle.h"
#include "tests/support/Game.h"

namespace game {
namespace {

using BreakGauge = Stage;
using DropFlight = BareGame;

TEST_F(BreakGauge, EachBreakTakesTwiceThePointsOfTheOneBefore)
{
    auto& gauge = Spawn<BattleBreakGauge>("Prefab/Battle/BreakGauge", &Ui());
    // The first break takes 100 points, the second the next 200, from 100 to 300. So 200 is half
    // of it and leaves 6 of 12 pips, while 50 has not begun it. A maximum of 0 or a break count of
    // 40 must leave the gauge full.
    const struct {
        int point, max, breakCount, pipsLeft;
    } cases[] = {
        {50, 100, 0, 6}, {200, 100, 1, 6}, {50, 100, 1, 12}, {0, 0, 0, 12}, {5, 100, 40, 12}, {900, 100, 1, 0}};
    for (const auto& [point, max, breakCount, pipsLeft] : cases) {
        gauge.Clear();
        gauge.Set(point, max, breakCount);
        EXPECT_EQ(std::ranges::count_if(gauge.image, [](Object* pip) { return pip->IsActive(); }), pipsLeft) << point;
        EXPECT_EQ(gauge.At("Light").IsActive(), pipsLeft == 0);
    }
}

TEST_F(DropFlight, ABoxShrinksOnItsWayToItsCounterAndHidesAfterTwoSeconds)
{
    for (const auto& [type, goal] :
        {std::pair(QuestType::MainNormal, Vec2(-0.15f, 0.75f)), {QuestType::Raid, {-0.35f, 1.4f}}}) {
        SaveQB().questType = type;
        auto& curve = Spawn<BattleDropCurve>("Prefab/Battle/tresureBox2@gold");
        Step();
        curve.Set(1, 2, curve.Host());
        Step(12);
        EXPECT_NEAR(curve.Host().scale.x, 0.375f, 0.001f);
        StepSeconds(1.5);
        // The goal depends on the quest type.
        EXPECT_LT(glm::length(Vec2(curve.Host().LocalPosition()) - goal), 0.2f);
        EXPECT_TRUE(curve.Host().IsActive());
        StepSeconds(0.2);
        EXPECT_FALSE(curve.Host().IsActive());
    }
}

} // namespace
} // namespace game
