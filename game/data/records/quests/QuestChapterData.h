// Where quests take place: a chapter's spot on the world map, and a stage's background.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct QuestChapterData : Record<QuestChapterData> {
    int chapter = 0;
    std::string map_name = "worldmap";
    float pos_x = 0;
    float pos_y = 0;
    float sca_x = 0; // the map's scale while this chapter is shown
    float sca_y = 0;

    void Declare(Columns& columns);
};

struct QuestStageData : Record<QuestStageData> {
    int stage_id = 0;
    std::string bg_id; // may be empty

    void Declare(Columns& columns);
};

} // namespace game
