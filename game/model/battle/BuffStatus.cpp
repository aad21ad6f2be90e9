/*
 * Empties, retires and searches the timed status slots of one fighter. The searches share one
 * linear scan that wants an exact status type plus a test of the slot's origin, so the lowest
 * index wins among several matches. Clearing a slot sets its type back to NONE, which is what the
 * search for a free slot looks for.
 */
#include "game/model/battle/BuffStatus.h"

namespace game::BattleClass {
namespace {

using SkillParam::StatusType;

constexpr float REMOVAL_SECONDS = 1;

int FindSlot(std::span<const BuffStatus> slots, StatusType type, auto fits)
{
    auto found = std::ranges::find_if(slots, [&](auto& slot) { return slot.statusType == type && fits(slot); });
    return found == slots.end() ? -1 : static_cast<int>(found - slots.begin());
}

bool IsFromSkill(const BuffStatus& slot)
{
    return !slot.isAbility && !slot.isSummonTreaty;
}

} // namespace

void BuffStatus::Clear()
{
    bool iconInactive = isIconInactive;
    *this = {};
    // The default 0 would name a fighter; nobody is -1.
    charaIndex = -1;
    isIconInactive = iconInactive;
}

void BuffStatus::RemoveRequest()
{
    timeArray = std::min(timeArray, REMOVAL_SECONDS);
    // Negating twice restores the id, so a status takes one request.
    skillId = -skillId;
}

void BuffStatusArray::Clear()
{
    for (BuffStatus& slot : status) {
        slot.Clear();
        // Clear keeps isIconInactive, so a full reset needs this as well.
        slot.Clear2();
    }
}

int BuffStatusArray::FindFree() const
{
    return StatusCheckAll(StatusType::NONE);
}

int BuffStatusArray::StatusCheckAll(StatusType type) const
{
    return FindSlot(status, type, [](auto&) { return true; });
}

int BuffStatusArray::StatusCheck(StatusType type) const
{
    return FindSlot(status, type, IsFromSkill);
}

int BuffStatusArray::StatusCheckSummon(StatusType type, bool isSummon) const
{
    return FindSlot(status, type, [=](auto& slot) { return IsFromSkill(slot) && slot.isSummonSkill == isSummon; });
}

int BuffStatusArray::StatusCheckTreaty(StatusType type) const
{
    return FindSlot(status, type, [](auto& slot) { return slot.isSummonTreaty; });
}

int BuffStatusArray::FindStatusType(StatusType type, int selfIndex) const
{
    return FindSlot(status, type, [=](auto& slot) {
        if (slot.isAbility)
            return false;
        // Summon indices are -101 and below: -102 matches only charaIndex -102, while 3 takes
        // slots of any charaIndex without isSummonSkill.
        if (selfIndex <= SummonButtonId0)
            return slot.charaIndex == selfIndex;
        return selfIndex == -1 || !slot.isSummonSkill;
    });
}

} // namespace game::BattleClass
