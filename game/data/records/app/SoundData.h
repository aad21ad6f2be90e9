// Where the clip of a sound key is found, and the waves that have music of their own.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct SoundData : Record<SoundData> {
    std::string key;
    std::string type; // BGM, COMMON_SE, BATTLE_SE, SUMMON_SE, SKILL_SE or VOICE
    std::string bundle_name; // below the type's folder
    std::string asset_name;

    void Declare(Columns& columns);
};

struct SoundPlayData : Record<SoundPlayData> {
    int id = 0;
    int wave_id = 0;
    std::string battle_start_key;
    std::string battle_end_key;
    std::string battle_victory_front_key;
    std::string battle_defeat_key;

    void Declare(Columns& columns);
};

} // namespace game
