// The graphics that one camera, or the plain interface, shows at this moment, back to front, each with all that its
// ancestors do to it. Drawing and touching both read this, so they cannot disagree. Good until the objects change.
#pragma once

#include "engine/graphics/DrawList.h"

namespace engine {

class Camera;
class Graphic;
class Object;
class Painter;

class UiTree {
public:
    enum class Purpose { Drawing, Touching };

    // The enabled cameras in their order, and then none.
    static std::vector<Camera*> Turns();

    // Without a camera: the roots that lie over all cameras.
    UiTree(const Camera* camera, Vec2 targetSize, Purpose purpose);

    void Draw(Painter& painter);
    // Appends those that take a touch at the pixel, back to front.
    void FindTouched(Vec2 pixel, std::vector<Object*>& touched) const;

private:
    static constexpr int NONE = -1;

    struct Inherited {
        Mat4 toPixels;
        float opacity = 1;
        bool takesTouches = true;
        PixelBox clip;
        int mask = NONE;
        int order = 0;
        float distance = 0; // of a root in the world
    };
    struct Item {
        Graphic* graphic;
        Inherited state;
    };
    struct MaskItem {
        Item shape;
        bool inverted;
        int inDrawList = NONE;
    };

    void Visit(Object& object, const Rect& rect, Inherited state);
    void AddGraphics(const Object& object, const Inherited& state);
    void DrawItem(Painter& painter, const Item& item);
    void SetUp(Painter& painter, const Item& item);
    int PrepareMask(Painter& painter, int number);

    const Camera* camera;
    Purpose purpose;
    PixelBox whole;
    std::vector<Item> items;
    std::vector<MaskItem> masks;
};

} // namespace engine
