/*
 * Moves a component through its hooks by comparing the flags `created` and `live` with what
 * `enabled` and the host's visibility now ask for. A change of the flag or of the host ends in
 * CatchUp, which runs just the hooks that the difference calls for. Retire undoes that at the end,
 * and tasks go to the world's scheduler with the component as their owner.
 */
#include "engine/scene/Component.h"

#include "engine/scene/Object.h"
#include "engine/scene/World.h"

namespace engine {

void Component::SetEnabled(bool value)
{
    enabled = value;
    // Before it has a host, only the flag is kept; a later CatchUp reads it.
    if (host)
        CatchUp();
}

TaskHandle Component::Run(Task task)
{
    return World::Get().scheduler.Start(std::move(task), *this);
}

void Component::StopTasks()
{
    StopTasks({});
}

void Component::StopTasks(std::string_view operation)
{
    if (tasks.empty())
        return;
    // Ending one task runs destructors, which may end others.
    std::vector<std::shared_ptr<TaskState>> chosen;
    for (TaskState* task : tasks) {
        if (operation.empty() || task->Name() == operation)
            chosen.push_back(task->shared_from_this());
    }
    for (const auto& task : chosen)
        task->Stop();
}

Object* Component::Find(std::string_view path) const
{
    return host->Find(path);
}

Object& Component::At(std::string_view path) const
{
    return host->At(path);
}

void Component::CatchUp()
{
    if (host->IsShown() && !std::exchange(created, true)) {
        World::Get().Enlist(*this);
        Try([&] { OnCreate(); });
    }
    const bool wanted = enabled && host->IsShown();
    if (std::exchange(live, wanted) == wanted)
        return;
    if (live && !started)
        World::Get().starting.emplace_back(this);
    Try([&] { live ? OnEnable() : OnDisable(); });
}

void Component::Retire()
{
    if (!created)
        return;
    if (std::exchange(live, false))
        Try([&] { OnDisable(); });
    Try([&] { OnDestroy(); });
    // Comes after OnDestroy, so that tasks begun in that hook end too.
    StopTasks();
    World::Get().Delist(*this);
    created = false;
}

TaskHandle RunDetached(Task task)
{
    return World::Get().TaskHost().Run(std::move(task));
}

} // namespace engine
