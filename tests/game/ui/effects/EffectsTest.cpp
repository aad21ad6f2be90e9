/*
 * Checks the small visual effects of the interface on a bare stage: each test spawns objects from
 * XML, changes them, lets frames pass and then reads either object state or pixels of the captured
 * screen. Textures and materials that a test needs are added to the resources before the object
 * that names them is spawned. Pixel positions assume a screen of 640 by 1136 with its centre at
 * (320, 568), so a test that sets another screen size has to choose its points anew.
 */
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Resources.h"
#include "game/ui/effects/BlurManager.h"
#include "game/ui/effects/ParamGraph.h"
#include "game/ui/effects/SwitchShader.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

class UiEffects : public Stage {
protected:
    // Frame n is one pixel whose red is n.
    Object& FlipBook(std::string_view attributes)
    {
        // The number serves twice: it is the file name, which FrameOf can read back as the
        // texture's name, and the red value, which RedAt can find on the screen.
        for (uint8_t frame = 0; frame < 4; ++frame) {
            const Bytes png = EncodePng({1, 1, {frame, 0, 0, 255}});
            Resources::AddFile(fmt::format("{}.png", frame), std::string(png.begin(), png.end()));
        }
        return SpawnXml(
            fmt::format(R"(<TextureImage name="Book" w="50" h="50"><TexAnime tex="0, 1, 2, 3" {}/></TextureImage>)",
                attributes),
            &Ui());
    }

    static std::string FrameOf(const Object& book) { return book.At<TextureImage>().texture->name; }
    static int RedAt(int x, int y) { return Service<Renderer>().CaptureScreen().At(x, y)[0]; }
};

TEST_F(UiEffects, AFlipBookLoopsOrHidesAfterOnePass)
{
    const Object &looping = FlipBook("isLoop='true'"), &once = FlipBook("");
    // Two steps in, the samples fall at steps 2, 10, 18, 26 and 34. A frame lasts about eight
    // steps, so each sample lies inside a frame and not on the border between two, and the fifth
    // sees the first picture again.
    Step(2);
    for (int quarter = 0; quarter < 5; ++quarter) {
        trace += FrameOf(looping);
        Step(8);
    }
    EXPECT_EQ(trace, "01230");
    EXPECT_FALSE(once.IsActive());
    // The finished book is hidden and has also gone back to its first picture, so it would not
    // start on the last one when shown again.
    EXPECT_EQ(FrameOf(once), "0");
}

TEST_F(UiEffects, AFlipBookInAMaterialShowsOnAllThatShareIt)
{
    Resources::AddFile("Shared.material", "<material/>");
    FlipBook("isOriginalChange='true' originalMat='Shared'");
    SpawnXml(R"(<TextureImage name="Other" inset="0" material="Shared"/>)", &Ui());
    // Only Book has the animation. Other merely names the same material, so a red of 2 means that
    // the third frame reached it through that material.
    StepSeconds(0.6);
    EXPECT_EQ(RedAt(5, 5), 2);
}

TEST_F(UiEffects, SwitchingChangesRegisteredModelsAndNoSharedMaterial)
{
    Object& scene = SpawnXml(R"(<SwitchShader name="Switch" objList="First" matList="ui/Grey, ui/Sepia">
        <Image name="First" material="ui/Additive"/><Image name="Second"/></SwitchShader>)");
    auto& switcher = scene.At<SwitchShader>();
    Step();
    const std::string key = switcher.AddObj(&scene.At("Second"));
    // First is already registered through objList, so this call gives it a second key. Clearing
    // that key must not end the registration under the first one, and First still follows the last
    // switch to Sepia.
    switcher.ClearMaterial(switcher.AddObj(&scene.At("First"))); // its first key remains
    switcher.OnSelectShader(0);
    // Second was turned Grey by shader 0 and is dropped before shader 1 is chosen. It keeps the
    // look it had at that moment: clearing a key neither restores the old material nor lets later
    // switches through.
    switcher.ClearMaterial(key);
    switcher.OnSelectShader(1);
    EXPECT_EQ(scene.At<Graphic>("First").material->effect, Effect::Sepia);
    EXPECT_EQ(scene.At<Graphic>("Second").material->effect, Effect::Grey);
    // First started with this loaded material. Had the switch written to it instead of giving
    // First another one, everything else that uses ui/Additive would have changed too.
    EXPECT_EQ(Resources::Load<Material>("ui/Additive")->effect, Effect::Additive);
    EXPECT_EQ(switcher.AddObj(nullptr), "null pointer");
}

