/*
 * Runs the guild menu page. ConnectServer asks the server for news and the first-visit flag,
 * creates the two windows, and only then lets the base page initialise. The button handlers and
 * CoAppear use those windows.
 */
#include "game/guild/MainGroupHome.h"

#include "game/data/kinds/SubPage.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/AgreementData.h"
#include "game/guild/settings/MainGroupCreate.h"
#include "game/help/HelpWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GuildRequestMessages.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/windows/AgreementViewWindow.h"

namespace game {

REGISTER(MainGroupHome)

namespace {

constexpr int GUIDELINE = 1;
constexpr auto GROUP_NAME = "グループ";

} // namespace

Task MainGroupHome::ConnectServer(PageParam param)
{
    const auto reply = co_await AskServer(SendGuildRequestHasNew{});
    SetActive(batchImageObj, reply->hasNew);
    firstAccess = reply->firstAccess;
    agreementWindow = co_await mainManager->mainShare->CoCreate<AgreementViewWindow>();
    helpWindow = co_await mainManager->mainShare->CoCreate<HelpWindow>();
    helpWindow->Init();
    // Stays last: CoAppear reads firstAccess and opens agreementWindow, so both must be set before
    // the base page goes on.
    ButtonMenuPage::Init(param);
}

Task MainGroupHome::CoAppear()
{
    // Takes the same path as the button, and the window's closing is not awaited before the page
    // appears.
    if (firstAccess)
        OnClick_GuideLineButton();
    co_await ButtonMenuPage::CoAppear();
}

void MainGroupHome::Dispose()
{
    mainManager->mainShare->Release<AgreementViewWindow>();
    ButtonMenuPage::Dispose();
}

void MainGroupHome::OnClick_GroupCreate()
{
    // Removes any cookie left from an earlier visit, so the create page does not start from it.
    Main::RemoveCookie<MainGroupCreate::Cookie>();
    GoTo(SubPage::GroupCreate);
}

void MainGroupHome::OnClick_GuideLineButton()
{
    agreementWindow->Open(Tables().GetAgreementDataTable().At(GUIDELINE));
}

void MainGroupHome::OnClick_Help()
{
    helpWindow->CategoryOpen(GROUP_NAME, false, false);
}

} // namespace game
