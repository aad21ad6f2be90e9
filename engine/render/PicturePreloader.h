// Prepares a scene's pictures, also the hidden ones: workers decode them, and the driver gets a few in each frame.
// A damaged picture is logged and holds nothing up.
#pragma once

#include "engine/scene/ScenePreparer.h"

#include <memory>
#include <set>

namespace engine {

class Surface;

class PicturePreloader final : public ScenePreparer {
public:
    bool Prepare(Object& scene) override;

private:
    void DecodeInBackground(Surface& surface);

    std::set<std::shared_ptr<Surface>> decoding;
};

} // namespace engine
