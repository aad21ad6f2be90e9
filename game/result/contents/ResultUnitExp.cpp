/*
 * Matches each slot with the party line whose posId equals its index, then runs the visible units'
 * counters together. ResultUnitGrow holds one unit's counter and draws it after each step;
 * ResultUnitExp moves them once a frame and finishes whatever is left.
 */
#include "game/result/contents/ResultUnitExp.h"

#include "engine/ui/Text.h"
#include "game/core/rules/Levels.h"
#include "game/core/state/Share.h"
#include "game/party/LocalParty.h"
#include "game/party/windows/PartySlot.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/gauges/Gauge.h"
#include "game/ui/icons/MainPoolManager.h"

namespace game {
namespace {

constexpr auto LEVEL_SET = "<size=24>{0}</size> / {1}";

std::string LevelText(const ExpCounter& counter)
{
    // A unit at its cap is orange even if it has just levelled up.
    if (counter.IsMax() || counter.IsUp())
        return fmt::format("<color={}>{}</color>", counter.IsMax() ? "orange" : "lime", counter.level);
    return std::to_string(counter.level);
}

} // namespace

REGISTER(ResultUnitGrow)
REGISTER(ResultUnitExp)

void ResultUnitGrow::SetParam(MainPoolManager& pool, const PartyExpParam* line)
{
    const auto unit = PartyEdit::PartyLocalUnit::Get(line ? line->uId : 0, 0, true);
    slot->Draw(pool, unit);
    Hide(animLvUp);
    // IsShown reads this object, so it decides both the return below and who takes part in the
    // staging. After that return, line must not be null.
    SetActive(growth, unit.masterId != 0);
    if (!IsShown())
        return;
    maxLevel = Utils::GetUnitMaxLevel(unit.rarity, unit.limit);
    counter = {{Utils::GetUnitLevel, Utils::GetUnitNeedExp, maxLevel}, line->beforeExp, line->riseExp};
    textRiseExp->text = fmt::format("+{}", line->riseExp);
    Draw(false);
}

bool ResultUnitGrow::UpdateExp()
{
    if (counter.IsDone())
        return false;
    Draw(counter.Step());
    return true;
}

void ResultUnitGrow::Draw(bool isNewLevel)
{
    counter.Draw(*gauge, *objBeforeGauge);
    SetActive(objMaxGauge, counter.IsMax());
    textUnitLv->text = fmt::format(LEVEL_SET, LevelText(counter), maxLevel);
    if (!isNewLevel)
        return;
    Show(animLvUp);
    animLvUp->Play("LvUp");
    // Several units can level up in one frame; the sound restarts rather than piling up.
    Share::Get().soundMgr->Stop("LvUp");
    PlaySound("LvUp");
}

void ResultUnitExp::SetParam(std::span<const PartyExpParam> partyExp)
{
    NoteParam();
    for (int position = 0; position < std::ssize(unitGrows); ++position) {
        const auto line = std::ranges::find(partyExp, position, &PartyExpParam::posId);
        unitGrows[position]->SetParam(*Manager().poolManager, line != partyExp.end() ? &*line : nullptr);
    }
}

Task ResultUnitExp::CoStaging()
{
    std::vector<ResultUnitGrow*> shown(unitGrows.begin(), unitGrows.end());
    std::erase_if(shown, [](const ResultUnitGrow* row) { return !row->IsShown(); });
    co_await CoDelay();
    // count_if visits every shown unit. any_of would stop at the first that still counts, and the
    // others would wait for it.
    co_await CoCount("Gauge", [shown] { return std::ranges::count_if(shown, &ResultUnitGrow::UpdateExp) > 0; });
    std::ranges::for_each(shown, &ResultUnitGrow::SkipExp);
}

} // namespace game
