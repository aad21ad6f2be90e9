/*
 * Checks the widgets that choose one or several of a row: toggle groups, cycling toggles, a
 * drop-down list and a number selector. The groups are built from a small XML template with three
 * buttons, and the children still active are read back as a string. Listeners write to the trace,
 * so its text shows what was told, how often and in what order.
 */
#include "engine/input/Input.h"
#include "engine/ui/Image.h"
#include "game/ui/lists/DropListEx.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/widgets/ActiveToggle.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/NewToggle.h"
#include "game/ui/widgets/SelectNumberUI.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "tests/support/Game.h"

namespace game {
namespace {

using testing::ElementsAre;

class ChoicesTest : public BareGame {
public:
    // Over the buttons "0" to "2", each with the children "A" and "B".
    template <class T>
    T& Make(std::string_view attributes, std::string_view entries = "")
    {
        // The format call fills in the type, its attributes and its entries. The doubled braces
        // come out of it as single ones, which leaves {i} for the repeat to number the buttons.
        constexpr auto XML = R"(
            <{0} name="Group" {1}>{2}<Row/>
                <ButtonEx name="{{i}}" repeat="3" w="100" h="100"><Image/><Image name="A"/><Image name="B"/></ButtonEx>
            </{0}>)";
        Object& root = SpawnXml(fmt::format(XML, TypeOf<T>().name, attributes, entries), &Ui());
        // The group gets a frame to set itself up before a test uses it.
        Step();
        return root.At<T>();
    }

