/*
 * Runs queued work on a fixed set of threads and its ending on the main thread. `Add` files the
 * ending under an id and queues the work; a thread takes the first job it may start, runs it
 * unlocked and posts the id back. The mutex guards `jobs` and `running`, but not `endings`.
 */
#include "engine/base/Workers.h"

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/Service.h"

#include <condition_variable>

namespace engine {
namespace {

using Action = std::function<void()>;

// From 1 thread for Low up to 4 for High.
constexpr int ThreadsFor(LoadPriority priority)
{
    return static_cast<int>(priority) + 1;
}

class Workers {
public:
    Workers()
    {
        for (std::jthread& thread : threads)
            thread = std::jthread([this](std::stop_token stop) { Work(stop); });
    }

    void Add(Action work, Action done, LoadPriority priority)
    {
        const int id = ++lastId;
        endings[id] = std::move(done);
        const std::lock_guard lock(mutex);
        jobs.emplace(priority, Job{id, std::move(work)});
        changed.notify_one();
    }

private:
    struct Job {
        int id;
        Action work;
        MainThread::PendingWork pending;
    };

    // `running` counts jobs of every priority, so a Low job waits until 0 run, while a High one
    // starts beside 3 others.
    bool MayStartOne() const { return !jobs.empty() && running < ThreadsFor(jobs.begin()->first); }

    void Work(std::stop_token stop)
    {
        std::unique_lock lock(mutex);
        while (changed.wait(lock, stop, [&] { return MayStartOne(); }) && !stop.stop_requested()) {
            auto [id, work, pending] = std::move(jobs.extract(jobs.begin()).mapped());
            ++running;
            lock.unlock();
            // The exchange destroys the work and its captures here, outside the lock and before
            // `done` is posted.
            Try(std::exchange(work, nullptr));
            MainThread::Post([this, id] { endings.extract(id).mapped()(); });
            lock.lock();
            --running;
        }
    }

    int lastId = 0;
    std::map<int, Action> endings; // main thread only
    std::mutex mutex;
    std::condition_variable_any changed;
    std::multimap<LoadPriority, Job, std::greater<>> jobs;
    int running = 0;
    std::array<std::jthread, ThreadsFor(LoadPriority::High)> threads; // last, so that they are joined first
};

} // namespace

void RunInBackground(Action work, Action done, LoadPriority priority)
{
    Service<Workers>().Add(std::move(work), std::move(done), priority);
}

} // namespace engine
