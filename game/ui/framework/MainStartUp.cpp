// How each visit of the Main scene begins.
#include "game/assets/AtlasAccessor.h"
#include "game/assets/ImageInfo3dManager.h"
#include "game/assets/ImageInfoManager.h"
#include "game/boot/BattleResume.h"
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/spending/CostManager.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Tap.h"
#include "game/ui/icons/MainPoolManager.h"
#include "game/ui/page_inputs/MypageHomeInput.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

// These pages send a request of their own, whose reply tells the same.
bool FetchesFrameInfo(SubPage id)
{
    return id == SubPage::MypageHome || id == SubPage::QuestResult || id == SubPage::UnionResult
        || id == SubPage::RaidResult;
}

} // namespace

// Runs when the hub starts, and again in the same scene when the tutorial reaches the pages or
// ends. Before the step HOME it hands over to `CoTutorial` and is done; otherwise it prepares the
// guides, looks for a battle to resume if the flag asks for it, and opens the first page.
Task Main::CoInit()
{
    Param& param = Share::Get().param;
    bgManager->Init(*atlasAccessor);
    GlobalUI::Get().tap->Show(true);
    if (param.tutorialId < TutorialStep::HOME) {
        Run(CoTutorial());
        co_return;
    }
    co_await CoPrepareTutorialObjects();
    // The flag is cleared as it is read, so the battle is looked for once after the flag was set,
    // not on each visit.
    if (std::exchange(param.isAssetBundleDownloadTitle, false) && co_await CoResumeBattle())
        co_return;
    co_await CoOpenFirstPage();
}

Task Main::CoSetBackground()
{
    Signal<bool> shown;
    bgManager->Set("std_bg_01", shown);
    co_await shown;
}

// Tells whether the scene is being left for the battle.
TaskOf<bool> Main::CoResumeBattle()
{
    Share::Get().sceneManagerVeyra->HideTips();
    co_await CoSetBackground();
    ShowFrame(false, false);
    // A false from either call sends `CoInit` on to the first page; the second is asked only after
    // a yes from the first.
    if (!co_await Utils::CoBattleResume() || !Utils::PrepareResumedBattle())
        co_return false;
    ChangeScene("Battle", true);
    co_return true;
}

Task Main::CoOpenFirstPage()
{
    // The image managers and the costs get ready side by side; the waits further down only gather
    // them, so their order there does not matter.
    Signal<> placements, placements3d;
    mainManager->imageInfoManager->Init(placements);
    mainManager->imageInfo3dManager->Init(placements3d);
    mainManager->poolManager->Init();
    const TaskHandle spending = Run(mainManager->costManager->CoInit());

    GameToMain& handOver = Share::Get().param.gameToMain;
    // A page that `IsChangePage` refuses gives way to the home page, as `SetPage` would drop the
    // request and nothing would open.
    const SubPage id = IsChangePage(handOver.subpage) ? handOver.subpage : SubPage::MypageHome;
    // Taken out before `Clear`, so that the first page still receives it.
    const PageParam param = handOver.param;
    handOver.Clear();
    if (id == SubPage::MypageHome)
        MypageHomeInput::SetParam(*mainManager, MypageHomeInput::Cookie().flags, false);
    const bool isInTutorial = Share::Get().param.tutorialId < TutorialStep::FINISHED;
    // Set on every run, so the one after the tutorial also lifts the block.
    mainManager->header->SetTouchBlock(isInTutorial);
    mainManager->footer->SetTouchBlock(isInTutorial);

    co_await placements;
    co_await placements3d;
    co_await spending;
    // Must be set before `SetPage`: `CoServerHeaderFooter` picks its network flags by it on the
    // way to the page.
    firstPageFlag = true;
    // `CoInit` may run twice in one scene, so the handler of an earlier run goes before the new
    // one is set.
    Api().ClearOnNotice();
    Api().SetOnNotice(Guard(this, [this](const ReceiveNoticeGet& notice) { mainManager->footer->OnNotice(notice); }));
    SetPage(id, param, FadeType::Page, HistoryType::Add, !FetchesFrameInfo(id));
}

Task Main::CoServerHeaderFooter()
{
    // Past the tutorial the server answers; in the tutorial parts named below a stored reply takes
    // its place, and in other parts nothing is applied.
    if (Utils::IsTutorialEnd()) {
        // A new day waits until the first page has told what the scene before it brought.
        const Network::Flags flags = firstPageFlag ? Network::TradeFlags : Network::DefaultFlags;
        ApplyFrameInfo(*co_await AskServer(SendMainGetFrameInfo{}, flags));
    } else if (Utils::IsTutorialMypagePart() || Utils::IsTutorialQuestPart()) {
        ApplyFrameInfo(*TutorialDummyServer::GetReceive<FrameInfoReply>(TutorialDummyServer::ID::Qst_HeaderFooter));
    } else if (Utils::IsTutorialEvolPart() || Utils::IsTutorialLast()) {
        ApplyFrameInfo(*TutorialDummyServer::GetReceive<FrameInfoReply>(TutorialDummyServer::ID::Qst_HeaderFooter2));
    }
}

void Main::ApplyFrameInfo(const FrameInfoReply& reply)
{
    Utils::SetAp(reply.nowAp, reply.maxAp, reply.apTime);
    Utils::SetUserExp(reply.userExp);
    UserInfo& user = Share::Get().param.userInfo;
    user.SetGold(reply.gold);
    user.SetDiamonds(reply.payDiamond, reply.freeDiamond);

    MainFooter& footer = *mainManager->footer;
    footer.SetEnableShopBadge(reply.isShopSale);
    footer.SetCountMenuBadge(reply.friendCount);
    footer.SetGachaBadge();
    footer.SetEnableNewGachaBadge(reply.isNewGacha);
    footer.SetEnableCampaign(reply.campaignList);
    guerrillaUnionFlag = reply.guerrillaUnionFlag;
}

} // namespace game
