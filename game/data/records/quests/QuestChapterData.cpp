/*
 * Binds the chapters' places on the map and the stages' backgrounds. A stage without a background
 * ends up with an empty bg_id, so users need to test only for that.
 */
#include "game/data/records/quests/QuestChapterData.h"

#include "game/data/master/Columns.h"

namespace game {

void QuestChapterData::Declare(Columns& columns)
{
    columns.Lenient("chapter", chapter);
    columns.Optional("map_name", map_name);
    columns.Lenient("pos_x", pos_x);
    columns.Lenient("pos_y", pos_y);
    columns.Lenient("sca_x", sca_x);
    columns.Lenient("sca_y", sca_y);
}

void QuestStageData::Declare(Columns& columns)
{
    columns.Strict("stage_id", stage_id);
    columns.Text("bg_id", bg_id);
    // A dash anywhere in the text clears it, not just a lone "-": an id such as "a-1" would be
    // lost too.
    if (bg_id.find('-') != std::string::npos)
        bg_id.clear();
}

} // namespace game
