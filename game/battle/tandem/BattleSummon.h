// The two summon buttons, the player's own and the borrowed one: their gauges fill with time, and a full one plays its
// summon when pressed. In a union battle a summon also opens or joins a burst.
//
// Gauges, ids and the playing flag live in the battle's save record.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
class Sprite;
} // namespace engine

namespace game {

namespace Kro {
class ParticleFade;
}
class AnimatorWrapper;
struct SummonListData;

// The looks of one slot.
class BattleSummonButton : public Component {
public:
    void SetIcon(const std::shared_ptr<Sprite>& icon, Color unfilled);
    void SetFill(float fill);

    Ref<Image> bgImage; // the frame, by element
    Ref<Image> gaugeImage, darkImage; // the icon as far as the gauge is filled, over a dark copy
    Ref<Object> gaugeLine;
    Ref<Image> fullImage;
    Ref<AnimatorWrapper> summonLightAnimator, burstLightAnimator, burstLight2Animator;
    OptionalRef<Kro::ParticleFade> burstFire;

    bool isSummonGaugeMax = false;

    DESCRIBE(BattleSummonButton, (Component), bgImage, gaugeImage, darkImage, gaugeLine, fullImage, summonLightAnimator,
        burstLightAnimator, burstLight2Animator, burstFire)
};

class BattleSummon : public Component {
public:
    static constexpr int SLOTS = 2;
    static constexpr int FIRST_MONSTER_ID = 90000; // in place of a slot: a monster asks for its model's summon
    static constexpr const char* LINK_OK = "Burstlight";
    static constexpr const char* LINK_WAIT = "Burstlight02";

    void Clear(); // the gauges stand still until Init
    void Init();
    void Resume();

    void OnSummonButton(int slot);
    void StartSummon(int slot);
    bool IsPlay() const;
    bool IsReady(int slot) const;

    // For the sequence.
    void ButtonHide(int slot); // empties the gauge
    void PreventPoint(const SummonListData* row);
    void DrawObj(bool isActive);

    // The burst of a union battle.
    void BurstFire(int slot, bool flag);
    void BurstWaitAnimStop(int slot);
    void UnionSummonLight(int slot);
    void StopSummonLight();
    void SetUnionLinkCountDown();
    Task BurstLinkEnd();

    // The sequence itself, and this player's part in a burst.
    Task Coroutine(int summonId, bool player, int slot);
    Task CoSummonSkill(const SummonListData* sdata, int slot);
    Task UnionLinkCountDown(int slot);
    Task UnionLinkOk(int slot);

    std::vector<Ref<BattleSummonButton>> summonButtonArray;
    std::vector<std::shared_ptr<Sprite>> summonIconSprite; // by element; the last is for an empty slot
    Ref<Object> root, fireRoot;

    int current = -1; // the slot last pressed
    bool isSummonPlay = false;
    bool isInviteStarted = false;
    bool isFlipFlop = false;
    bool unsendSummon = false;
    float enemySummonTime = 0;

private:
    void OnUpdate() override;
    void LoadImageRequest(int masterId, int slot);
    std::shared_ptr<Sprite> GetSummonIconSprite(int masterId) const;
    void FollowBurst();
    void Charge(int slot);
    void CheckGaugeMaxOnce(int slot);
    bool TutorialAllows(int slot);

    DESCRIBE(BattleSummon, (Component), summonButtonArray, summonIconSprite, root, fireRoot, OnSummonButton)
};

} // namespace game
