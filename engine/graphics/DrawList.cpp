/*
 * Gathers quadrangles into batches, joining an earlier batch where that leaves the picture
 * unchanged. Fill and Add lead to BatchFor, which picks the batch by look and overlap; clip, mask
 * and filter are read at the moment of each addition. Between BeginMask and EndMask additions go
 * to the newest mask's batches instead of the picture's, so the two must be paired before ordinary
 * drawing goes on. Reset comes first, since it sets the size and the clip.
 */
#include "engine/graphics/DrawList.h"

#include <algorithm>

namespace engine {
namespace {

constexpr int FAR = 1 << 20;

PixelBox Around(const PixelBox& a, const PixelBox& b)
{
    // A new batch or mask starts with an empty box at the origin. Without this test, a first box
    // from 10 to 20 would grow to reach from 0 to 20.
    if (a.IsEmpty())
        return b;
    return {std::min(a.left, b.left), std::min(a.bottom, b.bottom), std::max(a.right, b.right), std::max(a.top, b.top)};
}

bool Overlaps(const DrawList::Batch& batch, const PixelBox& box)
{
    const auto overlaps = [&](const PixelBox& other) { return !box.Within(other).IsEmpty(); };
    // The bounds are a cheap first test. The single boxes decide, so the gap between two distant
    // buttons still counts as free.
    return overlaps(batch.bounds) && std::ranges::any_of(batch.boxes, overlaps);
}

// The earliest batch that will do leaves the most room for what comes to lie on top of the addition.
DrawList::Batch& BatchFor(std::vector<DrawList::Batch>& batches, const DrawList::Look& look, const PixelBox& box)
{
    // Walks from the newest batch back. A batch of the same look may be joined even if it
    // overlaps, since the addition goes after its vertices, but the walk can't pass it. A button
    // clear of all labels thus joins the buttons beneath them; one that covers a label starts a
    // new batch.
    DrawList::Batch* earliest = nullptr;
    for (auto batch = batches.rbegin(); batch != batches.rend(); ++batch) {
        if (batch->look == look)
            earliest = &*batch;
        if (Overlaps(*batch, box))
            break;
    }
    return earliest ? *earliest : batches.emplace_back(look);
}

} // namespace

PixelBox PixelBox::Within(const PixelBox& other) const
{
    // Boxes that don't meet give a left edge at or beyond the right one, or the same for bottom
    // and top, which IsEmpty reports.
    return {std::max(left, other.left), std::max(bottom, other.bottom), std::min(right, other.right),
        std::min(top, other.top)};
}

void DrawList::Reset(int newWidth, int newHeight)
{
    *this = {};
    width = newWidth;
    height = newHeight;
    // Whole reads the width and height, so they must be set by now.
    clip = Whole();
}

void DrawList::Fill(const PixelBox& box, Color color)
{
    // Filling the whole picture drops the batches so far and needs only a background colour. Under
    // a filter the colour goes through a rectangle instead, because the filter acts on batches.
    if (box == Whole()) {
        batches.clear();
        background = filter == Effect::None ? color : Color::Clear();
    }
    if (box != Whole() || filter != Effect::None)
        AddRectangle(box, color);
}

void DrawList::AddRectangle(const PixelBox& box, Color color)
{
    const auto corner = [&](int x, int y) { return DrawVertex{float(x), float(y), 1, 0, 0, ToVertexColor(color)}; };
    const DrawVertex corners[] = {corner(box.left, box.bottom), corner(box.left, box.top), corner(box.right, box.top),
        corner(box.right, box.bottom)};
    Add(nullptr, Effect::None, corners);
}

void DrawList::Add(Surface* surface, Effect effect, std::span<const DrawVertex> quadrangles)
{
    // While a mask is being shaped, `mask` is still its parent, so the new shape is cut to the
    // parent's bounds too.
    const PixelBox shown = mask == NO_MASK ? clip : clip.Within(masks[mask].bounds);
    const PixelBox box = BoundsOf(quadrangles).Within(shown);
    if (box.IsEmpty())
        return;

    // Colour without alpha is added to what lies below, so that effect needs no batch of its own.
    const bool additive = effect == Effect::Additive;
    const Look look = {surface, additive || filter != Effect::None ? filter : effect, shown, mask, erasing};
    Batch& batch = BatchFor(shapingMask ? masks.back().batches : batches, look, box);
    batch.vertices.insert(batch.vertices.end(), quadrangles.begin(), quadrangles.end());
    batch.boxes.push_back(box);
    batch.bounds = Around(batch.bounds, box);
    if (additive) {
        // Only the vertices just appended lose their alpha; the batch may hold ordinary ones
        // before them.
        for (DrawVertex& vertex : std::span(batch.vertices).last(quadrangles.size()))
            vertex.color[3] = 0;
    }
}

void DrawList::BeginMask(bool inverted)
{
    masks.push_back({.parent = mask});
    shapingMask = true;
    // The full rectangle must go in before `erasing` is set: the shape that follows is then taken
    // out of it.
    if (inverted)
        AddRectangle(clip, {1, 1, 1, 1});
    erasing = inverted;
}

void DrawList::EndMask()
{
    // A mask without any shape keeps empty bounds, so Add drops whatever is drawn through it.
    Mask& shaped = masks.back();
    for (const Batch& batch : shaped.batches)
        shaped.bounds = Around(shaped.bounds, batch.bounds);
    shapingMask = erasing = false;
    mask = int(masks.size()) - 1;
}

std::array<uint8_t, 4> ToVertexColor(Color color)
{
    const auto unit = [](float value) { return value > 0 ? std::min(value, 1.0f) : 0; };
    const float alpha = unit(color.a) * 255;
    // Red 1, green 0.5 and alpha 0.5 give 128, 64 and 128. Alpha is rounded the same way as the
    // colours, so none of them can exceed it.
    const auto channel = [&](float value) { return uint8_t(unit(value) * alpha + 0.5f); };
    return {channel(color.r), channel(color.g), channel(color.b), channel(1)};
}

PixelBox BoundsOf(std::span<const DrawVertex> vertices)
{
    // The edges start inside out, so no vertices at all give an empty box.
    float left = FAR, bottom = FAR, right = -FAR, top = -FAR;
    for (const DrawVertex& vertex : vertices) {
        if (vertex.w <= 0) // behind the camera: the rest may reach anywhere
            return {-FAR, -FAR, FAR, FAR};
        const float x = vertex.x / vertex.w, y = vertex.y / vertex.w;
        left = std::min(left, x);
        right = std::max(right, x);
        bottom = std::min(bottom, y);
        top = std::max(top, y);
    }
    // Clamping comes first, as a float too large for an int can't be converted. Pixel 2 has its
    // middle at 2.5: a left edge at 2.4 gives 2 and includes it, one at 2.6 gives 3 and doesn't.
    const auto whole = [](float edge) { return int(std::floor(std::clamp(edge, float(-FAR), float(FAR)) + 0.5f)); };
    return {whole(left), whole(bottom), whole(right), whole(top)};
}

PixelBox BoundsOf(const Rect& rect, const Mat4& toPixels)
{
    const auto corner = [&](float x, float y) {
        const Vec4 pixel = toPixels * Vec4(x, y, 0, 1);
        return DrawVertex{pixel.x, pixel.y, pixel.w};
    };
    const Vec2 low = rect.Min(), high = rect.Max();
    // All four corners are taken, as a turned rectangle may have its extremes at any of them.
    return BoundsOf({{corner(low.x, low.y), corner(low.x, high.y), corner(high.x, high.y), corner(high.x, low.y)}});
}

} // namespace engine
