// Prepares the pictures of whatever is loaded, and of a scene also the hidden ones: workers decode them, and the driver
// gets some at a time. A damaged picture is logged and holds nothing up. In the first frames the driver also rehearses.
#pragma once

#include "engine/render/Rehearsal.h"
#include "engine/scene/Preparer.h"

#include <memory>
#include <set>

namespace engine {

class Surface;

class PicturePreloader final : public Preparer {
public:
    PicturePreloader();

    bool Prepare(Asset& asset) override;

private:
    bool IsReady(Surface& surface);
    void Step();
    void DecodeInBackground(const std::shared_ptr<Surface>& surface);
    void HandOverSome(bool isLastTry = false);

    std::set<std::shared_ptr<Surface>> waiting, decoding;
    bool isHandingOver = false;
    Rehearsal rehearsal;
};

} // namespace engine
