/*
 * Shows beginner-mission progress as a name, a count and a gauge. SetText stores the numbers that
 * CountUp later animates, so it must come first; both draw through ShowProgress.
 */
#include "game/home/TutorialMissionPopUp.h"

#include "engine/animation/Tween.h"
#include "engine/format/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/AchievementData.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

constexpr auto COMPLETE = "<color=yellow>コンプリート！</color>";
constexpr auto FORMAT_COUNT = "{0}/{1}";

} // namespace

REGISTER(TutorialMissionPopUp)

void TutorialMissionPopUp::SetText(int num, int maxNum)
{
    done = num;
    total = maxNum;
    const bool isComplete = done >= total;
    // Missions are looked up by position: with 4 done, the row with id 5 is next.
    const AchievementData* next = Tables().GetAchievementDataTable().Find(done + 1);
    message->align = isComplete ? Align::Center : Align::Left;
    message->text = isComplete ? COMPLETE : next ? next->achievement_name : "";
    ShowProgress(done);
}

void TutorialMissionPopUp::CountUp()
{
    const auto show = [this](float shown) { ShowProgress(shown); };
    Tweens::Number(Host(), 0, done, show, {.seconds = 0.7f, .ease = Ease::OutQuad});
}

void TutorialMissionPopUp::ShowProgress(float shown)
{
    // The count is rounded but the gauge is not: 11.6 of 30 reads "12/30" and fills about 0.387.
    // The total must not be zero.
    count->text = Format(FORMAT_COUNT, static_cast<int64_t>(std::llround(shown)), total);
    fill->SetAmount(shown / total);
}

Event<>& TutorialMissionPopUp::onClickEvent()
{
    return button->onClick;
}

} // namespace game
