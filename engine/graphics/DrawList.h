// One picture as it is handed to the driver: quadrangles in pixels, with y upwards, gathered into few batches.
//
// What is added lies over all that came before. It still joins an earlier batch of the same look when nothing between
// the two overlaps it, so that ten buttons with their labels are two batches. The list points to surfaces, which
// must stay until it has been drawn.
#pragma once

#include "engine/base/Math.h"
#include "engine/graphics/Effect.h"

#include <array>
#include <span>
#include <vector>

namespace engine {

class Surface;

struct PixelBox {
    int left = 0, bottom = 0, right = 0, top = 0;

    bool operator==(const PixelBox&) const = default;
    bool IsEmpty() const { return left >= right || bottom >= top; }
    PixelBox Within(const PixelBox& other) const;
};

struct DrawVertex {
    float x, y, w; // the pixel is (x / w, y / w)
    float u, v; // from the surface's lower left corner
    std::array<uint8_t, 4> color; // multiplied by its alpha
};

class DrawList {
public:
    static constexpr int NO_MASK = -1;

    struct Look {
        Surface* surface = nullptr; // none is plain white
        Effect effect = Effect::None;
        PixelBox clip;
        int mask = NO_MASK;
        bool erases = false;

        bool operator==(const Look&) const = default;
    };

    struct Batch {
        Look look;
        std::vector<DrawVertex> vertices; // four to a quadrangle
        std::vector<PixelBox> boxes; // one for each addition
        PixelBox bounds;
    };

    // The alpha of its batches tells how much shows of what is drawn through it.
    struct Mask {
        std::vector<Batch> batches;
        int parent = NO_MASK;
        PixelBox bounds; // nothing shows outside
    };

    void Reset(int width, int height);
    void Fill(const PixelBox& box, Color color);
    void Add(Surface* surface, Effect effect, std::span<const DrawVertex> quadrangles);

    // What is added between these two shapes a mask, which then applies until `mask` is set back. An inverted one
    // shows all but its shape.
    void BeginMask(bool inverted);
    void EndMask();

    PixelBox Whole() const { return {0, 0, width, height}; }

    // These apply to what is added next.
    PixelBox clip;
    int mask = NO_MASK;
    Effect filter = Effect::None; // in place of any other effect; what is additive stays so

    int width = 0, height = 0;
    Color background;
    std::vector<Batch> batches;
    std::vector<Mask> masks;

private:
    void AddRectangle(const PixelBox& box, Color color);

    bool shapingMask = false, erasing = false;
};

std::array<uint8_t, 4> ToVertexColor(Color color);
// The pixels whose middles lie between the vertices.
PixelBox BoundsOf(std::span<const DrawVertex> vertices);
PixelBox BoundsOf(const Rect& rect, const Mat4& toPixels = Mat4(1));

} // namespace engine
