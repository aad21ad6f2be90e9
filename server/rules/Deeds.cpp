/*
 * Counts what players do and measures achievements by it. AnswerAndCount runs a rule and counts
 * its path, CountDeed keeps the totals, and TimesDone reads them back or works a number out from
 * the player's present state. The list in /shared/deeds joins the two ends: its lines pair deeds
 * with achievements, which decides both the paths worth counting and the sums of ProgressOf.
 */
#include "server/rules/Deeds.h"

#include "server/base/Days.h"
#include "server/rules/Levels.h"
#include "server/rules/Quests.h"

namespace server {
namespace {

// Fits into an int, so totals capped here can be stored as one.
constexpr int64_t MostDeeds = 1'000'000'000;

int CompletedTrees(const Player& player)
{
    int trees = 0;
    // Levels below the present one are complete, and the present one adds 1 once all its icons are
    // set: level 3 gives 2, or 3 with all of them.
    for (const auto& [id, unit] : player.units)
        trees += unit.treeLevel - 1 + std::ranges::all_of(unit.treeIcons, std::identity());
    return trees;
}

int LargestParty(const Player& player)
{
    int64_t largest = 0;
    for (const Party& party : player.parties)
        largest = std::max(largest, PartySize - std::ranges::count(party.units, 0));
    return static_cast<int>(largest);
}

// The deeds named here come from the player as they stand now and ignore the span; other names are
// looked up among the counters.
int TimesDone(Call& call, const std::string& deed, Span span)
{
    const Player& player = call.player;
    if (deed == "always")
        return 1;
    if (deed == "rank")
        return PlayerRank(call);
    if (deed == "units")
        return static_cast<int>(player.units.size());
    if (deed == "party")
        return LargestParty(player);
    if (deed == "trees")
        return CompletedTrees(player);
    // The number follows the last space, so "hard quest 12" leaves " 12", whose space stoi skips.
    // The result is 1 or 0.
    if (deed.starts_with("quest ") || deed.starts_with("hard quest "))
        return RecordOf(player, std::stoi(deed.substr(deed.rfind(' '))), deed.starts_with("hard")).isCleared;

    const auto found = player.progress.deeds.find(deed);
    if (found == player.progress.deeds.end())
        return 0;
    const DeedCount& count = found->second;
    // thatDay belongs to lastDay and is not cleared at midnight, so on a later day it has to be
    // read as 0.
    if (span == Span::Day)
        return count.lastDay == DayOf(call.now) ? count.thatDay : 0;
    return span == Span::Season ? count.thisSeason : count.ever;
}

bool IsCounted(Call& call, const std::string& path)
{
    const Value deeds = call.File("/shared/deeds");
    return std::ranges::any_of(
        deeds.Items(), [&](const Value& line) { return std::ranges::count(line[0].Items(), Value(path)) > 0; });
}

// The few deeds that only the device sees.
Value Notify(Call& call)
{
    // Bounds the names a device can add to the player's deeds to 100.
    constexpr int MostKinds = 100;
    for (const Value& counter : call.request.Items()) {
        Require(counter[0].Int() >= 0 && counter[0].Int() < MostKinds, "there is no such counter");
        CountDeed(call, "notified " + std::to_string(counter[0].Int()), counter[1].Int());
    }
    return List();
}

const Subject deedRules({{"/achievement/notify", Notify}});

} // namespace

void CountDeed(Call& call, const std::string& deed, int times)
{
    // Negative times count as 0, so a total never shrinks, and the sum is made in 64 bits before
    // it is capped.
    const auto raised = [times](int count) {
        return static_cast<int>(std::min(int64_t{count} + std::max(times, 0), MostDeeds));
    };
    DeedCount& count = call.player.progress.deeds[deed];
    const int64_t today = DayOf(call.now);
    // The right side still reads the old lastDay. With 40 ever and 5 from yesterday, 2 more make
    // 42 ever but 2 for today.
    count = {
        raised(count.ever), today, raised(count.lastDay == today ? count.thatDay : 0), raised(count.thisSeason)};
}

Value AnswerAndCount(Call& call, const std::string& path, Rule rule)
{
    if (!IsCounted(call, path))
        return rule(call);
    // The copy shows whether the rule did something. A sub-result other than Success that left the
    // player unchanged is not counted, and neither is a rule that raises.
    const Player before = call.player;
    Value reply = rule(call);
    if (call.player != before || (reply.Size() > 0 && reply[0] == SubResult::Success))
        CountDeed(call, path);
    return reply;
}

int TimesEver(Call& call, const std::string& deed)
{
    return TimesDone(call, deed, Span::Ever);
}

int ProgressOf(Call& call, int achievementId, Span span)
{
    // Summed in 64 bits, since three deeds at their cap already exceed an int.
    int64_t progress = 0;
    const Value deeds = call.File("/shared/deeds");
    for (const Value& line : deeds.Items()) {
        if (std::ranges::count(line[1].Items(), Value(achievementId)) == 0)
            continue;
        for (const Value& deed : line[0].Items())
            progress += TimesDone(call, deed.Text(), span);
    }
    return static_cast<int>(std::min(progress, MostDeeds));
}

} // namespace server
