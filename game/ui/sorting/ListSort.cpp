/*
 * Orders rows by small arrays of numbers instead of a comparison for each kind. Each public
 * function lists its row's values, lets `Chosen` pick the one that the settings ask for and adds
 * the tie-breaks; where the kind has filters, `If` drops the rows they hide. `Ordered` sorts the
 * keys with pointers to their rows and copies the rows out, so the input stays as it was. Smaller
 * numbers come first throughout, and `Down` turns a value round where larger ones should lead.
 */
#include "game/ui/sorting/ListSort.h"

namespace game::ListSort {
namespace {

// A row's place in the order, the most telling number first. A row that is filtered out has none.
using Keys = std::optional<std::array<int64_t, 4>>;

// Brings enums, bools and whole numbers to one type, so that one array can hold and compare them.
template <class Value>
int64_t Up(Value value)
{
    return static_cast<int64_t>(value);
}

// The complement turns the order round, and unlike the negative it cannot overflow.
template <class Value>
int64_t Down(Value value)
{
    // For example, 5 becomes -6 and 3 becomes -4, so 5 comes before 3.
    return ~Up(value);
}

// The key of the chosen content. `values` are the row's, in the order of the kind's contents.
template <class... Values>
int64_t Chosen(const SortData& sort, Values... values)
{
    const std::array byContent{Up(values)...};
    // A negative number turns into a huge one here, so the single check below catches it as well
    // as `MAX`.
    const auto content = static_cast<size_t>(sort.GetContentNum());
    // Every row then gets the same key, and the tie-breaks alone decide.
    if (content >= byContent.size())
        return 0;
    // With rarities 3 and 5, `ASC` gives the keys 3 and 5, so 3 leads; otherwise they are -4 and
    // -6, and 5 leads.
    return sort.order == SortData::Order::ASC ? byContent[content] : Down(byContent[content]);
}

// `keysOf` is called once for each row, not at each comparison. It may return an empty optional to
// drop the row.
template <class Row, class KeysOf>
std::vector<Row> Ordered(const std::vector<Row>& rows, KeysOf keysOf)
{
    std::vector<std::pair<Keys::value_type, const Row*>> kept; // equal keys fall back on the place in `rows`
    kept.reserve(rows.size());
    for (const Row& row : rows) {
        if (const Keys keys = keysOf(row))
            kept.emplace_back(*keys, &row);
    }
    // Pairs compare their arrays number by number and then the pointers, which follow the order of
    // `rows` as they point into one vector. That makes a stable sort unnecessary.
    std::ranges::sort(kept);

    std::vector<Row> ordered;
    ordered.reserve(kept.size());
    for (const auto& [keys, row] : kept)
        ordered.push_back(*row);
    return ordered;
}

// A key that the caller leaves out of the braces is 0 in each row, so it never decides anything.
Keys If(bool shown, Keys::value_type keys)
{
    return shown ? Keys(keys) : std::nullopt;
}

// `byKind` keeps the copies of one piece together; otherwise the most strengthened come first.
template <class Row>
Keys::value_type EquipmentKeys(int64_t chosen, const Row& row, bool byKind)
{
    // Take three pieces with equal `chosen` and rarity: two of `mId` 7 with strength 0 and 3, and
    // one of `mId` 9 with strength 5. By kind the order is 7 (3), 7 (0), 9 (5); otherwise it is 9
    // (5), 7 (3), 7 (0).
    if (byKind)
        return {chosen, Down(row.rarity), row.mId, Down(row.strengthValue)};
    return {chosen, Down(row.rarity), Down(row.strengthValue), row.mId};
}

} // namespace

Rows<UnitSort> SortUnit(const Rows<UnitSort>& rows, const UnitSort& sort)
{
    return Ordered(rows, [&](const UnitSort::SortParam& row) {
        const bool shown = sort.job.Shows(row.job) && sort.element.Shows(row.element) && sort.rarity.Shows(row.rarity);
        // `Chosen` takes these by position, so they must stand in the order of `UnitSortStatus`.
        const int64_t chosen = Chosen(sort, row.timeGet, row.rarity, row.lv, row.power, row.hp, row.attack, row.speed,
            row.technic, row.evol, row.limit, row.element, row.job);
        // Two units with equal power are told apart by the higher rarity, then the higher level,
        // then the smaller `mid`, even under `ASC`.
        return If(shown, {chosen, Down(row.rarity), Down(row.lv), row.mid});
    });
}

Rows<SummonSort> SortSummon(const Rows<SummonSort>& rows, const SummonSort& sort)
{
    return Ordered(rows, [&](const SummonSort::SortParam& row) {
        const bool shown = sort.element.Shows(row.element) && sort.rarity.Shows(row.rarity);
        const int64_t chosen = Chosen(sort, row.timeGet, row.rarity, row.arousal, row.element);
        return If(shown, {chosen, Down(row.rarity), Down(row.arousal), row.mid});
    });
}

Rows<WeaponSort> SortWeapon(const Rows<WeaponSort>& rows, const WeaponSort& sort)
{
    // Worked out once, as it depends on the settings and not on the row.
    const bool byKind = sort.content == WeaponSort::Content::RARITY || sort.content == WeaponSort::Content::CLASS;
    return Ordered(rows, [&](const WeaponSort::SortParam& row) {
        // `MAX` is ruled out before the job filter is asked, so `Shows` never gets it.
        const bool shown = sort.rarity.Shows(row.rarity) && row.job != UnitParam::Job::MAX && sort.job.Shows(row.job);
        const int64_t chosen =
            Chosen(sort, row.timeGet, row.rarity, row.strengthValue, row.power, row.hp, row.attack, row.speed, row.job);
        return If(shown, EquipmentKeys(chosen, row, byKind));
    });
}

Rows<AccessorySort> SortAccessory(const Rows<AccessorySort>& rows, const AccessorySort& sort)
{
    return Ordered(rows, [&](const AccessorySort::SortParam& row) {
        const int64_t chosen = Chosen(sort, row.timeGet, row.rarity, row.power, row.hp, row.attack, row.speed);
        return If(sort.rarity.Shows(row.rarity), {chosen, Down(row.rarity), row.mId});
    });
}

Rows<EquipSort> SortEquip(const Rows<EquipSort>& rows, const EquipSort& sort)
{
    const bool byKind = sort.content == EquipSort::Content::RARITY;
    return Ordered(rows, [&](const EquipSort::SortParam& row) {
        const int64_t chosen =
            Chosen(sort, row.timeGet, row.rarity, row.strengthValue, row.power, row.hp, row.attack, row.speed);
        return If(sort.rarity.Shows(row.rarity), EquipmentKeys(chosen, row, byKind));
    });
}

Rows<EquipBuildSort> SortEquipBuild(const Rows<EquipBuildSort>& rows, const EquipBuildSort& sort)
{
    return Ordered(rows, [&](const EquipBuildSort::SortParam& row) {
        const int64_t chosen = Chosen(sort, row.rarity, row.power, row.hp, row.attack, row.speed);
        return If(sort.rarity.Shows(row.rarity), {chosen, row.id});
    });
}

Rows<MaterialSort> SortMaterial(const Rows<MaterialSort>& rows, const MaterialSort& sort)
{
    return Ordered(rows, [&](const MaterialSort::SortParam& row) {
        const int64_t chosen = Chosen(sort, row.unixTime, row.rarity, row.typeId, row.stock);
        return If(sort.rarity.Shows(row.rarity), {chosen, row.mId});
    });
}

Rows<MagicStoneSort> SortMagicStone(const Rows<MagicStoneSort>& rows, const MagicStoneSort& sort)
{
    return Ordered(rows, [&](const MagicStoneSort::SortParam& row) {
        const int64_t chosen = Chosen(sort, row.unixTime, row.strengthValue);
        return If(sort.rarity.Shows(row.rarity), {chosen, Down(row.rarity), row.mId});
    });
}

Rows<UserSort> SortUser(const Rows<UserSort>& rows, const UserSort& sort)
{
    // There are no filters here, so plain keys are returned; they turn into a filled optional and
    // every row is kept. Players with equal keys stay in the order they came in.
    return Ordered(rows,
        [&](const UserSort::SortParam& row) { return Keys::value_type{Chosen(sort, row.login, row.rank, row.power)}; });
}

Rows<GroupSort> SortGroup(const Rows<GroupSort>& rows, const GroupSort& sort)
{
    return Ordered(rows, [&](const GroupSort::SortParam& row) {
        // Among equals the larger `id` leads, in both directions.
        return If(sort.request.Shows(row.request), {Chosen(sort, row.memberNum, row.leaderPower), Down(row.id)});
    });
}

// The open ones come first in either direction.
Rows<CharaQuestSort> SortCharaQuest(const Rows<CharaQuestSort>& rows, const CharaQuestSort& sort)
{
    const bool newestFirst = sort.content == CharaQuestSort::Content::NOT_ACHIEVED;
    return Ordered(rows, [&](const CharaQuestSort::SortParam& row) {
        const int64_t chosen = Chosen(sort, row.unixTime, row.notAchievedPriority);
        // `Down` makes -2 of an open row and -1 of a closed one, so the open ones lead. The third
        // key is needed only under `NOT_ACHIEVED`, since `GET_ORDER` has compared the time
        // already.
        return If(sort.job.Shows(row.job), {Down(row.open), chosen, newestFirst ? Down(row.unixTime) : 0});
    });
}

} // namespace game::ListSort
