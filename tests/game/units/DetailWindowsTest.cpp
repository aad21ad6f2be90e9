/*
 * Opens the detail windows of units, summons and items for owned, unowned, foreign and labyrinth
 * units, and checks where their buttons lead. Page requests and closes are written to one trace,
 * which shows both their order and any that are missing or doubled. The unit window is reused
 * between openings, so several tests open it twice to see what the second opening keeps or drops.
 * Others cover voices, long presses, the enlarged picture and a figure that arrives late.
 */
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"
#include "game/core/rules/Levels.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"
#include "tests/game/inventory/BelongingsFixture.h"
#include "tests/support/PhoneLine.h"
#include "tests/support/SampleTables.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using Tab = UnitDetailWindow::TabType;
constexpr int UR_UNIT = 16;
constexpr int ALEXS_ABILITY = 1002;

class DetailWindows : public Belongings {
public:
    // Tests call this again in mid-course and count on getting the window that is already open,
    // not a new one.
    UnitDetailWindow& Window() { return *Await(UnitDetailWindow::CoCreate(&Hub())); }

    UnitDetailWindow::CallbackWindowClose NoteClose()
    {
        return [this](int64_t id) { trace += fmt::format("close {} ", id); };
    }

    UnitDetailWindow::CallbackWindowChangePageType NoteChange()
    {
        // The page is written as its number, so "2 to 4 " means unit 2 and page type 4.
        return [this](int64_t id, UnitDetailTransition type) { trace += fmt::format("{} to {} ", id, ToInt(type)); };
    }

    void OpenAlex()
    {
        Window().OpenUnitDetailWindow(ALEX, NoteClose(), NoteChange());
        Settle();
    }
};

TEST_F(DetailWindows, EachButtonOfAnOwnUnitAsksForItsPageInsteadOfJustClosing)
{
    for (const char* button : {"WeaponSlot", "AccessorySlot", "EvolTree", "Training", "Close"}) {
        // Each of the buttons closes the window, so it is opened anew for the next one.
        OpenAlex();
        TapNamed(button);
        Settle();
    }
    // A button that leads to a page reports the page alone; the close callback is heard just once,
    // from the Close button.
    EXPECT_EQ(trace, "2 to 1 2 to 2 2 to 3 2 to 4 close 2 ");
}

TEST_F(DetailWindows, TheSwitchToThePictureBookKeepsThePageCallbackAndAnotherOpeningDropsIt)
{
    OpenAlex();
    TapText("図鑑");
    TapText("プロフィール");
    Settle();
    Shot("profile");
    EXPECT_TRUE(Sees("約束だけは忘れない") && Sees("(最大)"));
    // The second tap switches back from the picture book. The Training button still has to reach
    // the callback that was handed over at the first opening.
    TapText("図鑑");
    TapNamed("Training");
    Settle();
    EXPECT_EQ(trace, "2 to 4 ");

    Window().OpenNotHaveUnitDetailWindow(UR_UNIT);
    Settle();
    Shot("not-owned");
    // A unit that is not owned has no tree, no picture book switch and no profile, even though the
    // previous opening showed them.
    EXPECT_FALSE(Sees("エヴォルツリー") || Sees("図鑑") || Sees("プロフィール")) << TextsOnShow();
}

TEST_F(DetailWindows, AnAbilityIsToldWithBothOfItsValues)
{
    AbilityData ability = Tables().GetAbilityDataTable().At(ALEXS_ABILITY);
    // The placeholders stand in reverse order, so {1} must become 10 and {0} must become 3.
    // Filling them in order of appearance would swap the values.
    ability.description = "{1}秒ごとにHPが{0}%回復します";
    ability.levels.fill({3, 10});
    PutRecord(&AbilityData::id, ability);
    OpenAlex();
    EXPECT_TRUE(Sees("10秒ごとにHPが3%回復します")) << TextsOnShow();
}

TEST_F(DetailWindows, TheLastVoiceIsForHighRaritiesAtLevel120)
{
    for (const auto [unit, level, exists, isLocked] :
        {std::tuple(ALEX, 120, false, false), {UR_UNIT, 120, true, false}, {UR_UNIT, 119, true, true}}) {
        Window().OpenPicBookUnitDetailWindow(unit, level, {}, Tab::VOICE);
        Settle();
        EXPECT_EQ(Sees("ごほうび"), exists);
        EXPECT_EQ(Sees("開放されます"), isLocked);
    }
    Shot("voices");
}

