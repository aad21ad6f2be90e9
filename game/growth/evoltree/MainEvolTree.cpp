/*
 * Opens the page for one unit, found through a cookie, and shares it with the map, which reads it
 * from here. The unit is looked up first, then the map loads, the bonuses are worked out and the
 * map is drawn. Leaving releases the map before the base page exits.
 */
#include "game/growth/evoltree/MainEvolTree.h"

#include "engine/scene/Object.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/growth/evoltree/EvolTreeBonusWindows.h"
#include "game/growth/evoltree/EvolTreeUnitWindow.h"
#include "game/growth/evoltree/MainEvolTreeMap.h"
#include "game/growth/evoltree/MainUnitSelect.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/ErrorDialog.h"

namespace game::EvolTree {

REGISTER(MainEvolTree)

void MainEvolTree::Init(PageParam param)
{
    InitStaging("std_bg_06");
    Run(CoInit(std::move(param)));
}

Task MainEvolTree::CoInit(PageParam param)
{
    // The order counts: the map draws the unit held by this page, and without a unit its pictures
    // aren't even asked for.
    if (!HasStockUnit() || !co_await map->CoLoad()) {
        ReturnToTitleAfterError();
        co_return;
    }
    SetUIParameter();
    map->Init();
    RaiseUpper();
    co_await CoInitEnd(param);
    if (Utils::IsTutorialEvolPart())
        map->Run(map->CoTutorial());
    else
        TutorialPopup::Open(TutorialPopupID::EVOLTREE, *mainManager);
}

bool MainEvolTree::HasStockUnit()
{
    const auto* cookie = Main::GetCookie<MainUnitSelect::Cookie>();
    unit = cookie ? Share::Get().param.GetStockUnitInfo(cookie->uniqueId) : nullptr;
    return unit != nullptr;
}

void MainEvolTree::SetUIParameter()
{
    unit->evoltree->Set(unit->masterId);
    // The ability is read from the tree only once Set has run for this unit.
    unit->SetAbilityId(unit->evoltree->abilityIdCopy);
    unitWindow->SetUnitWindowUI(*unit);
}

void MainEvolTree::Exit(PageParam param)
{
    map->Release();
    LowerUpper();
    BasePageStagind::Exit(std::move(param));
}

void MainEvolTree::OnClickBack()
{
    // The unit list can't load without this cookie, which names this page as the one to open after
    // a pick.
    Main::SetCookie(MainUnitSelect::Cookie{SubPage::EvolTree, FadeType::Page});
    if (!mainManager->main->IsSetPageBefore())
        return BasePageStagind::OnClickBack();
    PlaySound("WindowClose");
    mainManager->main->SetPageBefore(FadeType::Page);
}

void MainEvolTree::OnClickHelpButton()
{
    TutorialPopup::OpenNonNetwork(TutorialPopupID::EVOLTREE, *mainManager);
}

void MainEvolTree::OnClickAcquireList()
{
    acquireListWindow->Open(*unit);
}

} // namespace game::EvolTree
