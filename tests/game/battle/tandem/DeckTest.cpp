/*
 * Plays a standing battle through its deck of unit icons and checks the skills, tandems and
 * summons that a finger starts there. Each test stands the party up, writes gauges, stones or
 * ailments straight into the units and SaveQB, then taps or draws and steps the frames. Outcomes
 * are read from the monsters' total HP, the stock, a few flags and the texts on show. The icons
 * form two rows of three, 0 1 2 and 3 4 5, and a chain runs from neighbour to neighbour. The
 * tandem used here takes three members and costs three stones.
 */
#include "engine/input/Input.h"
#include "engine/ui/ScreenPoints.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "tests/game/battle/hud/HudFixture.h"

namespace game {
namespace {

using SkillParam::StatusType;

constexpr int CHARGE_SKILL = 104221; // three seconds
constexpr int WARRIOR = 1; // whose Tandem takes any three

class Deck : public StillBattle {
protected:
    static BattleLinkStock& Stock() { return *Fight().footer->linkstock; }
    static BattleTouchObj& Touch() { return *Fight().footer->unitDeck.touchObj; }
    static bool IsWaiting(int slot) { return Unit(slot).UnitInfo().wait->IsActive(); }

    // The numbers go straight into the save, so CheckTandem is called afterwards to make the stock
    // look at them. The gauge is the share of the next stone, from 0 to 1.
    static void SetStock(int stones, float gauge = 0)
    {
        SaveQB().tandemStock = stones;
        SaveQB().burstGauge = gauge;
        Stock().CheckTandem();
    }

    // Overwrites entry 0 of the unit's ailments, so a second call for the same slot replaces the
    // first.
    static void Afflict(int slot, StatusType ailment)
    {
        Unit(slot).chara->status.buffStatusArray.Get(0) = {{ailment, 60}};
    }

