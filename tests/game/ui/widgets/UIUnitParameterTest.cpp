/*
 * Drives a parameter panel with stock units and plain values, then reads its labels back by path.
 * The base fixture must start first, since the panel is spawned under the UI it provides and Init
 * has to run before any setter. Each test then calls one of the panel's setters and compares text
 * or colour.
 */
#include "game/ui/widgets/UIUnitParameter.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "tests/support/Game.h"

namespace game {
namespace {

class UIUnitParameterTest : public Game {
public:
    Text& TextAt(const char* path) const { return panel->At<Text>(path); }

    Ref<UIUnitParameter> panel;

protected:
    void Start() override
    {
        Game::Start();
        panel = &Spawn<UIUnitParameter>(UIUnitParameter::SHARED.path, &Ui());
        panel->Init();
    }
};

TEST_F(UIUnitParameterTest, ShowsWhatEquipmentAddsAndSkipsWhatIsNotOwned)
{
    StockUnitInfo& unit = *Model().stockUnitInfoList[0];
    Model().AddStockAccessory({.uniqueId = 900, .masterId = 10});
    unit.accessoryUid = 900;
    // Accessory 900 is in stock and weapon 901 is not, so the panel has to add up the first and
    // merely log a warning that names the second.
    unit.weaponUid = 901;
    std::string warnings;
    const Log::Listener listener([&](const Log::Entry& entry) { warnings += entry.text; });
    panel->PresetStockUnit(unit);

    EXPECT_EQ(TextAt("Hp/Plus").text, "(+40)");
    EXPECT_EQ(TextAt("Attack/Plus").text, "(+0)");
    EXPECT_THAT(warnings, testing::HasSubstr("901"));

    panel->SetNoneParam();
    EXPECT_EQ(TextAt("Hp/Value").text + TextAt("Hp/Plus").text + TextAt("Hp/Evol").text, "-");
}

TEST_F(UIUnitParameterTest, TheExtrasTakeTurnsAndKeepTheirOpacityWhenRewritten)
{
    const auto opacities = [&] {
        // Alpha times 4, rounded, gives 4 for opaque and 0 for clear, which absorbs small errors
        // of frame timing.
        return std::pair(RoundToInt(TextAt("Speed/Plus").color.a * 4), RoundToInt(TextAt("Speed/Evol").color.a * 4));
    };
    for (const auto& expected : {std::pair{4, 0}, {0, 0}, {0, 4}, {0, 0}, {4, 0}}) {
        // The samples lie a second apart: plus, nothing, evol, nothing, plus again. The text is
        // rewritten before each one, so a setter that reset the alpha would break the sequence.
        StepSeconds(1);
        panel->SetPlusSpeed(-3, UIUnitParameter::TextType::Minus);
        EXPECT_EQ(opacities(), expected);
    }
    EXPECT_EQ(TextAt("Speed/Plus").text, "(-3)");
}

TEST_F(UIUnitParameterTest, TheLevelAndItsCapHaveColoursOfTheirOwn)
{
    panel->SetLv(40, UIUnitParameter::TextType::Normal, 60, UIUnitParameter::TextType::Plus);
    EXPECT_EQ(TextAt("LvText").text, "<color=#ffffffff>40</color>/<color=#00ff03ff>60</color>");
}

} // namespace
} // namespace game
