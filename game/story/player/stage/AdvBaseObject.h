// What stands on a story's stage: its layers, and the pictures on them. A change over time eases out, and takes the
// place of a running one of the same property; one of no time is done at once.
#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace engine {
class Group;
class Image;
class Sprite;
} // namespace engine

namespace game::adv {

// From back to front.
ENUM(Layer, None = -1, Bg, Character2, Character1, Character0, Character_Talk, Texture0, UI = 100)

constexpr Layer CHARACTER_LAYERS[] = {Layer::Character0, Layer::Character1, Layer::Character2, Layer::Character_Talk};

// A layer, or anything else that can be shaken.
class LayerObject : public Component {
public:
    // Where it stands, but for a shake.
    Vec3 Rest() const { return posBuf.value_or(Host().LocalPosition()); }
    void SetRest(Vec3 position);
    // A shake that comes before the last one was reset keeps that one's resting place.
    void SetShake(Vec3 amount, float seconds);
    // Ends all its motions and puts it back. Without a shake nothing happens.
    void ResetPosFromBuf();

private:
    std::optional<Vec3> posBuf;
    Tween shaking;

    DESCRIBE(LayerObject, (Component))
};

class AdvBaseObject : public LayerObject {
public:
    // In front of all on that layer. The first layer, and its scale at that time, stay its home.
    void ChangeLayer(Layer layer, Object& layerObject);
    Layer HomeLayer() const { return layerBuf.value_or(Layer::None); }

    // Of the picture alone: what lies on it stays.
    void SetActive(bool shown);
    const std::shared_ptr<Sprite>& GetSprite() const;

    Color GetColor() const;
    void SetColor(Color color, float seconds);

    // As they would be in a window of the interface's own shape, whatever shape this one has or gets.
    Vec3 GetPosition() const { return Host().LocalPosition() / Vec3(1, share, 1); }
    Vec3 GetScale() const { return Host().scale / Vec3(share, share, 1); }
    void SetPosition(Vec3 position, float seconds);
    void SetScale(Vec3 scale, float seconds);

protected:
    void OnEnable() override { SetActive(true); }

    Ref<Image> drawImage;
    OptionalRef<Group> canvasGroup; // lets what lies on the picture fade with it
    Layer currentLayer = Layer::None;
    Vec3 scaleBuf{1};
    float share = 1; // what the window leaves of size and height

private:
    void Change(Tween& running, float seconds, Callback<float> apply);

    std::optional<Layer> layerBuf;
    Tween coloring, moving, scaling;

    DESCRIBE(AdvBaseObject, (LayerObject), drawImage, canvasGroup)
};

} // namespace game::adv
