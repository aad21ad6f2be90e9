/*
 * Filters log entries on the thread that wrote them and passes copies of the exceptions to the
 * main thread.
 */
#include "game/core/state/LogHook.h"

#include "engine/base/MainThread.h"
#include "game/core/utils/CrashReport.h"

namespace game {

LogHook::LogHook() : listener([this](const Log::Entry& entry) { HandleLog(entry); }) {}

void LogHook::HandleLog(const Log::Entry& entry) const
{
    // While a report is being sent, `reporter` holds that thread's id, so an exception it logs
    // itself stops here instead of causing another report.
    if (entry.level != Log::Level::Exception || *reporter == std::this_thread::get_id())
        return;
    std::string trace = entry.stack + "[" + Error("").Stack() + "]";
    // Captures the shared pointer and not `this`, because the hook may be gone when this runs.
    MainThread::Post([reporter = reporter, text = entry.text, trace] {
        *reporter = std::this_thread::get_id();
        Try([&] { Utils::CrashReport("Exception Error", text, trace); });
        *reporter = std::thread::id();
    });
}

} // namespace game
