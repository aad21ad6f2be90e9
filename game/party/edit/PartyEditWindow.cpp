/*
 * Edits a local copy of the current party and remembers in savedIds what was last loaded or sent.
 * A change goes through PartyUpdate, which rebuilds the copy and redraws the slots, totals and
 * treaty from it. CoCheckChangeParty sends the copy if it differs from savedIds, and
 * MoveCharaEditPage hands both to the next page in a cookie.
 */
#include "game/party/edit/PartyEditWindow.h"

#include "game/core/rules/SummonParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/model/Summon.h"
#include "game/party/edit/PartyEditNode.h"
#include "game/party/edit/PartyNameEditWindow.h"
#include "game/party/edit/PartySaving.h"
#include "game/party/edit/SkillDescWindow.h"
#include "game/party/windows/PartyTotals.h"
#include "game/party/windows/PartyWindowStatus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/icons/MainPoolManager.h"
#include "game/ui/widgets/PointPercentObject.h"

namespace game {

using PartyEdit::EditCookie;

REGISTER(PartyEditWindow)

void PartyEditWindow::Init(MainManager& manager)
{
    InitBoard(manager, Party::MAX_DECK);
    ShowCurrentParty();
}

void PartyEditWindow::Exit()
{
    Share::Get().FileSave();
}

void PartyEditWindow::ShowCurrentParty()
{
    const Party& parties = Share::Get().param.party;
    PartyUpdate(parties.edit[CurrentIndex()]);
    // Read back from the local party instead of the model, so that both sides of the later
    // comparison have gone through LocalParty::Of.
    savedIds = party.Ids();
    SetTitleName(parties.partyName[CurrentIndex()]);
    SetToggle(CurrentIndex());
}

void PartyEditWindow::PartyUpdate(const Party::Slots& ids)
{
    party = PartyEdit::LocalParty::Of(ids);
    DrawUpdate();
}

void PartyEditWindow::DrawUpdate()
{
    MainPoolManager& pool = *mainManager->poolManager;
    PartyTotals totals;
    for (const PartyEdit::PartyLocalUnit& unit : party.listUnit) {
        // The unit's own index picks the node, so the order of listUnit doesn't matter.
        nodes.at(unit.index)->Draw(pool, unit);
        totals.Add(unit.hp, unit.atk);
        // A unit that isn't found in the stock still counts with its HP and attack, but brings no
        // bonus.
        if (const auto owned = Share::Get().param.GetStockUnitInfo(unit.uniqueId))
            totals.AddBonus(*owned);
    }
    nodes.at(Party::SUMMON_SLOT)->Draw(pool, party.summon);
    status->Set(totals);
    pointObject->Set(totals.PointPercent());

    Summon summon;
    Utils::SetParamSummon(summon, party.summon.masterId);
    skillDescWindow->Draw(summon.treaty.name, summon.treaty.description, SkillDescWindow::Type::SUMMON_TREATY);
}

Task PartyEditWindow::CoCheckChangeParty()
{
    // A copy taken before the wait. Should the party change meanwhile, savedIds gets what was
    // really sent, and the later change still counts as unsaved. If the sending throws, savedIds
    // stays as it was and the next check tries again.
    const Party::Slots ids = party.Ids();
    co_await PartyEdit::CoCheckChangeParty(savedIds, ids);
    savedIds = ids;
}

void PartyEditWindow::MoveCharaEditPage(int slot, EditCookie::PageType typePage)
{
    Main::SetCookie(EditCookie{.listBaseCharaUId = savedIds,
        .listChangeCharaUId = party.Ids(),
        .index = slot,
        .currentNo = CurrentIndex(),
        .typeChara = slot == Party::SUMMON_SLOT ? EditCookie::CharaType::SUMMON : EditCookie::CharaType::UNIT,
        .typePage = typePage});
    mainManager->main->SetPage(SubPage::UnitEditChara);
}

void PartyEditWindow::OnClickPartyNameEdit()
{
    // Fixed when the window opens, so the answer renames the party it was opened for.
    const int index = CurrentIndex();
    const auto onSent = [this, index](std::string name) {
        Share::Get().param.party.partyName[index] = name;
        SetTitleName(name);
    };
    partyNameEditWindow->Open(
        index, Share::Get().param.party.partyName[index], PartyWindow::PartyType::Normal, Guard(this, onSent));
}

} // namespace game
