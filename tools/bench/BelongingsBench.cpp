/*
 * Measures the pages and windows that show a player's belongings when the player owns far more
 * than the sample data gives. A grown player's model is filled up in the client once, before the
 * timed loop, and each benchmark then opens a page, scrolls it or opens a detail window over it.
 * Opening is timed by hand with the main thread's clock, so that the way back and the settling
 * stay out of the result. The list pages are picked by index from one table, which also sets the
 * range of the benchmarks' arguments.
 */
#include "engine/controls/ScrollView.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/equipment/MainEquip.h"
#include "game/growth/evoltree/MainUnitSelect.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"
#include "tests/support/MainScene.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

constexpr int UNITS = 1000, WEAPONS = 1500, ACCESSORIES = 500, MATERIALS = 500;
constexpr SubPage LIST_PAGES[] = {SubPage::UnitProssessionList, SubPage::UnitEquipProssessionList, SubPage::UnitEquip,
    SubPage::PartnerSelect, SubPage::ItemEquipProssessionList, SubPage::ItemMaterialProssessionList,
    SubPage::PowerUpEquipSelect, SubPage::BuilderRecipe, SubPage::PictureBook, SubPage::EnhanceSelect,
    SubPage::UnitSelect};

// The sample tables have fewer kinds, so each is owned many times.
class Collector : public GrownPlayer {
public:
    Collector()
    {
        // The model is filled only by the start, so the lists are multiplied after it. The pages
        // that need a chosen unit are given the first one last.
        Start();
        Param& model = Share::Get().param;
        Multiply(model.stockUnitInfoList, UNITS);
        Multiply(model.stockWeaponInfoList, WEAPONS);
        Multiply(model.stockAccessoryInfoList, ACCESSORIES);
        // Materials grow in number and not in records. With 40 kinds, each gets 500 / 40 + 1 = 13
        // full stacks, 520 in all; the added one makes up for the division rounding down.
        for (const auto& material : model.stockMaterialInfoList)
            material->stockNum = (MATERIALS / model.StockMaterialListCount() + 1) * Param::MAX_STACK;
        Main::SetCookie(MainEquip::Cookie{model.stockUnitInfoList[0]->uniqueId});
        MainUnitSelect::SetChara(model.stockUnitInfoList[0]->uniqueId);
    }
    // The benchmark creates the fixture itself and no test runner is there to call TearDown, so
    // the destructor does.
    ~Collector() override { TearDown(); }

private:
    template <class Record>
    static void Multiply(StockList<Record>& list, int count)
    {
        // Goes through the list while it grows: each round adds one record, so the index stays
        // behind the count and the kinds repeat in turn. The list needs at least one record to
        // begin with.
        for (int index = 0; list.Count() < count; ++index) {
            Record copy = *list[index];
            // The count sets the range of the new ids: units start at 100,000,000 and weapons at
            // 150,000,000. With at most 1500 records the index cannot reach into another range.
            copy.uniqueId = 100'000 * count + index;
            list.FindOrAdd(copy.uniqueId) = copy;
        }
    }

    void TestBody() override {}
};

// The main thread's time in all frames from the request until the page takes touches, without drawing.
void OpenPage(benchmark::State& state, SubPage page)
{
    Collector game;
    state.SetLabel(NameOf(page));
    for (auto _ : state) {
        // Leaving for another page first makes every round open the page anew, and this way back
        // is not timed.
        game.Open(SubPage::ItemHome);
        const double start = bench::ThreadMilliseconds();
        game.Pages().SetPage(page);
        game.StepUntil([&] { return !game.Pages().IsMoving(); });
        // The gauge counts milliseconds, while the benchmark expects seconds.
        state.SetIterationTime((bench::ThreadMilliseconds() - start) / 1000);
        game.Settle();
    }
}
BENCHMARK_CAPTURE(OpenPage, EvolTree, SubPage::EvolTree)
    ->UseManualTime()
    ->Iterations(10)
    ->Unit(benchmark::kMillisecond);

void OpenAPageOfBelongings(benchmark::State& state)
{
    OpenPage(state, LIST_PAGES[state.range(0)]);
}
BENCHMARK(OpenAPageOfBelongings)
    ->DenseRange(0, std::size(LIST_PAGES) - 1)
    ->UseManualTime()
    ->Iterations(10)
    ->Unit(benchmark::kMillisecond);

// One frame of a fast scroll.
void ScrollAPageOfBelongings(benchmark::State& state)
{
    Collector game;
    const SubPage page = LIST_PAGES[state.range(0)];
    state.SetLabel(NameOf(page));
    game.Open(page);
    ScrollView& view = *game.Page().Host().FindBelow<ScrollView>();
    for (auto _ : state) {
        // Jumps back to the top at the end of the list: with a range of 1000, 960 + 60 gives 20.
        view.SetOffset({0, std::fmod(view.Offset().y + 60, view.Range().y)});
        game.Step();
    }
}
BENCHMARK(ScrollAPageOfBelongings)->DenseRange(0, std::size(LIST_PAGES) - 1)->Unit(benchmark::kMillisecond);

// The call and its first frame, over the list of units.
void OpenADetailWindow(benchmark::State& state)
{
    Collector game;
    game.Open(SubPage::UnitProssessionList);
    MainManager& hub = game.Hub();
    const Param& model = Share::Get().param;
    auto* unit = hub.mainShare->Get<UnitDetailWindow>();
    auto* summon = hub.mainShare->Get<SummonDetailWindow>();
    auto* item = hub.mainShare->Get<ItemDetailWindow>();
    // The order here gives the arguments 0 to 2 their meaning, and the comparisons below pick the
    // matching call.
    UIWindowBase* window = std::array<UIWindowBase*, 3>{unit, summon, item}[state.range(0)];
    state.SetLabel(window->Host().name);
    for (auto _ : state) {
        const double start = bench::ThreadMilliseconds();
        if (window == unit)
            unit->OpenUnitDetailWindow(model.stockUnitInfoList[0]->uniqueId, {}, {});
        else if (window == summon)
            summon->OpenSummonDetailWindow(model.stockSummonInfoList[0]->masterId, hub, {}, {});
        else
            item->OpenWeaponWindow(model.stockWeaponInfoList[0]->uniqueId, hub);
        // The first frame belongs to the measured time, since opening is not done for the player
        // until it has run. The window is closed again off the clock, so the next round finds it
        // shut.
        game.Step();
        state.SetIterationTime((bench::ThreadMilliseconds() - start) / 1000);
        game.Settle();
        window->OnClickClose();
        game.Settle();
    }
}
BENCHMARK(OpenADetailWindow)->DenseRange(0, 2)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
