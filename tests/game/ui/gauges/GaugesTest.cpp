/*
 * Sets values on a plain bar, an animated gauge and two rows of icons, then reads back geometry,
 * fill and sprites. The plain bar is read straight after each call, while the animated gauge needs
 * game time to pass between setting and reading. Both rows are read through Icons, which turns the
 * visible sprites into words.
 */
#include "game/ui/gauges/Gauge.h"
#include "game/ui/gauges/GaugeGeneral.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

class Gauges : public Stage {
public:
    // For each icon on show, the last word of its sprite's name.
    static std::string Icons(const Component& row)
    {
        std::string words;
        // A name without a dash is taken whole, because npos + 1 wraps to 0.
        for (const Image* icon : row.Host().AllBelow<Image>(Hidden::Skipped))
            words += icon->sprite->name.substr(icon->sprite->name.rfind('-') + 1) + " ";
        return words;
    }
};

TEST_F(Gauges, ABarIsRedrawnForANewMaximum)
{
    Object& root = SpawnXml(R"(<Gauge name="Gauge" w="200" valueMax="100" direction="RightToLeft" rectGauge="Bar">
        <Object name="Bar" inset="0"/></Gauge>)");
    root.At<Gauge>().UpdateValue(150);
    EXPECT_EQ(root.At("Bar").Width(), 200);
    root.At<Gauge>().UpdateMaxValue(600);
    // The full 150 must survive although the bar stopped at 200 wide: 150/600 of 200 is 50, and a
    // strip of 50 at the right edge of a rect centred on 0 starts at 100 - 50 = 50.
    EXPECT_EQ(root.At("Bar").RectIn(root).x, 50);
}

TEST_F(Gauges, ALossLeavesALayerThatDrainsAfterOnePause)
{
    GaugeGeneral& gauge = Spawn<GaugeGeneral>("ui/GaugeGeneral", &Ui());
    const Image& bar = gauge.At<Image>("ImgCurrentValue");
    gauge.InitGaugeValue(200);
    Step();
    gauge.SetValue(100);
    StepSeconds(1);
    EXPECT_EQ(bar.Amount(), 0.5f);
    EXPECT_EQ(gauge.ImgDamage(), 1);

    StepUntil([&] { return gauge.ImgDamage() < 1; }, 0.5);
    // Arrives while the layer is already draining and takes more than the 100 left, yet the layer
    // has to end at exactly 0.
    gauge.SetAddingValue(-500);
    StepUntil([&] { return !gauge.IsPlayingAnime(); }, 1.2);
    EXPECT_EQ(gauge.ImgDamage(), 0);

    gauge.SetValue(900);
    Settle();
    EXPECT_EQ(gauge.CurrentValue(), 200);
    EXPECT_EQ(bar.Amount(), 1);

    gauge.SetValue(100); // healed again before anything has moved
    gauge.SetValue(200);
    StepUntil([&] { return !gauge.IsPlayingAnime(); }, 2);
}

TEST_F(Gauges, IconsCountWithinTheirLimit)
{
    auto& counter = SpawnXml(R"(<MultiIconAddCounter name="Counter" from="ui/IconCounter" maxIconNum="5"
        spriteAdd="ui/icon-orb"/>)",
        &Ui())
                        .At<MultiIconAddCounter>();
    counter.SetNumber(2);
    EXPECT_EQ(Icons(counter), "on on off off off ");
    // One on, two orbs, four in all, so one is off; the fifth icon is hidden and Icons skips it.
    counter.SetAddNumber(1, 2, 4);
    EXPECT_EQ(Icons(counter), "on orb orb off ");

    auto& dots = Spawn<MultiPageInfoIcon>("ui/PageDots", &Ui());
    dots.Init(5);
    dots.Init(3);
    // Here the number is an index from 0, so 1 lights the middle of three.
    dots.SetNumber(1);
    EXPECT_EQ(Icons(dots), "off on off ");
}

} // namespace
} // namespace game
