// What the Main scene does for the tutorial: the steps before the first page, the guides on the pages, and the end.
#include "game/account/FirstUserNameWindow.h"
#include "game/core/state/AppSetting.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/help/HelpWindow.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialMovieWait.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/tutorial/TutorialTelop.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

constexpr float BGM_FADE_SECONDS = 2;

void Uncover()
{
    Share::Get().sceneManagerVeyra->HideTips();
    GlobalUI::Get().fade->In({}, true);
}

} // namespace

// Runs on each `CoInit` from the step HOME on. While the tutorial goes on it makes the three
// guides or finds those already there; once it has finished it releases them.
Task Main::CoPrepareTutorialObjects()
{
    MainManager& hub = *mainManager;
    MainShareManager& shared = *hub.mainShare;
    if (Share::Get().param.tutorialId >= TutorialStep::FINISHED) {
        if (hub.tutorialFocus)
            hub.tutorialFocus->Release();
        // The argument true also releases objects marked `dontDestroy`, which a plain call would
        // leave.
        shared.Release<UIFocus>(true);
        shared.Release<HelpWindow>(true);
        shared.Release<TutorialSerif>(true);
        shared.Release<TutorialTelop>(); // still there if the server has ended the tutorial at the movie
        co_return;
    }
    hub.tutorialFocus = co_await shared.CoCreate<UIFocus>();
    hub.tutorialFocus->Init();
    hub.tutorialHelp = co_await shared.CoCreate<HelpWindow>();
    hub.tutorialHelp->Init();
    hub.tutorialSerif = co_await shared.CoCreate<TutorialSerif>();
    hub.tutorialSerif->Init();
}

// Does one step in each run: the tests go up through the constants, and the first one above the
// current step picks the branch. A step equal to USER_NAME, for example, fails the first test and
// opens the name window. Afterwards the step is read again and the next task started, unless the
// scene is being left.
Task Main::CoTutorial()
{
    using namespace TutorialStep;
    BlockTouches(false);
    ShowFrame(false, false);

    // Kept as it was at the start, since the stored step can change during the waits below.
    const int step = Share::Get().param.tutorialId;
    if (step < USER_NAME) {
        Share::Get().appSetting->SleepDisable();
        co_await Api().CoSendTutorialID(USER_NAME, true);
    } else if (step < OPENING) {
        co_await CoTutorialUserName();
    } else if (step < MOVIE) {
        co_await Api().CoSendTutorialID(OPENING_BEGUN, true);
        // The step may have moved to MOVIE or beyond during the call; then this story is skipped
        // and the new step is read below.
        if (Share::Get().param.tutorialId < MOVIE)
            ChangeSceneAdv("op_1_1", "Battle", SubPage::MypageHome, false);
    } else if (step < SECOND_OPENING) {
        co_await CoTutorialMovie();
    } else if (step < HOME) {
        co_await CoTutorialTelop();
        ChangeSceneAdv("op_2_1", "Main", SubPage::MypageHome, false);
    }
    // `ChangeSceneAdv` has set `isChangeScene` by now, and another step must not start in a scene
    // that is being left.
    if (step >= HOME || isChangeScene)
        co_return;

    // The server says which step comes next, and may pass over all that is left.
    co_await NextFrame();
    const int nextStep = Share::Get().param.tutorialId;
    if (nextStep >= FINISHED)
        TutorialEnd();
    else
        Run(nextStep >= HOME ? CoInit() : CoTutorial());
}

Task Main::CoTutorialUserName()
{
    MainShareManager& shared = *mainManager->mainShare;
    const TaskHandle background = Run(CoSetBackground());
    const Ref<FirstUserNameWindow> window = co_await shared.CoCreate<FirstUserNameWindow>();
    co_await background;
    Uncover();

    Signal<> isNamed;
    window->Open(isNamed);
    co_await isNamed;
    // The name may be given before the window has finished closing; releasing it then would cut
    // the closing short.
    co_await Until([&] { return window->GetState() == UIWindowBase::State::HIDE; });
    shared.Release<FirstUserNameWindow>();
}

Task Main::CoTutorialMovie()
{
    Share& share = Share::Get();
    MainShareManager& shared = *mainManager->mainShare;
    GlobalUI::Get().statusBar->Show(false);
    // Told to the server while the objects load, and awaited before anything is uncovered.
    const TaskHandle telling = Run(Api().CoSendTutorialID(TutorialStep::MOVIE_BEGUN, false));
    const Ref<TutorialTelop> telop = co_await shared.CoCreate<TutorialTelop>();
    const Ref<TutorialMovieWait> movie = co_await shared.CoCreate<TutorialMovieWait>();
    co_await telling;
    Uncover();
    share.soundMgr->StopBgm(BGM_FADE_SECONDS);

    share.appSetting->SleepDisable();
    Signal watched;
    movie->Open(watched);
    co_await watched;
    share.appSetting->SleepEnable();

    // The white is asked for before the movie is released. The telop is not released here:
    // `CoTutorialTelop` gets the same object and goes on with it.
    telop->WhiteOut();
    co_await Api().CoSendTutorialID(TutorialStep::SECOND_OPENING, false);
    co_await Seconds(1);
    movie->Release();
    shared.Release<TutorialMovieWait>();
}

Task Main::CoTutorialTelop()
{
    GlobalUI::Get().statusBar->Show(false);
    // Already there after the movie, but made anew if the visit begins at this step, which is why
    // the white is asked for again.
    const Ref<TutorialTelop> telop = co_await mainManager->mainShare->CoCreate<TutorialTelop>();
    Share::Get().soundMgr->StopBgm(BGM_FADE_SECONDS);
    telop->WhiteOut();
    GlobalUI::Get().fade->Show(false);
    Share::Get().sceneManagerVeyra->HideTips();

    Signal read;
    telop->Open(read);
    co_await read;
    telop->Release();
}

void Main::TutorialEnd()
{
    Run(CoTutorialEnd());
}

Task Main::CoTutorialEnd()
{
    Signal dark;
    GlobalUI::Get().fade->Out(dark);
    co_await dark;
    // The tips stay until the first page stands. No battle can be waiting, and looking for one would take them away.
    co_await Share::Get().sceneManagerVeyra->CoShowTips();
    Share::Get().param.isAssetBundleDownloadTitle = false;
    // A failed login ends in the title scene and does not reach `CoInit`.
    if (!co_await Api().CoLogin(true)) {
        BlockTouches(true);
        ChangeScene("Title", false);
        co_return;
    }
    Api().Indicator(false);
    // The page on the screen is entered again without having been left.
    currentPageId = SubPage::Empty;
    // Goes by the step as it stands after the login: from FINISHED on the guides are released,
    // while one below HOME would lead back into `CoTutorial`.
    co_await CoInit();
}

} // namespace game
