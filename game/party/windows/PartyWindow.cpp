/*
 * Draws one party into the window: its units, summon, strength and event points. `partyType` picks
 * where the player's own parties are kept, among the ordinary ones or in the labyrinth's corps,
 * both for drawing and for the index that the pager reads and writes at each turn. CoInit comes
 * first, then PartyUpdate, or OtherPartyUpdate for units that the caller hands in. Release ends
 * the use, saves and drops the unit and summon handlers.
 */
#include "game/party/windows/PartyWindow.h"

#include "engine/ui/Image.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/labyrinth/magic_stones/MagicStoneConfrim.h"
#include "game/model/OtherUnitInfo.h"
#include "game/party/windows/PartyWindowStatus.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/MainPoolManager.h"
#include "game/ui/widgets/PointPercentObject.h"

namespace game {
namespace {

Labyrinth::LabyrinthPartyInfo& Corps()
{
    return Share::Get().param.labyrinthInfo.partyInfo;
}

} // namespace

REGISTER(PartyWindow)

Task PartyWindow::CoInit(Ref<MainManager> manager, bool isCreateMagicStone)
{
    // The number of parties is fixed here. A window that is to show labyrinth parties needs
    // `isCreateMagicStone`, or its turns would wrap at MAX_DECK instead of at the size of the
    // corps.
    InitPager(*manager, isCreateMagicStone ? static_cast<int>(Corps().parties.size()) : Party::MAX_DECK);
    isDrawPointObject = true;
    // The inner parts call this window's events through lambdas, so handlers that an owner sets
    // after CoInit are still reached, as those of DepartingParty are.
    unit->clickEvent.Set([this](int id, int index) { unitClickEvent(id, index); });
    unit->pressEvent.Set([this](int id, int index) { unitPressEvent(id, index); });
    summonWindow->Init(*manager);
    summonWindow->clickEvent.Set([this](int id, int arousal) { summonClickEvent(id, arousal); });
    summonWindow->pressEvent.Set([this](int id, int arousal) { summonPressEvent(id, arousal); });
    SetActive(magicStoneRoot, isCreateMagicStone);
    magicStoneConfirm->clickEvent.Set([this](int index) { magicStoneClickEvent(index); });
    magicStoneConfirm->pressEvent.Set([this](int index) { magicStonePressEvent(index); });
    magicStoneConfirm->effectButtonEvent.Set([this] { magicStoneEffectButtonEvent(); });
    co_return;
}

void PartyWindow::PartyUpdate(PartyType type)
{
    // Set before drawing, because ShowCurrentParty and CurrentIndex both choose by it.
    partyType = type;
    ShowCurrentParty();
}

void PartyWindow::ShowCurrentParty()
{
    if (partyType == PartyType::Normal)
        NormalPartyUpdate();
    else
        LabyrinthPartyUpdate();
    SetToggle(CurrentIndex());
    // The player's own party never bears the friend mark, which OtherPartyUpdate may have left on.
    ChangeFriendMarkFrag(false);
}

void PartyWindow::NormalPartyUpdate()
{
    const Party& party = Share::Get().param.party;
    const Party::Slots& ids = party.edit[party.Current()];
    // Drawing the units also adds them up, so the strength and the points below come from the same
    // pass.
    const PartyTotals totals = unit->SetMyParty(*mainManager->poolManager, ids);
    SetTitleName(party.partyName[party.Current()]);
    status->Set(totals);
    summonWindow->SetOwned(ids[Party::SUMMON_SLOT]);
    if (isDrawPointObject)
        pointObject->Set(totals.PointPercent());
}

void PartyWindow::LabyrinthPartyUpdate()
{
    const Labyrinth::Party& party = Corps().Current();
    SetTitleName(party.partyName);
    status->Set(unit->SetLabyrinthParty(*mainManager->poolManager, party.units));
    summonWindow->SetOwned(party.summon);
    magicStoneConfirm->UpdateIcon(*mainManager->poolManager, party);
    // This also clears `isDrawPointObject`, so a later NormalPartyUpdate leaves the points alone
    // until the flag is set again.
    ChangePointObjectFlag(false);
}

void PartyWindow::OtherPartyUpdate(const std::string& titleName, std::span<const OtherUnitInfo> otherUnitList,
    int summonId, int arousal, bool isFriend, bool isMyself)
{
    const PartyTotals totals = unit->SetOtherParty(*mainManager->poolManager, otherUnitList);
    SetTitleName(titleName);
    status->Set(totals);
    summonWindow->Set(summonId, arousal);
    // Event points are shown only if the units handed in are the player's own.
    ChangePointObjectFlag(isMyself);
    if (isMyself)
        pointObject->Set(totals.PointPercent());
    ChangeFriendMarkFrag(isFriend);
    // This party was handed in and has no index. A turn would call ShowCurrentParty and replace it
    // with one of the player's own, so the row of numbers, the arrows and, with them, swiping are
    // switched off.
    ChangeToggleFlag(false);
    ChangeArrowFlag(false);
}

int PartyWindow::CurrentIndex() const
{
    return partyType == PartyType::Normal ? PartyPager::CurrentIndex() : Corps().currentPartyIndex;
}

void PartyWindow::SetCurrentIndex(int index)
{
    // A turn changes only the state in Share; Release is what saves it.
    if (partyType == PartyType::Normal)
        PartyPager::SetCurrentIndex(index);
    else
        Corps().currentPartyIndex = index;
}

void PartyWindow::ChangePointObjectFlag(bool isActive)
{
    // Remembered as well as applied, because NormalPartyUpdate fills in the points only while this
    // is true.
    isDrawPointObject = isActive;
    SetActive(pointObject, isActive);
}

void PartyWindow::ChangeWindowImageFlag(bool flag)
{
    window->SetEnabled(flag);
}

void PartyWindow::ChangeStatusUIFlag(bool flag)
{
    SetActive(status, flag);
}

void PartyWindow::Release()
{
    // Keeps the party that the player last turned to.
    Share::Get().FileSave();
    // The window is shared, and a handler left here would still call its former owner when the
    // next one shows a party.
    unitClickEvent.RemoveAll();
    unitPressEvent.RemoveAll();
    summonClickEvent.RemoveAll();
    summonPressEvent.RemoveAll();
    Hide(obj);
}

} // namespace game
