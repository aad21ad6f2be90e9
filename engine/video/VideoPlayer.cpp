/*
 * Plays a local movie into a texture, with its sound in the mixer. Load hands the slow opening to
 * a worker; Step, called regularly, takes over the result and later advances the position and
 * shows the picture that is due. The state goes from Empty through Loading to Still, and between
 * Still and Playing from then on; Unload and any failure lead back to Empty. The sound keeps its
 * own time, and the picture catches up with it.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/audio/Mixer.h"
#include "engine/base/Clock.h"
#include "engine/base/Service.h"
#include "engine/base/Workers.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Surface.h"
#include "engine/graphics/Texture.h"
#include "engine/ui/TextureImage.h"
#include "engine/video/PictureReader.h"
#include "engine/video/SoundtrackReader.h"
#include "engine/video/Track.h"

namespace engine {

REGISTER(VideoPlayer)

constexpr std::string_view FILE_SCHEME = "file://";
// In seconds: how far one Step may catch up with the sound.
constexpr double LONGEST_STEP = 0.1;

// Starting the decoders takes several frames' time, so a worker does it.
struct VideoPlayer::Opening {
    void Open(const std::string& address)
    {
        // Leaves the result empty; TakeOpened tests the address again and reports the failure.
        if (!address.starts_with(FILE_SCHEME))
            return;
        const std::string file = address.substr(FILE_SCHEME.size());
        try {
            // A movie without pictures raises here, while one without sound is accepted below.
            pictures = std::make_unique<PictureReader>(Track::Open(file, Track::Kind::Picture));
            if (pictures->AdvanceTo(0))
                pictures->Convert(firstPicture.emplace());
            if (std::unique_ptr<Track> track = Track::Open(file, Track::Kind::Sound))
                sound = std::make_unique<SoundtrackReader>(std::move(track));
        } catch (const std::exception& failure) {
            // Kept as text, so that TakeOpened can report it from Step.
            error = failure.what();
        }
    }

    std::unique_ptr<PictureReader> pictures;
    std::optional<Bitmap> firstPicture;
    std::unique_ptr<SoundtrackReader> sound;
    std::string error;
    bool isDone = false; // until then the rest is the worker's
};

VideoPlayer::VideoPlayer() = default;
VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Load(const std::string& newAddress)
{
    Unload();
    address = newAddress;
    state = State::Loading;
    opening = std::make_shared<Opening>();
    // The job shares ownership of the result, so Unload may let go of it while the worker still
    // writes; it is then never taken over.
    RunInBackground([job = opening, from = address] { job->Open(from); }, [job = opening] { job->isDone = true; },
        LoadPriority::High);
}

void VideoPlayer::Unload()
{
    state = State::Empty;
    position = 0;
    opening.reset();
    pictures.reset();
    voice.reset();
    texture.reset();
    if (surround)
        surround->texture.reset();
}

void VideoPlayer::Step()
{
    if (state == State::Loading)
        return TakeOpened();
    if (state != State::Playing)
        return;

    // The sound goes on while the game stalls. The picture follows it, a few frames at a time.
    const double ahead = voice ? double(voice->Position()) / soundRate - position : 0;
    // With a frame of 0.016 seconds, sound that is 0.5 ahead gives a step of 0.1, and sound that
    // is behind gives 0.016: the picture does not wait for it.
    position += std::max<double>(Clock::RealDelta(), std::min(ahead, LONGEST_STEP));
    // Fail destroys the reader, so nothing below may run after it.
    if (!Try([this] { ShowDuePicture(); }))
        return Fail(CannotDecode);
    if (position >= pictures->Duration()) {
        // Stopped and rewound before the event, so a listener can call Play to repeat the movie.
        Stop();
        onEnd();
    }
}

void VideoPlayer::TakeOpened()
{
    if (!opening->isDone)
        return;
    const std::shared_ptr<Opening> opened = std::exchange(opening, nullptr);
    if (!address.starts_with(FILE_SCHEME))
        return Fail(NotALocalFile);
    if (!opened->error.empty()) {
        Log::Error("{} cannot be played: {}", address, opened->error);
        return Fail(CannotDecode);
    }
    pictures = std::move(opened->pictures);
    if (opened->firstPicture)
        Show(std::move(*opened->firstPicture));
    if (opened->sound)
        StartSound(std::move(opened->sound));
    // Must come before Play, which does nothing in other states. With autoPlay, onReady finds the
    // movie already playing.
    state = State::Still;
    if (autoPlay)
        Play();
    onReady();
}

void VideoPlayer::StartSound(std::unique_ptr<SoundtrackReader> reader)
{
    SoundFormat format = reader->format;
    soundRate = format.rate;
    // The reader is captured by reference, so Start has to call the function before it returns.
    // The sound begins paused, and Play releases it.
    voice = Service<Mixer>().Start(format, [&] { return std::move(reader); }, {.volume = volume, .paused = true});
}

void VideoPlayer::ShowDuePicture()
{
    if (!pictures->AdvanceTo(position))
        return;
    // Into the pixels of the last picture, whose pages are in memory already.
    Bitmap bitmap = texture ? std::exchange(texture->GetSurface().bitmap, {}) : Bitmap();
    // The texture's surface has no pixels until Show gives them back. If converting raises, Step
    // unloads the texture.
    pictures->Convert(bitmap);
    Show(std::move(bitmap));
}

void VideoPlayer::Show(Bitmap bitmap)
{
    // Later pictures go into the same texture. It is assigned each time, so an image set in the
    // meantime gets it with the next picture.
    if (texture)
        texture->SetPixels(std::move(bitmap));
    else
        texture = Texture::FromPixels(address, std::move(bitmap));
    if (image)
        image->texture = texture;
    if (surround)
        surround->texture = texture;
}

void VideoPlayer::Fail(Failure failure)
{
    // Unloaded first, so a listener of onError can start another Load that stays in force.
    Unload();
    onError(failure, 0);
}

void VideoPlayer::Play()
{
    if (state != State::Still)
        return;
    state = State::Playing;
    if (voice)
        voice->SetPaused(false);
}

void VideoPlayer::Pause()
{
    if (state != State::Playing)
        return;
    state = State::Still;
    if (voice)
        voice->SetPaused(true);
}

void VideoPlayer::Stop()
{
    Pause();
    // The last picture stays on view, since Seek draws nothing and pictures are shown only while
    // playing.
    Seek(0);
}

void VideoPlayer::Seek(float seconds)
{
    if (!pictures)
        return;
    // Picture and sound must move together: at 2.5 seconds and a rate of 48000, the sound goes to
    // sample 120000.
    position = std::clamp<double>(seconds, 0, pictures->Duration());
    pictures->Seek(position);
    if (voice)
        voice->Seek(std::llround(position * soundRate));
}

void VideoPlayer::SetVolume(float wanted)
{
    // Remembered even without a sound, because StartSound begins with this volume.
    volume = wanted;
    if (voice)
        voice->SetVolume(volume);
}

} // namespace engine
