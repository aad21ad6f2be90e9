/*
 * Exercises the sound manager on fourteen numbered channels, mostly with bundles fetched from a
 * local server. A play is a request that takes effect once its clip has loaded, so tests step
 * frames until the key is reported as playing, then read volumes, occupied channels and bundle
 * reference counts. Music uses two channels so that one piece can fade out while another fades in,
 * and its bundle is released when its fade or its single run is over. The fades are checked by
 * frame count, at 30 frames a second. The last test drives a single music player by hand, without
 * the manager.
 */
#include "game/sound/SoundManager.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/device/CrashReports.h"
#include "engine/io/Settings.h"
#include "game/assets/AssetBundleManagerAsync.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Save.h"
#include "game/data/records/app/CommonConstant.h"
#include "game/data/records/app/SoundData.h"
#include "server/Server.h"
#include "tests/support/Game.h"
#include "tests/support/Listening.h"
#include "tests/support/SampleTables.h"

namespace game {
namespace {

// The packed bundles from a local server, under a table of the test's own.
struct Sounds : BareGame {
    // The order matters: the address must be overridden before the base start, and the tables
    // filled before the manager sorts them and the loader initializes. The requests made up to
    // here are forgotten last, so that later checks of the server's paths see only what a test
    // causes.
    void Start() override
    {
        Settings::Override("content.url", server.Url());
        BareGame::Start();
        SetTable(&CommonConstant::key, {{{}, "LATEST_BUNDLE_VERSION", 1}});
        SetTable(&SoundData::key,
            {Row("Mypage", "BGM", "mypage", "mypage"), Row("SameBundle", "BGM", "mypage", "mypage"),
                Row("Gania", "BGM", "gania", "gania"), Row("Victory", "BGM", "victory", "victory"),
                Row("Gauge", "COMMON_SE", "", "gauge"), Row("LvUp", "COMMON_SE", "", "level_up"),
                Row("Lost", "COMMON_SE", "", "lost"),
                Row("Voice_Op_mir_001_0002", "VOICE", "opening", "murmur"), Row("Nido", "SUMMON_SE", "27", "summon"),
                Row("Whale", "SUMMON_SE", "3", "summon"), Row("Odd", "NOISE", "odd", "odd")});
        sounds = Share::Get().soundMgr;
        sounds->LoadSoundMasterData();
        Share::Get().dataloader->Initialize();
        StepUntil([] { return Share::Get().dataloader->IsInitialize(); });
        server.ForgetRequests();
    }

    static SoundData Row(const char* key, const char* type, const char* bundle, const char* asset)
    {
        return {{}, key, type, BundleName(bundle), asset};
    }

    // Waiting for IsPlaying covers the download and the loading of the clip, so times measured
    // afterwards begin with the sound itself.
    void PlayAndWait(const std::string& key)
    {
        sounds->Play(key);
        StepUntil([&] { return sounds->IsPlaying(key); });
    }

    // Effects and voices use channels 0 to 11, music 12 and 13.
    AudioSource& Channel(int number) { return sounds->At<AudioSource>(fmt::format("Channel_{}", number)); }

    // A letter a channel: "#" where something sounds.
    std::string Channels()
    {
        std::string letters;
        for (int number = 0; number < Sound::CHANNEL_MAX; ++number)
            letters += Channel(number).IsPlaying() ? '#' : '.';
        return letters;
    }

    // Counts the references to a music bundle; 0 shows that the manager has let go of it.
    static int Holds(const std::string& music)
    {
        return Share::Get().dataloader->Manager().Loaded().ReferenceCount(BundleName("sound/bgm/" + music));
    }

