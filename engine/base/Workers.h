// Threads for work that would cost a frame.
#pragma once

#include <functional>

namespace engine {

// Higher work starts first, and may take more threads. Low work starts only when no other runs, which leaves the
// other cores to the game.
enum class LoadPriority { Low, BelowNormal, Normal, High };

// Runs `work` on a worker thread and then, even if it threw, `done` on the main thread in a later frame.
// `work` must touch no object, `Ref` or service; `done` may, and is only ever copied and destroyed on the main thread.
void RunInBackground(
    std::function<void()> work, std::function<void()> done, LoadPriority priority = LoadPriority::Normal);

} // namespace engine
