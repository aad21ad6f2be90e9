#include "engine/device/desktop/DesktopServices.h"

#include "engine/base/Service.h"
#include "engine/device/CrashReports.h"
#include "engine/device/Notifications.h"
#include "engine/device/desktop/DesktopDevice.h"
#include "engine/io/Files.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

// Nothing here may get as far as starting another program.
struct DesktopServices : Stage {
    DesktopServices() { InstallDesktopServices(); }
};

TEST_F(DesktopServices, OpenNeitherFilesNorOptions)
{
    for (const char* address : {"file:///no/such/file", "/no/such/file", "--version", "", "./http://x"})
        Service<Device>().OpenUrl(address);
    EXPECT_THAT(TakeErrors(), testing::AllOf(testing::SizeIs(5), testing::Each(testing::HasSubstr("is not opened"))));
}

TEST_F(DesktopServices, KeepTheDeviceIdAndCrashReportsInFiles)
{
    EXPECT_EQ(Service<Device>().Id(), DesktopDevice().Id());
    Files::WriteText(Files::SavedFolder() + "/device-id", "damaged\r\n");
    EXPECT_EQ(Service<Device>().Id().size(), 32u);

    for (int count = 0; count < 1000; ++count)
        Service<CrashReports>().Send({"title", "a missing sound", "stack"});
    for (int count = 0; count < 1000; ++count)
        Service<CrashReports>().Send({"title", fmt::format("reason {}", count), "stack"});
    std::string written = *Files::ReadText(Files::List(Files::SavedFolder() + "/crashes").at(0));
    EXPECT_THAT(written, testing::HasSubstr("reason 1\n"));
    EXPECT_THAT(written, testing::Not(testing::HasSubstr("reason 999")));
}

TEST_F(DesktopServices, AWaitingNotificationDoesNotHoldUpTheEnd)
{
    auto start = std::chrono::steady_clock::now();
    Service<Notifications>().Schedule(1, {"title", "text", 60});
    Service<Notifications>().Schedule(1, {"title", "text", 60});
    NewWorld();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(30));
}

} // namespace
} // namespace engine
