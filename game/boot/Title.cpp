/*
 * Sets the title up behind a covering image, then turns taps into a skipped intro or a start of
 * the game. CoInit waits for the shared state, builds the windows, shows the player's data, fades
 * the screen in and leaves the intro running in anim. That handle decides what a tap on the screen
 * means: while it runs the tap cuts the intro short, afterwards it can start the game. The
 * take-over, clearing and inquiry windows stay shut while IsStarting holds, so none of them opens
 * over a running start.
 */
#include "game/boot/Title.h"

#include "engine/device/Device.h"
#include "engine/io/Settings.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/account/DataDownLoadWindow.h"
#include "game/account/takeover/TitleDataTakeOverWindow.h"
#include "game/boot/Boot.h"
#include "game/boot/DataClearWindow.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/Fade.h"
#include "game/data/kinds/AppRevision.h"
#include "game/help/inquiry/TitleHelpInquiryForm.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/sound/Voices.h"
#include "game/ui/global/Bar.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/global/ProgressBar.h"
#include "game/ui/global/Tap.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(Title)

namespace {

constexpr char FORMAT_VERSION[] = "Ver.{0}";
// Padded with zeros to twelve digits: 4521 shows as ID:000000004521.
constexpr char FORMAT_ID[] = "ID:{0:012}";
constexpr char DEFAULT_TITLE_CALL[] = "Voice_Battle_ale_001_0001";

// No build resumes a battle that another has saved.
void AdoptRevision()
{
    Share& share = Share::Get();
    // An equal revision leaves both records untouched, so a battle survives a restart of the same
    // build.
    if (share.save.appRevision == AppRevision::APP_REVISION)
        return;
    share.save.appRevision = AppRevision::APP_REVISION;
    share.FileSave();
    share.saveQB.Clear();
    share.FileSaveQB();
}

void PlayTheme()
{
    SoundManager& sound = *Share::Get().soundMgr;
    const Config& config = Share::Get().save.config;
    sound.StopBgm();
    sound.Play("MainTheme");
    sound.SetVolumeBgm(config.bgmVolume, true);
    sound.SetVolumeSe(config.seVolume, true);
    sound.SetVolumeVoice(config.voiceVolume, true);
}

} // namespace

bool Title::IsNewGame()
{
    const SaveLogin& login = Share::Get().saveLogin;
    // A transfer id alone is enough to count as registered: CoEnterAccount then logs in instead of
    // creating an account.
    return login.publicUserId == 0 && login.transferUserId == 0;
}

// The first title goes on from the white screen of the logo.
void Title::OnCreate()
{
    // The flag is read and cleared in one step, so a later return to the title does not start from
    // white again.
    if (std::exchange(Service<Boot::Progress>().isBoot, false))
        screenImage->color = Color::White();
}

Task Title::CoInit()
{
    Share& share = Share::Get();
    // Everything below reads or changes the shared state, so nothing may move above this wait.
    co_await Until([&] { return share.Inited(); });
    Api().ClearConnect();
    share.sceneManagerVeyra->HideTips();
    share.param.isDataDownLoaded = false; // a download that has led here is not done
    GlobalUI& ui = GlobalUI::Get();
    ui.bar->Exit();
    ui.statusBar->Show(false);
    ui.tap->Show(true);
    AdoptRevision();
    CreateWindows();
    co_await Api().CoResetLink();
    ShowPlayer();

    ui.indicator->SetEnable();
    ui.statusBar->ClearNotice();
    co_await CoReveal();

    Api().Indicator(false);
    BlockTouches(false);
    ui.progressBar->Show(false);
    PlayTheme();
    // Not awaited: the intro runs as a task of its own, which lets SkipAnim stop it through the
    // handle.
    anim = Run(CoAnim());
}

void Title::CreateWindows()
{
    dataTakeOverWindow = Spawn<TitleDataTakeOverWindow>("Prefab/Title/DataTakeOverWindow", windowRoot);
    dataClearWindow = Spawn<DataClearWindow>("Prefab/Title/DataClearWindow", windowRoot);
    dataDownLoadWindow = Spawn<DataDownLoadWindow>("Prefab/Title/DataDownLoadWindow", windowRoot);
    helpInquiryForm = Spawn<TitleHelpInquiryForm>("Prefab/Title/TitleHelpInquiryForm", windowRoot);
}

