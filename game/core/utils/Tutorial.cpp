/*
 * Keeps the tutorial's position as one number in Share's param and answers which part it falls in.
 * A part runs from its own start up to, but not including, the next one's, so 150 is already the
 * quest part. Below 115, and between 230 and 240, no question here is answered with true.
 */
#include "game/core/utils/Tutorial.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"

namespace game::Utils {
namespace {

// Where each part begins.
constexpr int MYPAGE_PART = 115;
constexpr int QUEST_PART = 150;
constexpr int EVOL_PART = 205;
constexpr int LAST_STEP = 230;
constexpr int FINISHED = 240;

int Position()
{
    return Share::Get().param.tutorialId;
}

} // namespace

void SetTutorialStep(int step)
{
    // The cap lets IsTutorialEnd test for equality: a step of 300 is stored as 240.
    Share::Get().param.tutorialId = std::min(step, FINISHED);
}

bool IsTutorialMypagePart()
{
    return Position() >= MYPAGE_PART && Position() < QUEST_PART;
}

bool IsTutorialQuestPart()
{
    return Position() >= QUEST_PART && Position() < EVOL_PART;
}

bool IsTutorialEvolPart()
{
    return Position() >= EVOL_PART && Position() < LAST_STEP;
}

bool IsTutorialLast()
{
    return Position() == LAST_STEP;
}

bool IsTutorialEnd()
{
    return Position() == FINISHED;
}

} // namespace game::Utils
