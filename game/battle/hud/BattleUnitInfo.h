// A unit's box in the deck: its portrait, its skill gauge, and the marks for a waiting skill, a blocked one and a
// Tandem that can be drawn.
#pragma once

#include "engine/base/Math.h"
#include "game/battle/hud/BaseBattleInfo.h"

namespace engine {
class Image;
class Sprite;
} // namespace engine

namespace game {

class BattleTandemEffect;

class BattleUnitInfo : public BaseBattleInfo {
public:
    // How the box looks while a chain is drawn.
    enum class Emphasis { None, Owner, Lit, Dimmed };

    void UnitClear(bool resume); // unless resuming, the unit's hate is forgotten too
    void SetFrame();
    void LoadImageRequest(int masterId);

    void UnitDead();
    void UnitNormal();
    void ChangeImgColor(Color color);
    void SetSkillFull(bool flag);
    void TandemImage(bool isAdd);
    void SetEmphasis(Emphasis wanted); // a fallen unit stays dark

    Ref<Image> unitImage, iconImage; // the portrait; element and job
    Ref<Object> wait;
    Ref<BattleTandemEffect> faceEffect;

private:
    void OnLateUpdate() override;
    void SkillGaugeShow(bool isAble);
    void IconScaling();
    void BlinkReadyImg();

    Ref<Object> iconFrameObj, skillGauge, pos, skillReady;
    Ref<Image> ngImage, frameImage, frameIconImage, skillImage, readyImage;
    std::vector<std::shared_ptr<Sprite>> frameSprite, frameIconSprite; // by rarity
    std::vector<std::shared_ptr<Sprite>> skillSprite; // charging, ready
    Color dark, grey;
    float bigScale = 1.1f;

    bool isTandem = false, isIncrease = true;
    Emphasis emphasis = Emphasis::None;
    float alpha = 0;

    DESCRIBE(BattleUnitInfo, (BaseBattleInfo), unitImage, iconImage, wait, faceEffect, iconFrameObj, skillGauge, pos,
        skillReady, ngImage, frameImage, frameIconImage, skillImage, readyImage, frameSprite, frameIconSprite,
        skillSprite, dark, grey, bigScale)
};

} // namespace game
