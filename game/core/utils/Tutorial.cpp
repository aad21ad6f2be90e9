#include "game/core/utils/Tutorial.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"

namespace game::Utils {
namespace {

// Where each part begins.
constexpr int mypagePart = 115;
constexpr int questPart = 150;
constexpr int evolPart = 205;
constexpr int lastStep = 230;
constexpr int finished = 240;

int Position()
{
    return Share::Get().param.tutorialId;
}

} // namespace

void SetTutorialStep(int step)
{
    Share::Get().param.tutorialId = std::min(step, finished);
}

bool IsTutorialMypagePart()
{
    return Position() >= mypagePart && Position() < questPart;
}

bool IsTutorialQuestPart()
{
    return Position() >= questPart && Position() < evolPart;
}

bool IsTutorialEvolPart()
{
    return Position() >= evolPart && Position() < lastStep;
}

bool IsTutorialLast()
{
    return Position() == lastStep;
}

bool IsTutorialEnd()
{
    return Position() == finished;
}

} // namespace game::Utils
