#include "engine/controls/Button.h"
#include "engine/controls/Dropdown.h"
#include "engine/controls/InputField.h"
#include "engine/controls/ScrollView.h"
#include "engine/controls/Slider.h"
#include "engine/controls/Toggle.h"
#include "engine/input/Input.h"
#include "engine/ui/Text.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

class Controls : public Stage {
public:
    template <class T>
    T& Make(std::string_view xml)
    {
        return SpawnXml(xml, &Ui()).At<T>();
    }

    void Trace(Button& button)
    {
        button.onClick.Add([this] { trace += "click "; });
        button.onPress.Add([this] { trace += "long "; });
    }

    ScrollView& MakeList()
    {
        return Make<ScrollView>(R"(<ScrollView name="List" w="400" h="400">
            <Object name="Content" left="0" right="0" top="0" h="1000" pivot="0.5 1">
                <Button name="Row" top="150" w="400" h="100"/></Object></ScrollView>)");
    }
};

TEST_F(Controls, AButtonClicksUnlessHeldLeftCoveredOrOff)
{
    Button& button = Make<Button>(R"(<Button name="Button" w="100" h="100" isUsePress="true"/>)");
    Trace(button);

    Tap(button.Host());
    Hold(button.Host(), 0.7);
    Drag(button.Host(), {200, 0});
    button.SetInteractable(false);
    Tap(button.Host());
    button.SetInteractable(true);
    SpawnXml(R"(<TouchArea name="Cover" inset="0"/>)", &Ui());
    Tap(button.Host());

    EXPECT_EQ(trace, "click long ");
}

TEST_F(Controls, AListTakesOverTheDragOfItsButtonAndCoastsToItsEnd)
{
    ScrollView& list = MakeList();
    Trace(list.At<Button>("Row"));

    Drag(list.At("Row"), {0, 100}, 2);
    EXPECT_EQ(trace, "");
    EXPECT_NEAR(list.Offset().y, 50, 0.01);

    Drag(list.Host(), {0, 450}, 3, true);
    Settle();
    EXPECT_NEAR(list.Position().y, 0, 0.001);
}

TEST_F(Controls, AListPulledPastItsStartSpringsBackAndTheWheelStopsThere)
{
    ScrollView& list = MakeList();
    Drag(list.Host(), {0, -180});
    EXPECT_LT(list.Overshoot().y, -10);
    Settle();
    EXPECT_NEAR(list.Offset().y, 0, 0.5);

    Input::Move(0, {320, 568});
    Input::Scroll({0, -100});
    Step();
    EXPECT_NEAR(list.Offset().y, 600, 0.01);
}

TEST_F(Controls, OneToggleOfAGroupStaysOn)
{
    Object& tabs = SpawnXml(R"(<Row name="Tabs"><OneOfGroup/>
        <Toggle name="Tab{i}" repeat="2" w="90" h="90" group="Tabs"><Object name="On"/></Toggle></Row>)",
        &Ui());
    Step();
    tabs.At<Toggle>("Tab0").onValueChanged.Add([&](bool on) { trace += on ? "on " : "off "; });

    for (const char* name : {"Tab0", "Tab0", "Tab1"})
        Tap(tabs.At(name));

    EXPECT_EQ(trace, "on off ");
    EXPECT_TRUE(tabs.At("Tab1/On").IsActive());
}

TEST_F(Controls, ASliderFollowsTheFingerWithinItsRange)
{
    Slider& slider = Make<Slider>(R"(<Slider name="Slider" w="200" h="60" maxValue="10" wholeNumbers="true"/>)");

    Tap(slider.Host());
    EXPECT_EQ(slider.Value(), 5);
    Drag(slider.Host(), {300, 0});
    EXPECT_EQ(slider.Value(), 10);
}

TEST_F(Controls, AFieldCountsUtf16UnitsAndEndsItsEditOnce)
{
    InputField& field = Make<InputField>(
        R"(<InputField name="Field" w="300" h="60" limit="5"><Text name="Label" inset="8"/></InputField>)");
    field.validate = [](const std::string&, int, char32_t character) { return character == U'!' ? 0 : character; };
    field.onEndEdit.Add([&](std::string text) {
        trace += text;
        field.Unfocus();
    });

    Tap(field.Host());
    Type("あ!𠮷い𠮷");
    EXPECT_EQ(field.GetText(), "あ𠮷い");
    for (const Key key : {Key::Left, Key::Backspace, Key::Enter})
        Input::PressKey(key);
    Type("late");

    EXPECT_EQ(trace, "あい");
    EXPECT_EQ(field.Host().ChildAt(0).name, "Field(Clone) Input Caret");
    EXPECT_FALSE(Input::WantsText());
}

TEST_F(Controls, ADropdownTellsTheOptionTapped)
{
    Dropdown& dropdown = Make<Dropdown>(R"(<Dropdown name="Drop" w="200" h="60" options="朝, 昼, 宵">
        <Text name="Caption"/>
        <Column name="List" top="60" w="200" h="180"><Toggle name="Item" w="200" h="60"><Text name="Label"/></Toggle></Column>
    </Dropdown>)");
    dropdown.onValueChanged.Add([&](int index) { trace += std::to_string(index); });

    Tap(dropdown.Host());
    TapText("宵");

    EXPECT_EQ(trace, "2");
    EXPECT_EQ(dropdown.At<Text>("Caption").text, "宵");
    EXPECT_FALSE(dropdown.At("List").IsActive());
}

} // namespace
} // namespace engine
