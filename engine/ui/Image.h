// A sprite in its object's rectangle, sliced if it has borders; without one, a plain rectangle.
//
//     <Image name="Frame" sprite="ui/frame-window" w="560" h="480"/>
//     <Image name="Ring" sprite="ui/rank-ring" fill="Clockwise" fillStart="180" amount="0.6"/>
//     <Image name="Shade" color="#0E0B2600" bottomColor="#0E0B26"/>
#pragma once

#include "engine/graphics/Sprite.h"
#include "engine/layout/Measurable.h"
#include "engine/ui/Graphic.h"

namespace engine {

class Image : public Graphic, public Measurable {
public:
    // A sliced sprite that fills from a side grows, keeping its ends; any other is cut off.
    NESTED_ENUM(Fill, None, FromLeft, FromRight, FromBottom, FromTop, Clockwise, Anticlockwise)

    // From 0 to 1.
    float Amount() const { return Clamp01(amount); }
    void SetAmount(float share) { amount = Clamp01(share); }

    // Gives the object the sprite's size. Without a sprite nothing happens.
    void SetNativeSize();

    Vec2 NaturalSize() override;
    float PreferredWidth() override;
    float PreferredHeight(float width) override;
    void Draw(Painter& painter) override;

    std::shared_ptr<Sprite> sprite;
    Fill fill = Fill::None;
    float fillStart = 0; // degrees clockwise from the top
    bool keepAspect = false; // the whole sprite, as large as fits
    bool cover = false; // the middle of the sprite, as much as fits without stretching
    float borderScale = 1;
    std::optional<Color> bottomColor, rightColor; // the colour changes to it on the way there

private:
    void Shape(Mesh& mesh, Rect rect) const;
    Rect FilledShare() const;

    float amount = 1;

    DESCRIBE(Image, (Graphic), sprite, fill, amount, fillStart, keepAspect, cover, borderScale, bottomColor, rightColor)
};

} // namespace engine
