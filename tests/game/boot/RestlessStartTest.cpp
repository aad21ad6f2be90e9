// A restless player on the title, in its windows and through the start-up, until the game is entered.
// Replies come after any number of frames, so nothing here counts on where a certain tap lands.
#include "engine/base/Clock.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/RestlessPlayer.h"
#include "tests/support/Road.h"

namespace game {
namespace {

class RestlessStart : public Road {
protected:
    static bool IsInGame() { return Scenes::ActiveName() == "Main"; }

    // A start-up that hangs may leave buttons to tap, so the way in has a limit too, far beyond any bad luck.
    void FidgetIntoTheGame()
    {
        constexpr int MOST_FIDGETS = 2000, LONGEST_WAIT = 600;
        for (int fidgets = 0; !IsInGame(); ++fidgets) {
            player.Fidget();
            SCOPED_TRACE("after " + player.LatestActions());
            ASSERT_TRUE(StepUntil([&] { return IsInGame() || player.SomethingToTap(); }, LONGEST_WAIT));
            ASSERT_THAT(TakeErrors(), testing::IsEmpty());
            ASSERT_LT(fidgets, MOST_FIDGETS) << "There is no way in. On show: " << TextsOnShow();
        }
    }

    RestlessPlayer player{*this};
};

TEST_F(RestlessStart, NeverCausesAnErrorNorLocksThePlayerOut)
{
    constexpr int FRAMES = 3000, LEAST_STARTS = 3; // the first as a new player
    Resources::AddFile("Scene/Main.xml", R"(<Object name="Main"/>)");
    for (int starts = 0; starts < LEAST_STARTS || Clock::Frame() < FRAMES; ++starts) {
        ASSERT_NO_FATAL_FAILURE(FidgetIntoTheGame());
        ChangeScene("Title", false);
        ASSERT_TRUE(AwaitScene("Title"));
    }
}

} // namespace
} // namespace game
