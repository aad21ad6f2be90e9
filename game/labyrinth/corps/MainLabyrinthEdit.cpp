/*
 * Edits a party in partyEditWindow, whose localParty is a draft apart from the season's stored
 * party. On leaving, CoCheckExit has CoMayLeave send a changed draft to the server. Trips to the
 * choice pages skip that: the draft travels in Cookie, and PartyToShow picks it up on return.
 * DetailCookie notes which detail window to reopen. While a detail is open, detailSlot holds its
 * slot, and the change and remove buttons act on it.
 */
#include "game/labyrinth/corps/MainLabyrinthEdit.h"

#include "game/labyrinth/LabyrinthUtils.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/corps/MainLabyrinthEditConfirm.h"
#include "game/labyrinth/magic_stones/MagicStoneConfrim.h"
#include "game/party/edit/AutoEquipWindow.h"
#include "game/party/edit/MainPartyEditDetailWindow.h"
#include "game/party/edit/MainPartyEditUnitDetail.h"
#include "game/party/election/EditSummon.h"
#include "game/party/election/EditUnit.h"
#include "game/social/common/Confirm.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/sorting/SortWindowManager.h"

namespace game {
namespace {

using KindParam::Category;
using Labyrinth::Season;
using namespace Labyrinth::Utils;

constexpr auto SORT_PLACE = SortPageType::UnitEditChara_LeaveUnitEdit;

bool IsChoicePage(SubPage page)
{
    return page == SubPage::LabyrinthEditSelect || page == SubPage::StigmaEquip;
}

Labyrinth::Party PartyToShow(const BasePageParam& param)
{
    const auto* cookie = Main::GetCookie<MainLabyrinthEdit::Cookie>();
    // A completed choice counts on every way into the page, so it is tested first.
    if (cookie && cookie->isSelectComplete)
        return cookie->changedNowParty;
    // Coming back from a choice page with nothing chosen restores the draft, unsaved changes
    // included. With isSelectStigma set, or on another way in, the stored party is shown.
    if (cookie && !cookie->isSelectStigma && param.pageState == PageState::BACK_PAGE
        && IsChoicePage(param.beforePageId))
        return cookie->whenEditParty;
    return Season().partyInfo.Current();
}

} // namespace

REGISTER(MainLabyrinthEdit)

Party::Slots MainLabyrinthEdit::SlotsOf(const Labyrinth::Party& party)
{
    // The braces zero the array, so a slot that neither a unit nor the summon fills reads 0.
    Party::Slots ids{};
    std::ranges::copy(party.units, ids.begin());
    ids[Party::SUMMON_SLOT] = party.summon;
    return ids;
}

void MainLabyrinthEdit::SetSlots(Labyrinth::Party& party, const Party::Slots& ids)
{
    // Slots carry units and summon only, so the party keeps its own stigmata, name and index.
    std::copy_n(ids.begin(), Party::UNIT_SLOTS, party.units.begin());
    party.summon = static_cast<int>(ids[Party::SUMMON_SLOT]);
}

bool MainLabyrinthEdit::ChooseStigma(MainManager& manager, const Labyrinth::Party& party, int slot)
{
    if (!HasAnyUnit(party)) {
        Tell(MESSAGE_UNIT_ZERO_2);
        return false;
    }
    // Set before the page changes. The draft is not sent to the server on this way out, so the
    // cookie has to carry it.
    Main::SetCookie(Cookie{party, party, slot});
    PlaySound("OK2");
    manager.main->SetPage(SubPage::StigmaEquip, nullptr, FadeType::Page);
    return true;
}

// The party is taken by value, so the copy stays the same while the player or the server is
// awaited.
TaskOf<bool> MainLabyrinthEdit::CoMayLeave(Labyrinth::Party party)
{
    // An empty party is not sent from here. If the player agrees to leave, the season keeps the
    // party it had.
    if (!HasAnyUnit(party))
        co_return co_await CoConfirm(MESSAGE_UNIT_ZERO);
    if (LabyrinthPartyExtension::IsChanged(Season().partyInfo.Current(), party))
        co_await Labyrinth::CallSetPartyAPI(party);
    co_return true;
}

void MainLabyrinthEdit::Init(PageParam param)
{
    InitStaging(Labyrinth::BACKGROUND);
    Run(CoInit(std::move(param)));
}

Task MainLabyrinthEdit::CoInit(PageParam param)
{
    co_await CoCreateWindows();
    partyEditWindow->Init(*mainManager, PartyToShow(*param));
    partyEditWindow->onClickSlot = [this](int slot) {
        PlaySound("WindowOpen");
        OpenEditDetail(slot);
    };
    CloseEditDetail();
    // PartyToShow has read the cookie by now. Left in place, a completed choice would be shown
    // again on a later visit.
    Main::RemoveCookie<Cookie>();

    co_await CoInitEnd(param);
    RaiseUpper();
    // Emptied on every entry, though used only on a return, so that an old note cannot open a
    // window later.
    const DetailCookie detail = std::exchange(Main::EditCookie<DetailCookie>(), {});
    if (param->pageState == PageState::BACK_PAGE)
        Reopen(detail);
}

Task MainLabyrinthEdit::CoCreateWindows()
{
    // Created alongside the other windows. The wait at the end makes sure it is there before the
    // page is shown.
    const TaskHandle sortWindow = mainManager->sortManager->CreateSortWindow(SORT_PLACE);
    co_await mainManager->mainShare->CoCreate<MagicStoneEffectWindow>();
    partyEditDetail = co_await mainManager->mainShare->CoCreate<MainPartyEditDetailWindow>();
    partyEditDetail->Host().SetParent(upper);
    co_await partyEditDetail->CoInit(mainManager);
    partyEditDetail->onChange = [this] { OnClickChangeButton(); };
    partyEditDetail->onRemove = [this] { OnClickRemoveButton(); };
    partyEditDetail->onClosed = [this] { CloseEditDetail(); };
    // Leaving through the unit's detail notes the slot and the way taken, for Reopen to restore.
    partyEditDetail->Unit().onLeave = [this](Category via) {
        Main::SetCookie(DetailCookie{detailSlot.value_or(0), true, via});
    };
    autoEquipSortWindow->Init();
    autoEquipSortWindow->Host().MoveToFront();
    co_await sortWindow;
}

void MainLabyrinthEdit::Reopen(const DetailCookie& cookie)
{
    if (cookie.detailWindowCateogry == Category::MagicStone) {
        partyEditWindow->OpenMagicStoneDetailWindow(cookie.detailId);
    } else if (cookie.isOpenEasyDetailWindow && partyEditWindow->Ids().at(cookie.detailId) != 0) {
        OpenEditDetail(cookie.detailId);
        if (cookie.detailWindowCateogry == Category::Unit)
            partyEditDetail->Unit().OnClickUnit();
    }
}

Task MainLabyrinthEdit::CoCheckExit(PageParam param)
{
    state = State::FinishInit;
    // The order matters. During a gesture the page locks at once, with no question asked and
    // nothing sent. On the way to a choice page the draft is left unsaved, and CoMayLeave is not
    // called.
    if (partyEditWindow->IsInGesture()
        || (!IsChoicePage(param->nextPageId) && !co_await CoMayLeave(partyEditWindow->localParty)))
        state = State::PageLocked;
}

void MainLabyrinthEdit::Exit(PageParam param)
{
    LowerUpper();
    BasePageStagind::Exit(std::move(param));
}

void MainLabyrinthEdit::Dispose()
{
    // Gives back what CoCreateWindows took, before the base class disposes of the page.
    mainManager->mainShare->Release<MainPartyEditDetailWindow>();
    mainManager->mainShare->Release<MagicStoneEffectWindow>();
    mainManager->sortManager->DeletePageSortData(SORT_PLACE);
    BasePageStagind::Dispose();
}

void MainLabyrinthEdit::OpenEditDetail(int slot)
{
    // The exchange returns the previous slot. If there was none, the detail is closed and must be
    // opened; going from slot 1 to slot 3 only changes its contents. The optional is tested and
    // not the number, so slot 0 counts as open too.
    if (!std::exchange(detailSlot, slot))
        partyEditDetail->Open({}, false);
    partyEditWindow->SetOpenOtherWindow(true);
    partyEditWindow->SetFocus(slot);
    const Labyrinth::Party& party = partyEditWindow->localParty;
    // The summon is kept outside the units, so its slot must not reach units.at.
    if (slot == Party::SUMMON_SLOT)
        partyEditDetail->SetSummon(party.summon);
    else
        partyEditDetail->SetUnit(party.units.at(slot), false, Outfit::Labyrinth);
}

void MainLabyrinthEdit::OnClickChangeButton()
{
    PlaySound("OK2");
    partyEditWindow->ChooseMembers(detailSlot.value());
}

void MainLabyrinthEdit::OnClickRemoveButton()
{
    PlaySound("OK2");
    // Must come before Dismiss, since closing leads to CloseEditDetail, which clears detailSlot.
    partyEditWindow->Remove(detailSlot.value());
    partyEditDetail->Dismiss(false);
}

void MainLabyrinthEdit::CloseEditDetail()
{
    detailSlot.reset();
    partyEditWindow->SetOpenOtherWindow(false);
}

void MainLabyrinthEdit::OnClickAllEditButton()
{
    PlaySound("OK2");
    partyEditWindow->ChooseMembers(std::nullopt);
}

void MainLabyrinthEdit::OnClickBack()
{
    if (!mainManager->main->IsSetPageBefore())
        return BasePageStagind::OnClickBack();
    PlaySound("WindowClose");
    mainManager->main->SetPageBefore(FadeType::Page);
}

void MainLabyrinthEdit::OnClickAutoEditButton()
{
    PlaySound("OK2");
    mainManager->sortManager->SetSortWindow(SORT_PLACE, Guard(this, [this](SortData& settings) {
        // The settings must be a LeaveUnitEditSort, as a dynamic_cast to a reference throws on
        // another type.
        if (settings.flagChange)
            ResultSort(dynamic_cast<LeaveUnitEditSort&>(settings));
    }));
}

void MainLabyrinthEdit::ResultSort(const LeaveUnitEditSort& sort)
{
    Labyrinth::Party party = partyEditWindow->localParty;
    party.units = EditUnit::GetSortResult(sort);
    party.summon = EditSummon::GetSortResult(sort);
    party.stigmata = EditStigma::GetSortResult(sort);
    // An empty result, or one equal to the draft, leaves the window as it is. A new party is only
    // shown here; CoMayLeave sends it when the page is left.
    if (HasAnyUnit(party) && LabyrinthPartyExtension::IsChanged(partyEditWindow->localParty, party))
        partyEditWindow->ShowParty(party);
    else
        Tell(MESSAGE_AUTO_EDIT_FAILED);
}

// The party is stored first, as the window works its figures out from the model's.
Task MainLabyrinthEdit::OnClickAutoEquipButton()
{
    if (!HasAnyUnit(partyEditWindow->localParty)) {
        Tell(MESSAGE_UNIT_ZERO_2);
        co_return;
    }
    co_await partyEditWindow->CheckChangeParty();
    autoEquipSortWindow->Open([this](EditEquip::IndexType priority, bool isSortStart) {
        if (isSortStart)
            Run(ResultEquipSort(priority));
    });
}

Task MainLabyrinthEdit::ResultEquipSort(EditEquip::IndexType priority)
{
    // A copy, so that the comparison, the request and the final display all use the same party
    // across the wait.
    const Labyrinth::Party party = partyEditWindow->localParty;
    std::vector<EditEquip::Equipment> before;
    // One entry for each unit slot, in order, so that it can be compared with the new choice as a
    // whole.
    std::ranges::transform(party.units, std::back_inserter(before), EditEquip::GetByLabyrinth);
    const auto after = EditEquip::GetElectionResult(party.units, priority, EditEquip::Type::Labyrinth);
    if (after == before) {
        Tell(MESSAGE_AUTO_EQUIP_FAILED);
        co_return;
    }
    // A piece given to one unit may come from another, and GetChangedUnits sees to it that the
    // loser is listed too.
    co_await Labyrinth::CallEquipAPI(EditEquip::GetChangedUnits(EditEquip::GetChanges(party.units, before, after)));
    autoEquipSortWindow->OpenResult(before, after, EditEquip::Type::Labyrinth);
    // The party is the same, but its units now have other equipment in the model, so it is drawn
    // again.
    partyEditWindow->ShowParty(party);
}

} // namespace game
