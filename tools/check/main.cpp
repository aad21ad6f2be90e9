// tandem-check: the build's last step, after each change of content or program. It runs those tests of the content that
// tell what would stop a player, or cost one something, and prints a line for each fault. What is merely unfinished is
// for the other tests.

#include "engine/base/Log.h"

namespace {

constexpr const char* TESTS = "SampleTables*.EveryRowLoads:SampleTables.*Lead*Somewhere:SampleTables.WhatTheCodeNames*"
                              ":AllTemplates.*:ServerSamples.EveryReplyFile*";

class Complaints : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { engine::Log::SetPrinting(false); }

    void OnTestPartResult(const testing::TestPartResult& result) override
    {
        constexpr std::string_view HEADING = "Failed\n";
        std::string_view message = result.message();
        if (message.starts_with(HEADING))
            message.remove_prefix(HEADING.size());
        if (result.failed())
            fmt::print(stderr, "check: {}\n", message);
    }
};

} // namespace

int main(int count, char** arguments)
try {
    testing::InitGoogleMock(&count, arguments);
    GTEST_FLAG_SET(filter, TESTS);
    GTEST_FLAG_SET(catch_exceptions, false);
    testing::TestEventListeners& listeners = testing::UnitTest::GetInstance()->listeners();
    delete listeners.Release(listeners.default_result_printer());
    listeners.Append(new Complaints);
    return RUN_ALL_TESTS();
} catch (const std::exception& error) {
    fmt::print(stderr, "check: {}\n", error.what());
    return 1;
}
