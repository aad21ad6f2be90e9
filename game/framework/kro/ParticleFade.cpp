/*
 * Runs an effect's ending in two tasks: `CoFade` waits out the showing time, then starts
 * `CoStopAndHide`, which stops the particles and hides the object when they are done.
 */
#include "game/framework/kro/ParticleFade.h"

#include "engine/animation/Particles.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"

namespace game::Kro {

REGISTER(ParticleFade)

constexpr double LONGEST_WAIT = 10; // real seconds

// Hiding also ends this component's tasks, and with them an earlier countdown.
void ParticleFade::SetActive(bool flag)
{
    Host().SetActive(false);
    Host().SetActive(flag);
}

void ParticleFade::AutoOff(float time)
{
    SetActive(true);
    Run(CoFade(time));
}

Task ParticleFade::CoFade(float time)
{
    // The particles are gathered once, at the first fade; those added below later are not waited
    // for.
    if (!list) {
        const std::vector<Particles*> all = Host().AllBelow<Particles>();
        list.emplace(all.begin(), all.end());
    }
    if (list->empty())
        co_return;
    co_await Seconds(time);
    stopping.Stop();
    // When another component runs this task, it goes on after this object is hidden, so that is
    // checked here.
    if (Host().IsShown())
        stopping = Run(CoStopAndHide());
}

Task ParticleFade::CoStopAndHide()
{
    for (Particles* particles : *list) {
        if (particles)
            particles->Stop();
    }
    const auto plays = [](const Particles* particles) {
        return particles && particles->IsLive() && particles->IsAlive();
    };
    // The limit keeps particles that go on living from holding the object on screen for good.
    const double end = Clock::RealTime() + LONGEST_WAIT;
    co_await While([&] { return std::ranges::any_of(*list, plays) && Clock::RealTime() <= end; });
    Hide(Host());
}

} // namespace game::Kro
