/*
 * Compares benchmark results with a table of limits and says whether they were kept. The library
 * hands over finished runs through ReportRuns, which prints them as usual and stores, for each
 * matching limit, the measured figure divided by that limit. Repetitions share an entry, in which
 * the smallest quotient stays. IsGood reads these entries, so it belongs after the last run.
 */
#include "tools/bench/Verdict.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

namespace bench {
namespace {

constexpr std::string_view TIME = "ms"; // of the processor for one iteration, or what the benchmark has timed itself

// One row of the table. A benchmark may have several rows, one for each figure, and a row may
// cover several benchmarks: "OpenQuestPage" also holds for "OpenQuestPage/Top".
struct Limit {
    std::string_view benchmark; // or how the names of several begin
    std::string_view figure; // a counter, or TIME
    double most;
};

// A single longest frame may take 33 ms, two of a phone's at 60 a second. Every other time stands at most at ten times
// what was measured, most of them at five: a busy machine passes, a tenfold slowdown doesn't.
constexpr Limit LIMITS[] = {
    {"BattleMinuteUndrawn", TIME, 500},
    {"BattleComposed", TIME, 1.1},
    {"BattleDrawn", "frameMs", 4},
    {"BattleDrawn", "longestFrameMs", 33},
    {"BattleDrawn", "mostDrawCalls", 100},
    {"BattleDrawn", "megabytes", 350},
    {"BattleLoaded", TIME, 600},
    {"ThirtyBattles", "grownMegabytes", 5},
    {"OpenPage/", TIME, 7},
    {"OpenAPageOfBelongings", TIME, 7.5},
    {"ScrollAPageOfBelongings", TIME, 0.12},
    {"OpenADetailWindow", TIME, 1.4},
    {"ThousandBundlesOf100KB", TIME, 2000},
    {"ThousandBundlesOf100KB", "longest_frame_ms", 33},
    {"PictureFromTheCache/UnitBody", TIME, 0.5},
    {"PictureFromTheCache/UnitIcons", TIME, 1},
    {"OpenFullChat", TIME, 17},
    {"ScrollFullChat", TIME, 1},
    {"HundredMessagesAtOnce", "longest_frame_ms", 33},
    {"ShowRankingSlice", TIME, 4},
    {"PollARaid", TIME, 7},
    {"LongestFrameOfATenDraw", TIME, 33},
    {"LongestFrameOfATenDraw", "MB kept", 1},
    {"LabelOf200Characters", TIME, 0.1},
    {"FirstPicture", TIME, 700},
    {"HomeComposed", TIME, 0.6},
    {"HomeDrawn", TIME, 2},
    {"HomeDrawn", "drawCalls", 40},
    {"OpenLabyrinthFloor", TIME, 15},
    {"ScrollLabyrinthFloor", TIME, 0.2},
    {"ScrollTenThousandRows", TIME, 1},
    {"LaunchDrawn", "longest_title_frame_ms", 33},
    {"FirstDownloadDrawn", "longest_download_frame_ms", 33},
    {"FirstDownloadDrawn", "longest_home_frame_ms", 33},
    {"HeapAfterVisitsToMain", "at_home_mb", 150},
    {"HeapAfterVisitsToMain", "grown_mb", 2},
    {"LobbyPolling", "worstFrameMs", 33},
    {"LobbyPolling", "msPerReply", 1},
    {"MasterDataLoad", TIME, 250},
    {"MasterDataLoad", "longestFrameMs", 33},
    {"MasterDataLoad", "peakMB", 60}, // three times the text
    {"MasterDataLookUp", TIME, 50e-6},
    {"LoginReply", TIME, 8},
    {"SaveTheBattle", TIME, 1},
    {"ApplyAVeteransLogin", TIME, 3.5},
    {"StatsOfAThousandUnits", TIME, 1},
    {"SealARequestOfAKilobyte", TIME, 0.015},
    {"SendFromTheQueue", TIME, 20}, // for twenty requests
    {"ChangeBetweenTwoCachedListPages", TIME, 2.5},
    {"ElectAParty", TIME, 3},
    {"TurnToTheNextParty", TIME, 0.6},
    {"OpenQuestPage", TIME, 12},
    {"OpenQuestPage", "longestFrameMs", 33},
    {"TemplateOf500ObjectsMade", TIME, 0.5},
    {"TemplateOf500ObjectsCopied", TIME, 0.4},
    {"FrameOf10000UpdatesAnd10000Tasks", TIME, 0.6},
    {"OpenAPageOfGoods/Shop", TIME, 17},
    {"OpenAPageOfGoods/Exchange", TIME, 4},
    {"OpenAPageOfGoods/Presents", TIME, 3},
    {"OpenAPageOfGoods/Achievements", TIME, 3},
    {"ListAThousandPresents", TIME, 7.5},
    {"SortAndFilterTenThousandUnits", TIME, 10},
    {"SecondStartToTheHomePage", TIME, 500},
    {"StoryReady", TIME, 30},
    {"StoryPlayed", "worstFrameMs", 33},
    {"StoryPlayed", "megabytesKept", 1},
    {"UnionReply", TIME, 1},
    {"UnionFrames", "longest_ms", 33},
};

using Run = benchmark::BenchmarkReporter::Run;

// The parameter is auto so that the function is a template: only then is the branch that names a
// field unknown to the installed library dropped instead of failing to compile.
bool HasFailed(const auto& run)
{
    if constexpr (requires { run.skipped; }) // as newer releases of the library name it
        return run.skipped;
    else
        return run.error_occurred;
}

// A figure that is missing is over every limit.
double Measured(const Run& run, std::string_view figure)
{
    // Checked first, because a run that was stopped with an error may still carry a time, and a
    // short one would look like a good result.
    if (HasFailed(run))
        return std::numeric_limits<double>::infinity();
    if (figure == TIME) {
        // With manual time the library puts the sum of what the benchmark reported into the real
        // time. Otherwise the processor time counts, even for a benchmark that asks for real time.
        const bool timesItself = run.run_name.time_type == "manual_time";
        const double seconds = timesItself ? run.real_accumulated_time : run.cpu_accumulated_time;
        // The library gives the sum over the iterations in seconds: 0.05 s in 10 iterations are 5
        // ms. The lower bound of 1 avoids a division by zero when none was run.
        return seconds * 1000 / double(std::max<int64_t>(run.iterations, 1));
    }
    const auto counter = run.counters.find(std::string(figure));
    return counter == run.counters.end() ? std::numeric_limits<double>::infinity() : counter->second.value;
}

} // namespace

// May be called many times during one program run, so the entries are added to and not cleared.
void Verdict::ReportRuns(const std::vector<Run>& runs)
{
    ConsoleReporter::ReportRuns(runs);
    for (const Run& run : runs) {
        // Means, medians and the like are left out, as they would mix the slower repetitions in.
        // Only the aggregate named BEST is judged like a single run.
        if (run.run_type == Run::RT_Aggregate && run.aggregate_name != BEST)
            continue;
        for (const Limit& limit : LIMITS) {
            // A run that matches no row is printed but not judged. The search goes on after a
            // match, since further rows may hold limits for other figures.
            if (!run.run_name.str().starts_with(limit.benchmark))
                continue;
            // Serves as the key and as the text printed later. The run's name is the same for its
            // repetitions, which is how they come to share an entry.
            const std::string name = fmt::format("{}: {} (at most {})", run.run_name.str(), limit.figure, limit.most);
            const double excess = Measured(run, limit.figure) / limit.most;
            // An existing entry is left as it is and returned, a new one starts with this run.
            // With a limit of 12 ms, repetitions of 15 and 9 ms give 1.25 and 0.75, and 0.75
            // stays.
            double& best = excesses.try_emplace(name, excess).first->second;
            best = std::min(best, excess);
        }
    }
}

bool Verdict::IsGood()
{
    // Exactly at the limit is still within it. Written as a negation so that a quotient that is
    // not a number counts as over, which a plain "> 1" would let pass.
    const auto isOver = [](const auto& entry) { return !(entry.second <= 1); };
    for (const auto& entry : excesses) {
        // A quotient of 1.25 is printed as 25 %, and a missing figure as infinite.
        if (isOver(entry))
            fmt::print("OVER ITS LIMIT by {:.0f} %: {}\n", (entry.second - 1) * 100, entry.first);
    }
    const auto over = std::ranges::count_if(excesses, isOver);
    fmt::print("{} of {} figures are within their limits.\n", excesses.size() - over, excesses.size());
    // Also true if no figure was judged, for example when the chosen benchmarks have no limits.
    return over == 0;
}

} // namespace bench
