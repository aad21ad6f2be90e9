/*
 * Lists units and summons in two tabs and opens the training page for the one that is clicked. The
 * cookie carries the state: CoLoad restores the tab from it, Exit writes the present view back,
 * and OnClickNode passes the choice on through the next page's own parameters.
 */
#include "game/growth/training/MainEnhanceSelect.h"

#include "engine/scene/Object.h"
#include "game/core/rules/Levels.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/SortPageType.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainEnhanceSelect)

Task MainEnhanceSelect::CoLoad(PageParam param)
{
    const Cookie cookie = Main::EditCookie<Cookie>();
    // The detail ids are restored only on the way back; a fresh visit keeps the tab alone.
    View view = param->pageState == PageState::BACK_PAGE ? View{cookie.detailUnitId, cookie.detailSummonId} : View{};
    view.typeProssession = cookie.toggleId == ToggleID::Summon ? SUMMON : UNIT;
    co_await CoLoadTabs({SortPageType::EnhanceSelect_Unit, SortPageType::EnhanceSelect_Summon}, view);
}

Task MainEnhanceSelect::CoEntered()
{
    TutorialPopup::Open(TutorialPopupID::UNIT_LEVELUP, *mainManager);
    co_return;
}

void MainEnhanceSelect::Exit(PageParam param)
{
    const View view = PresentView();
    Cookie& cookie = Main::EditCookie<Cookie>();
    // The cookie is replaced whole, so confirmToggleId is carried over by hand.
    cookie = {view.typeProssession == SUMMON ? ToggleID::Summon : ToggleID::Chara, cookie.confirmToggleId,
        view.detailUId, view.detailSummonMId};
    CharaTabsPage::Exit(std::move(param));
}

void MainEnhanceSelect::DrawCell(IconGridCell& cell)
{
    CharaTabsPage::DrawCell(cell);
    const auto isPowup = [](const UnitIconParam& unit) {
        return unit.lv < Utils::GetUnitMaxLevel(unit.rarity, unit.limit);
    };
    // The tab is tested first, since UnitAt has no meaning for a summon's cell.
    cell.Host().At("PowerupMark").SetActive(typeProssession == UNIT && isPowup(UnitAt(cell.itemIndex)));
}

void MainEnhanceSelect::OnClickNode(int index)
{
    using Confirm = EnhanceConfirmInput;
    PlaySound("OK2");
    // The parameters must be set before SetPage. A unit reopens on the tab last used for training;
    // a summon has none, and goes by its master id.
    if (typeProssession == UNIT)
        Confirm::SetParam(
            Confirm::TypeID::Chara, Main::EditCookie<Cookie>().confirmToggleId, UnitAt(index).uniqueId, 0);
    else
        Confirm::SetParam(Confirm::TypeID::Summon, Confirm::ToggleID::Lv, 0, listScrollSummon.at(index).masterId);
    mainManager->main->SetPage(SubPage::EnhanceConfirm);
}

} // namespace game
