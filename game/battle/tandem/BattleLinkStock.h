// The party's Tandem stones and the gauge that makes them. The numbers live in the battle's save record and change only
// here. The gauge rests while no living chain exists, and for good in a party whose patterns never fit.
// A long press on it lists the party's Tandems.
#pragma once

#include "engine/base/Math.h"
#include "game/battle/tandem/BattleTouchObj.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class TandemHelpWindow;

class BattleLinkStock : public HudPart {
public:
    static constexpr int MAX_STOCK = 9;

    void Init(); // before the party stands
    void Begin(); // when it does
    void Resume();
    void Restart() { Draw(); }

    // In percent of a stone. A gain makes one stone at most; a loss may take several.
    void Add(int v);
    void UnionBonusAdd(); // a free stone
    void SetNumberDown(int v); // as many as there are

    // Works out who may start a Tandem, and marks them. For every change of the stones or of who lives.
    void CheckTandem();
    bool CanStart(int slot) const; // its chain lives, and the stones suffice
    Task CoTandemAutoRun(); // on auto, starts the first one that can, after a second

private:
    void OnUpdate() override;
    void Gain(float share);
    void Lose(int percent);
    void AddStone();
    void CheckTandemAutoRun();
    void LinkStockSE();
    void Draw();
    void CheckTapHelp();

    Ref<Image> gauge, frontImage;
    Ref<Text> number;
    Ref<Object> gaugeMoveAnim, gaugeFullAnim, TapImageObj;
    std::vector<Ref<Image>> gemList; // each holds its light
    std::vector<std::shared_ptr<Sprite>> gemSprite; // dark, lit
    Ref<TandemHelpWindow> helpWindow;
    Color restingColor;

    TandemArray tandemArray;
    bool isTandemPossibleInit = false, gaugePause = false;
    float gaugeRatio = 0; // as drawn
    float waitLinkStockSE = 0;
    bool isPress = false, isAutoTandem = false;
    float pressTime = 0, releaseTime = 0;

    DESCRIBE(BattleLinkStock, (HudPart), gauge, frontImage, number, gaugeMoveAnim, gaugeFullAnim, TapImageObj, gemList,
        gemSprite, helpWindow, restingColor)
};

} // namespace game
