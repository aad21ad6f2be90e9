// Hands draw lists to OpenGL ES 3. Whatever it makes in the driver goes with the world's Display.
#pragma once

#include "engine/graphics/Bitmap.h"
#include "engine/render/Shaders.h"
#include "engine/render/SurfaceCache.h"

namespace engine {

class Gpu {
public:
    Gpu();

    // Over the whole window if there is one to be seen; the driver may still be at work when this returns.
    void Draw(const DrawList& list);
    Bitmap DrawToBitmap(const DrawList& list);
    // Hands a surface over before its first drawing would.
    void Upload(Surface& surface);
    // Waits until the driver has done what it was given.
    void Finish();

    int drawCalls = 0; // of the last picture

private:
    struct Target {
        unsigned framebuffer = 0, texture = 0;
        int width = 0, height = 0;
        int mask = DrawList::NO_MASK; // that it holds

        void Resize(int newWidth, int newHeight);
    };

    void DrawInto(unsigned framebuffer, const DrawList& list);
    void UploadVertices(const DrawList& list);
    void ReserveIndices(size_t quadrangles);
    void DrawBatch(const DrawList::Batch& batch, const DrawList& list, unsigned framebuffer);
    const Target& PrepareMask(int number, const DrawList& list);

    Shaders shaders;
    SurfaceCache surfaces;
    Target unseen;
    std::map<int, Target> maskTargets; // by depth of nesting
    std::vector<DrawVertex> vertices;
    std::unordered_map<const DrawList::Batch*, size_t> firstQuadrangles;
    size_t indexedQuadrangles = 0;
};

} // namespace engine
