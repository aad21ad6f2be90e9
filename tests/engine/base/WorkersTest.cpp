#include "engine/base/Workers.h"

#include "tests/support/Stage.h"

#include <latch>

namespace engine {
namespace {

using Workers = Stage;

TEST_F(Workers, LowWorkTakesTurnsAndLetsOtherWorkPass)
{
    std::latch started(1), gate(1);
    const auto hold = [&] {
        started.count_down();
        gate.wait();
    };
    RunInBackground(hold, [&] { trace += "held "; }, LoadPriority::Low);
    started.wait();
    RunInBackground([] {}, [&] { trace += "low "; }, LoadPriority::Low);
    RunInBackground([] {}, [&] { trace += "normal "; });
    StepUntil([&] { return trace.find("normal") != std::string::npos; });
    Step(3);

    gate.count_down();
    StepUntil([&] { return trace.find("low") != std::string::npos; });
    EXPECT_EQ(trace, "normal held low ");
}

} // namespace
} // namespace engine
