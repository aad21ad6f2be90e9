/*
 * Binds the columns of two sound tables to their records. SoundData has no numeric id and is told
 * apart by its text key, while SoundPlayData has an id and a wave_id and holds four key strings,
 * which are taken as they come and not looked up here.
 */
#include "game/data/records/app/SoundData.h"

#include "game/data/master/Columns.h"

namespace game {

void SoundData::Declare(Columns& columns)
{
    columns.Text("key", key);
    columns.Text("type", type);
    columns.Text("bundle_name", bundle_name);
    columns.Text("asset_name", asset_name);
}

void SoundPlayData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("wave_id", wave_id);
    columns.Text("battle_start_key", battle_start_key);
    columns.Text("battle_end_key", battle_end_key);
    columns.Text("battle_victory_front_key", battle_victory_front_key);
    columns.Text("battle_defeat_key", battle_defeat_key);
}

} // namespace game
