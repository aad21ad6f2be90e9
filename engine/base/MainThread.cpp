/*
 * Keeps a queue of actions for the main thread and a count of work under way elsewhere, both
 * behind one mutex. Post fills the queue and RunPosted empties it; PendingWork objects move the
 * count and wake whoever waits on it.
 */
#include "engine/base/MainThread.h"

#include "engine/base/Log.h"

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
    // Takes the whole queue under the lock, so actions run without it and may post again without a
    // deadlock.
    return std::exchange(TheInbox().actions, {});
}

void CountPending(int change)
{
    const std::lock_guard lock(TheInbox().mutex);
    TheInbox().pending += change;
    TheInbox().changed.notify_all();
}

} // namespace

void Post(Action action)
{
    const std::lock_guard lock(TheInbox().mutex);
    TheInbox().actions.push_back(std::move(action));
}

PendingWork::PendingWork()
{
    CountPending(+1);
}

// A copy counts for itself, because its destructor will subtract one too.
PendingWork::PendingWork(const PendingWork&) : PendingWork() {}

PendingWork::~PendingWork()
{
    CountPending(-1);
}

bool HasPendingWork()
{
    const std::lock_guard lock(TheInbox().mutex);
    // Work that has ended may have left its result in the queue, so that counts as well.
    return TheInbox().pending > 0 || !TheInbox().actions.empty();
}

bool AwaitPendingWork(std::chrono::microseconds limit)
{
    Inbox& inbox = TheInbox();
    std::unique_lock lock(inbox.mutex);
    return inbox.changed.wait_for(lock, limit, [&] { return inbox.pending == 0; });
}

void RunPosted()
{
    for (const Action& action : TakePosted())
        Try(action);
}

void DropPosted()
{
    TakePosted();
}

} // namespace engine::MainThread
