// Does ahead of time, a little in each frame, what the first drawing would otherwise have to. Where the world has one
// as a service, it hears of every asset that is loaded, and no scene, bundle or template that is loaded over frames is
// handed over before it is prepared.
#pragma once

#include "engine/scene/Asset.h"

namespace engine {

class Preparer {
public:
    virtual ~Preparer() = default;

    // Begins with the asset, of a template with all that it shows. Answers whether nothing is left to do; asked again
    // in later frames, it will be.
    virtual bool Prepare(Asset& asset) = 0;
};

// Whether the asset can be drawn at no further cost. Without a preparer, as in most tests, it counts as ready.
bool IsPrepared(Asset& asset);

} // namespace engine
