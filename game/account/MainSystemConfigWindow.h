// The system settings on the options page. The device's own are written to the save file as they change; three of the
// notification switches live on the server, and are read anew for every opening.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Slider;
}

namespace game {

class ButtonEXToggleGroupSingle;

class MainSystemConfigWindow : public Component {
public:
    static constexpr auto VOICE_SAMPLE = "Voice_Battle_ale_001_0001";

    // Ends when all controls show the present settings.
    Task InitConfig();

private:
    // Two buttons, the first for on or normal. It only tells of a change.
    using Switch = ButtonEXToggleGroupSingle;

    void ShowMutedMarks();
    void OnBgmChanged();
    void OnBgmChosen();
    void OnSeChosen();
    void OnVoiceChosen();

    void onClickGraphicButton();
    void onClickSkillEffectButton();
    void onClickPushAPFullButton();
    void onClickPushExpeditionEndButton();
    void SavePushFlag();

    Ref<Slider> sliderBGMVolume, sliderSEVolume, sliderVoiceVolume; // each beside a "NoteOn" and a "NoteOff"
    Ref<Object> onNoticeRoot, offNotice;
    Ref<Switch> quality, skillEffect, pushAPFull, pushExpeditionEnd, pushEventStart, pushRareRaid, pushInvite;

    DESCRIBE(MainSystemConfigWindow, (Component), sliderBGMVolume, sliderSEVolume, sliderVoiceVolume, onNoticeRoot,
        offNotice, quality, skillEffect, pushAPFull, pushExpeditionEnd, pushEventStart, pushRareRaid, pushInvite,
        ShowMutedMarks, OnBgmChanged, OnBgmChosen, OnSeChosen, OnVoiceChosen, onClickGraphicButton,
        onClickSkillEffectButton, onClickPushAPFullButton, onClickPushExpeditionEndButton, SavePushFlag)
};

} // namespace game
