/*
 * Hangs the badge on another object and writes the multiplier into its text.
 */
#include "game/ui/widgets/PointPercentObject.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"

namespace game {

REGISTER(PointPercentObject)

namespace {

constexpr float X_10 = 10;
constexpr auto FORMAT_PERCENT = "{0:f1}<size=18px> 倍</size>";

} // namespace

void PointPercentObject::Init(Object& root)
{
    Object& badge = Host();
    badge.SetParent(&root);
    badge.anchorMin = badge.anchorMax = {0, 1};
    badge.pivot = badge.anchoredPosition = {};
}

void PointPercentObject::Set(float percent)
{
    // 1.29 becomes 12 and then 1.2, where formatting alone could round it up.
    const float value = std::floor(percent * X_10) / X_10;
    // Tests the cut value: 1.05 is cut to 1 and hides the badge.
    Host().SetActive(value > 1);
    point->text = Format(FORMAT_PERCENT, value);
}

} // namespace game
