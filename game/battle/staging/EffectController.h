// Plays one copy of an effect: starts its nodes and its sound at the times of the effect's row, and hides it at the
// end, which frees it for the pool.
//
// The children of the copy are the nodes, in the order of the row's entries; those beyond the eighth never show. A
// child with "not_node" in its name only holds further nodes, and the pair "self", "HitObject" counts as one.
#pragma once

#include "game/battle/staging/BattleEffectManager.h"

namespace game {

class EffectControllerNode;

class EffectController : public Component {
public:
    void InitOnce(BattleEffectManager& pool, const SkillEffectData& effectRow);

    // All its nodes take the position for that of both actors.
    void SetEffect(Vec3 position, float scale);
    void SetEffect(const EffectPath& between, float scale);
    // Ends a run before its time.
    void Stop();
    // Plays the sound now if, with that delay, it is due before the effect. Answers its start time.
    float SoundAwakePrecede(float delay);

    bool IsMoving() const override { return !isEnd; }

    EffectPath path;
    Ref<Object> rootObj; // holds "self" and "HitObject", if the effect is made of those
    Vec3 orginScale{1};
    float elapsedTime = 0;
    bool isEnd = true;
    std::vector<Ref<EffectControllerNode>> effectNode;

private:
    void OnUpdate() override;
    void Begin(const EffectPath& between, float scale);
    void AtttachEffectNode(Object& holder);
    void AddNode(Object& object, bool rotationUpdate);
    void CheckAwakeTime();
    void CheckSoundAwake();

    Ref<BattleEffectManager> effectManager;
    const SkillEffectData* row = nullptr;
    float endTime = 0;
    size_t curIdx = 0;
    bool isPlaySound = false;

    DESCRIBE(EffectController, (Component))
};

} // namespace game
