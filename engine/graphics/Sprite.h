// A rectangle of a texture, which it keeps alive, with the borders that don't stretch.
#pragma once

#include "engine/graphics/Mesh.h"
#include "engine/scene/Asset.h"

namespace engine {

class Texture;

class Sprite : public Asset {
public:
    static constexpr AssetKind KIND = AssetKind::Sprite;

    // `region` and `borders` are pixels, from the texture's lower left corner; what lies outside it is left off.
    // Without a texture there is no sprite.
    static std::shared_ptr<Sprite> Cut(
        std::shared_ptr<Texture> texture, Rect region, Vec2 pivot = {0.5f, 0.5f}, Borders borders = {});
    static std::shared_ptr<Sprite> Whole(std::shared_ptr<Texture> texture, Vec2 pivot = {0.5f, 0.5f});

    Vec2 Size() const; // in interface units
    Vec2 WorldSize() const;
    Rect Uv() const;
    bool HasBorders() const { return borders != Borders(); }

    // Fills `rect` with the sprite, sliced if it has borders. With borders only at the sides, or only above and
    // below, they keep their shape: the piece is scaled as a whole to the rectangle's height, or width.
    void AddTo(Mesh& mesh, const Rect& rect, float borderScale = 1) const;

    std::shared_ptr<Texture> texture;
    Rect region;
    Vec2 pivot = {0.5f, 0.5f};
    Borders borders;
};

} // namespace engine
