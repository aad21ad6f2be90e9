// The button with which a fallen member heals the others. It charges along the server's count-down, and lights up when
// the server allows a cheer. The charge is kept in the battle's record.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Image;
}

namespace game {

class MyNumber;

class UnionBattleCheer : public HudPart {
public:
    static constexpr float CHEER_RECAST_TIME = 30;

    void Init(); // empty
    void Resume(); // as the record has it

private:
    void OnUpdate() override;
    void CountDownTime(float told);
    void ShowReady(bool isReady);
    void OnButton();

    Ref<Image> gauge, cheerButtonImg;
    Ref<Object> CheerOkImage;
    Ref<MyNumber> SecondNumber;
    Color chargingColor;
    float recastTime = 0; // until the next cheer
    bool isClickOk = false;
    bool isWaitNext = false; // a cheer has been given, and the server has not yet told of the next

    DESCRIBE(UnionBattleCheer, (HudPart), gauge, cheerButtonImg, CheerOkImage, SecondNumber, chargingColor, OnButton)
};

} // namespace game
