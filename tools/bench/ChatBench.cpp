/*
 * Measures the guild chat at its full length: opening the page, scrolling it, and taking in a
 * hundred new messages at once. The fixture writes the messages straight into the guild on the
 * server and then opens the chat on the client. Where single frames matter, they are stepped and
 * composed by hand, so the cost of the draw list is included and the driver's is not. The count of
 * messages doubles as the length of the log, in which the newest one sits at the last index.
 */
#include "engine/render/Renderer.h"
#include "engine/scene/World.h"
#include "game/data/kinds/SubPage.h"
#include "game/guild/chat/ChatLog.h"
#include "game/guild/chat/MainGroupChat.h"
#include "game/ui/framework/Main.h"
#include "server/rules/Guilds.h"
#include "server/rules/Users.h"
#include "tests/support/MainScene.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

constexpr int MESSAGES = 100;

class FullChat : public MainScene {
public:
    FullChat()
    {
        Start();
        Flood();
        Main::SetCookie(MainGroupChat::Cookie{1});
        Open(SubPage::GroupChat);
    }
    ~FullChat() override { TearDown(); }

    // Answers the last text.
    std::string Flood()
    {
        std::string text;
        server.Act([&](server::Call& call) {
            const server::User author = *server::Users(call).Find(2);
            for (int i = 1; i <= MESSAGES; ++i) {
                // The number runs on through all floods, so the second ends at 200 and no text
                // comes twice. HundredMessagesAtOnce recognises the end of a flood by that.
                text = fmt::format("羊が{}匹。柵を越えて、雲の向こうへ歩いていきました。", ++said);
                // Every fifth message, from the first to the 96th, goes out without text. The
                // hundredth is not among them, so the text handed back is one that really appears
                // in the chat.
                server::Guilds::Current(call).Find(1)->Say(author, i % 5 == 1 ? "" : text, 1 + i % 6, call.now);
            }
        });
        return text;
    }

    ChatLog& Log() { return *Page().Host().FindBelow<ChatLog>(); }

    // The processor time of a frame and its draw list, without the driver.
    static double FrameMilliseconds()
    {
        const double start = bench::ThreadMilliseconds();
        World::Get().Step();
        benchmark::DoNotOptimize(Service<Renderer>().ComposeScreen().batches.size());
        return bench::ThreadMilliseconds() - start;
    }

private:
    void TestBody() override {}

    int said = 0;
};

// From the request for the page until it stands still.
void OpenFullChat(benchmark::State& state)
{
    FullChat game;
    for (auto _ : state) {
        state.PauseTiming();
        // Leaves the chat while the clock is stopped; otherwise the next call would ask for the
        // page that is already open.
        game.Open(BLANK_PAGE);
        state.ResumeTiming();
        game.Open(SubPage::GroupChat);
    }
    if (game.Log().Count() != MESSAGES)
        state.SkipWithError("The chat is not full");
}
BENCHMARK(OpenFullChat)->Unit(benchmark::kMillisecond);

void ScrollFullChat(benchmark::State& state)
{
    FullChat game;
    Object& content = game.Log().Host();
    // How far the content can move before its end reaches the edge of the view. The offset below
    // wraps there and starts again near the top.
    const float end = content.Height() - content.Parent()->Height();
    for (auto _ : state) {
        content.anchoredPosition.y = std::fmod(content.anchoredPosition.y + 150, end);
        FullChat::FrameMilliseconds();
    }
}
BENCHMARK(ScrollFullChat)->Unit(benchmark::kMicrosecond);

void HundredMessagesAtOnce(benchmark::State& state)
{
    FullChat game;
    double longest = 0;
    for (auto _ : state) {
        const std::string last = game.Flood();
        // The last place holds the new text only when the whole flood has arrived. Until then
        // frames go by, and the longest shows the worst hitch that a player would feel.
        while (game.Log().Message(MESSAGES - 1).message != last)
            longest = std::max(longest, FullChat::FrameMilliseconds());
    }
    state.counters["longest_frame_ms"] = longest;
}
BENCHMARK(HundredMessagesAtOnce)->Iterations(10)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
