// The log. Any thread may write; listeners are called on the writer's thread, one entry at a time.
// The switch silences messages and warnings; errors, exceptions and `forced` entries always pass.
#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <string_view>

namespace engine::Log {

enum class Level { Message, Warning, Error, Exception };

struct Entry {
    Level level = Level::Message;
    std::string text;
    std::string tag; // who speaks, or the object concerned
    std::string stack;
    bool forced = false;
};

void Write(const Entry& entry);

void SetEnabled(bool enabled);
bool IsEnabled();

// Tests read the log through a listener and keep it off the terminal.
void SetPrinting(bool printing);

template <class... Args>
void Message(fmt::format_string<Args...> pattern, Args&&... args)
{
    Write({Level::Message, fmt::vformat(pattern, fmt::make_format_args(args...))});
}

template <class... Args>
void Warning(fmt::format_string<Args...> pattern, Args&&... args)
{
    Write({Level::Warning, fmt::vformat(pattern, fmt::make_format_args(args...))});
}

template <class... Args>
void Error(fmt::format_string<Args...> pattern, Args&&... args)
{
    Write({Level::Error, fmt::vformat(pattern, fmt::make_format_args(args...))});
}

// Logs the exception being handled. Only inside a catch block.
void CurrentException(std::string_view tag = {});

// Hears every entry for as long as it lives. What it logs itself is printed but not heard again.
class Listener {
public:
    explicit Listener(std::function<void(const Entry&)> hear);
    Listener(const Listener&) = delete;
    Listener& operator=(const Listener&) = delete;
    ~Listener();

private:
    friend void Write(const Entry&);
    std::function<void(const Entry&)> hear;
};

} // namespace engine::Log

namespace engine {

// Runs one step under a guard: an exception is logged, the step is given up, and the answer is false.
template <class Step>
bool Try(Step&& step)
{
    try {
        step();
        return true;
    } catch (...) {
        Log::CurrentException();
        return false;
    }
}

} // namespace engine
