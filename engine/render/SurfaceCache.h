// The driver's copies of surfaces. The driver's context must be current; the copies go with it.
#pragma once

#include <memory>
#include <unordered_map>

namespace engine {

class Surface;

class SurfaceCache {
public:
    // Hands over what the driver doesn't have yet.
    void Bind(Surface& surface);
    // Frees the copies of surfaces that have gone. Comes before each picture, as a new one may have an old address.
    void Sweep();

private:
    struct Copy {
        std::weak_ptr<Surface> surface;
        unsigned name = 0;
        int width = 0, height = 0;
        bool repeats = false;
    };

    std::unordered_map<const Surface*, Copy> copies;
};

} // namespace engine
