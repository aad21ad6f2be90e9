// A battle of six units against three monsters at a time, on auto, with every Tandem and summon used when it is ready.
#include "engine/base/Memory.h"
#include "engine/base/Random.h"
#include "engine/render/Gpu.h"
#include "engine/render/PicturePreloader.h"
#include "engine/render/Renderer.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/Save.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/BattleScene.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

constexpr int QUEST = 13; // three waves of three
constexpr int QUEST_WITH_BOSS = 14;
constexpr int MINUTE = 60 * Clock::FRAME_RATE;

// The real scene with its own server. One battle has been fought, so the bundles are in the cache.
class InBattle : public BattleScene {
public:
    explicit InBattle(int questId = QUEST)
    {
        SetUp();
        Share::Get().save.config.skillAuto = true;
        Play(questId);
    }
    ~InBattle() override { TearDown(); }

    void Begin(int questId)
    {
        Random::Seed(1);
        Enter(questId, {.drops = "[[1,1,0,0],[2,2,1,1],[3,2,2,2]]"});
    }

    void Play(int questId)
    {
        Begin(questId);
        StepUntil([] { return !FindBattle(); }, 300);
        Settle();
    }

    // The first wave, which nobody can end.
    void BeginEndless()
    {
        Begin(QUEST);
        for (const BattleCharaObj* unit : Fight().Units())
            unit->chara->hp = unit->chara->hpMax = 10'000'000;
        for (const BattleCharaObj* monster : Fight().Monsters()) // a summon strikes with the party's strength
            monster->chara->hp = monster->chara->hpMax = 1'000'000'000'000;
    }

    void StepAndAct()
    {
        if (FindBattle() && Fight().mainLoop) {
            const BattleFooter& footer = *Fight().footer;
            footer.linkstock->Run(footer.linkstock->CoTandemAutoRun());
            for (int slot = 0; slot < BattleSummon::SLOTS; ++slot)
                footer.summon->OnSummonButton(slot);
        }
        Step();
    }

private:
    void TestBody() override {}
};

void BattleMinuteUndrawn(benchmark::State& state)
{
    InBattle battle;
    battle.BeginEndless();
    for (auto _ : state) {
        for (int frame = 0; frame < MINUTE; ++frame)
            battle.StepAndAct();
    }
}
BENCHMARK(BattleMinuteUndrawn)->Unit(benchmark::kMillisecond)->Iterations(3);

// A logic frame and its draw list, without the driver.
void BattleComposed(benchmark::State& state)
{
    InBattle battle;
    battle.BeginEndless();
    for (auto _ : state) {
        battle.StepAndAct();
        Service<Renderer>().ComposeScreen();
    }
}
BENCHMARK(BattleComposed)->Unit(benchmark::kMillisecond)->Iterations(MINUTE);

// From the first wave to the victory, every effect used for the first time. For the memory, which includes the
// server's, run this one alone.
void BattleDrawn(benchmark::State& state)
{
    InBattle battle(QUEST_WITH_BOSS);
    SetService<Preparer, PicturePreloader>();
    battle.Begin(QUEST_WITH_BOSS);
    Service<Renderer>().DrawFrame();
    Memory::GiveBackFreePages(); // as the main loop does after a change of scene
    double total = 0, longest = 0, frames = 0, drawCalls = 0;
    for (auto _ : state) {
        for (; !battle.IsOver(); ++frames) {
            const double start = bench::ThreadMilliseconds();
            battle.StepAndAct();
            Service<Renderer>().DrawFrame();
            const double spent = bench::ThreadMilliseconds() - start;
            total += spent;
            longest = std::max(longest, spent);
            drawCalls = std::max<double>(drawCalls, Service<Gpu>().drawCalls);
            Service<Gpu>().Finish();
        }
    }
    state.counters["frameMs"] = total / frames;
    state.counters["longestFrameMs"] = longest;
    state.counters["mostDrawCalls"] = drawCalls;
    state.counters["megabytes"] = bench::ResidentMegabytes();
}
BENCHMARK(BattleDrawn)->Unit(benchmark::kMillisecond)->Iterations(1);

// From the hand-over to the first wave, on all threads, the server's too.
void BattleLoaded(benchmark::State& state)
{
    InBattle battle;
    for (auto _ : state) {
        battle.HandOver(QUEST);
        ChangeScene("Battle", true);
        battle.StepUntil([] { return SaveQB().initFinish; });
    }
}
BENCHMARK(BattleLoaded)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(1);

void ThirtyBattles(benchmark::State& state)
{
    InBattle battle;
    const double afterFirst = bench::HeapMegabytes();
    for (auto _ : state)
        battle.Play(QUEST);
    battle.server.ForgetRequests();
    state.counters["grownMegabytes"] = bench::HeapMegabytes() - afterFirst;
}
BENCHMARK(ThirtyBattles)->Unit(benchmark::kMillisecond)->Iterations(29);

} // namespace
} // namespace game
