// The labyrinth's season, its floors with their save points, and its magic stones.
//
// A way leads on from the start, from a won battle or a story that was read, and through save points and doors. A save
// point that was paid for is a start of its own. A floor opens when the boss of the one before has fallen.

#include "server/base/Days.h"
#include "server/host/Season.h"
#include "server/rules/Booty.h"
#include "server/rules/Labyrinth.h"
#include "server/rules/Stock.h"

#include <fmt/format.h>

namespace server {
namespace {

constexpr int64_t ResetHour = 4;
constexpr int ReelectionDiamonds = 50;
constexpr int BossBattle = 3;
constexpr Table SavePoints{"LabyrinthTypeData", "id", "save_point"};
constexpr Table StoneLevels{"MagicStoneEnhanceData"};

// The column's number is cast straight to IconType, so the order of the enumerators must match the
// table: 0 is Quest, 4 is Begin.
IconType TypeOfIcon(const Row& icon)
{
    return static_cast<IconType>(icon.Int("labyrinth_icon_type"));
}

bool HoldsQuest(const Row& icon)
{
    return TypeOfIcon(icon) == IconType::Quest || TypeOfIcon(icon) == IconType::Scenario;
}

// A battle or story that the tables have lost counts as done, so that the way leads on.
Place PlaceAt(Call& call, int iconId)
{
    const auto& places = call.player.labyrinth.places;
    // A copy, with a fresh Place where nothing is stored: asking adds no entry, and the isCleared
    // set below for a lost battle stays out of the player's data.
    Place place = places.contains(iconId) ? places.at(iconId) : Place();
    place.isCleared |= IsLost(call, call.tables.At(Master::LabyrinthIcons, iconId));
    return place;
}

// An owned save point opens its own floor, a cleared boss the next one. The floors between aren't
// checked: a save point on floor 3 gives 3 even in a new season, when no boss has fallen yet.
// Clearing the last floor's boss would open one too many, hence the cut to last.
int DeepestFloor(Call& call)
{
    int deepest = 1, last = 1;
    for (const auto& [id, icon] : call.tables.Rows(Master::LabyrinthIcons)) {
        const int floor = icon.Int("labyrinth_id");
        last = std::max(last, floor);
        if (call.player.labyrinth.savePoints.contains(id))
            deepest = std::max(deepest, floor);
        if (PlaceAt(call, id).isCleared && IsBossAt(call, icon))
            deepest = std::max(deepest, floor + 1);
    }
    return std::min(deepest, last);
}

void Reach(Call& call, int iconId, std::set<int>& reached)
{
    const Row& icon = call.tables.At(Master::LabyrinthIcons, iconId);
    // The insert has to come first: it puts an uncleared battle or story in the set before the
    // walk stops there, and it ends the walk at an icon seen before, so that a loop in the lines
    // cannot recurse forever.
    if (!reached.insert(iconId).second || (HoldsQuest(icon) && !PlaceAt(call, iconId).isCleared))
        return;
    for (const auto& [id, line] : call.tables.Rows(Master::LabyrinthLines)) {
        if (line.Int("from_icon_id") == iconId)
            Reach(call, line.Int("to_icon_id"), reached);
    }
    // A hidden map has links that no line tells of: it also leads to the normal maps on its own
    // floor.
    if (TypeOfIcon(icon) != IconType::HiddenMap)
        return;
    for (const auto& [id, other] : call.tables.Rows(Master::LabyrinthIcons)) {
        if (TypeOfIcon(other) == IconType::NormalMap && other.Int("labyrinth_id") == icon.Int("labyrinth_id"))
            Reach(call, id, reached);
    }
}

std::set<int> ReachedIcons(Call& call)
{
    std::set<int> reached;
    const int deepest = DeepestFloor(call);
    for (const auto& [id, icon] : call.tables.Rows(Master::LabyrinthIcons)) {
        // Owned save points pass the floor test by themselves, since DeepestFloor counts them. The
        // test holds back the Begin icons of floors not yet open.
        const bool isStart = TypeOfIcon(icon) == IconType::Begin || call.player.labyrinth.savePoints.contains(id);
        if (isStart && icon.Int("labyrinth_id") <= deepest)
            Reach(call, id, reached);
    }
    return reached;
}

// Answers whether one has begun.
bool BeginSeasonIfDue(Call& call)
{
    Labyrinth& labyrinth = call.player.labyrinth;
    // A season stands until the first 4:00 after its end, which leaves the gap in which the town
    // sleeps. An end later than SeasonEndAt gives for now, as a clock that was ahead would leave,
    // makes a new season due at once.
    if (call.now < NextReset(labyrinth.seasonEnd) && labyrinth.seasonEnd <= SeasonEndAt(call.now))
        return false;
    labyrinth.seasonEnd = SeasonEndAt(call.now);
    labyrinth.places = {};
    labyrinth.bonus = {};
    labyrinth.electionEnd = 0;
    return true;
}

// The only handler here that begins a season. The others merely test IsInSeason, so after a reset
// they answer as out of season until this one has run.
Value Top(Call& call)
{
    constexpr int NoNotice = 0;
    const bool isFirstAccess = BeginSeasonIfDue(call);
    if (!IsInSeason(call))
        return List(SubResult::NoOpen, false);
    Value floors = List();
    for (int floor = 1, deepest = DeepestFloor(call); floor <= deepest; ++floor)
        floors.Add(floor);
    return List(SubResult::Success, isFirstAccess, !IsElected(call),
        List(List(IsElected(call)), List(ReelectionDiamonds), floors, NoNotice));
}

Value Info(Call& call)
{
    const Labyrinth& labyrinth = call.player.labyrinth;
    Value units = List(), parties = List();
    for (int index = 0; const CorpsUnit& unit : labyrinth.corps) {
        units.Add(List(++index, unit.id, unit.weapon, unit.accessory, unit.maxHp, unit.hp, unit.sorties,
            unit.maxSorties, !unit.isWeaponFixed, !unit.isAccessoryFixed));
    }
    // A party is one flat list: number, members, summon, stigmas, name. Members and stigmas are
    // spliced in, so a change in the size of either shifts what follows.
    for (int number = 0; const auto& [members, summon, stigmas, name] : labyrinth.parties) {
        Value record = List(++number);
        std::ranges::copy(members, std::back_inserter(record.Items()));
        record.Add(summon);
        std::ranges::copy(stigmas, std::back_inserter(record.Items()));
        record.Add(name.empty() ? fmt::format("パーティ{}", number) : name);
        parties.Add(record);
    }
    const auto stoneRecord = [](const auto& stone) {
        return List(stone.first, stone.second.level, stone.second.obtained);
    };
    return List(IsInSeason(call) ? SubResult::Success : SubResult::NoOpen,
        List(ListOf(labyrinth.bonus), units, parties, ListOf(labyrinth.stones, stoneRecord)));
}

// Setting electionEnd to 0 ends the running election; the new one isn't held here. If the payment
// fails, the running one stays. The balances in the reply are read after paying.
Value Reelect(Call& call)
{
    SubResult result = SubResult::Success;
    if (!IsInSeason(call))
        result = SubResult::NoOpen;
    else if (IsElected(call) && !PayDiamonds(call.player, ReelectionDiamonds)) // one that has run out costs nothing
        result = SubResult::NoDiamond;
    else
        call.player.labyrinth.electionEnd = 0;
    return List(result, List(call.player.paidDiamonds, call.player.freeDiamonds, ReelectionDiamonds));
}

// The state is 1 or 3, plus 1 while the first entry of monsters is above zero: a cleared place
// that is being fought again gives 4.
Value IconRecord(Call& call, int id, const Row& icon)
{
    constexpr int Released = 1, Cleared = 3, Percent = 100;
    const Place place = PlaceAt(call, id);
    const bool isDone =
        place.isCleared || TypeOfIcon(icon) == IconType::Begin || call.player.labyrinth.savePoints.contains(id);
    const int fighting = place.monsters[0] > 0 ? 1 : 0;
    return List(id, (isDone ? Cleared : Released) + fighting,
        std::ranges::count(place.missions, true) * Percent / Missions, place.isCleared, ListOf(place.missions));
}

// The magic stone that the icon's monsters guard, or 0.
int TreasureAt(Call& call, const Row& icon)
{
    if (TypeOfIcon(icon) != IconType::Quest || IsLost(call, icon))
        return 0;
    // Only the first item of each of a wave's three monsters is looked at, and the first stone
    // found ends the search.
    for (const Row* wave : WavesOf(call, BattleAt(call, icon))) {
        for (const Goods& goods : wave->Slots(3, "monster{}_item1_category_id", "monster{}_item1_id", "")) {
            if (goods.kind == Kind::MagicStone)
                return goods.id;
        }
    }
    return 0;
}

// Icons are listed once a way leads to them, but treasures for the whole floor, each with whether
// the player owns the stone.
Value Map(Call& call)
{
    const int floor = call.request[0].Int();
    if (!IsInSeason(call))
        return List(SubResult::NoOpen);
    const std::set<int> reached = ReachedIcons(call);
    Value icons = List(), treasures = List();
    for (const auto& [id, icon] : call.tables.Rows(Master::LabyrinthIcons)) {
        if (icon.Int("labyrinth_id") != floor)
            continue;
        if (reached.contains(id))
            icons.Add(IconRecord(call, id, icon));
        if (const int stone = TreasureAt(call, icon))
            treasures.Add(List(id, call.player.labyrinth.stones.contains(stone)));
    }
    return List(SubResult::Success, icons, treasures);
}

// Out of season nothing is paid, and the map that the client then asks for tells why.
Value Save(Call& call)
{
    const int iconId = call.request[0].Int();
    // A save point already owned answers with an empty list before Pay is reached, so a repeated
    // request isn't charged twice.
    if (!IsInSeason(call) || call.player.labyrinth.savePoints.contains(iconId))
        return List();
    const Row& point = call.tables.At(SavePoints, ReachedIcon(call, iconId, IconType::SavePoint).Int("icon_target_id"));
    const auto price = point.Slots(1, "item_type{}", "item_id{}", "item_num{}");
    // Paying comes before the insert, so a refusal leaves the point unowned. The records come last
    // because they tell what is left.
    Require(Pay(call.player, price), "the player cannot pay for the save point");
    call.player.labyrinth.savePoints.insert(iconId);
    return ListOf(price, [&](const Goods& paid) { return PaidRecord(call.player, paid); });
}

Value Enhance(Call& call)
{
    const int id = call.request[0].Int();
    Require(call.player.labyrinth.stones.contains(id), "the player does not own this magic stone");
    int& level = call.player.labyrinth.stones[id].level;
    const auto& steps = call.tables.Rows(StoneLevels);
    // The row of the present level holds the price of the next: a stone at level 2 pays by the row
    // for 2 and becomes 3. The check below also keeps step from being dereferenced when no row was
    // found.
    const auto step = std::ranges::find_if(steps,
        [&](const auto& row) { return row.second.Int("magic_stone_id") == id && row.second.Int("level") == level; });
    Require(level < call.tables.At(Master::MagicStones, id).Int("max_level") && step != steps.end(),
        "the stone has no next level");

    const Row& row = step->second;
    // The numbered slots and the use_item columns go into a single Pay call, and the level rises
    // only after it.
    auto price = row.Slots(4, "enhance_item_type{}", "enhance_item_id{}", "enhance_item_num{}");
    price.push_back({row.KindAt("use_item_type"), row.Int("use_item_id"), row.Int("use_item_num")});
    Require(Pay(call.player, price), "the player cannot pay for the enhancement");
    ++level;
    Value reply = List(call.now);
    for (const Goods& paid : price)
        reply.Add(PaidRecord(call.player, paid));
    return reply;
}

const Subject labyrinthRules({
    {"/labyrinth/top", Top},
    {"/labyrinth/info", Info},
    {"/labyrinth/map", Map},
    {"/labyrinth/magicStoneEnhance", Enhance},
    {"/labyrinth_corps/reset", Reelect},
    {"/labyrinth_icon/save", Save},
});

} // namespace

// Moving the time back four hours makes the day begin at 4:00. 3:00 becomes 23:00 of the day
// before, whose end plus four hours is 4:00 the same morning; 5:00 becomes 1:00 and gives 4:00 the
// next day.
int64_t NextReset(int64_t time)
{
    return EndOfDay(time - ResetHour * Hour) + ResetHour * Hour;
}

bool IsInSeason(const Call& call)
{
    return call.now <= call.player.labyrinth.seasonEnd;
}

bool IsElected(const Call& call)
{
    const int64_t left = call.player.labyrinth.electionEnd - call.now;
    return IsInSeason(call) && left > 0 && left <= Day; // more was given by a clock that was ahead
}

const Row& ReachedIcon(Call& call, int iconId, IconType type)
{
    const Row& icon = call.tables.At(Master::LabyrinthIcons, iconId);
    const bool isThere = TypeOfIcon(icon) == type && !IsLost(call, icon);
    Require(isThere && ReachedIcons(call).contains(iconId), "no way leads to such a place");
    return icon;
}

bool IsLost(Call& call, const Row& icon)
{
    if (!HoldsQuest(icon))
        return false;
    const int target = icon.Int("icon_target_id");
    const bool isWhole = TypeOfIcon(icon) == IconType::Quest ? CanBeFought(call, BattleAt(call, icon))
                                                             : call.tables.Has(Master::Quests, target);
    return !isWhole || !call.tables.Has(Master::LabyrinthBattles, target); // which has a row for a story, too
}

// The icon_target_id names a battle only on Quest icons; on a save point it is a row of
// SavePoints. Check the type before calling.
const Row& BattleAt(Call& call, const Row& icon)
{
    return BattleOf(call, icon.Int("icon_target_id"));
}

bool IsBossAt(Call& call, const Row& icon)
{
    const Row& battle = call.tables.RowOrEmpty(Master::LabyrinthBattles, icon.Int("icon_target_id"));
    return TypeOfIcon(icon) == IconType::Quest && battle.Int("labyrinth_battle_type") == BossBattle;
}

// Call it after Pay, as the count now is read at that moment.
Value PaidRecord(const Player& player, const Goods& paid)
{
    return List(paid.kind, paid.id, Count(player, paid.kind, paid.id), paid.count);
}

} // namespace server
