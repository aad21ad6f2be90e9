// The settings that can be changed during a battle: three volumes, the drawing mode and the skills' cut-ins. Nothing
// takes effect before the player confirms.
#pragma once

#include "game/battle/hud/windows/BattleWindow.h"

namespace engine {
class Slider;
}

namespace game {

class ButtonEXToggleGroupSingle;

class BattleSystemConfigWindow : public BattleWindow {
public:
    void OpenConfigWindow();

private:
    void VolumeIcon();
    void onClickBackButton(bool keepsEdits);
    void ChangeVolume();

    Ref<Slider> sliderBGMVolume, sliderSEVolume, sliderVoiceVolume; // each beside a "NoteOn" and a "NoteOff"
    Ref<ButtonEXToggleGroupSingle> drawType, cutinType; // the first button is high quality, and on

    DESCRIBE(BattleSystemConfigWindow, (BattleWindow), sliderBGMVolume, sliderSEVolume, sliderVoiceVolume, drawType,
        cutinType, VolumeIcon, onClickBackButton)
};

} // namespace game
