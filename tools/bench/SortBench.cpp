/*
 * Times sorting and filtering a list of ten thousand units, without a page or a running game. The
 * rows are made once before the loop and passed as a constant, so each iteration begins with the
 * same unsorted order.
 */
#include "game/model/CharaIconParam.h"
#include "game/ui/sorting/ListSort.h"

#include <benchmark/benchmark.h>

#include <random>

namespace game {
namespace {

ListSort::Rows<UnitSort> ManyUnits(int count)
{
    // Without a seed of its own the generator starts from its default one, so each run sorts the
    // same units and the times can be compared.
    std::minstd_rand random;
    // Gives 0 up to limit - 1, which keeps the values cast to enumerations below their counts.
    const auto below = [&](int limit) { return static_cast<int>(random() % limit); };
    ListSort::Rows<UnitSort> rows;
    for (int i = 0; i < count; ++i) {
        const auto icon = std::make_shared<UnitIconParam>();
        icon->masterId = below(300);
        icon->lv = below(80);
        icon->rarity = static_cast<RarityParam::Rarity>(below(SortFilter::RARITIES));
        icon->job = static_cast<UnitParam::Job>(below(SortFilter::JOBS));
        icon->element = static_cast<ElementParam::Element>(below(SortFilter::ELEMENTS));
        rows.push_back(UnitSort::SortParam::Of(icon));
    }
    return rows;
}

// By rarity, which leaves the most ties, and with a filter that keeps most rows.
void SortAndFilterTenThousandUnits(benchmark::State& state)
{
    const ListSort::Rows<UnitSort> rows = ManyUnits(10'000);
    UnitSort sort;
    sort.status = UnitSort::Status::RARITY;
    sort.element.SetBoxes({true, true, true, true, true, true, false});
    for (auto _ : state)
        benchmark::DoNotOptimize(ListSort::SortUnit(rows, sort));
}
BENCHMARK(SortAndFilterTenThousandUnits)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
