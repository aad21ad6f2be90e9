/*
 * Reads, moves and gives back one property of one object. Animate first checks whether the value
 * is still the one it wrote last and takes a foreign one as the object's own; then it combines the
 * track's value with the own one, blends, writes, and keeps what Read returns in `written`.
 * Restore puts the own value back on the same condition. Read and Write convert the properties
 * that need it and leave the plain floats to FindFloat.
 */
#include "engine/animation/AnimatedValue.h"

#include "engine/base/Service.h"
#include "engine/graphics/Material.h"
#include "engine/scene/Object.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"

namespace engine {
namespace {

struct GreyMaterial {
    GreyMaterial()
    {
        material->effect = Effect::Grey;
        material->color = Color::Rgb(0xCCCCCC); // or a disabled button would look like a grey one that can be tapped
    }
    std::shared_ptr<Material> material = std::make_shared<Material>();
};

Graphic* LoneGraphicOf(const Object& object)
{
    return object.Children().empty() && !object.Find<Group>() ? object.Find<Graphic>() : nullptr;
}

float& AlphaOf(Object& object)
{
    Graphic* alone = LoneGraphicOf(object);
    return alone ? alone->color.a : object.FindOrAdd<Group>().alpha;
}

float* MemberOf(Object& object, std::string_view name)
{
    for (Component* component : object.Components()) {
        const Field* field = component->Type() ? component->Type()->FindField(name) : nullptr;
        // The cast to void* gives the start of the whole component, which need not be where its
        // Component base lies.
        if (field && field->type->kind == Kind::Float)
            return static_cast<float*>(field->In(dynamic_cast<void*>(component)));
    }
    Raise("{} has no number \"{}\" to animate", object.Path(), name);
}

bool IsGrey(const Graphic* graphic)
{
    return graphic->material == Service<GreyMaterial>().material;
}

// Graphics with a material of their own keep it.
void SetGrey(Object& object, bool grey)
{
    for (Graphic* graphic : object.AllBelow<Graphic>()) {
        if (!graphic->material || IsGrey(graphic))
            graphic->material = grey ? Service<GreyMaterial>().material : nullptr;
    }
}

} // namespace

AnimatedValue::AnimatedValue(Object& target, Property property, std::string member)
    : target(target), property(property), member(std::move(member))
{
}

bool AnimatedValue::Is(const Object& object, const AnimationTrack& track) const
{
    return target == &object && property == track.property && member == track.member;
}

// The pointer is for use at once: for Alpha it may lead to a graphic now and to a Group after the
// object gets children.
float* AnimatedValue::FindFloat() const
{
    switch (property) {
    case Property::X: return &target->anchoredPosition.x;
    case Property::Y: return &target->anchoredPosition.y;
    case Property::Z: return &target->depth;
    case Property::ScaleX: return &target->scale.x;
    case Property::ScaleY: return &target->scale.y;
    case Property::Width: return &target->size.x;
    case Property::Height: return &target->size.y;
    case Property::Alpha: return &AlphaOf(*target);
    case Property::Member: return MemberOf(*target, member);
    default: Raise("There is no property {} to animate", static_cast<int>(property));
    }
}

Vec4 AnimatedValue::Read() const
{
    switch (property) {
    case Property::Angle: return Vec4(target->Degrees().z);
    case Property::Scale: return Vec4(target->scale, 1);
    case Property::Color: return AsVector(target->At<Graphic>().color);
    case Property::Amount: return Vec4(target->At<Image>().Amount());
    case Property::Active: return Vec4(target->IsActive());
    case Property::Touches: return Vec4(target->FindOrAdd<Group>().takesTouches);
    case Property::Grey: return Vec4(std::ranges::any_of(target->AllBelow<Graphic>(), IsGrey));
    default: return Vec4(*FindFloat());
    }
}

void AnimatedValue::Write(Vec4 value)
{
    const bool on = value.x >= 0.5f;
    switch (property) {
    case Property::Angle: target->SetDegrees(Vec3(Vec2(target->Degrees()), value.x)); break;
    case Property::Scale: target->scale = value; break;
    case Property::Color: target->At<Graphic>().color = {value.x, value.y, value.z, value.w}; break;
    case Property::Amount: target->At<Image>().SetAmount(value.x); break;
    case Property::Active: target->SetActive(on); break;
    case Property::Touches: target->FindOrAdd<Group>().takesTouches = on; break;
    case Property::Grey: SetGrey(*target, on); break;
    default: *FindFloat() = value.x;
    }
}

void AnimatedValue::Animate(Vec4 value, float weight)
{
    if (!target)
        return;
    FollowAlphaHolder();
    // The first pose after a Restore, or one that finds another value than the last written, takes
    // the present value as the own one and starts any fade from it. If X was written as 30 and
    // code then set 50, a track value of 5 gives 55.
    if (const Vec4 present = Read(); !std::exchange(isAnimated, true) || present != written)
        own = fadeFrom = present;
    // Relies on the order of Property: X to Angle are added, Scale to ScaleY multiply, and the
    // rest replace.
    if (property <= Property::Angle)
        value += own;
    else if (property <= Property::ScaleY)
        value *= own;
    // From 350 to 10 degrees, the remainder of 340 is -20, so the fade starts at -10 and turns by
    // 20 instead of 340.
    if (property == Property::Angle) // the short way round
        fadeFrom.x = value.x + std::remainder(fadeFrom.x - value.x, 360.0f);
    Write(weight < 1 ? glm::mix(fadeFrom, value, weight) : value);
    // Read back, because a property may not keep the number given: 0.7 turns a flag on, which
    // reads as 1 and would look like a foreign change next time.
    written = Read();
}

void AnimatedValue::BeginFade()
{
    fadeFrom = written;
}

// A graphic that gets children is no longer the one that fades, and must not stay as faint as it was left.
void AnimatedValue::FollowAlphaHolder()
{
    if (property != Property::Alpha || !target)
        return;
    // Clearing isAnimated makes the next Animate learn the own alpha from the new holder. The old
    // graphic gets its alpha back only if nobody has changed it since.
    Graphic* before = std::exchange(loneGraphic, LoneGraphicOf(*target));
    if (before && before != loneGraphic && std::exchange(isAnimated, false) && before->color.a == written.x)
        before->color.a = own.x;
}

void AnimatedValue::Restore()
{
    FollowAlphaHolder();
    // A value that other code has written since stays. The exchange makes a second Restore do
    // nothing.
    if (std::exchange(isAnimated, false) && target && Read() == written)
        Write(own);
}

} // namespace engine
