// The layer on which a screen shows a movie: "Prefab/Movie/MovieManager". Queue the file, play it, and wait for
// `isMovieEnd`. If the player gives up on a failed download, that never comes: the game is on its way to the title.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class ButtonEx;
class MainManager;
class MovieController;

class MovieManager : public Component {
public:
    void Init(bool isShowSkipButton);
    void SetActive(bool flag);
    void AddFile(const std::string& file);
    void AddFile(const std::vector<std::string>& files);

    // Fetches all that is queued and then plays. With a main manager, header, footer and status bar make way, and
    // come back with the home music.
    void Play(const std::string& fileName, Ref<MainManager> mainManager, bool isShowSkipButton, float volume);
    // False when the player gave up.
    TaskOf<bool> CoLoad();

    bool IsPlayFile() const;
    bool isMovieEnd = false;

private:
    void OnUpdate() override;
    void OnPause(bool paused) override;
    Task CoPlay(std::string fileName, bool isShowSkipButton, float volume);
    void OnClose();
    void OnSkip();

    Ref<Object> obj;
    Ref<ButtonEx> closeButton;
    Ref<MovieController> movieController;
    Ref<MainManager> mainManager;
    bool once = false;

    DESCRIBE(MovieManager, (Component), obj, closeButton, movieController, OnSkip)
};

} // namespace game
