/*
 * Raises a player's holdings and progress in two stages. Grow lifts figures to a floor, hands out
 * goods by walking the master tables and marks the main quests cleared. MaxOut runs Grow first and
 * then overwrites figures with values at or one step below their limits, so it works on the units,
 * summons and stacks that Grow has given. Both change the call's player in place; MaxOut also
 * changes the guilds in the commons, whether the player belongs to them or not.
 */
#include "server/rules/GrownPlayer.h"

#include "server/base/Days.h"
#include "server/rules/Extremes.h"
#include "server/rules/Guilds.h"
#include "server/rules/Levels.h"
#include "server/rules/Stock.h"

namespace server {
namespace {

constexpr int Rank = 60;
constexpr int LevelOfUnits = 30;
constexpr int Stack = 99;
constexpr int EveryNthIsMissing = 4;

constexpr auto LongestPartyName = "とても長い名前の冒険者たちの会";
// 16 and 12 characters, the same figures as LongestName and LongestComment in the guild rules.
constexpr auto LongestGuildName = "とても長い名前の冒険者たちの会！", LongestGuildComment = "だれでも大歓迎いたします";

void GiveMostOf(Call& call, Kind kind, const Table& table, const auto& owned)
{
    int count = 0;
    for (const auto& [id, row] : call.tables.Rows(table)) {
        // The count goes up before ownership is looked at, so the gaps fall on the same rows for
        // each player: the 4th, the 8th, the 12th. What is already owned is neither given again
        // nor taken away.
        if (++count % EveryNthIsMissing != 0 && !owned.contains(id))
            Give(call, {kind, id});
    }
}

void GiveEach(Call& call, Kind kind, const Table& table, int count)
{
    for (const auto& [id, row] : call.tables.Rows(table)) {
        if (id != 0) // which stands for none
            Give(call, {kind, id, count});
    }
}

void GiveBelongings(Call& call)
{
    Player& player = call.player;
    // A floor, not a gift: 100 gold becomes 5,000,000, while 7,000,000 stays.
    player.gold = std::max(player.gold, 5'000'000);
    player.freeDiamonds = std::max(player.freeDiamonds, 30'000);
    player.paidDiamonds = std::max(player.paidDiamonds, 5'000);
    player.equipmentSlots = std::max(player.equipmentSlots, 300);
    GiveMostOf(call, Kind::Unit, Master::Units, player.units);
    GiveMostOf(call, Kind::Summon, Master::Summons, player.summons);
    GiveEach(call, Kind::Weapon, Master::Weapons, 1);
    GiveEach(call, Kind::Accessory, Master::Accessories, 1);
    GiveEach(call, Kind::Material, Master::Materials, Stack);
    GiveEach(call, Kind::Item, Master::Items, Stack);
    for (const auto& [id, row] : call.tables.Rows(Master::Stamps))
        player.stamps.insert(id);
}

void ClearTheStory(Call& call)
{
    Progress& progress = call.player.progress;
    for (const auto& [id, quest] : call.tables.Rows(Master::Quests)) {
        // Main quests of chapter 0 stay as they are.
        if (quest.Text("quest_type") != "MAIN" || quest.Int("chapter") == 0)
            continue;
        progress.quests[id].isCleared = true;
        progress.announcedChapter = std::max(progress.announcedChapter, quest.Int("chapter"));
    }
}

} // namespace

void Grow(Call& call)
{
    Player& player = call.player;
    player.tutorialStep = TutorialFinished;
    player.preferences.hasAgreed = true;
    player.preferences.seenPopups.fill(true);
    player.mornings.lastDay = DayOf(call.now);
    player.exp = std::max(player.exp, call.tables.At(Master::PlayerRanks, Rank).Long("sum_str"));
    player.ap = std::max(player.ap, MaxAp(call));
    GiveBelongings(call);
    // Comes after the belongings, so that units just given are raised too. The amount is the
    // difference to the total for the level: with 300 of 1,000 points, a unit gets 700.
    for (const auto& [id, unit] : player.units)
        AddUnitExp(call, id, call.tables.At(Master::UnitLevels, LevelOfUnits).Long("sum_str") - unit.exp);
    ClearTheStory(call);
}

void MaxOut(Call& call)
{
    Grow(call);
    Player& player = call.player;
    player.name = LongestName;
    player.comment = LongestComment();
    player.exp = call.tables.At(Master::PlayerRanks, HighestRank).Long("sum_str");
    player.ap = ApCeiling;
    player.gold = MaxMoney;
    player.freeDiamonds = MaxDiamonds;
    for (std::map<int, int>* stacks : {&player.materials, &player.items}) {
        for (auto& [id, count] : *stacks)
            count = MaxStack;
    }
    for (auto& [id, unit] : player.units) {
        const Row& caps = CapsOf(call, id);
        // One step is left to raise: a max_limit of 5 gives 4. A cap of 0 gives 0, not -1.
        unit.limit = std::max(caps.Int("max_limit") - 1, 0);
        unit.technic = std::max(caps.Int("max_technic") - 1, 0);
        AddUnitExp(call, id, std::numeric_limits<int>::max());
        unit.exp -= 1;
    }
    // Leaves room for just one more arousal item, as RaiseWithItems refuses to go past the
    // maximum.
    for (auto& [id, summon] : player.summons)
        summon.arousal = MaxArousal - 1;
    for (Party& party : player.parties)
        party.name = LongestPartyName;
    for (auto& [id, guild] : Guilds::Current(call).all) {
        guild.name = LongestGuildName;
        guild.comment = LongestGuildComment;
    }
    call.commons.Edit<Extremes>().areShown = true;
}

} // namespace server
