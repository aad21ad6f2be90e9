#include "engine/render/PicturePreloader.h"

#include "engine/base/Service.h"
#include "engine/base/Workers.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Surface.h"
#include "engine/graphics/Texture.h"
#include "engine/render/Gpu.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace engine {
namespace {

// A larger picture has a frame to itself.
constexpr size_t BYTES_PER_FRAME = 1 << 20;

bool IsUndecoded(const Surface& surface)
{
    return surface.bitmap.width == 0;
}

// A file's pixels are dropped once the driver has them.
bool IsWaitingForUpload(const Surface& surface)
{
    return !surface.file.empty() && !surface.bitmap.pixels.empty();
}

void CollectSurfaces(const Object& object, std::set<Surface*>& surfaces)
{
    if (const Image* image = object.Find<Image>(); image && image->sprite)
        surfaces.insert(&image->sprite->texture->GetSurface());
    for (const Object* child : object.Children())
        CollectSurfaces(*child, surfaces);
}

} // namespace

bool PicturePreloader::Prepare(Object& scene)
{
    std::set<Surface*> surfaces;
    CollectSurfaces(scene, surfaces);
    bool isReady = true;
    size_t uploaded = 0;
    for (Surface* surface : surfaces) {
        if (IsUndecoded(*surface)) {
            isReady = false;
            DecodeInBackground(*surface);
        } else if (IsWaitingForUpload(*surface)) {
            isReady = false;
            const size_t size = surface->bitmap.pixels.size();
            if (uploaded == 0 || uploaded + size <= BYTES_PER_FRAME) {
                uploaded += size;
                Service<Gpu>().Upload(*surface);
            }
        }
    }
    return isReady;
}

// The worker has a copy of its own, since a scene on show may draw the same picture meanwhile.
void PicturePreloader::DecodeInBackground(Surface& surface)
{
    const std::shared_ptr<Surface> original = surface.shared_from_this();
    if (!decoding.insert(original).second)
        return;
    const auto copy = std::make_shared<Surface>(surface);
    const auto take = [this, original, copy] {
        decoding.erase(original);
        if (IsUndecoded(*original)) {
            original->bitmap = std::move(copy->bitmap);
            original->file = std::move(copy->file);
        }
    };
    RunInBackground([copy] { copy->Decode(); }, take);
}

} // namespace engine
