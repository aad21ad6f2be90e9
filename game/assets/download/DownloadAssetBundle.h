// The scene that brings the bundles which the data loader has listed into the cache, behind the opening movie (on the
// very first start) and a slide show. It then records the version of the set, here and on the server, and goes on to
// the scene that was named with the list.
//
// A bundle that cannot be had ends in the data loader's dialog and the title. What has come by then stays in the cache.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class TextureImage;
}

namespace game {

class DataLoader;
class DownloadProcess;
class DownloadSlideShow;
class MovieManager;

class DownloadAssetBundle : public Component {
private:
    void OnStart() override;
    void OnDestroy() override;

    Task CoInit();
    Task CoLoadBackground();
    // False when the player gave up.
    TaskOf<bool> CoFetchMovies();
    Task CoOpeningMovie();
    void BeginSlideShow();
    Task CoDownload();
    void DownloadBundles();
    Task CoCompletedDownLoadAll();
    void ClosePanel();
    void ReleaseLoader();

    Ref<DataLoader> loader;
    Ref<DownloadProcess> panel;
    TaskHandle presentation;

    Ref<TextureImage> backImage;
    Ref<Object> backGroundObj;
    Ref<Object> welcome; // on the background, until the movie or the slides have come
    Ref<DownloadSlideShow> slideShow;
    Ref<MovieManager> movieManager;
    // Of the progress panel. During the movie it is placed for a phone held on its side, unless the scene says
    // otherwise.
    Vec3 DOWNLOAD_PROCESS_POS{0, -70, 0};
    Vec3 DOWNLOAD_PROCESS_MOVIE_POS{20, -405, 0}, DOWNLOAD_PROCESS_ROT{0, 0, -90}, DOWNLOAD_PROCESS_SCL{0.7f, 0.7f, 1};
    DESCRIBE(DownloadAssetBundle, (Component), backImage, backGroundObj, welcome, slideShow, movieManager,
        DOWNLOAD_PROCESS_POS, DOWNLOAD_PROCESS_MOVIE_POS, DOWNLOAD_PROCESS_ROT, DOWNLOAD_PROCESS_SCL)
};

} // namespace game
