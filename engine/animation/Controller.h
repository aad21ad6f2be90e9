// The named states that an Animator plays: a ".controller" file, or entries written in the animator itself.
//
//     <Controller start="Idle" parameters="Go">
//         <states name="Open" length="0.2">
//             <tracks target="Frame" property="Scale" values="0.9, 1" ease="OutBack"/>
//             <tracks property="Alpha" times="0, 0.1" values="0, 1"/>
//             <events time="0.1" call="OnHalfOpen"/>
//             <transitions to="Idle"/>
//         </states>
//     </Controller>
//
// A controller is shared by all who loaded it, and so is what code changes in it.
#pragma once

#include "engine/animation/Ease.h"
#include "engine/scene/Asset.h"

namespace engine {

// X, Y, Z and Angle are added to the object's own placement, and the scales multiply it, so one state serves objects
// anywhere. The others are set outright. Alpha is that of a lone graphic, or else of a Group, added if need be;
// Touches is a Group's too. Grey concerns every graphic below. Flags are on from 0.5.
ENUM(
    Property, X, Y, Z, Angle, Scale, ScaleX, ScaleY, Width, Height, Alpha, Color, Amount, Active, Touches, Grey, Member)

inline Vec4 AsVector(Color color)
{
    return {color.r, color.g, color.b, color.a};
}

struct AnimationTrack {
    Vec4 ValueAt(float seconds, float length) const;

    std::string target; // a path from the animator's object
    bool optional = false; // the target may be missing
    Property property = Property::X;
    std::string member; // with Property::Member: a float of one of the target's components
    std::vector<float> values;
    std::vector<Color> colors; // instead of values
    std::vector<float> times; // seconds; without them the values are spread evenly over the state
    Ease ease = Ease::Linear; // from each value to the next

    DESCRIBE(AnimationTrack, (), target, optional, property, member, values, colors, times, ease)
};

// Calls an operation on the components of the animator's object.
struct AnimationEvent {
    float time = 0;
    std::string call, argument;
    DESCRIBE(AnimationEvent, (), time, call, argument)
};

// Leaves a state at its end; with a trigger when that is set, and with `atEnd` too only when both hold.
struct Transition {
    std::string to, trigger;
    bool atEnd = false;
    float fade = 0; // seconds
    DESCRIBE(Transition, (), to, trigger, atEnd, fade)
};

struct AnimationState {
    std::string name;
    float length = 0; // seconds; 0 is a pose
    bool loop = false;
    int layer = 0;
    float frameRate = 30;
    std::vector<AnimationTrack> tracks;
    std::vector<AnimationEvent> events;
    std::vector<Transition> transitions;

    DESCRIBE(AnimationState, (), name, length, loop, layer, frameRate, tracks, events, transitions)
};

class Controller : public Asset {
public:
    static constexpr AssetKind KIND = AssetKind::Controller;
    static constexpr int ANY_LAYER = -1;

    AnimationState* Find(std::string_view state, int layer = ANY_LAYER);
    float LengthOf(std::string_view state); // 0 for a missing one
    bool HasParameter(std::string_view parameter) const;

    std::string start; // plays whenever the object is shown
    std::vector<std::string> parameters;
    std::vector<AnimationState> states;

    DESCRIBE(Controller, (), start, parameters, states)
};

} // namespace engine