void Title::ShowPlayer()
{
    isNewPlayer = IsNewGame();
    SetActive(registUser, !isNewPlayer);
    appVersionText->text = fmt::format(FORMAT_VERSION, Service<Device>().gameVersion);
    userIdText->text = fmt::format(FORMAT_ID, Share::Get().saveLogin.publicUserId);
}

Task Title::CoReveal()
{
    Fade& fade = *GlobalUI::Get().fade;
    // The fade is shared by the whole game, so its usual colour is kept here and put back once the
    // white has gone. That happens before the signal, and CoInit goes on with the colour already
    // restored.
    const Color usual{fade.r, fade.g, fade.b};
    Signal<> isClear;
    BlockTouches(true);
    Hide(screenImage);
    fade.SetColor(1, 1, 1);
    fade.In([&fade, usual, isClear] {
        fade.SetColor(usual.r, usual.g, usual.b);
        isClear();
    });
    co_await isClear;
}

Task Title::CoAnim()
{
    Show(spray);
    Show(sunLight);
    Show(logoAnim);
    logoAnim->Play("logo@in");
    co_await Until([&] { return logoAnim->IsEndAnim(); });
    ShowUi(0);
}

void Title::SkipAnim()
{
    // Without the stop, the waiting CoAnim would find the logo at its end and call ShowUi(0),
    // playing the appearance again from the start. As the stopped task never gets to its own
    // ShowUi, this method has to call it.
    anim.Stop();
    logoAnim->Seek(1);
    ShowUi(1);
}

void Title::ShowUi(float fromShare)
{
    Show(uiObj);
    // A share of 0 plays the appearance from its beginning, 1 goes straight to its end.
    uiAnim->Play("Alpha@1", 1, 0, fromShare);
    ShowPrompt(true);
}

// It gives way to the progress bar while the game starts.
void Title::ShowPrompt(bool show)
{
    // At most one prompt shows: the button for a new player, the flashing text for a registered
    // one. With show false both go.
    SetActive(nonUser, show && isNewPlayer);
    SetActive(tapAnim, show && !isNewPlayer);
    if (tapAnim->Host().IsShown())
        tapAnim->Play("ImageFlashing@loop");
}

void Title::LoadTitleCall()
{
    Utils::SetTitleCall();
    titleCallVoice = Share::Get().save.titleCallVoice.Get();
}

void Title::PlayTitleCall() const
{
    // LoadTitleCall must have run before, as it fills titleCallVoice. A voice that the sound
    // manager does not find in the application gives way to the default one.
    PlaySound(Share::Get().soundMgr->IsInApplication(titleCallVoice) ? titleCallVoice : DEFAULT_TITLE_CALL);
}

void Title::OnClickNewGameButton()
{
    StartGame();
}

void Title::OnClickScreenButton()
{
    // A tap during the intro is used up by the skip, so a second one is needed to start. A new
    // player gets no further this way and has to press the button.
    if (anim.IsRunning())
        SkipAnim();
    else if (!isNewPlayer && uiObj->IsActive())
        StartGame();
}

void Title::OnClickDataTakeOverButton()
{
    if (!IsStarting())
        dataTakeOverWindow->Open(isNewPlayer);
}

void Title::OnClickRestoreButton()
{
    if (IsStarting())
        return;
    dataClearWindow->Open([](bool isCleared) {
        if (!isCleared)
            return;
        Share::Get().save.titleCallVoice.Set(DEFAULT_TITLE_CALL);
        Share::Get().FileSave();
    });
}

void Title::OnClickHelpInquiryFormButton()
{
    if (!IsStarting())
        helpInquiryForm->OpenNotice();
}

void Title::OnClickOfficialSiteButton()
{
    PlaySound("WindowOpen");
    Service<Device>().OpenUrl(Settings::Text("links.officialSite"));
}

} // namespace game
