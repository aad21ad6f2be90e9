/*
 * Sizes and places the children of layout objects. Enabled layouts register in LiveLayouts, which
 * applies them in the world's layout phase, outer before inner; LayOutNow does the same at once
 * for one tree. Apply first fits the host to its content, unless a layout above has sized it, then
 * lets Arrange place the children. Sizes are asked for from the inside out through WantedSize and
 * the Preferred methods, widths before heights, because the height of a wrapping text depends on
 * its width.
 */
#include "engine/layout/Layout.h"

#include "engine/base/Service.h"
#include "engine/scene/World.h"

namespace engine {

REGISTER(LayoutItem)
REGISTER(FitText)
REGISTER(Row)
REGISTER(Column)
REGISTER(Grid)

namespace {

// Indices into a Vec2, and also the direction of a Stack, where 1 - axis is the other one.
constexpr int X = 0, Y = 1;

int DepthOf(const Object& object)
{
    return object.Parent() ? DepthOf(*object.Parent()) + 1 : 0;
}

struct LiveLayouts {
    LiveLayouts()
    {
        World::Get().AddSystem(World::Phase::Layout, [this] { ApplyAll(); });
    }

    // Outer ones first, since they give the inner ones their size.
    void ApplyAll()
    {
        std::vector<std::pair<int, Layout*>> ordered;
        for (Layout* layout : all)
            ordered.emplace_back(DepthOf(layout->Host()), layout);
        // Equal depths are ordered by pointer, which is harmless: objects of equal depth never
        // enclose one another.
        std::ranges::sort(ordered);
        for (const auto& [depth, layout] : ordered)
            Try([&] { layout->Apply(); });
    }

