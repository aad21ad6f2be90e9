/*
 * Lists the units and hands the picked one to the next page. The cookie is the thread: CoLoad
 * copies it, a pick writes the unit's id into it, and nextId and fadeType then steer the page
 * change. In the tutorial a tap on the focused spot picks the first unit.
 */
#include "game/growth/evoltree/MainUnitSelect.h"

#include "game/core/utils/Tutorial.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/SortPageType.h"

namespace game {

namespace {

constexpr int TUTORIAL_STEP = 210;

} // namespace

REGISTER(MainUnitSelect)

Task MainUnitSelect::CoLoad(PageParam param)
{
    const Cookie* given = Main::GetCookie<Cookie>();
    if (!given) {
        ReturnToTitleAfterError();
        co_return;
    }
    cookie = *given;
    co_await CoLoadUnits({SortPageType::EvolTree_UnitSelect_Unit});
    grid->SetCount(listScrollUnit.size());
    // Cleared as it's read, so the cookie that a pick writes back doesn't ask for the detail
    // again.
    if (std::exchange(cookie.isDetailOpen, false))
        OpenUnitDetail(cookie.uniqueId);
    if (Utils::IsTutorialEvolPart())
        co_await Api().CoSendTutorialID(TUTORIAL_STEP, true);
}

Task MainUnitSelect::CoEntered()
{
    if (!Utils::IsTutorialEvolPart()) {
        TutorialPopup::Open(TutorialPopupID::EVOLTREE, *mainManager);
        co_return;
    }
    co_await mainManager->tutorialFocus->AwaitTap("UnitSelect");
    OnClickNode(0);
}

void MainUnitSelect::OnClickNode(int index)
{
    PlaySound("OK2");
    cookie.uniqueId = UnitAt(index).uniqueId;
    Main::SetCookie(cookie);
    mainManager->main->SetPage(cookie.nextId, {}, cookie.fadeType);
}

void MainUnitSelect::CallBackSort()
{
    UpdateUnitSort();
    grid->SetCount(listScrollUnit.size(), 0);
}

void MainUnitSelect::Exit(PageParam param)
{
    // nextPageId is compared before param is moved into the base call. The last value is true only
    // when the page being opened isn't the one units are picked for.
    if (detailUId != 0) // the page that units are picked for leads back to the list
        Main::SetCookie(Cookie{cookie.nextId, cookie.fadeType, detailUId, param->nextPageId != cookie.nextId});
    UnitGridPage::Exit(std::move(param));
}

} // namespace game
