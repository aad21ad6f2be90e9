/*
 * Loads what the battle's actors and field are made of and hangs it on them: cut-in pictures,
 * models, effects, camera rigs, the map and its sky. The loaders are tasks that await a bundle and
 * then store the result by reference, so the actor or battle passed in must outlive them. A
 * missing model, picture or effect does not stop the battle; the loader returns and the actor goes
 * on without it. A model comes before whatever measures or searches it: scaling starts from its
 * own scale, and the parts to aim at are looked for inside it.
 */
#include "game/battle/flow/BattleLoading.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Bundle.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Texture.h"
#include "engine/hits/HitBox.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "game/assets/DataLoader.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/staging/ActorModel.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleKamera.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/staging/BattleSky.h"
#include "game/battle/staging/Stagehands.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/CoUtils.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/framework/kro/Utils.h"

namespace game {
namespace BattleLoading {
namespace {

// A model from 80000 on is special, and `IsSummonModel` starts at 90000. So 85000 is special but
// no summon, 95000 is both, and 100001 is past the range that gets a `summonId`.
constexpr int FIRST_SPECIAL_MODEL = 80000, LAST_SUMMON_MODEL = 100000;
constexpr int AURA_KINDS = 5;
// Monster rigs and tandem stagings share this path from a rig down to its camera.
constexpr const char* RIG_CAMERA = "rotate/distance/Camera";

// The name is taken by value because a coroutine outlives the caller's temporaries. The result is
// null if nothing came, and callers check for that.
TaskOf<Ref<Object>> CoLoadHiddenCopy(std::string bundle, Ref<Object> parent, Layer layer)
{
    const Ref<Object> copy = co_await Stagehands::CoLoadCopy(bundle, parent);
    if (copy)
        copy->SetLayerBelow(layer);
    co_return copy;
}

// It stays loaded until the scene is left.
TaskOf<std::shared_ptr<Bundle>> CoLoadForGood(std::string bundle)
{
    DataLoader& loader = *Share::Get().dataloader;
    Signal<std::shared_ptr<Bundle>> loaded;
    co_await While([&] { return loader.IsLoading(); });
    loader.LoadRequest(BundleName(bundle), loaded);
    co_return co_await loaded;
}

// On failure it only logs and returns, so `scaleXYZ` keeps its former value and the actor fights
// on without a model.
Task CoLoadModel(BattleCharaObj& actor, const char* folder, int modelId, Layer layer, bool isNeeded = true)
{
    const Signal<std::shared_ptr<Asset>> loaded;
    co_await CoUtils::CoLoad({modelId}, folder, [loaded](int, auto model, auto) { loaded(model); }, {}, {}, isNeeded);
    // The load can end without an asset having come, and an asset of another kind casts to null;
    // both count as a missing model.
    const auto original = loaded.HasCome() ? std::dynamic_pointer_cast<Template>(loaded.Result()) : nullptr;
    if (!original) {
        Log::Warning("{} fights without the model {}", actor.charaName, modelId);
        co_return;
    }
    BattleUtils::SetModel(actor, original->Root());
    BattleUtils::SetColor(actor);
    actor.Host().SetLayerBelow(layer);
    // Measured anew from the model itself, as the base that `ScaleMonster` multiplies.
    actor.scaleXYZ = actor.model->scale.x;
}

Task CoLoadCutin(BattleCharaObj& actor, std::string folder, int id)
{
    const Signal<std::shared_ptr<Asset>> loaded;
    // An id of 0 loads nothing, and the assignment below then clears any earlier picture.
    if (id != 0)
        co_await CoUtils::CoLoad2(BundleName(fmt::format("image/{}/{}", folder, id)), loaded);
    actor.cutInTexture = loaded.HasCome() ? std::dynamic_pointer_cast<Texture>(loaded.Result()) : nullptr;
}

// Multiplies `scaleXYZ` in place, so it may run only once for each loaded model. A model of scale
// 2 with a `model_scale` of 1.5 ends at 3, and its shadow gets three times its starting size. It
// needs `mdata`.
void ScaleMonster(BattleCharaObj& monster)
{
    const float scale = monster.scaleXYZ *= monster.mdata->model_scale;
    monster.SetModelScale(scale);
    monster.scaleObj->scale = Vec3{scale};
    monster.shadow->scale *= scale;
    monster.SetShadowSize(monster.startShadowSize * scale, monster.startShadowSizeY * scale);
}

void AddReadyEffect(BattleCharaObj& monster)
{
    const bool isCoop = BattleUtils::IsCoop();
    const Object* original = FindTemplate(
        isCoop ? "Battle/eff_b02_01/Effect_object/eff_b02_02" : "Battle/eff_b02_01/Effect_object/eff_b02_01");
    Object* effect = Kro::Utils::Clone(original, &monster.boxCollider->Host());
    if (!effect)
        return;
    // Hidden until something shows it; loading only prepares it.
    Hide(effect);
    effect->SetLayerBelow(Layer::Monster);
    if (Object* scaled = effect->Find("scall_root"))
        scaled->scale = Vec3{isCoop ? 0.3f : 0.2f};
    monster.readyEffect = effect->FindOrAdd<Kro::ParticleFade>();
}

// An empty key leaves the present effect alone, and so does a failed load: the old one is
// destroyed only once its successor has arrived.
Task CoLoadMotionEffect(BattleCharaObj& actor, std::string folder, std::string key)
{
    if (key.empty())
        co_return;
    const Ref<Object> root =
        co_await CoLoadHiddenCopy(folder + "/" + key, actor.manager->battle3d->effectRoot, Layer::Monster);
    if (!root)
        co_return;
    BattleClass::SkillMotionEffect& effect = actor.skillMotionEffect;
    Destroy(effect.root);
    effect = {root, root->Find<Animator>(), root->FindChild("self"), root->FindChild("HitObject"), key};
    // Switched off so that the animation does not start by itself.
    if (effect.animator)
        effect.animator->SetEnabled(false);
    effect.SetSelf(true);
    effect.SetHitObject(true);
}

// Null if the bundle has no rig of that name. Its camera is hidden, so that showing the rigs later
// does not switch the view to it.
AnimatorWrapper* BindRig(const Object& rigs, const std::string& name)
{
    Object* rig = rigs.FindChild(name);
    if (!rig)
        return nullptr;
    Hide(rig->Find(RIG_CAMERA));
    return &rig->FindOrAdd<AnimatorWrapper>();
}

} // namespace

TaskOf<Ref<Kro::ParticleFade>> CoLoadParticles(std::string bundle, Ref<Object> parent)
{
    const Ref<Object> effect = co_await CoLoadHiddenCopy(bundle, parent, Layer::Monster);
    co_return effect ? &effect->FindOrAdd<Kro::ParticleFade>() : nullptr;
}

// Returns false if the map's scene is missing or fails to load. The number has three digits: map 7
// is read from `map/007` and its sky from `map/skybox007`.
TaskOf<bool> CoLoadAssetMap(Battle& battle, int mapIdx)
{
    const std::string number = fmt::format("{:03}", mapIdx);
    const auto scene = std::dynamic_pointer_cast<Template>((co_await CoLoadForGood("map/" + number))->LoadAny(number));
    if (!scene)
        co_return false;
    const std::shared_ptr<SceneLoad> load = Scenes::Load(number, scene, Scenes::Mode::Add);

    BattleClass::Map& map = battle.manager->battle3d->map;
    map.mapMaterial = (co_await CoLoadForGood("map/skybox" + number))->Load<Material>("skybox");
    battle.Cameras().sky->Set(map.mapMaterial);
    co_await Until([&] { return load->isDone || load->failed; });

    // The map's objects can be found only now that its scene has been added. A map without this
    // one is logged but still counts as loaded.
    map.loadObj = World::Get().FindShown("MapParent");
    if (!map.loadObj)
        Log::Error("3DMap内に名称：MapParentのGameObjectが配置されていません");
    map.effctObject = World::Get().FindShown("_EffectObject");
    for (Object* object : {map.loadObj.Get(), map.effctObject.Get()}) {
        if (object)
            object->SetLayerBelow(Layer::Map);
    }
    battle.ChangeGraphicQuality();
    co_return !load->failed;
}

// Without the anchors in the scene the camera keeps the transform it has.
void SpecialMapAttach(const Battle& battle)
{
    if (Object* anchors = World::Get().FindRoot("cameraSummon_pos")) {
        Hide(anchors);
        battle.Cameras().camera->unionDefaultTransform = anchors->Find("00/default");
    }
}

// The picture goes by the unit's own id but the model by `chara_id`, so units that share a
// `chara_id` share a model.
Task CoLoadUnit(BattleCharaObj& unit)
{
    co_await CoLoadCutin(unit, "unit_cutin", unit.udata->id);
    co_await CoLoadModel(unit, CoUtils::UNIT_MODELS, unit.udata->chara_id, Layer::Unit);
    unit.info->PositionUpdate();
}

Task CoLoadMonster(BattleCharaObj& monster)
{
    co_await CoLoadCutin(monster, "monster_cutin", monster.mdata->cutin_id);
    monster.specialModel = monster.ModelId() >= FIRST_SPECIAL_MODEL;
    co_await CoLoadModel(monster, CoUtils::MONSTER_MODELS, monster.ModelId(), Layer::Monster);
    ScaleMonster(monster);
    AddReadyEffect(monster);
    monster.info->PositionUpdate();
}

// A monster's model that stands on the units' layer. It gets no cut-in picture, no ready effect
// and no update of its gauge's position.
Task CoLoadGuest(BattleCharaObj& guest)
{
    guest.specialModel = guest.ModelId() >= FIRST_SPECIAL_MODEL;
    co_await CoLoadModel(guest, CoUtils::MONSTER_MODELS, guest.ModelId(), Layer::Unit);
    ScaleMonster(guest);
}

// The old model goes first, so the actor has none while the new one loads, nor afterwards if that
// fails.
Task CoReplaceModel(BattleCharaObj& actor, int modelId)
{
    actor.ClearModel();
    if (actor.IsUnit()) {
        co_await CoLoadModel(actor, CoUtils::UNIT_MODELS, modelId, Layer::Unit, false);
    } else {
        actor.specialModel = modelId >= FIRST_SPECIAL_MODEL;
        co_await CoLoadModel(actor, CoUtils::MONSTER_MODELS, modelId, Layer::Monster, false);
        // Without a new model `scaleXYZ` has not been measured again, and there would be nothing
        // to scale.
        if (actor.model && actor.mdata)
            ScaleMonster(actor);
    }
    actor.info->PositionUpdate();
}

Task CoLoadSkillMotionEffect(BattleCharaObj& monster)
{
    return CoLoadMotionEffect(monster, "effect/battle/skillmotion", monster.mdata->skillmotion_effect_name);
}

Task CoLoadMonsterCamera(BattleCharaObj& monster)
{
    // Only a special model whose entry takes time has rigs to load.
    if (!monster.specialModel || monster.motion->entryTime <= 0)
        co_return;
    const Battle& battle = monster.GetBattle();
    BattleClass::CameraManager& cameras = battle.Cameras();
    const Ref<Object> rigs = co_await CoLoadHiddenCopy(
        fmt::format("model/monster/camera/{}", monster.ModelId()), cameras.cameraAnim->Host(), Layer::Default);
    if (!rigs)
        co_return;

    // On an ordinary map a summon has its own shots for each map: "entry" on map 3 becomes
    // `map_entry_3`. Otherwise the plain name is used.
    const auto nameOf = [&](std::string shot) {
        return battle.specialMap || !monster.IsSummonModel() ? shot : fmt::format("map_{}_{}", shot, battle.mapIdx);
    };
    cameras.cameraAnim->entryAnimatorWrapper = BindRig(*rigs, nameOf("entry"));
    cameras.cameraAnim->deathAnimatorWrapper = BindRig(*rigs, nameOf("death"));
    // Cleared first, so that a monster without a battle camera does not inherit the previous
    // one's.
    cameras.camera->unionSummonCamera.Clear();
    // This camera only marks a place and a field of view. Both are copied, then it is switched off
    // so that it does not draw.
    if (Camera* lens = rigs->Find<Camera>(std::string("battle/") + RIG_CAMERA)) {
        cameras.camera->unionSummonCamera = {.pos = lens->Host().WorldPosition(), .fov = lens->fieldOfView};
        cameras.kamera->position2Obj->SetWorldPosition(lens->Host().WorldPosition());
        lens->SetEnabled(false);
    }
    // Last, when the cameras inside have been hidden or switched off.
    Show(rigs);
}

Task CoLoadAura(BattleCharaObj& monster)
{
    const MonsterData& row = *monster.mdata;
    // Only types 0 to 4 have an aura; type 3 loads `boss_effect_aura_03`.
    if (row.skill_id <= 0 || row.action_type < 0 || row.action_type >= AURA_KINDS)
        co_return;
    // The aura may hang on the model itself, and hiding that would hide the monster.
    if (!BattleUtils::IsReaction(monster) && monster.auraObject != monster.model)
        Hide(monster.auraObject);
    monster.auraEffect = co_await CoLoadParticles(
        fmt::format("effect/battle/boss_effect_aura_{:02}", row.action_type), monster.auraObject);
}

Task CoLoadEnvEffect(BattleCharaObj& monster)
{
    // An empty slot is ruled out before its row is read. A monster without an effect of its own
    // leaves the present one in place.
    if (!monster.IsFilled() || monster.mdata->env_effect_name.empty())
        co_return;
    Battle3d& field = *monster.manager->battle3d;
    // Gone before the load starts, so the field has no such effect if the new one does not come.
    Destroy(field.map.env);
    field.map.env =
        co_await CoLoadHiddenCopy("effect/battle/env/" + monster.mdata->env_effect_name, field.mapRoot, Layer::Map);
}

// Covers models 90000 to 100000, both included. An id below 0 from the lookup becomes 0, which
// means no summon.
void CheckEnemySummon(BattleCharaObj& monster)
{
    if (monster.IsSummonModel() && monster.ModelId() <= LAST_SUMMON_MODEL)
        monster.summonId = std::max(BattleUtils::GetSummonIdFromModelId(monster.ModelId()), 0);
}

void GetMonsterParts(BattleCharaObj& monster)
{
    if (!monster.monsterWork.partsFlag || !monster.model)
        return;
    const std::vector<Object*> parts = monster.model->AllContaining("PartsObject_");
    // Returns before the target's list is touched, so a monster without parts does not empty it.
    if (parts.empty())
        return;
    BattleTarget& target = *monster.GetBattle().target;
    target.partsObjList.assign(parts.begin(), parts.end());
    target.MonsterPartsTargetInit(monster);
}

// Takes the first skill whose effect is a tandem one and returns its distance from 80000, so 80003
// gives 3. It is -1 for a unit or if no skill matches.
int BossTandemEffect(const BattleCharaObj& monster)
{
    if (!monster.IsMonster())
        return -1;
    for (const MonsterData::Skill& skill : monster.mdata->skills) {
        // A skill slot with id 0 is empty and must not be looked up.
        const int effectId = skill.id != 0 ? BattleUtils::FindSkill(skill.id).effect_id : 0;
        if (BattleUtils::IsMonsterTandemEffect(effectId))
            return effectId - 80000;
    }
    return -1;
}

Task CoLoadBurstTandem(Battle& battle)
{
    battle.manager->battle3d->burstTandem3d =
        co_await CoLoadHiddenCopy("effect/battle/ef_effect_linkaura_00", battle.Boss().Host(), Layer::Monster);
}

} // namespace BattleLoading

Task Battle::CoLoadSkillMotionEffect2(Ref<BattleCharaObj> actor, std::string effectKey)
{
    if (!actor->IsFilled() || !actor->mdata || effectKey.empty())
        co_return;
    co_await BattleLoading::CoLoadMotionEffect(*actor, "effect/battleeffect", effectKey);
    // After a failed load the key is still that of the former effect, which must not appear in
    // place of the one asked for.
    if (actor->skillMotionEffect.soundKey == effectKey)
        Show(actor->skillMotionEffect.root);
}

// Does nothing if the actor already has its staging, so it can be asked for repeatedly. A negative
// id has no row and loads nothing.
Task Battle::CoLoadTandemObj(Ref<BattleCharaObj> actor, int tandemId, std::string assetPath)
{
    const TandemSkillData* row = tandemId < 0 ? nullptr : BattleUtils::GetTandemSkillData(actor, tandemId);
    if (actor->tandemEffectAnimatorWrapper || !row)
        co_return;
    const Ref<Object> staging = co_await BattleLoading::CoLoadHiddenCopy(
        fmt::format("{}/{}", assetPath, row->effect_id), manager->battle3d->tandemRoot, Layer::Tandem);
    if (!staging)
        co_return;
    actor->tandemEffectAnimatorWrapper = staging->FindOrAdd<AnimatorWrapper>();
    actor->tandemCamera =
        staging->Find<Camera>(fmt::format("effect_root/{}/{}", row->effect_id, BattleLoading::RIG_CAMERA));
    // Hidden so that the staging does not take over the view as soon as it is loaded.
    Hide(actor->tandemCamera);
}

} // namespace game
