/*
 * Moves a given box from where it lies to a goal picked by slot, rarity and co-op, along quadratic
 * curves. Set stores the box and builds the arcs, OnUpdate walks them frame by frame, and CoPlay
 * hides the host afterwards. They meet in `isMove`: Set raises it, OnUpdate clears it after the
 * last arc, and CoPlay waits for that.
 */
#include "game/battle/staging/BattleDropCurve.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/Arithmetic.h"

namespace game {

REGISTER(BattleDropCurve)

namespace {

constexpr float SHORTEST_LIFE = 2;

template <class T>
T Bezier(T start, T middle, T end, float t)
{
    return (1 - t) * (1 - t) * start + 2 * t * (1 - t) * middle + t * t * end;
}

Vec2 GoalOf(int index, int rarity)
{
    const float byRarity = rarity == 0 ? -0.05f : rarity == 1 ? -0.15f : -0.25f;
    if (BattleUtils::IsCoop())
        return {byRarity + (index == 1 ? -0.1f : index == 2 ? -0.2f : -0.05f), 1.4f};
    return {byRarity + (index == 1 ? 0.1f : index == 2 ? 0.45f : -0.1f), 0.75f};
}

// One of the two other corners of the box that the points span, drawn towards the origin.
Vec2 SideCurve(Vec2 start, Vec2 end, bool side)
{
    // A divisor below 1 pushes the corner outwards instead: by 0.75, a coordinate of 0.3 becomes
    // 0.4.
    return (side ? Vec2(start.x, end.y) : Vec2(end.x, start.y)) / BattleUtils::RandomFloat(0.75f, 2);
}

} // namespace

float BattleDropCurve::Set(int index, int rarity, Object& box)
{
    tresureBox = &box;
    phase = 0;
    time = progress = 0;
    SetGoalPos(GoalOf(index, rarity));
    isMove = true;
    // A second call during a flight swaps box and arcs but keeps the running task, which then
    // waits for the new flight.
    if (!lifetime.IsRunning()) {
        Show(Host());
        lifetime = Run(CoPlay());
    }
    return MOVE_TIME;
}

void BattleDropCurve::SetGoalPos(Vec2 goal)
{
    const int count = BattleUtils::RandomInt(1, 3);
    bool side = BattleUtils::RandomInt(0, 2) == 1;
    const Vec2 origin = tresureBox->LocalPosition();
    arcs.clear();
    for (int arc = 1; arc <= count; ++arc, side = !side) {
        const Vec2 start = arcs.empty() ? origin : arcs.back().target;
        const Vec2 end = arc == count ? goal : (origin + goal) / 2.0f;
        arcs.push_back({start, SideCurve(start, end, side), end});
    }
}

Task BattleDropCurve::CoPlay()
{
    co_await Seconds(SHORTEST_LIFE);
    co_await While([&] { return isMove && tresureBox; });
    Hide(Host());
}

void BattleDropCurve::OnUpdate()
{
    if (!isMove || !tresureBox)
        return;
    const float step = Clock::Delta() / MOVE_TIME;
    // Arcs share the time equally: with two, `time` runs twice as fast as `progress`, so each
    // takes 0.4 of the 0.8 seconds.
    time += step * static_cast<float>(arcs.size());
    progress += step;
    const Arc& arc = arcs[phase];
    tresureBox->SetLocalPosition(Vec3(Bezier(arc.start, arc.middle, arc.target, time), 0));
    tresureBox->SetDegrees({-180 * progress, 0, 90 * progress});
    tresureBox->scale = Vec3(Bezier(0.6f, 0.4f, 0.1f, Clamp01(progress)));
    if (time >= 1) {
        time = 0;
        isMove = ++phase < arcs.size();
    }
}

} // namespace game
