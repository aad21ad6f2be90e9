// The top line of the header: wave or count-down, the treasures found, and the camera and menu buttons.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
}

namespace game {

class BattleIcon;
class ButtonEx;
class MyNumber;

namespace BattleClass {
struct Wave {
    Ref<MyNumber> number1, number2; // the present one, and the last
    DESCRIBE(Wave, (), number1, number2)
};
} // namespace BattleClass

class BattleStatusBar : public Component {
public:
    void Clear(); // the treasure counters
    void InitCameraChangeButton();
    void HideStatusBar(); // for the first tutorial battle

    // The wave counter, and in a labyrinth the count-down and the frame too.
    void ShowWave(int present, int last, bool isLabyrinth);
    void ShowCountDown(); // in the wave counter's place, as soon as the time left is known
    void SetTime(int seconds);
    void SetCameraPicture(int position);

    std::vector<Ref<BattleIcon>> treasureIcon; // N, R, and all that is rarer
    BattleClass::Wave wave;
    Ref<Object> WaveObj, UnionBattleTime;
    Ref<Object> AutoBattleTextObj, AutoBattleAnimObj, SpeedUpAnimObj;
    Ref<Image> keyLockAutoBattle, keyLockSpeedUp, borderImage;
    Ref<ButtonEx> MenuButtonObj;
    Ref<Object> CameraChangeButtonObj;

private:
    Ref<Image> ColonObj;
    Ref<BattleIcon> MinuteObj, SecondObj;
    Ref<Object> TreasureObj, labyrinthWavePlace;
    std::vector<Ref<Image>> cameraChangeArray; // a dot for each view

    DESCRIBE(BattleStatusBar, (Component), treasureIcon, wave, WaveObj, UnionBattleTime, AutoBattleTextObj,
        AutoBattleAnimObj, SpeedUpAnimObj, keyLockAutoBattle, keyLockSpeedUp, borderImage, MenuButtonObj,
        CameraChangeButtonObj, ColonObj, MinuteObj, SecondObj, TreasureObj, labyrinthWavePlace, cameraChangeArray)
};

} // namespace game
