/*
 * Times the choice of units, summons and equipment out of a large stock, and the turn from one
 * party to the next. Both benchmarks start a game of their own and open the unit page before the
 * timed loop, so that neither is measured. The first then fills up the stock lists; the second
 * checks afterwards that the parties really turned.
 */
#include "game/core/state/Param.h"
#include "game/party/election/EditEquip.h"
#include "game/party/election/EditSummon.h"
#include "game/party/election/EditUnit.h"
#include "tests/game/party/PartyEditing.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

class PartyPage : public PartyEditing<GrownPlayer> {
public:
    PartyPage()
    {
        Start();
        Open(SubPage::UnitEdit);
    }
    ~PartyPage() override { TearDown(); }

    void TurnToNext()
    {
        // The click only begins the turn, so frames are stepped until the window's gesture is
        // over.
        Window().Host().Call("OnClickNext");
        while (Window().IsInGesture())
            Step();
    }

private:
    void TestBody() override {}
};

// Repeats the records under new unique ids.
template <class Record>
void Multiply(StockList<Record>& stock, int count, int64_t firstId)
{
    // The source index starts at 0 and rises with the id: from 100'000 on, id 100'007 copies
    // record 7. The list must not be empty, and its own ids must lie outside the new range.
    for (int64_t id = firstId; stock.Count() < count; ++id) {
        Record copy = *stock[static_cast<int>(id - firstId)];
        copy.uniqueId = id;
        stock.FindOrAdd(id) = copy;
    }
}

void ElectAPartyAndItsEquipmentOutOfAThousandUnitsAndTwoThousandPieces(benchmark::State& state)
{
    PartyPage game;
    Multiply(game.Model().stockUnitInfoList, 1000, 100'000);
    Multiply(game.Model().stockWeaponInfoList, 1000, 200'000);
    Multiply(game.Model().stockAccessoryInfoList, 1000, 300'000);
    for (auto _ : state) {
        const EditUnit::Units units = EditUnit::GetStockSortResult({});
        benchmark::DoNotOptimize(EditSummon::GetSortResult({}));
        benchmark::DoNotOptimize(EditEquip::GetElectionResult(
            std::vector<int>(units.begin(), units.end()), EditEquip::IndexType::POWER, EditEquip::Type::Normal));
    }
}
BENCHMARK(ElectAPartyAndItsEquipmentOutOfAThousandUnitsAndTwoThousandPieces)->Unit(benchmark::kMillisecond);

// Every frame of the turn, without drawing.
void TurnToTheNextParty(benchmark::State& state)
{
    PartyPage game;
    for (auto _ : state)
        game.TurnToNext();
    // Holds when the page starts at party 0: the number wraps to 0 after MAX_DECK turns.
    if (game.Model().party.Current() != state.iterations() % Party::MAX_DECK)
        state.SkipWithError("The parties did not turn");
}
BENCHMARK(TurnToTheNextParty)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
