// Which monster of which wave drops which box, as the server decided when the quest started. The list is kept in
// "SaveDrop.bin" for the battle, also for one that is resumed. Without a sound file there are no boxes, and no more.
#pragma once

#include "game/battle/flow/Side.h"

namespace game::BattleUtils {

// `[[wave, monster from 1, kind, motion], …]`. A failed write leaves the old file.
void SaveDrop(const std::string& json);
std::string LoadDrop(); // empty if there is none or it is damaged

// Hangs that wave's boxes on its monsters.
void ParseDrop(const std::string& json, Side monsters, int wave);

} // namespace game::BattleUtils
