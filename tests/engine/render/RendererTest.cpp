/*
 * Draws small trees of objects and compares the resulting pixels, or counts the batches composed
 * for them. A test shows XML under an interface root, or spawns a world with cameras of its own,
 * and then samples the captured screen at places given from its middle. A capture draws the tree
 * as it stands, so a test may change a field and sample again without a step; frames are stepped
 * where time has to pass.
 */
#include "engine/render/Renderer.h"

#include "engine/animation/Particles.h"
#include "engine/base/Service.h"
#include "engine/controls/PhraseMark.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Figure.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

// Takes on the background colour of whichever camera is about to draw it, so the picture tells
// which camera called the hook. The material is made its own first, so that the colour is not set
// on a shared one.
struct Chameleon : Component, DrawListener {
    void OnBeforeDraw(const Camera& camera) override { Figure::OwnMaterial(At<Graphic>()).color = camera.background; }
};

struct Drawing : Stage {
    Object& Show(std::string_view children)
    {
        return SpawnXml(fmt::format("<UiRoot name='Root'>{}</UiRoot>", children));
    }

    // The colours at these places, which are pixels from the middle of the screen. One hex digit a channel.
    std::string Colors(std::initializer_list<Vec2> places)
    {
        const Bitmap picture = Service<Renderer>().CaptureScreen();
        std::string colors;
        for (const Vec2& place : places) {
            // Places count upwards from the middle but rows of the bitmap count downwards, hence
            // the minus: y = 110 reads the row 110 above the middle.
            const auto [r, g, b, a] =
                picture.At(picture.width / 2 + ToInt(place.x), picture.height / 2 - ToInt(place.y));
            // Digit d stands for d * 17, and the 9 rounds to the nearest: 102 gives 111 / 17 = 6.
            // Channels may thus be a few steps off without changing the digit.
            colors +=
                fmt::format("{}{:x}{:x}{:x}", colors.empty() ? "" : " ", (r + 9) / 17, (g + 9) / 17, (b + 9) / 17);
        }
        return colors;
    }

    int CountPixels(uint8_t red, uint8_t green, uint8_t blue)
    {
        const Bitmap picture = Service<Renderer>().CaptureScreen();
        const uint8_t wanted[] = {red, green, blue};
        int count = 0;
        // Four bytes a pixel, of which the first three are compared; alpha does not matter.
        for (size_t i = 0; i < picture.pixels.size(); i += 4)
            count += std::memcmp(&picture.pixels[i], wanted, sizeof wanted) == 0;
        return count;
    }
};

} // namespace

TEST_F(Drawing, LaterObjectsLieOnTopUnlessARootSaysOtherwise)
{
    Show(R"(<Image name="Lifted" x="-40" w="20" h="20" color="#ff0"><UiRoot order="1"/></Image>
            <Image name="Red" w="200" h="200" color="#f00"/>
            <Image name="Sprite" x="60" w="100" h="100" sprite="ui/shape-circle" color="#0f0"/>
            <Image name="Blue" x="70" w="10" h="10" color="#00f"/>
            <Image name="Hidden" w="200" h="200" active="false"/>
            <Image name="Disabled" w="200" h="200" enabled="false"/>)");
    // Hidden and Disabled are as large as Red and come after it, so either would cover it at the
    // middle if it were drawn.
    EXPECT_EQ(Colors({{0, 0}, {-40, 0}, {50, 0}, {70, 0}, {0, 110}}), "f00 ff0 0f0 00f 000");
}

TEST_F(Drawing, OpacitiesMultiplyAndMaterialsApply)
{
    Object& root = Show(R"(<Group name="Group" alpha="0.8"><Image name="Faded" w="20" h="20" color="#ffffff80"/></Group>
        <Image name="Grey" x="40" w="20" h="20" color="#0f0" material="ui/Grey"/>
        <Image name="Red" x="80" w="20" h="20" color="#f00">
            <Image name="Light" inset="0" color="#00f" material="ui/Additive"/>
        </Image>)");
    // Over black, 0x80 is about 0.5, times the group's 0.8 makes 0.4, and 0.4 * 255 = 102, which
    // is 66 in hex. The additive blue leaves the red below it in place, hence f0f.
    EXPECT_EQ(Colors({{0, 0}, {40, 0}, {80, 0}}), "666 99a f0f");

    // The fade must go on while the game's clock stands still: half a second of one halves the 0.4
    // to 0.2, or 51, which is 33 in hex.
    Clock::SetScale(0);
    root.At<Graphic>("Faded").FadeTo(0, 1);
    StepSeconds(0.5);
    EXPECT_EQ(Colors({{0, 0}}), "333");
}

TEST_F(Drawing, ImagesFillFromASideOrAround)
{
    Show(R"(<Image name="Bar" y="200" w="100" h="20" fill="FromRight" amount="0.3"/>
            <Image name="Ring" w="100" h="100" fill="Clockwise" fillStart="180" amount="0.5"/>
            <Image name="Overfull" y="-200" w="100" h="20" fill="FromLeft" amount="7"/>)");
    // The bar reaches from -50 to 50, so 0.3 from the right begins at 20, between the two samples.
    // An amount of 7 counts as full and does not spill past the edge at 50.
    EXPECT_EQ(Colors({{15, 200}, {25, 200}, {55, -200}}), "000 fff 000");
    // Half a turn clockwise from 180, which is the bottom, covers the left half.
    EXPECT_EQ(Colors({{-45, -45}, {-45, 45}, {5, 45}, {5, -45}}), "fff fff 000 000");
}

