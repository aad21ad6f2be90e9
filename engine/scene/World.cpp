/*
 * Runs a game frame by frame: each step takes systems, component hooks and tasks through one fixed
 * order. Components stand in a single list that the hook loops walk by index, so one that leaves
 * is replaced by null and the gaps are closed once per step, before the hooks run. Objects and
 * components to be destroyed collect in the doomed lists and are deleted at set points of the
 * step.
 */
#include "engine/scene/World.h"

#include "engine/base/MainThread.h"
#include "engine/base/Service.h"
#include "engine/input/Input.h"

namespace engine {
namespace {

World* current = nullptr;

void StartAfresh()
{
    DestroyServices();
    MainThread::DropPosted();
    Log::SetEnabled(true);
}

} // namespace

World::World()
{
    // Tested before anything is reset, so a refused second world leaves the services and posted
    // calls of the first alone.
    if (current)
        Raise("There is a world already");
    StartAfresh();
    current = this;
}

// The scenes go before the persistent objects that serve them, and all objects before the services.
World::~World()
{
    for (const Scene& scene : scenes)
        DestroyScene(scene);
    // Looks at the list afresh each time, since hooks that run during destruction may add or
    // remove roots.
    while (!roots.empty()) {
        Destroy(roots.back());
        DestroyDoomed();
    }
    StartAfresh();
    // Cleared last, so that hooks and services can still reach the world through Get while they
    // go.
    current = nullptr;
}

World& World::Get()
{
    if (!current)
        Raise("There is no world");
    return *current;
}

void World::Step(double seconds)
{
    Clock::Advance(seconds);
    RunSystems(Phase::Scenes);
    // No hook loop is running yet, so components may change places here.
    CloseRanks();
    Input::BeginFrame();
    RunSystems(Phase::Input);
    MainThread::RunPosted();
    StartComponents();
    CallOnStarted<&Component::OnUpdate>();
    scheduler.RunDueTasks();
    Animate();
    CallOnStarted<&Component::OnLateUpdate>();
    DestroyDoomed();
    RunSystems(Phase::Layout);
    scheduler.RunEndOfFrameTasks();
    // End-of-frame tasks may have doomed more, which would otherwise last into the next step.
    DestroyDoomed();
}

void World::Pause()
{
    TellPause(true);
}

void World::Resume(double seconds)
{
    // Stored before the hooks run, so that OnPause can already read SecondsAway.
    secondsAway = seconds;
    TellPause(false);
}

void World::AddSystem(Phase phase, Callback<> step)
{
    systems[static_cast<size_t>(phase)].push_back(std::move(step));
}

Object* World::FindRoot(std::string_view name) const
{
    const auto found = std::ranges::find(roots, name, &Object::name);
    return found == roots.end() ? nullptr : *found;
}

// A hidden root is passed over with all that is below it.
Object* World::FindShown(std::string_view name) const
{
    for (Object* root : roots) {
        if (!root->IsShown())
            continue;
        if (Object* found = root->name == name ? root : root->FindBelow(name, Hidden::Skipped))
            return found;
    }
    return nullptr;
}

bool World::IsAnythingMoving() const
{
    return std::ranges::any_of(components, [](const Component* one) { return one && one->live && one->IsMoving(); });
}

void World::Enlist(Component& component)
{
    component.placeInWorld = components.size();
    components.push_back(&component);
}

void World::Delist(Component& component)
{
    // Erasing the entry would shift the later ones under a running loop and make their
    // placeInWorld wrong.
    components[component.placeInWorld] = nullptr;
    hasGaps = true;
}

void World::CloseRanks()
{
    if (!std::exchange(hasGaps, false))
        return;
    std::erase(components, nullptr);
    for (size_t i = 0; i < components.size(); ++i)
        components[i]->placeInWorld = i;
}

// The size is read anew each time round, so what an OnStart adds to the list starts in the same
// pass. `started` is set before the hook, so a component listed twice starts once.
void World::StartComponents()
{
    for (size_t i = 0; i < starting.size(); ++i) {
        Component* component = starting[i];
        if (component && component->live && !std::exchange(component->started, true))
            Try([&] { component->OnStart(); });
    }
    starting.clear();
}

template <void (Component::*hook)()>
void World::CallOnStarted()
{
    for (size_t i = 0; i < components.size(); ++i) {
        Component* component = components[i];
        if (component && component->live && component->started)
            Try([&] { (component->*hook)(); });
    }
}

// Unlike CallOnStarted, this does not ask for `started`.
void World::Animate()
{
    for (size_t i = 0; i < components.size(); ++i) {
        if (Component* component = components[i]; component && component->live)
            Try([&] { component->OnAnimate(); });
    }
}

void World::TellPause(bool paused)
{
    for (size_t i = 0; i < components.size(); ++i) {
        if (Component* component = components[i]; component && component->live)
            Try([&] { component->OnPause(paused); });
    }
}

void World::RunSystems(Phase phase)
{
    const std::vector<Callback<>>& steps = systems[static_cast<size_t>(phase)];
    for (size_t i = 0; i < steps.size(); ++i)
        steps[i]();
}

void World::DestroyDoomed()
{
    // Hooks may doom more while a batch is going, so each batch is taken out of its list first and
    // the loop runs until both lists stay empty. Each Ref is tested again, because an earlier hook
    // may have removed its target.
    while (!doomedObjects.empty() || !doomedComponents.empty()) {
        for (const Ref<Component>& doomed : std::exchange(doomedComponents, {})) {
            if (Component* component = doomed) {
                component->SetEnabled(false); // so that nothing its last hooks do to the host revives it
                component->Retire();
                std::erase(component->Host().components, component);
                delete component;
            }
        }
        // All hooks run before the first object goes, so that those of one scene can still reach each other.
        const std::vector<Ref<Object>> objects = std::exchange(doomedObjects, {});
        for (Object* object : objects) {
            if (!object)
                continue;
            object->dying = true;
            object->CatchUp();
            object->Retire();
        }
        for (const Ref<Object>& doomed : objects) {
            if (Object* object = doomed) {
                object->Retire(); // whatever a later hook has put below it
                object->Detach();
                delete object;
            }
        }
    }
}

void World::DestroyScene(const Scene& scene)
{
    const auto belongs = [&](const Object* root) { return root->scene == &scene; };
    // Repeated because last hooks may put new roots into the scene.
    while (std::ranges::any_of(roots, belongs)) {
        for (Object* root : roots) {
            if (belongs(root))
                Destroy(root);
        }
        DestroyDoomed();
    }
}

Component& World::TaskHost()
{
    if (!taskHost) {
        Object& host = NewObject("Tasks");
        host.MakePersistent();
        taskHost = host.Add<Component>();
    }
    return *taskHost;
}

} // namespace engine
