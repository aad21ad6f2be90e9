/*
 * Swaps the background picture, one request at a time. `Set` and `SetCrossFade` both start a task
 * that waits for the change before it, loads the picture and puts it on the front image, with or
 * without a blend through the back image. A request for the current name is answered without a
 * load.
 */
#include "game/ui/framework/MainBgManager.h"

#include "engine/scene/Object.h"
#include "engine/scene/Resources.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/AtlasAccessor.h"
#include "game/ui/framework/Main.h"

namespace game {
namespace {

// With 0.15 the front picture goes 0.85, 0.70 and so on to 0.10: six frames, and the next value,
// -0.05, ends the blend.
constexpr float ALPHA_PER_FRAME = 0.15f;

} // namespace

REGISTER(MainBgManager)

void MainBgManager::Init(AtlasAccessor& accessor)
{
    atlasAccessor = accessor;
    ReleaseCurrent();
    Hide(backImage);
}

void MainBgManager::Set(std::string bgName, Callback<bool> callback)
{
    Request(std::move(bgName), false, std::move(callback));
}

void MainBgManager::SetCrossFade(std::string bgName, Callback<bool> callback)
{
    Request(std::move(bgName), true, std::move(callback));
}

void MainBgManager::Request(std::string bgName, bool crossFade, Callback<bool> callback)
{
    // The change may end within this call, and its callback ask for another.
    const TaskHandle change = Run(CoChange(lastChange, std::move(bgName), crossFade, std::move(callback)));
    // A finished change stored here would overwrite a newer one that its callback started, and the
    // next request would not wait for that one.
    if (change.IsRunning())
        lastChange = change;
}

Task MainBgManager::CoChange(TaskHandle previous, std::string bgName, bool crossFade, Callback<bool> callback)
{
    co_await previous;
    if (bgName == currentBgName) {
        callback(true);
        co_return;
    }
    const std::shared_ptr<Texture> picture = co_await CoLoad(bgName);
    if (picture) {
        if (crossFade && !main->IsCovered())
            co_await CoFadeTo(picture);
        frontImage->texture = picture;
        frontImage->color = Color::White();
        Resources::ReleaseUnused();
    }
    callback(picture != nullptr);
}

TaskOf<std::shared_ptr<Texture>> MainBgManager::CoLoad(std::string bgName)
{
    ReleaseCurrent();
    currentBgName = bgName;
    Signal<AtlasAccessor::Param> answer;
    atlasAccessor->GetBg(bgName, answer);
    std::shared_ptr<Texture> picture = (co_await answer).AsTexture();
    if (!picture)
        ReleaseCurrent();
    co_return picture;
}

void MainBgManager::ReleaseCurrent()
{
    if (!currentBgName.empty())
        atlasAccessor->UnloadBg(std::exchange(currentBgName, ""));
}

// The incoming picture is opaque from the start: were both half clear, the ground would show through midway.
Task MainBgManager::CoFadeTo(std::shared_ptr<Texture> picture)
{
    backImage->texture = std::move(picture);
    Show(backImage);
    for (float alpha = 1 - ALPHA_PER_FRAME; alpha > 0; alpha -= ALPHA_PER_FRAME) {
        frontImage->color.a = alpha;
        // Without a front picture there is nothing to blend from, so the new one fades in itself,
        // from 0.15 up to 0.90.
        backImage->color.a = frontImage->texture ? 1 : 1 - alpha;
        co_await NextFrame();
    }
    backImage->texture = nullptr;
    Hide(backImage);
}

} // namespace game
