// Layouts place the active children of their object, once a frame, after the late update.
//
//     <Column name="Body" w="520" padding="24" spacing="12" stretch="true" fitHeight="true"> … </Column>
//
// A text gets the room its words need and a fitting layout the room of its content; any other child keeps its size,
// unless a LayoutItem says otherwise. A child that is stretched along the line (a background) is left alone.
#pragma once

#include "engine/layout/Measurable.h"
#include "engine/scene/Component.h"
#include "engine/ui/Text.h"

namespace engine {

// Lays out the tree at once, hidden or not, so that its sizes can be read.
void LayOutNow(Object& root);

// What a layout is to know of the child that bears this. A size below 0 is not given.
class LayoutItem final : public Component {
public:
    bool ignored = false;
    float minWidth = 0, minHeight = 0;
    float width = -1, height = -1;
    float grow = 0; // its share of the room left over along the line

    DESCRIBE(LayoutItem, (Component), ignored, minWidth, minHeight, width, height, grow)
};

class Layout : public Component, public Measurable {
public:
    void Apply();

    Vec4 padding; // left, top, right, bottom
    bool fitWidth = false, fitHeight = false; // the object takes the size of its content

    DESCRIBE(Layout, (Component), padding, fitWidth, fitHeight)

protected:
    // `area` is the object's rectangle within the padding.
    virtual void Arrange(const Rect& area) = 0;
    Vec2 PaddingSize() const { return {padding[0] + padding[2], padding[1] + padding[3]}; }

    void OnEnable() override;
    void OnDisable() override;
};

// Gives its object the size of the text on it.
class FitText final : public Layout {
public:
    float PreferredWidth() override;
    float PreferredHeight(float width) override;

private:
    void Arrange(const Rect&) override {}

    DESCRIBE(FitText, (Layout))
};

class Stack : public Layout {
public:
    float PreferredWidth() override;
    float PreferredHeight(float width) override;

    float spacing = 0;
    Align align = Align::Center;
    bool stretch = false; // the children take the whole breadth

    DESCRIBE(Stack, (Layout), spacing, align, stretch)

protected:
    explicit Stack(int axis);

private:
    struct Cell;

    std::vector<Cell> Measure(std::optional<float> width) const;
    Vec2 Extent(const std::vector<Cell>& cells) const;
    void Grow(std::vector<Cell>& cells, float length) const;
    void Arrange(const Rect& area) override;

    int axis;
};

// From left to right.
class Row final : public Stack {
public:
    Row();
    DESCRIBE(Row, (Stack))
};

// From the top down.
class Column final : public Stack {
public:
    Column();
    DESCRIBE(Column, (Stack))
};

// Equal cells, row by row.
class Grid final : public Layout {
public:
    float PreferredWidth() override;
    float PreferredHeight(float width) override;

    int columns = 1;
    Vec2 cell{100}, spacing;
    Align align = Align::Top;
    bool centered = false; // a row that isn't full stands in the middle

private:
    std::vector<Object*> Cells() const;
    Vec2 Extent() const;
    void Arrange(const Rect& area) override;

    DESCRIBE(Grid, (Layout), columns, cell, spacing, align, centered)
};

} // namespace engine
