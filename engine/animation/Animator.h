// Plays the states of a controller on its object's tree, one state at a time on each layer.
//
// A play applies its first pose inside the call and is current at once; what only the previous state moved goes back.
// A state lasts at least two frames. A missing state is logged once and behaves like an empty one, so that no art can
// leave the player waiting. States written in the template are added to those of `controller`:
//
//     <Animator start="Pulse"><states name="Pulse" length="1" loop="true">
//         <tracks property="Scale" values="1, 1.1, 1" ease="InOutSine"/></states></Animator>
#pragma once

#include "engine/animation/AnimatedValue.h"
#include "engine/scene/Component.h"

namespace engine {

class Animator : public Component {
public:
    // `from` is normalised time: 0 at the start, 1 at the end of the first pass, and running on in a loop.
    void Play(std::string_view state, int layer = Controller::ANY_LAYER, float from = 0);
    void FadeInto(std::string_view state, float seconds, int layer = Controller::ANY_LAYER);
    // The fade lasts that share of the length of the state that is left.
    void FadeIntoOverShare(std::string_view state, float share, int layer = 0);
    // From the normalised time that the other has on the same layer, so that two loops blink in step.
    void PlayInPhaseWith(const Animator& other, std::string_view state, int layer = 0);
    void Seek(float normalizedTime, int layer = 0);
    // Keeps the pose, and the state can still be asked about.
    void Stop();
    // Stops, gives every moved value back and clears the triggers.
    void Rebind();

    // Plays and waits for the end, a stop or another state.
    Task CoPlay(std::string state);

    // A trigger stays set until a transition uses it.
    void SetTrigger(std::string trigger);
    void ResetTrigger(const std::string& trigger);

    std::string_view StateName(int layer = 0) const; // empty before the first play
    float NormalizedTime(int layer = 0) const;
    bool Loops(int layer = 0) const;
    // From normalised time 1 on; always without a controller or while hidden; never for another than the present state.
    bool HasEnded(int layer = 0) const;
    bool HasEnded(std::string_view state, int layer = 0) const;

    const std::shared_ptr<Controller>& GetController() const { return controller; }
    void SetController(std::shared_ptr<Controller> other);
    bool HasParameter(std::string_view parameter) const;
    float LengthOf(std::string_view state) const;

    bool IsMoving() const override;

    float speed = 1; // 0 holds the pose
    bool realTime = false;
    std::string start; // plays whenever the object is shown, in place of the controller's

protected:
    void OnLoad() override;
    void OnEnable() override;
    void OnAnimate() override;

private:
    struct Playback {
        std::string name;
        std::shared_ptr<Controller> controller; // which a hook may replace in the middle of a pose
        const AnimationState* state = nullptr; // null for a missing one
        std::vector<std::pair<const AnimationTrack*, AnimatedValue*>> tracks;
        double seconds = 0, eventsDoneUntil = -1;
        float fadeSeconds = 0;
        int64_t firstFrame = 0;
        bool running = false;

        double Length() const;
    };

    void Begin(std::string_view state, int layer, float from, float fadeSeconds);
    AnimatedValue& ValueFor(Object& target, const AnimationTrack& track);
    void Advance(int layer, double seconds);
    void Pose(const Playback& playback);
    void SendEvents(int layer);
    void FollowTransitions(int layer);
    const Playback* On(int layer) const;

    std::shared_ptr<Controller> controller;
    std::vector<AnimationState> states; // only until the template stands
    std::vector<Playback> layers;
    std::vector<std::unique_ptr<AnimatedValue>> values;
    std::set<std::string> triggers, reportedMissing;
    bool playedWhileHidden = false;
    int posesUnderWay = 0;

    DESCRIBE(Animator, (Component), controller, states, start, speed, realTime)
};

} // namespace engine
