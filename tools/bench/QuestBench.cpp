/*
 * Times how long the quest pages take to open for a player with hundreds of cleared battles. The
 * game's table and the server's quest map are both enlarged with the same ids before the
 * measurement. The benchmark then opens a page frame by frame, adds up the thread time of the
 * frames and hands the sum to the library as the iteration's time. After that it goes back to the
 * home page, so that the next iteration starts from the same place.
 */
#include "game/data/records/quests/QuestListData.h"
#include "game/quest/confirm/MainQuestConfirm.h"
#include "game/quest/list/MainQuestList.h"
#include "server/base/Value.h"
#include "tests/game/result/SampleResult.h"
#include "tests/support/MainScene.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

using enum MainQuestData::QuestTypeID;

constexpr int FIRST_COPY = 1000, COPIES = 500, CHAPTERS = 3;

// With 500 more battles in the first chapters, all cleared in both modes.
class ManyQuests : public GrownPlayer {
public:
    ManyQuests()
    {
        SetUp();
        std::vector rows(Tables().GetQuestListDataTable().begin(), Tables().GetQuestListDataTable().end());
        for (int i = 0; i < COPIES; ++i) {
            // The copies take the entries 2, 3, 4 and 5 in turn, so they differ in more than their
            // ids.
            QuestListData& copy = rows.emplace_back(Tables().GetQuestListDataTable().At(2 + i % 4));
            copy.quest_id = FIRST_COPY + i;
            // Multiplied before it is divided, which spreads the copies evenly in whole numbers: i
            // = 166 gives 1 + 498 / 500 = 1, i = 167 gives 1 + 501 / 500 = 2, and i = 499 gives 3.
            copy.chapter = 1 + i * CHAPTERS / COPIES;
        }
        SetTable(&QuestListData::quest_id, rows);
        // Used here to change the reply, not to refuse it: the edit adds an entry to the quest map
        // for each copied battle. The ids must match those of the table above.
        server.Fail({.path = "/quest/map", .times = server::Fault::Always, .edit = [](server::Value& body) {
                         for (int id = FIRST_COPY; id < FIRST_COPY + COPIES; ++id)
                             body.Items()[0].Items()[0].Add(
                                 server::List(id, false, true, true, true, false, false, true, true, false, false));
                     }});
    }
    ~ManyQuests() override { TearDown(); }

private:
    void TestBody() override {}
};

// From the request until the page takes taps, with its quest map and without drawing. The time is the main thread's.
void OpenQuestPage(benchmark::State& state, SubPage page, MainQuestList::Contents list)
{
    ManyQuests game;
    MainQuestConfirm::SetParam(MainQuest, 5, 0, false);
    MainQuestList::SetParam(list);
    double longestFrame = 0;
    for (auto _ : state) {
        double total = 0;
        // The result page needs a result to show, which is left anew before each visit and outside
        // the measured frames.
        if (page == SubPage::QuestResult)
            LeaveRichResult();
        game.Pages().SetPage(page);
        while (game.Pages().IsMoving()) {
            const double start = bench::ThreadMilliseconds();
            game.Step();
            const double frame = bench::ThreadMilliseconds() - start;
            longestFrame = std::max(longestFrame, frame);
            total += frame;
        }
        // The library expects seconds: frames that add up to 8 ms are passed on as 0.008.
        state.SetIterationTime(total / 1000);
        if (game.Pages().GetCurrentPageId() != page || !game.TakeErrors().empty())
            state.SkipWithError("The page did not open");
        game.Open(SubPage::MypageHome); // which empties the cache of pages
    }
    state.counters["longestFrameMs"] = longestFrame;
}

// Manual time makes the library take what SetIterationTime was given. The fixed count keeps it
// from adding iterations until the small measured times add up, as the way home costs time that it
// doesn't see.
void Measured(benchmark::internal::Benchmark* benchmark)
{
    benchmark->UseManualTime()->Iterations(10)->Unit(benchmark::kMillisecond);
}

using List = MainQuestList::Contents;
BENCHMARK_CAPTURE(OpenQuestPage, Top, SubPage::QuestHome, List{})->Apply(Measured);
BENCHMARK_CAPTURE(OpenQuestPage, Chapters, SubPage::QuestChapter, List{})->Apply(Measured);
BENCHMARK_CAPTURE(OpenQuestPage, Events, SubPage::QuestEvent, List{})->Apply(Measured);
BENCHMARK_CAPTURE(OpenQuestPage, Characters, SubPage::QuestChara, List{})->Apply(Measured);
BENCHMARK_CAPTURE(OpenQuestPage, ChapterList, SubPage::QuestList, List{.chapter = 1})->Apply(Measured);
// The parentheses keep the comma between the braces from separating macro arguments.
BENCHMARK_CAPTURE(OpenQuestPage, MaterialList, SubPage::QuestList, (List{.typeId = ItemQuest, .itemId = 310}))
    ->Apply(Measured);
BENCHMARK_CAPTURE(OpenQuestPage, Support, SubPage::SupportSummonSelect, List{})->Apply(Measured);
BENCHMARK_CAPTURE(OpenQuestPage, Confirm, SubPage::QuestConfirm, List{})->Apply(Measured);
BENCHMARK_CAPTURE(OpenQuestPage, Result, SubPage::QuestResult, List{})->Apply(Measured);

} // namespace
} // namespace game
