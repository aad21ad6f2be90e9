// The way from other threads back to the game.
#pragma once

#include <chrono>
#include <functional>

namespace engine::MainThread {

// Any thread. What is posted runs early in the next frame, and what that posts in the one after it, so that a run can
// be repeated. The world's end drops the queue.
void Post(std::function<void()> action);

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

// Waits until no work is pending; after `limit` it gives up and answers false.
bool AwaitPendingWork(std::chrono::microseconds limit);

// For the world.
void RunPosted();
void DropPosted();

} // namespace engine::MainThread
