#include "engine/controls/ScrollView.h"
#include "engine/io/JsonRecords.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/map/MainLabyrinthMap.h"
#include "game/labyrinth/map/MainLabyrinthMapFloor.h"
#include "game/net/messages/labyrinth/ServerLabyrinthMap.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleSeason.h"
#include "tests/support/SampleTables.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

constexpr int FIRST_ICON = 1000, ICONS = 200, COLUMNS = 10;

// On the map of floor 1, with the rows and the layout file of a floor of 200 icons at hand.
class LargeFloor : public GrownPlayer {
public:
    LargeFloor()
    {
        SetUp();
        BeginSampleSeason(server);
        MainLabyrinthLoadJson::MapData layout;
        for (int i = 0; i < ICONS; ++i) {
            const int id = FIRST_ICON + i;
            PutRecord(
                &LabyrinthIconData::id, {.id = id, .labyrinth_id = 1, .name = "だれかの窓", .icon_target_id = 60001});
            PutRecord(&LabyrinthIconLineData::id, {.id = id, .from_icon_id = id, .to_icon_id = id + COLUMNS});
            layout.dataList.push_back({id, i % COLUMNS * 90.0 - 400, i / COLUMNS * -90.0 - 200});
            reply.iconInfoList.push_back({.labyrinthIconDataId = id, .status = i % 5});
        }
        file = ToJson(layout);
        Open(SubPage::LabyrinthMap);
    }
    ~LargeFloor() override { TearDown(); }

    // What the page does with a layout and a reply, and the frame that follows.
    void LayOut()
    {
        Floor().Set(FromJson<MainLabyrinthLoadJson::MapData>(std::string_view(file)).dataList, {});
        Floor().UpdateMapItem(reply);
        Step();
    }

    static MainLabyrinthMapFloor& Floor() { return *Page<MainLabyrinthMap>().floor; }

private:
    void TestBody() override {}

    std::string file;
    Labyrinth::ServerLabyrinthMap reply;
};

// The page's own opening and the 200 icons, in the main thread's time and without drawing.
void OpenLabyrinthFloor(benchmark::State& state)
{
    LargeFloor game;
    for (auto _ : state) {
        game.Open(SubPage::LabyrinthHome);
        const double start = bench::ThreadMilliseconds();
        game.Pages().SetPage(SubPage::LabyrinthMap);
        while (game.Pages().IsMoving())
            game.Step();
        game.LayOut();
        state.SetIterationTime((bench::ThreadMilliseconds() - start) / 1000);
    }
}
BENCHMARK(OpenLabyrinthFloor)->UseManualTime()->Iterations(10)->Unit(benchmark::kMillisecond);

// A frame, without drawing.
void ScrollLabyrinthFloor(benchmark::State& state)
{
    LargeFloor game;
    game.LayOut();
    ScrollView& view = *game.Floor().Host().FindBelow<ScrollView>();
    for (int frame = 0; [[maybe_unused]] auto _ : state) {
        view.SetVerticalPosition(static_cast<float>(++frame % 100) / 100);
        game.Step();
    }
}
BENCHMARK(ScrollLabyrinthFloor)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace game
