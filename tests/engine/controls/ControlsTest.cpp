#include "engine/controls/Button.h"
#include "engine/controls/Dropdown.h"
#include "engine/controls/InputField.h"
#include "engine/controls/ScrollView.h"
#include "engine/controls/Slider.h"
#include "engine/controls/Toggle.h"
#include "engine/input/Input.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

// Writes down the events of all buttons.
class Listening : public Component, public PressHandler, public HoverHandler {
public:
    explicit Listening(std::string& trace) : trace(trace) {}

private:
    bool HeedsOtherButtons() const override { return true; }
    void OnPointerEnter(const PointerEvent& event) override { Note("enter", event); }
    void OnPointerDown(const PointerEvent& event) override { Note("down", event); }
    void OnPointerUp(const PointerEvent& event) override { Note("up", event); }
    void OnPointerClick(const PointerEvent& event) override { Note("click", event); }
    void OnPointerExit(const PointerEvent& event) override { Note("exit", event); }
    void Note(const char* kind, const PointerEvent& event) { trace += fmt::format("{}{} ", kind, int(event.button)); }

    std::string& trace;
};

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

    InputField& MakeField()
    {
        return Make<InputField>(
            R"(<InputField name="Field" w="300" h="60"><Text name="Label" inset="8"/></InputField>)");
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

TEST_F(Controls, AFrozenAxisOfAListMovesAgainWithTheNextDrag)
{
    ScrollView& list = MakeList();
    Input::Press(0, {320, 600});
    Step();
    Input::Move(0, {320, 650});
    Step();
    const float frozen = list.Offset().y;
    list.FreezeAxis(1);
    Input::Move(0, {320, 700});
    Step();
    EXPECT_EQ(list.Offset().y, frozen);

    Input::Release(0, {320, 700});
    Drag(list.Host(), {0, 100});
    EXPECT_GT(list.Offset().y, frozen + 50);
}

// On a slow device the lift comes in the frame of the last move.
TEST_F(Controls, AListCoastsAfterAFingerThatLiftsOnItsWay)
{
    ScrollView& list = MakeList();
    Input::Press(0, {320, 600});
    Step();
    Input::Move(0, {320, 640});
    StepSeconds(0.5);
    Input::Move(0, {320, 700});
    Input::Release(0, {320, 700});
    Step();
    const float lifted = list.Offset().y;
    Settle();
    EXPECT_GT(list.Offset().y, lifted + 50);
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
    Slider& slider = Make<Slider>(R"(
        <Slider name="Slider" w="200" h="60" maxValue="10" wholeNumbers="true"><Image name="Fill"/></Slider>)");

    Tap(slider.Host());
    EXPECT_EQ(slider.Value(), 5);
    Drag(slider.Host(), {300, 0});
    EXPECT_EQ(slider.Value(), 10);
    slider.SetValue(2);
    EXPECT_FLOAT_EQ(slider.At<Image>("Fill").Amount(), 0.2f) << "without waiting for a frame";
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
        <Column name="List" top="60" w="200" h="180">
            <Toggle name="Item" w="200" h="60"><Text name="Label"/></Toggle>
        </Column>
    </Dropdown>)");
    dropdown.onValueChanged.Add([&](int index) { trace += std::to_string(index); });

    Tap(dropdown.Host());
    TapText("宵");

    EXPECT_EQ(trace, "2");
    EXPECT_EQ(dropdown.At<Text>("Caption").text, "宵");
    EXPECT_FALSE(dropdown.At("List").IsActive());
}

TEST_F(Controls, EventsComeInTheirOrderAndAListEndsAPressAtOnce)
{
    Object& row = MakeList().At("Row");
    row.Add<Listening>(trace);
    Tap(row);
    EXPECT_EQ(std::exchange(trace, ""), "enter0 down0 up0 click0 exit0 ");

    Input::Press(0, {320, 568});
    Input::Move(0, {320, 608});
    Step(2);
    EXPECT_EQ(std::exchange(trace, ""), "enter0 down0 up0 ");
    Input::Release(0, {320, 608});
    Step();
    EXPECT_EQ(trace, "exit0 ");
}

