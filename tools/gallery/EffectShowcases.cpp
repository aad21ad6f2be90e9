// Numbers made of pictures, and the effects.
#include "engine/scene/Template.h"
#include "game/ui/effects/BlurManager.h"
#include "game/ui/effects/ParamGraph.h"
#include "game/ui/widgets/AdjustMyNumberScale.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/NumSprite.h"
#include "game/ui/widgets/NumberImages.h"
#include "game/ui/widgets/uGUILongPress.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

constexpr int LAST_DAY = 100;

void ShowDay(Object& root, int day)
{
    root.At<NumberImages>("Days").Set(day);
    root.At<NumSprite>("Rate").SetValue(day);
    // The cube makes the number gain digits quickly: day 64 gives 33,554,432 and day 100 gives
    // 128,000,000, which still fits an int.
    root.At<AdjustMyNumberScale>("Gold").Set(day * day * day * 128);

    // The product is taken before the remainder, so each value stays between 30 and 100. On day 64
    // a pace of 2 gives 128 % 71 = 57, and so 87.
    const auto grown = [day](int pace) { return float(30 + day * pace % 71); };
    root.At<ParamGraph>("Chart").Set(grown(2), grown(3), grown(5), grown(8), grown(9), grown(7));
}

void Blur(Object& root, BlurManager& manager)
{
    auto& veil = root.At<TextureImage>("Veil");
    // The blur is made from Sharp while it is still shown; Sharp is hidden only when the veil is
    // in its place.
    veil.texture = manager.SetBlur(root.At("Sharp"), {&root.At("Sheet")});
    Show(&veil);
    Hide(root.At("Sharp"));
}

// Only the visibility is turned back. The veil keeps its texture until the next Blur replaces it.
void Sharpen(Object& root)
{
    Hide(root.At("Veil"));
    Show(root.At("Sharp"));
}

const Showcase effects("Sample/Effects", [](Object& root) {
    constexpr int FIRST_DAY = 64;
    ShowDay(root, FIRST_DAY);
    // The day is read back from the Rate number, so no counter is kept: 64 leads to 65, and 100
    // leads back to 1.
    root.At<uGUILongPress>("Advance").onLongPress.Add(
        [&root] { ShowDay(root, root.At<NumSprite>("Rate").Value() % LAST_DAY + 1); });
    auto& manager = Spawn<BlurManager>("Prefab/BlurManager");
    root.At<ButtonEx>("Soften").onClick.Add([&root, &manager] { Blur(root, manager); });
    root.At<ButtonEx>("Veil").onClick.Add([&root] { Sharpen(root); });
});

} // namespace
} // namespace gallery
