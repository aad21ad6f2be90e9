// The stat rule of monsters.
#pragma once

namespace game {
struct Chara;
}

namespace game::Utils {

// Level, ability and skill stay as they are. An unknown monster is a data error and raises.
void SetMonsterParam(Chara& chara, int monsterId, int lv);

} // namespace game::Utils
