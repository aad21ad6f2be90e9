/*
 * Gives each scheduled notification a thread of its own that waits, then runs notify-send or, if
 * that can't start, writes to the log.
 */
#include "engine/device/desktop/DesktopNotifications.h"

#include "engine/base/Log.h"
#include "engine/device/desktop/Launch.h"

#include <condition_variable>

namespace engine {

namespace {

void ShowWhenDue(std::stop_token cancelled, const Notifications::Entry& entry)
{
    std::mutex mutex;
    std::unique_lock lock(mutex);
    std::condition_variable_any().wait_for(
        lock, cancelled, std::chrono::seconds(entry.secondsFromNow), [] { return false; });
    if (cancelled.stop_requested())
        return;
    if (!Launch({"notify-send", "--", entry.title, entry.text}))
        Log::Write({.text = entry.text, .tag = entry.title, .forced = true});
}

} // namespace

void DesktopNotifications::Schedule(int number, const Entry& entry)
{
    // Assigning over an earlier timer stops and joins it, which cancels a notification that is
    // still waiting. The thread holds its own copy of the entry.
    timers[number] = std::jthread(ShowWhenDue, entry);
}

} // namespace engine
