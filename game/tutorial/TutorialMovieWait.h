// The screen on which the player starts the tutorial's movie, and may skip it. A movie that cannot be fetched or played
// counts as ended.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Group;
}

namespace game {

class ButtonEx;
class MovieController;

class TutorialMovieWait : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("TutorialMovieWait");

    void Open(Callback<> onComplete);
    void Release();

private:
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnClickStart();
    void OnClickSkip();
    Task CoLoadAndPlay();
    void Complete();

    Ref<Object> obj, checkObject, movieObject;
    Ref<ButtonEx> closeButton, changeButton; // skip, and start
    Ref<Group> canvasGroup;
    Ref<MovieController> movieController;
    Callback<> onComplete;

    DESCRIBE(TutorialMovieWait, (Component), obj, checkObject, movieObject, closeButton, changeButton, canvasGroup,
        movieController, OnClickStart, OnClickSkip)
};

} // namespace game
