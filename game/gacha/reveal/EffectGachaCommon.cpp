/*
 * Maps a draw to its opening, its reveals and its sounds, and a moment of an animator state to the
 * stretch it belongs to. `StretchAt` looks the moment up in `TIMINGS` and works out how fast a
 * hurried show runs there. The names of the enums double as parts of state names, triggers and
 * sound keys, so renaming or reordering them changes what is found.
 */
#include "game/gacha/reveal/EffectGachaCommon.h"

#include "engine/base/Random.h"

#include <algorithm>

namespace game::EffectGachaCommon {
namespace {

using enum EFFECT_STATE;
using RarityParam::Rarity;

// In percent.
constexpr std::pair<TypeStart, int> FEINTS[] = {
    {TypeStart::R, 2}, {TypeStart::SR, 3}, {TypeStart::R_nido, 5}, {TypeStart::SR_nido, 10}};

constexpr int CHANGE_STATE_WAIT_FRAME = 15;
constexpr int RANK_UP_WAIT = CHANGE_STATE_WAIT_FRAME + 12, WHITEOUT_WAIT = CHANGE_STATE_WAIT_FRAME + 10;

// Hurried, it runs at (aim - t) * coefficient + 1 until `end`. The last stretch of a state lasts beyond its end.
struct Timing {
    std::string_view name;
    EFFECT_STATE state;
    float end, coefficient;
    int touchWait = CHANGE_STATE_WAIT_FRAME;
    // Aiming at `end` lets the speed sink to 1 there. The whiteout rows aim at 1 and are still
    // fast when they end: StartR nears (1 - 0.9) * 30 + 1 = 4.
    float aim = end;
};

constexpr std::string_view UNIT = "unit", OTHER = "other";
// The rows of one name must stand in rising order of `end`, as `TimingAt` steps from one to the
// next.
constexpr Timing TIMINGS[] = {
    {"StartR", AWAKE_TO_CAMERAUP_R, 0.29f, 20},
    {"StartR", CAMERAUP_TO_WHITEOUT, 0.9f, 30, WHITEOUT_WAIT, 1},
    {"StartSR", AWAKE_TO_CAMERAUP_SR, 0.25f, 20},
    {"StartSR", CAMERAUP_TO_GOLD, 0.4f, 40, RANK_UP_WAIT},
    {"StartSR", GOLD_TO_WHITEOUT, 0.9f, 40, WHITEOUT_WAIT, 1},
    {"StartSSR", AWAKE_TO_CAMERAUP_SSR, 0.23f, 20},
    {"StartSSR", CAMERAUP_TO_GOLD_RAINBOW, 0.32f, 30, RANK_UP_WAIT},
    {"StartSSR", GOLD_TO_RAINBOW, 0.55f, 30, RANK_UP_WAIT},
    {"StartSSR", RAINBOW_TO_WHITEOUT, 0.9f, 50, WHITEOUT_WAIT, 1},
    {"StartR_nido", AWAKE_TO_CAMERAUP_R, 0.29f, 20},
    {"StartR_nido", CAMERAUP_TO_NIDO, 0.88f, 50},
    {"StartSR_nido", AWAKE_TO_CAMERAUP_SR, 0.25f, 20},
    {"StartSR_nido", CAMERAUP_TO_GOLD_NIDO, 0.38f, 40, RANK_UP_WAIT},
    {"StartSR_nido", GOLD_TO_NIDO, 0.88f, 50},
    {UNIT, WHITEOUT_TO_RESULT, 0.9f, 40},
    {UNIT, RESULT_TO_WAIT, 1, 0},
    {UNIT, SKIP_DAISABLE, 1, 0},
    {OTHER, WHITEOUT_TO_RESULT, 0.9f, 10},
};

// Moves on while `t` has passed the end of the row found. StartSR at 0.3 is past 0.25 but not 0.4,
// which gives CAMERAUP_TO_GOLD. An unknown name falls back to OTHER, which has a row, so the
// recursion stops there.
const Timing& TimingAt(std::string_view name, float t)
{
    const Timing* found = nullptr;
    for (const Timing& timing : TIMINGS) {
        if (timing.name == name && (!found || t >= found->end))
            found = &timing;
    }
    return found ? *found : TimingAt(OTHER, t);
}

} // namespace

TypeCore CoreOf(const GachaUnitParam& unit)
{
    const TypeCore lowest = unit.isNewComer ? TypeCore::R_New : TypeCore::R_LimitBreak;
    // Relies on R, SR, SSR following each other in both enums: a duplicate SSR is 3 + 2,
    // SSR_LimitBreak.
    return static_cast<TypeCore>(ToInt(lowest) + ToInt(unit.ShownAs()) - ToInt(Rarity::R));
}

TypeStart SelectTypeStart(std::span<const GachaUnitParam> units, bool isSSRCertain)
{
    Rarity best = Rarity::R;
    for (const GachaUnitParam& unit : units)
        best = std::max(best, unit.ShownAs());
    if (best != Rarity::SSR)
        return best == Rarity::R ? TypeStart::R : TypeStart::SR;
    if (isSSRCertain)
        return TypeStart::SSR;
    // Each rate is taken off the roll until it drops below zero. A 7 becomes 5, 2 and then -3,
    // which is R_nido; from 20 up no feint is left.
    int roll = Random::Range(0, 100);
    for (const auto& [start, rate] : FEINTS) {
        if ((roll -= rate) < 0)
            return start;
    }
    return TypeStart::SSR;
}

bool IsUnitReveal(std::string_view state)
{
    return state.ends_with("_New") || state.ends_with("_LimitBreak");
}

Stretch StretchAt(std::string_view state, float t)
{
    const Timing& timing = TimingAt(IsUnitReveal(state) ? UNIT : state, t);
    // StartR at 0.1 runs at (0.29 - 0.1) * 20 + 1 = 4.8. Past the end of the last row it is 1.
    return {timing.state, timing.touchWait, t < timing.end ? (timing.aim - t) * timing.coefficient + 1 : 1};
}

std::string SearchSoundKey(TypeStart start, bool isNew)
{
    return "EffectGacha_" + NameOf(start) + (isNew ? "" : "_LimitBreak");
}

std::vector<std::string> AllSoundKeys()
{
    std::vector<std::string> keys;
    for (const bool isNew : {true, false}) {
        // SR_nido must stay the last opening, or the sounds of later ones are neither loaded nor
        // unloaded.
        for (int start = 0; start <= ToInt(TypeStart::SR_nido); ++start)
            keys.push_back(SearchSoundKey(static_cast<TypeStart>(start), isNew));
    }
    return keys;
}

} // namespace game::EffectGachaCommon
