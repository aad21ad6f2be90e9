// Plays a local movie file into a texture image, with its sound. Its owner calls Step once a frame, and all events
// come from there. Movies run on real time.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace engine {

struct Bitmap;
class PictureReader;
class SoundtrackReader;
class Texture;
class TextureImage;
class Voice;

class VideoPlayer : public Component {
public:
    // The first number of `onError`; the second is 0.
    enum Failure { NotALocalFile = 1, CannotDecode };

    VideoPlayer();
    ~VideoPlayer() override;

    // Takes a "file://" address. A later step answers with `onReady` or `onError`.
    void Load(const std::string& address);
    void Unload();
    void Step();

    // Starts a movie that is ready or stopped, and lets a paused one go on.
    void Play();
    void Pause();
    // Goes back to the beginning, without `onEnd`.
    void Stop();
    bool IsPlaying() const { return state == State::Playing; }

    float Position() const { return float(position); } // in seconds
    void Seek(float seconds);
    void SetVolume(float volume);

    Ref<TextureImage> image;
    OptionalRef<TextureImage> surround; // behind it: the same, for what another screen's shape leaves bare
    bool autoPlay = true;
    Event<> onReady, onEnd;
    Event<int, int> onError;

private:
    enum class State { Empty, Loading, Still, Playing };
    struct Opening;

    void OnDisable() override { Pause(); }
    void TakeOpened();
    void StartSound(std::unique_ptr<SoundtrackReader> reader);
    void Show(Bitmap bitmap);
    void ShowDuePicture();
    void Fail(Failure failure);

    State state = State::Empty;
    std::string address;
    double position = 0;
    float volume = 1;
    std::shared_ptr<Opening> opening;
    std::unique_ptr<PictureReader> pictures;
    std::shared_ptr<Voice> voice;
    int soundRate = 0;
    std::shared_ptr<Texture> texture;

    DESCRIBE(VideoPlayer, (Component), image, surround, autoPlay)
};

} // namespace engine
