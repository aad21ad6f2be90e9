/*
 * Draws a sprite, a material's texture or a plain colour in the object's rectangle, wholly or in
 * part. Draw has Shape build the mesh, shades it if there is a second colour, then picks texture
 * and tint. The size methods go by the sprite alone and give zero without one.
 */
#include "engine/ui/Image.h"

#include "engine/graphics/Painter.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Object.h"

namespace engine {

REGISTER(Image);

void Image::SetNativeSize()
{
    if (sprite)
        TakeSize(sprite->Size());
}

Vec2 Image::NaturalSize()
{
    return sprite ? sprite->Size() : Vec2(0);
}

float Image::PreferredWidth()
{
    return sprite && !sprite->HasBorders() ? sprite->Size().x : 0;
}

float Image::PreferredHeight(float)
{
    return sprite && !sprite->HasBorders() ? sprite->Size().y : 0;
}

void Image::Draw(Painter& painter)
{
    const Rect rect = Host().LocalRect();
    if (rect.width <= 0 || rect.height <= 0)
        return;
    Mesh& mesh = painter.BlankMesh();
    Shape(mesh, rect);

    if (bottomColor)
        mesh.Shade({0, rect.Max().y}, color, {0, rect.y}, *bottomColor);
    else if (rightColor)
        mesh.Shade({rect.x, 0}, color, {rect.Max().x, 0}, *rightColor);
    const Texture* own = sprite ? sprite->texture.get() : nullptr;
    const Texture* shown = material && material->texture ? material->texture.get() : own;
    // A gradient has already put `color` into the mesh, so white stands in for it here, or it
    // would count twice.
    painter.Draw(
        mesh, shown ? &shown->GetSurface() : nullptr, Tinted(bottomColor || rightColor ? Color::White() : color));
}

void Image::Shape(Mesh& mesh, Rect rect) const
{
    Rect uv = sprite ? sprite->Uv() : Rect{0, 0, 1, 1};
    if (sprite && keepAspect)
        rect = FitInto(rect, sprite->Size(), Host().pivot);
    else if (sprite && cover)
        uv = FitInto(uv, rect.Size() / sprite->Size() * uv.Size());

    // Comes before the borders, which a sector ignores. An amount of 0.25 sweeps 90 degrees, or
    // -90.
    if (fill == Fill::Clockwise || fill == Fill::Anticlockwise)
        mesh.AddSector(rect, uv, fillStart, Amount() * (fill == Fill::Clockwise ? 360 : -360));
    else if (sprite && sprite->HasBorders())
        sprite->AddTo(mesh, ShareOf(rect, FilledShare()), borderScale);
    else
        mesh.AddRectangle(ShareOf(rect, FilledShare()), ShareOf(uv, FilledShare()));
}

// Cutting rectangle and uv by the same share uncovers the picture instead of squeezing it.
// FromRight at 0.25 gives the strip from 0.75 to 1.
Rect Image::FilledShare() const
{
    switch (fill) {
    case Fill::FromLeft: return {0, 0, Amount(), 1};
    case Fill::FromRight: return {1 - Amount(), 0, Amount(), 1};
    case Fill::FromBottom: return {0, 0, 1, Amount()};
    case Fill::FromTop: return {0, 1 - Amount(), 1, Amount()};
    default: return {0, 0, 1, 1};
    }
}

} // namespace engine
