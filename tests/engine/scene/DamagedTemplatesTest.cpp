/*
 * Feeds templates that are broken, absurd or randomly damaged through the whole path of use:
 * parse, copy, tap, compose, destroy. Those that would grow without bound must throw, while odd
 * values may at most be logged. The fuzz test runs the same path over variations of three samples
 * and does not care what is logged.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Service.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Resources.h"
#include "tests/support/Fuzz.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

using testing::Contains;
using testing::HasSubstr;

std::string Repeated(std::string_view text, int times)
{
    std::string result;
    for (int i = 0; i < times; ++i)
        result += text;
    return result;
}

class DamagedTemplates : public Stage {
public:
    // As one from a bundle: it is shown, touched and drawn.
    void Use(const std::string& xml)
    {
        // Built from the text directly, so no file has to be added and no earlier template of that
        // name is in the way.
        const Template loaded("Damaged.xml", xml, Resources::Source());
        Object& copy = Copy(loaded.Root(), &Ui());
        TapAt({320, 568});
        Service<Renderer>().ComposeScreen();
        Destroy(copy);
        // Destruction takes place in the step, so whatever the last hooks log is there before the
        // caller looks.
        Step();
    }
};

TEST_F(DamagedTemplates, ThatAskForEndlessWorkAreRefused)
{
    // Nine nested levels that repeat 256 times multiply to 256^9 = 2^72 visits, though the file is
    // short. The tenth closing tag belongs to Root.
    const std::string overrides = Repeated(R"(<Object name="./" repeat="256">)", 9) + Repeated("</Object>", 10);
    EXPECT_THROW(Use(R"(<Object name="Root">)" + overrides), Error);

    // Each tower stands on the top of the one before.
    std::string towers = R"(<Object name="Root"><Object name="Top0"/>)";
    // Each round opens the last top by its path and puts 50 floors and a new top on it. The file
    // never nests much deeper than 50, but the tree grows by 51 levels a round, so the depth has
    // to be judged on the tree.
    for (int i = 0; i < 3; ++i) {
        towers += fmt::format(R"(<Object name="./Top{}">{}<Object name="Top{}"/>{})", i,
            Repeated(R"(<Object name="Floor">)", 50), i + 1, Repeated("</Object>", 51));
    }
    EXPECT_THROW(Use(towers + "</Object>"), Error);
}

TEST_F(DamagedTemplates, WithOddValuesAreLoggedOrHarmless)
{
    // The second string is a part of the expected complaint; null means that the template must
    // pass without a word.
    const std::pair<const char*, const char*> cases[] = {
        {R"(<Animator name="A" start="S"><states name="S" length="nan"/></Animator>)", "cannot read"},
        {R"(<Animator name="A" start="S"><states name="S"><tracks property="99"/></states></Animator>)", "no property"},
        {R"(<Animator name="A" start="S"><states name="S"><tracks property="Active" values="0"/>
            <tracks property="Active" values="1"/></states></Animator>)",
            nullptr},
        {R"(<Particles name="A" warm="true" life="1e9" rate="0" sheetColumns="0" sheetRow="-5" burst="1"/>)", nullptr},
        {R"(<Grid name="A" columns="2147483647"><Object name="B{i}" repeat="2"/></Grid>)", nullptr},
        {R"(<Dropdown name="A" w="99" h="99" options="a" index="-7"><Text name="Caption"/>
            <Object name="List"><Toggle name="Item"/></Object></Dropdown>)",
            nullptr},
    };
    for (const auto& [xml, complaint] : cases) {
        SCOPED_TRACE(xml);
        Use(xml);
        if (complaint)
            EXPECT_THAT(TakeErrors(), Contains(HasSubstr(complaint)));
        // Taking the errors empties the log, so this is strict for the cases without a complaint
        // and leaves nothing for the next case.
        EXPECT_THAT(TakeErrors(), testing::IsEmpty());
    }
}

using FuzzTemplates = DamagedTemplates;

TEST_F(FuzzTemplates, NeverBringTheGameDown)
{
    const std::vector samples = {
        ToBytes(R"xml(<Button name="A" from="ui/Button" w="200" onClick="B.Stop"><AudioSource name="B" z="1"/>
            <Text name="Label" text="あ" size="30" outline="3" align="4"/></Button>)xml"),
        ToBytes(R"(<Animator name="A" start="S"><states name="S" length="0.1" layer="1" loop="true">
            <tracks target="B" property="9" times="0, 0.1" values="0, 1" ease="3"/><transitions to="S" fade="0.1"/>
            </states><Particles name="B" rate="90" life="1 2" burst="3" warm="true"/></Animator>)"),
        ToBytes(R"(<ScrollView name="A" w="300" h="300"><Column name="Content" fitHeight="true" spacing="2">
            <Slider name="S{i}" repeat="3" w="90" h="90" handle="."/><Image name="I" before="S1" fill="5" amount="0.3"
            sprite="ui/shape-pill"><Mask/></Image></Column></ScrollView>)")};
    test::Fuzz(samples, [&](const Bytes& bytes) {
        TakeErrors();
        Use(std::string(AsText(bytes)));
    });
    // Errors that are still logged at the end would fail the test.
    TakeErrors();
}

} // namespace
} // namespace engine
