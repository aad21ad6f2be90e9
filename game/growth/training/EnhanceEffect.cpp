/*
 * Plays what follows a training: first the flourish, then one panel of the result window, then
 * CoFinish, which gives time to read, waits for the dismissal and closes the window. For
 * experience, CoExpStaging raises exp in a copy of the earlier record and derives level, hp and
 * attack from it anew each frame through UnitNode::Of. The two classes meet in a flag: a touch
 * ends the wait in CoRunGauge, which calls Skip, and the staging loop then stops and shows the
 * final values.
 */
#include "game/growth/training/EnhanceEffect.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/core/rules/Levels.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/growth/training/UnitStatus.h"
#include "game/sound/SoundManager.h"
#include "game/ui/gauges/MultiIconCounter.h"

#include <fmt/format.h>

namespace game {

namespace {

constexpr auto GAUGE_SOUND_KEY = "Gauge", LVUP_SOUND_KEY = "LvUp";
constexpr float EXP_GAUGE_TIME = 2, READING_SECONDS = 0.3f;

// The second value turns green and carries the difference only when it has risen: 10 and 12 with
// the prefix "Lv " give "Lv 10" and "Lv 12 (+2)", while 10 and 10 give plain text.
void ShowGain(StatusChange& line, int64_t before, int64_t after, std::string_view prefix = "")
{
    const std::string value = fmt::format("{}{}", prefix, after);
    line.Set(fmt::format("{}{}", prefix, before),
        after > before ? fmt::format("<color=#00EE03>{}  <size=20>(+{})</size></color>", value, after - before)
                       : value);
}

} // namespace

REGISTER(EnhanceResultWindow)
REGISTER(EnhanceEffect)

Task EnhanceResultWindow::CoExpStaging(StockUnitInfo beforeUnit, StockUnitInfo afterUnit, float gaugeTime)
{
    SoundManager& sounds = *Share::Get().soundMgr;
    const UnitNode before = UnitNode::Of(beforeUnit), after = UnitNode::Of(afterUnit);
    // A Skip left over from an earlier run would otherwise end the loop before its first frame.
    isSkip = false;
    Show(objExp);
    textRiseExp->text = fmt::format("+{}", afterUnit.exp - beforeUnit.exp);
    ShowExp(before, before);
    sounds.Play(GAUGE_SOUND_KEY, true);

    StockUnitInfo shown = beforeUnit;
    // Kept as a double because a frame's gain may be less than one: a level of 100 exp in 2
    // seconds gives about 0.8 at 60 frames a second, which an integer would drop each time.
    auto nowExp = static_cast<double>(before.exp);
    for (UnitNode now = before; !isSkip && !now.IsAtCap() && now.exp < after.exp;) {
        const int64_t next = Utils::GetUnitNeedExp(now.lv + 1);
        // The speed follows the width of the level, so one of 100 exp and one of 1000 both take
        // `gaugeTime`.
        nowExp += static_cast<double>(next - Utils::GetUnitNeedExp(now.lv)) * Clock::Delta() / gaugeTime;
        // Stops at the next level's threshold, so that a long frame cannot jump over a level and
        // its sound.
        nowExp = std::min(nowExp, static_cast<double>(std::min(next, after.exp)));
        shown.exp = static_cast<int64_t>(nowExp);
        // The full gauge stays for one frame; ShowExp then draws the new level from its start.
        if (shown.exp >= next) {
            gaugeExp->SetAmount(1);
            sounds.PlayDouble(LVUP_SOUND_KEY);
        }
        co_await NextFrame();
        now = UnitNode::Of(shown);
        ShowExp(before, now);
    }
    // Reached after a skip too, so the end state is right however the loop ended.
    ShowExp(before, after);
    sounds.Stop(GAUGE_SOUND_KEY);
}

void EnhanceResultWindow::ShowExp(const UnitNode& before, const UnitNode& now)
{
    ShowGain(*lv, before.lv, now.lv, "Lv ");
    ShowGain(*hp, before.hp, now.hp);
    ShowGain(*atk, before.attack, now.attack);
    // At the cap there is no next level to measure, so the gauge is full and the need 0.
    gaugeExp->SetAmount(now.IsAtCap() ? 1 : now.ShareOfLevel());
    textNeedExp->text = std::to_string(now.IsAtCap() ? 0 : now.ExpToNextLevel());
}

// Serves both Limit and Technic: the value that was not trained shows no gain, and the line for
// the level cap appears only when the limit rose.
void EnhanceResultWindow::OpenLimitAndTechnic(const UnitNode& before, const UnitNode& after)
{
    Show(objLimitAndTechnic);
    counterLimit->Init();
    counterLimit->SetAddNumber(before.limit, after.limit - before.limit, after.maxLimit);
    textRiseMaxLv->Host().SetActive(after.limit > before.limit);
    textRiseMaxLv->text = fmt::format("MAX Lv+{}", after.maxLv - before.maxLv);
    ShowGain(*technic, before.technic, after.technic);
}

void EnhanceResultWindow::OpenArousal(int before, int after)
{
    Show(objArousal);
    ShowGain(*arousal, before, after);
}

void EnhanceResultWindow::Close()
{
    Hide(objExp);
    Hide(objLimitAndTechnic);
    Hide(objArousal);
}

Task EnhanceEffect::CoPlayUnitEffect(
    Ref<MainManager> manager, TrainingPlan::Kind type, StockUnitInfo before, StockUnitInfo after)
{
    const Kind kind = type == TrainingPlan::Kind::Lv ? Kind::UnitLevel
        : type == TrainingPlan::Kind::Limit          ? Kind::UnitLimit
                                                     : Kind::UnitEnhance;
    Share::Get().soundMgr->StopVoice();
    co_await CoFlourish(manager, kind, before.masterId);
    if (kind == Kind::UnitLevel)
        co_await CoRunGauge(before, after);
    else
        resultWindow->OpenLimitAndTechnic(UnitNode::Of(before), UnitNode::Of(after));
    co_await CoFinish(kind);
}

Task EnhanceEffect::CoPlaySummonEffect(Ref<MainManager> manager, StockSummonInfo before, StockSummonInfo after)
{
    co_await CoFlourish(manager, Kind::Summon, before.masterId);
    resultWindow->OpenArousal(before.arousal, after.arousal);
    co_await CoFinish(Kind::Summon);
}

Task EnhanceEffect::CoRunGauge(StockUnitInfo before, StockUnitInfo after)
{
    // From level 10 to 12 three gauges are touched, so each level gets 2/3 of a second and the
    // whole stays near EXP_GAUGE_TIME. Without a level gained it is one span.
    const int spans = std::max(UnitNode::Of(after).lv - UnitNode::Of(before).lv + 1, 1);
    // Forgets a touch made during the flourish, which would otherwise skip the gauge as well.
    touched = {};
    const TaskHandle gauge = Run(resultWindow->CoExpStaging(before, after, EXP_GAUGE_TIME / static_cast<float>(spans)));
    co_await Until([&] { return gauge.HasEnded() || touched.HasCome(); });
    // Harmless when the gauge has ended by itself, since the next staging clears the flag.
    resultWindow->Skip();
    // The staging has still to draw the final values and stop its sound.
    co_await gauge;
}

Task EnhanceEffect::CoFinish(Kind kind)
{
    co_await Seconds(READING_SECONDS);
    co_await CoAwaitDismissal(kind);
    resultWindow->Close();
}

} // namespace game
