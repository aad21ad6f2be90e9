// What icons cost the main thread, with their bundle already loaded.
#include "engine/base/MainThread.h"
#include "engine/scene/World.h"
#include "engine/ui/UiRoot.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/ui/icons/CharaIcon.h"
#include "tests/support/SampleGame.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

// The pool sits on an object of the current world, so a World must exist before the call, and the
// reference is good only as long as that world lives.
MainPoolManager& NewPool()
{
    MainPoolManager& pool = NewObject("Pool").Add<MainPoolManager>();
    pool.Init();
    return pool;
}

// Each round gets a world of its own, made and destroyed while the clock is paused, so only
// creating and initialising the pool is timed.
void MakeTheIconPool(benchmark::State& state)
{
    for (auto _ : state) {
        state.PauseTiming();
        std::optional<World> world(std::in_place);
        state.ResumeTiming();
        NewPool();
        state.PauseTiming();
        world.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(MakeTheIconPool)->Unit(benchmark::kMillisecond);

// Borrowing, filling, the frame that brings the pictures, and giving back.
void AScreenOfUnitIcons(benchmark::State& state)
{
    World world;
    PrepareSampleGame();
    MainPoolManager& pool = NewPool();
    Object& page = NewObject("Page").Add<UiRoot>().Host();
    for (auto _ : state) {
        CharaIcon* last = nullptr;
        for (const UnitListData& row : Tables().GetUnitListDataTable()) {
            UnitIconParam unit;
            unit.Set(row.id, 24, 1200, 300, 90, 5, 2, 3, false, 0);
            last = pool.Get<CharaIcon>(&page);
            last->UpdateIcon(unit);
        }
        // Steps at least once, then until the icon borrowed last reports its bundle. Between steps
        // it waits up to 10 ms for work to arrive instead of spinning. The table needs at least
        // one row, or there is no last icon to ask.
        for (world.Step(); !last->FlagBundleLoad(); world.Step())
            MainThread::AwaitPendingWork(std::chrono::milliseconds(10));
        // Counted before the icons go back to the pool.
        state.counters["icons"] = page.ChildCount();
        // Giving the icons back lets the next round borrow them again instead of making the pool
        // grow.
        pool.ReleaseAll();
    }
}
BENCHMARK(AScreenOfUnitIcons)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace game
