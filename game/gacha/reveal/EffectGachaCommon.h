// The vocabulary of the reveal, and its timing: plain rules that need no stage.
#pragma once

#include "engine/base/Enum.h"
#include "game/gacha/page/GachaRecords.h"

#include <span>

namespace game {

namespace EffectGachaCommon {

// The opening of a draw. A "nido" one begins lower, and turns into the SSR opening at the last moment.
ENUM(TypeStart, R, SR, SSR, R_nido, SR_nido)
// The reveal of one unit, named as its state and its trigger.
ENUM(TypeCore, R_New, SR_New, SSR_New, R_LimitBreak, SR_LimitBreak, SSR_LimitBreak)

// A tap hurries one stretch of the show.
enum class EFFECT_STATE {
    AWAKE_TO_CAMERAUP_R,
    AWAKE_TO_CAMERAUP_SR,
    AWAKE_TO_CAMERAUP_SSR,
    CAMERAUP_TO_GOLD,
    CAMERAUP_TO_GOLD_RAINBOW,
    GOLD_TO_RAINBOW,
    CAMERAUP_TO_WHITEOUT,
    GOLD_TO_WHITEOUT,
    RAINBOW_TO_WHITEOUT,
    CAMERAUP_TO_NIDO,
    CAMERAUP_TO_GOLD_NIDO,
    GOLD_TO_NIDO,
    WHITEOUT_TO_RESULT,
    RESULT_TO_WAIT,
    SKIP_DAISABLE,
};

struct Stretch {
    EFFECT_STATE state;
    int touchWait; // frames for which its beginning ignores taps
    float hurriedScale; // of time, at this point of it; never below 1
};

TypeCore CoreOf(const GachaUnitParam& unit);
// By the best rarity drawn. One in five draws of an SSR pretends to be less, unless the SSR was certain.
TypeStart SelectTypeStart(std::span<const GachaUnitParam> units, bool isSSRCertain);

bool IsUnitReveal(std::string_view state);
// `t` is the normalised time of the effect's state.
Stretch StretchAt(std::string_view state, float t);

std::string SearchSoundKey(TypeStart start, bool isNew);
std::vector<std::string> AllSoundKeys();

} // namespace EffectGachaCommon

} // namespace game
