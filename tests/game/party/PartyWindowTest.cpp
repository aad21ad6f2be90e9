/*
 * Checks the window that shows a party, in its normal, labyrinth and other player's forms, its
 * smaller relative for rooms, and the rules for totals and restrictions behind them. The window
 * tests prepare the model, create the window through the shared hub and then read texts and slots
 * back. The rule tests at the end need no window and work on tables and plain objects. What is not
 * owned or not present counts as an empty slot in the windows.
 */
#include "game/party/windows/PartyWindow.h"

#include "engine/ui/ScreenPoints.h"
#include "game/core/state/Param.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/quests/QuestMissionData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/OtherUnitInfo.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/party/LocalParty.h"
#include "game/party/windows/PartyRestriction.h"
#include "game/party/windows/PartySlot.h"
#include "game/party/windows/SimplePartyWindow.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

using enum PartyWindow::PartyType;

class PartyWindowTest : public MainScene {
protected:
    // Creating, initialising and updating must follow in this order, and the first two are
    // awaited. The labyrinth needs its type in both steps: as a flag when initialising and again
    // for the update.
    PartyWindow& Shown(PartyWindow::PartyType type = Normal)
    {
        const Ref<PartyWindow> window = Await(Hub().mainShare->CoCreate<PartyWindow>());
        Await(window->CoInit(Hub(), type == Labyrinth));
        window->PartyUpdate(type);
        Settle();
        return *window;
    }

    void Press(std::string_view name)
    {
        TapNamed(name);
        Settle();
    }
};

TEST_F(PartyWindowTest, TurnsRoundTheEndsByArrowSwipeAndNumberWithoutTheServer)
{
    // The tag must appear as typed, so the name is not read as markup.
    Model().party.partyName[19] = "<b>最後";
    PartyWindow& window = Shown();
    Press("Prev");
    // There are twenty parties, so going back from 0 leads to 19.
    EXPECT_EQ(Model().party.Current(), 19);
    EXPECT_TRUE(Sees("<b>最後"));

    // A swipe to the left turns forward, from 19 round to 0.
    Drag(window.At("Slot1"), {-200, 0});
    Settle();
    EXPECT_EQ(Model().party.Current(), 0);

    TapAt(LocalToScreen(window.At("ToggleTouch").ChildAt(11), {}));
    Settle();
    EXPECT_EQ(Model().party.Current(), 11);
    EXPECT_THAT(server.Requests("/party"), testing::IsEmpty());

    window.Release();
    Restart();
    // The number outlives the restart although no request under /party carried it.
    EXPECT_EQ(Model().party.Current(), 11);
}

TEST_F(PartyWindowTest, WhatIsNotOwnedIsBlankAddsNothingAndTellsNothing)
{
    // Neither unit 404 nor summon 27 is owned. Only unit 9 in slot 1 is left to react.
    Model().party.edit[0] = {404, 9, 0, 0, 0, 0, 27};
    PartyWindow& window = Shown();
    window.unitPressEvent.Add([&](int id, int index) { trace += fmt::format("{} in {};", id, index); });
    window.summonPressEvent.Add([&] { trace += "summon"; });
    // All three are held, yet the trace gets a single entry: the blank slots and the blank summon
    // raise no event.
    for (const char* name : {"Slot0", "Slot1", "SummonWindow"})
        Hold(window.At(name), 0.7);

    EXPECT_EQ(trace, "9 in 1;");
    // The total is the power of unit 9 alone, with its equipment counted.
    EXPECT_EQ(
        window.At<Text>("PowerGroup/Value").text, std::to_string(PartyEdit::PartyLocalUnit::Get(9, 0, true).power));
    EXPECT_TRUE(Sees("未設定"));
}

TEST_F(PartyWindowTest, TheLabyrinthHasNinePartiesAndShowsWhoHasFallen)
{
    Labyrinth::LabyrinthInfo& labyrinth = Model().labyrinthInfo;
    auto& fallen = *labyrinth.unitInfoList.emplace_back(new Labyrinth::LabyrinthUnitInfo);
    fallen.Set(*Model().GetStockUnitInfo(2), 0, false);
    fallen.hp = 0;
    labyrinth.partyInfo.parties[0].units = {2, 6};
    // The last of the nine, so that one step forward has to come round to 0. Set before the window
    // is made, which opens on it.
    labyrinth.partyInfo.currentPartyIndex = 8;

    PartyWindow& window = Shown(Labyrinth);
    Press("Next");
    EXPECT_EQ(labyrinth.partyInfo.currentPartyIndex, 0);
    EXPECT_TRUE(Sees("戦闘不能"));
    // Unit 6 is in the party but was not entered in the labyrinth's list of units, so its slot is
    // blank. The fallen unit 2 is in the list and keeps its place.
    EXPECT_EQ(window.At<PartySlot>("Slot1").MasterId(), 0);
}

