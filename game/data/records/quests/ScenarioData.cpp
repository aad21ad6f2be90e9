/*
 * Binds the scripts of the stories and the characters that appear in them. Rows of both tables are
 * known by a text key instead of a number.
 */
#include "game/data/records/quests/ScenarioData.h"

#include "game/data/master/Columns.h"

namespace game {

void ScenarioData::Declare(Columns& columns)
{
    columns.Text("key", key);
    columns.Text("group", group);
    columns.Text("title", title);
    columns.Strict("mode", mode);
}

void AdvCharacterData::Declare(Columns& columns)
{
    columns.Text("key", key);
    columns.Text("name", name);
    // A number in spite of its name, unlike the asset names that other tables keep as text.
    columns.Strict("asset_name", asset_name);
    columns.Strict("height", height);
    columns.Strict("body_xpos", body_xpos);
    columns.Strict("body_ypos", body_ypos);
    columns.Strict("face_xpos", face_xpos);
    columns.Strict("face_ypos", face_ypos);
    columns.Strict("is_unit", IsOne{is_unit});
    columns.Strict("facial_exp", IsOne{facial_exp});
}

} // namespace game
