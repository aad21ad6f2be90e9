/*
 * Lets the player choose who goes into a party, either by filling one slot and leaving at once or
 * by toggling units in and out of six slots until confirmed. Edits go to a working copy in
 * `cookie`, and the list's marks and the footer are drawn from it, so an edit that stays on the
 * page must be followed by ShowMarks. The copy is restored before the coroutine starts, since
 * title, layout and sorting depend on what is being chosen. On the way out CoCheckExit decides
 * which list travels on, and in which cookie.
 */
#include "game/party/edit/MainCharaEdit.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/units/UnitListData.h"
#include "game/party/edit/PartySaving.h"
#include "game/party/edit/SummonChoices.h"
#include "game/party/windows/PartySlot.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/PageJumps.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/CharaSorts.h"
#include "game/ui/sorting/PageSort.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {
namespace {

using PartyEdit::CharaEditCookie;
using PartyEdit::EditCookie;

constexpr auto UNIT_SORT = SortPageType::UnitEditChara_Unit, SUMMON_SORT = SortPageType::UnitEditChara_Summon;
// These are compared with chara_id, so different units of one character match alike. The array's
// size is also the number of slots that Greet wants to see matched.
constexpr std::array ANNIVERSARY_CHARAS{141, 142, 160};
constexpr int ANNIVERSARY_VOICE = 29;

// Leaves out the summon, whose master id shares the array with the units' unique ids. The span
// looks into the caller's array, so writing through it changes the party.
auto UnitSlotsOf(auto& ids)
{
    return std::span(ids).first(Party::UNIT_SLOTS);
}

bool IsAnniversaryUnit(int64_t uniqueId)
{
    const auto unit = Share::Get().param.GetStockUnitInfo(uniqueId);
    const UnitListData* row = unit ? Tables().GetUnitListDataTable().Find(unit->masterId) : nullptr;
    return row && std::ranges::count(ANNIVERSARY_CHARAS, row->chara_id) != 0;
}

// The one who completes the three of the anniversary has a line for that.
void Greet(const MainCharaEditUnitParam& unit, const Party::Slots& party, bool mayCelebrate)
{
    SoundManager& sounds = *Share::Get().soundMgr;
    sounds.StopVoice();
    // The count includes the new unit only if the caller has already put it into the party.
    // UnitChange does so first; ToggleUnit greets before it writes, but passes false.
    if (mayCelebrate && IsAnniversaryUnit(unit.uniqueId)
        && std::ranges::count_if(UnitSlotsOf(party), IsAnniversaryUnit) == std::ssize(ANNIVERSARY_CHARAS)) {
        // The number is padded to four digits, so 29 ends the key in "_0029". Without such a voice
        // the ordinary line below is played.
        const std::string key = fmt::format("Voice_Battle_{}_{:04}",
            Tables().GetUnitListDataTable().At(unit.masterId).identification_name, ANNIVERSARY_VOICE);
        if (sounds.IsVoiceExists(key))
            return sounds.Play(key);
    }
    Utils::PlayUnitVoice(unit.masterId, UnitVoiceType::PARTY_EDIT);
}

} // namespace

REGISTER(MainCharaEdit)

void MainCharaEdit::Init(PageParam param)
{
    InitStaging(manner.background);
    // Cleared on each entry, since a jump that does not go through ExitPage leaves it as it was,
    // and CoCheckExit reads it.
    isBack = false;
    Restore(param->pageState == PageState::BACK_PAGE);
    Run(CoInit(std::move(param)));
}

// Opened with nothing, it is about the first slot of the current party.
void MainCharaEdit::Restore(bool cameBack)
{
    if (const CharaEditCookie* own = cameBack ? Main::GetCookie<CharaEditCookie>() : nullptr) {
        cookie = *own;
    } else {
        const Party& parties = Share::Get().param.party;
        const Party::Slots& current = parties.edit[parties.Current()];
        const EditCookie* handed = Main::GetCookie<EditCookie>();
        // Only the base part is given, so the detail fields fall back to their defaults and no
        // earlier detail opens.
        cookie = {handed ? *handed : EditCookie{current, current}};
        // Kept apart because listChangeCharaUId is about to be edited. Backing out and leaving for
        // another page both use this copy.
        cookie.listCharaUId = cookie.listChangeCharaUId;
    }
    Main::RemoveCookie<CharaEditCookie>();
}

