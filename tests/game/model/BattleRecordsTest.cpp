/*
 * Checks records of the battle model on their own, with no game or server started: the slots of an
 * ability, the searches through the buffs and what each way of clearing leaves behind.
 */
#include "game/model/Chara.h"

namespace game::BattleClass {
namespace {

using SkillParam::StatusType;

TEST(BattleRecords, AbilitySlotsNarrowAndIgnoreABadIndex)
{
    Ability ability;
    // Only 16 bits are kept, so 70000 becomes 4464. Indices run from 0 to 4; writes at -1 and 5
    // change nothing, and a read at 5 gives 0.
    ability.SetPercent(0, 70000);
    ability.SetSkillId(4, 12);
    ability.SetType(-1, 9);
    ability.SetCount(5, 9);
    EXPECT_EQ(ability.percent, 70000 - 65536);
    EXPECT_EQ(ability.skillId5, 12);
    EXPECT_EQ(ability.GetSkillId(4), 12);
    EXPECT_EQ(ability.GetSkillId(5), 0);
}

TEST(BattleRecords, SearchesTellTheOriginsOfAStatusApart)
{
    constexpr StatusType TYPE = StatusType::HP_UP;
    BuffStatusArray slots;
    slots.Clear();
    // All four slots hold the same status and differ only in the marks of origin, so each search
    // must pass over the others to reach its own.
    for (int index = 0; index < 4; ++index)
        slots.Get(index).statusType = TYPE;
    slots.Get(0).isAbility = true;
    slots.Get(1).isSummonSkill = slots.Get(1).isSummonTreaty = true;
    slots.Get(2).isSummonSkill = true;
    slots.Get(2).charaIndex = SummonButtonId0;

    EXPECT_EQ(slots.FindFree(), 4);
    EXPECT_EQ(slots.StatusCheckAll(TYPE), 0);
    EXPECT_EQ(slots.StatusCheckTreaty(TYPE), 1);
    EXPECT_EQ(slots.StatusCheck(TYPE), 2);
    EXPECT_EQ(slots.StatusCheckSummon(TYPE, false), 3);
    EXPECT_EQ(slots.FindStatusType(TYPE, -1), 1);
    EXPECT_EQ(slots.FindStatusType(TYPE, SummonButtonId0), 2);
    EXPECT_EQ(slots.FindStatusType(TYPE, 0), 3);
    EXPECT_EQ(slots.StatusCheck(StatusType::HP_BUFF), -1);
}

TEST(BattleRecords, OnlyClearingTheWholeListShowsAHiddenIconAgain)
{
    Chara chara;
    BuffStatus& slot = chara.status.buffStatusArray.Get(35);
    slot.timeArray = 8;
    slot.skillId = 2001;
    slot.isIconInactive = true;
    slot.RemoveRequest();
    EXPECT_EQ(std::pair(slot.timeArray, slot.skillId), std::pair(1.0f, -2001));

    slot.Clear();
    // Clearing the single slot leaves the icon hidden.
    EXPECT_TRUE(slot.isIconInactive);
    chara.Clear();
    EXPECT_FALSE(slot.isIconInactive);
    EXPECT_EQ(slot.charaIndex, -1);
    EXPECT_EQ(chara.monster.berserkIndex, -1);
}

} // namespace
} // namespace game::BattleClass
