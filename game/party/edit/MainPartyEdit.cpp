/*
 * Runs the page on which parties are put together by linking two shared windows, one that holds
 * the party being edited and one that shows the details of a tapped slot. They report back through
 * callbacks, and `detailSlot` says whose details are open, so it is set and cleared along with the
 * second window. Edits stay in the party window until the page is left for anything but the choice
 * page, or until automatic equipping needs them stored. A choice made on the other page arrives in
 * an EditCookie, which Resume applies.
 */
#include "game/party/edit/MainPartyEdit.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/Common.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/units/UnitMessages.h"
#include "game/party/edit/AutoEquipWindow.h"
#include "game/party/edit/MainPartyEditDetailWindow.h"
#include "game/party/edit/PartyEditWindow.h"
#include "game/party/edit/PartySaving.h"
#include "game/party/election/EditSummon.h"
#include "game/party/election/EditUnit.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/sorting/SortWindowManager.h"

namespace game {
namespace {

using PartyEdit::EditCookie;

constexpr auto SORT_PLACE = SortPageType::UnitEditChara_LeaveUnitEdit;
constexpr auto WARNING_NO_CHANGE = "おまかせ編成を行いましたが\n編成に変更はありませんでした";
constexpr auto WARNING_SAME_EQUIPMENT = "おまかせ装備を行いましたが\n変更はありませんでした";

void Say(const char* message)
{
    CommonDialog().PresetOpenOk(Common::COMMON_TITLE, message);
}

// The pointer to member lets one function serve weapon and accessory. UNCHANGED leaves the piece
// alone, while 0 takes it off; a unit that is not in stock is skipped.
void PutOn(int unitId, int64_t StockUnitInfo::* slot, int64_t piece)
{
    const auto unit = Share::Get().param.GetStockUnitInfo(unitId);
    if (unit && piece != EditEquip::UNCHANGED)
        (*unit).*slot = piece;
}

Task CoSendEquipment(EditEquip::Changes changes)
{
    SendUnitEquipList request;
    for (const auto& [unitId, pieces] : changes)
        request.dataList.push_back({unitId, pieces[EditEquip::Weapon], pieces[EditEquip::Accessory]});
    // The model is touched only after the reply, because only the reply names the units that lost
    // a piece to another.
    const auto reply = co_await AskServer(request);
    // A unit may lose one piece and get another, so the losses come first.
    for (const int loser : reply->weaponRemoveUnitIds)
        PutOn(loser, &StockUnitInfo::weaponUid, 0);
    for (const int loser : reply->accessoryRemoveUnitIds)
        PutOn(loser, &StockUnitInfo::accessoryUid, 0);
    // Say unit 1 gives weapon 50 to unit 2 and gets 60: the loop above has set it to 0, and this
    // one sets 60. The other way round it would end with 0.
    for (const SendUnitEquipList::Data& change : request.dataList) {
        PutOn(change.unitId, &StockUnitInfo::weaponUid, change.weaponUId);
        PutOn(change.unitId, &StockUnitInfo::accessoryUid, change.accessoryUId);
    }
}

} // namespace

REGISTER(MainPartyEdit)

void MainPartyEdit::Init(PageParam param)
{
    InitStaging();
    Run(CoInit(std::move(param)));
}

Task MainPartyEdit::CoInit(PageParam param)
{
    co_await CoCreateWindows();
    // Must come before Resume, which may set it again through ShowDetail.
    detailSlot.reset();
    if (param->pageState == PageState::BACK_PAGE)
        Resume();
    // Removed on every entry, after Resume has had its chance to read it, so a choice is not
    // applied a second time.
    Main::RemoveCookie<EditCookie>();
    co_await CoInitEnd(param);
    RaiseUpper();
    TutorialPopup::Open(TutorialPopupID::PARTY_SET, *mainManager);
}

Task MainPartyEdit::CoCreateWindows()
{
    // Started here but awaited only at the end, so it can proceed while the other windows are
    // created. OnClick_Auto needs it finished.
    const TaskHandle sortWindow = mainManager->sortManager->CreateSortWindow(SORT_PLACE);
    windowPartyEdit = co_await mainManager->mainShare->CoCreate<PartyEditWindow>();
    windowPartyEdit->Host().SetParent(upper);
    windowPartyEdit->Init(*mainManager);
    windowPartyEdit->onClickSlot = [this](int slot) { CallbackOnClickSlot(slot); };

    windowDetailPartyEdit = co_await mainManager->mainShare->CoCreate<MainPartyEditDetailWindow>();
    windowDetailPartyEdit->Host().SetParent(upper);
    co_await windowDetailPartyEdit->CoInit(mainManager);
    windowDetailPartyEdit->onChange = [this] { OnClick_Change(); };
    windowDetailPartyEdit->onRemove = [this] { OnClick_Remove(); };
    windowDetailPartyEdit->onClosed = [this] { OnDetailClosed(); };

    windowAutoEquip->Init();
    windowAutoEquip->Host().MoveToFront();
    co_await sortWindow;
}

// With what the choice page hands back, or else as the page was left.
void MainPartyEdit::Resume()
{
    // The slot is opened again only if no choice came back and the slot is still filled. After a
    // choice the party is updated and the details stay closed.
    const std::optional<int> slot = Main::EditCookie<Cookie>().detailSlot;
    if (const EditCookie* choice = Main::GetCookie<EditCookie>()) {
        windowPartyEdit->PartyUpdate(choice->listChangeCharaUId);
    } else if (slot && windowPartyEdit->CurrentParty().Ids().at(*slot) != 0) {
        ShowDetail(*slot);
        windowDetailPartyEdit->Open({}, false);
    }
}

Task MainPartyEdit::CoCheckExit(PageParam param)
{
    const bool toChoice = param->nextPageId == SubPage::UnitEditChara;
    // The choice page may be entered with an empty party, as units are picked there; the check is
    // then skipped, and its warning with it. A gesture in progress holds the player back either
    // way.
    const bool mayLeave = (toChoice || CheckAnyUnit()) && !windowPartyEdit->IsInGesture();
    state = mayLeave ? State::FinishInit : State::PageLocked;
    if (!mayLeave)
        co_return;
    Main::SetCookie(Cookie{detailSlot});
    // Not needed on the way to the choice page, which stores the party itself if the player goes
    // elsewhere from there.
    if (!toChoice)
        co_await windowPartyEdit->CoCheckChangeParty();
    LowerUpper();
}

void MainPartyEdit::Dispose()
{
    // The window is still unset if the page is disposed of before CoCreateWindows has got that
    // far.
    if (windowPartyEdit)
        windowPartyEdit->Exit();
    mainManager->mainShare->Release<PartyEditWindow>();
    mainManager->mainShare->Release<MainPartyEditDetailWindow>();
    mainManager->sortManager->DeletePageSortData(SORT_PLACE);
    BasePageStagind::Dispose();
}

bool MainPartyEdit::CheckAnyUnit() const
{
    const bool hasUnit = windowPartyEdit->CurrentParty().UnitCount() > 0;
    if (!hasUnit)
        Say(PartyEdit::WARNING_BLANK);
    return hasUnit;
}

void MainPartyEdit::CallbackOnClickSlot(int slot)
{
    // A second tap on the same slot closes its details. detailSlot is left alone here, since
    // OnDetailClosed clears it through the window's onClosed.
    if (detailSlot == slot) {
        windowDetailPartyEdit->Dismiss(true);
        return;
    }
    // When another slot's details are already open, the window stays and only its contents change.
    if (detailSlot)
        PlaySound("OK2");
    else
        windowDetailPartyEdit->Open();
    ShowDetail(slot);
}

void MainPartyEdit::ShowDetail(int slot)
{
    detailSlot = slot;
    windowPartyEdit->SetOpenOtherWindow(true);
    windowPartyEdit->SetFocus(slot);
    const PartyEdit::LocalParty& party = windowPartyEdit->CurrentParty();
    // The summon is known by its master id, a unit by its unique id. With one unit left,
    // UnitCount() < 2 is true and the remove button goes off, so this window cannot empty the
    // party.
    if (slot == Party::SUMMON_SLOT)
        windowDetailPartyEdit->SetSummon(party.summon.masterId);
    else
        windowDetailPartyEdit->SetUnit(party.listUnit.at(slot).uniqueId, party.UnitCount() < 2);
}

void MainPartyEdit::OnClick_Change()
{
    PlaySound("OK2");
    // value() throws if no slot is set; ShowDetail sets it whenever it fills the window that has
    // this button.
    windowPartyEdit->MoveCharaEditPage(detailSlot.value(), EditCookie::PageType::ONE);
}

void MainPartyEdit::OnClick_Remove()
{
    PlaySound("OK2");
    windowPartyEdit->Remove(detailSlot.value());
    windowDetailPartyEdit->Dismiss(false);
}

void MainPartyEdit::OnDetailClosed()
{
    detailSlot.reset();
    windowPartyEdit->SetOpenOtherWindow(false);
}

void MainPartyEdit::OnClick_BulkChange()
{
    PlaySound("OK2");
    // With ALL the choice page singles out no slot, so 0 is only a filler.
    windowPartyEdit->MoveCharaEditPage(0, EditCookie::PageType::ALL);
}

void MainPartyEdit::OnClick_Auto()
{
    windowPartyEdit->SetOpenOtherWindow(true);
    mainManager->sortManager->SetSortWindow(SORT_PLACE, Guard(this, [this](SortData& settings) {
        windowPartyEdit->SetOpenOtherWindow(false);
        // Without flagChange the party stays as it is. The cast to a reference throws on settings
        // of another type, so SORT_PLACE must be a place whose settings are a LeaveUnitEditSort.
        if (settings.flagChange)
            AutoCreateParty(dynamic_cast<LeaveUnitEditSort&>(settings));
    }));
}

void MainPartyEdit::AutoCreateParty(const LeaveUnitEditSort& sort)
{
    const EditUnit::Units units = EditUnit::GetStockSortResult(sort);
    Party::Slots ids{};
    std::ranges::copy(units, ids.begin());
    ids[Party::SUMMON_SLOT] = EditSummon::GetSortResult(sort);
    // A result without a single unit counts as no change, even if a summon was found, so this
    // cannot empty the party.
    if (units == EditUnit::Units{} || ids == windowPartyEdit->CurrentParty().Ids())
        Say(WARNING_NO_CHANGE);
    else
        windowPartyEdit->PartyUpdate(ids);
}

// The party is stored first, as the result is worked out from the model's.
Task MainPartyEdit::CoClickAutoEquip()
{
    if (!CheckAnyUnit())
        co_return;
    co_await windowPartyEdit->CoCheckChangeParty();
    windowPartyEdit->SetOpenOtherWindow(true);
    windowAutoEquip->Open([this](EditEquip::IndexType priority, bool isConfirmed) {
        windowPartyEdit->SetOpenOtherWindow(false);
        if (isConfirmed)
            Run(CoAutoEquip(priority));
    });
}

Task MainPartyEdit::CoAutoEquip(EditEquip::IndexType priority)
{
    std::vector<int> units;
    std::vector<EditEquip::Equipment> before;
    // Each slot gets an entry, so that units, before and after belong together by index.
    for (const PartyEdit::PartyLocalUnit& unit : windowPartyEdit->CurrentParty().listUnit) {
        units.push_back(static_cast<int>(unit.uniqueId));
        before.push_back(EditEquip::GetByStock(unit.uniqueId));
    }
    const auto after = EditEquip::GetElectionResult(units, priority, EditEquip::Type::Normal);
    if (after == before) {
        Say(WARNING_SAME_EQUIPMENT);
        co_return;
    }
    co_await CoSendEquipment(EditEquip::GetChanges(units, before, after));
    windowAutoEquip->OpenResult(before, after, EditEquip::Type::Normal);
    // The ids stay the same; what has changed is the units' equipment in the model, and the update
    // is made for that.
    windowPartyEdit->PartyUpdate(windowPartyEdit->CurrentParty().Ids());
}

} // namespace game