Task MainCharaEdit::CoInit(PageParam param)
{
    LayOut();
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick = [this](int index) { OnClick_Chara(index); },
            .onPress =
                [this](int index) { OpenDetail(IsSummon() ? summons.at(index).masterId : units[index].uniqueId); }});
    // ShowSorted reads these settings, so they must be ready first, and ListUnits must have filled
    // the list before it is sorted. Summons need no such step, as ShowSorted builds their list
    // afresh.
    co_await sort->CoInit(mainManager, {IsSummon() ? SUMMON_SORT : UNIT_SORT});
    if (IsSummon()) {
        co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();
    } else {
        co_await UnitDetailWindow::CoCreate(mainManager);
        ListUnits();
    }
    ShowSorted();
    // Reading the flag also clears it, so the cookie stored on the next exit asks for a detail
    // only if RememberDetail has set it again.
    if (std::exchange(cookie.flagDetail, false))
        OpenDetail(cookie.detailUId);
    BasePageStagind::Init(param);
}

void MainCharaEdit::LayOut()
{
    mainManager->header->SetTitle(IsSummon() ? "神獣選択" : "ユニット選択");
    SetActive(objOne, !IsAll());
    SetActive(objAll, IsAll());
    sort->Host().SetParent(IsAll() ? sortPlaceAll : sortPlaceOne);
    grid->Host().size.y = IsAll() ? -footerHeight : 0;
    // A footerHeight of 200 gives a size of -200 and an offset of 100. Half of the loss, with a
    // centred pivot, puts all of it on one edge.
    grid->Host().anchoredPosition.y = -grid->Host().size.y / 2;
}

void MainCharaEdit::Callback_Sort()
{
    // ScrollPosition() returns a reference to the field of the kind being chosen, so this sets
    // what ShowSorted hands to the grid.
    ScrollPosition() = manner.sortScrollsToTop ? 0 : grid->GetScrollPosition();
    ShowSorted();
}

void MainCharaEdit::ShowSorted()
{
    if (IsSummon())
        summons = SummonChoices(sort->Settings<SummonSort>());
    else
        units.Sort(sort->Settings<UnitSort>(), manner.leadsWithParty ? cookie.listChangeCharaUId : Party::Slots{});
    const size_t count = IsSummon() ? summons.size() : units.Count();
    grid->SetCount(count, ScrollPosition());
    grid->SayEmpty(count == 0, IsSummon() ? WhyNoSummons() : NO_CANDIDATES);
    if (!IsSummon())
        ShowMarks();
}

void MainCharaEdit::ShowMarks()
{
    units.Mark(cookie.listChangeCharaUId, IsAll() ? std::nullopt : std::optional(cookie.index));
    grid->Redraw();
    for (int slot = 0; IsAll() && slot < Party::UNIT_SLOTS; ++slot) {
        const MainCharaEditUnitParam* unit = units.Find(cookie.listChangeCharaUId[slot]);
        footerNodes[slot]->Draw(*mainManager->poolManager, unit ? UnitIconParam(*unit) : UnitIconParam());
        // A footer node may have no icon, so the pointer is tested before the extra marks are
        // switched off.
        if (CharaIcon* icon = footerNodes[slot]->Icon()) {
            icon->ChangeShowPointMark(false);
            icon->ChangeShowRightUP(false);
        }
    }
}

UnitChoices::Look MainCharaEdit::LookOf(int index) const
{
    return IsSummon() ? UnitChoices::Look() : units.LookOf(index);
}

void MainCharaEdit::DrawCell(IconGridCell& cell) const
{
    const int index = cell.itemIndex;
    const UnitChoices::Look look = LookOf(index);
    CharaIcon& icon = cell.Chara();
    if (IsSummon()) {
        SummonIconParam shown = summons.at(index);
        shown.flagDark = look.isDark;
        icon.UpdateIcon(shown);
        icon.SetFrontInfo(look.badge);
        return;
    }
    // Copies only the icon part of the list's entry, so darkening it leaves the entry as it was.
    UnitIconParam shown = units[index];
    shown.flagDark = look.isDark;
    icon.UpdateIcon(shown);
    icon.ChangeUPUIUnit(sort->Settings<UnitSort>().status);
    icon.SetFrontInfo(look.badge);
    if (look.slotNumber != 0)
        icon.SetCounter(look.slotNumber);
    // Called on every draw with a bool, not the number, so a cell that last showed a numbered unit
    // is told when the next one has none.
    icon.SetCounter(look.slotNumber != 0);
}

void MainCharaEdit::OnClick_Chara(int index)
{
    // Holds back clicks only; a press opens the detail whatever the look says.
    if (!LookOf(index).isClick)
        return;
    if (IsSummon())
        UnitChange(summons.at(index).masterId);
    else if (IsAll())
        ToggleUnit(units[index]);
    else
        UnitChange(units[index].uniqueId);
}

void MainCharaEdit::UnitChange(int64_t id)
{
    cookie.listChangeCharaUId.at(cookie.index) = id;
    if (!IsSummon())
        Greet(*units.Find(id), cookie.listChangeCharaUId, manner.celebrates);
    ExitPage(false);
}

