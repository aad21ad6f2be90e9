/*
 * Checks the text component on a stage: its measures, what a style fills in, and the ink a colour
 * tag ends up with. Nothing steps a frame between a change and the question, so measures and
 * layout must be brought up to date by the call that asks for them.
 */
#include "engine/ui/Text.h"

#include "engine/text/TextLayout.h"
#include "tests/support/Stage.h"

namespace engine {

using TextComponent = Stage;

TEST_F(TextComponent, MeasuresAreRightInTheCallThatChangesThemEvenWhenHidden)
{
    Text& text = SpawnXml(R"(<Text name="Text" size="30" w="90" wrap="true" active="false"/>)").At<Text>();
    text.text = "<b>一二三四</b>";
    // Four squares of 30 are 120 wide unwrapped. In the width of 90 they break after the third,
    // which makes two lines of 40.
    EXPECT_FLOAT_EQ(text.PreferredWidth(), 120);
    EXPECT_FLOAT_EQ(text.PreferredHeight(), 80);
    EXPECT_EQ(text.Layout().lines.at(1).begin, 3);

    // The preferred width must be enough for one line, with nothing lost to rounding.
    text.Host().SetWidth(text.PreferredWidth());
    EXPECT_EQ(text.Layout().lines.size(), 1u);
    text.markup = false;
    // Without markup the tags are characters too: 3 + 4 + 4 = 11.
    EXPECT_EQ(text.Length(), 11);
}

TEST_F(TextComponent, AStyleGivesWhatTheTextDoesNotSay)
{
    Object& root = SpawnXml(R"(<Object name="Root">
        <Text name="Styled" style="heading"/>
        <Text name="Own" size="40" color="#fff" style="heading"/>
        <Text name="Unknown{i}" repeat="2" style="baroque"/>
    </Object>)");
    EXPECT_EQ(root.At<Text>("Styled").color, Color::Rgb(0x3A2C4F));
    EXPECT_EQ(root.At<Text>("Styled").Size(), 26);
    EXPECT_EQ(root.At<Text>("Own").color, Color::White());
    EXPECT_EQ(root.At<Text>("Own").Size(), 40);
    // Two texts name the unknown style, but it is reported once.
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("baroque")));
}

TEST_F(TextComponent, TagsTakeTheInkThatSuitsTheText)
{
    Object& root = SpawnXml(R"(<Object name="Root"><Text name="Paper" style="body"/><Text name="Night" style="light"/>
    </Object>)");
    const auto inkOf = [&](const char* text, const std::string& tag) {
        root.At<Text>(text).text = fmt::format("<color={}>灯</color>", tag);
        return root.At<Text>(text).Layout().glyphs.at(0).color;
    };
    // No colour at all comes back for these, so the glyph is left without one of its own.
    for (const char* pale : {"white", "yellow", "#00FFFF"})
        EXPECT_FALSE(inkOf("Paper", pale)) << "can't be read";
    EXPECT_EQ(inkOf("Night", "white"), Color::White());
    EXPECT_EQ(inkOf("Paper", "red"), Color::Rgb(0xD9433F));
    // A red that is only near the named one gets the same ink.
    EXPECT_EQ(inkOf("Paper", "#F50304FF"), inkOf("Paper", "red"));
    EXPECT_NE(inkOf("Night", "red"), inkOf("Paper", "red"));
    EXPECT_EQ(inkOf("Night", "#FFBA00"), Color::Rgb(0xFFBA00));
    const auto onNight = inkOf("Night", "red");
    root.At<Text>("Paper").color = Color::White();
    // Paper still holds the red tag from the comparison above. Its ink now equals Night's, so the
    // choice follows the text's present colour and not its style.
    EXPECT_EQ(root.At<Text>("Paper").Layout().glyphs.at(0).color, onNight);
}

} // namespace engine