TEST_F(DetailWindows, ALongPressShowsTheWeaponAndAForcedCloseTakesBothAway)
{
    Model().GetStockUnitInfo(ALEX)->weaponUid = OwnedWeapon(ALEXS_GREATSWORD)->uniqueId;
    // The experience is exactly what the highest level needs, so nothing remains to the next one
    // and "NEXT0" is shown.
    Model().GetStockUnitInfo(ALEX)->exp = Utils::GetUnitNeedExp(Utils::GetUnitMaxLevel(RarityParam::Rarity::SR, 0));
    OpenAlex();
    Shot("own");
    EXPECT_TRUE(Sees("NEXT0"));
    // A hold of 0.7 seconds counts as a long press and shows the weapon instead of asking for the
    // weapon page.
    Hold(Window().At("WeaponSlot"), 0.7);
    Settle();
    EXPECT_TRUE(Sees("約束の大剣") && !Sees("NEXT0"));
    // The closing runs detached while the test steps the frames. It has to take down the weapon's
    // window too, yet report a single close for the unit.
    RunDetached(Window().CoForceClose());
    StepSeconds(1);
    EXPECT_EQ(trace, "close 2 ");
}

TEST_F(DetailWindows, TheSlotsOfOthersAndThoseCarriedIntoTheLabyrinthLeadNowhere)
{
    Window().OpenUnitDetailWindow(
        UnitInfoBase{.masterId = LIZA, .lv = 12, .weaponMId = 3006, .weaponStrength = 3}, NoteClose());
    TapNamed("WeaponSlot");
    Settle();
    EXPECT_FALSE(Sees("エヴォルツリー"));
    Hold(Window().At("WeaponSlot"), 0.7);
    Settle();
    EXPECT_TRUE(Sees("段取りの杖+3"));

    Labyrinth::LabyrinthUnitInfo elected;
    elected.masterId = ALEX;
    elected.isEquipAccessory = true;
    Window().OpenLabyrinthUnitDetailWindow(elected, NoteChange(), NoteClose());
    TapNamed("WeaponSlot");
    TapNamed("AccessorySlot");
    Settle();
    // Both slots are tapped, yet the trace may hold one page request and no more.
    EXPECT_EQ(trace, "2 to 6 ");
}

TEST_F(DetailWindows, TheTapThatOpensTheWholeViewDoesNotCloseItButTheNextOrTheBackKeyDoes)
{
    OpenAlex();
    TapText("拡大");
    Settle();
    Shot("whole-view");
    ASSERT_FALSE(Sees("エヴォルツリー"));
    Tap(Window().Host());
    // The enlarged view hides the tree button, so seeing it again means that this tap closed the
    // view, while the tap that opened it did not.
    EXPECT_TRUE(Sees("エヴォルツリー"));

    TapText("拡大");
    Settle();
    Input::PressKey(Key::Back);
    Step();
    EXPECT_TRUE(Sees("エヴォルツリー"));
}

TEST_F(DetailWindows, TheWholeViewReachesBothEdgesOfAWideWindow)
{
    // The screen is widened before the window opens, so the picture is laid out for the new size.
    Service<Screen>().Follow({2436, 1125});
    OpenAlex();
    TapText("拡大");
    const Object& sky = Window().At("RawimageBG");
    const Rect seen = LocalRectToScreen(sky, sky.LocalRect());
    // Compared in screen points, the background must start at or left of 0 and end at or right of
    // 2436, or a strip would stay uncovered.
    EXPECT_TRUE(seen.x <= 0 && seen.Max().x >= 2436) << seen.x;
}

TEST_F(DetailWindows, ASummonsTrainingButtonAsksForThePageAndThenTellsOfTheClose)
{
    auto& window = Shared<SummonDetailWindow>();
    const int summon = Model().stockSummonInfoList[0]->masterId;
    window.OpenSummonDetailWindow(
        summon, Hub(), [this] { trace += "close"; }, [this](int, SummonDetailTransition) { trace += "train "; });
    Settle();
    Shot("summon");
    TapText("強化");
    Settle();
    // The order matters here: the request for the page comes first and the close after it.
    EXPECT_EQ(trace, "train close");

    window.OpenNotHaveSummonDetailWindow(summon, Hub(), 5);
    // The arousal of 5 is shown, but a summon that is not owned offers no training.
    EXPECT_TRUE(Sees("+5") && !Sees("強化")) << TextsOnShow();
}

TEST_F(DetailWindows, AFigureOnItsWayComesThoughAnotherWindowIsOpenedMeanwhile)
{
    Model().GetStockUnitInfo(ALEX)->weaponUid = OwnedWeapon(ALEXS_GREATSWORD)->uniqueId;
    // Traffic is held for 3 seconds, so the figure is still on its way when the weapon's window
    // opens over the unit. The 4 seconds of stepping below let it arrive in the meantime.
    SetService<Carrier, PhoneLine>().Break({.kind = Gap::Held, .seconds = 3});
    Window().OpenUnitDetailWindow(ALEX, {}, {});
    TapText("3D");
    Hold(Window().At("WeaponSlot"), 0.7);
    StepSeconds(4);
    Shared<ItemDetailWindow>().OnClickClose();
    Settle();
    // Exactly one child means that the figure was neither lost nor added twice.
    EXPECT_EQ(Window().At("RootControll").ChildCount(), 1);
}

} // namespace
} // namespace game
