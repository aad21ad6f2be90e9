/*
 * Fetches the pictures of all slides, then shows the slides in a circle. FirstDownloadImages must
 * have succeeded before InitChara, which fills in the first slide and lets OnUpdate begin its
 * work. From then on the task in switching is the lock: a new change starts only when the last
 * fade has ended.
 */
#include "game/assets/download/DownloadSlideShow.h"

#include "engine/animation/Tween.h"
#include "engine/assets/Bundle.h"
#include "engine/base/Clock.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/ProgressBar.h"

namespace game {
namespace {

constexpr std::string_view BUNDLE_FORMAT = "image/download_{}/{}";

// Starts from the alpha shown at the moment. The image is held by reference and must outlive the
// tween.
Tween FadeTo(TextureImage& image, float alpha)
{
    const auto setAlpha = [&image](float shown) { image.color.a = shown; };
    return Tweens::Number(*image.Host().Parent(), image.color.a, alpha, setAlpha, {.seconds = DownloadSlideShow::TIME});
}

} // namespace

REGISTER(DownloadSlideShow)

TaskOf<bool> DownloadSlideShow::FirstDownloadImages()
{
    for (size_t index = 0; index < charaFile.size(); ++index) {
        RequestPicture("chara", index, &DownloadChara::charaImage);
        if (charaFile[index].speaks)
            RequestPicture("serif", index, &DownloadChara::serifImage);
    }
    ProgressBar& progress = *GlobalUI::Get().progressBar;
    // Taken after all requests are made: three slides, one of them silent, make 5, and with 3
    // missing the bar stands at 1 - 3/5 = 0.4. Without pictures the loop is skipped, so nothing is
    // divided by 0.
    const float total = static_cast<float>(missingPictures);
    // A failed request never lowers the count, so the flag has to end the wait.
    while (missingPictures > 0 && !isFailed) {
        progress.Set(true, "Loading...", 1 - static_cast<float>(missingPictures) / total);
        co_await NextFrame();
    }
    progress.Show(false);
    co_return !isFailed;
}

void DownloadSlideShow::RequestPicture(
    std::string_view kind, size_t index, std::shared_ptr<Texture> DownloadChara::* picture)
{
    // Index 0 of kind "chara" becomes texture "0001" in bundle "image/download_chara/0001".
    const std::string asset = fmt::format("{:04}", index + 1);
    const auto take = [=, this](std::shared_ptr<Bundle> bundle) {
        charaFile[index].*picture = bundle->Load<Texture>(asset);
        Share::Get().dataloader->UnLoadRequest(bundle->Name());
        --missingPictures;
    };
    ++missingPictures;
    Share::Get().dataloader->LoadRequest(BundleName(fmt::format(BUNDLE_FORMAT, kind, asset)), Guard(this, take),
        Guard(this, [this] { isFailed = true; }));
}

void DownloadSlideShow::InitChara()
{
    Show(windowFlame);
    SetChara();
    isLoadedChara = true;
    switching = Run(CoFadeIn());
}

void DownloadSlideShow::OnUpdate()
{
    if (!isLoadedChara)
        return;
    timeElapsed += Clock::Delta();
    // The time also runs during the fades, so the 15 seconds include the 1.5 that a change takes.
    if (switching.HasEnded() && (timeElapsed >= TIME_OUT || Kro::Utils::GetMouseButtonDown())) {
        timeElapsed = 0;
        switching = Run(CoMoveOn());
    }
}

// Needs at least one slide, since at() throws on an empty list.
void DownloadSlideShow::SetChara()
{
    const DownloadChara& chara = charaFile.at(charaNum);
    charaImage->texture = chara.charaImage;
    serifImage->texture = chara.serifImage;
    nameText->text = chara.charaName;
    actorText->text = fmt::format("(cv: {})", chara.actor);
    infoText->text = chara.info;
    SetActive(actorText, chara.speaks);
    SetActive(serifImage, chara.speaks);
}

Task DownloadSlideShow::CoFadeIn()
{
    co_await FadeTo(*charaImage, 1);
    co_await FadeTo(*serifImage, 1);
}

Task DownloadSlideShow::CoMoveOn()
{
    // Not awaited, so line and character fade out together; only then may SetChara swap the
    // pictures.
    FadeTo(*serifImage, 0);
    co_await FadeTo(*charaImage, 0);
    // With four slides, 3 is followed by 0.
    charaNum = (charaNum + 1) % charaFile.size();
    SetChara();
    co_await CoFadeIn();
}

} // namespace game
