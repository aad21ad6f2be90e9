// A model is a flat figure: graphics, its pieces, under a root that stands in the world. Its bones are plain objects,
// found by name, and a piece is switched off like any component.
#pragma once

#include "engine/scene/Object.h"

namespace engine {

class Graphic;
class Material;

namespace Figure {

// An upright box in world units.
struct Bounds {
    Vec3 min, max;

    Vec3 Center() const { return (min + max) / 2.0f; }
    Vec3 Size() const { return max - min; }
};

// The pictures of the body first, then the particle systems; each in drawing order.
std::vector<Graphic*> Pieces(const Object& model, Hidden hidden = Hidden::Skipped);

// Round the enabled pictures of the body; needs no display. Without any it is the point where the model stands.
Bounds BoundsOf(const Object& model);

// The piece's material, to be changed: one that it shares is copied first, and one that it lacks is made.
Material& OwnMaterial(Graphic& piece);
// Gives all pieces this one, hidden ones too. Null empties their slots.
void SetMaterial(const Object& model, const std::shared_ptr<Material>& material);

} // namespace Figure
} // namespace engine
