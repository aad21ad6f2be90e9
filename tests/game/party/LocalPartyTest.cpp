/*
 * Checks the local copies of units and summons, which Get builds from the stock and
 * SetReferenceValue then gives the figure to sort by, so that it has to run again whenever the
 * sorting changes.
 */
#include "game/party/LocalParty.h"

#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/ui/sorting/CharaSorts.h"
#include "tests/game/core/RulesFixture.h"

namespace game::PartyEdit {
namespace {

using LocalParties = Rules;

// The ids become 0 but the index survives, so an empty slot still knows its place. The summon's
// slot is 6, after the units.
TEST_F(LocalParties, WhatIsNotOwnedLeavesItsSlotEmpty)
{
    const auto unit = PartyLocalUnit::Get(giftedUnit, 4, true);
    EXPECT_EQ(std::tuple(unit.uniqueId, unit.masterId, unit.index), std::tuple(0, 0, 4));
    const auto summon = PartyLocalSummon::Get(7, Party::SUMMON_SLOT);
    EXPECT_EQ(std::tuple(summon.uniqueId, summon.masterId, summon.index), std::tuple(0, 0, 6));
}

TEST_F(LocalParties, AUnitIsRankedByTheChosenFigure)
{
    Model().AddStockAccessory({.uniqueId = 2, .masterId = ring});
    Own({.masterId = giftedUnitsTwin, .accessoryUid = 2});
    auto unit = PartyLocalUnit::Get(giftedUnitsTwin, 0, false);
    EXPECT_EQ(std::tuple(unit.uniqueId, unit.charaId), std::tuple(giftedUnitsTwin, 2));
    // With true the ring counts: 130 attack, against 100 below for the copy made with false. Total
    // power is hit points plus attack, 1200 + 100.
    EXPECT_EQ(PartyLocalUnit::Get(giftedUnitsTwin, 0, true).atk, 130);

    using enum LeaveUnitEditSort::Content;
    LeaveUnitEditSort sort;
    for (auto [content, value] : {std::pair{TOTAL_POWER, 1300}, {LV, 1}, {HP, 1200}, {ATTACK, 100}, {SPEED, 10}}) {
        sort.content = content;
        unit.SetReferenceValue(sort);
        EXPECT_EQ(unit.sortValue, value);
    }
}

TEST_F(LocalParties, ASummonIsRankedByItsTreatyAtTheOwnedArousal)
{
    SetTable(&SkillData::id,
        {
            {.id = 1, .statuses = {{{.type = StatusType::BUFF_SPEED}}}},
            {.id = 2, .statuses = {{{.type = StatusType::HP_UP}}}},
            {.id = 3, .statuses = {{{.type = StatusType::HP_SMALL}}}},
        });
    SetTable(&SummonListData::id, {{.id = 7, .treaties = {{{1, 5, 0}, {2, 4, 2}, {3, 99, 0}}}}});
    Model().AddStockSummon(7, 3, 0);
    auto summon = PartyLocalSummon::Get(7, Party::SUMMON_SLOT);
    summon.SetReferenceValue();
    // Each treaty gives a fixed sum for its kind of effect, plus its second number, plus its third
    // times the arousal of 3: 50 + 5 + 0, then 20 + 4 + 6. The HP_SMALL treaty adds nothing, even
    // with 99.
    EXPECT_EQ(summon.sortValue, (50 + 5) + (20 + 10));
}

} // namespace
} // namespace game::PartyEdit
