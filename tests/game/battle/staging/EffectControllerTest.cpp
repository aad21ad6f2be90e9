/*
 * Plays effects built from XML children and table entries, and checks when their nodes show, where
 * they stand and how the pool counts them. Make pairs children with entries by position, and
 * SetEffect then starts the player either along a path between two actors or at a fixed point. The
 * pool's playEffectNum has to return to 0 at the end.
 */
#include "game/battle/staging/EffectController.h"

#include "game/battle/flow/BattleUtils.h"
#include "game/battle/staging/EffectControllerNode.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

using NodeKind = SkillEffectData::EffectType;

MATCHER_P(IsAt, point, "")
{
    *result_listener << fmt::format("at {} {} {}", arg.x, arg.y, arg.z);
    return glm::length(arg - point) < 0.04f;
}

class EffectPlayer : public Stage {
protected:
    EffectPlayer()
    {
        // Trigger and target differ only in z, from 0 to 2, so a flight's progress can be read
        // from that one coordinate.
        trigger.SetLocalPosition({1, 0.5f, 0});
        target.SetLocalPosition({1, 0.5f, 2});
    }

    EffectController& Make(const std::string& children, std::vector<SkillEffectData::EffectNode> entries)
    {
        // The row belongs to the fixture and is filled from the front, so a second call with fewer
        // entries keeps the later ones of the first.
        std::ranges::copy(entries, row.node.begin());
        auto& player = SpawnXml("<Object name='Effect'>" + children + "</Object>").Add<EffectController>();
        player.InitOnce(pool, row);
        return player;
    }

    EffectPath Path() { return {&trigger, &target, {1, 0, 0}, {1, 0, 2}, true}; }

    BattleEffectManager& pool = NewObject("Pool").Add<BattleEffectManager>();
    Object &trigger = NewObject("Trigger"), &target = NewObject("Target");
    SkillEffectData row;
};

TEST_F(EffectPlayer, NodesWakeInTheirOrderAndTheEffectIsCountedUntilItsEnd)
{
    // The group not_node is no node itself; B and C below it take the second and third entry. C
    // would be due at 0.2 but waits its turn behind B, so both appear at 0.5. B is the last to
    // end, at 1.0.
    EffectController& player =
        Make("<Object name='A'/><Object name='not_node'><Object name='B'/><Object name='C'/></Object>",
            {{.end_time = 0.3f}, {.awake_time = 0.5f, .end_time = 0.5f}, {.awake_time = 0.2f, .end_time = 0.2f}});
    const auto shown = [&] {
        std::string names;
        for (const EffectControllerNode* node : player.effectNode)
            names += node->IsLive() ? node->Host().name : "";
        return names;
    };
    player.SetEffect(Path(), 1);
    // A second start while the effect is running must not count it twice.
    player.SetEffect(Path(), 1);
    EXPECT_EQ(shown(), "A");
    StepSeconds(0.4);
    EXPECT_EQ(shown(), "");
    StepSeconds(0.17);
    EXPECT_EQ(shown(), "BC");
    EXPECT_EQ(pool.playEffectNum, 1);
    StepSeconds(0.5);
    EXPECT_EQ(pool.playEffectNum, 0);
    EXPECT_FALSE(player.Host().IsActive());
}

TEST_F(EffectPlayer, APairOfSelfAndHitIsOneNodeAndANinthNeverShows)
{
    EXPECT_EQ(Make("<Object name='self'/><Object name='HitObject'/>", {}).effectNode.at(0)->Host().name, "root");
    // There is room for eight nodes, so the ninth child gets none and has to be hidden, or it
    // would show all the time.
    EffectController& crowded = Make("<Object name='N{i}' repeat='9'/>", {{.end_time = 1}});
    crowded.SetEffect(Path(), 1);
    EXPECT_EQ(crowded.effectNode.size(), 8u);
    EXPECT_FALSE(crowded.At("N8").IsShown());
}

TEST_F(EffectPlayer, EachKindOfNodeStandsOrFliesAsItsRowSays)
{
    // A quarter of the way from z 0 to 2 is 0.5, and the returning kind counts from the target, 2
    // - 0.5 = 1.5. The attenuated flight is fast at first and has already reached 1.3. TARGET uses
    // the path's fixed point at height 0 and not the target object at 0.5.
    const std::pair<NodeKind, Vec3> placesAfterAQuarter[] = {{NodeKind::TRIGGER, {1, 0.5f, 0}},
        {NodeKind::TARGET, {1, 0, 2}}, {NodeKind::FIELD, {0, 0, 0}}, {NodeKind::MOVE_TARGET, {1, 0.5f, 0.5f}},
        {NodeKind::MOVE_TARGET_RETURN, {1, 0.5f, 1.5f}}, {NodeKind::MOVE_TARGET_ROTATION, {1, 0.5f, 0}},
        {NodeKind::ATTENUATION_MOVE_TARGET, {1, 0.5f, 1.3f}}, {NodeKind::TARGET_GROUND, {1, 0.01f, 2}},
        {NodeKind::ALL_TRIGGER, BattleUtils::UnitCenterPos}, {NodeKind::ALL_TARGET, BattleUtils::MonsterCenterPos}};
    for (const auto& [type, place] : placesAfterAQuarter) {
        EffectController& player =
            Make("<Particles name='Node' startDelay='0.199'/>", {{.end_time = 1, .effect_type = type}});
        Step();
        player.SetEffect(Path(), 2);
        Step(12);
        EXPECT_THAT(player.At("Node").WorldPosition(), IsAt(place)) << static_cast<int>(type);
    }
}

TEST_F(EffectPlayer, AnEffectAtAPointPlaysThereEveryTimeAndOutlivesItsActors)
{
    EffectController& player = Make("<Object name='A'/><Object name='B'/>",
        {{.end_time = 1, .effect_type = NodeKind::TARGET}, {.end_time = 1, .effect_type = NodeKind::MOVE_TARGET}});
    // Played along a path first, so that the nodes have known actors which are gone when the point
    // is used.
    player.SetEffect(Path(), 1);
    Destroy(trigger);
    Destroy(target);
    Step(3);
    for (const Vec3 point : {Vec3(3, 1, 0), Vec3(-2, 0, 1)}) {
        player.SetEffect(point, 1);
        EXPECT_THAT(player.At("A").WorldPosition(), IsAt(point));
    }
}

} // namespace
} // namespace game
