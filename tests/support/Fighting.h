// A player's fingers in a running battle, for walks and for tests of the battle's interface.
#pragma once

#include "tests/support/Stage.h"

namespace game {

class BattleCharaObj;

// Waits for the battle, switches auto and speed-up on, and lets it run. True when it has left for the next scene;
// false when it has been lost and asks for a continue. A failure if neither happens.
bool FightOnAuto(engine::Stage& stage, double seconds = 600);

engine::Object& DeckIcon(int slot);
// Presses the first slot until its chain begins, and slides over the others. The finger stays down until `LiftFinger`.
void DrawChain(engine::Stage& stage, const std::vector<int>& slots);
void SlideTo(engine::Stage& stage, int slot);
void LiftFinger(engine::Stage& stage);
// The slots of a Tandem that can start now; empty if there is none.
std::vector<int> ReadyChain();

// Where on the screen the middle of a monster's or a unit's figure is.
engine::Vec2 FigureOf(const BattleCharaObj& actor);

} // namespace game
