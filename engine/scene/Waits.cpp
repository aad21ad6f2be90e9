#include "engine/scene/Waits.h"

#include "engine/base/Clock.h"

namespace engine {
namespace {

// Thirty frames don't add up to exactly one second.
constexpr double TOLERANCE = 1e-5;

} // namespace

Frames::Frames(int count) : end(Clock::Frame() + count) {}

Seconds::Seconds(double seconds) : start(Clock::Frame()), end(Clock::Time() + seconds - TOLERANCE) {}

RealSeconds::RealSeconds(double seconds) : start(Clock::Frame()), end(Clock::RealTime() + seconds - TOLERANCE) {}

} // namespace engine
