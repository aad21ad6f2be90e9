// What the Main scene does for the tutorial: the steps before the first page, the guides on the pages, and the end.
#include "game/account/FirstUserNameWindow.h"
#include "game/boot/SceneManagerVeyra.h"
#include "game/core/model/Param.h"
#include "game/core/state/AppSetting.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

constexpr float BGM_FADE_SECONDS = 2;

void Uncover()
{
    Share::Get().sceneManagerVeyra->HideTips();
    GlobalUI::Get().fade->In({}, true);
}

} // namespace

Task Main::CoPrepareTutorialObjects()
{
    if (Share::Get().param.tutorialId < TutorialStep::FINISHED)
        NOT_BUILT("Main: making and initialising tutorialFocus, tutorialHelp and tutorialSerif");
    else
        NOT_BUILT("Main: releasing tutorialFocus, tutorialHelp and tutorialSerif by force");
    co_return;
}

Task Main::CoTutorial()
{
    using namespace TutorialStep;
    BlockTouches(false);
    ShowFrame(false, false);

    const int step = Share::Get().param.tutorialId;
    if (step < USER_NAME) {
        Share::Get().appSetting->SleepDisable();
        co_await Api().CoSendTutorialID(USER_NAME, true);
    } else if (step < OPENING) {
        co_await CoTutorialUserName();
    } else if (step < MOVIE) {
        co_await Api().CoSendTutorialID(OPENING_BEGUN, true);
        ChangeSceneAdv("op_1_1", "Battle", SubPage::MypageHome, false);
    } else if (step < SECOND_OPENING) {
        co_await CoTutorialMovie();
    } else if (step < HOME) {
        co_await CoTutorialTelop();
        ChangeSceneAdv("op_2_1", "Main", SubPage::MypageHome, false);
    }
    if (step >= HOME || isChangeScene)
        co_return;

    // The server says which step comes next, and may pass over all that is left.
    co_await NextFrame();
    const int nextStep = Share::Get().param.tutorialId;
    Run(nextStep >= FINISHED ? CoTutorialEnd() : nextStep >= HOME ? CoInit() : CoTutorial());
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
    co_await Until([&] { return window->GetState() == UIWindowBase::State::HIDE; });
    shared.Release<FirstUserNameWindow>();
}

Task Main::CoTutorialMovie()
{
    Share& share = Share::Get();
    NOT_BUILT("Main: hiding the status bar, making TutorialTelop and TutorialMovieWait");
    co_await Api().CoSendTutorialID(TutorialStep::MOVIE_BEGUN, false);
    Uncover();
    share.soundMgr->StopBgm(BGM_FADE_SECONDS);
    share.appSetting->SleepDisable();
    NOT_BUILT("Main: TutorialMovieWait::Open");
    share.appSetting->SleepEnable();
    co_await Api().CoSendTutorialID(TutorialStep::SECOND_OPENING, false);
    co_await Seconds(1);
}

Task Main::CoTutorialTelop()
{
    Share::Get().soundMgr->StopBgm(BGM_FADE_SECONDS);
    GlobalUI::Get().fade->Show(false);
    Share::Get().sceneManagerVeyra->HideTips();
    NOT_BUILT("Main: TutorialTelop");
    co_return;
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
    if (!co_await Api().CoLogin(true)) {
        BlockTouches(true);
        ChangeScene("Title", false);
        co_return;
    }
    // The page on the screen is entered again without having been left.
    currentPageId = SubPage::Empty;
    co_await CoInit();
}

} // namespace game
