/*
 * Gathers the box attributes of one or more elements into an x and a y axis, and turns those into
 * anchors, position and size. BeginElement comes before the attributes of each element, Set takes
 * them one by one, and ApplyTo writes the result into a Placement. What a later element says about
 * the place on an axis replaces all that earlier ones said, while a size lasts until another is
 * set.
 */
#include "engine/scene/BoxAttributes.h"

#include "engine/base/ValueType.h"

namespace engine {
namespace {

template <class T>
bool Parse(T& value, std::string_view text)
{
    return ParseValue(&value, ValueTypeOf<T>(), text);
}

} // namespace

BoxAttributes::Axis& BoxAttributes::Axis::Placing()
{
    // Only the first placing attribute of an element clears the axis. Without that, an earlier
    // left and right would outdo a new x in ApplyTo.
    if (!placedByThisElement)
        *this = {.size = size, .placedByThisElement = true};
    return *this;
}

void BoxAttributes::BeginElement()
{
    for (Axis& axis : axes)
        axis.placedByThisElement = false;
}

bool BoxAttributes::IsBoxAttribute(std::string_view name)
{
    // Spelled out, as the compiler then knows each name's length. Every attribute of every template is asked.
    return name == "x" || name == "y" || name == "w" || name == "h" || name == "left" || name == "right"
        || name == "top" || name == "bottom" || name == "inset" || name == "anchor";
}

bool BoxAttributes::Set(std::string_view name, std::string_view value)
{
    auto& [x, y] = axes;
    if (name == "inset") { // left top right bottom, or one for all
        Vec4 inset;
        if (!Parse(inset, value))
            return false;
        // Both calls of Placing are over before the first value is assigned, so neither clears an
        // edge that was just set.
        std::tie(x.Placing().low, y.Placing().high, x.high, y.low) = std::tuple(inset[0], inset[1], inset[2], inset[3]);
        return true;
    }
    if (name == "anchor") { // a point, or the lower left and the upper right corner
        Vec2 point;
        Vec4 span;
        if (Parse(point, value))
            span = Vec4(point, point);
        else if (!Parse(span, value))
            return false;
        std::tie(x.Placing().anchorMin, y.Placing().anchorMin, x.anchorMax, y.anchorMax) =
            std::tuple(span[0], span[1], span[2], span[3]);
        return true;
    }

    // A name that IsBoxAttribute doesn't know would be taken for top, so that has to be asked
    // first.
    Axis& axis = name == "x" || name == "w" || name == "left" || name == "right" ? x : y;
    // A size doesn't call Placing: alone, it leaves an earlier element's placement in force.
    if (name == "w" || name == "h")
        return Parse(axis.size.emplace(), value);
    axis.Placing();
    if (name == "x" || name == "y")
        return Parse(axis.position.emplace(), value);
    return Parse((name == "left" || name == "bottom" ? axis.low : axis.high).emplace(), value);
}

bool BoxAttributes::LacksSize() const
{
    return std::ranges::any_of(axes, [](const Axis& axis) { return !axis.size && !(axis.low && axis.high); });
}

void BoxAttributes::ApplyTo(Placement& placement, Vec2 naturalSize) const
{
    for (int i = 0; i < 2; ++i) {
        const Axis& axis = axes[i];
        // Read and not written here, so the pivot must be set before.
        const float pivot = placement.pivot[i];
        float size = axis.size.value_or(axis.anchorMin == axis.anchorMax ? naturalSize[i] : 0);
        Vec2 anchors(axis.anchorMin, axis.anchorMax);
        float position = axis.position.value_or(0);
        // Both edges overrule size, position and anchor. With left 10, right 30 and a pivot of
        // 0.5, the size is -40, which the edges take off the full span, and the position is 10 +
        // 0.5 * -40 = -10.
        if (axis.low && axis.high) {
            anchors = {0, 1};
            size = -(*axis.low + *axis.high);
            position = *axis.low + pivot * size;
        } else if (axis.low) {
            anchors = {0, 0};
            position = *axis.low + pivot * size;
        } else if (axis.high) {
            anchors = {1, 1};
            // With right 10, a size of 100 and a pivot of 0.5 this is -10 - 50 = -60.
            position = -*axis.high - (1 - pivot) * size;
        }
        placement.anchorMin[i] = anchors[0];
        placement.anchorMax[i] = anchors[1];
        placement.anchoredPosition[i] = position;
        placement.size[i] = size;
    }
}

} // namespace engine
