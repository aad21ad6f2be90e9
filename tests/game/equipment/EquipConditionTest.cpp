/*
 * Checks who may wear a piece of equipment and how its limits, abilities and stones are put into
 * words. The rules read the master tables, which the fixture fills with samples before each test.
 * A condition is looked up by id, then either named by Get or held against a unit by Check, which
 * returns a Verdict with a flag for each limit that failed.
 */
#include "game/equipment/EquipCondition.h"

#include "game/data/master/AllRecords.h"
#include "game/equipment/AbilityExt.h"
#include "game/model/labyrinth/MagicStone.h"
#include "tests/support/SampleTables.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

using ElementParam::Element;
using EquipCondition::Verdict;
using UnitParam::Job;

class EquipRules : public Stage {
protected:
    EquipRules() { LoadSampleTables(); }
};

TEST_F(EquipRules, AConditionNamesItsFirstLimit)
{
    // The rows show the order of precedence: job, element, unit, technic. Element::MAX, a negative
    // technic and Job::Reaper count as no limit, so the fourth row falls through to its technic.
    const std::pair<EquipConditionData, const char*> cases[] = {
        {{.element = Element::FIRE, .job = Job::Mage}, "魔法専用"},
        {{.element = Element::FIRE, .unit_id = 2}, "火属性専用"},
        {{.unit_id = 2, .technic = 30}, "SRアレックス専用"},
        {{.element = Element::MAX, .technic = 30}, "技量30以上"},
        {{.technic = -1}, ""},
        {{.job = Job::Reaper}, ""},
    };
    for (const auto& [condition, text] : cases)
        EXPECT_EQ(EquipCondition::Get(condition), text);
}

TEST_F(EquipRules, WhatHasNoRowLimitsNothing)
{
    EXPECT_TRUE(HasFlag(EquipCondition::GetCondition(3002)));
    EXPECT_FALSE(HasFlag(EquipCondition::GetCondition(404)));
    EXPECT_FALSE(HasFlag(EquipCondition::GetCondition(AccessoryListData{.condition_id = 404})));
}

TEST_F(EquipRules, AllLimitsMustHoldAndAWeaponsJobComesFirst)
{
    PutRecord(&EquipConditionData::id,
        {.id = 50, .element = Element::FIRE, .unit_id = 2, .technic = 30, .job = Job::Warrior});
    const WeaponListData sword{.weapon_category = WeaponParam::WeaponCategory::WarriorSword, .condition_id = 50};
    const UnitListData &alex = Tables().GetUnitListDataTable().At(2), &liz = Tables().GetUnitListDataTable().At(6);

    EXPECT_TRUE(EquipCondition::Check(sword, alex, 30).CanEquip());
    // Technic 30 meets a limit of 30, and 29 misses it.
    EXPECT_EQ(EquipCondition::Check(sword, alex, 29), Verdict{.flagCondiTechnic = true});
    // Another job's weapon ends the check at once: liz also misses the element, the unit and the
    // technic, yet none of these is flagged.
    EXPECT_EQ(EquipCondition::Check(sword, liz, 0), Verdict{.isOtherJobsWeapon = true});
    // An accessory has no job of its own, so the condition's limits are all compared and the
    // failures reported together. Technic 30 suffices and stays unflagged.
    EXPECT_EQ(EquipCondition::Check(AccessoryListData{.condition_id = 50}, liz, 30),
        (Verdict{.flagCondiElement = true, .flagCondiChara = true, .flagConditionJob = true}));
}

TEST_F(EquipRules, AnAbilityShowsItsValueWithASign)
{
    const AbilityData ability{.ability_type = SkillParam::StatusType::HP_UP,
        .name = "HP",
        .format = "{0}%",
        .description = "up {0}",
        .description_minus = "down {0}"};
    EXPECT_EQ(AbilityExt::ToName(ability, 12), "HP+12%");
    EXPECT_EQ(AbilityExt::ToName(ability, 0), "HP0%");
    // At most three decimals are kept and the zero before the point is dropped.
    EXPECT_EQ(AbilityExt::ToName(ability, 0.3333f), "HP+.333%");
    EXPECT_EQ(AbilityExt::ToDescription(ability, 0), "up 0");
    // A negative value picks description_minus and keeps its own sign.
    EXPECT_EQ(AbilityExt::ToDescription(ability, -3), "down -3");
    EXPECT_EQ(AbilityExt::ToName(AbilityData{.name = "none"}, 1), "");
}

TEST_F(EquipRules, AMagicStoneTellsTheValuesOfItsLevel)
{
    EXPECT_THAT(MagicStone(4, 1).description, testing::HasSubstr("防御が3%"));
    EXPECT_THAT(MagicStone(4, 2).description, testing::HasSubstr("防御が6%"));
    // A level without values reads as 0% instead of failing.
    EXPECT_THAT(MagicStone(4, 99).description, testing::HasSubstr("防御が0%"));
}

} // namespace
} // namespace game
