// The stamps that the members of a union battle send each other: the button, the picker, and a balloon for each member.
// The player's next stamp goes out five seconds after the last; one that is chosen earlier waits, with the picker open.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Animator;
class Image;
class Text;
} // namespace engine

namespace game {

class StampWindow;

// Pops up with a stamp and its sender's name, and shrinks away after two seconds.
class BattleStampBallon : public Component {
public:
    void SetStamp(const std::string& name, int stampId);
    void Clear();
    bool IsUp() const;

private:
    Task CoShow();

    Ref<Animator> body;
    Ref<Image> imageStamp;
    Ref<Text> nameText;
    TaskHandle showing;

    DESCRIBE(BattleStampBallon, (Component), body, imageStamp, nameText)
};

class BattleStamp : public HudPart {
public:
    static constexpr float INTERVAL = 5;

    void InitStamp();
    void Restart(); // after a continue
    void ButtonShowHide(bool isShown);
    void StampWindowHide(bool isShown); // the button and the balloons; it closes the picker
    void StampWindowShowHide(bool isShown); // false closes the picker
    bool IsWindowShown() const;

    // `other` counts the other members from 0. False, showing nothing, for a stamp that the tables lack.
    bool OtherUserStamp(int other, const std::string& name, int stampId);

private:
    void OnUpdate() override;
    void OnButton();
    void OnClickOther();
    Task CoDrawStamp(int stampId);
    void BackToDefeat();

    Ref<Object> buttonEx, backdrop, balloons;
    Ref<StampWindow> stampWindow;
    Ref<BattleStampBallon> stampBallon;
    std::vector<Ref<BattleStampBallon>> OtherUsers;
    TaskHandle waiting;
    float drawWait = 0; // what is left of the interval
    bool isInitStamp = false, isButtonWanted = false, isAvailable = true;

    DESCRIBE(BattleStamp, (HudPart), buttonEx, backdrop, balloons, stampWindow, stampBallon, OtherUsers, OnButton,
        OnClickOther)
};

} // namespace game
