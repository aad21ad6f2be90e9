// Fetches the voice, picture, story faces and model of each drawn unit, one at a time, under the progress bar.
#pragma once

#include "engine/scene/Task.h"
#include "game/gacha/page/GachaRecords.h"

namespace game {

// Hands the units back with their pictures. After a failure it never ends: the player is told where to look the draw
// up, and led to the title.
TaskOf<std::vector<GachaUnitParam>> CoDownLoadAssetBundles(std::vector<GachaUnitParam> units);

} // namespace game
