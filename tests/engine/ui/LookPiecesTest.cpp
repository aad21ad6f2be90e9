/*
 * Works the sample pages of controls and lists as a player would, by taps, typing and drags, and
 * reads the outcome from the controls themselves.
 */
#include "engine/controls/Dropdown.h"
#include "engine/controls/InputField.h"
#include "engine/controls/Slider.h"
#include "engine/controls/Toggle.h"
#include "tests/support/Shot.h"
#include "tests/support/Stage.h"

namespace engine {

using LookPieces = Stage;

TEST_F(LookPieces, EveryControlCanBeWorked)
{
    Object& page = Spawn("Sample/Controls", &Ui());
    Step();
    // One tap must turn each off, so the sample has to show them switched on.
    for (const char* name : {"ApChoice", "Check", "Switch"}) {
        Tap(page.At(name));
        EXPECT_FALSE(page.At<Toggle>(name).IsOn()) << name;
    }
    // First is never tapped itself; choosing another tab turns it off.
    Tap(page.At("Tabs/Other1"));
    EXPECT_FALSE(page.At<Toggle>("Tabs/First").IsOn());

    // A tap lands on the middle of the slider, which is half its range.
    Tap(page.At("Volume"));
    EXPECT_NEAR(page.At<Slider>("Volume").Value(), 0.5, 0.01);

    Tap(page.At("Name"));
    Type("ルミナ");
    EXPECT_EQ(page.At<InputField>("Name").GetText(), "ルミナ");

    // The unfolded list lies over the controls that come after it.
    Tap(page.At("Order"));
    Shot("unfolded");
    TapText("レベル順", 1);
    EXPECT_EQ(page.At<Dropdown>("Order").Index(), 2);
}

TEST_F(LookPieces, AListScrollsFromAnyPointOfARowAndHidesWhatLeavesIt)
{
    Object& page = Spawn("Sample/List", &Ui());
    Step();
    EXPECT_FALSE(CanTap(page.At("Row5/Receive")));
    // The drag begins on a text within a row, not on bare list. Afterwards Row5 has come into
    // view, and Row0 can't be tapped outside it.
    Drag(page.At("Row3/Reason"), {0, 300});
    Settle();
    Shot("scrolled");
    EXPECT_TRUE(CanTap(page.At("Row5/Receive")));
    EXPECT_FALSE(CanTap(page.At("Row0/Receive")));
}

} // namespace engine
