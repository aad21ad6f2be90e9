// The game's own log, in front of the engine's, with one switch that `Share` turns off at start-up.
// Warnings and errors are plain lines too, so nothing written here becomes a crash report while the switch is off.
#pragma once

#include "game/Prelude.h"

namespace game::Debug {

// `context` names the object concerned.
void Print(std::string_view message, std::string_view context = {});
void Log(std::string_view message, std::string_view context = {});
void LogWarning(std::string_view message, std::string_view context = {});
void LogError(std::string_view message, std::string_view context = {});

// With a context it is written as an error, without one as an exception.
void LogException(const std::exception& exception, std::string_view context = {});

// What only developers' builds would act on.
constexpr bool isDebugBuild = false;
inline void Assert(bool condition) {}
inline void DrawLine(Vec3 from, Vec3 to, Color color = {}) {}
inline void WriteLine(std::string_view text) {}

} // namespace game::Debug

namespace game::Kro::DebugAll {
void SetLog(bool flag);
}

namespace game::Kro::Dev {
// The framework's own trace, which a release discards.
inline void Log(std::string_view text) {}
} // namespace game::Kro::Dev
