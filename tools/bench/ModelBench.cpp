/*
 * Times the work on a player's saved and received state: two kinds of save, applying a huge login,
 * and computing the stats of all its units. The last two share a login built here, for which the
 * sample tables are first multiplied so that each id has a row. The login is made before the
 * loops, so its cost is not in the results. Each benchmark creates its World before it touches
 * Share or the tables.
 */
#include "engine/scene/World.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/LoginData.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/EvolTreeData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/net/messages/account/LoginMessages.h"
#include "tests/support/SampleTables.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

constexpr int UNIT_COUNT = 1000;
constexpr int MATERIAL_COUNT = 500;

// Fills a table up to `count` rows, numbered from 1, with copies of the sample's.
template <class Row>
void Multiply(int Row::* key, int count, void (*change)(Row&) = [](Row&) {})
{
    // Refers to the stored table, so the new one is built aside and put in its place only at the
    // end, when no more rows are copied.
    const auto& sample = Tables().GetTable<Row>();
    MasterDictionary<int, Row> table;
    for (int id = 1; id <= count; ++id) {
        // With a sample of 8 rows, id 1 copies the row at index 1 and id 8 the one at index 0. The
        // sample must not be empty, as the remainder would then divide by zero.
        Row row = sample.begin()[id % sample.size()];
        // The key is set before change runs, so change sees the row's new number.
        row.*key = id;
        change(row);
        table.Add(id, std::move(row));
    }
    Tables().Store(std::move(table));
}

// Fills empty places by repeating the maps from the front: 5, 7, 0, 0, 0 becomes 5, 7, 5, 7, 5.
// The place copied from is always behind the one being filled, so it may itself be a copy made
// just before. The first place is taken as it is and has to hold a map, or zeros would be copied
// on.
void GrowToTenMaps(EvolTreeUnitData& tree)
{
    for (size_t place = 1, repeated = 0; place < tree.map_ids.size(); ++place) {
        if (tree.map_ids[place] == 0)
            tree.map_ids[place] = tree.map_ids[repeated++];
    }
}

// Every unit wears two pieces and has walked a whole tree of the largest size.
ReceiveMainLogin VeteransLogin()
{
    // The sample comes first, because Multiply copies from the tables already stored.
    LoadSampleTables();
    Multiply(&UnitListData::id, UNIT_COUNT);
    Multiply(&EvolTreeUnitData::unit_id, UNIT_COUNT, GrowToTenMaps);
    Multiply(&WeaponListData::id, UNIT_COUNT);
    Multiply(&AccessoryListData::id, UNIT_COUNT);
    Multiply(&MaterialListData::id, MATERIAL_COUNT);

    ReceiveMainLogin login;
    for (int id = 1; id <= UNIT_COUNT; ++id) {
        // One number serves as unit, weapon and accessory id, which works because all these tables
        // have rows 1 to 1000 and each round adds the matching weapon and accessory. The
        // experience differs from unit to unit, from 500 up to 500,000.
        auto unit = std::make_shared<StockUnitInfo>(StockUnitInfo{
            .uniqueId = id, .masterId = id, .weaponUid = id, .accessoryUid = id, .exp = id * 500, .limit = 4});
        // The order matters: Set chooses the tree for this unit before lvMax is read from it, and
        // the level is at its maximum before everything is acquired.
        unit->evoltree->Set(id);
        unit->evoltree->lv = unit->evoltree->lvMax;
        unit->evoltree->AcquireAll();
        login.unitList.push_back(unit);
        login.weaponList.push_back(
            std::make_shared<StockWeaponInfo>(StockWeaponInfo{.uniqueId = id, .masterId = id, .strVal = 3}));
        login.accessoryList.push_back(std::make_shared<StockAccessoryInfo>(StockAccessoryInfo{id, id}));
    }
    for (int id = 1; id <= MATERIAL_COUNT; ++id)
        login.materialList.push_back(std::make_shared<StockMaterialInfo>(StockMaterialInfo{id, 99}));
    return login;
}

void SaveTheBattle(benchmark::State& state)
{
    World world;
    // Fetched before the loop, so that creating the shared state is not timed.
    Share& share = Share::Get();
    for (auto _ : state)
        share.FileSaveQB();
}
BENCHMARK(SaveTheBattle)->Unit(benchmark::kMillisecond);

// Waits for the disk, so it is the real time that counts.
void SaveTheLoginKey(benchmark::State& state)
{
    World world;
    Share& share = Share::Get();
    for (auto _ : state)
        share.FileSaveLogin();
}
BENCHMARK(SaveTheLoginKey)->Unit(benchmark::kMillisecond)->UseRealTime();

void ApplyAVeteransLogin(benchmark::State& state)
{
    World world;
    ReceiveMainLogin login = VeteransLogin();
    // The result is dropped; the call only makes sure that the shared state exists before the
    // clock starts.
    Share::Get();
    for (auto _ : state) {
        if (!Utils::SetLoginData(login))
            state.SkipWithError("The login was refused");
    }
}
BENCHMARK(ApplyAVeteransLogin)->Unit(benchmark::kMillisecond);

void StatsOfAThousandUnits(benchmark::State& state)
{
    World world;
    // An error reported before the loop keeps it from running at all, so no time is given for an
    // empty stock.
    if (!Utils::SetLoginData(VeteransLogin()))
        state.SkipWithError("The login was refused");
    Chara chara;
    // One iteration covers all 1000 units, so a result of 1 ms means 1 µs a unit. The same Chara
    // is filled again for each.
    for (auto _ : state) {
        for (const auto& unit : Share::Get().param.stockUnitInfoList)
            Utils::SetParamChara(chara, *unit);
        benchmark::DoNotOptimize(chara);
    }
}
BENCHMARK(StatsOfAThousandUnits)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
