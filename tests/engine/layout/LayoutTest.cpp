/*
 * Lays out small trees from XML and compares the resulting sizes, rectangles and scales, both
 * after the first pass and after a change. Rectangles count from the middle of the parent with y
 * upwards, so left and lower edges are negative.
 */
#include "engine/layout/Layout.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

using Layouts = Stage;

TEST_F(Layouts, AColumnGrowsWithItsTextAndLeavesTheBackgroundAlone)
{
    Object& column = SpawnXml(R"(<Column name="Column" w="200" padding="10" spacing="5" stretch="true" fitHeight="true">
        <Object name="Back" inset="0"/>
        <Text name="Text" size="30" wrap="true" text="あ"/>
        <Object name="Hidden" h="99" active="false"/>
        <Row name="Row" h="50" spacing="20">
            <Object name="Fixed" w="40" h="10"/><Object name="Rest" h="10"><LayoutItem grow="1"/></Object>
        </Row></Column>)");
    Step();
    // Padding, one line of text, spacing, the row and padding. Back and Hidden add neither height
    // nor spacing.
    EXPECT_EQ(column.Height(), 10 + 40 + 5 + 50 + 10);
    // The row is 200 - 2 * 10 = 180 wide. Fixed and the spacing take 60, which leaves 120 from -90
    // + 60 = -30.
    EXPECT_EQ(column.At("Rest").RectIn(column.At("Row")), (Rect{-30, -5, 120, 10}));

    column.At<Text>("Text").text = "あいうえおかきくけこ";
    LayOutNow(column);
    EXPECT_EQ(column.At("Back").Height(), 10 + 80 + 5 + 50 + 10);
}

TEST_F(Layouts, AGridFillsRowByRowFromTheTop)
{
    Object& grid = SpawnXml(R"(<Grid name="Grid" columns="2" cell="10 20" spacing="2" fitWidth="true" fitHeight="true">
        <Object name="Cell{i}" repeat="3"/></Grid>)");
    LayOutNow(grid);

    EXPECT_EQ(grid.MeasuredSize(), Vec2(22, 42));
    EXPECT_EQ(grid.At("Cell2").RectIn(grid), (Rect{-11, -21, 10, 20}));

    grid.At<Grid>().centered = true;
    LayOutNow(grid);
    // Cell1 stands in a full row and stays. Cell2 is alone in its row and moves by (22 - 10) / 2 =
    // 6, from -11 to -5.
    EXPECT_EQ(grid.At("Cell1").RectIn(grid), (Rect{1, 1, 10, 20}));
    EXPECT_EQ(grid.At("Cell2").RectIn(grid), (Rect{-5, -21, 10, 20}));
}

TEST_F(Layouts, WhatFitsItsParentKeepsItsShapeWhileTheRoomChanges)
{
    Object& room = SpawnXml(R"(<Object name="Room" w="300" h="400">
        <Object name="Stage" w="100" h="200"><FitParent/></Object></Object>)");
    Step();
    // The smaller ratio decides: 300 / 100 is 3, but 400 / 200 is 2.
    EXPECT_EQ(room.At("Stage").scale, Vec3(2));
    room.SetWidth(150);
    Step();
    EXPECT_EQ(room.At("Stage").scale, Vec3(1.5f));
}

} // namespace
} // namespace engine
