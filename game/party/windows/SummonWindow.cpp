/*
 * Shows one summon, which both public setters build with Utils::SetParamSummon and pass to the
 * private Set. Init has to come first, since drawing the slot takes the icon pool from
 * `mainManager`. The arousal is kept because Tell sends it along with the slot's master id.
 */
#include "game/party/windows/SummonWindow.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/core/rules/SummonParameters.h"
#include "game/model/CharaIconParam.h"
#include "game/model/Summon.h"
#include "game/party/windows/PartySlot.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/MainPoolManager.h"

namespace game {
namespace {

constexpr auto FORMAT_SUMMON_AROUSAL = " +{0}";
constexpr auto NO_SET_SUMMON_NAME = "未設定";
constexpr auto NO_SET_DESCRIPTION = "なし";

} // namespace

REGISTER(SummonWindow)

void SummonWindow::Init(MainManager& manager)
{
    mainManager = &manager;
}

void SummonWindow::SetOwned(int64_t summonId)
{
    Summon summon;
    // The id is narrowed to int, so it has to fit in one.
    Utils::SetParamSummon(summon, static_cast<int>(summonId));
    Set(summon, false, false);
}

void SummonWindow::Set(int masterId, int arousal, bool isFriend, bool isGroupMember)
{
    Summon summon;
    Utils::SetParamSummon(summon, masterId, arousal);
    Set(summon, isFriend, isGroupMember);
}

void SummonWindow::Set(const Summon& summon, bool isFriend, bool isGroupMember)
{
    arousal = summon.arousal;
    summonName->text = summon.name.empty() ? NO_SET_SUMMON_NAME : summon.name;
    // An arousal of 3 turns the name into "name +3"; 0 adds nothing.
    if (arousal != 0)
        summonName->text += Format(FORMAT_SUMMON_AROUSAL, arousal);
    SetActive(groupMark, isGroupMember);
    SetActive(firendMark, isFriend);

    SummonIconParam icon;
    if (summon.masterId != 0)
        icon.Set(summon.masterId, arousal, false, 0);
    slot->Draw(*mainManager->poolManager, icon);
    SetActive(alpha, summon.masterId == 0);

    // A treaty is recognised as missing by its text, "なし". The mark is then hidden and the text
    // moves back to x = 0, instead of leaving a gap of `treatyIndent`.
    const bool hasTreaty = summon.treaty.description != NO_SET_DESCRIPTION;
    treatyDescription->text = summon.treaty.description;
    treatyDescription->Host().anchoredPosition.x = hasTreaty ? treatyIndent : 0;
    SetActive(treatyMark, hasTreaty);
}

void SummonWindow::Tell(const SummonEvent& event) const
{
    // An empty slot has master id 0 and stays silent.
    if (slot->MasterId() != 0)
        event(slot->MasterId(), arousal);
}

} // namespace game
