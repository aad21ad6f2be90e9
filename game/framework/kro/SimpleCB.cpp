/*
 * Keeps delayed callbacks on pooled objects, one for each. `Invoke` draws an id, takes a free
 * member from the manager, names its object after the id and hands it the callback; `Cancel` finds
 * it again by that name. A member waits either in a task or by a countdown in its update, and both
 * end in `Fire`, which makes it free. The manager and the id counter are shared by all callers.
 */
#include "game/framework/kro/SimpleCB.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"

namespace game::Kro {
namespace {

constexpr int ID_LIMIT = 1'000'000;
constexpr float IDLE_SECONDS = 10;

// Holds the pool, and frees it after a quiet spell.
class SimpleCBManager : public Component {
public:
    SimpleCB& Take(const std::string& name)
    {
        idle = 0;
        // The reference is tested too, since a cancelled member's object is destroyed while its
        // entry stays in the list.
        const auto free = std::ranges::find_if(list, [](const SimpleCB* member) { return member && !member->use; });
        SimpleCB& member = free != list.end() ? **free : *list.emplace_back(NewObject("", &Host()).Add<SimpleCB>());
        member.Host().name = name;
        member.use = true;
        return member;
    }

private:
    void OnUpdate() override
    {
        if (list.empty() || (idle += Clock::Delta()) <= IDLE_SECONDS)
            return;
        idle = 0;
        // If a callback is still pending, the pool stays and another quiet spell of the same
        // length has to pass.
        if (std::ranges::none_of(list, [](const SimpleCB* member) { return member && member->use; })) {
            DestroyChildren(Host());
            list.clear();
        }
    }

    std::vector<Ref<SimpleCB>> list;
    float idle = 0;
};

struct Shared {
    int serialId = 1;
    float deltaTime = 1.0f / 60;
    Ref<SimpleCBManager> manager;
};

std::string ObjectName(int id)
{
    return fmt::format("{}{}", SimpleCB::OBJNAME, id);
}

} // namespace

int SimpleCB::Invoke(Callback<> callback, float delay, UpdateMode mode)
{
    Shared& shared = Service<Shared>();
    // Ids run up to 999999 and then go on from 0.
    shared.serialId = (shared.serialId + 1) % ID_LIMIT;
    // A manager about to be destroyed would take new callbacks down with it, so a fresh one is
    // made.
    if (!shared.manager || shared.manager->Host().IsDoomed())
        shared.manager = NewObject("SimpleCB_Manager").Add<SimpleCBManager>();
    shared.manager->Take(ObjectName(shared.serialId)).Set(std::move(callback), delay, mode);
    return shared.serialId;
}

void SimpleCB::Cancel(int id)
{
    const Ref<SimpleCBManager> manager = Service<Shared>().manager;
    Object* object = manager ? manager->Host().FindChild(ObjectName(id)) : nullptr;
    if (!object)
        return;
    // The object still works until the frame's end: it must neither fire nor be taken again.
    SimpleCB& member = object->At<SimpleCB>();
    member.call = {};
    member.use = true;
    Hide(*object);
    Destroy(object);
}

void SimpleCB::SetFixDeltaTime(float step)
{
    Service<Shared>().deltaTime = step;
}

void SimpleCB::Set(Callback<> callback, float delay, UpdateMode mode)
{
    call = std::move(callback);
    // A scaled wait would not move while the clock stands still, so the update counts fixed steps
    // instead: at 1/60, a delay of 0.5 takes about 30 frames.
    if (mode == UpdateMode::UNSCALEDTIME && Clock::Scale() == 0)
        countdown = delay;
    else
        Run(CoWait(delay));
}

Task SimpleCB::CoWait(float delay)
{
    co_await Seconds(delay);
    Fire();
}

void SimpleCB::OnUpdate()
{
    if (countdown && (*countdown -= Service<Shared>().deltaTime) <= 0)
        Fire();
}

void SimpleCB::Fire()
{
    countdown.reset();
    // One that raises must not keep its object, and with it the pool, for ever.
    Try([&] { std::exchange(call, {})(); });
    // Set only after the callback, so an `Invoke` made inside it takes another member. One that
    // was cancelled by its own callback stays in use and is not taken again before it goes.
    use = Host().IsDoomed();
}

} // namespace game::Kro
