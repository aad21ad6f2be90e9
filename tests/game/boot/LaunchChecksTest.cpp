/*
 * Checks two conditions for starting the game: settings that can be used and a data folder that
 * this process alone may write to. Both report a failure as an Error whose text names the settings
 * or the folder.
 */
#include "game/boot/LaunchChecks.h"

#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "tests/support/Game.h"

namespace game {
namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::ThrowsMessage;

using Launch = BareGame;

TEST_F(Launch, NamesTheSettingsThatAreMissingOrWrong)
{
    // Must pass as things stand, so that the failure below can only come from the overrides.
    CheckSettings();
    Settings::Override("masterData.url", "example.com:443");
    Settings::Override("api.hmacKey", "");
    Settings::Override("api.aesKeyServer", "c1f7");
    Settings::Override("saves.SaveQB.key", "too short");
    Settings::Override("saves.SaveQB.iv", "");
    // One message lists all five names, so the check does not stop at the first.
    EXPECT_THAT(CheckSettings,
        ThrowsMessage<Error>(
            HasSubstr(": masterData.url, api.hmacKey, api.aesKeyServer, saves.SaveQB.key, saves.SaveQB.iv.")));
}

TEST_F(Launch, RefusesADataFolderThatIsInUseOrFull)
{
    // The claim is a local object and is given back as soon as the lambda returns.
    const auto claim = [&] { const DataFolderClaim second(dataFolder); };
    {
        const DataFolderClaim first(dataFolder);
        EXPECT_THAT(claim, ThrowsMessage<Error>(AllOf(HasSubstr("in use"), HasSubstr(dataFolder))));
    }
    // The first claim ended with its block, so the folder is free again.
    claim();
    Files::SimulateFullDisk(true);
    EXPECT_THAT(claim, ThrowsMessage<Error>(AllOf(HasSubstr("full"), HasSubstr(dataFolder))));
}

} // namespace
} // namespace game
