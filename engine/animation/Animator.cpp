/*
 * Runs one Playback per layer and moves properties through shared AnimatedValues. Begin looks up a
 * state and its targets, replaces the layer's playback, restores what only the old one moved and
 * poses at once. From then on OnAnimate calls Advance, which adds the time, poses, sends the
 * events passed and follows the first transition due, in that order. Poses, events and restores
 * can run code that plays something else, so these steps work on copies or look the layer up
 * again.
 */
#include "engine/animation/Animator.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"

namespace engine {

REGISTER(Animator)

namespace {

constexpr double SHORTEST_STATE = 2 * Clock::FRAME_SECONDS;
constexpr int MAX_LAYERS = 8;

} // namespace

double Animator::Playback::Length() const
{
    return std::max<double>(state ? state->length : 0, SHORTEST_STATE);
}

void Animator::Play(std::string_view state, int layer, float from)
{
    Begin(state, layer, from, 0);
}

void Animator::FadeInto(std::string_view state, float seconds, int layer)
{
    // Has to come before Begin, whose first pose at weight 0 already writes the value that the
    // fade starts from.
    for (const auto& value : values)
        value->BeginFade();
    Begin(state, layer, 0, seconds);
}

void Animator::FadeIntoOverShare(std::string_view state, float share, int layer)
{
    FadeInto(state, On(layer) ? share * static_cast<float>(On(layer)->Length()) : 0, layer);
}

void Animator::PlayInPhaseWith(const Animator& other, std::string_view state, int layer)
{
    Play(state, layer, other.NormalizedTime(layer));
    if (On(layer) && other.On(layer)) // the other may or may not move on in this frame
        layers[layer].firstFrame = other.On(layer)->firstFrame;
}

void Animator::Seek(float normalizedTime, int layer)
{
    // Starts the state anew, so a stopped one runs again and a fade is cut short. Begin copies the
    // name before it replaces the layer that this view points into.
    if (On(layer))
        Play(StateName(layer), layer, normalizedTime);
}

void Animator::Stop()
{
    for (Playback& playback : layers)
        playback.running = false;
}

void Animator::Rebind()
{
    layers.clear();
    triggers.clear();
    // Goes by index, since restoring Active may show an object, and its hooks may play something
    // that adds to `values`.
    for (size_t i = 0; i < values.size(); ++i)
        values[i]->Restore();
}

Task Animator::CoPlay(std::string state)
{
    Play(state, 0);
    // The layer exists by the time `running` is read, since HasEnded is already true without one.
    co_await Until([&] { return StateName() != state || HasEnded() || !layers[0].running; });
}

void Animator::SetTrigger(std::string trigger)
{
    triggers.insert(std::move(trigger));
}

void Animator::ResetTrigger(const std::string& trigger)
{
    triggers.erase(trigger);
}

const Animator::Playback* Animator::On(int layer) const
{
    // A layer without a name was only made to reach a higher one.
    return layer >= 0 && layer < std::ssize(layers) && !layers[layer].name.empty() ? &layers[layer] : nullptr;
}

std::string_view Animator::StateName(int layer) const
{
    return On(layer) ? std::string_view(On(layer)->name) : std::string_view();
}

float Animator::NormalizedTime(int layer) const
{
    const Playback* playback = On(layer);
    if (!playback)
        return 0;
    const double length = playback->Length();
    return std::abs(playback->seconds - length) < Clock::TOLERANCE ? 1 : static_cast<float>(playback->seconds / length);
}

bool Animator::Loops(int layer) const
{
    return On(layer) && On(layer)->state && On(layer)->state->loop;
}

bool Animator::HasEnded(int layer) const
{
    return !controller || !IsLive() || !On(layer) || NormalizedTime(layer) >= 1;
}

bool Animator::HasEnded(std::string_view state, int layer) const
{
    return !controller || !IsLive() || (StateName(layer) == state && HasEnded(layer));
}

void Animator::SetController(std::shared_ptr<Controller> other)
{
    Rebind();
    controller = std::move(other);
    if (IsLive())
        OnEnable();
}

bool Animator::HasParameter(std::string_view parameter) const
{
    return controller && controller->HasParameter(parameter);
}

float Animator::LengthOf(std::string_view state) const
{
    return controller ? controller->LengthOf(state) : 0;
}

bool Animator::IsMoving() const
{
    for (int layer = 0; layer < std::ssize(layers); ++layer) {
        if (layers[layer].running && speed > 0 && !Loops(layer) && !HasEnded(layer))
            return true;
    }
    return false;
}

void Animator::OnLoad()
{
    if (!states.empty()) {
        // The controller is shared, so this animator's states go into a copy, where one with the
        // same name and layer replaces the loaded state.
        controller = controller ? std::make_shared<Controller>(*controller) : std::make_shared<Controller>();
        for (AnimationState& state : std::exchange(states, {})) {
            AnimationState* replaced = controller->Find(state.name, state.layer);
            (replaced ? *replaced : controller->states.emplace_back()) = std::move(state);
        }
    }
    if (!controller)
        return Log::Error("The animator of {} has no controller", Host().Path());
    for (const AnimationState& state : controller->states) {
        for (const AnimationTrack& track : state.tracks) {
            if (!track.optional && !Find(track.target))
                Log::Error("{} has no \"{}\" for the state {}", Host().Path(), track.target, state.name);
        }
    }
}

void Animator::OnEnable()
{
    // A state that hides and shows its own object must not start itself over and over.
    if (std::exchange(playedWhileHidden, false) || !controller || posesUnderWay > 0)
        return;
    // States still under way start over; then the start state plays and takes its layer even from
    // one of them.
    for (int layer = 0; layer < std::ssize(layers); ++layer) {
        if (layers[layer].running && (Loops(layer) || NormalizedTime(layer) < 1))
            Seek(0, layer);
    }
    if (const std::string& first = start.empty() ? controller->start : start; !first.empty())
        Play(first);
}

void Animator::OnAnimate()
{
    const double seconds = (realTime ? Clock::RealDelta() : Clock::Delta()) * speed;
    for (int layer = 0; layer < std::ssize(layers); ++layer) {
        if (layers[layer].running)
            Advance(layer, layers[layer].firstFrame == Clock::Frame() ? 0 : seconds);
    }
}

void Animator::Begin(std::string_view name, int layer, float from, float fadeSeconds)
{
    if (!controller)
        return;
    Playback next{.name = std::string(name),
        .controller = controller,
        .state = controller->Find(name, layer),
        .fadeSeconds = fadeSeconds,
        .firstFrame = Clock::Frame(),
        .running = true};
    next.seconds = from * next.Length();
    // Only events after this time are sent: -1 lets one at time 0 through, while a start at 1 s
    // skips those up to 1 s.
    next.eventsDoneUntil = from > 0 ? next.seconds : -1;
    if (!next.state && reportedMissing.insert(next.name).second)
        Log::Error("{} has no animation state \"{}\"", Host().Path(), next.name);
    for (const AnimationTrack& track : next.state ? std::span(next.state->tracks) : std::span<const AnimationTrack>()) {
        if (Object* target = Find(track.target))
            next.tracks.emplace_back(&track, &ValueFor(*target, track));
    }

    layer = std::clamp(next.state ? next.state->layer : layer, 0, MAX_LAYERS - 1);
    layers.resize(std::max<size_t>(layers.size(), layer + 1));
    // The new playback is in place before anything is restored, so hooks see the new state. A
    // value that both states move is not restored, so a fade can go on from where it is.
    const Playback previous = std::exchange(layers[layer], next);
    for (const auto& [track, value] : previous.tracks) {
        if (std::ranges::none_of(next.tracks, [&](const auto& kept) { return kept.second == value; }))
            value->Restore();
    }
    // Set before Pose, which may itself show the object: OnEnable must then not play `start` over
    // this state.
    playedWhileHidden = !IsLive();
    Pose(next);
}

// States and layers share the AnimatedValue of a property, so its own value is not mistaken for
// another state's pose. Playbacks keep pointers to it, which stay valid while the vector grows
// because each is allocated by itself.
AnimatedValue& Animator::ValueFor(Object& target, const AnimationTrack& track)
{
    for (const auto& value : values) {
        if (value->Is(target, track))
            return *value;
    }
    return *values.emplace_back(std::make_unique<AnimatedValue>(target, track.property, track.member));
}

// Showing an object or sending an event may play something else, so the layer is looked up again after each.
void Animator::Advance(int layer, double seconds)
{
    Playback& playback = layers[layer];
    // Judged before the time is added, so the frame that passes the end still poses: from 0.98 to
    // 1.02 s of a 1 s state it does, and after that the properties are left to other code. A fade
    // longer than the state keeps it posing.
    const bool wasOver = !Loops(layer) && playback.seconds >= std::max<double>(playback.Length(), playback.fadeSeconds);
    playback.seconds += seconds;
    if (!wasOver)
        Pose(Playback(playback));
    SendEvents(layer);
    FollowTransitions(layer);
}

void Animator::Pose(const Playback& playback)
{
    if (!playback.state)
        return;
    const float length = playback.state->length;
    const bool wraps = playback.state->loop && length > 0;
    // In a loop of 1 s, 2.5 s shows the pose at 0.5 s. Otherwise the tolerance lets a sum of
    // deltas that rounding left just short still reach a key, while at 0 the first value stays
    // exact.
    const double seconds =
        wraps ? std::fmod(playback.seconds, length) : playback.seconds + Clock::TOLERANCE * (playback.seconds > 0);
    const float weight =
        playback.fadeSeconds > 0 ? Clamp01(static_cast<float>(playback.seconds) / playback.fadeSeconds) : 1;
    ++posesUnderWay;
    for (const auto& [track, value] : playback.tracks) {
        // Showing an object runs hooks, which may have played something else.
        if (StateName(std::clamp(playback.state->layer, 0, MAX_LAYERS - 1)) == playback.name)
            Try([&] { value->Animate(track->ValueAt(static_cast<float>(seconds), length), weight); });
    }
    --posesUnderWay;
}

void Animator::SendEvents(int layer)
{
    if (!On(layer) || !On(layer)->state || On(layer)->state->events.empty())
        return;
    Playback& playback = layers[layer];
    const double until = playback.seconds + Clock::TOLERANCE, length = playback.Length();
    const double since = std::exchange(playback.eventsDoneUntil, until);
    const bool loops = playback.state->loop;
    // A copy, since a call may replace the layer or the controller.
    for (const AnimationEvent& event : std::vector(playback.state->events)) {
        // The latest pass in which the event's time has come: in a loop of 1 s, with an event at
        // 0.25 s and `until` at 2.3 s, pass is 2 and due 2.25 s. It must also lie after `since`,
        // so no two frames send the same one.
        const double pass = loops ? std::max(0.0, std::floor((until - event.time) / length)) : 0;
        if (const double due = event.time + pass * length; due > since && due <= until)
            Host().Call(event.call, event.argument);
    }
}

void Animator::FollowTransitions(int layer)
{
    if (!On(layer) || !On(layer)->state || !On(layer)->running)
        return;
    const bool atEnd = NormalizedTime(layer) >= 1;
    for (const Transition& transition : On(layer)->state->transitions) {
        // The erase comes last, so a trigger that has to wait for the end stays set until then. A
        // loop counts as at its end from its first full pass on.
        const bool due =
            transition.trigger.empty() ? atEnd : (atEnd || !transition.atEnd) && triggers.erase(transition.trigger);
        if (due)
            return FadeInto(transition.to, transition.fade, layer);
    }
}

} // namespace engine
