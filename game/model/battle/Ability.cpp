/*
 * Gives access by slot index to ability fields that are declared one by one. Each kind of field
 * has a constant table of member pointers, and each getter and setter passes its slot to the table
 * of its kind. The bounds check and the narrowing are done in one place, SlotFields.
 */
#include "game/model/battle/Ability.h"

namespace game::BattleClass {
namespace {

// T is the declared type of the fields, so one template serves the int, int16_t and int8_t kinds,
// while callers deal in int.
template <class T>
struct SlotFields {
    std::array<T Ability::*, Ability::SLOT_COUNT> fields;

    // Checked before `fields` is indexed, because std::array's operator[] does no check of its
    // own.
    static bool IsSlot(int slot) { return slot >= 0 && slot < Ability::SLOT_COUNT; }

    int Get(const Ability& ability, int slot) const { return IsSlot(slot) ? ability.*fields[slot] : 0; }

    void Set(Ability& ability, int slot, int value) const
    {
        // The cast keeps the low bits: a count of 300 is stored in an int8_t as 44, and a percent
        // of 40000 in an int16_t as -25536.
        if (IsSlot(slot))
            ability.*fields[slot] = static_cast<T>(value);
    }
};

using A = Ability;
// The place in the list is the slot index, so slot 0 is the field without a number and slot 4 the
// one ending in 5. Two entries in the wrong order would still compile, as their types are equal.
constexpr SlotFields<int> TYPES{&A::type, &A::type2, &A::type3, &A::type4, &A::type5};
constexpr SlotFields<int16_t> PERCENTS{&A::percent, &A::percent2, &A::percent3, &A::percent4, &A::percent5};
constexpr SlotFields<int> MAXIMA{&A::percentMax, &A::percentMax2, &A::percentMax3, &A::percentMax4, &A::percentMax5};
constexpr SlotFields<int8_t> COUNTS{&A::count, &A::count2, &A::count3, &A::count4, &A::count5};
constexpr SlotFields<int> SKILL_IDS{&A::skillId, &A::skillId2, &A::skillId3, &A::skillId4, &A::skillId5};

} // namespace

int Ability::GetType(int slot) const
{
    return TYPES.Get(*this, slot);
}

int Ability::GetPercent(int slot) const
{
    return PERCENTS.Get(*this, slot);
}

int Ability::GetPercentMax(int slot) const
{
    return MAXIMA.Get(*this, slot);
}

int Ability::GetCount(int slot) const
{
    return COUNTS.Get(*this, slot);
}

int Ability::GetSkillId(int slot) const
{
    return SKILL_IDS.Get(*this, slot);
}

void Ability::SetType(int slot, int value)
{
    TYPES.Set(*this, slot, value);
}

void Ability::SetPercent(int slot, int value)
{
    PERCENTS.Set(*this, slot, value);
}

void Ability::SetPercentMax(int slot, int value)
{
    MAXIMA.Set(*this, slot, value);
}

void Ability::SetCount(int slot, int value)
{
    COUNTS.Set(*this, slot, value);
}

void Ability::SetSkillId(int slot, int value)
{
    SKILL_IDS.Set(*this, slot, value);
}

} // namespace game::BattleClass
