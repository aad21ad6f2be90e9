/*
 * ExpCounter does the arithmetic, and UpdateGauge draws its state after each change. SetParam
 * loads the counter; CoStaging steps it, then finishes it, which settles the rank that the pop-up
 * is given.
 */
#include "game/result/contents/ResultPlayerExp.h"

#include "engine/ui/Text.h"
#include "game/core/rules/Levels.h"
#include "game/model/UserInfo.h"
#include "game/result/windows/RankUpWindow.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/gauges/Gauge.h"

namespace game {

REGISTER(ResultPlayerExp)

void ResultPlayerExp::SetParam(int64_t rise, int64_t beforeExp)
{
    NoteParam();
    counter = {{Utils::GetPlayerLevel, Utils::GetPlayerNeedExp, UserInfo::MAX_RANK}, beforeExp, rise};
    textRiseExp->text = fmt::format("+{}", rise);
    Hide(animRankUp);
    UpdateGauge(false);
}

Task ResultPlayerExp::CoStaging()
{
    co_await CoDelay();
    co_await CoCount("Gauge", [this] {
        // Step runs before the body of UpdateGauge, so the drawing sees the new state, and its
        // result says whether to play the rank-up animation.
        UpdateGauge(counter.Step());
        return !counter.IsDone();
    });
    UpdateGauge(counter.Finish());
    if (counter.IsUp())
        co_await CoEngulf(RankUpWindow::CoShow(Manager(), counter.beforeLevel, counter.level));
}

void ResultPlayerExp::UpdateGauge(bool isNewRank)
{
    counter.Draw(*gauge, *objBeforeGauge);
    textRank->text = std::to_string(counter.level);
    textRank->color = counter.IsUp() ? colorRankUp : colorRank;
    textNextNeedExp->text = std::to_string(counter.NextNeedExp());
    if (isNewRank) {
        Show(animRankUp);
        animRankUp->Play("LvUp");
    }
}

} // namespace game
