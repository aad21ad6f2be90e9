// A component gives an object its behaviour. The object owns it; keep a `Ref` to it.
//
// Every hook runs under a guard. Operations may be called before `OnStart`, and on a component that was never shown
// even before `OnCreate`. A disabled component gets no events and no updates, but its tasks go on.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"
#include "engine/scene/Waits.h"

namespace engine {

class Object;

class Component : public Referent {
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    Object& Host() const { return *host; }
    // Null unless the class is registered.
    const TypeInfo* Type() const { return FindType(typeid(*this)); }

    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool enabled);
    // Enabled, on an object that is shown.
    bool IsLive() const { return live; }

    // The task lives as long as the host is shown. On a hidden host it doesn't run, and that is logged.
    TaskHandle Run(Task task);
    void StopTasks();
    void StopTasks(std::string_view operation);

    // The host's look-ups, for short. They need Object.h.
    Object* Find(std::string_view path) const;
    Object& At(std::string_view path) const;
    template <class T>
    T* Find(std::string_view path = {}) const;
    template <class T>
    T& At(std::string_view path = {}) const;

    // True during a motion that has an end. Tests wait for those.
    virtual bool IsMoving() const { return false; }

protected:
    virtual void OnLoad() {} // once, in the dormant template, when its members stand; copies don't get it
    virtual void OnCreate() {} // on first being shown, inside that call
    virtual void OnEnable() {}
    virtual void OnStart() {} // once, before the first update
    virtual void OnUpdate() {}
    virtual void OnAnimate() {} // after the tasks
    virtual void OnLateUpdate() {}
    virtual void OnPause(bool paused) {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {} // only after an OnCreate

private:
    friend class Object;
    friend class Scheduler;
    friend class TaskState;
    friend class TemplateBuilder;
    friend class World;

    // Runs the hooks that a change of `enabled` or of the host calls for.
    void CatchUp();
    void Retire();

    bool live = false, started = false, enabled = true, created = false;
    Object* host = nullptr;
    size_t placeInWorld = 0;
    std::vector<TaskState*> tasks;
};

// Runs a task on an object that outlives every scene, for work that must outlast the screen that began it.
TaskHandle RunDetached(Task task);

} // namespace engine
