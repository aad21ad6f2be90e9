/*
 * Fills a panel with one unit's gains and plays two counts on it, technic and gems. `Set` hides
 * the panel and loads the counts, each `Advance` shows it if there are gains and moves both counts
 * on by a frame, and `SkipCounts` sets them to their ends. The texts are written only in
 * `Advance`, so a skip shows with the next frame.
 */
#include "game/gacha/reveal/EffectGachaUI.h"

#include "engine/ui/Text.h"
#include "game/data/master/Common.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/icons/ItemIcon.h"

#include <fmt/format.h>

namespace game {

namespace {

constexpr int MEDAL_ID = 13;
constexpr int ARROW_FRAME = 78, COUNT_FRAME = 88, FRAMES_A_STEP = 3;
constexpr float BOOSTED_FROM = 2;

void ShowItem(ItemIcon& icon, int masterId)
{
    OtherItemIconParam item;
    item.SetIcon(masterId, 0, false);
    icon.UpdateIcon(item);
    icon.ChangeNumObj(false);
    icon.ChangeShowFrame(false);
}

} // namespace

REGISTER(EffectGachaUI)

void EffectGachaUI::Count::Advance()
{
    // The first step falls on frame 88 and the next on 91. Technic that rose from 3 to 5 thus
    // reads 4, then 5. Once the end is reached, `frame` stands still too.
    if (!IsOver() && ++frame >= COUNT_FRAME && (frame - COUNT_FRAME) % FRAMES_A_STEP == 0)
        ++shown;
}

void EffectGachaUI::Count::Skip()
{
    // The frame moves as well, since `Advance` shows the arrow and the numbers by frame, not by
    // value.
    shown = last;
    frame = COUNT_FRAME;
}

void EffectGachaUI::Set(const GachaUnitParam& unit)
{
    Clear();
    const int technic = unit.stockUnitInfo.technic, gems = unit.autoSynthesisTechnicOverflow;
    const int newStars = unit.autoSynthesisLimit > 0;
    const bool isBoosted = unit.magnification >= BOOSTED_FROM;
    hasGains = unit.autoSynthesisMedal > 0 || unit.autoSynthesisTechnic > 0 || gems > 0;
    technicCount = {technic - unit.autoSynthesisTechnic, technic};
    gemCount = {0, gems};

    SetActive(medalObj, unit.autoSynthesisMedal > 0);
    SetActive(gemObj, gems > 0);
    SetActive(technicParent, unit.autoSynthesisTechnic > 0);
    SetActive(boostedWord, isBoosted);
    SetActive(stars, unit.stockUnitInfo.limit > 0);
    stars->Init();
    // At most one star counts as new: a limit of 3 gives 2 old and 1 added.
    stars->SetAddNumber(unit.stockUnitInfo.limit - newStars, newStars);
    medalNum->text = fmt::format("×{}", unit.autoSynthesisMedal);
    technicBefore->text = std::to_string(technicCount.shown);
    technicAfter->color = isBoosted ? boostedColor : gainColor;
    if (unit.autoSynthesisMedal > 0)
        ShowItem(*itemIconMedal, MEDAL_ID);
    if (gems > 0)
        ShowItem(*itemIconGem, Common::GetMasterId_IconLimitBreak(unit.ShownAs()));
}

void EffectGachaUI::Clear()
{
    hasGains = false;
    Hide(obj);
}

void EffectGachaUI::Advance()
{
    SetActive(obj, hasGains);
    technicCount.Advance();
    gemCount.Advance();
    SetActive(technicArrow, technicCount.frame >= ARROW_FRAME);
    technicAfter->text = technicCount.frame >= COUNT_FRAME ? std::to_string(technicCount.shown) : "";
    gemNum->text = gemCount.frame >= COUNT_FRAME ? fmt::format("×{}", gemCount.shown) : "";
}

void EffectGachaUI::SkipCounts()
{
    technicCount.Skip();
    gemCount.Skip();
}

} // namespace game
