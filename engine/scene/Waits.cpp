/*
 * Turns the length of a wait into the frame or moment it ends, counted from when it is made.
 */
#include "engine/scene/Waits.h"

#include "engine/base/Clock.h"

namespace engine {

Frames::Frames(int count) : end(Clock::Frame() + count) {}

Seconds::Seconds(double seconds) : start(Clock::Frame()), end(Clock::Time() + seconds - Clock::TOLERANCE) {}

RealSeconds::RealSeconds(double seconds) : start(Clock::Frame()), end(Clock::RealTime() + seconds - Clock::TOLERANCE) {}

} // namespace engine