void MainCharaEdit::ToggleUnit(const MainCharaEditUnitParam& unit)
{
    const auto slots = UnitSlotsOf(cookie.listChangeCharaUId);
    // One search serves both directions: a selected unit is found by its id, another one looks for
    // the first 0. With 11, 0, 13, 0, 0, 0, adding 12 gives 11, 12, 13, 0, 0, 0, and taking 11 out
    // then leaves its slot at 0 without moving the others up. With no free slot nothing happens.
    const auto slot = std::ranges::find(slots, unit.flagSelect ? unit.uniqueId : 0);
    if (slot == slots.end())
        return;
    if (!unit.flagSelect)
        Greet(unit, cookie.listChangeCharaUId, false);
    PlaySound("OK2");
    *slot = unit.flagSelect ? 0 : unit.uniqueId;
    // The next toggle picks its direction from flagSelect, so the marks have to be renewed after
    // each edit.
    ShowMarks();
}

void MainCharaEdit::RemoveFooterCharaIcon(int slot)
{
    if (const MainCharaEditUnitParam* unit = units.Find(cookie.listChangeCharaUId.at(slot)))
        ToggleUnit(*unit);
}

void MainCharaEdit::OnClick_Clear()
{
    PlaySound("OK2");
    std::ranges::fill(UnitSlotsOf(cookie.listChangeCharaUId), 0);
    ShowMarks();
}

void MainCharaEdit::ExitPage(bool isBack)
{
    this->isBack = isBack;
    PlaySound(isBack ? "WindowClose" : "OK2");
    mainManager->main->SetPageBefore(manner.wayBack);
}

void MainCharaEdit::OpenDetail(int64_t id)
{
    if (!IsSummon())
        return OpenUnitDetail(id);
    const auto transSummonDetail = [this](int masterId, SummonDetailTransition type) {
        // Must come before the jump, so that CoCheckExit stores a cookie which already names the
        // detail.
        RememberDetail(masterId);
        Utils::TransPageBySummonDetail(*mainManager, masterId, type);
    };
    mainManager->mainShare->Get<SummonDetailWindow>()->OpenSummonDetailWindow(
        static_cast<int>(id), *mainManager, {}, Guard(this, transSummonDetail));
}

void MainCharaEdit::OpenUnitDetail(int64_t id)
{
    const auto transUnitDetail = [this](
                                     int64_t uniqueId, UnitDetailTransition type) { FollowUnitDetail(uniqueId, type); };
    const auto returnUnitDetailWindow = [this] {
        units.UpdateFavorites();
        grid->Redraw();
    };
    mainManager->mainShare->Get<UnitDetailWindow>()->OpenUnitDetailWindow(
        id, Guard(this, returnUnitDetailWindow), Guard(this, transUnitDetail));
}

void MainCharaEdit::FollowUnitDetail(int64_t uniqueId, UnitDetailTransition type)
{
    RememberDetail(uniqueId);
    Utils::TransPageByUnitDetail(*mainManager, uniqueId, type);
}

void MainCharaEdit::RememberDetail(int64_t id)
{
    cookie.detailUId = id;
    cookie.flagDetail = true;
}

Task MainCharaEdit::CoCheckExit(PageParam param)
{
    state = State::FinishInit;
    if (param->nextPageId != SubPage::UnitEdit) {
        co_await PartyEdit::CoCheckChangeParty(cookie.listBaseCharaUId, cookie.listCharaUId);
        // What has just been handed in becomes the base, so the same difference is not found again
        // after a return. The edited list stays in the cookie untouched.
        cookie.listBaseCharaUId = cookie.listCharaUId;
        Main::SetCookie(cookie);
        co_return;
    }
    // Counts the unit slots alone, so a party with nothing but a summon is empty. Going back is
    // let through, since it returns the list that was handed over, not the edited one.
    const bool isEmpty = std::ranges::count(UnitSlotsOf(cookie.listChangeCharaUId), 0) == Party::UNIT_SLOTS;
    if (isEmpty && !isBack) {
        CommonDialog().PresetOpenOk(Common::COMMON_TITLE, PartyEdit::WARNING_BLANK);
        state = State::PageLocked;
        co_return;
    }
    Main::SetCookie(EditCookie{.listBaseCharaUId = cookie.listBaseCharaUId,
        .listChangeCharaUId = isBack ? cookie.listCharaUId : cookie.listChangeCharaUId,
        .index = cookie.index});
}

void MainCharaEdit::Exit(PageParam param)
{
    ScrollPosition() = grid->GetScrollPosition();
    BasePageStagind::Exit(std::move(param));
}

} // namespace game
