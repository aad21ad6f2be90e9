// Fetches movies through the file cache, one after the other behind the progress bar, and plays one of them.
// Its owner passes on the frames and the application's pauses.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

#include <deque>

namespace engine {
class TextureImage;
class VideoPlayer;
} // namespace engine

namespace game {

class MovieController : public Component {
public:
    enum class NetworkAccess { Ready, Loading, Success, Failed };

    // Unless `isPlay`, also forgets that a fetch has ended.
    void Init(bool isPlay);
    void Add(const std::string& file);
    void Add(const std::vector<std::string>& files);
    // Fetches the queue, with `file` added unless it is empty. After a failure it asks the player and ends; the outcome
    // is known once `isLoadFile` is set.
    Task CoGetMovieFile(std::string file);

    // `onComplete` is called however the movie ends: at once if there is no usable copy of it.
    void Play(const std::string& file, Callback<> onComplete, float volume);
    void Skip();

    void UpdateMe();
    void OnApplicationPauseMe(bool paused);

    bool asksToRetry = true; // else a failed fetch just ends
    NetworkAccess access = NetworkAccess::Ready;
    bool isLoadFile = false;
    float progress = 0; // of the fetch, from 0 to 1
    bool isPlayed = false; // the movie has started, or was given up

private:
    TaskOf<bool> CoFetchQueue();
    Task CoReportProgress(float before, float fullScale);
    void SetProgress(float min, float max, float value);
    void AskToRetry();

    void OnReady();
    void OnEnd();
    void OnVideoError();
    void GiveUp();
    void Complete();
    void WaitResume();

    Ref<VideoPlayer> media;
    Ref<TextureImage> movieImage;
    Callback<> onFinishMovie;
    std::deque<std::string> waitList;
    bool isOnce = false;
    float volume = 1;

    float seek = 0; // where the application was paused
    float resumeTime = 0; // seconds since it came back
    bool isPause = false, isResume = false;

    DESCRIBE(MovieController, (Component), media, movieImage, asksToRetry)
};

} // namespace game
