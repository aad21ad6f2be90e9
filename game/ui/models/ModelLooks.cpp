/*
 * Walks the tree below an object and sets one property on each piece of a kind: tint, rim colour,
 * material, layer or picture. The unit and summon variants only supply a fixed colour.
 */
#include "game/ui/models/ModelLooks.h"

#include "engine/animation/Particles.h"
#include "engine/graphics/Material.h"
#include "engine/scene/Object.h"
#include "engine/ui/Figure.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextureImage.h"

namespace game::Utils {

void SetUIModelColor(Object& model, Color color)
{
    for (Graphic* piece : model.AllBelow<Graphic>(Hidden::Skipped))
        piece->tint = color.WithAlpha(piece->tint.a);
}

void SetUIUnitModelColor(Object& model)
{
    SetUIModelColor(model, UNIT_MODEL_COLOR);
}

void SetUISummonModelColor(Object& model)
{
    SetUIModelColor(model, SUMMON_MODEL_COLOR);
}

// The rim colour lives in the material, so writing to a shared one would recolour other objects as
// well.
void SetUIModelRimColor(Object& model, Color color)
{
    for (Graphic* piece : model.AllBelow<Graphic>(Hidden::Skipped))
        Figure::OwnMaterial(*piece).rimColor = color;
}

// Changes the material itself, and so everything that is drawn with it.
void SetUIMaterialColor(Material& material, Color color)
{
    material.color = color;
}

void SetUIUnitMaterialColor(Material& material)
{
    SetUIMaterialColor(material, UNIT_MODEL_COLOR);
}

void SetUISummonMaterialColor(Material& material)
{
    SetUIMaterialColor(material, SUMMON_MODEL_COLOR);
}

void GrayChildren(Object& root, const std::shared_ptr<Material>& material)
{
    for (Image* image : root.AllBelow<Image>())
        image->material = material;
}

// The name is parsed before anything is changed, so an unknown one leaves the tree as it was.
void SetLayerChildren(Object& root, std::string_view layerName)
{
    std::optional<Layer> layer = ParseEnum<Layer>(layerName);
    if (!layer)
        Raise("There is no layer \"{}\"", layerName);
    root.SetLayerBelow(*layer);
}

// Clears sprites and textures only; the `material` fields keep their values.
void RemoveMaterial(Object& root)
{
    for (Image* image : root.AllBelow<Image>())
        image->sprite = nullptr;
    for (TextureImage* image : root.AllBelow<TextureImage>())
        image->texture = nullptr;
    for (Particles* particles : root.AllBelow<Particles>())
        particles->sprite = nullptr;
}

} // namespace game::Utils