TEST_F(UiEffects, KeysForModelsDontRunOut)
{
    auto& switcher = NewObject("Switch").Add<SwitchShader>();
    std::set<std::string> keys;
    for (int i = 0; i < 1500; ++i)
        keys.insert(switcher.AddObj(&switcher.Host()));
    // The set drops duplicates, so its size reaches 1500 only if every call gave a new key, even
    // though the same object was registered each time.
    EXPECT_EQ(keys.size(), 1500);
}

TEST_F(UiEffects, BlurSoftensEdgesAndGivesTheObjectsBack)
{
    auto& manager = Spawn<BlurManager>("Prefab/BlurManager");
    Object& square = SpawnXml(R"(<Image name="Square" w="200" h="200"/>)", &Ui());
    Step();
    const Bitmap picture = manager.SetBlur(Ui(), {&square})->Pixels();
    EXPECT_EQ(picture.At(320, 568)[0], 255);
    // The square is 200 wide around x 320 and ends at 420. Two pixels further out the blurred
    // picture must hold some of its white, but less than half.
    EXPECT_THAT(picture.At(422, 568)[0], testing::AllOf(testing::Gt(10), testing::Lt(128)));
    EXPECT_EQ(square.Parent(), &Ui());
    // The same point on the real screen is black: the blur exists only in the returned picture,
    // and the square is drawn with sharp edges under its old parent.
    EXPECT_EQ(RedAt(422, 568), 0);
}

TEST_F(UiEffects, BlurKeepsProportionsOnAWideScreen)
{
    Service<Screen>() = {1536, 2048};
    auto& manager = Spawn<BlurManager>("Prefab/BlurManager");
    Object& square = SpawnXml(R"(<Image name="Square" w="200" h="200"/>)", &Ui());
    Step();
    // This point lies 20 pixels outside the square's edge at 420, further than the blur may
    // spread. It stays black only if the wide screen does not stretch the square in the picture.
    EXPECT_EQ(manager.SetBlur(Ui(), {&square})->Pixels().At(440, 568)[0], 0);
}

TEST_F(UiEffects, TheChartReachesOutByEachValue)
{
    auto& graph = SpawnXml(R"(<ParamGraph name="Graph" maxElement="100" asChart="true"/>)", &Ui()).At<ParamGraph>();
    graph.Set(500, 100, 50, -5, 100, 20);
    // Values are held between 0 and maxElement: 500 reaches out no further than 100, and the
    // negative one stays at the centre. Points do not follow the order of the arguments, since the
    // third argument is 50 while point 2 lies at the centre.
    EXPECT_EQ(graph.Points()[0], Vec2(0, 100));
    EXPECT_EQ(graph.Points()[2], Vec2(0, 0));
    EXPECT_EQ(RedAt(390, 568), 255); // between dark and water
    EXPECT_EQ(RedAt(250, 568), 0);
}

TEST_F(UiEffects, CameraAndBandsFollowTheShapeOfTheScreen)
{
    struct Case {
        int width, height;
        float heightSeen;
        bool vertical, horizontal;
    };
    // The camera sees at least 640 by 1136 and extends the side that has room. At 720 by 1280 the
    // width stays 640 and the height becomes 640 * 1280 / 720 = 1137.78, so the vertical band
    // shows. At 768 by 1024 the height stays 1136 and the width grows to 852, so the horizontal
    // band shows.
    for (const Case& each : {Case{640, 1136, 1136, false, false}, {720, 1280, 1137.78f, true, false},
             {768, 1024, 1136, false, true}, {1280, 720, 1136, false, true}}) {
        SCOPED_TRACE(each.width);
        Service<Screen>() = {each.width, each.height};
        Object& scene = SpawnXml(R"(<Camera name="Scene" lens="Flat"><Orthographic width="640" height="1136"/>
            <ResolutionBandVertical name="Vertical"/><ResolutionBandHorizon name="Horizontal"/></Camera>)");
        Step();
        EXPECT_NEAR(scene.At<Camera>().heightSeen, each.heightSeen, 0.01);
        EXPECT_EQ(scene.At("Vertical").IsActive(), each.vertical);
        EXPECT_EQ(scene.At("Horizontal").IsActive(), each.horizontal);
    }
}

} // namespace
} // namespace game
