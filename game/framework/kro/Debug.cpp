/*
 * Passes the game's log lines to the engine's log while one shared switch is on. Plain lines,
 * warnings and errors all end in Print and come out alike; exceptions take their own path, with a
 * level and, where there is one, a stack.
 */
#include "game/framework/kro/Debug.h"

namespace game {
namespace {

struct Switch {
    bool log = true;
    // Set by the first line that is dropped, so the notice appears once and not for each line.
    bool noticeWritten = false;
};

} // namespace

void Debug::Print(std::string_view message, std::string_view context)
{
    Switch& state = Service<Switch>();
    if (state.log)
        Log::Write({.text = std::string(message), .tag = std::string(context)});
    else if (!std::exchange(state.noticeWritten, true))
        Log::Message("[KRO]Debug.Log() off");
}

void Debug::Log(std::string_view message, std::string_view context)
{
    Print(message, context);
}

void Debug::LogWarning(std::string_view message, std::string_view context)
{
    Print(message, context);
}

void Debug::LogError(std::string_view message, std::string_view context)
{
    Print(message, context);
}

void Debug::LogException(const std::exception& exception, std::string_view context)
{
    if (!Service<Switch>().log)
        return;
    // Only the game's own Error carries a stack; for other exceptions the field stays empty.
    const auto* own = dynamic_cast<const Error*>(&exception);
    Log::Write({.level = context.empty() ? Log::Level::Exception : Log::Level::Error,
        .text = exception.what(),
        .tag = std::string(context),
        .stack = own ? own->Stack() : ""});
}

void Kro::DebugAll::SetLog(bool flag)
{
    Service<Switch>().log = flag;
}

} // namespace game
