// The strip at the top of the Main scene: rank, AP, diamonds, gold and the page's title. It follows the player's status
// by itself, four times a second; numbers then count and gauges run to their new values. Pages only set the title.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class MainManager;
class MyNumber;

class MypageHeader : public Component {
public:
    enum class Motion { AtOnce, Running };

    void In(); // also shows the present status at once
    void Out();

    void SetRank(int num);
    void SetExp(int64_t value, Motion motion = Motion::AtOnce); // towards the rank after the one on show
    void SetAP(int current, int max, Motion motion = Motion::AtOnce);
    void SetGold(int num, Motion motion = Motion::AtOnce);
    void SetDiamond(int num, Motion motion = Motion::AtOnce);

    void SetTitle(std::string title);
    void SetText(std::string title) { SetTitle(std::move(title)); }
    void SetTitleObject(bool flag);

    // Makes the three buttons do nothing.
    void SetTouchBlock(bool flag) { touchBlock = flag; }

private:
    void OnUpdate() override;
    void FollowStatus();
    void UpdateRecoveryTime();

    void OnClickRankButton();
    void OnClickApButton();
    void OnClickDiamondButton();

    OptionalRef<MainManager> mainManager;
    Ref<Object> obj, titleObj;
    Ref<Object> rankOne, rankTwo, rankThree; // the places of a rank with so many digits
    Ref<MyNumber> rankNumber;
    Ref<Image> expGauge, apGauge;
    Ref<Text> recoveryApText, currentApText, maxApText, goldText, diamondText, titleText;
    Color overApTextColor;
    float apFontSize = 16, longApFontSize = 14; // the second from 1000 on

    int64_t exp = 0;
    int rank = 0, currentAp = 0, maxAp = 0, gold = 0, currentdiamond = 0;
    float updateTime = 0;
    bool touchBlock = false;

    DESCRIBE(MypageHeader, (Component), mainManager, obj, titleObj, rankOne, rankTwo, rankThree, rankNumber, expGauge,
        apGauge, recoveryApText, currentApText, maxApText, goldText, diamondText, titleText, overApTextColor,
        apFontSize, longApFontSize, OnClickRankButton, OnClickApButton, OnClickDiamondButton)
};

} // namespace game