TEST_F(PartyWindowTest, AnotherPlayersPartyCannotBeTurned)
{
    std::array<OtherUnitInfo, 1> units;
    units[0].Set(421, 1, 0, 0, 0, 0, 0, 0, 0, {}, 1);
    PartyWindow& window = Shown();
    window.OtherPartyUpdate("ソラノ", units, 27, 3, true);
    // The same swipe turns the player's own parties. Here the other player's unit must still be in
    // its slot afterwards.
    Drag(window.At("Slot1"), {-200, 0});
    Settle();

    EXPECT_EQ(window.At<PartySlot>("Slot0").MasterId(), 421);
    // The 3 passed along with the summon is shown after its name, and the last argument brings up
    // the word for a friend.
    EXPECT_TRUE(Sees("ニド +3") && Sees("フレンド"));
}

TEST_F(PartyWindowTest, TheRoomsWindowNumbersItsPartiesAndLeadsToTheSupportChoice)
{
    Model().party.SetCurrent(11);
    Model().party.edit[11] = {9, 0, 0, 0, 0, 0, 39};
    const Ref<SimplePartyEditWindow> window = Await(Hub().mainShare->CoCreate<SimplePartyEditWindow>());
    window->PartyInit(Hub());
    // Parties count from 0 in the model and from 1 on the screen.
    EXPECT_TRUE(Sees("パーティー12"));
    // The summon adds nothing to the total.
    EXPECT_EQ(window->TotalPower(), PartyEdit::PartyLocalUnit::Get(9, 0, true).power);

    Press("Support");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::SupportSummonSelect);
    // The cookie names the page to go to once a support is chosen.
    EXPECT_EQ(SupportSummonSelectCookie::Get().id, SubPage::UnionBattleRoomSelectGuest);
}

using PartyRules = Game;

TEST_F(PartyRules, TotalsSaturate)
{
    PartyTotals totals;
    // The hit points are over the limit of an int from the start, the attack only after the second
    // call. The power is their sum and has to be capped as well.
    totals.Add(int64_t{1} << 40, INT_MAX);
    totals.Add(5, 5);
    EXPECT_EQ(std::tuple(totals.hp, totals.attack, totals.Power()), std::tuple(INT_MAX, INT_MAX, INT_MAX));
}

TEST_F(PartyRules, BonusesCountOnlyWhileTheirPointEventRuns)
{
    SetTable(&UnitListData::id,
        {{.id = 1, .event_id = 7, .event_point_percent = 50}, {.id = 2, .event_id = 8, .event_point_percent = 30}});
    Model().openEventId = 7;
    // While event 7 runs, unit 1 gives 1 + 50 / 100 = 1.5. The 30 of unit 2 belong to event 8 and
    // are left out. Once the end time has passed, the multiplier is 1.
    for (const auto [end, multiplier] : {std::pair{startTime + 60, 1.5f}, {startTime - 60, 1.0f}}) {
        SetTable(&EventListData::event_id, {{.event_id = 7, .end_time = end, .event_type = EventDataType::POINT}});
        PartyTotals totals;
        totals.AddBonus(1, 0, 0);
        totals.AddBonus(2, 0, 0);
        EXPECT_EQ(totals.PointPercent(), multiplier);
    }
}

TEST_F(PartyRules, OnlyTheRestrictionToCertainUnitsIsChecked)
{
    SetTable(&QuestRestrictionData::id,
        {{.id = 1, .condition_type = RestrictionType::Element, .match_unit_count_min = 6},
            {.id = 2, .name = "二人以上", .condition_type = RestrictionType::PurelyOnly, .match_unit_count_min = 2}});
    for (const int id : {296, 311})
        Model().stockUnitInfoList.FindOrAdd(id) = {.uniqueId = id, .masterId = id};

    // Restriction 0 means none, and the element restriction passes although a single unit is far
    // from its 6. For the third, gaps do not matter, and unit 2 in the last slot is ignored
    // because summons go there. Among the units it spoils the party, and so does 404, even with
    // two matching units beside it.
    const std::tuple<Party::Slots, int, bool> cases[] = {{{2}, 0, true}, {{2}, 1, true}, {{296, 0, 311}, 2, true},
        {{296, 311, 0, 0, 0, 0, 2}, 2, true}, {{296, 404}, 2, false}, {{296, 311, 2}, 2, false},
        {{296, 311, 404}, 2, false}};
    for (const auto& [party, restriction, passes] : cases) {
        Model().party.edit[0] = party;
        EXPECT_EQ(PartyRestriction::Check(restriction, ""), passes) << testing::PrintToString(party);
    }
    // An empty message makes the check silent, also when it fails. With a message the failure
    // opens a dialog with the restriction's name.
    EXPECT_FALSE(CommonDialog().IsNowOpen());
    PartyRestriction::Check(2, PartyRestriction::CONST_MESSAGE_UNION_JOIN);
    EXPECT_TRUE(Sees("二人以上"));
}

} // namespace
} // namespace game
