/*
 * Fills three blocks of text, for stats, ability and skill, by setting the bonuses a unit's tree
 * gives now against an earlier set. The list window passes the present bonuses as both sides, so
 * nothing counts as risen; the result window gets the earlier ones from its caller. Both read
 * through `unit.evoltree`, so the unit must have a tree.
 */
#include "game/growth/evoltree/EvolTreeBonusWindows.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/rules/UnitParameters.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/growth/evoltree/EvolTreeUnitWindow.h"
#include "game/model/StockInfo.h"

#include <fmt/format.h>

namespace game::EvolTree {

namespace {

std::string Marked(const std::string& text, bool hasRisen)
{
    return hasRisen ? fmt::format("<color=#33FF00FF>{}</color>", text) : text;
}

} // namespace

REGISTER(EvolTreeBonusText)
REGISTER(EvolTreeBonusWindow)
REGISTER(EvolTreeAcquireListWindow)
REGISTER(EvolTreeAcquireResultWindow)

void EvolTreeBonusText::SetName(const std::string& name, bool hasRisen)
{
    acquireImage->SetActive(hasRisen);
    textName->text = Marked(name, hasRisen);
}

void EvolTreeBonusText::SetStatus(const EvolTreeBonus& before, const EvolTreeBonus& after)
{
    constexpr std::pair<const char*, int EvolTreeBonus::*> STATS[] = {
        {"HP", &EvolTreeBonus::hp}, {"攻撃", &EvolTreeBonus::attack}, {"速さ", &EvolTreeBonus::speed}};
    textName->text = "パラメータUP";
    Hide(acquireImage);
    for (const auto& line : textDescriptions)
        line->text.clear();
    // Counts the lines filled, so that stats without a bonus leave no gap: with HP 0, attack 5 and
    // speed 3, attack takes the first line and speed the second. `at` raises if the block has too
    // few lines.
    size_t used = 0;
    for (const auto& [name, stat] : STATS) {
        if (after.*stat < 1)
            continue;
        Text& line = *textDescriptions.at(used++);
        line.text = fmt::format("{}+{}", name, after.*stat);
        // A rise from 30 to 50 shows +50 with a smaller (+20) beneath it, all in green, and one
        // such stat is enough to show the mark.
        if (const int gain = after.*stat - before.*stat; gain > 0) {
            line.text = Marked(fmt::format("{}\n<size={}px>(+{})</size>", line.text, line.Size() - 2, gain), true);
            Show(acquireImage);
        }
    }
    Host().SetActive(used > 0);
}

void EvolTreeBonusText::SetAbility(int abilityId, int before, int after)
{
    // Id 0 means no ability, and must return before the table is asked for a row.
    if (abilityId == 0) {
        SetName("無し", false);
        textDescriptions.at(0)->text = "-";
        return;
    }
    const AbilityData& ability = Tables().GetAbilityDataTable().At(abilityId);
    SetName(ability.name + " " + Utils::AbilityLevelToRomanNumerals(after), before < after);
    textDescriptions.at(0)->text = ability.Describe(after);
}

void EvolTreeBonusText::SetSkill(int unitId, int before, int after)
{
    const int skillId = Utils::GetSkillMasterId(Tables().GetUnitListDataTable().At(unitId).skill1, after);
    // Set both ways, so a block hidden for a unit without a skill comes back for the next one that
    // has it.
    Host().SetActive(skillId != 0);
    if (skillId == 0)
        return;
    const SkillData& skill = Tables().GetSkillDataTable().At(skillId);
    SetName(skill.name, before < after);
    textSub->text = fmt::format("<color=#FFBA00FF><size={}px>再使用 </size><size={}px>{}秒</size></color>",
        textSub->Size() - 4, textSub->Size() - 2, skill.recast_time);
    textDescriptions.at(0)->text = skill.description;
}

void EvolTreeBonusWindow::SetText(const StockUnitInfo& unit, const EvolTreeBonus& before)
{
    const EvolTreeInfo& after = *unit.evoltree;
    statusText->SetStatus(before, after);
    abilityText->SetAbility(unit.abilityId, before.levelAbility, after.levelAbility);
    skillText->SetSkill(unit.masterId, before.levelSkill, after.levelSkill);
}

void EvolTreeAcquireListWindow::Open(StockUnitInfo& unit)
{
    UIWindowBase::Open();
    SetText(unit, *unit.evoltree);
    unitPanel->SetUnitWindowUI(unit);
}

void EvolTreeAcquireResultWindow::Open(const StockUnitInfo& unit, const EvolTreeBonus& before, Callback<> action)
{
    // Held until the click that closes the window, which takes it out and hands it on, leaving an
    // empty callback behind.
    closeAction = std::move(action);
    UIWindowBase::Open();
    SetText(unit, before);
}

} // namespace game::EvolTree