    server::Server server;
    Ref<SoundManager> sounds;
};

using BuiltInSounds = BareGame;

TEST_F(BuiltInSounds, AreHeardBeforeAnyTableOrDownload)
{
    Service<Mixer>().StartRecording();
    SoundManager& sounds = *Share::Get().soundMgr;
    for (const SoundCatalog::FileInfo& file : SoundCatalog::BuiltIns()) {
        std::string key(file.key);
        PlaySound(key);
        Step(15);
        EXPECT_THAT(TakePeak(), testing::AllOf(testing::Gt(0.02f), testing::Lt(0.5f))) << key;
        // A built-in key can be music or an effect, so both ways of stopping are used. The peak
        // taken after two more frames is discarded, which keeps the tail of this sound out of the
        // next key's measurement.
        sounds.StopBgm(0);
        sounds.Stop(key);
        Step(2);
        TakePeak();
    }
    Step();
    EXPECT_EQ(TakePeak(), 0);
}

TEST_F(Sounds, EveryKeyOfTheSampleTableHasItsClip)
{
    LoadSampleTables();
    sounds->LoadSoundMasterData();
    std::vector<std::string> keys;
    for (const SoundData& row : Tables().GetSoundDataTable()) {
        keys.push_back(row.key);
        // The loads are started without waiting for one another; the StepUntil below waits for the
        // whole set.
        sounds->Run(sounds->CoLoadFromAssetBundle(row.key));
    }
    StepUntil([&] { return std::ranges::all_of(keys, [&](const std::string& key) { return sounds->IsLoaded(key); }); });
    EXPECT_TRUE(sounds->IsVoiceExists("Voice_Battle_liz_001_0030"));
    EXPECT_EQ(Service<CrashReports>().reports.size(), 0u);
}

TEST_F(Sounds, MusicCrossesOverAndTheOldPieceIsReleased)
{
    Share::Get().save.config.bgmVolume = 0.5f;
    PlayAndWait("Mypage");
    EXPECT_EQ(Channel(12).Volume(), 0);
    StepSeconds(0.5);
    // The full level is 0.4 times the configured 0.5, so 0.2. With a fade of two seconds, half a
    // second reaches a quarter of it, 0.05.
    EXPECT_NEAR(Channel(12).Volume(), 0.05f, 0.001f);
    StepSeconds(2);
    // Asking for the piece that is already playing must not restart it, and the unload request
    // must spare it. A restart would put the time back near 0 instead of past 2.5 seconds.
    sounds->Play("Mypage");
    Share::Get().dataloader->UnLoadRequestAllExclusionBGM();
    Step();
    EXPECT_GT(Channel(12).Time(), 2.5f);

    PlayAndWait("Gania");
    // Music fades by real time, so it goes on while game time stands still. After 30 frames, one
    // of the two seconds, both pieces are at half of 0.2; 32 more pass the end, and the old piece
    // is stopped and released.
    Clock::SetScale(0);
    Step(30);
    EXPECT_NEAR(Channel(12).Volume(), 0.1f, 0.001f);
    EXPECT_NEAR(Channel(13).Volume(), 0.1f, 0.001f);
    Step(32);
    EXPECT_EQ(Channels(), ".............#");
    EXPECT_FLOAT_EQ(Channel(13).Volume(), 0.2f);
    EXPECT_EQ(Holds("mypage"), 0);
    EXPECT_EQ(Holds("gania"), 1);
}

TEST_F(Sounds, StoppedMusicIsHeardFadingAndThenReleased)
{
    Service<Mixer>().StartRecording();
    PlayAndWait("Mypage");
    StepSeconds(2.1);
    sounds->StopBgm(2);
    // The key no longer counts as playing from the moment of the stop, although its channel sounds
    // until the fade ends.
    EXPECT_FALSE(sounds->IsPlaying("Mypage"));
    StepSeconds(1);
    // Clears the peak collected so far, so that the next one covers just five frames in the middle
    // of the fade.
    TakePeak();
    Step(5);
    EXPECT_GT(TakePeak(), 0.02f);
    StepSeconds(1);
    EXPECT_EQ(Channels(), "..............");
    EXPECT_EQ(Holds("mypage"), 0);
}

TEST_F(Sounds, MusicStartedAgainSurvivesTheEndOfItsOwnFade)
{
    // Also when the fade ends while the new play still waits for its clip.
    for (int framesBetween : {10, 58, 59, 60}) {
        PlayAndWait("Mypage");
        sounds->StopBgm(2);
        Step(framesBetween);
        PlayAndWait("Mypage");
        StepSeconds(3);
        EXPECT_TRUE(sounds->IsPlaying("Mypage")) << framesBetween;
        sounds->StopBgm(0);
        Step();
        EXPECT_EQ(Holds("mypage"), 0) << framesBetween;
    }
}

TEST_F(Sounds, TheMusicAskedForLastIsTheOneThatPlays)
{
    // Gania has to be downloaded, while MainTheme is built in and can be ready first. The late
    // arrival of the earlier request must not take over.
    sounds->Play("Gania");
    sounds->Play("MainTheme");
    Settle();
    EXPECT_TRUE(sounds->IsPlaying("MainTheme"));
    EXPECT_FALSE(sounds->IsPlaying("Gania"));
}

TEST_F(Sounds, ASecondTrackPlaysBesideTheFirstAndBothStop)
{
    PlayAndWait("Victory");
    PlayAndWait("Mypage");
    sounds->PlayDouble("Gania"); // on the channel where the first piece still fades
    StepUntil([&] { return sounds->IsPlaying("Gania"); });
    StepSeconds(3);
    EXPECT_EQ(Channels(), "............##");
    // Mypage holds channel 13 and the second track channel 12, so it is channel 12 that falls
    // silent.
    sounds->SetVolumeBgmDouble(1, true, 0);
    EXPECT_EQ(Channel(12).Volume(), 0);
    sounds->StopBgm(0);
    Step();
    EXPECT_EQ(Channels(), "..............");
}

TEST_F(Sounds, MusicThatPlaysOnceIsReleasedAtItsEnd)
{
    // Without a fade the piece has its full level, 0.4, as soon as it plays.
    sounds->SetBgmFadeTimeZero();
    sounds->PlayOneTimeBgm("Victory");
    StepUntil([&] { return sounds->IsPlaying("Victory"); });
    EXPECT_FLOAT_EQ(Channel(12).Volume(), 0.4f);
    Step();
    // A position far beyond the end finishes the piece within the next frames, which saves playing
    // it through.
    sounds->SeekBGMTimeSample("Victory", 99'000'000);
    Step(2);
    EXPECT_FALSE(sounds->IsLoaded("Victory"));
    EXPECT_EQ(Holds("victory"), 0);
}

TEST_F(Sounds, EffectsOverlapFourTimesOnTwelveChannels)
{
    // Five plays of one key fill four channels, the limit for a key. The next two keys take four
    // each, 4 + 4 + 4 = 12, so WindowClose finds no channel; the two for music stay untouched.
    for (int count = 0; count < 5; ++count)
        PlaySound("OK2");
    EXPECT_EQ(Channels(), "####..........");
    for (const char* key : {"Swipe", "WindowOpen", "WindowClose"}) {
        for (int count = 0; count < 4; ++count)
            PlaySound(key);
    }
    EXPECT_EQ(Channels(), "############..");
    EXPECT_FALSE(sounds->IsPlaying("WindowClose"));

    Clock::SetScale(0); // a paused battle still has buttons
    Step(30);
    PlaySound("OK2");
    EXPECT_EQ(Channels(), "#.............");
}

TEST_F(Sounds, AnEffectCanStartWithin)
{
    for (bool isLoop : {false, true}) {
        PlayAndWait("Nido");
        sounds->Stop("Nido");
        // Starting 1.5 seconds into a clip of 2.3 leaves 0.8, so after 1.2 seconds a single run is
        // over and a loop is still sounding.
        sounds->Play("Nido", isLoop, true, 1.5f);
        StepUntil([&] { return sounds->IsPlaying("Nido"); });
        StepSeconds(1.2);
        EXPECT_EQ(sounds->IsPlaying("Nido"), isLoop) << "of its 2.3 seconds";
    }
}

TEST_F(Sounds, AVoiceIsNotDoubledAndAStopCancelsWaitingPlays)
{
    sounds->Play("Voice_Op_mir_001_0002");
    sounds->Play("Voice_Op_mir_001_0002");
    sounds->Play("LvUp");
    sounds->Play("LvUp");
    sounds->Stop("LvUp");
    // Waits for LvUp to be loaded as well, since its cancelled plays could only start wrongly once
    // the clip is there. The single occupied channel is the voice, played once for two requests.
    StepUntil([&] { return sounds->IsPlaying("Voice_Op_mir_001_0002") && sounds->IsLoaded("LvUp"); });
    Step();
    EXPECT_EQ(Channels(), "#.............");
}

TEST_F(Sounds, ALoopingEffectFollowsTheVolumeUntilItIsStopped)
{
    sounds->Play("Gauge", true);
    StepUntil([&] { return sounds->IsPlaying("Gauge"); });
    StepSeconds(2);
    // With true as second argument the sounding channel keeps its volume of 1; the call without it
    // reaches the loop that is already running.
    sounds->SetVolumeSe(0.5f, true);
    EXPECT_EQ(Channel(0).Volume(), 1);
    sounds->SetVolumeSe(0.5f);
    EXPECT_EQ(Channel(0).Volume(), 0.5f);
    EXPECT_TRUE(sounds->IsPlaying("Gauge"));
    sounds->StopSe();
    EXPECT_EQ(Channels(), "..............");
}

TEST_F(Sounds, AClipDestroyedWithItsSharedBundleIsLoadedAnew)
{
    PlayAndWait("LvUp");
    // Both effects have the same bundle, so unloading Gauge also destroys the clip of LvUp. The
    // next play must notice this and load again.
    sounds->Unload("Gauge");
    EXPECT_FALSE(sounds->IsPlaying("LvUp"));
    PlayAndWait("LvUp");
}

TEST_F(Sounds, AKeyWithoutAClipIsReportedAndHoldsNobodyUp)
{
    // These keys lead to no clip, so each is reported once without a request to the server. Lost
    // does have a row, yet its load must also end, with a fourth report, or whoever waits for it
    // would hang.
    for (const char* key : {"Unheard", "Voice", "Voice_Battle_ale"})
        sounds->Play(key);
    Settle();
    EXPECT_EQ(Service<CrashReports>().reports.size(), 3u);
    EXPECT_THAT(server.Paths(), testing::IsEmpty());

    TaskHandle load = sounds->Run(sounds->CoLoadFromAssetBundle("Lost"));
    StepUntil([&] { return load.HasEnded(); });
    EXPECT_EQ(Service<CrashReports>().reports.size(), 4u);
}

TEST_F(Sounds, AStagingGoesOnWithoutASoundThatCannotBeHad)
{
    server.Fail({.path = "sound/bgm/gania", .times = server::Fault::Always, .damage = server::Damage::Corrupt});
    TaskHandle load = sounds->Run(sounds->CoLoadOrDoWithout("Gania"));
    StepUntil([&] { return load.HasEnded(); });
    server.ForgetRequests();
    // The failed load is remembered, so this play is dropped without asking the server again.
    // After the recovery a new load lifts that, and the key becomes the current music.
    sounds->Play("Gania");
    Settle();
    EXPECT_EQ(sounds->CurrentBgm(), "");
    EXPECT_THAT(server.Paths(), testing::IsEmpty()) << "or its failure would lead to the title";

    server.Recover();
    load = sounds->Run(sounds->CoLoadOrDoWithout("Gania"));
    StepUntil([&] { return load.HasEnded(); });
    sounds->Play("Gania");
    EXPECT_EQ(sounds->CurrentBgm(), "Gania");
}

TEST_F(Sounds, KeysAreSortedIntoKindsAnewWithEachTable)
{
    // Start has already loaded the same table once. The lists must be rebuilt, not extended: four
    // music rows and the built-in MainTheme make indexes 0 to 4, so 5 throws.
    sounds->LoadSoundMasterData();
    EXPECT_EQ(sounds->GetBgm(4), "MainTheme");
    EXPECT_THROW(sounds->GetBgm(5), std::out_of_range);
    EXPECT_EQ(sounds->GetSeSummon(27), "Nido");
    EXPECT_EQ(sounds->GetSeSummon(2), "");
    EXPECT_TRUE(sounds->CheckSe("OK2"));
    EXPECT_FALSE(sounds->CheckSe("Odd"));

    // A catalog without a table derives the names from the key itself: ale and 001 form the
    // bundle, ale and 0001 the asset.
    SoundBundleInfo firstLine = SoundCatalog().Resolve("Voice_Battle_ale_001_0001");
    EXPECT_EQ(firstLine.bundleName + " " + firstLine.assetName, "sound/voice/ale_001 vb_ale_0001");
}

TEST_F(Sounds, APausedFadeGoesOnWhereItStood)
{
    struct : BGM::Conductor {
        float MusicLevel() const override { return 0.4f; }
        float BgmFadeTime() const override { return 2; }
        void OnMusicOver(const std::string&, const AudioSource&) override {}
    } conductor;
    BGM::Player player(conductor, Channel(12), "key");
    auto run = [&](int frames) {
        for (; frames > 0; --frames)
            player.Update();
        return Channel(12).Volume();
    };
    // The fade needs 60 frames to reach 0.4, so 15 give 0.1. The 30 paused frames add nothing, and
    // 15 more give 0.2.
    player.Play(2);
    run(15);
    player.Pause();
    EXPECT_NEAR(run(30), 0.1f, 0.001f);
    player.Play(2);
    EXPECT_NEAR(run(15), 0.2f, 0.001f);

    player.Stop(2);
    run(15);
    player.Stop(1); // shortens the running fade
    // Together 15 and 16 frames make 31, just past the one second now asked for, counted from the
    // first stop.
    run(16);
    EXPECT_TRUE(player.hasFadeOut);
}

} // namespace
} // namespace game
