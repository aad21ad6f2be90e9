/*
 * Tests playback from the single source down to the output and the decoder. Most tests step the
 * world frame by frame and compare the source's position, or the peak and the waveform that the
 * mixer recorded. Clicks are found as large steps between neighbouring samples. The tests about
 * sound devices run in a child process with settings of their own and report through its exit
 * code. The last ones feed in damaged files.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioOutput.h"
#include "engine/audio/StreamedVoice.h"
#include "engine/audio/VorbisReader.h"
#include "engine/io/Files.h"
#include "engine/scene/Resources.h"
#include "tests/support/Listening.h"
#include "tests/support/Stage.h"

#include <filesystem>
#include <sys/stat.h>
#include <thread>
#include <unistd.h>

namespace engine {
namespace {

// 44,100 samples a second at thirty frames a second.
constexpr int SAMPLES_IN_FRAME = 1470;

// Ten seconds of an even tone, the file of a sound that is the same wherever it is cut.
Bytes ToneFile()
{
    const std::string path = Files::TemporaryFolder() + "/tone";
    std::string values;
    // Ten times 44,100 samples. At 0.06 radians each, a wave takes about 105 samples, and
    // neighbours differ by at most some 480.
    for (int sample = 0; sample < 441'000; ++sample) {
        const auto value = int16_t(8000 * std::sin(sample * 0.06));
        values.append(reinterpret_cast<const char*>(&value), sizeof value);
    }
    Files::WriteText(path, values);
    // The oggenc tool must be installed. It reads the file as bare 16-bit values in one channel
    // and writes its result beside it.
    EXPECT_EQ(std::system(fmt::format("oggenc --quiet --raw --raw-chan 1 '{}'", path).c_str()), 0);
    return Files::Read(path + ".ogg").value();
}

// A stage with one long and one short sound, and a source that has no clip until a test sets it.
struct Audio : Stage {
    std::shared_ptr<AudioClip> music = Resources::Load<AudioClip>("Sound/Bgm/tm_001");
    std::shared_ptr<AudioClip> tap = Resources::Load<AudioClip>("Sound/Se/se_n006");
    Ref<AudioSource> source = NewObject("Source").Add<AudioSource>();
};

// The game must not be able to tell whether anybody listens.
struct AudioEitherWay : Audio, testing::WithParamInterface<bool> {
    AudioEitherWay()
    {
        // Each test below runs once with the mixer recording and once without, and has to find the
        // same positions.
        if (GetParam())
            Service<Mixer>().StartRecording();
    }
};
INSTANTIATE_TEST_SUITE_P(AudioListened, AudioEitherWay, testing::Bool());

TEST_P(AudioEitherWay, KeepsItsPositionToTheSample)
{
    source->SetClip(music);
    source->Play();
    // Sound must ignore the time scale: 45 frames still play 45 × 1470 = 66,150 samples.
    Clock::SetScale(0);
    Step(45);
    EXPECT_EQ(source->Sample(), 45 * SAMPLES_IN_FRAME);

    source->Pause();
    // Second 10 is sample 441,000. Five frames don't move it, though a paused source still counts
    // as playing.
    source->SetTime(10);
    Step(5);
    EXPECT_TRUE(source->IsPlaying());
    source->Resume();
    Step();
    EXPECT_EQ(source->Sample(), 441'000 + SAMPLES_IN_FRAME);

    // Neither the frame within the pause nor the second spent away moves the sound on.
    World::Get().Pause();
    Step();
    World::Get().Resume(1);
    EXPECT_EQ(source->Sample(), 441'000 + SAMPLES_IN_FRAME);
}

TEST_P(AudioEitherWay, LoopsUntilToldOtherwise)
{
    source->SetClip(tap);
    source->Play();
    source->SetLoops(true);
    Step(60);
    // The position wraps at the end of the clip, so it is what remains of 88,200 samples.
    EXPECT_EQ(source->Sample(), 60 * SAMPLES_IN_FRAME % tap->Format().samples);

    source->SetLoops(false);
    // Far beyond the end, so it is held to the last sample, and the next frame finishes the sound.
    source->SetSample(1'000'000);
    EXPECT_EQ(source->Sample(), tap->Format().samples - 1);
    Step();
    EXPECT_FALSE(source->IsPlaying());
}

TEST_P(AudioEitherWay, PlaysOnceForAsLongAsTheClipIs)
{
    source->PlayOnce(tap);
    // What was started by PlayOnce doesn't depend on the source's clip, so taking that away must
    // not silence it.
    source->SetClip(nullptr);
    // The division rounds down, which leaves a part of a frame to play. The step after it gets
    // past the end.
    Step(int(tap->Format().samples / SAMPLES_IN_FRAME));
    EXPECT_TRUE(source->IsPlaying());
    Step();
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(Audio, IsHeardAtItsVolumeUntilTheClipIsDestroyed)
{
    Service<Mixer>().StartRecording();
    // Plays from a fresh start and gives the loudest value of ten frames. The peak taken before
    // playing is thrown away, so that the fading remains of the last round don't count.
    auto peakAt = [&](float volume) {
        source->Stop();
        Step(); // what was stopped fades for a moment
        TakePeak();
        source->SetVolume(volume);
        source->Play();
        Step(10);
        return TakePeak();
    };
    source->SetClip(music);
    // A volume of 7 has to sound like 1, as half of that peak is what 0.5 must give.
    float full = peakAt(7);
    EXPECT_GT(full, 0.1f);
    EXPECT_NEAR(peakAt(0.5f), full / 2, 0.01f);

    music->Destroy();
    EXPECT_FALSE(source->IsPlaying());
    Step();
    TakePeak();
    EXPECT_EQ(peakAt(1), 0);
}

TEST_F(Audio, AMonoSoundReachesBothSpeakersAsItIs)
{
    std::vector<int16_t> written(tap->Format().samples);
    tap->Open()->Read(written);
    Service<Mixer>().StartRecording();
    source->PlayOnce(tap);
    Step(10);
    // The inner call picks the value furthest from zero but returns it with its sign, hence the
    // outer abs.
    const int peak = std::abs(std::ranges::max(written, {}, [](int value) { return std::abs(value); }));
    EXPECT_NEAR(TakePeak(), float(peak) / 32768, 0.01f);
}

// The largest step between neighbouring values of the left speaker.
int LargestStep(int from, int to)
{
    const std::vector<int16_t>& heard = Service<Mixer>().recording;
    int largest = 0;
    // Left and right alternate, so the left value of a sample is at twice its number. The first
    // sample must be at least 1, since each is compared with the one before.
    for (int sample = from; sample < to; ++sample)
        largest = std::max(largest, std::abs(heard[2 * sample] - heard[2 * sample - 2]));
    return largest;
}

TEST_F(Audio, MusicGoesRoundWithoutGapOrClick)
{
    Service<Mixer>().StartRecording();
    source->SetClip(music);
    source->SetLoops(true);
    // Two frames before the end, so the jump back to the start lies 2940 samples into the
    // recording.
    source->SetSample(music->Format().samples - 2 * SAMPLES_IN_FRAME);
    source->Play();
    Step(4);

    constexpr int SEAM = 2 * SAMPLES_IN_FRAME;
    // The waveform itself gives the measure: the steps across the seam may be at most twice those
    // shortly before it. The check after it makes sure that the music really goes on, as silence
    // would pass the first.
    EXPECT_LE(LargestStep(SEAM - 4, SEAM + 4), 2 * LargestStep(SEAM - 1000, SEAM - 4));
    EXPECT_GT(LargestStep(SEAM + 4, SEAM + 100), 10);
}

TEST_F(Audio, ASoundThatStartsInItsMidstBeginsSoftly)
{
    Service<Mixer>().StartRecording();
    source->SetClip(music);
    // Twenty places spread over the music, so that the waveform is met at many different heights.
    for (int jump = 1; jump <= 20; ++jump) {
        source->Stop();
        Step(); // what was stopped fades for a moment
        Service<Mixer>().recording.clear();
        source->SetSample(jump * 10'007);
        source->Play();
        Step();
        // Sixty samples are 1.4 milliseconds, enough to reach past the delay into the first sound.
        constexpr int ONSET = 60; // the mixer answers a millisecond late
        EXPECT_LE(LargestStep(1, ONSET), 200) << jump;
    }
}

TEST_F(Audio, ASoundThatIsCutOffEndsSoftly)
{
    Service<Mixer>().StartRecording();
    const auto tone = std::make_shared<AudioClip>(ToneFile());
    source->SetClip(tone);
    // The three ways to end a sound early: a stop, a pause and a jump to its end.
    const std::function<void()> cuts[] = {
        [&] { source->Stop(); }, [&] { source->Pause(); }, [&] { source->SetSample(tone->Format().samples); }};
    for (size_t cut = 0; cut < std::size(cuts); ++cut) {
        for (int jump = 1; jump <= 20; ++jump) {
            source->Stop();
            source->SetSample(jump * 10'007);
            source->Play();
            Step();
            // From here the recording holds one frame of undisturbed tone and then the frame after
            // the cut. As the tone is even, the first frame sets the limit for the second.
            Service<Mixer>().recording.clear();
            Step();
            cuts[cut]();
            Step();
            EXPECT_LE(LargestStep(SAMPLES_IN_FRAME, 2 * SAMPLES_IN_FRAME), 2 * LargestStep(1, SAMPLES_IN_FRAME))
                << cut << " at " << jump;
        }
    }
}

// The sound card mixes at its own pace, and a slow phone steps several frames in between.
TEST_F(Audio, ASoundEndsSoftlyThoughFramesComeInABurst)
{
    const AudioClip tone(ToneFile());
    const auto output = std::make_shared<AudioOutput>(AudioOutput::Kind::Loopback);
    std::vector<int16_t>& heard = Service<Mixer>().recording;
    // Two channels for two frames. The mixer's buffer is borrowed because LargestStep reads from
    // it.
    heard.resize(size_t{2} * 2 * SAMPLES_IN_FRAME);
    for (int jump = 1; jump <= 20; ++jump) {
        auto voice = std::make_unique<StreamedVoice>(output, tone.Open(), Voice::Setup{.firstSample = jump * 10'007});
        output->Render(std::span(heard).first(heard.size() / 2));
        // The voice goes while it is still sounding, and the output is tidied four times before it
        // mixes again. The fade must survive that, or the second half would begin with a click.
        voice.reset();
        for (int frame = 0; frame < 4; ++frame)
            output->Tidy();
        output->Render(std::span(heard).last(heard.size() / 2));
        EXPECT_LE(LargestStep(SAMPLES_IN_FRAME, 2 * SAMPLES_IN_FRAME), 2 * LargestStep(1, SAMPLES_IN_FRAME)) << jump;
    }
}

// Nobody has asked since whether it still plays.
TEST_F(Audio, ASoundThatEndsBeforeAPauseIsNotHeardAgainAfterIt)
{
    const auto output = std::make_shared<AudioOutput>(AudioOutput::Kind::Loopback);
    std::vector<int16_t>& heard = Service<Mixer>().recording;
    heard.resize(size_t{2} * 2 * SAMPLES_IN_FRAME);
    const int64_t end = music->Format().samples;
    // Only one frame is left to play, while the buffer takes two, so the sound ends within the
    // first rendering.
    StreamedVoice voice(output, music->Open(), {.firstSample = end - SAMPLES_IN_FRAME});
    output->Render(heard);
    EXPECT_GT(TakePeak(), 0.01f);
    EXPECT_EQ(voice.Position(), end);

    // Nothing that was queued may start anew when the pause is lifted.
    voice.SetPaused(true);
    voice.SetPaused(false);
    heard.resize(size_t{2} * 2 * SAMPLES_IN_FRAME);
    output->Render(heard);
    EXPECT_EQ(TakePeak(), 0);
    EXPECT_TRUE(voice.HasEnded());
}

bool HoldsSound(const std::string& file)
{
    constexpr int HEADER = 100;
    const Bytes bytes = Files::Read(file).value_or(Bytes());
    // Silence is written as zeros, so more than a hundred other bytes can't come from the header
    // alone. A file that isn't there holds no sound.
    return std::ssize(bytes) - std::ranges::count(bytes, 0) > HEADER;
}

// OpenAL reads its settings once a process, so this one needs its own.
TEST_F(Audio, SoundsKeepTheirTimeWithoutADeviceAndAreHeardAgainOnTheNext)
{
    const std::string settings = Files::TemporaryFolder() + "/alsoft.conf";
    const std::string device = Files::TemporaryFolder() + "/device";
    // This style starts the test program afresh for the child instead of only forking, so that no
    // library has read its settings yet.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    // Every write to /dev/full fails, which loses the device in the middle of the music, and the
    // folder in its place prevents a new one. The position must then follow the frames alone: 45
    // of them, or exit code 1. Once the folder is gone a file can be opened again. Code 2 means
    // that the position fell behind, and code 3 that no sound reached the file within ten seconds
    // of waiting.
    EXPECT_EXIT(
        {
            Files::WriteText(settings, "drivers = wave\n[wave]\nfile = " + device + "\n");
            setenv("ALSOFT_CONF", settings.c_str(), true);
            std::filesystem::create_symlink("/dev/full", device);
            Service<Mixer>().OpenSpeakers();
            Step();
            source->SetClip(music);
            source->Play();
            std::this_thread::sleep_for(std::chrono::milliseconds(500));
            source->Pause();
            source->Resume();
            Files::Delete(device);
            Files::MakeFolder(device); // so that none can be opened
            Step(45);
            if (source->Sample() != 45 * SAMPLES_IN_FRAME)
                std::_Exit(1);

            source->Play();
            Files::DeleteTree(device);
            Step(90);
            if (source->Sample() < 45 * SAMPLES_IN_FRAME)
                std::_Exit(2);
            for (int wait = 0; wait < 1000 && !HoldsSound(device); ++wait)
                std::this_thread::sleep_for(std::chrono::milliseconds(10));
            std::_Exit(HoldsSound(device) ? 0 : 3);
        },
        testing::ExitedWithCode(0), "");
}

// The driver's settings name a sound server only while it runs. This one plays to nowhere.
TEST_F(Audio, ASoundServerThatStartsLaterIsFound)
{
    const std::string settings = Files::TemporaryFolder() + "/asound.conf";
    const std::string server = Files::TemporaryFolder() + "/server.conf";
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    // The settings load a second file and ignore its absence, so the first opening finds no
    // default device. Writing that file adds one that discards its sound, and the next opening in
    // the same process must notice. Should either hang, the alarm kills the child after twenty
    // seconds, which doesn't count as exit code 0.
    EXPECT_EXIT(
        {
            alarm(20);
            Files::WriteText(settings, "@hooks [ { func load files [ '" + server + "' ] errors false } ]");
            setenv("ALSA_CONFIG_PATH", settings.c_str(), true);
            setenv("ALSOFT_DRIVERS", "alsa", true);
            const bool wasThere = AudioOutput::OpenSoundCard().Take() != nullptr;
            Files::WriteText(server, "pcm.default.type null");
            const bool isThere = AudioOutput::OpenSoundCard().Take() != nullptr;
            std::_Exit(!wasThere && isThere ? 0 : 1);
        },
        testing::ExitedWithCode(0), "");
}

// A pipe that nobody reads holds up whoever opens it to write.
TEST_F(Audio, ASoundServerThatDoesNotAnswerHoldsUpNeitherStartNorEnd)
{
    const std::string settings = Files::TemporaryFolder() + "/alsoft.conf";
    const std::string device = Files::TemporaryFolder() + "/device";
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    // Both the 45 frames and the change to a new world have to get by without the device. If
    // either waits for the pipe, the alarm ends the child and the test fails. The position must
    // also be exact, though nothing was heard.
    EXPECT_EXIT(
        {
            alarm(20);
            Files::WriteText(settings, "drivers = wave\n[wave]\nfile = " + device + "\n");
            setenv("ALSOFT_CONF", settings.c_str(), true);
            mkfifo(device.c_str(), 0600);
            Service<Mixer>().OpenSpeakers();
            source->SetClip(music);
            source->Play();
            Step(45);
            const bool isOnTime = source->Sample() == 45 * SAMPLES_IN_FRAME;
            NewWorld();
            std::_Exit(isOnTime ? 0 : 1);
        },
        testing::ExitedWithCode(0), "");
}

TEST_F(Audio, GoesOnAfterAFrameLongerThanItsQueue)
{
    Service<Mixer>().StartRecording();
    source->SetClip(music);
    source->Play();
    // Three seconds in a single step. The peak taken next is dropped, so only what the later
    // frames play is judged.
    World::Get().Step(3);
    TakePeak();
    Step(3);
    EXPECT_GT(TakePeak(), 0.05f);
}

TEST_F(Audio, DamagedFilesAreRefusedOrEndEarly)
{
    Bytes file = *Resources::ReadFile("Sound/Se/se_n006.ogg");
    // The first 2000 bytes are too little to load at all, which gives null and one error with the
    // name.
    Resources::AddFile("cut.ogg", AsText(file).substr(0, 2000));
    EXPECT_FALSE(Resources::Load<AudioClip>("cut"));
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("cut")));

    file = ToneFile();
    // Here the beginning is whole, so the clip loads and the damage is met only while playing. The
    // source then has to stop by itself rather than hang.
    std::fill_n(file.begin() + std::ssize(file) / 2, 1000, 0xff);
    Service<Mixer>().StartRecording();
    source->SetClip(std::make_shared<AudioClip>(file));
    source->Play();
    EXPECT_TRUE(StepUntil([&] { return !source->IsPlaying(); }, 9));
}

// The second page holds the codebooks. Its checksum is made good again, so only the decoder can notice.
Bytes WithDamagedCodebooks(Bytes file, size_t offset)
{
    constexpr size_t CHECKSUM = 22;
    // The search starts at 4 to skip the mark of the first page. The second page ends where the
    // third begins.
    const size_t page = AsText(file).find("OggS", 4), end = AsText(file).find("OggS", page + 4);
    file.at(page + offset) ^= 0x04;
    // The checksum is reckoned with its own four bytes at zero.
    std::fill_n(&file[page + CHECKSUM], 4, 0);
    uint32_t sum = 0;
    for (size_t at = page; at < end; ++at) {
        // This is the checksum of Ogg: highest bit first, starting from 0 and without a final
        // inversion, unlike the usual CRC-32.
        sum ^= uint32_t(file[at]) << 24;
        for (int bit = 0; bit < 8; ++bit)
            sum = (sum << 1) ^ (sum >> 31 ? 0x04C11DB7 : 0);
    }
    std::memcpy(&file[page + CHECKSUM], &sum, sizeof sum);
    return file;
}

TEST_F(Audio, ASoundWhoseCodebooksAreDamagedIsRefused)
{
    const Bytes sound = *Resources::ReadFile("Sound/Se/se_n006.ogg");
    int refusedLate = 0;
    // Flips one bit at each of 250 places. Some damage may be noticed on opening and some may do
    // no harm.
    for (size_t offset = 150; offset < 400; ++offset) {
        try {
            VorbisReader reader(std::make_shared<Bytes>(WithDamagedCodebooks(sound, offset)));
            std::array<int16_t, 512> values;
            // Opening alone doesn't decode any sound, so the reader is also made to seek and read.
            reader.Seek(0);
            reader.Read(values);
        } catch (const Error& error) {
            // Only refusals by the decoder itself are counted, and one is enough to show that this
            // path is reached.
            refusedLate += std::string_view(error.what()) == "the sound cannot be decoded";
        }
    }
    EXPECT_GT(refusedLate, 0);
}

} // namespace
} // namespace engine
