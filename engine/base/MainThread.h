// The way from other threads back to the game, and from the game to a worker.
#pragma once

#include <chrono>
#include <functional>

namespace engine::MainThread {

// Any thread. The queue is emptied whole early in each frame, with what its actions add; the world's end drops it.
void Post(std::function<void()> action);

// Runs `work` on a worker thread and then, even if it threw, `done` on the main thread in a later frame.
// `work` must touch no object, `Ref` or service; `done` may, and is only ever copied and destroyed on the main thread.
void RunInBackground(std::function<void()> work, std::function<void()> done);

// Held by whoever has something under way on another thread (a request, a decode). A test that runs frames back to back
// gives such work real time to finish, or the game's time-outs would pass in microseconds.
class PendingWork {
public:
    PendingWork();
    PendingWork(const PendingWork&);
    PendingWork& operator=(const PendingWork&) = default;
    ~PendingWork();
};

bool HasPendingWork();

// Waits until something was posted or no work is pending, at most `limit`.
void AwaitPendingWork(std::chrono::microseconds limit);

// For the world.
void RunPosted();
void DropPosted();

} // namespace engine::MainThread
