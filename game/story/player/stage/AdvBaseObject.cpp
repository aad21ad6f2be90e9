/*
 * Moves, scales, colours and shakes what stands on the stage. A shake notes its resting point in
 * posBuf, from which Rest and SetRest reckon until ResetPosFromBuf puts the object back and
 * empties it. The timed setters hand Change a function of progress, which runs from 0 to 1 over
 * time or once with 1.
 */
#include "game/story/player/stage/AdvBaseObject.h"

#include "engine/ui/Group.h"
#include "engine/ui/Image.h"

namespace game::adv {

REGISTER(LayerObject)

namespace {

constexpr float UNITS_PER_SHAKE = 24; // how far a shake of strength 1 throws the stage

} // namespace

void LayerObject::SetRest(Vec3 position)
{
    // Moves by the difference, so a running shake keeps its swing: shaken from 100 to 110 and sent
    // to 50, it stands at 60. This must come before posBuf changes, since Rest reads it.
    Host().SetLocalPosition(Host().LocalPosition() + (position - Rest()));
    if (posBuf)
        posBuf = position;
}

void LayerObject::SetShake(Vec3 amount, float seconds)
{
    shaking.Stop();
    posBuf = Rest();
    Host().SetLocalPosition(*posBuf);
    shaking = Tweens::Shake(Host(), amount * UNITS_PER_SHAKE, {.seconds = seconds});
}

void LayerObject::ResetPosFromBuf()
{
    if (!posBuf)
        return;
    Tweens::StopAll(Host());
    Host().SetLocalPosition(*std::exchange(posBuf, std::nullopt));
}

void AdvBaseObject::ChangeLayer(Layer layer, Object& layerObject)
{
    Host().SetParent(&layerObject);
    Host().MoveToFront();
    currentLayer = layer;
    if (!layerBuf) {
        layerBuf = layer;
        scaleBuf = GetScale();
    }
}

void AdvBaseObject::SetActive(bool shown)
{
    drawImage->SetEnabled(shown && drawImage->sprite);
}

const std::shared_ptr<Sprite>& AdvBaseObject::GetSprite() const
{
    return drawImage->sprite;
}

Color AdvBaseObject::GetColor() const
{
    return drawImage->color;
}

void AdvBaseObject::SetColor(Color color, float seconds)
{
    Change(coloring, seconds, [this, from = AsVector(GetColor()), to = AsVector(color)](float progress) {
        const Vec4 now = glm::mix(from, to, progress);
        drawImage->color = {now[0], now[1], now[2], now[3]};
        if (canvasGroup)
            canvasGroup->alpha = drawImage->color.a;
    });
}

void AdvBaseObject::SetPosition(Vec3 position, float seconds)
{
    // The share is read anew at each step, so a window that changes shape in mid-move is followed.
    // With a share of 0.5, a height of 200 is set as 100.
    Change(moving, seconds, [this, from = GetPosition(), position](float progress) {
        Host().SetLocalPosition(glm::mix(from, position, progress) * Vec3(1, share, 1));
    });
}

void AdvBaseObject::SetScale(Vec3 scale, float seconds)
{
    Change(scaling, seconds, [this, from = GetScale(), scale](float progress) {
        Host().scale = glm::mix(from, scale, progress) * Vec3(share, share, 1);
    });
}

void AdvBaseObject::Change(Tween& running, float seconds, Callback<float> apply)
{
    running.Stop();
    // What is not shown takes its end value at once, whatever the seconds.
    if (seconds > 0 && Host().IsShown())
        running = Tweens::Number(Host(), 0, 1, std::move(apply), {.seconds = seconds, .ease = Ease::OutExpo});
    else
        apply(1);
}

} // namespace game::adv
