#include "engine/video/VideoPlayer.h"

#include "engine/audio/Mixer.h"
#include "engine/base/Clock.h"
#include "engine/base/Service.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Texture.h"
#include "engine/ui/TextureImage.h"
#include "engine/video/PictureReader.h"
#include "engine/video/SoundtrackReader.h"
#include "engine/video/Track.h"

namespace engine {

REGISTER(VideoPlayer)

VideoPlayer::VideoPlayer() = default;
VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Load(const std::string& newAddress)
{
    Unload();
    address = newAddress;
    state = State::Loading;
}

void VideoPlayer::Unload()
{
    state = State::Empty;
    position = 0;
    pictures.reset();
    voice.reset();
    texture.reset();
}

void VideoPlayer::Step()
{
    if (state == State::Loading)
        return Open();
    if (state != State::Playing)
        return;

    position += Clock::RealDelta();
    if (!Try([this] { ShowDuePicture(); }))
        return Fail(CannotDecode);
    if (position >= pictures->Duration()) {
        Stop();
        onEnd();
    }
}

void VideoPlayer::Open()
{
    constexpr std::string_view scheme = "file://";
    if (!address.starts_with(scheme))
        return Fail(NotALocalFile);
    try {
        std::string file = address.substr(scheme.size());
        pictures = std::make_unique<PictureReader>(Track::Open(file, Track::Kind::Picture));
        ShowDuePicture();
        OpenSound(file);
    } catch (const std::exception& error) {
        Log::Error("{} cannot be played: {}", address, error.what());
        return Fail(CannotDecode);
    }
    state = State::Still;
    if (autoPlay)
        Play();
    onReady();
}

void VideoPlayer::OpenSound(const std::string& file)
{
    std::unique_ptr<Track> track = Track::Open(file, Track::Kind::Sound);
    if (!track)
        return;
    auto reader = std::make_unique<SoundtrackReader>(std::move(track));
    SoundFormat format = reader->format;
    soundRate = format.rate;
    voice = Service<Mixer>().Start(format, [&] { return std::move(reader); }, {.volume = volume, .paused = true});
}

void VideoPlayer::ShowDuePicture()
{
    if (!pictures->AdvanceTo(position))
        return;
    Bitmap bitmap;
    pictures->Convert(bitmap);
    if (texture)
        texture->SetPixels(std::move(bitmap));
    else
        texture = Texture::FromPixels(address, std::move(bitmap));
    if (image)
        image->texture = texture;
}

void VideoPlayer::Fail(Failure failure)
{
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
    Seek(0);
}

void VideoPlayer::Seek(float seconds)
{
    if (!pictures)
        return;
    position = std::clamp<double>(seconds, 0, pictures->Duration());
    pictures->Seek(position);
    if (voice)
        voice->Seek(std::llround(position * soundRate));
}

void VideoPlayer::SetVolume(float wanted)
{
    volume = wanted;
    if (voice)
        voice->SetVolume(volume);
}

} // namespace engine
