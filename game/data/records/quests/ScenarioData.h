// The stories: which script a key plays, and where a character stands in it.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/master/Record.h"

namespace game {

struct ScenarioData : Record<ScenarioData> {
    // The form of the message window.
    NESTED_ENUM(Mode, Normal, Simple, Sub)

    std::string key; // also the name of the script
    std::string group; // the bundle that holds it
    std::string title;
    Mode mode{};

    void Declare(Columns& columns);
};

struct AdvCharacterData : Record<AdvCharacterData> {
    std::string key;
    std::string name;
    int asset_name = 0;
    int height = 0;
    float body_xpos = 0; // the standing picture's resting offset, in quarters of the screen's height
    float body_ypos = 0;
    float face_xpos = 0;
    float face_ypos = 0;
    bool is_unit = false;
    bool facial_exp = false; // has separate face pictures

    void Declare(Columns& columns);
};

} // namespace game
