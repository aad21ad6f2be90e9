#include "engine/render/Renderer.h"
#include "game/ui/lists/InfiniteContent.h"
#include "tests/support/BlankPages.h"
#include "tests/support/MainScene.h"
#include "tests/support/example/ExampleListPage.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

constexpr int ROWS = 10'000;

class LongListPage : public MainScene {
public:
    LongListPage()
    {
        Start();
        ReplacePage(SubPage::FriendList, ExampleListPage::TEMPLATE);
        const auto param = std::make_shared<ExampleListPage::Param>();
        param->giftCount = ROWS;
        Open(SubPage::FriendList, param);
    }
    ~LongListPage() override { TearDown(); }

private:
    void TestBody() override {}
};

// A frame of the whole Main scene and its draw list, without the driver, while the list moves by so many units: a fast
// fling, and a drag of the bar that binds every row anew.
void ScrollTenThousandRows(benchmark::State& state)
{
    LongListPage game;
    Object& content = game.Page().At("Content");
    const float end = content.Height() - content.Parent()->Height();
    for (auto _ : state) {
        content.anchoredPosition.y = std::fmod(content.anchoredPosition.y + static_cast<float>(state.range()), end);
        World::Get().Step();
        benchmark::DoNotOptimize(Service<Renderer>().ComposeScreen().batches.size());
    }
    if (content.At<InfiniteContent>().itemMax != ROWS || !game.TakeErrors().empty())
        state.SkipWithError("The list did not show");
}
BENCHMARK(ScrollTenThousandRows)->Arg(150)->Arg(5000)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace game
