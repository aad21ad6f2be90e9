// A task that no component runs: it moves only when its owner steps it, and goes with its owner. It can give values
// on the way, and the last one can be read:
//
//     Task CoCount(Giver giver) { for (int i = 0; i < 3; ++i) co_await giver.Give(i); }
//
//     DrivenTask task(CoCount);
//     while (task.Step()) { Show(task.Last<int>()); co_await NextFrame(); }
//
// Waits hold as in any task, but the end of the frame is the next step, and who awaits a component's task goes on as
// soon as that ends. The task must not destroy its own DrivenTask, and the world must outlive both.
#pragma once

#include "engine/scene/Component.h"

#include <any>

namespace engine {

// Copies share one value.
class Giver {
public:
    // Awaiting the answer ends the present step.
    [[nodiscard]] NextFrame Give(std::any given) const;
    [[nodiscard]] NextFrame Give(const char* text) const { return Give(std::string(text)); }

private:
    friend class DrivenTask;
    std::shared_ptr<std::any> value = std::make_shared<std::any>();
};

class DrivenTask {
public:
    // Nothing runs before the first `Step`.
    explicit DrivenTask(Task task);
    explicit DrivenTask(const std::function<Task(Giver)>& make);
    ~DrivenTask();

    // Runs it up to its next wait, if the present one is over. Answers whether it has more to do.
    bool Step();
    TaskHandle Handle() const { return TaskHandle(state); }

    // Asked for another type than it was given as, or before the first: 0, false or "".
    template <class T>
    T Last() const
    {
        const T* given = std::any_cast<T>(giver.value.get());
        return given ? *given : T{};
    }

private:
    void Adopt(Task task);

    Giver giver;
    Component host; // of no object, so that nothing but the owner ends the task
    std::shared_ptr<TaskState> state;
};

} // namespace engine