    // Looks for the text of WARRIOR's own link, so it tells nothing about a chain that begins at
    // another unit.
    bool SeesStrip() const { return Sees(Touch().linkDataArray[WARRIOR]->description); }
    static int64_t MonstersHp() { return BattleUtils::TotalHp(Fight().Monsters()); }
};

TEST_F(Deck, ATapQueuesTheSkillOfAReadyAndAbleUnit)
{
    Stand();
    for (const int slot : {1, 2})
        Unit(slot).chara->skill.gaugeTime = 100;
    // Slot 0 has no filled gauge and slot 2 is silenced, which leaves slot 1. It is tapped last,
    // so its skill cannot be what turns the other two away.
    Afflict(2, StatusType::SILENT);
    Shot("ready");
    for (const int slot : {0, 2, 1})
        Tap(DeckIcon(slot));
    EXPECT_FALSE(IsWaiting(0) || IsWaiting(2));
    StepUntil([] { return Unit(1).chara->skill.gaugeTime < 100; }, 10);
    EXPECT_EQ(Unit(2).chara->skill.gaugeTime, 100);
}

// With ten pictures a second, each with three frames that find all the finger has done since the last.
TEST_F(Deck, OnASlowPhoneATapStaysATapAndAQuickStrokeAChain)
{
    const auto picture = [this](const std::function<void()>& finger) {
        Input::Spread(3);
        finger();
        Step(3);
    };
    const auto at = [](int slot) { return LocalToScreen(DeckIcon(slot), {}); };
    Stand();
    Clock::SetScale(1.5f);
    Unit(0).chara->skill.gaugeTime = 100;
    picture([&] { Input::Press(0, at(0)); });
    // A drift of one unit and back must not turn the tap into a stroke.
    picture([&] { Input::Move(0, at(0) + 1.0f); });
    picture([&] { Input::Release(0, at(0)); });
    EXPECT_TRUE(IsWaiting(0));

    SetStock(3);
    picture([&] { Input::Press(0, at(WARRIOR)); });
    picture([&] {
        for (const auto& [from, to] : {std::pair(WARRIOR, 2), {2, 5}}) {
            // All ten moves fall into one picture. The points between must count, because the last
            // one alone would ask for a step from 1 to 5, a diagonal.
            for (const float share : {0.2f, 0.4f, 0.6f, 0.8f, 1.0f})
                Input::Move(0, glm::mix(at(from), at(to), share));
        }
    });
    EXPECT_TRUE(Touch().isTandemEffect);
}

TEST_F(Deck, AChargeGoesFirstWhenItEndsAndIsLostToParalysis)
{
    Stand();
    for (const int slot : {0, 1}) {
        Unit(slot).chara->skill.id = CHARGE_SKILL;
        Unit(slot).chara->skill.gaugeTime = 100;
        Tap(DeckIcon(slot));
        EXPECT_TRUE(Unit(slot).chara->skill.isChargeSkill && IsWaiting(slot));
    }
    // Both units are still charging, so no skill may have been staged yet.
    EXPECT_THAT(Fight().skillObjList, testing::IsEmpty());

    Afflict(0, StatusType::PARALYSIS);
    Step(2);
    EXPECT_FALSE(Unit(0).chara->skill.isChargeSkill || IsWaiting(0));
    // The lost charge costs nothing: the gauge is still full.
    EXPECT_EQ(Unit(0).chara->skill.gaugeTime, 100);

    const int64_t before = MonstersHp();
    // A wait below zero ends the charge at once instead of after its three seconds.
    Unit(1).chara->skill.chargeSkillWaitTime = -0.1f;
    StepUntil([&] { return MonstersHp() < before; }, 10);
}

TEST_F(Deck, AWholeChainStartsTheTandemAndPaysForIt)
{
    Stand();
    SetStock(4);
    const int64_t before = MonstersHp();
    DrawChain(*this, {WARRIOR, 2});
    Shot("drawing");
    // Going back to the first member drops 2 from the chain, which then runs 1, 4, 5.
    SlideTo(*this, WARRIOR);
    SlideTo(*this, 4);
    Stock().Add(100); // a stone that comes meanwhile leaves the chain alone
    EXPECT_FALSE(Touch().isTandemEffect);
    SlideTo(*this, 5);
    EXPECT_TRUE(Touch().isTandemEffect);
    Shot("whole");
    LiftFinger(*this);

    StepUntil([&] { return MonstersHp() < before; }, 20);
    StepSeconds(3);
    // 4 stones at the start, 1 added while drawing and 3 paid leave 2.
    EXPECT_EQ(SaveQB().tandemStock, 2);
    EXPECT_FALSE(SeesStrip() || Touch().isTandemEffect || Fight().manager->IsPause());
}

TEST_F(Deck, AChainEndsWithoutATandem)
{
    Stand();
    // One stone short of the price, so the chain can be drawn to its end but starts nothing.
    SetStock(2);
    DrawChain(*this, {WARRIOR, 2, 5});
    EXPECT_TRUE(SeesStrip() && !Touch().isTandemEffect) << "too few stones";
    LiftFinger(*this);
    EXPECT_FALSE(SeesStrip());

    DrawChain(*this, {WARRIOR, 5});
    EXPECT_FALSE(SeesStrip()) << "a diagonal";
    LiftFinger(*this);

    DrawChain(*this, {WARRIOR, 2});
    // The member falls while the finger is still down, and one frame is enough to give the drawing
    // up.
    Unit(2).chara->hp = 0;
    Step();
    EXPECT_FALSE(SeesStrip()) << "a member has fallen";
    LiftFinger(*this);
}

TEST_F(Deck, AFingerThatWaitsForASummonsEndThenDraws)
{
    Stand();
    SaveQB().summon.entry = true;
    DrawChain(*this, {WARRIOR});
    EXPECT_FALSE(SeesStrip());
    // The finger has stayed down since before, so the chain must begin without a new press.
    SaveQB().summon.entry = false;
    Step(2);
    EXPECT_TRUE(SeesStrip());
}

TEST_F(Deck, AnAutomaticTandemIsPaidForAndAnAbilityHalvesThePrice)
{
    Stand();
    // Ability percent and stones left of 3: at 0 the full price of 3 is paid, at 100 half of it,
    // 1.5, is rounded up to 2.
    for (const auto [halving, left] : {std::pair{0, 0}, {100, 1}}) {
        SetStock(3);
        Unit(WARRIOR).chara->ability.SetType(1, static_cast<int>(StatusType::TANDEM_CONSUMPTION_HALF));
        Unit(WARRIOR).chara->ability.SetPercent(1, halving);
        Touch().AutoTandem(Unit(WARRIOR));
        StepUntil([] { return SaveQB().tandemStock < 3; }, 20);
        // The stock is read only after a further wait, so that a second payment would show.
        StepSeconds(4);
        EXPECT_EQ(SaveQB().tandemStock, left);
    }
}

TEST_F(Deck, AutoStartsATandemWhenItIsNotInTheWay)
{
    Stand();
    SetStock(3);
    Share::Get().save.config.skillAuto = true;
    // The finger is not lifted here, and that alone holds the automatic tandem back.
    DrawChain(*this, {WARRIOR, 2});
    StepSeconds(3);
    EXPECT_TRUE(SeesStrip() && !Touch().isTandemEffect) << "the player draws one";

    Fight().tutorial2 = &Fight().Host().Add<BattleTutorial2>();
    Fight().tutorial2->phase = BattleTutorial2::Tutorial2TandemRun;
    Fight().manager->isTutorial2 = true;
    LiftFinger(*this);
    StepSeconds(3);
    EXPECT_FALSE(Touch().isTandemEffect) << "the player is taught to draw one";

    Fight().manager->isTutorial2 = false;
    // With neither finger nor tutorial in the way the same stones are now spent, which shows that
    // the two checks above did not pass for some other reason. The pause must end before the next
    // part.
    StepUntil([] { return SaveQB().tandemStock < 3; }, 20);
    StepUntil([] { return !Fight().manager->IsPause(); }, 20);

    // Filled up again, so that a lack of stones cannot be what prevents the tandem.
    SetStock(3);
    Fell(Fight().Monsters());
    StepSeconds(2);
    EXPECT_FALSE(Touch().isTandemEffect) << "the wave is over";
}

TEST_F(Deck, ATandemIsNotStagedOnceTheTimeHasRunOut)
{
    Stand();
    SetStock(3);
    SaveQB().questType = QuestType::Labyrinth;
    // Runs out while the tandem is being prepared, so the monsters must come through the next
    // twelve seconds unhurt.
    SaveQB().labyrinth.gameTime = 0.1f;
    const int64_t before = MonstersHp();
    Touch().AutoTandem(Unit(WARRIOR));
    StepSeconds(12);
    EXPECT_EQ(MonstersHp(), before);
    EXPECT_TRUE(Sees("制限時間を超過したため"));
}

TEST_F(Deck, ATandemThatWaitedForAnotherIsNotStagedOverTheDead)
{
    Stand();
    SetStock(3);
    // Pretends that unit 2 is in a tandem of its own, which makes WARRIOR's wait. The monsters die
    // during that wait, and then the flag is released.
    Unit(2).tandemEntry = true;
    Touch().AutoTandem(Unit(WARRIOR));
    StepUntil([] { return Fight().manager->gamePause; }, 2);
    Fell(Fight().Monsters());
    Step();
    Unit(2).tandemEntry = false;
    StepUntil([] { return !Touch().isTandemEffect; }, 20);
    EXPECT_FALSE(Unit(WARRIOR).tandemEntry);
}

TEST_F(Deck, TheStockGainsAndLosesByPercentOfAStone)
{
    // Stones and gauge count as one sum: 1 stone and 0.2 less 50 percent is 1.2 - 0.5, so 0 stones
    // and 0.7. The sum stops at 0 below and at 9 stones with a full gauge above, as 9.9 + 0.5
    // shows.
    const struct {
        int stones;
        float gauge;
        int amount, stonesAfter;
        float gaugeAfter;
    } cases[] = {{0, 0.8f, 20, 1, 0}, {3, 0.6f, 100, 4, 0.6f}, {9, 0.9f, 50, 9, 1}, {1, 0.2f, -50, 0, 0.7f},
        {1, 0.2f, -150, 0, 0}, {0, 0.4f, -210, 0, 0}, {0, 0.2f, -30, 0, 0}, {9, 1, -30, 9, 0.7f},
        {5, 0.5f, -999, 0, 0}};
    Stand();
    for (const auto& each : cases) {
        SetStock(each.stones, each.gauge);
        Stock().Add(each.amount);
        EXPECT_EQ(SaveQB().tandemStock, each.stonesAfter) << each.amount;
        EXPECT_NEAR(SaveQB().burstGauge, each.gaugeAfter, 1e-5) << each.amount;
    }
}

TEST_F(Deck, TheStockRestsWithoutALivingChain)
{
    Stand();
    // Only slot 0 survives, and nobody can form a chain alone. Add then gives nothing, while
    // UnionBonusAdd still brings its stone.
    Fell(Fight().Units().subspan(1));
    SetStock(2);
    Stock().Add(100);
    EXPECT_EQ(SaveQB().tandemStock, 2);
    Stock().UnionBonusAdd();
    EXPECT_EQ(SaveQB().tandemStock, 3);

    Stand(5, {.isArmed = false});
    Stock().Add(100);
    EXPECT_EQ(SaveQB().tandemStock, 0);
    Hold(Stock().Host(), 0.7);
    EXPECT_TRUE(Sees("使用できるユニットが"));
    Shot("no-tandem");
}

TEST_F(Deck, ALongPressOnTheStockListsTheTandemsForThreeSecondsAtDoubleSpeedToo)
{
    Stand();
    SetStock(2);
    const std::string& name = Touch().linkDataArray[WARRIOR]->name;
    // Counted in battle time, three seconds would be over after 3 / 1.5 = 2, and the look after
    // 2.5 seconds would find the list gone.
    Clock::SetScale(1.5f);
    Hold(Stock().Host(), 0.4);
    EXPECT_FALSE(Sees(name));
    Hold(Stock().Host(), 0.7);
    StepSeconds(2.5);
    EXPECT_TRUE(Sees(name));
    Shot("list");
    StepSeconds(1);
    EXPECT_FALSE(Sees(name));
}

TEST_F(Deck, ASummonStrikesAtItsHitTimeAndGivesTheBattleBack)
{
    Stand();
    const int64_t before = MonstersHp();
    SaveQB().summon.gaugeArray[0] = 1;
    Step();
    Tap(Fight().footer->At("Summon/Own/Button"));
    EXPECT_TRUE(SaveQB().summon.entry);
    // The menu button must do nothing while the summon is running.
    TapNamed("MenuButtonObj", 0.1);
    EXPECT_FALSE(Fight().manager->menuPause);
    StepUntil([] { return !SaveQB().summon.entry; }, 20);
    StepUntil([&] { return MonstersHp() < before; }, 3);
    EXPECT_TRUE(SaveQB().mission.isSummonUse);
    EXPECT_LT(SaveQB().summon.gaugeArray[0], 0.5f);
}

} // namespace
} // namespace game
