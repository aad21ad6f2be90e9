/*
 * Plays a real movie file on a stage and checks picture, sound, position and the calls the player
 * makes. Those calls are written to the trace as words, so their order and number can be compared.
 * The player is stepped by hand, apart from the stage, which lets a test hold back the picture
 * while the sound goes on.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Texture.h"
#include "engine/io/Files.h"
#include "engine/ui/TextureImage.h"
#include "tests/support/Listening.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

using namespace std::string_literals;

struct Video : Stage {
    Video()
    {
        player->image = player->Host().Add<TextureImage>();
        player->onReady.Add([this] { trace += "ready "; });
        player->onEnd.Add([this] { trace += "end "; });
        player->onError.Add([this](int code, int) { trace += fmt::format("error{} ", code); });
    }

    void Watch(int frames)
    {
        for (; frames > 0; --frames) {
            player->Step();
            Step();
        }
    }

    // Load itself may not call back; the answer has to come in a later step, whether it is ready
    // or an error.
    void LoadAndAwaitAnswer(const std::string& address)
    {
        const std::string before = trace;
        player->Load(address);
        EXPECT_EQ(trace, before);
        StepUntil([&] {
            player->Step();
            return trace != before;
        });
    }

    std::array<uint8_t, 4> MoonPixel() const { return player->image->texture->Pixels().At(140, 220); }

    std::string opening = Files::PackagedFolder() + "/host/ab/v1/movie/opening.mp4";
    Ref<VideoPlayer> player = NewObject("Player").Add<VideoPlayer>();
};

TEST_F(Video, PlaysPictureAndSoundToTheEnd)
{
    Service<Mixer>().StartRecording();
    // This file doesn't exist, but the next Load takes its place before it can fail, so no error
    // may reach the trace.
    player->Load("file:///replaced-before-it-is-open.mp4");
    LoadAndAwaitAnswer("file://" + opening);
    EXPECT_EQ(trace, "ready ");
    EXPECT_LT(MoonPixel()[0], 30); // it fades in from the dark

    player->Seek(4.5f);
    Watch(5);
    EXPECT_GT(MoonPixel()[0], 200);
    EXPECT_GT(TakePeak(), 0.05f);

    player->Pause();
    Watch(2); // it fades for a moment
    // Throws away the peak of the fade, so that the next one covers only the silent frames.
    TakePeak();
    Watch(60);
    // Five frames after 4.5 make a sixth of a second, 4.667, and the pause adds nothing.
    EXPECT_NEAR(player->Position(), 4.667f, 0.01f);
    EXPECT_EQ(TakePeak(), 0);

    player->Play();
    // Only the stage is stepped, not the player. The 20 frames must count all the same, or the end
    // would not come within the 28 watched ones.
    Step(20); // the sound goes on alone, and the picture follows it
    Watch(18);
    EXPECT_EQ(trace, "ready ");
    Watch(10);
    EXPECT_EQ(trace, "ready end ");
}

TEST_F(Video, TellsOfWhatItCannotPlay)
{
    std::string cut = Files::TemporaryFolder() + "/cut.mp4", list = Files::TemporaryFolder() + "/list.mp4";
    Files::WriteText(cut, Files::ReadText(opening)->substr(0, 50'000));
    // A playlist under a movie's name. The file it points to is there and whole, yet it must be
    // refused.
    Files::WriteText(list, "ffconcat version 1.0\nfile whole.mp4\n");
    Files::Write(Files::TemporaryFolder() + "/whole.mp4", *Files::Read(opening));
    for (std::string address : {"http://127.0.0.1/a.mp4"s, "file:///missing.mp4"s, "file://" + cut, "file://" + list})
        LoadAndAwaitAnswer(address);
    EXPECT_EQ(trace, "error1 error2 error2 error2 ");
    // Four refusals are told to the caller, but only three are logged.
    EXPECT_EQ(TakeErrors().size(), 3u);
}

} // namespace
} // namespace engine
