// A restless player in the Main scene, who waits for no animation.
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "tests/support/MainScene.h"
#include "tests/support/RestlessPlayer.h"

namespace game {
namespace {

class RandomTaps : public MainScene {
protected:
    // Waits until something can be tapped again. From the title it goes back in.
    bool CanGoOn()
    {
        const auto isAtTitle = [] { return Scenes::ActiveName() == "Title"; };
        if (!StepUntil([&] { return isAtTitle() || player.SomethingToTap(); }))
            return false;
        if (isAtTitle())
            EnterMain();
        return true;
    }

    RestlessPlayer player{*this};
};

TEST_F(RandomTaps, NeverCauseAnErrorNorLockThePlayerOut)
{
    constexpr int FRAMES = 3000;
    Resources::AddFile("Scene/Title.xml", R"(<Object name="Title"/>)");
    std::set<SubPage> visited;
    for (const int64_t end = Clock::Frame() + FRAMES; Clock::Frame() < end;) {
        player.Fidget();
        ASSERT_TRUE(CanGoOn()) << "after " << player.LatestActions();
        ASSERT_THAT(TakeErrors(), testing::IsEmpty()) << "after " << player.LatestActions();
        if (FindHub())
            visited.insert(Pages().GetCurrentPageId());
    }
    StepUntil([] { return !FindHub() || !Pages().IsMoving(); }); // no change of page hangs
    EXPECT_GE(visited.size(), 8) << "The taps did not get around";
}

} // namespace
} // namespace game
