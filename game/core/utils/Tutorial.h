// Which part of the tutorial is running, by the position that the server reported.
#pragma once

namespace game::Utils {

// As the server reports it. Whatever lies beyond the last step counts as finished.
void SetTutorialStep(int step);

bool IsTutorialMypagePart();
bool IsTutorialQuestPart();
bool IsTutorialEvolPart();
bool IsTutorialLast();
bool IsTutorialEnd();

} // namespace game::Utils
