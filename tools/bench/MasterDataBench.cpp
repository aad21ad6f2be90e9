/*
 * Measures reading the master tables at the size of a grown game, and looking rows up in them
 * afterwards. Both benchmarks get their input by repeating the sample's rows under new keys. The
 * load runs as a task while the world is stepped, and beside its time the loop records the longest
 * step, the peak of resident memory and what stays in memory. The look-up jumps about in one table
 * that is loaded before the clock starts.
 */
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "engine/scene/World.h"
#include "game/Prelude.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Catalogue.h"
#include "game/data/records/units/UnitListData.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/ProgressBar.h"
#include "tools/bench/Gauges.h"
#include "tools/bench/Verdict.h"

#include <benchmark/benchmark.h>

#include <ctime>
#include <malloc.h>

namespace game {
namespace {

constexpr int ALL_ROWS = 100'000;
// Decimal, and used for the size of the texts only; the memory gauges count in units of 1 << 20
// bytes.
constexpr double MEGABYTE = 1'000'000;

// Ten files with the mix of a grown game: wide rows of numbers, and narrow ones of texts. A run shares the rows out
// among the first so many.
constexpr std::array FILES{"SkillEffectData", "TandemSkillData", "UnitListData", "SkillData", "QuestListData",
    "EvolTreeIcon", "AbilityData", "HelpData", "GachaData", "MaterialListData"};

// The sample's rows again and again, under new keys; a key is the first column.
std::string Multiplied(const std::string& file, size_t rowsPerFile)
{
    const JsonDocument sample(Files::ReadText(Files::PackagedFolder() + "/host/master/" + file + ".json").value());
    const JsonValue sheet = sample.Root().At("sheetList").Items().front();
    const size_t width = sheet.At("keyList").Items().size();
    const std::vector<JsonValue> cells = sheet.At("valueList").Items();
    std::string values;
    // The cells lie in one flat list, row after row. With a width of 3, cell 6 starts row 2 and
    // becomes the key "2", while cell 7 is that row's second column and is copied from the sample,
    // starting over when its cells run out. Keys thus run from 0 to rowsPerFile - 1.
    for (size_t i = 0; i < rowsPerFile * width; ++i)
        values += (i % width == 0 ? JsonQuote(std::to_string(i / width)) : cells[i % cells.size()].Compact()) + ',';
    // Drops the comma after the last cell, so at least one row must have been asked for.
    values.pop_back();
    return fmt::format(R"({{"sheetList":[{{"rawCount":{},"keyList":{},"valueList":[{}]}}]}})", rowsPerFile,
        sheet.At("keyList").Compact(), values);
}

double SettledMegabytes()
{
    // Hands freed heap back to the system first, as the resident size would otherwise still
    // include it.
    malloc_trim(0);
    return bench::ResidentMegabytes();
}

// Unlike the gauge for one thread, std::clock adds up all threads of the process, so work done on
// other threads during a frame counts too.
double ProcessorMilliseconds()
{
    return 1000.0 * std::clock() / CLOCKS_PER_SEC;
}

// In the game the global layer is there long before the tables are read.
void ShowTheBarOnce(World& world)
{
    GlobalUI::Get().progressBar->Set(true, "Loading...", 0);
    world.Step();
}

void MasterDataLoad(benchmark::State& state)
{
    Log::SetEnabled(false);
    MasterTexts texts;
    double textSize = 0, longestFrame = 0, peak = 0;
    // The total stays at 100,000 rows: ten files get 10,000 each, two get 50,000, and one gets
    // them all.
    const size_t fileCount = state.range(0);
    for (const char* file : std::span(FILES).first(fileCount))
        textSize += (texts[file] = ToBytes(Multiplied(file, ALL_ROWS / fileCount))).size() / MEGABYTE;

    for (auto _ : state) {
        state.PauseTiming();
        auto world = std::make_unique<World>();
        ShowTheBarOnce(*world);
        // Read after the bar has been shown, so the global layer is not charged to the tables.
        const double before = SettledMegabytes();
        Task loading = Tables().CoLoad(texts);
        state.ResumeTiming();
        std::optional<TaskHandle> load;
        // The first pass starts the load and the later ones step the world, so the start is
        // measured like any other frame.
        while (!load || load->IsRunning()) {
            const double start = ProcessorMilliseconds();
            if (!load)
                load = RunDetached(std::move(loading));
            else
                world->Step();
            longestFrame = std::max(longestFrame, ProcessorMilliseconds() - start);
            // Sampled once a pass, so memory taken and returned within a single step does not
            // show.
            peak = std::max(peak, bench::ResidentMegabytes() - before);
        }
        state.PauseTiming();
        // Must be read before the world is reset, while the loaded tables are still held.
        state.counters["keptMB"] = SettledMegabytes() - before;
        world.reset();
        state.ResumeTiming();
    }
    state.counters["textMB"] = textSize;
    state.counters["peakMB"] = peak;
    state.counters["longestFrameMs"] = longestFrame;
}
// Each of the nine repetitions loads once, and only the aggregates are printed, among them the
// smallest value, which disturbances from outside affect least.
BENCHMARK(MasterDataLoad)
    ->Arg(10)
    ->Arg(2)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1)
    ->Repetitions(9)
    ->ComputeStatistics(
        bench::Verdict::BEST, [](const std::vector<double>& values) { return std::ranges::min(values); })
    ->ReportAggregatesOnly();

// Getter and look-up together, all over a table of 10,000 rows.
void MasterDataLookUp(benchmark::State& state)
{
    constexpr int ROW_COUNT = 10'000;
    const World world;
    Tables().LoadFile(*FindMasterFile("UnitListData"), Multiplied("UnitListData", ROW_COUNT));
    // Shares no factor with 10,000, so the ids go 0, 7919, 5838, 3757 and so on, and meet each row
    // once before any comes again. Neighbouring look-ups therefore land far apart. The ids fit the
    // keys 0 to 9999 that Multiplied gives out.
    constexpr int STRIDE = 7919;
    int id = 0;
    for (auto _ : state) {
        id = (id + STRIDE) % ROW_COUNT;
        int hp = Tables().GetUnitListDataTable().At(id).base_hp;
        benchmark::DoNotOptimize(hp);
    }
}
BENCHMARK(MasterDataLookUp);

} // namespace
} // namespace game
