// The running game: its objects, tasks, scenes and services. There is one world at a time; the program or a test owns
// it.
//
// A frame, in order: scenes that were let in; input; answers from other threads; OnStart; OnUpdate; tasks; OnAnimate;
// OnLateUpdate; destruction; layout; end-of-frame tasks; destruction again. Whoever owns the world then draws it.
#pragma once

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scheduler.h"

#include <list>

namespace engine {

struct Scene {
    std::string name;
};

class World {
public:
    World();
    World(const World&) = delete;
    World& operator=(const World&) = delete;
    ~World();

    static World& Get();

    void Step(double seconds = Clock::FRAME_SECONDS);

    // The game goes to the background, or comes back after `secondsAway`.
    void Pause();
    void Resume(double secondsAway);
    double SecondsAway() const { return secondsAway; }

    // For the parts of the engine that work on the whole world once a frame.
    enum class Phase { Scenes, Input, Layout, Count };
    void AddSystem(Phase phase, Callback<> step);

    // Of all scenes and the persistent ones, in order.
    const std::vector<Object*>& Roots() const { return roots; }
    Object* FindRoot(std::string_view name) const;
    Object* FindShown(std::string_view name) const;
    template <class T>
    T* Find(Hidden hidden = Hidden::Skipped) const;
    template <class T>
    std::vector<T*> All(Hidden hidden = Hidden::Skipped) const;

    bool IsAnythingMoving() const;

private:
    friend class Component;
    friend class Copier;
    friend class Object;
    friend class SceneLoader;
    friend class TaskState;
    friend Object& NewObject(std::string, Object*);
    friend void Destroy(Object*);
    friend void RemoveComponent(Component*);
    friend TaskHandle RunDetached(Task);

    void Enlist(Component& component);
    void Delist(Component& component);
    void CloseRanks();
    void StartComponents();
    template <void (Component::*hook)()>
    void CallOnStarted();
    void Animate();
    void TellPause(bool paused);
    void RunSystems(Phase phase);
    void DestroyDoomed();
    void PutInScene(Object& root, Scene& scene) { root.Attach(nullptr, &scene); }
    void DestroyScene(const Scene& scene);
    Component& TaskHost();

    Scheduler scheduler;
    std::list<Scene> scenes{Scene{}};
    Scene persistent;
    Scene* activeScene = &scenes.front();
    std::vector<Object*> roots;
    std::vector<Component*> components; // in the order of their OnCreate; null where one has gone this frame
    bool hasGaps = false;
    std::vector<Ref<Component>> starting, doomedComponents;
    std::vector<Ref<Object>> doomedObjects;
    std::array<std::vector<Callback<>>, static_cast<size_t>(Phase::Count)> systems;
    Ref<Component> taskHost;
    double secondsAway = 0;
};

template <class T>
T* World::Find(Hidden hidden) const
{
    for (const Object* root : roots) {
        if (T* found = root->FindBelow<T>(hidden))
            return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> World::All(Hidden hidden) const
{
    std::vector<T*> all;
    for (const Object* root : roots) {
        for (T* found : root->AllBelow<T>(hidden))
            all.push_back(found);
    }
    return all;
}

} // namespace engine
