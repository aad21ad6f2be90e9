/*
 * Draws a tiny picture for every pair of a scene and a surface, one pair in each call of Step, and
 * then does nothing more. The surfaces are made once and kept, so the driver's copy of each is
 * still there when the next scene uses it.
 */
#include "engine/render/Rehearsal.h"

#include "engine/base/Service.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Surface.h"
#include "engine/render/Gpu.h"

namespace engine {
namespace {

enum class Mask { None, Plain, Inverted };

struct Scene {
    Effect effect;
    Mask mask;
};

constexpr Scene SCENES[] = {{Effect::None, Mask::None}, {Effect::None, Mask::Plain}, {Effect::None, Mask::Inverted},
    {Effect::Grey, Mask::None}, {Effect::Grey, Mask::Inverted}, {Effect::Sepia, Mask::None},
    {Effect::Blur, Mask::None}};

constexpr int EVEN = 8, ODD = 12; // drivers treat a side that is a power of two apart

std::shared_ptr<Surface> Coverage()
{
    const auto surface = std::make_shared<Surface>();
    surface->format = Surface::Format::Coverage;
    surface->bitmap = {EVEN, EVEN, Bytes(EVEN * EVEN)};
    return surface;
}

// It names no file, so the surface cache uploads it without smaller levels, unlike a Picture of
// the same size.
std::shared_ptr<Surface> MovieFrame()
{
    const auto surface = std::make_shared<Surface>();
    surface->bitmap = {ODD, ODD, Bytes(ODD * ODD * 4)};
    return surface;
}

std::shared_ptr<Surface> Picture(int width, int height)
{
    const auto surface = std::make_shared<Surface>();
    surface->file = EncodePng({width, height, Bytes(size_t(width) * height * 4)});
    return surface;
}

} // namespace

Rehearsal::Rehearsal()
    : surfaces{nullptr, Coverage(), MovieFrame(), Picture(ODD, ODD), Picture(EVEN, EVEN), Picture(EVEN, ODD),
        Picture(ODD, EVEN)}
{
}

void Rehearsal::Step()
{
    if (played == std::size(SCENES) * surfaces.size())
        return;
    // Runs through all surfaces within each scene. With 7 of both, a count of 15 gives scene 2,
    // the inverted mask, and surface 1, the coverage; the count must not move on before the scene
    // is read.
    const auto [effect, mask] = SCENES[played / surfaces.size()];
    Surface* surface = surfaces[played++ % surfaces.size()].get();
    // A square of one pixel in the lower left corner: the shader divides by the third number, and
    // 1 leaves x and y as they are.
    const DrawVertex corners[] = {{0, 0, 1}, {0, 1, 1}, {1, 1, 1}, {1, 0, 1}};
    DrawList list;
    list.Reset(Service<Screen>().width, Service<Screen>().height);
    if (mask != Mask::None) {
        list.BeginMask(mask == Mask::Inverted);
        list.Add(surface, effect, corners);
        list.EndMask();
    }
    list.Add(surface, effect, corners);
    Service<Gpu>().Draw(list);
}

} // namespace engine
