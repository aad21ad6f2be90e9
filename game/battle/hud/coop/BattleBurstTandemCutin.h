// The burst of a union battle: the portraits of the pooled summons, then the blow on every monster. Without a first
// summon the cut-in is left out, a missing portrait leaves its place empty, and the damage is dealt in any case.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Animator;
class Texture;
} // namespace engine

namespace game {

class BattleBurstTandemCutin : public HudPart {
public:
    Task CoLoad(); // the portraits of all members' summons, and the effect
    Task CoPlay(std::array<int, 4> summonIdArray);
    std::shared_ptr<Texture> GetTexture(int summonId) const;
    bool IsPlay() const { return entry; }

private:
    Task CoStage(std::array<int, 4> summonIdArray);
    Task CoStrike();

    Ref<Animator> scene;
    std::vector<Ref<Object>> burstTandemObjArray; // for one to four summons; each child is the place of one
    std::map<int, std::shared_ptr<Texture>> portraits;
    bool entry = false;

    DESCRIBE(BattleBurstTandemCutin, (HudPart), scene, burstTandemObjArray)
};

} // namespace game
