// Turns a loaded figure into the model of an actor. An anchor that the figure lacks has a stand-in, so any figure does.
#pragma once

#include "game/Prelude.h"

namespace engine {
class FigureBody;
}

namespace game {
class BattleCharaObj;
}

namespace game::BattleUtils {

// Puts a copy under the actor's motion object, fits the hit box to it, finds the anchors and plays "idle".
void SetModel(BattleCharaObj& actor, const Object& loaded);
// Gives the model materials of its own, and records them with their colours for the tints.
void SetColor(BattleCharaObj& actor);

// The body of the largest volume; of equal ones the last.
FigureBody* FindMainMesh(const Object& model);
// The first object, from `root` itself downwards, whose name contains `name`.
Object* FindChilds(Object& root, std::string_view name);
void HierarchySort(Object& parent);

} // namespace game::BattleUtils
