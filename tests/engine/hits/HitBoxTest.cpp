/*
 * Spawns boxes from XML and checks which of them a ray meets, in what order and within what
 * length. Boxes in space are compared by name, flat ones under a screen pixel by pointer.
 */
#include "engine/hits/HitBox.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

using HitBoxes = Stage;

std::string NamesOf(const std::vector<HitBox*>& boxes)
{
    std::string names;
    for (const HitBox* box : boxes)
        names += box->Host().name + " ";
    return names;
}

TEST_F(HitBoxes, ARayMeetsSolidOnesNearestFirstWithinItsLength)
{
    SpawnXml(R"(<Object name="Field">
        <HitBox name="Far" z="9"/><HitBox name="Near" z="4" x="1" scale="3" rotation="45"/>
        <HitBox name="Beside" z="2" x="2"/><HitBox name="Behind" z="-3"/>
        <HitBox name="Off" z="1" enabled="false"/><HitBox name="Ghost" z="1" layer="NoHits"/>
    </Object>)");
    // The direction is 2 long on purpose. A limit of 8 still leaves out Far at 9, so limits count
    // units of space and not multiples of the direction.
    const Ray ahead{{}, {0, 0, 2}};

    EXPECT_EQ(NamesOf(Hits::AllAlong(ahead)), "Near Far ");
    EXPECT_EQ(NamesOf(Hits::AllAlong(ahead, 8)), "Near ");
    EXPECT_EQ(NamesOf({Hits::FirstAlong(ahead)}), "Near ");
    EXPECT_EQ(Hits::FirstAlong(ahead, 1), nullptr);
}

TEST_F(HitBoxes, APixelMeetsTheFlatOneDrawnLast)
{
    Object& root = SpawnXml(R"(<Object name="Cards">
        <FlatHitBox name="Back" w="400" h="100"/><FlatHitBox name="Front" x="100" w="100" h="100"/></Object>)",
        &Ui());
    const auto at = [](Vec2 pixel) { return Hits::FirstFlatAlong(Hits::RayThrough(pixel)); };

    // Pixel 420 lies on both cards, and Front wins as the later child. Pixel 200 is left of Front
    // and reaches only Back.
    EXPECT_EQ(at({420, 568}), root.Find<FlatHitBox>("Front"));
    EXPECT_EQ(at({200, 568}), root.Find<FlatHitBox>("Back"));
    EXPECT_EQ(at({200, 700}), nullptr);
    EXPECT_EQ(Hits::FlatAt({1, 0}), root.Find<FlatHitBox>("Front"));
}

} // namespace
} // namespace engine
