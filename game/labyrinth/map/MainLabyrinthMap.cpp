/*
 * Runs the floor's map: it lays out pictures and icons, applies the state the server sends, and
 * leads from a tapped icon through the quest panel to the party window or a story. Init starts a
 * coroutine that finishes the loading. The season holds what outlasts the page, namely the last
 * icon and the view's position, while the cookie carries what the next visit is to do once. Most
 * steps find their icon through the season's last id, so that must be set first.
 */
#include "game/labyrinth/map/MainLabyrinthMap.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/labyrinth/LabyrinthUtils.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/map/MainLabyrinthMapBg.h"
#include "game/labyrinth/map/MainLabyrinthMapFloor.h"
#include "game/labyrinth/map/MainLabyrinthMapHeader.h"
#include "game/labyrinth/map/MainLabyrinthMapIconDetail.h"
#include "game/labyrinth/map/MainLabyrinthMapPartyWindow.h"
#include "game/labyrinth/map/MainLabyrinthMapQuest.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/labyrinth/LabyrinthMessages.h"
#include "game/net/messages/labyrinth/LabyrinthQuestMessages.h"
#include "game/quest/list/MainQuestDetailWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/windows/IconWindow.h"

namespace game {
namespace {

using Labyrinth::Season;

auto AskForMap()
{
    SendLabyrinthMap request;
    request.labyrinthMasterDataId = Season().labyrinthMasterDataId;
    const bool hasNews = Main::EditCookie<MainLabyrinthMap::Cookie>().getDiamond > 0; // to be told before a new day is
    return AskServer(request, hasNews ? Network::TradeFlags : Network::DefaultFlags);
}

bool IsScenario(const MainLabyrinthMapIcon& icon)
{
    return icon.dbIconData.labyrinth_icon_type == LabyrinthIconData::IconType::Scenario;
}

} // namespace

REGISTER(MainLabyrinthMap)

void MainLabyrinthMap::Init(PageParam param)
{
    Show(obj);
    Season().UpdateLocalData();
    headerManager->DrawGauge();
    questManager->Init(*this);
    Hide(touchBlockObject);
    Run(CoInit(std::move(param)));
}

Task MainLabyrinthMap::CoInit(PageParam param)
{
    // The reply is applied only after the floor is laid out, because UpdateMapItem needs the icons
    // in place. The windows are created alongside and awaited before Restore, which may open one.
    auto answer = AskForMap();
    const TaskHandle windows = Run(CoCreateWindows());
    co_await CoLayOutFloor();
    co_await windows;
    const auto reply = co_await answer;
    floor->UpdateMapItem(reply->map);
    BasePage::Init(param);

    // With the season closed, the page retreats and Restore doesn't run, so no party window opens
    // on the way out.
    if (reply->map.subResult == SubResult::NO_OPEN)
        co_await Labyrinth::Utils::CoRetreat(mainManager);
    else
        Restore(param->pageState == PageState::BACK_PAGE);
}

Task MainLabyrinthMap::CoCreateWindows()
{
    co_await partyWindow->CoInit(this);
    MainShareManager& shared = *mainManager->mainShare;
    (co_await shared.CoCreate<MainQuestDetailWindow>())->Host().MoveToBack();
    (co_await shared.CoCreate<IconWindow>())->Init(*mainManager);
}

Task MainLabyrinthMap::CoLayOutFloor()
{
    Labyrinth::LabyrinthInfo& season = Season();
    const TaskHandle pictures = Run(bgManager->CoInit(season.labyrinthMasterDataId));
    const auto layout = co_await MainLabyrinthLoadJson::LoadJson(season.labyrinthMasterDataId);
    co_await pictures;

    // A default position on the normal map counts as none remembered and gives way to the layout's
    // start. On the hidden map the stored position is kept as it is.
    if (!season.isLastHidden && season.lastAnchoredPosition == Vec2())
        season.lastAnchoredPosition = Vec2(layout.startAnchoredPositionX, layout.startAnchoredPositionY);
    // The order matters: SetViewMap chooses the layer that scrolls, and SetMapPosition then moves
    // that layer.
    bgManager->SetViewMap(season.isLastHidden);
    bgManager->SetMapPosition(season.lastAnchoredPosition);
    // Forced, so the picture is cleared even if the flag already says that there is no blur.
    bgManager->SetBlur(false, true);
    floor->Set(layout.dataList, [this](const MainLabyrinthMapIcon& icon) { iconDetail->OnClickIcon(icon); });
}

void MainLabyrinthMap::Restore(bool isBackPage)
{
    // Swapped for an empty cookie, so nothing is opened or told twice. The party window comes back
    // only on a back page, the diamonds on any visit.
    const Cookie cookie = std::exchange(Main::EditCookie<Cookie>(), {});
    if (isBackPage && cookie.isOpenPartyWindow) {
        // The sound is asked for only if no detail window is to follow.
        OnClickQuestBanner(cookie.labyrinthTypeBattleDataId, cookie.detailWindowCateogry == KindParam::Category::None);
        partyWindow->OpenDetail(cookie.detailWindowCateogry, cookie.detailId);
    }
    if (cookie.getDiamond > 0)
        Tell(fmt::format("ダイヤを{}個獲得しました", cookie.getDiamond));
}

void MainLabyrinthMap::Exit(PageParam param)
{
    // Noted while the view still stands, for CoLayOutFloor to read on the next visit.
    RememberPosition();
    BasePage::Exit(std::move(param));
}

void MainLabyrinthMap::Dispose()
{
    bgManager->Release();
    floor->Release();
    partyWindow->Release();
    // These two were created by CoCreateWindows in the shared manager, so the page gives them back
    // itself.
    mainManager->mainShare->Release<MainQuestDetailWindow>();
    mainManager->mainShare->Release<IconWindow>();
    BasePage::Dispose();
}

const MainLabyrinthMapIcon* MainLabyrinthMap::LastIcon() const
{
    return floor->Find(Season().lastLabyrinthIconDataId);
}

void MainLabyrinthMap::RememberPosition() const
{
    Season().lastAnchoredPosition = bgManager->nowAnchoredPosition();
    Season().isLastHidden = bgManager->isHiddenMap;
}

void MainLabyrinthMap::OnClickQuestIcon(int labyrinthTypeBattleDataId)
{
    // Only the quest comes as an argument; the icon is the one tapped last. If it isn't on this
    // floor, nothing opens.
    if (const MainLabyrinthMapIcon* icon = LastIcon()) {
        floor->OnTapEffect(icon->dbIconData.id);
        questManager->Open(labyrinthTypeBattleDataId, IsScenario(*icon), icon->data.missions);
    }
}

void MainLabyrinthMap::OnClickQuestBanner(int labyrinthTypeBattleDataId, bool isPlaySE)
{
    const MainLabyrinthMapIcon* icon = LastIcon();
    // A missing icon is treated like one not yet open. Otherwise a story icon plays its scenario
    // at once, and the rest go on to the party window.
    if (!icon || icon->isNotOpened()) {
        Tell(Labyrinth::Utils::MESSAGE_ICON_NO_OPEN);
    } else if (IsScenario(*icon)) {
        Run(CoPlayScenario(labyrinthTypeBattleDataId));
    } else {
        questManager->Close();
        ShowPartyCover(true);
        partyWindow->Open(labyrinthTypeBattleDataId, isPlaySE);
    }
}

// It plays whatever the reply's code: the map that follows tells of a season's end.
Task MainLabyrinthMap::CoPlayScenario(int questId)
{
    SendLabyrinthQuestScenario request;
    request.labyrinthIconDataId = Season().lastLabyrinthIconDataId;
    const auto reply = co_await AskServer(request);
    // Works twice on the return: AskForMap picks its flags by it, and Restore tells the count. A
    // reward of 50 is told as 50 diamonds, one of 0 not at all. The new cookie replaces the old
    // one whole, so no party window is reopened.
    Main::SetCookie(Cookie{.getDiamond = reply->getDiamond});
    const std::string& scenario = Tables().GetQuestListDataTable().At(questId).scenario_id;
    mainManager->main->ChangeSceneAdv(scenario, "Main", SubPage::LabyrinthMap, true);
}

void MainLabyrinthMap::ShowPartyCover(bool isShown)
{
    touchBlockObject->SetActive(isShown);
    bgManager->SetBlur(isShown);
}

void MainLabyrinthMap::OnChangeMap()
{
    questManager->Close();
    bgManager->ChangeViewMap();
}

Task MainLabyrinthMap::CallMapAPI()
{
    const auto reply = co_await AskForMap();
    // Unlike on loading, the icons are left as they were when the season has closed.
    if (reply->map.subResult == SubResult::NO_OPEN)
        co_await Labyrinth::Utils::CoRetreat(mainManager);
    else
        floor->UpdateMapItem(reply->map);
}

void MainLabyrinthMap::OnClickBack()
{
    // Back goes one step at a time: from the party window to the quest panel it was opened from,
    // and only from there to the home page. The quest's id is read after Close, which therefore
    // has to leave it standing.
    if (partyWindow->isDraw()) {
        partyWindow->Close();
        ShowPartyCover(false);
        OnClickQuestIcon(partyWindow->labyrinthTypeBattleDataId);
    } else {
        PlaySound("OK2");
        mainManager->main->SetPage(SubPage::LabyrinthHome, nullptr, FadeType::Page);
    }
}

} // namespace game
