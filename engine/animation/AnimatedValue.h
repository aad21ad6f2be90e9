// One property of one object while an animation or a tween moves it. It remembers the value the object had by itself,
// and takes whatever code writes in between as the new own value.
#pragma once

#include "engine/animation/Controller.h"
#include "engine/base/Ref.h"

namespace engine {

class Graphic;
class Object;

class AnimatedValue {
public:
    AnimatedValue(Object& target, Property property, std::string member = {});

    bool Is(const Object& object, const AnimationTrack& track) const;

    // The value outright, also for the properties that a track only adds to.
    Vec4 Read() const;
    void Write(Vec4 value);

    // A track's value; with a weight below 1 only so far from where `BeginFade` found it.
    void Animate(Vec4 value, float weight);
    void BeginFade();
    void Restore();

private:
    float* FindFloat() const;
    void FollowAlphaHolder();

    Ref<Object> target;
    Ref<Graphic> loneGraphic; // whose alpha was moved last
    Property property;
    std::string member;
    Vec4 own, written, fadeFrom;
    bool isAnimated = false;
};

} // namespace engine
