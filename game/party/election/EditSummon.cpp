/*
 * Both elections work alike: every owned piece becomes an Entry, Rank drops and orders the
 * entries, and the master ids are read from the head of the result. The score is a sum over the
 * piece's effects, in which each strength or speed effect adds its value and a flat bonus, and
 * other effects add nothing. Summons are first rebuilt from their master id and arousal, and of
 * the stones only stigmas take part. The player's data is only read; the ids are handed back to
 * the caller.
 */
#include "game/party/election/EditSummon.h"

#include "game/core/rules/BitFlags.h"
#include "game/core/rules/SummonParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/model/Summon.h"
#include "game/model/labyrinth/MagicStone.h"
#include "game/ui/sorting/CharaSorts.h"

namespace game {
namespace {

using enum SkillParam::StatusType;

constexpr float FOR_STRENGTH = 20, FOR_SPEED = 50; // for having such an effect at all
constexpr float BASE_VALUE = 1000; // brings plain amounts to the scale of percentages

// The order of the members is the order of the ranking, because the defaulted comparison goes
// through them as declared: wanted, then criteria, then master id. Moving a member changes who is
// elected.
struct Entry {
    bool isWanted;
    float criteria;
    int masterId;

    auto operator<=>(const Entry&) const = default;
};

std::vector<Entry> Rank(std::vector<Entry> entries)
{
    // With no wanted entry at all everything stays in, so that a filter nobody matches still
    // yields a result.
    if (std::ranges::any_of(entries, &Entry::isWanted))
        std::erase_if(entries, [](const Entry& entry) { return !entry.isWanted; });
    std::ranges::sort(entries, std::greater());
    return entries;
}

float WorthInTreaty(SkillParam::StatusType effect, float value)
{
    switch (effect) {
    case BUFF_ATTACK:
    case HP_UP:
    case HP_BUFF: return value + FOR_STRENGTH;
    case BUFF_SPEED: return value + FOR_SPEED;
    default: return 0;
    }
}

// Percentages count as they are, plain amounts are scaled down first. An ATTACK_UP of 3000 gives
// 3000 / 1000 + 20 = 23, as much as a BUFF_ATTACK of 3.
float WorthInStigma(SkillParam::StatusType ability, float value)
{
    switch (ability) {
    case BUFF_ATTACK:
    case HP_BUFF: return value + FOR_STRENGTH;
    case HP_UP:
    case ATTACK_UP:
    case ATTACK_SMALL:
    case HP_SMALL:
    case ELEMENT_UNIT_HP_UP:
    case ELEMENT_UNIT_ATTACK_UP:
    case RARITY_UNIT_HP_UP:
    case RARITY_UNIT_ATTACK_UP: return value / BASE_VALUE + FOR_STRENGTH;
    case BUFF_SPEED:
    case SPEED_SMALL:
    case ELEMENT_UNIT_SPEED_UP:
    case RARITY_UNIT_SPEED_UP: return value / BASE_VALUE + FOR_SPEED;
    default: return 0;
    }
}

} // namespace

float EditSummon::GetCriteria(const Summon& summon)
{
    float sum = 0;
    for (int slot = 0; slot < Summon::Treaty::COUNT; ++slot)
        sum += WorthInTreaty(summon.treaty.types[slot], summon.treaty.riseAfterValue[slot]);
    return sum;
}

int EditSummon::GetSortResult(const LeaveUnitEditSort& sort)
{
    std::vector<Entry> entries;
    for (const auto& owned : Share::Get().param.stockSummonInfoList) {
        Summon summon;
        Utils::SetParamSummon(summon, owned->masterId, owned->arousal);
        entries.push_back({sort.element.Shows(summon.element), GetCriteria(summon), owned->masterId});
    }
    // The test for empty has to come first, as front() needs at least one entry.
    return entries.empty() ? 0 : Rank(entries).front().masterId;
}

float EditStigma::GetCriteria(const MagicStone& stone)
{
    float sum = 0;
    for (size_t slot = 0; slot < stone.abilities.size(); ++slot)
        sum += WorthInStigma(stone.abilities[slot], stone.values[slot]);
    return sum;
}

bool EditStigma::HasElement(const MagicStone& stone, const SortFilter& targetElements)
{
    const auto isWanted = [&](ElementParam::Element element) { return targetElements.Shows(element); };
    return std::ranges::any_of(stone.conditionIds, [&](int id) {
        // An id that the table lacks gives null and is passed over. The value of an element
        // condition is a set of bit flags, of which one wanted element is enough.
        const auto* condition = Tables().GetTable<MagicStoneUnitConditionData>().Find(id);
        return condition && condition->condition_type == RestrictionType::Element
            && std::ranges::any_of(Utils::GetBitFlagElements(condition->value), isWanted);
    });
}

std::array<int, Labyrinth::Party::STIGMA_SLOTS> EditStigma::GetSortResult(const LeaveUnitEditSort& sort)
{
    const Labyrinth::LabyrinthInfo& labyrinth = Share::Get().param.labyrinthInfo;
    std::vector<Entry> entries;
    for (const auto& owned : labyrinth.magicStoneInfoList) {
        const MagicStone stone(*owned);
        if (stone.type == MagicStoneType::Stigma)
            entries.push_back({HasElement(stone, sort.element), GetCriteria(stone), stone.magicStoneListDataId});
    }
    entries = Rank(std::move(entries));

    std::array<int, Labyrinth::Party::STIGMA_SLOTS> ids{};
    // The smallest of the three counts keeps both indexes in range. With two open slots and a
    // single stigma only ids[0] is set, and the rest stay 0.
    for (int slot = 0; slot < std::min<int>({labyrinth.stigmaEquipCount, int(ids.size()), int(entries.size())}); ++slot)
        ids[slot] = entries[slot].masterId;
    return ids;
}

} // namespace game
