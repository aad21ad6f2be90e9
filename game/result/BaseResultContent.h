// One thing that a result shows, such as the booty or the gold. Its `SetParam` fills it; its staging is one task, which
// the result starts when its turn has come.
//
// A staging waits only through this class. So it stands still while another content has a window over the screen, and
// after a tap none of its waits takes time: it then runs through to the very end that it would have reached anyway.
#pragma once

#include "engine/scene/Object.h"
#include "game/core/tasks/AnimatorWrapper.h"

namespace game {

class MainManager;
class ResultBase;
class SoundManager;

class BaseResultContent : public Component {
public:
    enum class StagingState {
        WAIT,
        PLAY,
        ENGULF_PAUSE, // it has a window over the screen
        SKIP,
        EXIT,
    };

    StagingState StateStaging() const { return stateStaging; }

    void Rewind(); // hidden, and waiting for its turn
    void StartStaging();
    void Stop();
    bool Skip(); // tells whether there was anything to skip
    // It has nothing to show this time, and takes no turn.
    void SetNotParam() { isLeftOut = true; }
    bool IsLeftOut() const { return isLeftOut; }

    bool IsMoving() const override;

protected:
    // A sound that loops for as long as this exists.
    class LoopingSound {
    public:
        explicit LoopingSound(std::string key);
        LoopingSound(const LoopingSound&) = delete;
        ~LoopingSound();

    private:
        Ref<SoundManager> sounds;
        std::string key;
    };

    // By default it just stands for a moment.
    virtual Task CoStaging();

    bool IsSkipped() const { return stateStaging == StagingState::SKIP; }
    Task CoDelay(float seconds);
    Task CoDelay() { return CoDelay(stagingDelay); }
    Task CoWaitFor(Ref<AnimatorWrapper> animation, float normalizedTime = 1);
    // Calls `step` once a frame, to that sound, until it answers false.
    Task CoCount(std::string sound, std::function<bool()> step);
    // Runs `window` when no other content has one, and holds those until it has ended. A tap made before is then spent.
    Task CoEngulf(Task window);
    void NoteParam() { isLeftOut = false; }

    MainManager& Manager() const;

    Ref<Object> obj;
    Ref<AnimatorWrapper> animWrapper;

private:
    ResultBase& Result() const;
    Task CoRun();
    Task CoStandStill();

    std::string nameMoveInAnim = "MoveLeft";
    float stagingDelay = 0.5f;

    StagingState stateStaging = StagingState::WAIT;
    bool isLeftOut = false;
    TaskHandle staging;

    DESCRIBE(BaseResultContent, (Component), obj, animWrapper, nameMoveInAnim, stagingDelay)
};

} // namespace game
