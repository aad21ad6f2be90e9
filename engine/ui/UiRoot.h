// The top of a tree of graphics. It keeps its object the size of the screen, at least 640 x 1136 interface units, and
// scaled so that 100 of them are one world unit. Roots are drawn in their order, equal ones as they were enabled.
//
// Below another root it leaves its object alone. With an order, it then lifts its tree out of the other's drawing
// order, clips and masks; groups still count. One that stands in the world is placed and scaled like any object.
#pragma once

#include "engine/graphics/View.h"
#include "engine/scene/Component.h"

namespace engine {

class Camera;

class UiRoot final : public Component {
public:
    // The enabled roots on active objects.
    static std::vector<UiRoot*> All();
    // The outermost root at or above the object, if any.
    static UiRoot* Of(const Object& object);

    float Scale() const; // pixels per interface unit
    // How its tree lands on the screen.
    View OnScreen() const;
    bool IsDrawnBy(const Camera* drawing) const;

    std::optional<int> order;
    // In whose turn it is drawn. Without one: over all cameras or, in the world, by each that sees its layer.
    OptionalRef<Camera> camera;
    bool inWorld = false;

    DESCRIBE(UiRoot, (Component), order, camera, inWorld)

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    bool fitted = false;
};

} // namespace engine
