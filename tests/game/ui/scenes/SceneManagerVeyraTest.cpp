/*
 * Asks for a second scene one step after the first and checks from the trace that both pass
 * through MemoryRelease and that their loads do not mix.
 */
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "tests/support/Game.h"

namespace game {
namespace {

using SceneChanges = BareGame;

TEST_F(SceneChanges, PassThroughTheEmptySceneOneAfterTheOther)
{
    Resources::AddFile("Scene/A.xml", "<Object name=\"A\"/>");
    Resources::AddFile("Scene/B.xml", "<Object name=\"B\"/>");
    Scenes::Loaded().Add([&](std::string name) { trace += name + " "; });

    ChangeScene("A", false, [&] { trace += "(complete) "; });
    Step();
    ChangeScene("B");
    Settle();

    // The callback runs before A is told as loaded.
    EXPECT_EQ(trace, "MemoryRelease (complete) A MemoryRelease B ");
}

} // namespace
} // namespace game
