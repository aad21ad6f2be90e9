/*
 * Keeps the experience values of a level as text and turns them into 64-bit numbers on request.
 */
#include "game/data/records/units/UnitExpData.h"

#include "engine/format/Numbers.h"
#include "game/Prelude.h"
#include "game/data/master/Columns.h"

namespace game {

void UnitExpData::Declare(Columns& columns)
{
    columns.Strict("rank", rank);
    columns.Text("next_str", next_str);
    columns.Text("sum_str", sum_str);
}

int64_t UnitExpData::next() const
{
    // The text is parsed at each call, so a bad value shows up here and not while the table is
    // read.
    return RequireLong(next_str);
}

int64_t UnitExpData::sum() const
{
    return RequireLong(sum_str);
}

} // namespace game
