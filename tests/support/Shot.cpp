/*
 * Looks at the environment on each call, where an empty variable counts as none, and files a saved
 * picture under the running test.
 */
#include "tests/support/Shot.h"

#include "engine/base/Service.h"
#include "engine/render/Renderer.h"

#include <gtest/gtest.h>

namespace engine {

void Shot(const std::string& name)
{
    const char* folder = std::getenv("TANDEM_SHOTS");
    if (!folder || !*folder) {
        Service<Renderer>().ComposeScreen();
        return;
    }
    // Null between tests, so pictures can be saved only while one runs.
    const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
    SavePng(Service<Renderer>().CaptureScreen(),
        fmt::format("{}/{}.{}/{}.png", folder, test.test_suite_name(), test.name(), name));
}

} // namespace engine
