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

TEST_F(Launch, NamesTheSettingsThatAreMissing)
{
    CheckSettings();
    Settings::Override("api.hmacKey", "");
    Settings::Override("saves.SaveQB.iv", "");
    EXPECT_THAT(CheckSettings, ThrowsMessage<Error>(HasSubstr("api.hmacKey, saves.SaveQB.iv.")));
}

TEST_F(Launch, RefusesADataFolderThatIsInUseOrFull)
{
    const auto claim = [&] { const DataFolderClaim second(dataFolder); };
    {
        const DataFolderClaim first(dataFolder);
        EXPECT_THAT(claim, ThrowsMessage<Error>(AllOf(HasSubstr("in use"), HasSubstr(dataFolder))));
    }
    claim();
    Files::SimulateFullDisk(true);
    EXPECT_THAT(claim, ThrowsMessage<Error>(AllOf(HasSubstr("full"), HasSubstr(dataFolder))));
}

} // namespace
} // namespace game
