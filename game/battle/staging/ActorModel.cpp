/*
 * Gives an actor its own copy of a loaded figure and derives from it a main mesh, a hit box and
 * the objects that gauges and effects hang on. SetModel runs the steps in a fixed order, because
 * each reads what earlier ones stored in the actor or how they posed the copy. SetColor is a
 * separate pass over the same model, so it needs `actor.model` to be set already.
 */
#include "game/battle/staging/ActorModel.h"

#include "engine/format/Strings.h"
#include "engine/hits/HitBox.h"
#include "engine/ui/Figure.h"
#include "engine/ui/FigureBody.h"
#include "engine/ui/Graphic.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleMeasure.h"
#include "game/battle/flow/MeshBound.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/ui/models/Costume.h"

#include <map>

namespace game::BattleUtils {
namespace {

constexpr float GAUGE_ABOVE_HEAD = 0.08f;

// Searches depth first, parent before children, so a match deep below the first child wins over a
// direct match in the second.
template <class Matches>
Object* FindFirst(Object& root, const Matches& matches)
{
    if (matches(root.name))
        return &root;
    for (Object* child : root.Children()) {
        if (Object* found = FindFirst(*child, matches))
            return found;
    }
    return nullptr;
}

void FitHitBox(BattleCharaObj& actor)
{
    HitBox& box = *actor.boxCollider;
    Object& holder = box.Host();
    box.size = MeshBound::Model(actor);
    actor.mainMesh = FindMainMesh(*actor.model);
    box.center = actor.mainMesh ? actor.mainMesh->center : Vec3(0);
    // The box takes the pose of the main mesh's root bone. Position and rotation are copied as
    // world values, the scale as the bone's own.
    if (const Object* bone = actor.mainMesh ? actor.mainMesh->rootBone.Get() : nullptr) {
        holder.SetWorldPosition(bone->WorldPosition());
        holder.SetWorldRotation(bone->WorldRotation());
        holder.scale = bone->scale;
    } else {
        // Back to neutral, so that no pose from a model set earlier remains on the holder.
        holder.SetLocalPosition({});
        holder.SetDegrees({});
        holder.scale = Vec3(1);
    }
    // Reads the holder's rotation, so it has to come after the holder is placed.
    actor.customSize = actor.measure->Size(box.size, box.center, holder.WorldRotation());
}

Object& OwnGaugeObject(BattleCharaObj& actor)
{
    const Object* head =
        FindFirst(*actor.model, [](const std::string& name) { return Contains(ToLower(name), "head"); });
    // A negative value stands for "no head". A head at y 1.2 gives 1.28; one at -0.2 gives -0.12
    // and is treated as if there were none, so the measured position is used.
    const float aboveHead = head ? head->WorldPosition().y + GAUGE_ABOVE_HEAD : -1;
    Object& gauge = actor.scaleObj->At("GaugeObject");
    // The height is set in world space first. Zeroing x and z in local space then centres the
    // gauge on its parent and keeps the local height that resulted.
    gauge.SetWorldPosition({0, aboveHead >= 0 ? aboveHead : actor.measure->PositionY().y, 0});
    gauge.SetLocalPosition({0, gauge.LocalPosition().y, 0});
    return gauge;
}

void FindAnchors(BattleCharaObj& actor)
{
    Object& model = *actor.model;
    Object* gauge = FindChilds(model, "GaugeObject");
    Object* hit = FindChilds(model, "HitObject");
    Object* attack = FindChilds(model, "AttackPosObject");
    Object* aura = FindChilds(model, "AuraObject");
    actor.gaugeObject = gauge ? gauge : &OwnGaugeObject(actor);
    actor.hitObject = hit ? hit : &actor.scaleObj->At("HitObject");
    // Falls back on the hit anchor, which must therefore be settled first.
    actor.attackPosObject = attack ? attack : actor.hitObject.Get();
    actor.auraObject = aura ? aura : &model;
    // Just a separate aura object is turned upright. Doing the same to the fallback would turn the
    // whole model.
    if (aura)
        aura->SetWorldRotation(FromDegrees({}));
}

} // namespace

void SetModel(BattleCharaObj& actor, const Object& loaded)
{
    Object& holder = actor.motion->Host();
    actor.model = Kro::Utils::Clone(&loaded, &holder);
    actor.model->SetLocalPosition({});
    // Comes before the hit box is fitted, so the main mesh is sought in the model as the costume
    // leaves it.
    if (actor.IsUnit() && actor.udata)
        Costume::Change(*actor.model, actor.udata->id);
    // The holder's turn feeds into the world rotations that FitHitBox reads, so it is cleared
    // beforehand.
    holder.SetDegrees({});
    FitHitBox(actor);
    actor.motion->Attach();
    FindAnchors(actor);
    actor.motion->Play(BattleMotion::IDLE);
}

// Pieces that shared a material go on sharing one copy: materials A, B, A give two entries, not
// three. The two lists run in parallel by index. The colours are taken as they are at the call, so
// a tint applied earlier would be recorded as the base colour.
void SetColor(BattleCharaObj& actor)
{
    actor.materialList.clear();
    actor.colorList.clear();
    std::map<std::shared_ptr<Material>, std::shared_ptr<Material>> ownFor;
    for (Graphic* piece : Figure::Pieces(*actor.model, Hidden::Included)) {
        std::shared_ptr<Material>& own = ownFor[piece->material];
        if (!own) {
            // Pieces without a material share the null key, and so one default material.
            own = std::make_shared<Material>(piece->material ? *piece->material : Material());
            actor.materialList.push_back(own);
            actor.colorList.push_back(own->color);
        }
        piece->material = own;
    }
}

FigureBody* FindMainMesh(const Object& model)
{
    FigureBody* main = nullptr;
    float largest = 0;
    for (FigureBody* body : model.AllBelow<FigureBody>()) {
        const Vec3 size = body->WorldSize();
        // With `>=` a flat body of volume 0 can still be chosen; null is left for a model where no
        // body qualifies.
        if (const float volume = size.x * size.y * size.z; volume >= largest) {
            main = body;
            largest = volume;
        }
    }
    return main;
}

Object* FindChilds(Object& root, std::string_view name)
{
    return FindFirst(root, [&](const std::string& own) { return Contains(own, name); });
}

void HierarchySort(Object& parent)
{
    parent.SortChildrenByName();
}

} // namespace game::BattleUtils
