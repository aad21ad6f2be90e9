/*
 * Shows the saved settings in the sliders and toggles, and writes them back when the player
 * confirms. The controls hold the edits until then: OpenConfigWindow loads them from the save, and
 * ChangeVolume stores them, applies them and saves the file.
 */
#include "game/battle/hud/windows/BattleSystemConfigWindow.h"

#include "engine/animation/Animator.h"
#include "engine/controls/Slider.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(BattleSystemConfigWindow)

namespace {

bool TakeChange(float& stored, const Slider& slider)
{
    return std::exchange(stored, slider.Value()) != slider.Value();
}

} // namespace

void BattleSystemConfigWindow::OpenConfigWindow()
{
    const Config& config = Share::Get().save.config;
    Open();
    // The sliders are set without notifying, so the icons are brought up to date by the call at
    // the end.
    sliderBGMVolume->SetValue(config.bgmVolume, Notify::No);
    sliderSEVolume->SetValue(config.seVolume, Notify::No);
    sliderVoiceVolume->SetValue(config.voiceVolume, Notify::No);
    drawType->ChangeButtonFlag(config.isLowQuality ? 1 : 0, false);
    // Button 0 means on, so the flag is turned round here, and again in ChangeVolume. The drawing
    // mode needs no such turn, as its button 1 is low quality.
    cutinType->ChangeButtonFlag(config.isSkillCutin ? 0 : 1, false);
    VolumeIcon();
}

void BattleSystemConfigWindow::VolumeIcon()
{
    for (const Slider* slider : {sliderBGMVolume, sliderSEVolume, sliderVoiceVolume}) {
        const bool isMuted = slider->Value() <= 0;
        SetActive(slider->Find("../NoteOff"), isMuted);
        SetActive(slider->Find("../NoteOn"), !isMuted);
    }
}

void BattleSystemConfigWindow::onClickBackButton(bool keepsEdits)
{
    PlaySound("OK2");
    // Edits are applied only after the window has closed. Those not kept remain in the controls
    // until the next opening overwrites them from the save.
    Close([this, keepsEdits] {
        if (keepsEdits)
            ChangeVolume();
    });
}

void BattleSystemConfigWindow::ChangeVolume()
{
    Share& share = Share::Get();
    Config& config = share.save.config;
    if (TakeChange(config.bgmVolume, *sliderBGMVolume))
        share.soundMgr->SetVolumeBgm(config.bgmVolume);
    if (TakeChange(config.seVolume, *sliderSEVolume))
        share.soundMgr->SetVolumeSe(config.seVolume);
    if (TakeChange(config.voiceVolume, *sliderVoiceVolume))
        share.soundMgr->SetVolumeVoice(config.voiceVolume);
    config.isLowQuality = drawType->GetTrueNum() == 1;
    config.isSkillCutin = cutinType->GetTrueNum() == 0;
    Fight().ChangeGraphicQuality();
    share.FileSave();
}

} // namespace game
