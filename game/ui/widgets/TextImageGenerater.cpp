/*
 * Copies of the marked labels are gathered under one root, packed as boxes into a square, drawn by
 * the font camera in one pass, and the texture is handed to each original whose box found room.
 * `Add` or `SearchAddAll` comes before `Generate`, which works on the list they fill and leaves it
 * empty.
 */
#include "game/ui/widgets/TextImageGenerater.h"

#include "engine/graphics/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/UiRoot.h"

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#pragma clang diagnostic ignored "-Wunused-function"
#include <stb/stb_rect_pack.h>

namespace game {

REGISTER(TextImage)
REGISTER(TextImageGenerater)

namespace {

// A label baked before keeps its image child, which is reused here with the new texture, so
// repeated baking doesn't pile up children.
void ShowBaked(Object& label, std::shared_ptr<Texture> texture, const Rect& place)
{
    constexpr float SIDE = TextImageGenerater::TEXTURE_SIZE;
    TextureImage* image = label.FindBelow<TextureImage>();
    if (!image)
        image = &NewObject("Baked", &label).Add<TextureImage>();
    image->texture = std::move(texture);
    // Pixels become fractions of the texture: a place from (128, 0) to (256, 64) gives the region
    // from (0.25, 0) to (0.5, 0.125).
    image->region = Rect::Between(place.Min() / SIDE, place.Max() / SIDE);
    image->color = Color::White();
    image->SetNativeSize();
    label.At<Text>().SetEnabled(false);
}

} // namespace

void TextImageGenerater::Add(TextImage& textImage)
{
    Object& copy = Copy(textImage.Host(), root);
    // With anchors and pivot at zero, `anchoredPosition` is the copy's lower corner, the same
    // point that the packer reports for its box.
    copy.anchorMin = copy.anchorMax = copy.pivot = Vec2(0);
    copy.size = textImage.Host().MeasuredSize();
    copy.scale = Vec3(1);
    // The original may have been baked already, with its text off and a picture below it. The copy
    // inherits both, so they are turned round to draw the text afresh.
    copy.At<Text>().SetEnabled(true);
    for (TextureImage* baked : copy.AllBelow<TextureImage>())
        baked->SetEnabled(false);
    labels.push_back({&textImage.Host(), &copy});
}

void TextImageGenerater::SearchAddAll()
{
    for (const UiRoot* ui : UiRoot::All()) {
        // The root of the copies is passed over, or copies still waiting there would be taken for
        // labels themselves.
        if (&ui->Host() == root || UiRoot::Of(ui->Host()) != ui)
            continue;
        for (TextImage* mark : ui->Host().AllBelow<TextImage>(Hidden::Skipped))
            Add(*mark);
    }
}

void TextImageGenerater::Generate()
{
    FindPlaces();
    for (const Label& label : labels) {
        // A copy without a place would be drawn at the origin, over the label that was packed
        // there.
        label.copy->SetActive(label.place.has_value());
        label.copy->anchoredPosition = label.place.value_or(Rect()).Min();
    }
    const std::shared_ptr<Texture> texture = Service<Renderer>().DrawToTexture(*fontCamera, TEXTURE_SIZE, TEXTURE_SIZE);
    for (const Label& label : labels) {
        // The original can be gone by now, if it was destroyed after it was added.
        if (label.original && label.place)
            ShowBaked(*label.original, texture, *label.place);
    }
    Release();
}

void TextImageGenerater::SearchAddAllGenerate()
{
    SearchAddAll();
    Generate();
}

void TextImageGenerater::Release()
{
    for (const Label& label : std::exchange(labels, {})) {
        Hide(label.copy);
        Destroy(label.copy);
    }
}

void TextImageGenerater::FindPlaces()
{
    std::vector<stbrp_rect> boxes;
    for (const Label& label : labels)
        boxes.push_back({.w = ToInt(label.copy->size.x), .h = ToInt(label.copy->size.y)});
    if (boxes.empty())
        return;

    stbrp_context packer;
    // One node for each pixel of width is what the packer needs to use the whole target without
    // running out of nodes.
    std::vector<stbrp_node> nodes(TEXTURE_SIZE);
    stbrp_init_target(&packer, TEXTURE_SIZE, TEXTURE_SIZE, nodes.data(), TEXTURE_SIZE);
    stbrp_pack_rects(&packer, boxes.data(), static_cast<int>(boxes.size()));
    for (size_t index = 0; index < boxes.size(); ++index) {
        const stbrp_rect& box = boxes[index];
        // The packer restores the order of its input, so a box and its label share an index. It
        // also marks empty boxes as packed, hence the test of the size.
        if (box.was_packed && box.w > 0 && box.h > 0)
            labels[index].place = Rect::Between(Vec2(box.x, box.y), Vec2(box.x + box.w, box.y + box.h));
    }
}

} // namespace game
