// Work that waits for another program, which may never answer. It runs on a thread of its own; whoever drops the errand
// waits a second for it at most, and then leaves it behind with all that it holds.
#pragma once

#include "engine/base/MainThread.h"

#include <future>
#include <thread>

namespace engine {

template <class Result>
class Errand {
public:
    // `work` must touch no object, `Ref` or service.
    template <class Work>
    explicit Errand(Work work)
    {
        std::packaged_task<Result()> task(
            [work = std::move(work), pending = MainThread::PendingWork()]() mutable { return work(); });
        result = task.get_future();
        std::thread(std::move(task)).detach();
    }

    Errand(Errand&&) = default;
    Errand& operator=(Errand&&) = default;

    ~Errand()
    {
        if (result.valid())
            result.wait_for(std::chrono::seconds(1));
    }

    bool IsDone() const { return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
    // Once, and waits if it must.
    Result Take() { return result.get(); }

private:
    std::future<Result> result;
};

} // namespace engine