TEST_F(Drawing, SlicedPiecesKeepTheirCornersOrAreScaledWhole)
{
    Show(R"(<Image name="Panel" y="300" w="400" h="400" sprite="ui/shape-rounded"/>
            <Image name="Pill" w="400" h="128" sprite="ui/shape-pill"/>)");
    EXPECT_EQ(Colors({{-199, 499}, {-193, 493}}), "000 fff");
    // The pill's ends have a radius of 64, so on the diagonal its edge lies 64 * (1 - 0.707), or
    // about 19, in from both sides: 15 in is still outside, 22 is inside.
    EXPECT_EQ(Colors({{-185, 49}, {-178, 42}, {-136, 62}}), "000 fff fff");
}

TEST_F(Drawing, ALowPieceKeepsItsEdgeAlongItsSides)
{
    Show(R"(<Image name="Panel" w="400" h="60" sprite="ui/frame-panel-dark"/>)");
    EXPECT_EQ(Colors({{-198, 0}}), Colors({{-198, 6}}));
}

// Wherever its line falls between two rows of pixels.
TEST_F(Drawing, APhraseIsUnderlinedInASmallWindowToo)
{
    Service<Screen>() = {160, 284};
    Object& spaces = Show(R"(<Text name="Spaces" text="　　" size="24" color="#fff"/>)").At("Spaces");
    spaces.Add<PhraseMark>().phrase = {0, 2};
    // The text is two wide blanks, so white pixels can come from the underline alone.
    for (int y = 0; y < 8; ++y) {
        spaces.anchoredPosition.y = float(y);
        EXPECT_GT(CountPixels(255, 255, 255), 0) << y;
    }
}

TEST_F(Drawing, ClipsAndMasksNest)
{
    Show(R"(<Clip name="Clip" w="400" h="160">
              <Image name="Circle" w="200" h="200" sprite="ui/shape-circle"><Mask/>
                <Image name="Hole" w="20" h="20"><Mask inverted="true"/>
                  <Image name="Red" w="600" h="600" color="#f00"/>
                </Image>
                <Image name="Green" x="-60" y="60" w="60" h="30" color="#0f0"/>
              </Image>
            </Clip>)");
    // In order: inside the hole; red; outside the circle, being 110 from its middle; inside the
    // circle but above the clip, which ends at 80; green; inside the green piece but again outside
    // the circle. The mask shapes are not painted themselves, or the hole would be white.
    EXPECT_EQ(Colors({{0, 0}, {30, 0}, {85, -70}, {0, 90}, {-50, 60}, {-85, 70}}), "000 f00 000 000 0f0 000");
}

TEST_F(Drawing, TextShowsItsOutlineTagColoursAndOnlyItsVisibleLength)
{
    Text& text = Show(R"(<Text name="Text" text="■&lt;color=#00f>■" size="100" outline="20" outlineColor="#f00"/>)")
                     .At<Text>("Text");
    EXPECT_EQ(Colors({{-50, 0}, {50, 0}, {-50, 46}, {-50, 54}}), "fff 00f f00 000");
    // The second square goes together with its outline, while the first keeps its place instead of
    // moving to the middle.
    text.visibleLength = 1;
    EXPECT_EQ(Colors({{-50, 0}, {50, 0}, {50, 46}}), "fff 000 000");
}

TEST_F(Drawing, TextSurvivesAFullGlyphAtlas)
{
    Text& text = Show(R"(<Text name="Text" text="■" size="200" color="#f00"/>)").At<Text>("Text");
    const int area = CountPixels(255, 0, 0);
    // 220 sizes, each needing its own glyph, crowd the atlas. The text must still compose as one
    // batch each time, and size 200 must afterwards cover as many pixels as before.
    for (text.size = 201; text.size < 256; text.size += 0.25f)
        ASSERT_EQ(Service<Renderer>().ComposeScreen().batches.size(), 1u) << text.size;
    text.size = 200;
    EXPECT_EQ(CountPixels(255, 0, 0), area);
}

TEST_F(Drawing, ButtonsSideBySideShareTheirBatches)
{
    Show(R"(<Image name="Button{i}" repeat="6" y="{i}00" sprite="ui/button-blue">
            <Text name="Label" text="OK" style="blue"/>
        </Image>)");
    // Images and labels alternate in the tree, yet one batch for each kind is enough.
    EXPECT_EQ(Service<Renderer>().ComposeScreen().batches.size(), 2u);
}

TEST_F(Drawing, ATextureShowsItsNewPixelsTopRowUp)
{
    TextureImage& image = Show(R"(<TextureImage name="Movie" w="100" h="100"/>)").At<TextureImage>("Movie");
    image.texture = Texture::FromPixels("movie", {1, 2, {255, 0, 0, 255, 0, 0, 255, 255}});
    EXPECT_EQ(Colors({{0, 40}, {0, -40}}), "f00 00f");
    image.texture->SetPixels({1, 2, {0, 255, 0, 255, 0, 0, 0, 255}});
    EXPECT_EQ(Colors({{0, 40}}), "0f0");
    // New pixels may also change the picture's size: the single one now fills the lower half too.
    image.texture->SetPixels({1, 1, {255, 255, 0, 255}});
    EXPECT_EQ(Colors({{0, -40}}), "ff0");
}

TEST_F(Drawing, DamagedFilesAreRefusedByNameAndTheRestShows)
{
    Resources::AddFile("Test/Torn.png", "\x89PNG\r\n\x1a\n…");
    Resources::AddFile("Test/Torn.otf", "no font");
    Show(R"(<TextureImage name="Torn" texture="Test/Torn"/><Text name="Text" text="■" size="50" font="Test/Torn"/>)");
    // The text names a damaged font and shows all the same.
    EXPECT_EQ(Colors({{0, 0}}), "fff");
    const auto errors = TakeErrors();
    EXPECT_THAT(errors, testing::Contains(testing::HasSubstr("Test/Torn.png")));
    EXPECT_THAT(errors, testing::Contains(testing::HasSubstr("Test/Torn.otf")));
}

TEST_F(Drawing, ACameraDrawsTheLayersItSeesFarthestFirst)
{
    Object& world = SpawnXml(R"(<Object name="World">
        <Camera name="Camera" z="-10" lens="Perspective" fieldOfView="90" layers="Unit" clears="All" background="#004"/>
        <Image name="Near" w="1" h="1" color="#f00" layer="Unit"><UiRoot inWorld="true"/></Image>
        <Image name="Far" z="10" w="4" h="4" color="#0f0" layer="Unit"><UiRoot inWorld="true"/></Image>
        <Image name="Unseen" w="9" h="9" layer="Map"><UiRoot inWorld="true"/></Image>
    </Object>)");
    // With 90 degrees the camera sees 10 units to either side of its axis at Near's distance and
    // 20 at Far's. Near's half unit is then 5% of half the view and Far's two units 10%, so Far
    // shows around Near. Unseen would cover all three places if its layer were drawn.
    EXPECT_EQ(Colors({{25, 0}, {32, 0}, {60, 0}}), "f00 0f0 004");

    Camera& camera = world.At<Camera>("Camera");
    camera.clears = Camera::Clears::Nothing;
    const Bitmap drawn = Service<Renderer>().DrawToTexture(camera, 100, 100)->Pixels();
    EXPECT_THAT(drawn.At(50, 50), testing::ElementsAre(255, 0, 0, 255));
    // With nothing cleared, what no piece covers stays transparent in the texture.
    EXPECT_EQ(drawn.At(5, 5)[3], 0);
}

TEST_F(Drawing, APieceIsToldOfEachCameraAndAFilterTakesOnlyItsOwnCamerasPicture)
{
    Object& world = SpawnXml(R"(<Object name="World">
        <Camera name="Left" lens="Flat" viewport="0 0 0.5 1" background="#0f0"/>
        <Camera name="Right" lens="Flat" viewport="0.5 0 0.5 1" background="#f00" order="1" hearsSound="false"/>
        <Image name="Piece" w="1" h="1"><UiRoot inWorld="true"/></Image></Object>)");
    world.At("Piece").Add<Chameleon>();
    Show(R"(<Image name="Interface" w="20" h="20" color="#00f"/>)");
    EXPECT_EQ(Colors({{-160, 0}, {160, 0}}), "0f0 f00");

    Camera& left = world.At<Camera>("Left");
    left.filter = Effect::Grey;
    left.clears = Camera::Clears::All;
    // Grey turns the left camera's green to 99a, on the piece and beside it. The right camera's
    // red and the interface in the middle keep their colours.
    EXPECT_EQ(Colors({{-160, 0}, {-160, 300}, {160, 0}, {0, 0}}), "99a 99a f00 00f");
    EXPECT_EQ(Camera::Hearing(), &left);
}

TEST_F(Drawing, ParticlesShowTheirRowOfTheSheetDriftAndTilt)
{
    Particles& sparks = Show(R"(<Particles name="Sparks" rate="0" burst="1" life="9" size="40" fadeIn="0" sheetRows="2"
        sheetRow="1" drifts="true" drift="100 0" tilt="0 60"/>)")
                            .At<Particles>("Sparks");
    sparks.sprite = Sprite::Whole(Texture::FromPixels("sheet", {1, 2, {255, 0, 0, 255, 0, 0, 255, 255}}));
    Step(31);
    // After one second of drift the particle is at 100. Its half width of 20 is halved by the tilt
    // of 60 degrees, so it ends at 110 and 115 is empty. Blue is the second row of the sheet, as
    // rows count from 0.
    EXPECT_EQ(Colors({{100, -5}, {115, -5}, {0, 0}}), "00f 000 000");
}

} // namespace engine
