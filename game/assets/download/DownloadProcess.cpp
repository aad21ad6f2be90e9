/*
 * Turns two counters, which the downloading code writes, into a percentage and a bar.
 * StartDownload opens the panel and runs UpdateObject, which polls the counters and calls back
 * after a short stay at 100%. Close stops that task and with it a callback still to come, but
 * keeps the counters, so a reopened panel goes on from the count reached.
 */
#include "game/assets/download/DownloadProcess.h"

#include "engine/controls/Slider.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Text.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/net/api/Network.h"

namespace game {
namespace {

constexpr double REFRESH_SECONDS = 0.1;
constexpr double SECONDS_AT_FULL = 0.5;

} // namespace

REGISTER(DownloadProcess)

void DownloadProcess::StartDownload(OnLoadComplete callback, bool autoClose)
{
    if (IsOpen())
        return;
    Show(obj);
    Api().Indicator(false);
    processText->text.clear();
    slider->SetValue(0);
    counting = Run(UpdateObject(callback, autoClose));
}

void DownloadProcess::SetDownloadCount(int count, int countMax)
{
    downloadCount = count;
    downloadCountMax = countMax;
}

void DownloadProcess::Close()
{
    counting.Stop();
    Hide(obj);
}

bool DownloadProcess::IsOpen() const
{
    return obj->IsActive();
}

void DownloadProcess::SetEnableText(bool isEnable)
{
    SetActive(processText, isEnable);
}

void DownloadProcess::SetEnableSlider(bool isEnable)
{
    SetActive(slider, isEnable);
}

void DownloadProcess::SetPosition(Vec3 position)
{
    obj->SetLocalPosition(position);
}

void DownloadProcess::SetRotation(Vec3 degrees)
{
    obj->SetDegrees(degrees);
}

void DownloadProcess::SetScale(Vec3 scale)
{
    obj->scale = scale;
}

// The error is asked for only once the loader is initialized.
void DownloadProcess::OnUpdate()
{
    if (IsOpen() && Share::Get().dataloader->IsInitialize() && Share::Get().dataloader->IsError())
        Close();
}

Task DownloadProcess::UpdateObject(OnLoadComplete callback, bool autoClose)
{
    downloading->Play("Alpha@2");
    ring->Play("Ring@Loop");
    co_await Until([] { return Share::Get().Inited(); });
    // Both counters are read anew in each round, so a changed maximum counts too. With a maximum
    // of 0 the loop is skipped and the panel goes straight to 100%.
    while (downloadCount < downloadCountMax) {
        ShowRate(downloadCountMax > 0 ? float(downloadCount) / downloadCountMax : 0);
        co_await Seconds(REFRESH_SECONDS);
    }
    ShowRate(1);
    co_await Seconds(SECONDS_AT_FULL);
    callback();
    if (autoClose)
        Close();
}

// Takes a share from 0 to 1: 30 of 120 bundles give 0.25, shown as 25%.
void DownloadProcess::ShowRate(float rate)
{
    processText->text = fmt::format("{}%", ToInt(rate * 100));
    slider->SetValue(rate);
}

} // namespace game