    std::unordered_set<Layout*> all;
};

// With differing anchors the size follows the parent, and `size` is only what is added to that.
bool IsStretched(const Object& object, int axis)
{
    return object.anchorMin[axis] != object.anchorMax[axis];
}

// Only the given axis counts, so a child stretched across the line still takes part.
bool IsLaidOut(const Object& child, int axis)
{
    const LayoutItem* item = child.Find<LayoutItem>();
    return child.IsActive() && !IsStretched(child, axis) && !(item && item->ignored);
}

// `width` is what the child has been given, for the height of a text that wraps.
float WantedSize(Object& child, int axis, float width)
{
    // The first that answers wins: the item's own size, then a layout that fits this axis, then
    // the text, then the present size. The minimum applies to each of them: a text 55 wide with
    // minWidth 80 gets 80. A text that wraps or shrinks isn't asked for its width, since it adapts
    // to the one it gets.
    const LayoutItem* item = child.Find<LayoutItem>();
    Layout* layout = child.Find<Layout>();
    Text* text = child.Find<Text>();
    Measurable* measurable = layout && (axis == X ? layout->fitWidth : layout->fitHeight) ? layout : nullptr;
    if (!measurable && text && !(axis == X && (text->wrap || text->shrink)))
        measurable = text;

    float wanted = item ? Vec2(item->width, item->height)[axis] : -1;
    if (wanted < 0 && measurable)
        wanted = axis == X ? measurable->PreferredWidth() : measurable->PreferredHeight(width);
    if (wanted < 0)
        wanted = child.MeasuredSize()[axis];
    return std::max(wanted, item ? Vec2(item->minWidth, item->minHeight)[axis] : 0);
}

// Along an axis on which it is stretched the child stays as it is.
void Place(Object& child, const Rect& rect)
{
    Vec3 position = child.LocalPosition();
    for (const int axis : {X, Y}) {
        if (IsStretched(child, axis))
            continue;
        child.size[axis] = rect.Size()[axis];
        // The position is that of the pivot: from 100 to 300 with pivot 0.5 it is 200.
        position[axis] = rect.Min()[axis] + rect.Size()[axis] * child.pivot[axis];
    }
    child.SetLocalPosition(position);
}

// Whether a layout above has already given the object its size.
bool IsSizedByParent(const Object& object)
{
    // FitText is left out because it places no children. The axis must match the one by which Row,
    // Column and Grid choose theirs, or a child would be sized twice or not at all.
    const Layout* outer = object.Parent() ? object.Parent()->Find<Layout>() : nullptr;
    return outer && outer->IsEnabled() && !dynamic_cast<const FitText*>(outer)
        && IsLaidOut(object, dynamic_cast<const Row*>(outer) ? X : Y);
}

void LayOutBelow(Object& object)
{
    if (Layout* layout = object.Find<Layout>(); layout && layout->IsEnabled())
        layout->Apply();
    for (Object* child : object.Children()) {
        if (child->IsActive())
            LayOutBelow(*child);
    }
}

} // namespace

void LayOutNow(Object& root)
{
    // If the parent sizes the root, starting at the root would use a size that may be out of date.
    LayOutBelow(IsSizedByParent(root) ? *root.Parent() : root);
}

void Layout::Apply()
{
    Object& host = Host();
    if ((fitWidth || fitHeight) && !IsSizedByParent(host)) {
        // Width before height, which is measured for the new width.
        if (fitWidth)
            host.SetWidth(WantedSize(host, X, 0));
        if (fitHeight)
            host.SetHeight(WantedSize(host, Y, host.Width()));
    }
    // Read after the fitting, which may have changed it. Y points up, so the bottom padding goes
    // to the minimum and the top padding to the maximum.
    const Rect rect = host.LocalRect();
    Arrange(Rect::Between(rect.Min() + Vec2(padding[0], padding[3]), rect.Max() - Vec2(padding[2], padding[1])));
}

void Layout::OnEnable()
{
    Service<LiveLayouts>().all.insert(this);
}

void Layout::OnDisable()
{
    Service<LiveLayouts>().all.erase(this);
}

float FitText::PreferredWidth()
{
    return At<Text>().PreferredWidth() + PaddingSize().x;
}

float FitText::PreferredHeight(float width)
{
    return At<Text>().PreferredHeight(width) + PaddingSize().y;
}

struct Stack::Cell {
    Object* object;
    Vec2 size;
    float grow;
};

Stack::Stack(int axis) : axis(axis) {}

Row::Row() : Stack(X) {}

Column::Column() : Stack(Y)
{
    align = Align::Top;
}

// Without a `width` only the widths are measured.
std::vector<Stack::Cell> Stack::Measure(std::optional<float> width) const
{
    // First all widths, then all heights. In a row, Grow comes between the two, so that texts are
    // measured at the width they end up with.
    std::vector<Cell> cells;
    for (Object* child : Host().Children()) {
        if (!IsLaidOut(*child, axis))
            continue;
        const LayoutItem* item = child->Find<LayoutItem>();
        Cell& cell = cells.emplace_back(Cell{child, {}, item ? item->grow : 0});
        // Reached only in a column. Anchors refer to the whole parent, so the padding is added
        // back: 472 + 48 is 520, and a size of -40 with anchors 0 and 1 gives 480.
        if (width && IsStretched(*child, X))
            cell.size.x = child->size.x + (*width + PaddingSize().x) * (child->anchorMax.x - child->anchorMin.x);
        else if (width && axis == Y && stretch)
            cell.size.x = *width;
        else
            cell.size.x = axis == X && cell.grow > 0 ? item->minWidth : WantedSize(*child, X, 0);
    }
    if (!width)
        return cells;
    if (axis == X)
        Grow(cells, *width);
    for (Cell& cell : cells) {
        // A growing child starts from its minimum and gets the rest in Arrange. A column that fits
        // its height has no rest to share, so there the child counts in full.
        const bool grows = axis == Y && cell.grow > 0 && !fitHeight;
        cell.size.y = grows ? cell.object->At<LayoutItem>().minHeight : WantedSize(*cell.object, Y, cell.size.x);
    }
    return cells;
}

Vec2 Stack::Extent(const std::vector<Cell>& cells) const
{
    const int across = 1 - axis;
    Vec2 extent;
    for (const Cell& cell : cells) {
        // Spacing goes between cells only: three of 50 with spacing 12 make 174. A child stretched
        // across takes its breadth from the parent and so has no say in it.
        extent[axis] += cell.size[axis] + (&cell == cells.data() ? 0 : spacing);
        if (!IsStretched(*cell.object, across))
            extent[across] = std::max(extent[across], cell.size[across]);
    }
    return extent;
}

void Stack::Grow(std::vector<Cell>& cells, float length) const
{
    // Never negative, so cells don't shrink when room is short. With length 300, an extent of 180
    // and grows of 1 and 2, the spare 120 is split into 40 and 80.
    const float spare = std::max(length - Extent(cells)[axis], 0.0f);
    float shares = 0;
    for (const Cell& cell : cells)
        shares += cell.grow;
    for (Cell& cell : cells)
        cell.size[axis] += cell.grow > 0 ? spare * cell.grow / shares : 0;
}

float Stack::PreferredWidth()
{
    return Extent(Measure(std::nullopt)).x + PaddingSize().x;
}

float Stack::PreferredHeight(float width)
{
    // The width comes in with the padding, but Measure wants it without.
    return Extent(Measure(width - PaddingSize().x)).y + PaddingSize().y;
}

void Stack::Arrange(const Rect& area)
{
    std::vector<Cell> cells = Measure(area.width);
    // A row has already grown within Measure; doing it again would be needless.
    if (axis == Y)
        Grow(cells, area.height);
    const Vec2 shares = SharesOf(align), extent = Extent(cells);
    const Vec2 origin = area.Min() + (area.Size() - extent) * shares;
    float along = 0;
    for (Cell& cell : cells) {
        if (stretch && axis == X)
            cell.size.y = area.height;
        Vec2 min = area.Min() + (area.Size() - cell.size) * shares;
        // Columns fill downwards while Y points up: with origin 0, extent 100, spacing 10 and
        // heights 40 and 50, the cells start at 60 and 0.
        min[axis] = axis == X ? origin.x + along : origin.y + extent.y - along - cell.size.y;
        Place(*cell.object, Rect::Between(min, min + cell.size));
        along += cell.size[axis] + spacing;
    }
}

std::vector<Object*> Grid::Cells() const
{
    std::vector<Object*> cells = Host().Children();
    // Asks for Y alone, as IsSizedByParent does for a grid.
    std::erase_if(cells, [](const Object* child) { return !IsLaidOut(*child, Y); });
    return cells;
}

Vec2 Grid::Extent() const
{
    // Rows round up: 7 cells in 3 columns take (7 + 2) / 3 = 3. The width counts all columns, even
    // unfilled ones. Without cells the height would be minus one spacing, hence the limit at 0.
    const int64_t across = std::max(columns, 1), rows = (std::ssize(Cells()) + across - 1) / across;
    return glm::max(Vec2(across, rows) * (cell + spacing) - spacing, Vec2(0));
}

float Grid::PreferredWidth()
{
    return Extent().x + PaddingSize().x;
}

float Grid::PreferredHeight(float)
{
    return Extent().y + PaddingSize().y;
}

void Grid::Arrange(const Rect& area)
{
    const Vec2 extent = Extent();
    // The lower corner of the top left cell, from which rows go down.
    const Vec2 first = area.Min() + (area.Size() - extent) * SharesOf(align) + Vec2(0, extent.y - cell.y);
    const int across = std::max(columns, 1);
    const std::vector<Object*> cells = Cells();
    for (int index = 0; index < std::ssize(cells); ++index) {
        const int column = index % across;
        // How many cells this row has. With 7 cells in 3 columns, index 6 gives min(3, 7 - 6 + 0)
        // = 1, and centering moves it (3 - 1) / 2 = 1 column inwards.
        const int inRow = std::min(across, int(cells.size()) - index + column);
        const float inwards = centered ? float(across - inRow) / 2 : 0;
        const Vec2 min = first + Vec2(column + inwards, -(index / across)) * (cell + spacing);
        Place(*cells[index], Rect::Between(min, min + cell));
    }
}

} // namespace engine
