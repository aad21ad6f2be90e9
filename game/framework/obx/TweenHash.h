// Describes a move, a scaling or a running number whose notices are operations called by name, and starts it:
//
//     MakeHash_Value(0, 1, 0.2f, {.onupdate = {"SetAlpha", Host()}}).Start(Host());
//
// Nothing in the game uses it yet.
#pragma once

#include "engine/animation/Tween.h"
#include "game/Prelude.h"

namespace game::Obx::TweenHash {

constexpr float disibleFloat = -5000;
constexpr std::string_view disibleMethod = "_DISIBLE_";

// Counts only with both a name and an object.
struct Notice {
    std::string method{disibleMethod};
    Ref<Object> target;

    void Call(std::string_view argument = {}) const;
};

struct Extras {
    float delay = disibleFloat; // below 0: none
    Notice onupdate; // of a running number it gets the value
    Notice onstart, oncomplete;
    Ease easeType = Ease::Linear;
    TweenOptions::Loop loopType = TweenOptions::Loop::None;
};

struct Move {
    Tween Start(Object& object) const { return Tweens::MoveTo(object, position, options); }
    Vec3 position;
    TweenOptions options;
};

struct Scale {
    Tween Start(Object& object) const; // leaves z alone
    Vec2 scale;
    TweenOptions options;
};

struct Value {
    Tween Start(Object& host) const;
    float from, to;
    Notice onupdate;
    TweenOptions options;
};

TweenOptions MakeHash_Base(float time, const Extras& extras);
Move MakeHash_Move(Vec3 position, float time, const Extras& extras = {});
Scale MakeHash_Scale(Vec2 scale, float time, const Extras& extras = {});
Value MakeHash_Value(float fromVal, float toVal, float time, Extras extras = {});

} // namespace game::Obx::TweenHash
