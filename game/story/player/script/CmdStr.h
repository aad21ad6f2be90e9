// How commands read their cells. None of these raises: a word that is not known gives the fallback named.
#pragma once

#include "engine/base/Math.h"
#include "engine/graphics/Effect.h"
#include "game/Prelude.h"

namespace game::adv {

namespace Cmn {
constexpr Vec2 DispSize = {640, 1136}; // scripts give places in quarters of this
}

struct CharaPosition {
    float pos = 0;
    std::string_view direction;
};

namespace CmdStr {

constexpr std::string_view CLEAR = "透明", NORMAL = "通常", GREY = "灰";

bool ParseBool(std::string_view text); // else false
Color GetColor(std::string_view text, Color base); // else `base`
Vec3 GetDirection(std::string_view text); // else none
float GetPow(std::string_view text); // else 1
engine::Effect GetImageEffectType(std::string_view text); // else None

// `base`, moved across to that many quarters of the width. Zero for what is no number.
Vec3 GetLocalPos(std::string_view text, Vec3 base);

// A number, which goes along `direction`, or a name such as "left_2", which has its own.
std::optional<CharaPosition> GetCharaPosition(std::string_view text, std::string_view direction = {});
// `base`, moved along one axis to that distance from the character's resting point. Zero for an unknown character.
Vec3 GetLocalCharaPos(CharaPosition position, Vec3 base, const std::string& character);

} // namespace CmdStr
} // namespace game::adv
