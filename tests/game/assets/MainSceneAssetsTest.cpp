// Music and memory as the real pages use them.
#include "engine/audio/AudioSource.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Object.h"
#include "engine/ui/TextureImage.h"
#include "game/sound/SoundManager.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

class MainSceneAssets : public BeforeMainScene {
protected:
    static SoundManager& Sounds() { return *Share::Get().soundMgr; }
    // Counts from the first music channel, so 0 is FIRST_BGM_CHANNEL itself.
    static AudioSource& MusicChannel(int number)
    {
        return Sounds().At<AudioSource>(fmt::format("Channel_{}", Sound::FIRST_BGM_CHANNEL + number));
    }

    // Walks the tree depth first. The pointers are weak so that the list does not itself keep the
    // textures alive, which would spoil the later check that they are gone.
    static void CollectShownPictures(const Object& object, std::vector<std::weak_ptr<Texture>>& pictures)
    {
        const auto* image = object.Find<TextureImage>();
        if (image && image->texture && object.IsActive())
            pictures.push_back(image->texture);
        for (const Object* child : object.Children())
            CollectShownPictures(*child, pictures);
    }
};

TEST_F(MainSceneAssets, MusicSurvivesAPageChangeAndCrossesOverToAnotherPagesOwn)
{
    EnterMain();
    StepSeconds(3);
    AudioSource &home = MusicChannel(0), &quest = MusicChannel(1);
    const float level = home.Volume(), position = home.Time();
    const std::string homeMusic = Sounds().CurrentBgm();
    ASSERT_GT(level, 0);

    // A page without music of its own leaves the channel alone: the time has moved on, so the
    // piece was not restarted.
    Open(BLANK_PAGE);
    EXPECT_GT(home.Time(), position);
    EXPECT_EQ(home.Volume(), level);
    EXPECT_FALSE(quest.IsPlaying());

    Pages().SetPage(SubPage::QuestHome, {});
    StepUntil([&] { return quest.IsPlaying(); });
    StepSeconds(1);
    // Halfway through the crossover both channels stand near half volume. With a level of 0.8,
    // each must lie between 0.36 and 0.44.
    EXPECT_NEAR(home.Volume(), level / 2, level / 20);
    EXPECT_NEAR(quest.Volume(), level / 2, level / 20);

    // Now 2.1 seconds in, the crossover is over: the new piece has the full level, and the old one
    // has stopped and been unloaded.
    StepSeconds(1.1);
    EXPECT_EQ(quest.Volume(), level);
    EXPECT_FALSE(home.IsPlaying());
    EXPECT_FALSE(Sounds().IsLoaded(homeMusic));
}

TEST_F(MainSceneAssets, PicturesGoWithTheSceneAndTheMusicStays)
{
    EnterMain();
    std::vector<std::weak_ptr<Texture>> pictures;
    CollectShownPictures(Hub().Host(), pictures);
    ASSERT_GE(pictures.size(), 2u) << "at least background and partner";

    ChangeScene("MemoryRelease");
    StepUntil([] { return !FindHub(); });
    Settle();

    // The message is built only if the check fails, and then the texture still exists, so lock()
    // does not give null there.
    for (const std::weak_ptr<Texture>& picture : pictures)
        EXPECT_TRUE(picture.expired()) << picture.lock()->name;
    EXPECT_TRUE(MusicChannel(0).IsPlaying());
}

} // namespace
} // namespace game
