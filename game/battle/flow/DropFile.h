// Which monster of which wave drops which box, as the server decided when the quest started. The list is kept in
// "SaveDrop.bin" for the battle, also for one that is resumed. Without a sound file there are no boxes, and no more.
#pragma once

#include "game/Prelude.h"

namespace game {

enum class BoxKind { Wood, Silver, Gold, Red, Purple };

struct DroppedBox {
    int wave = 0; // from 1
    int slot = 0; // of the monster
    BoxKind kind{};
    int motion = 0;

    bool operator==(const DroppedBox&) const = default;
};

} // namespace game

namespace game::BattleUtils {

// `[[wave, monster from 1, kind, motion], …]`. A failed write leaves the old file.
void SaveDrop(const std::string& json);
std::string LoadDrop(); // empty if there is none or it is damaged

// Entries that name no monster or no box are left out.
std::vector<DroppedBox> ParseDrop(const std::string& json);

} // namespace game::BattleUtils
