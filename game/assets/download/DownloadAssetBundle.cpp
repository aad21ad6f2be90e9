/*
 * Runs the bulk download behind a presentation, as two tasks side by side. CoInit prepares the
 * background, the slides and, on a first start, the movies, and CoDownload fetches the listed
 * bundles while these are shown. The download decides the end: when the panel reports the full
 * count, CoCompletedDownLoadAll stops the presentation, records the version and changes the scene.
 * The panel and the loader are shared with other code, so their placement, priority and list are
 * put back both there and in OnDestroy.
 */
#include "game/assets/download/DownloadAssetBundle.h"

#include "engine/scene/Object.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Waits.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/AssetBundleManagerAsync.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/DataLoader.h"
#include "game/assets/download/DownloadProcess.h"
#include "game/assets/download/DownloadSlideShow.h"
#include "game/boot/StartUp.h"
#include "game/core/state/AppSetting.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/device/MovieManager.h"
#include "game/net/api/Network.h"
#include "game/net/messages/account/StartupMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/global/ProgressBar.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

constexpr const char* BACKGROUND = "std_bg_01";
constexpr const char* MUSIC = "MainTheme";
constexpr const char* OPENING_MOVIE = "opening.mp4";
constexpr const char* TUTORIAL_MOVIE = "tutorial.mp4";
constexpr float MOVIE_VOLUME = 0.7f;

Task CoFadeOut()
{
    Signal<> faded;
    GlobalUI::Get().fade->Out(faded);
    co_await faded;
}

} // namespace

REGISTER(DownloadAssetBundle)

void DownloadAssetBundle::OnStart()
{
    Share::Get().appSetting->SleepDisable();
    loader = Share::Get().dataloader;
    panel = GlobalUI::Get().downloadProcess;
    presentation = Run(CoInit());
}

void DownloadAssetBundle::OnDestroy()
{
    // When the game quits, these may have gone first.
    if (!loader || !panel)
        return;
    ClosePanel();
    panel->Host().FindAbove<GlobalUI>()->progressBar->Show(false);
    loader->UnLoadRequestAll();
    Resources::ReleaseUnused();
    ReleaseLoader();
}

Task DownloadAssetBundle::CoInit()
{
    // Without a list, an empty download would count as the whole set.
    if (!loader->IsBatchDownloadMain())
        co_await loader->LoadAllBundlesMain("Title", true);
    co_await CoLoadBackground();
    GlobalUI::Get().fade->In();
    if (!co_await slideShow->FirstDownloadImages())
        co_return;
    // The version is written here only after a complete download, so a first start that was broken
    // off still counts as the first.
    const bool isFirstStart = Share::Get().save.assetBundleVersion == 0;
    if (isFirstStart && !co_await CoFetchMovies())
        co_return;
    co_await CoFadeOut();
    Hide(welcome);
    // CoOpeningMovie starts the download itself, once the movie runs. Either way it is a task of
    // its own, so the slide show does not wait for it.
    if (isFirstStart)
        co_await CoOpeningMovie();
    else
        Run(CoDownload());
    BeginSlideShow();
}

Task DownloadAssetBundle::CoLoadBackground()
{
    Signal<AtlasAccessor::Param> loaded;
    loader->Atlas().GetBg(BACKGROUND, loaded);
    backImage->texture = (co_await loaded).AsTexture();
}

// Both files are registered before the one CoLoad. Only the opening is played in this scene.
TaskOf<bool> DownloadAssetBundle::CoFetchMovies()
{
    Show(movieManager);
    movieManager->AddFile(OPENING_MOVIE);
    movieManager->AddFile(TUTORIAL_MOVIE);
    co_return co_await movieManager->CoLoad();
}

