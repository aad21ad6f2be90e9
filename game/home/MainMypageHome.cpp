/*
 * Runs the home page from entry to exit. Init starts Coinit, which hides the layers, gets the
 * reply, fills the badges, modes and packs from it, waits for pictures, slides in and then starts
 * the pop-ups or the running part of the tutorial. The reply sits in recv, which the later steps
 * read, so they must come after CoServerMypage. The background's name lives in the page's cookie,
 * so the next visit can show it before its own reply arrives. Leaving goes through CoCheckExit and
 * Exit, which end the pop-ups before the layers slide out.
 */
#include "game/home/MainMypageHome.h"

#include "engine/scene/Template.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventBannerData.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/player/LoginBonusData.h"
#include "game/data/records/shop/CampaignData.h"
#include "game/events/EventBanner.h"
#include "game/help/HelpWindow.h"
#include "game/help/notices/InfoElectionWindow.h"
#include "game/help/notices/InfoWindow.h"
#include "game/home/HomeBadge.h"
#include "game/home/HomeEvents.h"
#include "game/home/HomeLinks.h"
#include "game/home/HomeModes.h"
#include "game/home/HomePacks.h"
#include "game/home/HomePartner.h"
#include "game/home/TutorialMissionPopUp.h"
#include "game/home/popups/HomePopUps.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/TutorialSteps.h"

