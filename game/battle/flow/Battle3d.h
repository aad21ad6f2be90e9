// The field: its nine actors, the map under them, and the roots under which effects are played.
#pragma once

#include "engine/scene/Component.h"
#include "game/battle/flow/Side.h"

namespace engine {
class Material;
}

namespace game {

class BattleEffectManager;

namespace BattleClass {

class CameraManager;

// Filled when the map has loaded. Any of its objects may be missing.
struct Map {
    void SetEffectObject(bool on) const;
    void SetEnvObject(bool on) const;

    Ref<Object> loadObj;
    std::shared_ptr<Material> mapMaterial, summonMaterial, tandemMaterial; // skies
    Ref<Object> effctObject; // hidden at low quality
    Ref<Object> env; // a boss's weather
};

} // namespace BattleClass

class Battle3d : public Component {
public:
    std::vector<Ref<BattleCharaObj>> unitCharaObjArray, monsterCharaObjArray;
    Ref<Object> field, unitRoot, monsterRoot, tandemRoot, effectRoot, mapRoot;
    Ref<BattleClass::CameraManager> cameraManager;
    Ref<BattleEffectManager> effectManager;
    BattleClass::Map map;
    Ref<Object> burstTandem3d; // only in union battles

    DESCRIBE(Battle3d, (Component), unitCharaObjArray, monsterCharaObjArray, field, unitRoot, monsterRoot, tandemRoot,
        effectRoot, mapRoot, cameraManager, effectManager)
};

} // namespace game
