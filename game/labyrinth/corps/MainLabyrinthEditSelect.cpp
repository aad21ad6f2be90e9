/*
 * Runs the member choice on a party that arrives in MainLabyrinthEdit's cookie and goes back the
 * same way. Restore unpacks the party into the slots, index and modes that the base page works
 * with, LookOf and DrawCell add the marks of the corps and bar fallen units, and CoCheckExit packs
 * the slots up again. What the exit does beyond that depends on whether the next page is
 * LabyrinthEdit.
 */
#include "game/labyrinth/corps/MainLabyrinthEditSelect.h"

#include "game/labyrinth/CorpsMarks.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/corps/MainLabyrinthEdit.h"
#include "game/party/windows/PartySlot.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/PageSort.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

using Labyrinth::Season;

REGISTER(MainLabyrinthEditSelect)

MainLabyrinthEditSelect::MainLabyrinthEditSelect()
{
    manner = {.background = Labyrinth::BACKGROUND,
        .wayBack = FadeType::Page,
        .leadsWithParty = false,
        .celebrates = false,
        .sortScrollsToTop = false};
}

void MainLabyrinthEditSelect::Restore(bool cameBack)
{
    using PartyEdit::EditCookie;
    const auto& handed = Main::EditCookie<MainLabyrinthEdit::Cookie>();
    // The exchange leaves an empty cookie behind, so a remembered detail window is reopened at
    // most once.
    const DetailCookie detail = std::exchange(Main::EditCookie<DetailCookie>(), {});
    cookie = {};
    cookie.listChangeCharaUId = MainLabyrinthEdit::SlotsOf(handed.changedNowParty);
    cookie.index = handed.isUnit ? handed.targetIndex : Party::SUMMON_SLOT;
    cookie.typeChara = handed.isUnit ? EditCookie::CharaType::UNIT : EditCookie::CharaType::SUMMON;
    // ALL needs both flags; a choice for the summon slot is ONE, whatever isAllChange says.
    cookie.typePage = handed.isUnit && handed.isAllChange ? EditCookie::PageType::ALL : EditCookie::PageType::ONE;
    cookie.detailUId = detail.detailId;
    cookie.flagDetail = cameBack && detail.isOpenDetailWindow;
    unitScrollPos = summonScrollPos = 0;
}

UnitChoices::Look MainLabyrinthEditSelect::LookOf(int index) const
{
    using Look = UnitChoices::Look;
    if (IsSummon()) {
        const bool isEdit = summons.at(index).masterId == cookie.listChangeCharaUId[Party::SUMMON_SLOT];
        return isEdit ? Look{false, true, CharaIcon::FrontInfo::EDIT} : Look();
    }
    return IsBarredByItsFall(index) ? Look{false, true} : units.LookOf(index);
}

// Rather than by the party, whose reasons come first.
bool MainLabyrinthEditSelect::IsBarredByItsFall(int index) const
{
    // A fallen unit is barred here only if the party's own rules would let it be clicked and it
    // has no slot number. One with 0 hit points that already has a number keeps its usual look.
    const UnitChoices::Look look = units.LookOf(index);
    return units[index].hp <= 0 && look.isClick && look.slotNumber == 0;
}

void MainLabyrinthEditSelect::DrawCell(IconGridCell& cell) const
{
    MainCharaEdit::DrawCell(cell);
    CorpsMarks& marks = cell.At<CorpsMarks>("Marks");
    marks.Draw(IsSummon() ? nullptr : Season().GetUnitInfo(units[cell.itemIndex].masterId).get());
    SetActive(marks.frontFrame, !IsSummon() && IsBarredByItsFall(cell.itemIndex));
}

void MainLabyrinthEditSelect::OpenUnitDetail(int64_t id)
{
    // The ids on this page are master ids, hence the narrowing to int. If the id belongs to no
    // elected unit, no window opens.
    if (const auto unit = Season().GetUnitInfo(static_cast<int>(id))) {
        mainManager->mainShare->Get<UnitDetailWindow>()->OpenLabyrinthUnitDetailWindow(*unit,
            Guard(this, [this](int64_t uniqueId, UnitDetailTransition type) { FollowUnitDetail(uniqueId, type); }));
    }
}

Task MainLabyrinthEditSelect::CoCheckExit(PageParam param)
{
    state = State::FinishInit;
    // This is a copy, unlike the reference in Restore; the stored cookie changes only when the
    // copy is set at the end, which happens whichever branch is taken.
    auto handed = Main::EditCookie<MainLabyrinthEdit::Cookie>();
    MainLabyrinthEdit::SetSlots(handed.changedNowParty, cookie.listChangeCharaUId);
    const DetailCookie detail{cookie.detailUId, std::exchange(cookie.flagDetail, false)};
    if (param->nextPageId == SubPage::LabyrinthEdit) {
        handed.isSelectComplete = !isBack;
    } else if (co_await MainLabyrinthEdit::CoMayLeave(handed.changedNowParty)) {
        // CoMayLeave has agreed, so a party with units now counts as the state before editing. One
        // without units has been dropped, and whenEditParty keeps the earlier members.
        if (HasAnyUnit(handed.changedNowParty))
            handed.whenEditParty = handed.changedNowParty;
        Main::SetCookie(detail);
    } else {
        // The player has chosen to stay, so the page is locked against leaving.
        state = State::PageLocked;
    }
    Main::SetCookie(handed);
}

} // namespace game
