/*
 * Binds the columns of three unrelated row classes, which share neither state nor calls. The
 * quoted strings are the names looked for in the table, so renaming a column means changing the
 * string here, while the field may keep its own name.
 */
#include "game/data/records/app/UnlistedData.h"

#include "game/data/master/Columns.h"

namespace game {

void SkillLevelData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Named("rarity", rarity);
    columns.Strict("unit_level", unit_level);
    columns.Strict("skill1_level", skill1_level);
    columns.Strict("skill2_level", skill2_level);
    columns.Strict("skill3_level", skill3_level);
}

void ErrorCodeData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("message", message);
}

void _TemplateExcel::Declare(Columns& columns)
{
    columns.Strict("num", num);
    columns.Strict("f", f);
    columns.Text("name", name);
}

} // namespace game
