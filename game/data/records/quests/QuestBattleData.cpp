/*
 * Binds a battle's settings, its three missions and its waves. Missions have a fixed number of
 * slots, whereas waves form a list whose length is the battle's wave count.
 */
#include "game/data/records/quests/QuestBattleData.h"

#include "game/data/master/Columns.h"

namespace game {

void QuestBattleData::Declare(Columns& columns)
{
    columns.Lenient("battle_id", battle_id);
    columns.Lenient("ap", ap);
    columns.Lenient("battle_map_id", battle_map_id);
    columns.Optional("battle_map_type", battle_map_type);
    columns.Text("normal_bgm_id", normal_bgm_id);
    columns.Text("boss_bgm_id", boss_bgm_id);
    // An id and its reward are paired by number: mission1_id and reward1 both go to missions[0].
    Numbered(missions, 1, [&](int n, Mission& mission) {
        columns.Lenient({"mission{}_id", n}, mission.id);
        columns.Lenient({"reward{}", n}, mission.reward);
    });
    columns.Lenient("continue_limit", continue_limit);
    columns.Lenient("offset_x", offset_x);
    columns.Lenient("offset_y", offset_y);
    columns.Lenient("offset_z", offset_z);
    columns.List(wave, MAX_WAVE, [&](int n, int& id) {
        columns.Lenient({"wave{}", n}, id);
        // Tells List whether the slot holds a wave. An id of 0 or less does not, and so is not
        // counted as one.
        return id >= 1;
    });
}

} // namespace game