Task DownloadAssetBundle::CoOpeningMovie()
{
    // Low while the movie plays and High for the slide show after it; ReleaseLoader returns to
    // Normal.
    loader->SetThreadPriority(LoadPriority::Low);
    Share::Get().soundMgr->StopBgm(0);
    Hide(backGroundObj);
    movieManager->Play(OPENING_MOVIE, nullptr, false, MOVIE_VOLUME);
    // The second condition matters for a movie that ends without having been seen to play: the
    // wait would otherwise not finish, and the download would not start.
    co_await Until([&] { return movieManager->IsPlayFile() || movieManager->isMovieEnd; });

    GlobalUI::Get().fade->In();
    panel->SetPosition(DOWNLOAD_PROCESS_MOVIE_POS);
    panel->SetRotation(DOWNLOAD_PROCESS_ROT);
    panel->SetScale(DOWNLOAD_PROCESS_SCL);
    Run(CoDownload());
    co_await Until([&] { return movieManager->isMovieEnd; });

    loader->SetThreadPriority(LoadPriority::High);
    PlaySound(MUSIC);
}

// Undoes the movie's placement of the panel. After a start without the movie, the resets of
// rotation and scale change nothing.
void DownloadAssetBundle::BeginSlideShow()
{
    GlobalUI::Get().statusBar->Show(true);
    Hide(movieManager);
    Show(backGroundObj);
    slideShow->InitChara();
    panel->SetPosition(DOWNLOAD_PROCESS_POS);
    panel->ResetRotation();
    panel->ResetScale();
    GlobalUI::Get().fade->In();
}

Task DownloadAssetBundle::CoDownload()
{
    // The counters must be set before the panel opens, or it could take those of an earlier
    // download for a complete one.
    DownloadBundles();
    panel->SetEnableText(true);
    panel->SetEnableSlider(true);
    Signal<> complete;
    // Any failure closes the panel, also a light one of somebody else's, which leaves this download running.
    while (!complete.HasCome()) {
        // StartDownload does nothing while the panel is open, so asking in each frame only reopens
        // a closed one. An empty list gives 0 >= 0 and completes through the panel as usual. At 40
        // of 100 with no request left, a closed panel stays closed.
        const bool goesOn = loader->Manager().HasRequests() || panel->downloadCount >= panel->downloadCountMax;
        if (goesOn && !loader->IsError())
            panel->StartDownload(complete, false);
        co_await NextFrame();
    }
    co_await CoCompletedDownLoadAll();
}

void DownloadAssetBundle::DownloadBundles()
{
    // The counter is reset before the first request, so that no finished bundle is lost from the
    // count.
    const std::vector<std::string> names = loader->LoadRequestAggregationBundleNames();
    panel->SetDownloadCount(0, static_cast<int>(names.size()));
    for (const std::string& name : names)
        loader->DownloadRequest(name, Guard(this, [this] { ++panel->downloadCount; }));
}

Task DownloadAssetBundle::CoCompletedDownLoadAll()
{
    Share& share = Share::Get();
    // Version and flag are saved separately: the flag follows only after the exchange with the
    // server, so a break between them leaves the version recorded without this step having set the
    // flag.
    share.save.assetBundleVersion = co_await Utils::CoLoadAssetBundleVersion();
    share.FileSave();
    SendBundleSet request;
    request.bundleVer = share.save.assetBundleVersion;
    co_await Api().Connect(request, Network::CheckNoneFlags);

    // A movie that ended now would begin a fade of its own, in place of the one waited for below.
    presentation.Stop();
    if (share.soundMgr->CurrentBgm().empty()) // silenced for the movie
        PlaySound(MUSIC);
    ClosePanel();
    Resources::ReleaseUnused();
    share.save.assetBundleBatchDownload = true;
    share.FileSave();
    co_await CoFadeOut();

    // The name of the next scene belongs to the list, so it must be read before ReleaseLoader
    // clears that.
    ChangeScene(loader->LoadRequestAggregationSceneCompleteAfter());
    ReleaseLoader();
}

// The panel outlives this scene, so its next user must not find it turned, shrunk or moved for the
// movie.
void DownloadAssetBundle::ClosePanel()
{
    panel->SetEnableText(false);
    panel->SetEnableSlider(false);
    panel->ResetPosition();
    panel->ResetRotation();
    panel->ResetScale();
    panel->Close();
}

void DownloadAssetBundle::ReleaseLoader()
{
    loader->ClearLoadRequestAggregationInfo();
    loader->SetThreadPriority(LoadPriority::Normal);
    Api().Indicator(false);
}

} // namespace game
