/*
 * Checks the game's wrappers around phone features: reminders, permissions, links to other apps,
 * analytics and the status bar. A test calls the wrapper and then reads what the stage's service
 * recorded, such as scheduled, asked, openedUrls or records. It changes the service's state, such
 * as allowed, granted or apps, to get the other outcome. Errors that a wrapper swallows are
 * collected and counted through TakeErrors.
 */
#include "engine/device/Analytics.h"
#include "engine/device/Device.h"
#include "engine/device/Notifications.h"
#include "engine/device/Permissions.h"
#include "engine/device/SystemBar.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "game/device/AndroidPermissionCheck.h"
#include "game/device/AttributionController.h"
#include "game/device/NotificationManager.h"
#include "game/device/SocialSDKManager.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

using PhoneServices = Stage;
using testing::ElementsAre;

// The three questions raise, but scheduling is inherited, so reminders can still be recorded in
// `scheduled`.
struct BrokenNotifications : Notifications {
    std::string PushToken() override { Raise("no token"); }
    int OpenedBy() override { Raise("no number"); }
    bool IsAllowed() override { Raise("no answer"); }
};

TEST_F(PhoneServices, RemindersAreScheduledOnlyWhileAllowed)
{
    auto& manager = NewObject("Share").Add<NotificationManager>();
    auto& system = Service<Notifications>();
    manager.SendLocalNotification(1, "title", "AP", 180);
    EXPECT_EQ(system.scheduled.at(1).text, "AP");
    EXPECT_EQ(system.scheduled.at(1).secondsFromNow, 180);

    // A time that is no number and a set without its other keys are reported as errors instead of
    // being thrown at the caller.
    manager.SendLocalNotification({{"id", "2"}, {"title", ""}, {"message", ""}, {"time", "soon"}});
    manager.SendLocalNotification({{"id", "2"}});
    EXPECT_EQ(TakeErrors().size(), 2u);

    system.allowed = false;
    manager.SendLocalNotification(2, "title", "expedition", 60);
    manager.CancelLocalNotification(1);
    // Empty means two things here: reminder 2 was held back while notifications were off, and
    // cancelling reminder 1 worked all the same.
    EXPECT_TRUE(system.scheduled.empty());
}

TEST_F(PhoneServices, BrokenNotificationsHoldNobodyUp)
{
    auto& system = SetService<Notifications, BrokenNotifications>();
    auto& manager = NewObject("Share").Add<NotificationManager>();
    manager.GetToken([&](std::string token) { trace = "[" + token + "]"; });
    // The brackets tell a callback that got an empty token from one that was not called.
    EXPECT_EQ(trace, "[]");
    EXPECT_EQ(manager.GetNotificationId(), 0);
    manager.SendLocalNotification(1, "title", "AP", 180);
    // A failing IsAllowed counts as a yes, so the reminder is scheduled anyway.
    EXPECT_EQ(system.scheduled.size(), 1u);
    // One error for each question that raised: the token, the opening notification's number and
    // the permission to notify.
    EXPECT_EQ(TakeErrors().size(), 3u);
}

TEST_F(PhoneServices, PermissionsGoByTheSystemsNames)
{
    using namespace AndroidPermissionCheck;
    EXPECT_EQ(GetPermission("android.permission.CAMERA"), Permission(2));
    EXPECT_EQ(GetPermission("com.android.voicemail.permission.ADD_VOICEMAIL"), Permission(12));
    // An unknown name falls back to READ_CALENDAR, whereas an unknown value, as in the next check,
    // throws.
    EXPECT_EQ(GetPermission("unknown"), Permission::READ_CALENDAR);
    EXPECT_THROW(GetConstantValue(Permission(23)), Error);

    auto& system = Service<Permissions>();
    EXPECT_FALSE(CheckGroupPermission_Storage());
    // A failed check also asks the user, and for the write permission alone, although the group
    // passes below with both read and write granted.
    EXPECT_THAT(system.asked, ElementsAre("android.permission.WRITE_EXTERNAL_STORAGE"));
    system.granted = {system.asked[0], "android.permission.READ_EXTERNAL_STORAGE"};
    EXPECT_TRUE(CheckGroupPermission_Storage());
}

TEST_F(PhoneServices, SocialLinksOpenInTheAppIfItIsThere)
{
    Settings::Override("social.communityUrl", "https://community.test");
    Settings::Override("social.networkUrl", "https://network.test");
    auto& social = NewObject("Share").Add<SocialSDKManager>();
    auto& device = Service<Device>();
    social.lobiCommunity.OpenOfficialCommunity();
    // The id goes into a URL path, so its slash must be escaped as %2F. Otherwise "12/../x" would
    // lead to another page.
    social.twitter.OpenTweet("12/../x");
    // The first call came before the app was listed and went to the web page. From here on the
    // same call must choose the app's own scheme.
    device.apps = {Settings::Text("social.communityPackage")};
    social.lobiCommunity.OpenOfficialCommunity();

    EXPECT_THAT(device.openedUrls,
        ElementsAre("https://community.test/special/community-lp/solvane_tandem",
            "https://network.test/intent/status/12%2F..%2Fx"));
    EXPECT_THAT(device.openedInApps, ElementsAre("lobi://game_community?gameId=solvane_tandem"));
}

TEST_F(PhoneServices, AnalyticsStartOnceAndHearOfTheNewAccount)
{
    auto& controller = Service<AttributionController>();
    controller.TryCreateObject();
    controller.TryCreateObject();
    // The account id is text and keeps its leading zeros: "000123" must not arrive as 123.
    controller.SendAttributionServer("000123", 1);

    auto& analytics = Service<Analytics>();
    EXPECT_EQ(analytics.starts.size(), 1u);
    EXPECT_THAT(analytics.records.at(0).parameters,
        ElementsAre(testing::Pair("public_user_id", "000123"), testing::Pair("edition", "1")));

    // Or whoever has no analytics would have no new players.
    Files::WriteText(Files::TemporaryFolder() + "/bare.json", "{}");
    Settings::Load(Files::TemporaryFolder() + "/bare.json");
    // The file just loaded is an empty object, and the call must still add its record, the second
    // one.
    controller.SendAttributionServer("000124", 1);
    EXPECT_EQ(analytics.records.size(), 2u);
}

TEST_F(PhoneServices, HidingTheStatusBarWinsOverItsStyle)
{
    // The first row sets both attributes, and hiding wins. A style of "7" is taken as Translucent,
    // and "Opaque" leaves the bar visible.
    const std::pair<const char*, SystemBar::Mode> cases[] = {
        {R"(HideStatusBar="true" style="Translucent")", SystemBar::Mode::Hidden},
        {R"(style="Translucent")", SystemBar::Mode::Translucent},
        {R"(style="7")", SystemBar::Mode::Translucent},
        {R"(style="Opaque")", SystemBar::Mode::Visible},
    };
    for (const auto& [attributes, mode] : cases) {
        SpawnXml(fmt::format(R"(<StatusBarHidden name="Bar" {}/>)", attributes));
        EXPECT_EQ(Service<SystemBar>().mode, mode) << attributes;
    }
}

} // namespace
} // namespace game
