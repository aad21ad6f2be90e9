// Feeds a decoder damaged variants of good input. The seed is fixed, so a failure comes back in the next run.
#pragma once

#include "engine/base/Bytes.h"

#include <functional>

namespace test {

// Runs for $TANDEM_FUZZ_SECONDS, or one second. `decode` may raise an engine::Error; any other exception, and
// whatever the sanitizers find, fails the test.
void Fuzz(const std::vector<engine::Bytes>& samples, const std::function<void(const engine::Bytes&)>& decode);

} // namespace test
