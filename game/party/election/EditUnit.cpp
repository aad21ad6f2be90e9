/*
 * Both elections build a list of candidates with a criteria value and leave the choice to GetSort,
 * which knows nothing of where they came from. It keeps the best candidate of each character,
 * deals them in ranked order into a front line, a back line and the unwanted, evens out the two
 * lines and reads off three ids from each. The id travels through untouched: a unique id for the
 * stock, a master id for the labyrinth.
 */
#include "game/party/election/EditUnit.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/party/LocalParty.h"

namespace game::EditUnit {
namespace {

using Ranked = std::vector<EditSort<Candidate>>;
using Line = std::vector<Candidate>;

// Strict, so that of two equal candidates neither is better. The earlier one then keeps its place,
// both in the replacement below and in the stable sort.
bool IsBetter(const EditSort<Candidate>& a, const EditSort<Candidate>& b)
{
    return std::tie(a.criteria, a.obj.rarity) > std::tie(b.criteria, b.obj.rarity);
}

Ranked BestOfEachCharacter(const Ranked& candidates)
{
    Ranked best;
    // From character to index in `best`. An index outlives the reallocation that a push_back may
    // bring, where a pointer or iterator would not.
    std::unordered_map<int, size_t> places;
    for (const EditSort<Candidate>& candidate : candidates) {
        const auto [place, isNew] = places.try_emplace(candidate.obj.charaId, best.size());
        if (isNew)
            best.push_back(candidate);
        else if (IsBetter(candidate, best[place->second]))
            best[place->second] = candidate;
    }
    std::ranges::stable_sort(best, IsBetter);
    return best;
}

template <class HpOrder>
void FillRow(Line& row, Line& otherRow, HpOrder order, Line& unwanted)
{
    // Only what the other row has beyond three may leave, so it never drops below a full row. With
    // one unit here and five there two move, which makes three and three; with four there only one
    // moves and the unwanted must supply the last.
    while (row.size() < EDIT_BORDER_MAX && otherRow.size() > EDIT_BORDER_MAX) {
        // The order decides what "min" means: with std::greater it finds the highest hp, with
        // std::less the lowest.
        const auto moved = std::ranges::min_element(otherRow, order, &Candidate::hp);
        row.push_back(*moved);
        otherRow.erase(moved);
    }
    // Taken in ranked order whatever their job. Both calls draw on the same line, so the front row
    // has first pick.
    while (row.size() < EDIT_BORDER_MAX && !unwanted.empty()) {
        row.push_back(unwanted.front());
        unwanted.erase(unwanted.begin());
    }
}

Candidate CandidateOf(int64_t id, int masterId, int hp)
{
    const UnitListData& row = Tables().GetUnitListDataTable().At(masterId);
    return {id, row.chara_id, row.rarity, row.element, row.job, hp};
}

} // namespace

bool IsJobFront(UnitParam::Job job)
{
    return job == UnitParam::Job::Knight || job == UnitParam::Job::Warrior;
}

bool IsJobBack(UnitParam::Job job)
{
    // Rests on the order of the enum: any job placed between Archer and Healer counts as a back
    // job.
    return job >= UnitParam::Job::Archer && job <= UnitParam::Job::Healer;
}

Units GetSort(const Ranked& candidates, const SortFilter& elements)
{
    // The lines may grow to the whole party's size and not just to a row's, since the extra units
    // are what the other row is filled from.
    Line front, back, unwanted;
    for (const auto& [unit, criteria] : BestOfEachCharacter(candidates)) {
        if (!elements.Shows(unit.element))
            unwanted.push_back(unit);
        else if (IsJobFront(unit.job) && front.size() < Party::UNIT_SLOTS)
            front.push_back(unit);
        else if (IsJobBack(unit.job) && back.size() < Party::UNIT_SLOTS)
            back.push_back(unit);
    }
    FillRow(front, back, std::greater(), unwanted);
    FillRow(back, front, std::less(), unwanted);

    Units units{};
    // A line may still hold more than three here; the lowest ranked are left out.
    for (size_t place = 0; place < EDIT_BORDER_MAX; ++place) {
        units[place] = place < front.size() ? front[place].id : 0;
        units[EDIT_BORDER_MAX + place] = place < back.size() ? back[place].id : 0;
    }
    return units;
}

Units GetStockSortResult(const LeaveUnitEditSort& sort)
{
    Ranked candidates;
    for (const auto& owned : Share::Get().param.stockUnitInfoList) {
        auto unit = PartyEdit::PartyLocalUnit::Get(owned->uniqueId, 0, false);
        // Has to come before sortValue is read, since it tells the unit what to be ranked by.
        unit.SetReferenceValue(sort);
        candidates.push_back({CandidateOf(unit.uniqueId, unit.masterId, unit.hp), static_cast<double>(unit.sortValue)});
    }
    return GetSort(candidates, sort.element);
}

std::array<int, Party::UNIT_SLOTS> GetSortResult(const LeaveUnitEditSort& sort)
{
    Ranked candidates;
    for (const auto& elected : Share::Get().param.labyrinthInfo.unitInfoList) {
        Labyrinth::LabyrinthUnitInfo unit;
        unit.Set(*elected);
        if (unit.IsPossibleSortie() && unit.IsSurvival()) {
            candidates.push_back({CandidateOf(unit.masterId, unit.masterId, BattleUtils::SafeCast(unit.chara.hp)),
                GetCriteria(unit.chara, sort.content)});
        }
    }
    std::array<int, Party::UNIT_SLOTS> masterIds{};
    // The ids narrow from 64 bits to int without loss, because the candidates above were given int
    // master ids.
    std::ranges::copy(GetSort(candidates, sort.element), masterIds.begin());
    return masterIds;
}

float GetCriteria(const Chara& chara, LeaveUnitEditSort::Content content)
{
    switch (content) {
        using enum LeaveUnitEditSort::Content;
    case TOTAL_POWER: return static_cast<float>(chara.hp + chara.attack);
    case LV: return static_cast<float>(chara.lv);
    case HP: return static_cast<float>(chara.hp);
    case ATTACK: return static_cast<float>(chara.attack);
    case SPEED: return static_cast<float>(chara.speed);
    // For any other content all candidates tie, and rarity decides.
    default: return 0;
    }
}

} // namespace game::EditUnit
