/*
 * Checks when AppVersionManager asks for a restart and that its own version check comes to an end.
 * Each case takes a newly spawned manager, because isNeedReboot stays up once it is raised.
 */
#include "game/boot/AppVersionManager.h"

#include "tests/support/Game.h"

namespace game {
namespace {

class AppVersions : public BareGame {
protected:
    AppVersionManager& NewManager() { return SpawnXml("<Object name='Versions'/>").FindOrAdd<AppVersionManager>(); }
};

TEST_F(AppVersions, OnlyNewsCallsForARestartAndThenForGood)
{
    // Either flag is enough by itself. The second call with the same flags must not take the
    // request back.
    for (const auto& [app, resources] : {std::pair{true, false}, {false, true}}) {
        AppVersionManager& versions = NewManager();
        versions.SetUpdateParams(false, false);
        versions.DonwloadResourceList("");
        EXPECT_FALSE(versions.isNeedReboot);
        versions.SetUpdateParams(app, resources);
        versions.SetUpdateParams(app, resources);
        EXPECT_TRUE(versions.isNeedReboot);
    }

    AppVersionManager& versions = NewManager();
    versions.DonwloadResourceList("http://example.com/list");
    EXPECT_TRUE(versions.isNeedReboot);
}

TEST_F(AppVersions, TheCheckEndsWithoutFindingAnything)
{
    AppVersionManager& versions = NewManager();
    versions.CheckLatestVersion();
    // The check is not finished within the call, so frames have to pass before it is asked for its
    // result.
    Step(2);
    EXPECT_TRUE(versions.IsAllCheked());
    EXPECT_FALSE(versions.IsOldRes_NeedUpdate());
    TakeErrors(); // it complains of being used
}

} // namespace
} // namespace game
