/*
 * Poses rows by elapsed time, each starting a little after the one above, until the last has
 * arrived.
 */
#include "game/ui/lists/RowRise.h"

#include "engine/animation/Ease.h"
#include "engine/scene/Object.h"
#include "engine/ui/Group.h"

namespace game {
namespace {

constexpr float DISTANCE = 16;
constexpr float SECONDS = 0.2f;
constexpr float DELAY_PER_ROW = 0.03f;
constexpr int LAST_DELAYED_ROW = 7; // any further ones come with it

float DelayOf(int row)
{
    return DELAY_PER_ROW * static_cast<float>(std::min(row, LAST_DELAYED_ROW));
}

} // namespace

void RowRise::Begin(const std::vector<Object*>& shown)
{
    // Rows still rising get their resting pivots back first, or a shifted pivot would be recorded
    // as the resting one below.
    Finish();
    time = 0;
    for (Object* row : shown)
        rows.push_back({row, row->pivot.y});
}

void RowRise::Advance(float seconds)
{
    time += seconds;
    const int count = static_cast<int>(rows.size());
    // Three rows take 0.06 + 0.2 = 0.26 seconds, eight or more 0.41.
    if (time >= DelayOf(count - 1) + SECONDS)
        return Finish();
    for (int i = 0; i < count; ++i)
        Pose(rows[i], Eased(Ease::OutQuad, Clamp01((time - DelayOf(i)) / SECONDS)));
}

void RowRise::Finish()
{
    for (const RisingRow& row : std::exchange(rows, {}))
        Pose(row, 1);
}

void RowRise::Pose(const RisingRow& row, float progress)
{
    if (!row.object)
        return;
    // A higher pivot makes the row hang lower: at height 80 the shift starts at 16 / 80 = 0.2.
    row.object->pivot.y = row.restingPivot + (1 - progress) * DISTANCE / std::max(row.object->Height(), 1.0f);
    row.object->FindOrAdd<Group>().alpha = progress;
}

} // namespace game
