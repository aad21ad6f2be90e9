/*
 * Checks small widgets that size, place or animate themselves: growing text fields, an animated
 * slider, badges, scaled numbers, the screen size, a camera's quad and a shadow. A test usually
 * spawns the widget from XML, steps a frame so that layout can run, and compares heights, scales
 * or the vertices drawn.
 */
#include "engine/controls/ScrollView.h"
#include "engine/controls/Slider.h"
#include "engine/graphics/Screen.h"
#include "engine/layout/Layout.h"
#include "engine/render/Renderer.h"
#include "engine/ui/TextureImage.h"
#include "game/ui/widgets/AdjustMyNumberScale.h"
#include "game/ui/widgets/GrowingField.h"
#include "game/ui/widgets/PointPercentObject.h"
#include "game/ui/widgets/uGUISliderAnimation.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

using SmallWidgets = Stage;

TEST_F(SmallWidgets, TextAreaFollowsTypingAtItsEndOnly)
{
    Object& area = Spawn("ui/TextArea", &Ui());
    auto& field = area.At<InputField>("Content");
    auto& view = area.At<ScrollView>("View");
    Tap(area);
    Type("1\n2\n3\n4\n5\n6\n7\n8\n9");
    Step();
    // Nine lines were typed; the field is one line of 32 higher than they need.
    EXPECT_NEAR(field.Host().Height(), 10 * 32, 1);
    EXPECT_NEAR(view.Offset().y, view.Range().y, 1);

    view.SetOffset({0, 20});
    // Index 3 lies right after the "2", far from the end, so typing there must leave the view
    // where the user scrolled it.
    field.SetCaretIndex(3);
    Type("\n");
    Step();
    EXPECT_NEAR(view.Offset().y, 20, 0.1);

    Hide(area);
    field.SetText("");
    // The height is right without another step and while hidden. An empty field still keeps the
    // height of five lines.
    EXPECT_NEAR(field.Host().Height(), 5 * 32, 1);
}

TEST_F(SmallWidgets, GrowingFieldInAColumnKeepsItsDefaultHeight)
{
    Object& column = SpawnXml(R"(
        <Column name="Form" w="500" fitHeight="true">
            <InputField name="Field" from="ui/InputField" multiline="true">
                <InputFieldAsScroll defaultHeight="120"/>
            </InputField>
        </Column>)",
        &Ui());
    Step();
    // One line stays at the default of 120; four lines need more and grow to 160. The column fits
    // its height to the field, so it is the column that is measured.
    for (const auto& [text, height] : {std::pair{"1", 120}, {"1\n2\n3\n4", 160}}) {
        column.At<InputField>("Field").SetText(text);
        Step();
        EXPECT_NEAR(column.Height(), height, 1);
    }
}

TEST_F(SmallWidgets, SliderRunsToItsTargetOrJumps)
{
    auto& animation = SpawnXml(R"(
        <Slider name="Slider" from="ui/Slider" value="0.9">
            <uGUISliderAnimation tempvalue="0.3" upReset="true" valueTextDispType="Percent" TwiceValue="2"/>
            <Text name="ValueText"/>
        </Slider>)",
        &Ui())
                          .At<uGUISliderAnimation>();
    Step(9);
    // Halfway from 0.9 to 0.3. After settling, the value must equal the target exactly.
    EXPECT_NEAR(animation.Value(), 0.6, 0.001);
    Settle();
    EXPECT_EQ(animation.Value(), 0.3f);
    animation.SetValue(0.456f);
    Step();
    // SetValue jumps, so one frame is enough. The text shows the doubled value: 0.456 * 2 = 0.912,
    // or 91%.
    EXPECT_TRUE(Sees("91%"));
}

