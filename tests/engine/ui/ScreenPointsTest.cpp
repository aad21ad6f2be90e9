/*
 * Checks the ways between screen, interface and world: which objects lie under a point, how large
 * a root becomes on screens of other shapes, and whether each lens of a camera can be undone.
 * Screen points count from the lower left corner, local ones downwards as negative y.
 */
#include "engine/ui/ScreenPoints.h"

#include "engine/base/Service.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

struct ScreenPoints : Stage {
    // Takes the point as an offset from the middle of the screen, and gives the names from front
    // to back with a space after each.
    std::string NamesAt(float x, float y)
    {
        std::string names;
        for (const Object* object : ObjectsAt(Service<Screen>().Size() / 2.0f + Vec2(x, y)))
            names += object->name + " ";
        return names;
    }
};

// Serves for Vec2 and Vec3 alike, since it asks only for the distance.
MATCHER_P(IsNear, wanted, "")
{
    return glm::distance(arg, wanted) < 0.01f;
}

} // namespace

TEST_F(ScreenPoints, ObjectsComeFrontToBackAsTheyAreDrawn)
{
    SpawnXml(R"(<UiRoot name="Over" order="5"><TouchArea name="Block" w="10" h="10"/></UiRoot>)");
    SpawnXml(R"(<UiRoot name="Page">
        <TouchArea name="Back" inset="0"/>
        <Image name="Deaf" inset="0"/>
        <Group name="Shut" takesTouches="false"><TouchArea name="Locked" w="900" h="900"/></Group>
        <Group name="Clear" alpha="0"><TouchArea name="Turned" w="200" h="20" rotation="90" touchMargin="5"/></Group>
        <Clip name="Clip" x="200" w="50" h="50"><TouchArea name="Row" w="50" h="500"/></Clip>
        <TouchArea name="Gone" w="900" h="900" scale="0"/>
    </UiRoot>)");
    // Over was made first but has the higher order, so Block is in front. Turned is 20 wide once
    // upright, 10 to each side, and its margin of 5 still catches 13. Zero alpha doesn't stop it,
    // while a group that takes no touches and a scale of 0 do. Clip ends 25 from its middle, so 20
    // meets the row and 30 doesn't.
    EXPECT_EQ(NamesAt(0, 0), "Block Turned Back ");
    EXPECT_EQ(NamesAt(13, 90), "Turned Back ");
    EXPECT_EQ(NamesAt(90, 0), "Back ");
    EXPECT_EQ(NamesAt(200, 20), "Row Back ");
    EXPECT_EQ(NamesAt(200, 30), "Back ");
}

TEST_F(ScreenPoints, ARootShowsAtLeastTheWholeInterfaceOnAnyScreen)
{
    Object& root = SpawnXml(R"(<UiRoot name="Root"><Object name="Corner" left="0" top="0"/></UiRoot>)");
    // The interface is 640 by 1136 at least. 1280 by 2800 is scaled by 2 and gains height, 2800 /
    // 2 = 1400; 568 by 568 is scaled by a half and gains width.
    const std::pair<Screen, Vec2> cases[] = {{{1280, 2800}, {640, 1400}}, {{568, 568}, {1136, 1136}}};
    for (const auto& [screen, size] : cases) {
        Service<Screen>() = screen;
        Step();
        EXPECT_THAT(root.MeasuredSize(), IsNear(size));
        EXPECT_THAT(LocalToScreen(root.At("Corner"), {}), IsNear(Vec2(0, screen.height)));
        EXPECT_THAT(ScreenToLocal(root.At("Corner"), {screen.width, 0}), IsNear(Vec2(size.x, -size.y)));
    }
}

TEST_F(ScreenPoints, EveryLensLeadsBackToTheWorldPoint)
{
    Camera& camera =
        SpawnXml(R"(<Camera name="Camera" x="1" z="-10" rotation="10 20 0" viewport="0 0.5 1 0.5"/>)").At<Camera>();
    const Vec3 point(2, -1, 3);
    for (const Camera::Lens lens : ValuesOf<Camera::Lens>()) {
        camera.lens = lens;
        // The viewport is the upper half of 640 by 1136, so its middle is at 320 and 568 + 284 =
        // 852. The third number is the distance ahead of the camera.
        EXPECT_THAT(camera.WorldToScreen(camera.Host().ToWorld({0, 0, 4})), IsNear(Vec3(320, 852, 4)));
        EXPECT_THAT(camera.ScreenToWorld(camera.WorldToScreen(point)), IsNear(point));
        const Ray ray = camera.RayThrough(camera.WorldToScreen(point));
        // Holds only if the direction has length 1 and the ray really passes through the point,
        // wherever the lens lets it begin.
        EXPECT_THAT(ray.origin + ray.direction * glm::distance(ray.origin, point), IsNear(point));
    }
}

} // namespace engine
