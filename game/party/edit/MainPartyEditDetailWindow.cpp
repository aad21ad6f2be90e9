/*
 * Fills one window with either a unit or a summon. Each setter shows its own part and hides the
 * other, so they can follow one another in any order without a reset.
 */
#include "game/party/edit/MainPartyEditDetailWindow.h"

#include "engine/ui/Text.h"
#include "game/core/rules/SummonParameters.h"
#include "game/model/Summon.h"
#include "game/party/edit/MainPartyEditUnitDetail.h"
#include "game/party/edit/SkillDescWindow.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(MainPartyEditDetailWindow)

Task MainPartyEditDetailWindow::CoInit(Ref<MainManager> manager)
{
    co_await detailUnit->CoInit(manager);
}

MainPartyEditUnitDetail& MainPartyEditDetailWindow::Unit() const
{
    return *detailUnit;
}

void MainPartyEditDetailWindow::SetUnit(int64_t uniqueId, bool isOne, Outfit outfit)
{
    Show(detailUnit);
    Hide(detailSummon);
    detailUnit->SetChara(uniqueId, outfit);
    // Set on every call, so the button comes back once the party has a second unit.
    buttonRemoveUnit->SetInteravtable(!isOne);
}

void MainPartyEditDetailWindow::SetSummon(int masterId)
{
    Hide(detailUnit);
    Show(detailSummon);
    // Worked out from the master id into a local that lives only as long as the drawing.
    Summon summon;
    Utils::SetParamSummon(summon, masterId);
    summonSkill->Draw(summon.skill.name, summon.skill.description, SkillDescWindow::Type::SUMMON_SKILL);
    summonTreaty->Draw(summon.treaty.name, summon.treaty.description, SkillDescWindow::Type::SUMMON_TREATY);
    textSummonCoolTime->text = summon.WaitTimeText();
}

} // namespace game
