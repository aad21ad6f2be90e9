/*
 * Plays finger movements against gesture components and compares what their callbacks append to
 * the shared trace string. The order of words in trace is the order of the callbacks, so a
 * repeated or misplaced one shows up as well as a missing one. Where a test goes through several
 * gestures, it either empties trace between them or lets the words add up.
 */
#include "engine/input/Input.h"
#include "game/ui/gestures/DragAction.h"
#include "game/ui/gestures/SliderEvent.h"
#include "game/ui/gestures/SwipeEx.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

using Gestures = Stage;

TEST_F(Gestures, ADragSwipesOnceWhenItIsLongEnough)
{
    Object& area = SpawnXml(R"(<SwipeEx name="Area" inset="0"><TouchArea/></SwipeEx>)", &Ui());
    area.At<SwipeEx>().onSwipe.Add([&](SwipeEx::Direction direction) { trace += NameOf(direction); });
    // Sideways, 50 is still too short and 52 is enough. A slant of 35 in 200 makes a diagonal
    // downwards but still counts as plain Left upwards.
    const std::pair<Vec2, std::string> cases[] = {{{50, 0}, ""}, {{52, 0}, "Right"}, {{-300, 0}, "Left"},
        {{-200, -35}, "DownLeft"}, {{-200, 35}, "Left"}, {{10, 200}, "Up"}};
    for (const auto& [travel, direction] : cases) {
        Drag(area, travel);
        // The exchange empties trace, so each case is judged on its own callbacks.
        EXPECT_EQ(std::exchange(trace, ""), direction) << travel.x;
    }
    area.At<SwipeEx>().interactable = false;
    Drag(area, {200, 0});
    EXPECT_EQ(trace, "");
}

TEST_F(Gestures, ASwipeAcrossAListThatScrollsTheOtherWayKeepsItsDirection)
{
    Object& area = SpawnXml(R"(
        <SwipeEx name="Area" inset="0"><ScrollView name="List" from="ui/ScrollView"/></SwipeEx>)",
        &Ui());
    area.At<SwipeEx>().onSwipe.Add([&](SwipeEx::Direction direction) { trace += NameOf(direction) + " "; });
    // The touch starts on the list inside the area, so the swipe has to be noticed although a
    // child lies under the finger.
    Drag(area.At("List"), {-200, 10});
    Drag(area.At("List"), {200, 10});
    EXPECT_EQ(trace, "Left Right ");
}

TEST_F(Gestures, ADragActionNamesWhatIsUnderTheFingerUntilItIsHidden)
{
    Object& root =
        SpawnXml(R"(<DragAction name="Party"><FlatHitBox name="Slot" w="100" h="100"/></DragAction>)", &Ui());
    root.At<DragAction>().Init([&](Object* slot) { trace += slot ? "slot " : "none "; });
    Step();
    Input::Press(0, {20, 20});
    Step();
    Input::Move(0, {330, 570});
    Step();
    // The finger stays down through hiding and showing, and no third word may follow: hiding ends
    // the tracking, and showing does not resume it.
    Hide(root);
    Show(root);
    Step();
    EXPECT_EQ(trace, "none slot ");
}

TEST_F(Gestures, ASliderTellsADragOrATapButNeverBoth)
{
    Object& slider = Spawn("ui/Slider", &Ui());
    SliderEvent& events = slider.At<SliderEvent>();
    events.onBeginDrag.Add([&] { trace += "begin "; });
    events.onDrag.Add([&] { trace += "move "; });
    events.onEndDrag.Add([&] { trace += "end "; });
    events.onClick.Add([&] { trace += "tap "; });
    Tap(slider);
    // Two steps of movement give the two "move" words; the end of the drag must not add a second
    // "tap".
    Drag(slider, {160, 0}, 2);
    EXPECT_EQ(trace, "tap begin move move end ");
}

} // namespace
} // namespace game
