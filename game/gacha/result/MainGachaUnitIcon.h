// A drawn unit in the result's grid. What a duplicate has brought is shown in turns, which its template plays.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"
#include "game/gacha/page/GachaRecords.h"

namespace engine {
class Animator;
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class CharaIcon;
class MultiIconAddCounter;

class MainGachaUnitIcon : public Component {
public:
    void Set(const GachaUnitParam& unit);

    Callback<> onClick;

private:
    void SetGains(const GachaUnitParam& unit);
    void OnClick_Button() { onClick(); }

    Ref<CharaIcon> charaIcon;
    Ref<Object> objNew, glow;
    Ref<MultiIconAddCounter> limitStar;
    Ref<Text> nowTech, plusTech, gemNum;
    Ref<Image> medalImage, gemImage;
    Ref<Animator> gains;
    std::vector<std::shared_ptr<Sprite>> medalSprite; // R, SR, SSR

    DESCRIBE(MainGachaUnitIcon, (Component), charaIcon, objNew, glow, limitStar, nowTech, plusTech, gemNum, medalImage,
        gemImage, gains, medalSprite, OnClick_Button)
};

} // namespace game
