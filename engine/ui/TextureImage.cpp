/*
 * Draws a single textured rectangle, fitting either the rectangle or the share of the texture to
 * the other's proportions.
 */
#include "engine/ui/TextureImage.h"

#include "engine/graphics/Painter.h"
#include "engine/scene/Object.h"

namespace engine {

REGISTER(TextureImage);

Vec2 TextureImage::NativeSize() const
{
    return texture->Size() * glm::abs(region.Size());
}

void TextureImage::SetNativeSize()
{
    if (texture)
        TakeSize(NativeSize());
}

void TextureImage::Draw(Painter& painter)
{
    if (!texture && hiddenWhenEmpty)
        return;
    Rect rect = Host().LocalRect(), uv = region;
    // To cover, the rectangle's shape is fitted into the unit square: a 200 x 100 region in a 100
    // x 100 rectangle gives 0.5 x 1, half its width.
    if (texture && keepAspect)
        rect = FitInto(rect, NativeSize(), Host().pivot);
    else if (texture && cover)
        uv = ShareOf(region, FitInto({0, 0, 1, 1}, rect.Size() / NativeSize()));
    if (texture && repeats)
        texture->SetRepeating(true);

    Mesh& mesh = painter.BlankMesh();
    mesh.AddRectangle(rect, uv);
    const Texture* shown = material && material->texture ? material->texture.get() : texture.get();
    painter.Draw(mesh, shown ? &shown->GetSurface() : nullptr, Tinted(color));
}

} // namespace engine