    // Joins the names of the active children, so "AB" means both are shown and an empty string
    // means none is.
    static std::string Shown(const Object& parent)
    {
        std::string names;
        for (const Object* child : parent.Children())
            names += child->IsActive() ? child->name : "";
        return names;
    }
};

TEST_F(ChoicesTest, EachTypeOfGroupShowsItsOwnChildren)
{
    // Each entry holds the type, what the chosen button shows and what the others show.
    // CHILD_OFF_OBJ, for example, shows both children on a button that is off and none on the
    // chosen one.
    const std::array<const char*, 3> types[] = {{"CHILD_OFF_OBJ", "", "AB"}, {"CHILD_TOP_OFF_OBJ", "B", "A"},
        {"CHILD_TOP_ONLY_OFF_OBJ", "B", "AB"}, {"CHANGE_OFF_COLOR", "AB", "AB"}, {"CHILD_ON_OBJ", "AB", ""},
        {"CHILD_TOP_ONLY_ON_OBJ", "AB", "B"}};
    for (const auto& [type, on, off] : types) {
        auto& group = Make<ButtonEXToggleGroupSingle>(fmt::format(R"(buttonEXGroup="./*" typeToggle="{}")", type));
        // Button 0 is chosen from the start, with no tap needed.
        EXPECT_EQ(Shown(group.At("0")), on) << type;
        EXPECT_EQ(Shown(group.At("1")), off) << type;
        EXPECT_EQ(group.At<Image>("1").color, Color::Clear());
        // Just the colour type darkens the children of a button that is off; the others only
        // switch them on and off.
        EXPECT_EQ(group.At<Image>("1/A").color.r < 1, type == std::string_view("CHANGE_OFF_COLOR"));
    }
}

TEST_F(ChoicesTest, SingleGroupTellsOnlyOfNewChoicesAndIgnoresItsListener)
{
    auto& group = Make<ButtonEXToggleGroupSingle>(R"(buttonEXGroup="./*")");
    group.eventChangeButtons.Add([&] {
        // A choice made from inside the listener must have no effect. Otherwise the number written
        // would be 0, or the listener would call itself again.
        group.ChangeButtonFlag(0, true);
        trace += std::to_string(group.GetTrueNum());
    });
    // Chooses button 1 without telling the listener, so the tap on it that follows is no new
    // choice and stays silent.
    group.ChangeButtonFlag(1, false);
    Tap(group.At("1"));
    Tap(group.At("2"));
    // With this flag a tap on the button already chosen is told too, which gives the second "2".
    group.flagONButtonInvoke = true;
    Tap(group.At("2"));
    EXPECT_EQ(trace, "22");
}

TEST_F(ChoicesTest, MultiGroupBeginsAllOnAndTellsOfEveryButtonSet)
{
    auto& group = Make<ButtonEXToggleGroupMulti>(R"(buttonEXGroup="./*" typeToggle="CHILD_TOP_OFF_OBJ")");
    group.eventChangeButtons.Add([&] { trace += "."; });
    EXPECT_TRUE(group.GetAllSameFlag(true));
    Tap(group.At("1"));
    EXPECT_THAT(group.GetGroupFlag(), ElementsAre(true, false, true));
    EXPECT_EQ(Shown(group.At("1")), "A");

    // Two flags for three buttons are refused: the list must match the group's size.
    EXPECT_ANY_THROW(group.ChangeButtonFlag({false, false}));
    group.ResetButtonFlag(false);
    EXPECT_TRUE(group.GetAllSameFlag(false));
    group.typeToggle = ButtonEXToggleGroup::ToggleType::CHANGE_OFF_COLOR;
    Tap(group.At("1"));
    EXPECT_EQ(trace, "....");
}

TEST_F(ChoicesTest, NewToggleCycles)
{
    auto& toggle = Make<NewToggle>(R"(buttonList="./*")");
    // A state past the end becomes the last button. Wrapping would have given 7 % 3 = 1 instead.
    // The tap afterwards does wrap, from 2 to 0.
    toggle.SetState(7);
    Step();
    EXPECT_EQ(Shown(toggle.Host()), "2");
    Tap(toggle.At("2"));
    EXPECT_EQ(Shown(toggle.Host()), "0");
}

TEST_F(ChoicesTest, ActiveToggleMayHaveNoneChosen)
{
    auto& toggle = Make<ActiveToggle>("", R"(<toggles onButton="0" offButton="1"/>)");
    // Index 5 matches no entry, so the only entry is off and shows its off button "1". Button "2"
    // belongs to no entry and stays as it is. Set doesn't call the function; the tap does, with
    // the entry's index 0.
    toggle.Set(5, [&](int index) { trace += std::to_string(index); });
    Step();
    EXPECT_EQ(Shown(toggle.Host()), "12");
    Tap(toggle.At("1"));
    EXPECT_EQ(Shown(toggle.Host()), "02");
    EXPECT_EQ(trace, "0");
}

TEST_F(ChoicesTest, DropListTellsTheChoiceAndKeepsItsPlace)
{
    auto& drop = Spawn<DropListExString>("ui/DropList", &Ui());
    const auto& list = drop.At<InfiniteContent>("Content");
    // Both listeners get the same index, and the trace fixes their order: onSelect first, then the
    // function given to CoInit.
    drop.onSelect.Add([&](int index) { trace += fmt::format("select{} ", index); });
    Await(drop.CoInit([&](int index) { trace += fmt::format("call{} ", index); }));
    drop.UpdateList({"a", "b", "c", "d", "e", "f", "g", "h", "i", "j"});

    // The first entry is the one chosen at the start, so its text is what opens the list.
    TapText("a");
    Settle();
    Drag(drop.At("List"), {0, 200});
    const float position = list.GetScrollPosition();
    // A tap outside the list closes it without choosing, so the trace stays empty.
    TapAt({10, 10});
    EXPECT_FALSE(drop.IsOpen());

    TapText("a");
    // Closing and reopening keeps the scroll position; new entries, further down, put it back to
    // 0.
    EXPECT_EQ(list.GetScrollPosition(), position);
    TapText("f");
    EXPECT_EQ(trace, "select5 call5 ");
    EXPECT_EQ(TextsOnShow().find('g'), std::string::npos);
    EXPECT_TRUE(CanTap(drop.At("Choice")) && Sees("f"));

    drop.UpdateList({"x", "y"});
    TapText("x");
    EXPECT_EQ(list.GetScrollPosition(), 0);
    Input::PressKey(Key::Back);
    Step();
    EXPECT_FALSE(drop.IsOpen());
}

class SelectNumberTest : public BareGame {
public:
    SelectNumberUI& Make(int num, int max)
    {
        auto& selector = Spawn<SelectNumberUI>("ui/SelectNumber", &Ui());
        selector.SetNum(num);
        selector.SetMax(max);
        // Added after the number and maximum are set, so that those two calls themselves leave
        // nothing in the trace.
        selector.onChangeNum.Add([this](int now) { trace += fmt::format("{} ", now); });
        Step();
        return selector;
    }
};

TEST_F(SelectNumberTest, StepsStayWithinTheRange)
{
    // The number is set to 9 before the maximum of 2 is known, yet the first number told is 2.
    // Then comes 1, which further Minus taps don't go below, and 2 again, where Plus is switched
    // off.
    SelectNumberUI& selector = Make(9, 2);
    for (const char* button : {"Plus", "Minus", "Minus", "Minus", "Plus", "Plus"})
        Tap(selector.At(std::string(button) + "Button"));
    EXPECT_EQ(trace, "2 1 2 ");
    EXPECT_FALSE(selector.At<ButtonEx>("PlusButton").Interavtable());
}

TEST_F(SelectNumberTest, ALongPressSpeedsUpAndEndsWithTheFinger)
{
    SelectNumberUI& selector = Make(1, 100);
    selector.longPressRate = 2;
    // The step is 1 twice and then doubles: 1, 1, 2, 4, 8, 16, 32. The next would be 64, from 65
    // to 129, and is cut at 100.
    Hold(selector.At("PlusButton"), 2);
    EXPECT_EQ(std::exchange(trace, ""), "2 3 5 9 17 33 65 100 ");

    // A new press starts again with a step of 1, and after the finger lifts the number stays at
    // 99.
    Hold(selector.At("MinusButton"), 0.6);
    StepSeconds(1);
    EXPECT_EQ(trace, "99 ");
}

} // namespace
} // namespace game
