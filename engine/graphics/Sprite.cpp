/*
 * Cuts rectangles out of textures and lays them into meshes. The region is kept in pixels and
 * clamped once, when the sprite is made; sizes and texture coordinates are derived from it on
 * demand, through the texture's density and dimensions.
 */
#include "engine/graphics/Sprite.h"

#include "engine/graphics/Screen.h"
#include "engine/graphics/Texture.h"

namespace engine {
namespace {

Vec2 PixelsOf(const Texture& texture)
{
    return Vec2(texture.Width(), texture.Height());
}

} // namespace

std::shared_ptr<Sprite> Sprite::Cut(std::shared_ptr<Texture> texture, Rect region, Vec2 pivot, Borders borders)
{
    if (!texture)
        return nullptr;
    // On a texture 40 wide, a region from -10 to 50 becomes 0 to 40. One from 60 to 90 becomes 40
    // to 40: empty, but never negative, because the upper corner is clamped to no less than the
    // lower.
    const Vec2 low = glm::clamp(region.Min(), Vec2(0), PixelsOf(*texture));
    auto sprite = std::make_shared<Sprite>();
    sprite->name = texture->name;
    sprite->kind = KIND;
    sprite->region = Rect::Between(low, glm::clamp(region.Max(), low, PixelsOf(*texture)));
    // Moved only now, since the lines above still read the texture.
    sprite->texture = std::move(texture);
    sprite->pivot = pivot;
    sprite->borders = borders;
    return sprite;
}

std::shared_ptr<Sprite> Sprite::Whole(std::shared_ptr<Texture> texture, Vec2 pivot)
{
    return texture ? Cut(texture, Rect::Between({0, 0}, PixelsOf(*texture)), pivot) : nullptr;
}

Vec2 Sprite::Size() const
{
    return region.Size() / texture->Density();
}

Vec2 Sprite::WorldSize() const
{
    return Size() / INTERFACE_UNITS_PER_WORLD_UNIT;
}

Rect Sprite::Uv() const
{
    return Rect::Between(region.Min() / PixelsOf(*texture), region.Max() / PixelsOf(*texture));
}

void Sprite::AddTo(Mesh& mesh, const Rect& rect, float borderScale) const
{
    // An empty region would make the divisions below divide by zero.
    if (!HasBorders() || region.width <= 0 || region.height <= 0)
        return mesh.AddRectangle(rect, Uv());

    float unitsPerPixel = borderScale / texture->Density();
    // With borders only left and right, a region 50 pixels high in a rectangle 100 high gives 2
    // units per pixel, so a 10 pixel border becomes 20 wide.
    if (borders.top + borders.bottom == 0)
        unitsPerPixel = rect.height / region.height;
    else if (borders.left + borders.right == 0)
        unitsPerPixel = rect.width / region.width;
    mesh.AddSliced(rect, borders.Scaled(Vec2(unitsPerPixel)), Uv(), borders.Scaled(1.0f / PixelsOf(*texture)));
}

} // namespace engine
