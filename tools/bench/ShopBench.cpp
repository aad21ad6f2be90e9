/*
 * Times the opening of the shop, exchange, present and achievement pages, and of the present page
 * with a thousand presents waiting. Both benchmarks start a grown player's game and leave the loop
 * to a common function, which goes back and forth between the first page and the one measured.
 */
#include "game/present/MainPresent.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

class Shopper : public GrownPlayer {
public:
    Shopper() { Start(); }
    ~Shopper() override { TearDown(); }

private:
    void TestBody() override {}
};

// Every frame from the request until the page has come to rest, without drawing. The time that counts is the
// processor's on this thread, which leaves out the server's.
void OpenAgainAndAgain(benchmark::State& state, Shopper& game, SubPage id)
{
    for (auto _ : state) {
        // The way back is not timed, but it is needed: without it the page would already be open
        // from the second iteration on.
        state.PauseTiming();
        game.Open(MainScene::firstPage);
        state.ResumeTiming();
        game.Open(id);
    }
    // Looks at the page once, after the last iteration; errors from earlier ones are still found
    // if they were collected until then.
    if (game.Pages().GetCurrentPageId() != id || !game.TakeErrors().empty())
        state.SkipWithError("The page did not open");
}

void OpenAPageOfGoods(benchmark::State& state, SubPage id)
{
    Shopper game;
    OpenAgainAndAgain(state, game, id);
}
BENCHMARK_CAPTURE(OpenAPageOfGoods, Shop, SubPage::ShopHome)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenAPageOfGoods, Exchange, SubPage::ExchangePage)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenAPageOfGoods, Presents, SubPage::Present)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenAPageOfGoods, Achievements, SubPage::Achievement)->Unit(benchmark::kMillisecond);

void ListAThousandPresents(benchmark::State& state)
{
    Shopper game;
    // The presents are put straight into the server's player, before the page is first opened and
    // asks for them.
    game.server.EditPlayer([](server::Player& player) {
        for (int id = 1; id <= 1000; ++id)
            player.presents[id] = {
                .goods = {server::Kind::Item, 56, id}, .message = "おくりもの", .sent = Shopper::startTime};
    });
    OpenAgainAndAgain(state, game, SubPage::Present);
    // The page is expected to list 100 of the 1000 presents. Another number means that the
    // benchmark has measured a different amount of work.
    if (game.Page<MainPresent>().ListItem().size() != 100)
        state.SkipWithError("The presents were not listed");
}
BENCHMARK(ListAThousandPresents)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
