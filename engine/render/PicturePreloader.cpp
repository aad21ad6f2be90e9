#include "engine/render/PicturePreloader.h"

#include "engine/base/Memory.h"
#include "engine/base/Service.h"
#include "engine/base/Workers.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Surface.h"
#include "engine/graphics/Texture.h"
#include "engine/render/Gpu.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Image.h"

namespace engine {
namespace {

// A larger picture is handed over alone.
constexpr size_t BYTES_AT_ONCE = 4 << 20;
constexpr size_t MARGIN = 4 << 10; // for the small things that a driver may take first
constexpr size_t ALIGNMENT = 96; // what the heap wants beyond the size of a picture that has to be aligned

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

struct Parcel {
    std::shared_ptr<Surface> surface;
    size_t size = 0;
    Memory::Block pages;
};

std::vector<Parcel> NextParcels(const std::set<std::shared_ptr<Surface>>& waiting)
{
    std::vector<Parcel> parcels;
    size_t total = 0;
    for (const std::shared_ptr<Surface>& surface : waiting) {
        const size_t size = surface->SizeInDriver();
        if (IsWaitingForUpload(*surface) && (parcels.empty() || total + size <= BYTES_AT_ONCE)) {
            parcels.push_back({surface, size});
            total += size;
        }
    }
    return parcels;
}

} // namespace

PicturePreloader::PicturePreloader()
{
    World::Get().AddSystem(World::Phase::Scenes, [this] { Step(); });
}

bool PicturePreloader::Prepare(Asset& asset)
{
    std::set<Surface*> surfaces;
    if (const auto* shown = dynamic_cast<Template*>(&asset))
        CollectSurfaces(shown->Root(), surfaces);
    else if (const auto* texture = dynamic_cast<Texture*>(&asset))
        surfaces.insert(&texture->GetSurface());
    return std::ranges::count_if(surfaces, [&](Surface* surface) { return !IsReady(*surface); }) == 0;
}

// One that is not is seen to in the coming frames.
bool PicturePreloader::IsReady(Surface& surface)
{
    if (!IsUndecoded(surface) && !IsWaitingForUpload(surface))
        return true;
    waiting.insert(surface.shared_from_this());
    return false;
}

void PicturePreloader::Step()
{
    rehearsal.Step();
    // Some have been drawn or let go meanwhile.
    std::erase_if(waiting, [](const std::shared_ptr<Surface>& surface) {
        return surface.use_count() == 1 || (!IsUndecoded(*surface) && !IsWaitingForUpload(*surface));
    });
    for (const std::shared_ptr<Surface>& surface : waiting) {
        if (IsUndecoded(*surface))
            DecodeInBackground(surface);
    }
    if (!isHandingOver)
        HandOverSome();
}

// The worker has a copy of its own, since a scene on show may draw the same picture meanwhile.
void PicturePreloader::DecodeInBackground(const std::shared_ptr<Surface>& original)
{
    if (!decoding.insert(original).second)
        return;
    const auto copy = std::make_shared<Surface>(*original);
    const auto take = [this, original, copy] {
        decoding.erase(original);
        if (IsUndecoded(*original))
            original->TakePixels(*copy);
    };
    RunInBackground([copy] { copy->Decode(); }, take);
}

// A software driver keeps its copies on the heap, where the first touch of a page costs more than all the copying. So a
// worker touches as many, and holds them until the driver is about to ask. If that would get others, it tries again.
void PicturePreloader::HandOverSome(bool isLastTry)
{
    const auto parcels = std::make_shared<std::vector<Parcel>>(NextParcels(waiting));
    if (parcels->empty())
        return;
    isHandingOver = true;
    // The last try leaves the margin out: the gap of an equally large picture that has gone has no room for it.
    const auto touch = [parcels, margin = isLastTry ? ALIGNMENT : MARGIN] {
        for (Parcel& parcel : *parcels)
            parcel.pages = Memory::TakePages(parcel.size + margin);
    };
    const auto upload = [this, parcels, isLastTry] {
        isHandingOver = false;
        bool isAllDone = true;
        for (Parcel& parcel : *parcels) {
            if (!Memory::PassOn(parcel.pages, parcel.size + ALIGNMENT) && !isLastTry)
                isAllDone = false;
            else if (IsWaitingForUpload(*parcel.surface))
                Service<Gpu>().Upload(*parcel.surface);
        }
        HandOverSome(!isAllDone);
    };
    RunInBackground(touch, upload, LoadPriority::High);
}

} // namespace engine
