// The inside of tasks: the state of one, and the list of all. Only the world and components use this.
#pragma once

#include "engine/scene/Task.h"

namespace engine {

class Component;

class TaskState : public std::enable_shared_from_this<TaskState> {
public:
    TaskState(Task task, Component& host);

    // Runs the task until it waits or ends.
    void Step();
    // Steps it if its wait is over.
    void Poll(const Tick& now);
    void Stop();

    std::string_view Name() const { return name; }
    bool HasEnded() const { return ended || stopped; }
    bool HasFailed() const { return failed; }
    bool AwaitsEndOfFrame() const { return !ended && wait && endOfFrame; }

private:
    friend struct detail::Frame;

    void Advance();
    void Leave(detail::Frame& frame, std::exception_ptr error);
    void LeaveOrphanedPart();
    bool IsWaitOver(const Tick& now);
    void End();

    // What every frame reads comes first.
    Wait* wait = nullptr;
    bool ended = false, stopped = false, failed = false, running = false, endOfFrame = false;
    bool hasForeignPart = false; // some part belongs to another object than the host, which may go before it
    detail::Frame* innermost;

    Task outermost;
    Component* host;
    std::string_view name;
    std::vector<std::weak_ptr<TaskState>> waiters;
};

class Scheduler {
public:
    TaskHandle Start(Task task, Component& host);
    void RunDueTasks();
    void RunEndOfFrameTasks();

private:
    friend class TaskState;
    void RunWoken();

    std::vector<std::shared_ptr<TaskState>> tasks; // in the order they were started
    std::vector<std::weak_ptr<TaskState>> woken; // those whose awaited task has just ended
    int stepsUnderWay = 0;
};

} // namespace engine
