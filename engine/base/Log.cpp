/*
 * Sends each entry that passes the switch to stderr and then to the registered listeners, all
 * under one mutex. Listeners enter and leave the list in their constructor and destructor under
 * that same mutex, so none can go while another thread is calling it. Exceptions are turned into
 * entries and take the same path.
 */
#include "engine/base/Log.h"

#include "engine/base/Error.h"

namespace engine::Log {
namespace {

struct State {
    // Recursive, because a listener that logs enters Write again on the same thread.
    std::recursive_mutex mutex;
    std::vector<Listener*> listeners;
    bool telling = false;
    std::atomic<bool> enabled = true;
    std::atomic<bool> printing = true;
};

State& TheLog()
{
    static State state;
    return state;
}

void Print(const Entry& entry)
{
    static constexpr std::array PREFIXES{"", "warning: ", "error: ", "exception: "};
    const std::string tag = entry.tag.empty() ? "" : "[" + entry.tag + "] ";
    const std::string line = PREFIXES[static_cast<size_t>(entry.level)] + tag + entry.text + "\n";
    std::fputs(line.c_str(), stderr);
}

} // namespace

void Write(const Entry& entry)
{
    State& log = TheLog();
    // Read before the lock, hence atomic: a silenced message costs no locking.
    if (!log.enabled && !entry.forced && entry.level < Level::Error)
        return;

    const std::lock_guard lock(log.mutex);
    if (log.printing)
        Print(entry);
    // True here means that a listener further up this thread's stack is logging; only the
    // outermost call tells listeners and resets the flag.
    if (std::exchange(log.telling, true))
        return;
    // By index, since a listener may register another and make the vector reallocate.
    for (size_t i = 0; i < log.listeners.size(); ++i)
        Try([&] { log.listeners[i]->hear(entry); });
    log.telling = false;
}

void SetEnabled(bool enabled)
{
    TheLog().enabled = enabled;
}

bool IsEnabled()
{
    return TheLog().enabled;
}

void SetPrinting(bool printing)
{
    TheLog().printing = printing;
}

void CurrentException(std::string_view tag)
{
    Entry entry{.level = Level::Exception, .tag = std::string(tag)};
    try {
        // Throws the current exception again to sort it by type; with none in flight this would
        // end the process.
        throw;
    } catch (const engine::Error& error) {
        entry.text = error.what();
        entry.stack = error.Stack();
    } catch (const std::exception& error) {
        entry.text = error.what();
    } catch (...) {
        entry.text = "an exception of unknown type";
    }
    Write(entry);
}

Listener::Listener(std::function<void(const Entry&)> hear) : hear(std::move(hear))
{
    const std::lock_guard lock(TheLog().mutex);
    TheLog().listeners.push_back(this);
}

Listener::~Listener()
{
    const std::lock_guard lock(TheLog().mutex);
    std::erase(TheLog().listeners, this);
}

} // namespace engine::Log
