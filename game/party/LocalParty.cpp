/*
 * Builds the editing copy of a party from its ids and turns it back into ids. LocalParty::Of looks
 * each id up among what the player owns, reached through Share; one that finds nothing gives an
 * empty slot, which Ids writes back as 0. Sort values stay 0 on the way, so SetReferenceValue has
 * to be called on the entries before they are ranked.
 */
#include "game/party/LocalParty.h"

#include "game/core/rules/SummonParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/Summon.h"
#include "game/party/election/EditSummon.h"
#include "game/ui/sorting/CharaSorts.h"

namespace game::PartyEdit {
namespace {

int ReferenceValue(const UnitIconParam& unit, LeaveUnitEditSort::Content content)
{
    switch (content) {
        using enum LeaveUnitEditSort::Content;
    // Added in 64 bits, as the sum of two ints may not fit in an int; SafeCast brings it back.
    case TOTAL_POWER: return BattleUtils::SafeCast(int64_t{unit.hp} + unit.atk);
    case LV: return unit.lv;
    case HP: return unit.hp;
    case ATTACK: return unit.atk;
    case SPEED: return unit.speed;
    // Other criteria give every unit the same value and so don't rank them here.
    default: return 0;
    }
}

} // namespace

PartyLocalUnit::PartyLocalUnit(StockUnitInfo* unit, int charaId, int index, bool isEquip)
    : charaId(charaId), index(index)
{
    // An empty slot still keeps its index, while uniqueId stays 0.
    if (!unit)
        return;
    Set(*unit, false, isEquip);
    uniqueId = unit->uniqueId;
}

PartyLocalUnit PartyLocalUnit::Get(int64_t uniqueId, int index, bool isEquip)
{
    const auto unit = uniqueId != 0 ? Share::Get().param.GetStockUnitInfo(uniqueId) : nullptr;
    // An id of 0 and an id the player doesn't own end alike, so the unit table below is asked only
    // about owned units.
    if (!unit)
        return GetNull(index);
    return {unit.get(), Tables().GetUnitListDataTable().At(unit->masterId).chara_id, index, isEquip};
}

void PartyLocalUnit::SetReferenceValue(const LeaveUnitEditSort& sort)
{
    sortValue = ReferenceValue(*this, sort.content);
}

PartyLocalSummon::PartyLocalSummon(const StockSummonInfo* summon, int index) : index(index)
{
    if (!summon)
        return;
    Set(*summon, false);
    // The master id serves as the unique id, which lets Ids treat summons and units alike.
    uniqueId = summon->masterId;
}

PartyLocalSummon PartyLocalSummon::Get(int masterId, int index)
{
    return {masterId != 0 ? Share::Get().param.GetStockSummonInfo(masterId).get() : nullptr, index};
}

void PartyLocalSummon::SetReferenceValue()
{
    Summon summon;
    Utils::SetParamSummon(summon, masterId);
    sortValue = EditSummon::GetCriteria(summon);
}

LocalParty LocalParty::Of(const Party::Slots& ids)
{
    LocalParty party{.summon = PartyLocalSummon::Get(static_cast<int>(ids[Party::SUMMON_SLOT]), Party::SUMMON_SLOT)};
    // Empty slots are pushed too, so that a position in listUnit is always the slot's number.
    for (int index = 0; index < Party::UNIT_SLOTS; ++index)
        party.listUnit.push_back(PartyLocalUnit::Get(ids[index], index, true));
    return party;
}

Party::Slots LocalParty::Ids() const
{
    Party::Slots ids{};
    // Writes by position, so listUnit must not outgrow the unit slots. The summon's slot is filled
    // afterwards.
    std::ranges::transform(listUnit, ids.begin(), &PartyLocalUnit::uniqueId);
    ids[Party::SUMMON_SLOT] = summon.uniqueId;
    return ids;
}

int LocalParty::UnitCount() const
{
    // Counts the slots whose id isn't 0: with five slots and two of them empty, it gives 3. The
    // summon is left out.
    return static_cast<int>(listUnit.size() - std::ranges::count(listUnit, 0, &PartyLocalUnit::uniqueId));
}

} // namespace game::PartyEdit
