// Which part of the tutorial is running, by the position that the server reported.
#pragma once

namespace game::Utils {

bool IsTutorialMypagePart();
bool IsTutorialQuestPart();
bool IsTutorialEvolPart();
bool IsTutorialLast();
bool IsTutorialEnd();

} // namespace game::Utils
