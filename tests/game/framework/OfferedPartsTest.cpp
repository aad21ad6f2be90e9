// What the two frameworks offer and the game doesn't call: sounds, a list, a cache and small tools.

#include "engine/controls/ScrollView.h"
#include "engine/io/Files.h"
#include "engine/io/JsonRecords.h"
#include "game/framework/kro/InfiniteScroll.h"
#include "game/framework/kro/Sound.h"
#include "game/framework/obx/CacheManager.h"
#include "game/framework/obx/LogManager.h"
#include "game/framework/obx/SmallTypes.h"
#include "game/framework/obx/SoundManager.h"
#include "game/framework/obx/Utils.h"
#include "tests/support/Stage.h"

namespace game {

namespace {

struct Offered : Stage {
    std::shared_ptr<AudioClip> music = Resources::Load<AudioClip>("Sound/Bgm/tm_001");
    Ref<Object> host = NewObject("Host");
};

TEST_F(Offered, TheSimpleSoundWaitsForItsClipAndFadesFromSilence)
{
    auto& sound = host->Add<Kro::Sound>();
    sound.Create();
    sound.Play(0.5f);
    // The wait of half a second is long over when the clip arrives. Play must still be pending
    // then, and the sound starts shortly after SetClip, not within it.
    StepSeconds(1.7);
    sound.SetClip(music);
    EXPECT_FALSE(sound.audioSource->IsPlaying());
    StepSeconds(0.5);
    EXPECT_TRUE(sound.audioSource->IsPlaying());

    sound.FadeIn();
    // FadeIn makes its first step of 0.03 within the call. With 33 more that is 34 × 0.03 = 1.02,
    // held at 1. FadeOut comes down the same way and leaves the source playing at volume 0.
    EXPECT_FLOAT_EQ(sound.audioSource->Volume(), 0.03f);
    Step(33);
    EXPECT_EQ(sound.audioSource->Volume(), 1);
    sound.FadeOut();
    Step(33);
    EXPECT_EQ(std::pair(sound.audioSource->Volume(), sound.audioSource->IsPlaying()), std::pair(0.0f, true));
}

TEST_F(Offered, TheManagerCrossFadesMusicAndScalesItsChannels)
{
    auto& manager = host->Add<Obx::Manager::SoundManager>();
    manager.Init();
    const auto first = std::make_shared<Obx::NormalSoundData>(music),
               second = std::make_shared<Obx::NormalSoundData>(music);
    // Both use the same clip, so the name is what tells the two pieces of music apart.
    second->soundname = "other";
    const auto volume = [](const Obx::Sound* sound) { return sound->At<AudioSource>().Volume(); };

    const Ref<Obx::Sound> old = manager.PlayBGM(first, 1, true);
    Step(15);
    // The fade lasts one second, or 30 steps. It is halfway after 15, and the 15 steps spent in
    // the pause must not move it.
    manager.PauseBGM(true);
    Step(15);
    EXPECT_NEAR(volume(old), 0.5, 0.01);
    manager.PauseBGM(false);
    Step(30);
    // Asking for the music that is already playing hands back the running sound and starts nothing
    // new.
    EXPECT_EQ(manager.PlayBGM(first), old);
    const Ref<Obx::Sound> next = manager.PlayBGM(second, 1, true, true);
    // Six of 30 steps are a fifth of the fade: the old music is down to 0.8 and the new one up to
    // 0.2. When the fade is over the old sound is destroyed, which empties its Ref.
    Step(6);
    EXPECT_NEAR(volume(old), 0.8, 0.01);
    EXPECT_NEAR(volume(next), 0.2, 0.01);
    Step(30);
    EXPECT_FALSE(old);

    const Ref<Obx::Sound> effect = manager.PlaySE(first).at(0);
    Step(2);
    manager.SetSeVolume(0.2f);
    manager.SetMasterVolume(0.5f);
    // The same effect played again so soon reuses the sound that is still there. Its volume is
    // channel times master, 0.2 × 0.5 = 0.1, so changes reach sounds already playing.
    EXPECT_EQ(manager.PlaySE(first).at(0).Get(), effect.Get());
    EXPECT_FLOAT_EQ(volume(effect), 0.1f);
    EXPECT_THAT(
        Obx::Utils::GetCurrentVolume(effect->Find<AudioSource>()), testing::AllOf(testing::Ge(0), testing::Le(0.1f)));
    manager.ClearAll();
    Step();
    EXPECT_FALSE(effect || next);
}

TEST_F(Offered, TheListRecyclesBothWaysAndHidesWhatIsPastItsEnds)
{
    auto& view = SpawnXml(R"(<ScrollView name="View" w="200" h="300">
        <Kro::InfiniteScroll name="Content" top="0" w="200" pivot="0.5 1" instantateItemCount="5">
            <Kro::ItemControllerLimited max="8"/>
            <Kro::InfiniteScrollItem name="ItemBase" top="0" w="200" h="100" onUpdateItem="OnRepaint">
                <Kro::CustomItem/>
            </Kro::InfiniteScrollItem>
        </Kro::InfiniteScroll></ScrollView>)",
        &Ui())
                     .At<ScrollView>();
    // Scrolls, lets the list settle for a step and returns the shown numbers as one string. The
    // set sorts them, since recycled items don't stand in order below the content. Joining without
    // a separator works because the numbers stay below ten.
    const auto shownAt = [&](float offset) {
        view.SetOffset({0, offset});
        Step();
        std::set<int> numbers;
        for (const auto* item : view.Host().AllBelow<Kro::CustomItem>(Hidden::Skipped)) {
            EXPECT_EQ(item->Host().anchoredPosition.y, -100 * item->index);
            numbers.insert(item->index);
        }
        return fmt::to_string(fmt::join(numbers, ""));
    };
    Step();
    // Eight items of 100 each, although just five objects exist to show them.
    EXPECT_EQ(view.content->Height(), 800);
    // The five objects cover 0 to 4 at offset 200 and 1 to 5 at 201. At 650 they reach 5 to 9, of
    // which 8 and 9 are past the maximum of 8 and hidden. At -50 they start at -1, which is hidden
    // too. Going from 650 to -50 makes them recycle backwards.
    for (const auto& [offset, numbers] : {std::pair(200, "01234"), {201, "12345"}, {650, "567"}, {-50, "0123"}})
        EXPECT_EQ(shownAt(static_cast<float>(offset)), numbers) << offset;
}

TEST_F(Offered, TheCacheCountsUsersAndNumbersASecondBatchOn)
{
    using Obx::Manager::CacheOption;
    auto& cache = host->Add<Obx::Manager::CacheManager>();
    Object& original = NewObject("Original");
    cache.SetObject("key", original, CacheOption::None, 2);
    // The first batch has the numbers 0 and 1, so the single clone of this one becomes number 2,
    // which is fetched below.
    cache.SetObject("key", original, CacheOption::None, 1);
    EXPECT_TRUE(cache.IsSetProcess());
    Step();
    Destroy(cache.GetClone("key", 2));
    Destroy(cache.GetObject("key"));
    Step();
    EXPECT_EQ(std::pair(cache.CacheCloneNum("key"), cache.UserCount("key")), std::pair(3, 1));
    // Clone 2 was destroyed and is not handed out again, even though the count still says 3. A
    // negative number and an unknown key give nothing either.
    EXPECT_FALSE(cache.GetClone("key", 2) || cache.GetClone("key", -1) || cache.GetObject("other"));
    auto& clone = Ref<Object>(cache.GetClone("key", 0))->At<Obx::CacheObject>();
    clone.SetOption(CacheOption::None);
    // None doesn't stick on a clone: it reads back as NeedManualClear.
    EXPECT_EQ(clone.Option(), CacheOption::NeedManualClear);
}

TEST_F(Offered, SmallTools)
{
    auto table = FromJson<Obx::CmnDefineDictionary>(R"({"list": [{"Key": "a"}, {"Key": "a"}, {"Key": "b"}]})");
    // With "a" listed twice the table has a single entry, although "b" follows. After Add it has
    // both keys, "a" with the new value.
    EXPECT_EQ(table.GetTable().size(), 1);
    table.Add({"a", "new"});
    EXPECT_EQ(table.GetTable(), (Obx::Utils::Dictionary{{"a", "new"}, {"b", ""}}));
    EXPECT_EQ(Obx::Util::WrapClass::GetType("Obx.CacheObject"), FindType(typeid(Obx::CacheObject)));

    // The bracket and the dot are taken literally, the star fits a run of characters and the
    // question mark exactly one. The match may lie anywhere in the text. "(abzz" fails because it
    // has no dot.
    const Regex pattern = Obx::Utils::WildCardToRegex("(a.*z?");
    EXPECT_TRUE(pattern.IsMatch("_(a.あいzz_"));
    EXPECT_FALSE(pattern.IsMatch("(abzz"));
    const JsonDocument json(R"({"on": true, "count": 3})");
    EXPECT_EQ(std::tuple(Obx::Utils::JsonBool(json.Root(), "on"), Obx::Utils::JsonInt(json.Root(), "count"),
                  Obx::Utils::JsonInt(json.Root(), "on")),
        std::tuple(true, 3, 0));

    struct Shared : Obx::Private::BaseShare {
        using BaseShare::CreateInstance;
    };
    // The first instance keeps its place, so the second name has no effect.
    for (const auto name : {"Mine", "Host"})
        Shared::CreateInstance<Shared>(name);
    EXPECT_EQ(Shared::GetObjectName(), "Mine");

    auto& log = host->Add<Obx::Manager::LogManager>();
    log.Add("a:b");
    log.Add("c", "Other");
    const std::string folder = Files::SavedFolder() + "/logs";
    // An entry added without a channel goes to "Build". The text after the last written prefix
    // still has its own colon.
    log.FileWrite(folder + "/old/build.txt", log.LogDict.at("Build"));
    EXPECT_THAT(*Files::ReadText(folder + "/old/build.txt"), testing::EndsWith(":a:b\n"));
    Obx::Utils::WriteLog("logs/new.txt", "text");
    EXPECT_EQ(Files::List(folder, Files::Depth::All).size(), 2);
    // Runs as a task over the following steps. It takes the files of the subfolder too but leaves
    // the folder itself standing.
    log.Run(Obx::Utils::FileDeleteInDir(folder));
    Step(2);
    EXPECT_TRUE(Files::IsFolder(folder) && Files::List(folder, Files::Depth::All).empty());
}

} // namespace

} // namespace game
