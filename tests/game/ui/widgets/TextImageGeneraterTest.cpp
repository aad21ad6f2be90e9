/*
 * Checks that text baked into pictures looks the same as the live text it replaces, by comparing
 * the screen before and after.
 */
#include "game/ui/widgets/TextImageGenerater.h"

#include "engine/render/Renderer.h"
#include "engine/ui/Text.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

// The middle of all that is white, in pixels, and how many those are.
Vec3 InkOf(const Bitmap& picture)
{
    // Adds up columns and rows in x and y and counts the pixels in z. With no white pixel the
    // division gives no valid number, and the comparisons fail.
    Vec3 sum{0};
    for (int pixel = 0; pixel < picture.width * picture.height; ++pixel) {
        // Four bytes make a pixel; the first is enough to tell white.
        if (picture.pixels[pixel * 4] > 200)
            sum += Vec3(pixel % picture.width, pixel / picture.width, 1);
    }
    return {Vec2(sum) / sum.z, sum.z};
}

TEST_F(Stage, BakedLabelsLookAsBeforeAndOneTooLargeStaysText)
{
    Object& view = SpawnXml(R"(<Object name="View">
        <Text name="One" text="星灯り" size="60" x="-100" y="200" w="200" h="80"><TextImage/></Text>
        <Text name="Two" text="夕" size="80" x="150" w="100" h="120"><TextImage/></Text>
        <Text name="Wide" w="600" h="40"><TextImage/></Text></Object>)",
        &Ui());
    Step();
    const Vec3 before = InkOf(Service<Renderer>().CaptureScreen());
    Spawn<TextImageGenerater>("Prefab/TextImageGenerater").SearchAddAllGenerate();
    Step();
    const Vec3 after = InkOf(Service<Renderer>().CaptureScreen());

    EXPECT_FALSE(view.At<Text>("One").IsEnabled() || view.At<Text>("Two").IsEnabled());
    EXPECT_TRUE(view.At<Text>("Wide").IsEnabled());
    EXPECT_LT(glm::distance(Vec2(before), Vec2(after)), 4);
    EXPECT_NEAR(after.z / before.z, 1, 0.2);
}

} // namespace
} // namespace game
