/*
 * Draws a list of textures into one bitmap, in rows from left to right, each with its name below.
 * DrawSheet first tries scales with Arrange, which only computes, until the height fits or the
 * scale is at its lower limit. It then builds a world with a sheet of exactly that size, hangs
 * each picture at its computed place and captures the screen. Places count y from the top, and
 * NewBox alone turns them into the interface's upward y.
 */
#include "tools/gallery/Sheet.h"

#include "engine/base/Service.h"
#include "engine/graphics/Screen.h"
#include "engine/render/Renderer.h"
#include "engine/scene/World.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/UiRoot.h"

namespace gallery {
namespace {

using namespace engine;

// In pixels.
constexpr float WIDTH = 2048, GREATEST_HEIGHT = 8000;
// A cell is never narrower than 130 plus the gap, so that small pictures still have room for a
// caption.
constexpr float GAP = 12, CAPTION_HEIGHT = 24, CAPTION_SIZE = 14, NARROWEST_CELL = 130;
constexpr float LARGEST_SCALE = 0.5f, SCALE_STEP = 0.8f, SMALLEST_SCALE = 0.02f;

struct Arrangement {
    std::vector<Rect> places; // y counts down from the top
    float height = 0;
};

// `next` is the upper left corner of the next picture. At scale 0.5 a picture of 640 by 960 takes
// 320 by 480 and a cell of 332, so six fit in a row (12 + 6 * 332 = 2004) and the seventh wraps to
// y = 528, which is 12 + 480 + 24 + 12.
Arrangement Arrange(const std::vector<std::shared_ptr<Texture>>& pictures, float scale)
{
    Arrangement arrangement;
    Vec2 next(GAP);
    for (const auto& picture : pictures) {
        const Vec2 size = glm::round(picture->Size() * scale);
        const float cell = std::max(size.x, NARROWEST_CELL) + GAP;
        if (next.x + cell > WIDTH)
            next = {GAP, arrangement.height};
        arrangement.places.push_back(Rect::Between(next, next + size));
        // The tallest picture of a row decides, and the gap below is included, so this height is
        // also where the next row starts.
        arrangement.height = std::max(arrangement.height, next.y + size.y + CAPTION_HEIGHT + GAP);
        next.x += cell;
    }
    return arrangement;
}

Object& NewBox(Object& sheet, const Rect& place)
{
    Object& box = NewObject("Box", &sheet);
    // Anchors and pivot are all the parent's upper left corner, hence the negated y.
    box.anchorMin = box.anchorMax = box.pivot = {0, 1};
    box.anchoredPosition = {place.x, -place.y};
    box.size = place.Size();
    return box;
}

void Hang(Object& sheet, const std::shared_ptr<Texture>& picture, const Rect& place)
{
    NewBox(sheet, place).Add<TextureImage>().texture = picture;
    // As wide as the cell that Arrange reserved without its gap; a longer name shrinks to fit.
    const Rect below = {place.x, place.Max().y, std::max(place.width, NARROWEST_CELL), CAPTION_HEIGHT};
    Text& caption = NewBox(sheet, below).Add<Text>();
    caption.text = picture->name;
    caption.size = CAPTION_SIZE;
    caption.align = Align::Left;
    caption.shrink = true;
    caption.minSize = 1;
}

// An object that fills a screen of that size, and whose units are pixels.
Object& NewSheet(Vec2 size)
{
    Service<Screen>() = {ToInt(size.x), ToInt(size.y)};
    UiRoot& root = NewObject("Root").Add<UiRoot>();
    Object& sheet = NewObject("Sheet", &root.Host());
    sheet.size = size;
    // Undoes the root's scale, which makes one unit of the sheet one pixel.
    sheet.scale = Vec3(1 / root.Scale());
    sheet.Add<Image>().color = Color::Rgb(0x19163A);
    return sheet;
}

} // namespace

Bitmap DrawSheet(const std::vector<std::shared_ptr<Texture>>& pictures)
{
    float scale = LARGEST_SCALE;
    // Tries 0.5, 0.4, 0.32 and so on. After at most 15 steps the scale is below 0.02, about
    // 0.0176, and is taken whatever the height.
    while (scale > SMALLEST_SCALE && Arrange(pictures, scale).height > GREATEST_HEIGHT)
        scale *= SCALE_STEP;
    const Arrangement arrangement = Arrange(pictures, scale);

    // Lives until the function returns, so the capture is made while the sheet still exists.
    World world;
    Object& sheet = NewSheet({WIDTH, arrangement.height});
    for (size_t i = 0; i < pictures.size(); ++i)
        Hang(sheet, pictures[i], arrangement.places[i]);
    return Service<Renderer>().CaptureScreen();
}

} // namespace gallery
