// Turns every exception that reaches the engine's log into a crash report, for as long as it lives.
//
// The log may be written on any thread, and a report reads the game's state. So the hook only copies the entry, and the
// report is sent from the main thread early in the next frame. What goes wrong while reporting is not reported.
#pragma once

#include "game/Prelude.h"

namespace game {

class LogHook {
public:
    LogHook();

private:
    // The thread that is sending a report, if any. Shared with the reports that still wait.
    using Reporter = std::shared_ptr<std::atomic<std::thread::id>>;

    void HandleLog(const Log::Entry& entry) const;

    Reporter reporter = std::make_shared<std::atomic<std::thread::id>>();
    Log::Listener listener;
};

} // namespace game