TEST_F(Controls, OtherMouseButtonsReachOnlyWhoAsksForThem)
{
    Button& button = Make<Button>(R"(<Button name="Button" w="100" h="100"/>)");
    Trace(button);
    button.Host().Add<Listening>(trace);
    for (const bool down : {true, false})
        Input::ChangeButton({MouseButton::Second, down, {320, 568}});
    Step();
    EXPECT_EQ(trace, "down1 up1 click1 ");
}

TEST_F(Controls, AButtonThatIsDisabledOrGoesOrWasCoveredUnderTheFingerDoesNotClick)
{
    const auto coverForAFrame = [this](Button&) {
        Object& cover = SpawnXml(R"(<TouchArea name="Cover" inset="0"/>)", &Ui());
        Step();
        Destroy(cover);
    };
    const std::function<void(Button&)> changes[] = {[](Button& button) { button.SetEnabled(false); },
        [](Button& button) { button.SetInteractable(false); }, [](Button& button) { Destroy(button.Host()); },
        [](Button&) { Input::CancelTouches(); }, coverForAFrame};
    for (const auto& change : changes) {
        Button& button = Make<Button>(R"(<Button name="Button" w="100" h="100" isUsePress="true"/>)");
        Trace(button);
        Input::Press(0, {320, 568});
        Step();
        change(button);
        Step();
        Input::Release(0, {320, 568});
        StepSeconds(1);
    }
    EXPECT_EQ(trace, "");
}

TEST_F(Controls, AFieldTakesTheFocusAlsoAfterItOnceCouldNot)
{
    InputField& field = MakeField();
    Hide(&field);
    field.Focus();
    Show(&field);
    Tap(field.Host());
    Type("a");
    field.SetInteractable(false);
    Type("b");
    EXPECT_EQ(field.GetText(), "a");
    EXPECT_FALSE(Input::WantsText());
}

TEST_F(Controls, AFieldSettlesWhenItsHandlerRewritesItAndKeepsAnUnfinishedWord)
{
    InputField& field = MakeField();
    field.onValueChanged.Add([&](std::string text) {
        trace += text + " ";
        field.SetText(text.substr(0, 6));
    });
    field.Focus();
    Type("abcdefg");
    field.SetCaretIndex(2);
    Type("\uFE0FX\u3164\u2028");
    EXPECT_EQ(field.CaretIndex(), 3);
    field.SetText("abX", Notify::No);
    Input::Compose("か");
    Step();
    field.Unfocus();

    EXPECT_EQ(trace, "abcdefg abcdef abXcdef abXcde abXか ");
    EXPECT_EQ(field.label->text, "abXか");
}

TEST_F(Controls, AnUnfinishedPhraseStaysInItsPlaceAndIsSeenAsCutBeforeAnythingIsDoneWithIt)
{
    InputField& field = MakeField();
    Button& button = Make<Button>(R"(<Button name="Button" y="100" w="100" h="50"/>)");
    Trace(button);
    field.limit = 5;
    Tap(field.Host());
    Type("abc");
    const int wish = Input::TextWish();
    Input::Compose("か");
    TapAt(LocalToScreen(field.Host(), {-140, 0}));
    EXPECT_EQ(field.GetText(), "abcか");
    EXPECT_EQ(field.CaretIndex(), 0);
    EXPECT_NE(Input::TextWish(), wish) << "the input method begins anew";

    Input::Compose("きくけこ");
    Step();
    EXPECT_EQ(field.label->text, "きくけこabcか");
    Tap(button.Host());
    EXPECT_EQ(field.GetText(), "きabcか");
    EXPECT_EQ(trace, "");
    Tap(button.Host());
    EXPECT_EQ(trace, "click ");
}

TEST_F(Controls, ACopyOfALivingFieldHasOneCaret)
{
    EXPECT_EQ(Copy(MakeField(), &Ui()).Host().AllContaining("Caret").size(), 1u);
}

} // namespace
} // namespace engine