namespace game {
namespace {

constexpr auto ANIM_HIDE = "Layer@Hide";
constexpr auto ANIM_IN_LEFT = "Layer@InLeft", ANIM_OUT_LEFT = "Layer@OutLeft";
constexpr auto ANIM_IN_RIGHT = "Layer@InRight", ANIM_OUT_RIGHT = "Layer@OutRight";
constexpr auto PATH_TUTORIAL_MISSION_POPUP = "Prefab/Main/MyPage/TutorialMissionPopUp";
constexpr int BEGINNER_MISSIONS = 30;
constexpr int STEP_TO_PRESENTS = 120, STEP_TO_QUESTS = 160;

// Null after the tutorial, and at any step of it that has none: the server is then asked.
std::shared_ptr<ReceiveMainMypage> CannedReply()
{
    using enum TutorialDummyServer::ID;
    const std::pair<bool, TutorialDummyServer::ID> parts[] = {{Utils::IsTutorialMypagePart(), Myp_Mypage},
        {Utils::IsTutorialQuestPart(), Qst_Mypage}, {Utils::IsTutorialEvolPart(), Evo_Mypage},
        {Utils::IsTutorialLast(), Last_Mypage}};
    // The first part that is running decides, and only its reply is fetched.
    for (const auto& [isRunning, id] : parts) {
        if (isRunning)
            return TutorialDummyServer::GetReceive<ReceiveMainMypage>(id);
    }
    return nullptr;
}

// One banner or bonus that the tables lack must not keep the player from the home page.
template <class Row, class Entry>
void LeaveOutUnknown(SharedList<Entry>& entries)
{
    std::erase_if(entries, [](const auto& entry) {
        const bool isKnown = Tables().GetTable<Row>().Contains(entry->id);
        if (!isKnown)
            Log::Warning("Left out {} {}, which the table lacks", RecordName(typeid(Row)), entry->id);
        return !isKnown;
    });
}

} // namespace

REGISTER(MainMypageHome)

void MainMypageHome::Init(PageParam param)
{
    state = State::None;
    // A set-up from an earlier visit may still be waiting for a reply or a picture. It is stopped
    // before the new one starts, so that two never fill the page at once.
    setUp.Stop();
    popUps->End();
    setUp = Run(Coinit(std::move(param)));
}

Task MainMypageHome::Coinit(PageParam param)
{
    HideAll();
    co_await NextFrame();
    ShowLastBackground();
    // Started without waiting, so that the unit's picture loads while the windows are made and the
    // request runs. It is joined further down, before the slide.
    const TaskHandle partner = Run(stand->CoPrepare(mainManager));
    // Must be done before ShowReply, because SetInfoBadge writes the count into infoWindow.
    co_await CoCreateWindows();

    co_await CoServerMypage(GetCookie().flags, GetCookie().isIndicator);
    // The flags hold for one request. They are cleared after it, so that the next visit does not
    // inherit them.
    GetCookie().ClearNetworkFlags();
    mainManager->footer->SetMypageBadge(false);
    PlaySound(mainManager->main->GetBgmMypage());
    const TaskHandle background = Run(CoChangeBackground());
    PrepareBonuses();
    ShowReply();

    // The background, the partner and the banners are all awaited before the slide, so that none
    // of them is still loading while the layers move.
    co_await background;
    co_await partner;
    co_await CoShowBanners();
    BasePage::Init(std::move(param));
    SlideIn();
    co_await CoWelcome();
}

void MainMypageHome::HideAll()
{
    // The page object is shown while its two layers are put in their hidden state. They stay that
    // way until SlideIn plays them in.
    Show(obj);
    mainManager->header->SetTitleObject(false);
    mainManager->header->SetTitle("");
    Hide(tutorialBlock);
    packs->RestoreSlideMenu();
    layerLeft->Play(ANIM_HIDE);
    layerRight->Play(ANIM_HIDE);
    Hide(effectRoot);
}

// Something to look at while the request is under way.
void MainMypageHome::ShowLastBackground()
{
    // A reference into the cookie, so the default is stored there as well. On a first visit the
    // name is empty and becomes "std_bg_11"; after a visit with guerrillaUnionFlag set it is still
    // "std_bg_11_02", and that is shown until the new reply decides.
    std::string& name = GetCookie().currentBgName;
    if (name.empty())
        name = BG_NAME;
    mainManager->main->bgManager->SetCrossFade(name, Guard(this, [this](bool) { Show(effectRoot); }));
}

Task MainMypageHome::CoCreateWindows()
{
    infoWindow = co_await mainManager->mainShare->CoCreate<InfoWindow>();
    infoWindow->MainMgr = mainManager;
    infoElectionWindow = co_await mainManager->mainShare->CoCreate<InfoElectionWindow>();
    co_await mainManager->mainShare->CoCreate<ItemDetailWindow>(); // for the pop-ups and the packs
}

Task MainMypageHome::CoServerMypage(Network::Flags flags, bool isIndicator)
{
    using enum Network::IndicatorId;
    // Replaces the last visit's reply. A canned one skips the request but passes through the same
    // filtering and model update as one from the server.
    recv = CannedReply();
    if (!recv)
        recv = co_await Api().Connect(SendMainMypage{}, flags, isIndicator ? BLACK_ALL : NONE);
    Api().Indicator(false);
    // The filtering has to come before PrepareBonuses, which looks up each login bonus with At and
    // so counts on its row being there.
    LeaveOutUnknown<EventBannerData>(recv->infoBanner);
    LeaveOutUnknown<LoginBonusData>(recv->bonusParamList);
    LeaveOutUnknown<CampaignBonusData>(recv->campaignBonusList);
    ApplyToModel();
}

void MainMypageHome::ApplyToModel()
{
    mainManager->main->ApplyFrameInfo(*recv);
    Param& model = Share::Get().param;
    model.openEventId = recv->eventId;
    if (const EventListData* event = Tables().GetEventListDataTable().Find(recv->eventId))
        model.eventEndTime = event->end_time;
}

Task MainMypageHome::CoChangeBackground()
{
    // Stored before the fade starts, since ShowLastBackground reads it on the next visit. The task
    // ends when the cross-fade reports back.
    GetCookie().currentBgName = recv->guerrillaUnionFlag ? UNION_GUERRILLA_BG : BG_NAME;
    Signal<bool> shown;
    mainManager->main->bgManager->SetCrossFade(GetCookie().currentBgName, shown);
    co_await shown;
}

void MainMypageHome::PrepareBonuses()
{
    // The priority comes from the table and is written into the reply's entries, where the sort
    // below reads it.
    for (const auto& bonus : recv->bonusParamList)
        bonus->priority = Tables().GetLoginBonusDataTable().At(bonus->id).priority;
    // Lowest priority first, and the lower id first among equals. Bonuses 7, 3 and 4 with
    // priorities 1, 2 and 1 end up as 4, 7, 3.
    std::ranges::stable_sort(
        recv->bonusParamList, {}, [](const auto& bonus) { return std::pair(bonus->priority, bonus->id); });
}

void MainMypageHome::ShowReply()
{
    ShowMission();
    events->Set(*recv);
    SetInfoBadge(recv->infoCount);
    presentBadge->Set(recv->presentCount);
    achievementBadge->Set(recv->achievementCount);
    modes->Set(*recv);
    // The packs share this reply rather than a copy, and the callback reads presentCount from it
    // afresh, so a count changed there reaches the badge.
    packs->Set(*mainManager, recv, Guard(this, [this] { presentBadge->Set(recv->presentCount); }));
}

void MainMypageHome::SetInfoBadge(int count)
{
    // The window reports this count back if it is closed before it has a list of its own.
    infoWindow->newNum = std::max(count, 0);
    infoBadge->Set(infoWindow->newNum);
}

void MainMypageHome::ShowMission()
{
    using namespace Achievement::Common;
    // A negative count means that there is no mission banner to show, so one left from an earlier
    // visit is destroyed. Zero is a valid count: nothing done yet.
    if (recv->tutorialMisson < 0) {
        if (tutorialMission)
            Destroy(tutorialMission->Host());
        return;
    }
    const Tab tab = tutorialMission ? Tab::MAIN : Tab::BEGINNER;
    // Made on the first visit that needs it and reused after that; only its text and click handler
    // are set anew.
    if (!tutorialMission)
        tutorialMission = Spawn<TutorialMissionPopUp>(PATH_TUTORIAL_MISSION_POPUP, tutprialMissionRoot);
    tutorialMission->SetText(recv->tutorialMisson, BEGINNER_MISSIONS);
    tutorialMission->onClickEvent().Set(
        Guard(this, [this, tab] { At<HomeLinks>().OnClickAchievementButton(tab, Current::CHALLENGE); }));
}

Task MainMypageHome::CoShowBanners()
{
    // With no banners left after the filtering, the shared EventBanner is not created at all.
    if (recv->infoBanner.empty())
        co_return;
    const Ref<EventBanner> banner = co_await mainManager->mainShare->CoCreate<EventBanner>();
    banner->Host().SetParent(bannerRoot);
    Signal<bool> loaded;
    banner->Init(recv->infoBanner, loaded, *mainManager, infoWindow);
    co_await loaded;
}

void MainMypageHome::SlideIn()
{
    layerLeft->Play(ANIM_IN_LEFT);
    layerRight->Play(ANIM_IN_RIGHT);
    stand->In();
    for (HomeBadge* badge : {infoBadge, presentBadge, achievementBadge})
        badge->CountUp();
    if (tutorialMission)
        tutorialMission->CountUp();
}

// The page is in use by now.
Task MainMypageHome::CoWelcome()
{
    using enum TutorialSerif::Part;
    // The order matters: the pop-ups begin only when the tutorial is over, and the final branch
    // takes whatever is left once the three guided parts are ruled out.
    if (Utils::IsTutorialEnd()) {
        popUps->Begin();
    } else if (Utils::IsTutorialMypagePart()) {
        co_await mainManager->tutorialSerif->Say(Present_1);
        co_await CoGuideTo("MypPresent", STEP_TO_PRESENTS, SubPage::Present);
    } else if (Utils::IsTutorialQuestPart()) {
        co_await CoGuideTo("MypQuest", STEP_TO_QUESTS, SubPage::QuestHome);
    } else if (Utils::IsTutorialEvolPart()) {
        co_await mainManager->tutorialSerif->Say(EvolTree_1);
        co_await CoGuideTo("UnitHome", std::nullopt, SubPage::UnitHome);
    } else {
        co_await CoFinishTutorial();
    }
}

Task MainMypageHome::CoGuideTo(std::string focusKey, std::optional<int> step, SubPage page)
{
    co_await mainManager->tutorialFocus->AwaitTap(focusKey);
    PlaySound("OK2");
    // The step is sent and awaited before the page changes. The part that leads to UnitHome passes
    // no step, so nothing is sent here for it.
    if (step)
        co_await Api().CoSendTutorialID(*step, true);
    mainManager->main->SetPage(page, {}, FadeType::Page);
}

Task MainMypageHome::CoFinishTutorial()
{
    // Stays up through the closing words, the help page and the request, and is hidden just before
    // TutorialEnd.
    Show(tutorialBlock);
    co_await mainManager->tutorialSerif->Say(TutorialSerif::Part::Finish);
    Signal<bool> read;
    mainManager->tutorialHelp->CatIdZeroOpen("マイページ", read);
    co_await read;
    co_await Api().CoSendTutorialID(TutorialStep::FINISHED, true);
    Hide(tutorialBlock);
    mainManager->main->TutorialEnd();
}

// A pop-up that leads to another page is the last.
Task MainMypageHome::CoCheckExit(PageParam param)
{
    popUps->End();
    co_await BasePage::CoCheckExit(std::move(param));
}

void MainMypageHome::Exit(PageParam param)
{
    popUps->End();
    Run(CoExit(std::move(param)));
}

Task MainMypageHome::CoExit(PageParam param)
{
    mainManager->mainShare->Release<InfoWindow>();
    popUps->ReleaseWindows();
    // If the screen is covered already, the slide would not be seen, so it is skipped.
    if (!mainManager->main->IsCovered())
        co_await CoSlideOut();

    // Only now, so that the banners slide out with the rest.
    mainManager->mainShare->Release<EventBanner>();
    Share::Get().soundMgr->StopVoice();
    mainManager->header->SetTitleObject(true);
    BasePage::Exit(std::move(param));
}

Task MainMypageHome::CoSlideOut()
{
    Signal<std::string> left, right;
    // Both layers start before the first wait, so their movements overlap with the partner's and
    // the page waits for the longest of the three, not for their sum.
    layerLeft->Play(ANIM_OUT_LEFT, left);
    layerRight->Play(ANIM_OUT_RIGHT, right);
    co_await stand->CoOut();
    co_await left;
    co_await right;
}

} // namespace game
