/*
 * Keeps the two call-back settings in the save file and plays the banner with whichever of them is
 * on. Init brings the toggles in line with the save, and from then on a switch is written back at
 * once. Notice reads the save afresh, so a switch takes effect with the next call.
 */
#include "game/multiplayer/union/lobby/MainUnionRoomNotice.h"

#include "engine/base/Service.h"
#include "engine/controls/Toggle.h"
#include "engine/device/Vibration.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"

namespace game {
namespace {

using enum Save::ReserveIntIndex;

constexpr auto SE_NOTICE = "Inspiration_2";

bool IsOn(Save::ReserveIntIndex setting)
{
    return Share::Get().save.GetReserveInt(setting) == 1;
}

void Store(Save::ReserveIntIndex setting, bool isOn)
{
    Share::Get().save.SetReserveInt(setting, isOn);
    Share::Get().FileSave();
}

} // namespace

REGISTER(MainUnionRoomNotice)

void MainUnionRoomNotice::Init()
{
    Run(Share::Get().soundMgr->CoLoadFromAssetBundle(SE_NOTICE));
    const bool canVibrate = Service<Vibration>().supported;
    // Otherwise a device that can't vibrate would still count the setting as on, and Notice could
    // play a banner with neither sound nor vibration.
    if (!canVibrate && IsOn(CoopVibrateNotification))
        Store(CoopVibrateNotification, false);
    vibrate->SetInteractable(canVibrate);
    SetActive(noVibrate, !canVibrate);
    // Notify::No keeps the handlers from running, which would play the swipe sound and save the
    // file on opening.
    sound->SetOn(IsOn(CoopSoundNotification), Notify::No);
    vibrate->SetOn(IsOn(CoopVibrateNotification), Notify::No);
}

void MainUnionRoomNotice::Notice()
{
    if (IsLive() && !animTask.IsRunning() && (IsOn(CoopSoundNotification) || IsOn(CoopVibrateNotification)))
        animTask = Run(CoNotice());
}

Task MainUnionRoomNotice::CoNotice()
{
    Show(anim);
    if (IsOn(CoopSoundNotification))
        PlaySound(SE_NOTICE);
    if (IsOn(CoopVibrateNotification))
        Service<Vibration>().Pulse();
    anim->Play("UnionConfirm@In");
    co_await Until([this] { return anim->IsEndAnim(); });
    co_await Seconds(1);
    anim->Play("UnionConfirm@Out");
    co_await Until([this] { return anim->IsEndAnim(); });
    Hide(anim);
}

void MainUnionRoomNotice::Release()
{
    // The stopped task can't hide the banner any more, so that is done here.
    animTask.Stop();
    Hide(anim);
}

void MainUnionRoomNotice::OnSound(bool isOn)
{
    PlaySound("Swipe");
    Store(CoopSoundNotification, isOn);
}

void MainUnionRoomNotice::OnVibrate(bool isOn)
{
    PlaySound("Swipe");
    Store(CoopVibrateNotification, isOn);
}

} // namespace game
