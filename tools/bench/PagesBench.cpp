#include "tests/support/BlankPages.h"
#include "tests/support/MainScene.h"
#include "tests/support/example/ExampleListPage.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

constexpr SubPage LIST_PAGES[] = {SubPage::FriendList, SubPage::RequestCheck};

// The Main scene, with both list pages in its cache.
class TwoListPages : public MainScene {
public:
    TwoListPages()
    {
        Start();
        for (const SubPage id : LIST_PAGES) {
            ReplacePage(id, ExampleListPage::TEMPLATE);
            Open(id);
        }
    }
    ~TwoListPages() override { TearDown(); }

private:
    void TestBody() override {}
};

// Every frame from the request until the new page has come to rest, so with the animations, but without drawing.
void ChangeBetweenTwoCachedListPages(benchmark::State& state)
{
    TwoListPages game;
    int changes = 0;
    for (auto _ : state) {
        game.Pages().SetPage(LIST_PAGES[changes++ % 2], nullptr, FadeType::None, Main::HistoryType::None);
        game.Settle();
    }
    if (game.Pages().GetCurrentPageId() != LIST_PAGES[(changes - 1) % 2] || !game.TakeErrors().empty())
        state.SkipWithError("The pages did not change");
}
BENCHMARK(ChangeBetweenTwoCachedListPages)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
