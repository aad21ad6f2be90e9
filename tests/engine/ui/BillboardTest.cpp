/*
 * Checks things that stand in the world before a moving camera: a card that turns to it, a ground
 * that is partly behind it, and a joint blended between two poses. The tests share a rig whose
 * animated boom carries the camera, and they step the stage before they look.
 */
#include "engine/ui/Billboard.h"

#include "engine/animation/Animator.h"
#include "engine/graphics/Camera.h"
#include "engine/ui/UiTree.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

class FlatThings : public Stage {
protected:
    // A rig that swings the camera round the origin, 2 away.
    Object& rig = SpawnXml(R"(<Animator name="Rig">
        <states name="Swing" length="1"><tracks target="Boom" property="Member" member="yaw" values="-60, 60"/></states>
        <Gimbal name="Boom" pitch="30"><Camera name="Eye" z="-2" lens="Perspective" layers="Unit"/></Gimbal>
    </Animator>)");
};

TEST_F(FlatThings, ACardFollowsAnAnimatedCameraWithinTheFrameAndLooksWhereItsFigureDoes)
{
    Object& card =
        SpawnXml(R"(<Object name="Figure" layer="Unit"><Billboard name="Card" facing=".."/></Object>)").At("Card");
    rig.At<Animator>().Play("Swing");
    // The camera swings from one side of the figure to the other between the two rounds, so the
    // card must mirror itself by its scale.
    for (const float side : {1, -1}) {
        Step(12);
        // A quaternion and its negative are the same rotation, hence the absolute value.
        EXPECT_NEAR(std::abs(glm::dot(card.WorldRotation(), rig.At("Eye").WorldRotation())), 1, 1e-5);
        EXPECT_EQ(card.scale.x, side);
    }
}

TEST_F(FlatThings, AGroundShowsWhileAnyOfItLiesAheadOfTheCamera)
{
    Object& ground =
        SpawnXml(R"(<UiRoot name="Ground" layer="Unit" inWorld="true" z="-4" w="10" h="10" rotation="90 0 0">
        <TouchArea/></UiRoot>)");
    Step();
    // Builds a new tree at each call, so it sees the depth as it is now, and asks what a touch in
    // the middle of the screen meets.
    const auto isSeen = [&] {
        std::vector<Object*> touched;
        UiTree(&rig.At<Camera>("Eye"), {640, 1136}, UiTree::Purpose::Touching).FindTouched({320, 568}, touched);
        return !touched.empty();
    };
    // The ground reaches 5 each way from its centre: from z -9 to 1 it still has a part ahead of
    // the camera, from -14 to -4 none.
    EXPECT_TRUE(isSeen());
    ground.depth = -9;
    EXPECT_FALSE(isSeen());
}

TEST_F(FlatThings, ACrossFadeTurnsAJointTheShortWayRound)
{
    Object& joint = SpawnXml(R"(<Animator name="Joint" start="Left">
        <states name="Left"><tracks property="Angle" values="-10"/></states>
        <states name="Right"><tracks property="Angle" values="30"/></states></Animator>)");
    joint.At<Animator>().FadeInto("Right", 1);
    StepSeconds(0.5);
    // Halfway from -10 to 30 is 10. Were -10 taken as 350, the blend would pass through 190
    // instead.
    EXPECT_NEAR(joint.Degrees().z, 10, 2);
}

} // namespace
} // namespace engine
