#include "engine/base/MainThread.h"

#include "engine/base/Log.h"
#include "engine/base/Service.h"

#include <condition_variable>

namespace engine::MainThread {
namespace {

using Action = std::function<void()>;

struct Inbox {
    std::mutex mutex;
    std::condition_variable changed;
    std::vector<Action> actions;
    int pending = 0;
};

Inbox& TheInbox()
{
    static auto* inbox = new Inbox; // never destroyed: a thread may still post while the process ends
    return *inbox;
}

std::vector<Action> TakePosted()
{
    const std::lock_guard lock(TheInbox().mutex);
    return std::exchange(TheInbox().actions, {});
}

void CountPending(int change)
{
    const std::lock_guard lock(TheInbox().mutex);
    TheInbox().pending += change;
    TheInbox().changed.notify_all();
}

class Workers {
public:
    Workers()
    {
        for (std::jthread& thread : threads)
            thread = std::jthread([this](std::stop_token stop) { Work(stop); });
    }

    void Add(Action work, Action done)
    {
        const int id = ++lastId;
        endings[id].done = std::move(done);
        const std::lock_guard lock(mutex);
        jobs.emplace_back(id, std::move(work));
        changed.notify_one();
    }

private:
    struct Ending {
        Action done;
        PendingWork pending;
    };

    void Work(std::stop_token stop)
    {
        std::unique_lock lock(mutex);
        while (changed.wait(lock, stop, [&] { return !jobs.empty(); }) && !stop.stop_requested()) {
            auto [id, work] = std::move(jobs.front());
            jobs.pop_front();
            lock.unlock();
            Try(std::exchange(work, nullptr));
            Post([this, id] { endings.extract(id).mapped().done(); });
            lock.lock();
        }
    }

    int lastId = 0;
    std::map<int, Ending> endings; // main thread only
    std::mutex mutex;
    std::condition_variable_any changed;
    std::deque<std::pair<int, Action>> jobs;
    std::array<std::jthread, 3> threads; // last, so that they are joined first
};

} // namespace

void Post(Action action)
{
    const std::lock_guard lock(TheInbox().mutex);
    TheInbox().actions.push_back(std::move(action));
    TheInbox().changed.notify_all();
}

void RunInBackground(Action work, Action done)
{
    Service<Workers>().Add(std::move(work), std::move(done));
}

PendingWork::PendingWork()
{
    CountPending(+1);
}

PendingWork::PendingWork(const PendingWork&) : PendingWork() {}

PendingWork::~PendingWork()
{
    CountPending(-1);
}

bool HasPendingWork()
{
    const std::lock_guard lock(TheInbox().mutex);
    return TheInbox().pending > 0 || !TheInbox().actions.empty();
}

void AwaitPendingWork(std::chrono::microseconds limit)
{
    Inbox& inbox = TheInbox();
    std::unique_lock lock(inbox.mutex);
    inbox.changed.wait_for(lock, limit, [&] { return inbox.pending == 0 || !inbox.actions.empty(); });
}

void RunPosted()
{
    for (auto actions = TakePosted(); !actions.empty(); actions = TakePosted()) {
        for (const Action& action : actions)
            Try(action);
    }
}

void DropPosted()
{
    TakePosted();
}

} // namespace engine::MainThread
