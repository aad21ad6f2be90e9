/*
 * Measures the bodies of an actor's model and fits a shadow beneath it. Model first takes the
 * largest extent along each axis, then has a root bone chosen, and that step also records the
 * altitude on which a summon's shadow scale depends. For a monster, the signs of the model
 * position in its row act as switches: they decide whether the measured size, the row's numbers or
 * the scale passed in is used.
 */
#include "game/battle/flow/MeshBound.h"

#include "engine/scene/Object.h"
#include "engine/ui/Figure.h"
#include "engine/ui/FigureBody.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/data/records/battle/MonsterData.h"

namespace game::MeshBound {
namespace {

constexpr float ABOVE_GROUND = 0.001f;

Vec3 ModelPosition(const BattleCharaObj& actor)
{
    return actor.mdata ? Vec3{actor.mdata->model_pos_x, actor.mdata->model_pos_y, actor.mdata->model_pos_z} : Vec3{0};
}

// Width and depth.
Vec2 FitMonsterShadow(BattleCharaObj& actor, const Object& bone, Vec3 size)
{
    // A negative coordinate makes the shadow its own root, so SearchShadowRoot then keeps it at
    // its own x and z instead of moving it under the bone.
    if (MonsterShadowCorrect(actor)) {
        actor.rootBone = actor.shadow;
        actor.startAltitude = bone.LocalPosition().y;
    }
    const float scale = SummonShadowScale(actor, 1, size.x, size.z);
    actor.SetShadowLocal(scale);
    if (MonsterShadowSizeCorrect(actor))
        return scale * Vec2{ModelPosition(actor).x, ModelPosition(actor).z};
    // A model without width falls back to a ratio of 1 rather than dividing by zero.
    return {actor.shadow->scale.x, (size.x > 0 ? size.z / size.x : 1) * actor.shadow->scale.y};
}

void SearchShadowRoot(BattleCharaObj& actor, Object& bone, Vec3 size)
{
    actor.rootBone = bone.Parent()->name == "Hips" ? bone.Parent() : &bone;
    actor.startAltitude = actor.rootBone->LocalPosition().y;
    actor.SetShadow(true);
    actor.SetShadowLocal(1);

    const Vec2 extent = actor.mdata ? FitMonsterShadow(actor, bone, size) : Vec2{actor.shadow->scale};
    actor.SetShadowSize(extent.x, extent.y);
    const Vec3 under = actor.rootBone->LocalPosition();
    actor.shadow->SetLocalPosition({under.x, ABOVE_GROUND, under.z});
}

} // namespace

Vec3 Model(BattleCharaObj& actor)
{
    const std::vector<FigureBody*> bodies = actor.model->AllBelow<FigureBody>();
    Vec3 size{0};
    for (const FigureBody* body : bodies)
        size = glm::max(size, body->size);
    for (const FigureBody* body : bodies) {
        if (body->rootBone)
            SearchShadowRoot(actor, *body->rootBone, size);
    }
    return size;
}

// For a summon, startAltitude must be set beforehand: extent 0.44 at altitude 0.4 gives 2 / 2 = 1,
// which is also the floor. Another actor with no model position and an extent of 0.4 gets 2.
float SummonShadowScale(const BattleCharaObj& actor, float scale, float sizeX, float sizeZ)
{
    const float extent = std::max(sizeX, sizeZ);
    if (!actor.IsSummonModel())
        return MonsterPositionDesignation(actor) || MonsterShadowCorrect(actor) ? scale : extent / 0.2f;
    // One that hovers casts less.
    return std::max(extent / 0.22f / std::max(actor.startAltitude / 0.2f, 1.0f), 1.0f);
}

bool MonsterShadowSizeCorrect(const BattleCharaObj& actor)
{
    const Vec3 position = ModelPosition(actor);
    return position.x > 0 && position.y < 0 && position.z > 0;
}

bool MonsterPositionDesignation(const BattleCharaObj& actor)
{
    return glm::any(glm::greaterThan(ModelPosition(actor), Vec3{0}));
}

bool MonsterShadowCorrect(const BattleCharaObj& actor)
{
    return glm::any(glm::lessThan(ModelPosition(actor), Vec3{0}));
}

bool ModelCorrect(int masterId)
{
    // Must stay in ascending order, or binary_search will miss entries.
    constexpr std::array LYING{1, 2, 4, 6, 11, 12, 13, 17, 18, 19, 21, 23, 30, 31, 32, 36, 37};
    return std::ranges::binary_search(LYING, masterId);
}

Vec3 CheckXYZ(const BattleCharaObj& actor, Vec3 extents)
{
    // The larger of x and y becomes the height: 3 by 2 turns into 2 by 3.
    if (actor.IsUnit() || ModelCorrect(actor.chara->masterId))
        return {std::min(extents.x, extents.y), std::max({extents.x, extents.y, 0.1f}), extents.z};
    const Vec3 position = ModelPosition(actor);
    if (MonsterShadowSizeCorrect(actor))
        return {position.x, extents.y, position.z};
    return MonsterPositionDesignation(actor) ? position : extents;
}

Vec3 Map(const Object& map)
{
    return Figure::BoundsOf(map).Size();
}

} // namespace game::MeshBound