TEST_F(SmallWidgets, MultiplierIsCutToOneDecimalAndShownAboveOne)
{
    auto& badge = Spawn<PointPercentObject>("ui/PointPercent", &Ui());
    Object& icon = SpawnXml(R"(<Object name="Icon" w="110" h="110"/>)", &Ui());
    badge.Init(icon);
    // Half of the icon's 110 to the left and up, which is its top left corner.
    EXPECT_EQ(Vec2(badge.Host().LocalPosition()), Vec2(-55, 55));
    // Cut, not rounded: 1.29 gives 1.2. For the same reason 1.05 becomes 1.0, which isn't above
    // one, and the badge hides.
    badge.Set(1.29f);
    EXPECT_TRUE(Sees("1.2<"));
    badge.Set(1.05f);
    EXPECT_FALSE(badge.Host().IsShown());
}

TEST_F(SmallWidgets, NumberIsScaledToItsParent)
{
    // The higher maximum lets all nine digits show; at the default of 9999 the number would be cut
    // short. The plate is inactive, so the scale has to be right before it is ever shown.
    Object& number = SpawnXml(R"(
        <Object name="Plate" w="60" active="false">
            <MyNumber name="Number" from="ui/Number" maxValueInt="999999999">
                <AdjustMyNumberScale margin="10"/>
            </MyNumber>
        </Object>)",
        &Ui())
                         .At("Number");
    number.At<AdjustMyNumberScale>().Set(123'456'789);
    Step();
    EXPECT_LT(number.scale.x, 0.5f);
    number.At<AdjustMyNumberScale>().Set(1);
    Step();
    // A short number is enlarged as well, not just left at 1.
    EXPECT_EQ(number.scale.x, 1.25f);
}

TEST_F(SmallWidgets, ScreenScaleOnlyShrinksAHighScreen)
{
    // The low screen is left alone. The high one is halved on both sides, which keeps its
    // proportions.
    for (const auto& [before, after] : {std::pair<Vec2, Vec2>{{450, 800}, {450, 800}}, {{1536, 2048}, {768, 1024}}}) {
        Service<Screen>() = {ToInt(before.x), ToInt(before.y)};
        SpawnXml(R"(<ScreenScale name="Scale"/>)");
        Step();
        EXPECT_EQ(Service<Screen>().Size(), after);
    }
}

TEST_F(SmallWidgets, QuadCoversWhatItsCameraSees)
{
    Service<Screen>() = {500, 1000};
    Object& quad = SpawnXml(R"(
        <Camera name="Camera" lens="Flat" heightSeen="8">
            <AutoScaleQuad scaleType="Fit" scalableMask="true"/><TextureImage name="TargetQuad"/>
        </Camera>)")
                       .At("TargetQuad");
    Step();
    // The camera sees a height of 8, and on a screen of 500 by 1000 that makes a width of 4.
    EXPECT_EQ(Vec2(quad.scale), Vec2(4, 8));
    // The quad is twice as high as wide, so it takes the texture's full width and twice its
    // height, centred: from -0.5 to 1.5. That keeps the picture from being stretched.
    EXPECT_EQ(quad.At<TextureImage>().region, (Rect{0, -0.5f, 1, 2}));
}

TEST_F(SmallWidgets, ShadowLiesUnderItsGraphic)
{
    SpawnXml(R"(<ShadowEx name="Box" w="10" h="10" effectDistance="3 0"><Image color="#FF0000"/></ShadowEx>)", &Ui());
    Step();
    const auto& vertices = Service<Renderer>().ComposeScreen().batches.back().vertices;
    // Guards the reads below, which count back eight vertices from the end.
    ASSERT_GE(vertices.size(), 8);
    // Four vertices each, the shadow's before the box's, so the shadow is drawn first and lies
    // underneath.
    const DrawVertex &shadow = vertices.end()[-8], &box = vertices.end()[-4];
    EXPECT_NEAR(shadow.x - box.x, 3, 0.01);
    EXPECT_THAT(shadow.color, testing::ElementsAre(0, 0, 0, 255));
    EXPECT_THAT(box.color, testing::ElementsAre(255, 0, 0, 255));
}

} // namespace
} // namespace game
