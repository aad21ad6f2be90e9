/*
 * Fills the settings controls and carries each change to where it belongs. Sound, quality, skill
 * effect and two of the notices live in the shared save's config, which the handlers change first
 * and then write to the file. The other three notices are read from the server in InitConfig and
 * sent back together by SavePushFlag. Switches are read and set by button index through IsOn and
 * SetOn.
 */
#include "game/account/MainSystemConfigWindow.h"

#include "engine/controls/Slider.h"
#include "engine/scene/Object.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/utils/LocalNotifications.h"
#include "game/device/NotificationManager.h"
#include "game/framework/kro/Date.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/OptionMessages.h"
#include "game/net/messages/quest/ExploreMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainSystemConfigWindow)

namespace {

constexpr char SE_SAMPLE[] = "OK2";

Config& Chosen()
{
    return Share::Get().save.config;
}

// Index 0, the first button, means on; SetOn uses the same order, and the two must agree.
bool IsOn(ButtonEXToggleGroupSingle& pair)
{
    return pair.GetTrueNum() == 0;
}

void SetOn(ButtonEXToggleGroupSingle& pair, bool isOn)
{
    pair.ChangeButtonFlag(isOn ? 0 : 1, false);
}

// Both samples are stopped before the new one starts, so trying one slider right after another
// does not let them sound together.
void SaveAndPlay(const std::string& sample)
{
    Share& share = Share::Get();
    share.FileSave();
    share.soundMgr->Stop(SE_SAMPLE);
    share.soundMgr->Stop(MainSystemConfigWindow::VOICE_SAMPLE);
    share.soundMgr->Play(sample);
}

// Plans the notice of an expedition that is under way.
Task GetExpeditionStatus()
{
    const auto reply = co_await AskServer(SendExploreList{});
    const auto& expedition = reply->exploringParam;
    // The notice is given the time left, not the time of day: an end at 1000 with the clock at 400
    // gives 600.
    if (expedition.status == ReceiveExploreList::ExploringParam::RUNNING)
        Utils::NotificationExpedition(static_cast<int>(expedition.endTime - Kro::Date::GetUnixTime()));
}

} // namespace

Task MainSystemConfigWindow::InitConfig()
{
    // Exactly one of the two is shown: the switches, or what stands in for them when notifications
    // are not enabled.
    const bool mayNotify = Share::Get().notificationManager->CheckEnableNotification();
    SetActive(onNoticeRoot, mayNotify);
    SetActive(offNotice, !mayNotify);

    // No switch or slider is set before this answer has come.
    const auto push = co_await AskServer(SendGetPushConfig{});
    SetOn(*pushEventStart, push->eventPushFlag);
    SetOn(*pushRareRaid, push->raidPushFlag);
    SetOn(*pushInvite, push->invitePushFlag);

    const Config& config = Chosen();
    SetOn(*quality, !config.isLowQuality);
    SetOn(*skillEffect, config.isSkillCutin);
    SetOn(*pushAPFull, config.isAPFullNotice);
    SetOn(*pushExpeditionEnd, config.isExpeditionEnd);
    // Set without notice, or filling the page would run the change handlers. The marks therefore
    // have to be brought up to date by hand below.
    sliderBGMVolume->SetValue(config.bgmVolume, Notify::No);
    sliderSEVolume->SetValue(config.seVolume, Notify::No);
    sliderVoiceVolume->SetValue(config.voiceVolume, Notify::No);
    ShowMutedMarks();
}

void MainSystemConfigWindow::ShowMutedMarks()
{
    for (const Ref<Slider>& slider : {sliderBGMVolume, sliderSEVolume, sliderVoiceVolume}) {
        // The marks are found by path next to each slider. A value of 0 counts as muted.
        slider->At("../NoteOn").SetActive(slider->Value() > 0);
        slider->At("../NoteOff").SetActive(slider->Value() <= 0);
    }
}

// Makes the new volume heard at once but leaves the file alone; OnBgmChosen writes it.
void MainSystemConfigWindow::OnBgmChanged()
{
    Chosen().bgmVolume = sliderBGMVolume->Value();
    Share::Get().soundMgr->SetVolumeBgm(Chosen().bgmVolume);
    ShowMutedMarks();
}

void MainSystemConfigWindow::OnBgmChosen()
{
    Share::Get().FileSave();
}

void MainSystemConfigWindow::OnSeChosen()
{
    Chosen().seVolume = sliderSEVolume->Value();
    // Comes before the sample, which is there to let the new volume be heard.
    Share::Get().soundMgr->SetVolumeSe(Chosen().seVolume);
    SaveAndPlay(SE_SAMPLE);
}

void MainSystemConfigWindow::OnVoiceChosen()
{
    Chosen().voiceVolume = sliderVoiceVolume->Value();
    Share::Get().soundMgr->SetVolumeVoice(Chosen().voiceVolume);
    SaveAndPlay(VOICE_SAMPLE);
}

void MainSystemConfigWindow::onClickGraphicButton()
{
    // The first button is normal quality, so the flag is the reverse of the switch: index 0 stores
    // false, index 1 true. InitConfig turns it round in the same way.
    Chosen().isLowQuality = !IsOn(*quality);
    Share::Get().FileSave();
}

void MainSystemConfigWindow::onClickSkillEffectButton()
{
    Chosen().isSkillCutin = IsOn(*skillEffect);
    Share::Get().FileSave();
}

void MainSystemConfigWindow::onClickPushAPFullButton()
{
    Chosen().isAPFullNotice = IsOn(*pushAPFull);
    Share::Get().FileSave();
    // The switch also acts on the present: it plans the notice now or cancels the one planned.
    if (Chosen().isAPFullNotice)
        Utils::NotificationAp();
    else
        Utils::CancelNotificationAp();
}

void MainSystemConfigWindow::onClickPushExpeditionEndButton()
{
    Chosen().isExpeditionEnd = IsOn(*pushExpeditionEnd);
    Share::Get().FileSave();
    // Planning needs the end time from the server. The task uses nothing of this window, so it can
    // run on without it.
    if (Chosen().isExpeditionEnd)
        RunDetached(GetExpeditionStatus());
    else
        Utils::CancelNotificationExpedition();
}

// Sends all three switches whichever one changed, so InitConfig must have filled them from the
// server before.
void MainSystemConfigWindow::SavePushFlag()
{
    SendSetPushConfig request;
    request.eventPushFlag = IsOn(*pushEventStart);
    request.raidPushFlag = IsOn(*pushRareRaid);
    request.invitePushFlag = IsOn(*pushInvite);
    Api().Connect(request, [] { Api().Indicator(false); });
}

} // namespace game
