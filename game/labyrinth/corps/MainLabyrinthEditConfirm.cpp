/*
 * Draws the board from localParty, a working copy of the season's current party, and redraws it
 * after each change of members. Such edits touch the copy alone, so the season's party stays
 * behind as the yardstick by which CheckChangeParty decides whether anything has to be sent.
 * Choosing members happens on another page, which receives the copy in a cookie. Init has to run
 * first, since it sets up the board and fills the copy that the handlers read.
 */
#include "game/labyrinth/corps/MainLabyrinthEditConfirm.h"

#include "game/labyrinth/CorpsMarks.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/corps/MainLabyrinthEdit.h"
#include "game/labyrinth/magic_stones/MagicStoneConfrim.h"
#include "game/labyrinth/magic_stones/OwnedStones.h"
#include "game/party/LocalParty.h"
#include "game/party/edit/PartyEditNode.h"
#include "game/party/edit/PartyNameEditWindow.h"
#include "game/party/windows/PartyTotals.h"
#include "game/party/windows/PartyWindowStatus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/MainPoolManager.h"

namespace game {

using Labyrinth::Season;

REGISTER(MainLabyrinthEditConfirm)

void MainLabyrinthEditConfirm::Init(MainManager& manager, const Labyrinth::Party& party)
{
    InitBoard(manager, static_cast<int>(Season().partyInfo.parties.size()));
    // The handlers read localParty when they fire, not the party given to Init, so they see the
    // slots as edited since.
    magicStoneConfirm->clickEvent.Set(
        [this](int slot) { MainLabyrinthEdit::ChooseStigma(*mainManager, localParty, slot); });
    magicStoneConfirm->pressEvent.Set([this](int slot) { OpenMagicStoneDetailWindow(localParty.stigmata.at(slot)); });
    magicStoneConfirm->effectButtonEvent.Set([this] { mainManager->mainShare->Get<MagicStoneEffectWindow>()->Open(); });
    ShowParty(party);
}

int MainLabyrinthEditConfirm::CurrentIndex() const
{
    return Season().partyInfo.currentPartyIndex;
}

void MainLabyrinthEditConfirm::SetCurrentIndex(int index)
{
    Season().partyInfo.currentPartyIndex = index;
}

void MainLabyrinthEditConfirm::ShowCurrentParty()
{
    ShowParty(Season().partyInfo.Current());
}

void MainLabyrinthEditConfirm::ShowParty(Labyrinth::Party party)
{
    // Ids without unit info become 0 instead of being erased, which keeps the others in their
    // slots: 12, 34, 56 with 34 not elected turns into 12, 0, 56. The parameter is a copy, so the
    // season's own party keeps its ids.
    std::ranges::replace_if(party.units, [](int masterId) { return !Season().GetUnitInfo(masterId); }, 0);
    localParty = std::move(party);
    DrawChara();
    SetToggle(CurrentIndex());
    SetTitleName(localParty.partyName);
    magicStoneConfirm->UpdateIcon(*mainManager->poolManager, localParty);
}

void MainLabyrinthEditConfirm::DrawChara()
{
    MainPoolManager& pool = *mainManager->poolManager;
    PartyTotals totals;
    for (int slot = 0; slot < Party::UNIT_SLOTS; ++slot) {
        // An empty slot has no unit info: it gets a blank icon and adds nothing to the totals. A
        // fallen unit is darkened but still counted.
        const auto unit = Season().GetUnitInfo(localParty.units[slot]);
        UnitIconParam icon;
        if (unit) {
            icon = unit->iconParam();
            icon.flagDark = !unit->IsSurvival();
            totals.Add(unit->hp, unit->chara.attack);
        }
        nodes.at(slot)->Draw(pool, icon);
        nodes[slot]->At<CorpsMarks>("Marks").Draw(unit.get());
    }
    nodes.at(Party::SUMMON_SLOT)->Draw(pool, PartyEdit::PartyLocalSummon::Get(localParty.summon, Party::SUMMON_SLOT));
    status->Set(totals);
}

Party::Slots MainLabyrinthEditConfirm::Ids() const
{
    return MainLabyrinthEdit::SlotsOf(localParty);
}

void MainLabyrinthEditConfirm::PartyUpdate(const Party::Slots& ids)
{
    MainLabyrinthEdit::SetSlots(localParty, ids);
    DrawChara();
}

Task MainLabyrinthEditConfirm::CheckChangeParty()
{
    // Without a unit nothing is compared or sent, and the task simply ends, so turning to another
    // party isn't held up.
    if (HasAnyUnit(localParty) && LabyrinthPartyExtension::IsChanged(Season().partyInfo.Current(), localParty))
        co_await Labyrinth::CallSetPartyAPI(localParty);
}

void MainLabyrinthEditConfirm::ChooseMembers(std::optional<int> slot)
{
    // Without a slot, targetIndex falls back to 0 and both isUnit and isAllChange are true, as an
    // empty optional differs from SUMMON_SLOT. For the summon slot both are false.
    Main::SetCookie(MainLabyrinthEdit::Cookie{.whenEditParty = localParty,
        .changedNowParty = localParty,
        .targetIndex = slot.value_or(0),
        .isUnit = slot != Party::SUMMON_SLOT,
        .isAllChange = !slot});
    mainManager->main->SetPage(SubPage::LabyrinthEditSelect);
}

void MainLabyrinthEditConfirm::OpenMagicStoneDetailWindow(int magicStoneId)
{
    OpenOwnedStone(*mainManager, magicStoneId, [magicStoneId] {
        Main::SetCookie(MainLabyrinthEdit::DetailCookie{magicStoneId, false, KindParam::Category::MagicStone});
    });
}

void MainLabyrinthEditConfirm::OnClickPartyNameEdit()
{
    // The name goes into the season's party and the working copy alike, so that the two agree on
    // it without a call of CheckChangeParty.
    const auto onSent = [this](std::string name) {
        localParty.partyName = Season().partyInfo.Current().partyName = name;
        SetTitleName(name);
    };
    partyNameEditWindow->Open(
        CurrentIndex(), localParty.partyName, PartyWindow::PartyType::Labyrinth, Guard(this, onSent));
}

} // namespace game
