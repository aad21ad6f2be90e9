/*
 * Shows a help window for a popup id, as a task on the main manager. Open adds a check of the
 * stored flag before and a report to the server after; OpenNonNetwork only shows the window.
 */
#include "game/tutorial/TutorialPopup.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/help/HelpWindow.h"
#include "game/net/api/Network.h"
#include "game/net/messages/account/TutorialMessages.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"

namespace game::TutorialPopup {
namespace {

// By id, from 1.
constexpr std::array<const char*, TUTORIAL_POPUP_COUNT> HELP_TITLES{
    "ユニット編成", "ユニット強化", "エヴォルツリー", "装備変更", "武器強化", "探索", "討伐"};

Task CoShow(TutorialPopupID id, Ref<MainShareManager> shared)
{
    const Ref<HelpWindow> window = co_await shared->CoCreate<HelpWindow>();
    Signal<bool> closed;
    window->Init();
    // Ids start at 1, so id 1 takes title 0. An id outside the table makes at() throw.
    window->FirstOpen(HELP_TITLES.at(ToInt(id) - 1), closed);
    co_await closed;
    shared->Release<HelpWindow>(true);
}

Task CoShowAndReport(TutorialPopupID id, Ref<MainShareManager> shared)
{
    co_await CoShow(id, shared);
    SendSetPopUpStatus request;
    request.popupId = id;
    co_await Api().Connect(request, Network::CheckNoneFlags, Network::IndicatorId::BLACK_ALL);
    // Set only once the request is through; until then the popup still counts as unseen and would
    // open again.
    Share::Get().param.SetPopupTutorialFlag(ToInt(id));
    Api().Indicator(false);
}

} // namespace

void Open(TutorialPopupID id, MainManager& mainManager)
{
    if (!Share::Get().param.GetPopupTutorialFlag(ToInt(id)))
        mainManager.Run(CoShowAndReport(id, mainManager.mainShare));
}

void OpenNonNetwork(TutorialPopupID id, MainManager& mainManager)
{
    mainManager.Run(CoShow(id, mainManager.mainShare));
}

} // namespace game::TutorialPopup
