// The window of one place: what can be found there, and how long it takes or, while the ship is there, how long it
// still will. It only asks; the page does what the player has chosen.
#pragma once

#include "game/events/expedition/MainExpeditionMap.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class TextureImage;
} // namespace engine

namespace game {

class PrizeIcon;

// "1時間5分", "59分5秒" or "42秒".
std::string RemainingTimeText(int64_t seconds);

class MainExpeditionDetailItemBase : public Component {
public:
    void SetParam(const ExpeditionStageData::Drop& drop);

private:
    Ref<PrizeIcon> rootIcon;
    Ref<Text> rate;

    DESCRIBE(MainExpeditionDetailItemBase, (Component), rootIcon, rate)
};

class MainExpeditionDetailWindow : public UIWindowBase {
public:
    NESTED_ENUM(Choice, Start, Stop, Done, Close)

    // `endTime` is 0 unless an expedition to this place is under way. The window stays open for every choice.
    void OpenWindow(const MainExpeditionParam& place, int64_t endTime, Callback<Choice> onChoice);
    void OnClickClose() override { OnChoose(Choice::Close); }

private:
    void ShowVoyage(const MainExpeditionParam& place);
    void OnUpdate() override;
    void OnChoose(Choice choice);

    Ref<Text> title, achievementNum, timeCaption, timeText, remainingNumText;
    Ref<TextureImage> stageImage;
    Ref<Image> achievementSliderFillImage;
    std::vector<std::shared_ptr<Sprite>> achievementSliderFillSprite; // below 100, and at it
    Ref<Object> achievementRate100Image, searchingObj, startButton, stopButton;
    Ref<ButtonEx> doneButton;
    std::vector<Ref<MainExpeditionDetailItemBase>> drops;
    std::vector<float> heightByRows; // of drops: one, and two
    Color colorDark;

    int64_t endTime = 0;
    Callback<Choice> onChoice;

    DESCRIBE(MainExpeditionDetailWindow, (UIWindowBase), title, achievementNum, timeCaption, timeText, remainingNumText,
        stageImage, achievementSliderFillImage, achievementSliderFillSprite, achievementRate100Image, searchingObj,
        startButton, stopButton, doneButton, drops, heightByRows, colorDark, OnChoose)
};

} // namespace game
