/*
 * Flattens the trees below the roots into a list of graphics, each with a copy of the transform,
 * opacity, clip and mask that its ancestors give it. The constructor does all the walking and
 * sorting; Draw and FindTouched then just run through the list. Masks are kept apart and named by
 * their index, and one is drawn when the first graphic that needs it comes up.
 */
#include "engine/ui/UiTree.h"

#include "engine/base/Log.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Painter.h"
#include "engine/scene/Object.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Group.h"
#include "engine/ui/UiRoot.h"

namespace engine {
namespace {

// The lit edge: the graphic as light, a little to every side of where it is about to be drawn.
void DrawRim(Painter& painter, Graphic& graphic)
{
    constexpr float WIDTH = 2; // interface units
    const Mat4 toPixels = painter.toPixels;
    // Lent to the graphic for the four draws below and given back at the end.
    const Color tint = std::exchange(graphic.tint, graphic.material->rimColor);
    painter.effect = Effect::Additive;
    for (const Vec2 side : {Vec2(-1, -1), Vec2(-1, 1), Vec2(1, -1), Vec2(1, 1)}) {
        // Scaling by w cancels the later division by w, so the shift is in pixels at the object's
        // origin: 2 units at 1.5 pixels each move it by 3 on both axes.
        painter.toPixels[3] = toPixels[3] + Vec4(side * WIDTH * painter.restingPixelsPerUnit * toPixels[3].w, 0, 0);
        graphic.Draw(painter);
    }
    painter.toPixels = toPixels;
    graphic.tint = tint;
}

template <class T>
T* Enabled(const Object& object)
{
    for (Component* component : object.Components()) {
        T* wanted = dynamic_cast<T*>(component);
        if (wanted && wanted->IsEnabled())
            return wanted;
    }
    return nullptr;
}

bool Contains(const PixelBox& box, Vec2 pixel)
{
    return Rect::Between(Vec2(box.left, box.bottom), Vec2(box.right, box.top)).Contains(pixel);
}

// A root without a size counts as its origin. One with a size, such as a ground, may reach behind the camera.
bool ReachesBeyond(const Object& root, const View& view, float distance)
{
    const Rect rect = root.LocalRect();
    const Mat4 toPixels = view.toPixels * root.WorldMatrix();
    const Vec2 slope(toPixels[0].z, toPixels[1].z);
    // Depth changes evenly along x and y, so the farthest corner is found for each axis alone.
    // With slope 0.5 and x from -10 to 10 that adds 5; a negative slope picks the other end.
    const Vec2 farthest = glm::max(slope * rect.Min(), slope * rect.Max());
    return toPixels[3].z + farthest.x + farthest.y >= distance;
}

void TellBeforeDraw(const Object& object, const Camera& camera)
{
    // Goes by index and reads the size anew, since a listener may add or remove components of this
    // object.
    for (size_t i = 0; i < object.Components().size(); ++i) {
        Component* component = object.Components()[i];
        if (auto* listener = component->IsLive() ? dynamic_cast<DrawListener*>(component) : nullptr)
            Try([&] { listener->OnBeforeDraw(camera); });
    }
}

} // namespace

std::vector<Camera*> UiTree::Turns()
{
    std::vector<Camera*> turns = Camera::All();
    turns.push_back(nullptr);
    return turns;
}

UiTree::UiTree(const Camera* camera, Vec2 targetSize, Purpose purpose)
    : camera(camera),
      purpose(purpose),
      whole(BoundsOf(camera ? camera->PixelsOf(targetSize) : Rect::Between({0, 0}, targetSize)))
{
    for (UiRoot* root : UiRoot::All()) {
        Object& object = root->Host();
        // A root below another is left out here, as Visit reaches it from the outermost one and
        // would otherwise list its graphics twice.
        if (!root->IsDrawnBy(camera) || UiRoot::Of(object) != root)
            continue;
        const View view = root->inWorld ? camera->OnTarget(targetSize) : View::OfInterface(targetSize);
        const float distance = root->inWorld ? view.ToScreen(object.WorldPosition()).z : 0;
        if (!root->inWorld || !view.perspective || ReachesBeyond(object, view, camera->nearLimit))
            Visit(object, object.LocalRect(),
                {.toPixels = view.toPixels * object.WorldMatrix(), .clip = whole, .distance = distance});
    }
    // Lower orders come first and, within one order, the farther root: distances 5 and 9 become -5
    // and -9, so 9 is drawn first. The sort must be stable, because equal items rely on the order
    // in which Visit found them.
    const auto place = [](const Item& item) { return std::pair(item.state.order, -item.state.distance); };
    if (!std::ranges::is_sorted(items, {}, place))
        std::ranges::stable_sort(items, {}, place);
}

// The state is passed by value, so what an object changes reaches its children but not its
// siblings.
void UiTree::Visit(Object& object, const Rect& rect, Inherited state)
{
    // Comes before the object's own mask and clip, which must still apply to the tree that is
    // lifted out.
    if (const UiRoot* root = Enabled<UiRoot>(object); root && root->order) {
        state.order = *root->order;
        state.clip = whole;
        state.mask = NONE;
    }
    if (const Group* group = Enabled<Group>(object)) {
        state.opacity *= Clamp01(group->alpha);
        state.takesTouches &= group->takesTouches;
    }
    // Ends the whole branch. Opacity counts for drawing alone, so a fully transparent group still
    // takes touches unless it is told not to.
    if (purpose == Purpose::Drawing ? state.opacity <= 0 : !state.takesTouches)
        return;

    Graphic* shape = Enabled<Graphic>(object);
    const Mask* mask = shape ? Enabled<Mask>(object) : nullptr;
    // Added before the mask and clip below take effect, so an object's own graphics are not cut by
    // them. A mask whose graphic is hidden can still be touched.
    if (shape && (!mask || mask->showsGraphic || purpose == Purpose::Touching))
        AddGraphics(object, state);
    if (mask) {
        // The stored state still names the outer mask, which is how nested masks come to cut one
        // another.
        masks.push_back({{shape, state}, mask->inverted});
        state.mask = int(masks.size()) - 1;
    }
    // An inverted mask shows what lies outside its shape, so its rectangle must not limit the
    // children.
    if (Enabled<Clip>(object) || (mask && !mask->inverted))
        state.clip = state.clip.Within(BoundsOf(rect, state.toPixels));

    // Kept aside because the loop overwrites the state's matrix, and each child must start from
    // the parent's.
    const Mat4 toPixels = state.toPixels;
    for (Object* child : object.Children()) {
        if (!child->IsActive())
            continue;
        state.toPixels = toPixels * child->MatrixWithin(rect);
        Visit(*child, child->RectWithin(rect), state);
    }
}

void UiTree::AddGraphics(const Object& object, const Inherited& state)
{
    for (Component* component : object.Components()) {
        auto* graphic = dynamic_cast<Graphic*>(component);
        const bool touchable = graphic && graphic->takesTouches && object.layer != Layer::NoHits;
        if (graphic && graphic->IsEnabled() && (purpose == Purpose::Drawing || touchable))
            items.push_back({graphic, state});
    }
}

void UiTree::Draw(Painter& painter)
{
    for (const Item& item : items)
        DrawItem(painter, item);
    // Leaves no clip or mask behind for what is drawn into the same list afterwards.
    painter.list.clip = painter.list.Whole();
    painter.list.mask = DrawList::NO_MASK;
}

void UiTree::DrawItem(Painter& painter, const Item& item)
{
    if (item.state.clip.IsEmpty())
        return;
    if (camera)
        TellBeforeDraw(item.graphic->Host(), *camera);
    SetUp(painter, item);
    painter.opacity = item.state.opacity * item.graphic->FadedAlpha();
    if (item.graphic->material && item.graphic->material->rimColor.a > 0)
        Try([&] { DrawRim(painter, *item.graphic); });
    // Set after the rim, which leaves the additive effect on.
    painter.effect = item.graphic->material ? item.graphic->material->effect : Effect::None;
    Try([&] { item.graphic->Draw(painter); });
}

void UiTree::SetUp(Painter& painter, const Item& item)
{
    // The mask goes first: drawing its shape sets the clip and matrix for that shape, and the
    // lines below then put in the item's own.
    painter.list.mask = PrepareMask(painter, item.state.mask);
    painter.list.clip = item.state.clip;
    painter.toPixels = item.state.toPixels;
}

int UiTree::PrepareMask(Painter& painter, int number)
{
    if (number == NONE)
        return DrawList::NO_MASK;
    MaskItem& mask = masks[number];
    // Recorded once and shared by the graphics under it. Its number belongs to the painter's list
    // at that time, so a tree is to be drawn into one list.
    if (mask.inDrawList == NONE) {
        // Calls PrepareMask in turn for the outer mask, so that one is finished before this one
        // begins.
        SetUp(painter, mask.shape);
        // Opacity and effect are reset because the shape is to cut fully, however faded its object
        // is; DrawItem sets both again after SetUp.
        painter.opacity = 1;
        painter.effect = Effect::None;
        painter.list.BeginMask(mask.inverted);
        Try([&] { mask.shape.graphic->Draw(painter); });
        painter.list.EndMask();
        mask.inDrawList = painter.list.mask;
    }
    return mask.inDrawList;
}

void UiTree::FindTouched(Vec2 pixel, std::vector<Object*>& touched) const
{
    for (const auto& [graphic, state] : items) {
        Object& object = graphic->Host();
        const Rect rect = object.LocalRect();
        const Rect reach = Rect::Between(rect.Min() - graphic->touchMargin, rect.Max() + graphic->touchMargin);
        const std::optional<Vec2> point =
            Contains(state.clip, pixel) ? PointOnPlane(state.toPixels, pixel) : std::nullopt;
        // Graphics of one object stand next to each other in the list, so comparing with the last
        // entry is enough to name the object once.
        if (point && reach.Contains(*point) && (touched.empty() || touched.back() != &object))
            touched.push_back(&object);
    }
}

} // namespace engine
