// The reveal: one opening for the whole draw, and then each unit in turn. The stage's animator leads, and this follows
// its state. A tap hurries the present stretch, by the scale of all time, or moves on from a unit that stands.
//
// `CoLoad`, `Play`, and `Dispose` when `IsEnd` or at any time before.
#pragma once

#include "engine/scene/Component.h"
#include "game/gacha/reveal/EffectGachaDataReference.h"
#include "game/gacha/reveal/EffectGachaSound.h"

namespace game {

class EffectGachaUI;
class ImageInfoManager;

class EffectGacha : public Component {
public:
    Task CoLoad(Ref<ImageInfoManager> placements);
    void Play(std::vector<GachaUnitParam> units, const LotteryParam& lotParam);
    void OnTap();
    void Dispose();

    bool IsEnd() const;
    // A unit has stood for a while: time for the music and the skip button to make way.
    bool IsScreenshotWait() const { return isScreenshotWait; }

private:
    using Word = EffectGachaDataReference::Word;

    void OnUpdate() override;
    void OnDestroy() override;
    void Dress();
    void UpdateUnit(float t);
    void FollowStretch(std::string_view state, float t);
    void Hurry(bool flag);

    std::vector<GachaUnitParam> playData;
    size_t cardIndex = 0;
    EffectGachaCommon::TypeStart typeStart{};
    EffectGachaCommon::EFFECT_STATE effectState{};
    int touchWait = 0;
    bool isSkip = false, isScreenshotWait = false;
    bool isLeaving = false; // a trigger is set that ends the present unit
    double lastTimeAnimUpdate = 0;

    EffectGachaSound sound;
    EffectGachaDataReference gachaDataRef;
    Word limitBreakWord, technicWord;
    Ref<ImageInfoManager> imageInfo;
    Ref<Object> rootObject;
    Ref<Animator> animCamera, animEffect;

    Ref<Object> stage;
    Ref<EffectGachaUI> ui;

    DESCRIBE(EffectGacha, (Component), stage, ui)
};

} // namespace game
