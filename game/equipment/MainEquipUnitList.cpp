/*
 * Runs the page on which the player picks a unit and goes on to its equipment. CoLoad prepares the
 * status panel and the units, then restores the pick from the cookie that Exit left. Taps go
 * through onClickUnitButton to Pick, which updates the panel, and a tap on one of the panel's
 * slots leads to OpenEquipPage. During the tutorial, CoEntered drives the same methods in place of
 * the player.
 */
#include "game/equipment/MainEquipUnitList.h"

#include "engine/scene/Waits.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/equipment/MainEquip.h"
#include "game/equipment/MainEquipUnitStatus.h"
#include "game/help/HelpWindow.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(MainEquipUnitList)

namespace {

// A master id: CoEntered uses it to find the player's own copy, whose unique id the other methods
// need.
constexpr int TUTORIAL_UNIT_ID = 2;
constexpr int TUTORIAL_STEP_EXPLAINED = 150;

} // namespace

Task MainEquipUnitList::CoLoad(PageParam param)
{
    // The cookie counts only when coming back. Any other entry starts with zeros, so no detail
    // window is reopened.
    const Cookie cookie = param->pageState == PageState::BACK_PAGE ? Main::EditCookie<Cookie>() : Cookie{};
    statusChara->Init(*mainManager);
    statusChara->onClickSlot = [this](EquipType type) { OpenEquipPage(type); };
    co_await CoLoadUnits({SortPageType::UnitEquipProssessionList_Unit});
    Pick(cookie.selectUId);
    grid->SetCount(listScrollUnit.size());
    if (cookie.detailUId != 0)
        OpenUnitDetail(cookie.detailUId);
}

void MainEquipUnitList::Exit(PageParam param)
{
    // Saved on every exit, because whether it will be used depends on how the page is next
    // entered.
    Main::SetCookie(Cookie{selectUId, detailUId});
    UnitGridPage::Exit(std::move(param));
}

Task MainEquipUnitList::CoEntered()
{
    if (!Utils::IsTutorialMypagePart() || !mainManager->tutorialFocus)
        co_return TutorialPopup::Open(TutorialPopupID::EQUIPMENT_SET, *mainManager);
    const auto unit = Share::Get().param.FindUnitByMasterId(TUTORIAL_UNIT_ID);
    if (!unit)
        co_return Log::Warning("The tutorial's unit is not owned");
    // The unit's weapon tells which visit this is: without one the player is led to the equip
    // page, with one the lesson is over and the way leads home.
    co_await (unit->weaponUid == 0 ? CoLeadToEquipping(unit->uniqueId) : CoLeadHome());
}

Task MainEquipUnitList::CoLeadToEquipping(int64_t uniqueId)
{
    co_await mainManager->tutorialSerif->Say(TutorialSerif::Part::EquipChange_1);
    co_await mainManager->tutorialFocus->AwaitTap("EquipChange2");
    // Performs the effect of the awaited tap. It must precede OnClickSlot below, which does
    // nothing until the panel shows a unit.
    onClickUnitButton(uniqueId);
    co_await mainManager->tutorialFocus->AwaitTap("EquipChange3");
    statusChara->OnClickSlot(EquipType::WEAPON);
}

Task MainEquipUnitList::CoLeadHome()
{
    co_await mainManager->tutorialSerif->Say(TutorialSerif::Part::EquipChange_2);
    Signal<bool> closed;
    mainManager->tutorialHelp->CatIdZeroOpen("装備変更", closed);
    co_await closed;
    co_await mainManager->tutorialFocus->AwaitTap("Mypage");
    PlaySound("OK2");
    // The step is sent and awaited before the page changes.
    co_await Api().CoSendTutorialID(TUTORIAL_STEP_EXPLAINED, true);
    mainManager->main->SetPage(SubPage::MypageHome);
}

// An id without an owned unit leaves both the earlier pick and the panel as they were.
void MainEquipUnitList::Pick(int64_t uniqueId)
{
    if (const auto unit = Share::Get().param.GetStockUnitInfo(uniqueId)) {
        selectUId = uniqueId;
        statusChara->SetUnit(*unit);
    }
}

void MainEquipUnitList::onClickUnitButton(int64_t uniqueId)
{
    // A second tap on the same unit neither plays the sound nor redraws.
    if (uniqueId == selectUId)
        return;
    PlaySound("OK2");
    Pick(uniqueId);
    grid->Redraw();
}

void MainEquipUnitList::OnClickSelectUnit()
{
    if (selectUId != 0)
        OpenUnitDetail(selectUId);
}

void MainEquipUnitList::OpenEquipPage(EquipType type)
{
    PlaySound("OK2");
    // Stored before the page changes, so that the equip page can find the unit and the type.
    Main::SetCookie(MainEquip::Cookie{selectUId, type});
    mainManager->main->SetPage(SubPage::UnitEquip);
}

} // namespace game
