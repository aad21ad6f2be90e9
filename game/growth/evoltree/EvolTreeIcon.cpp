/*
 * Draws an icon and the lines that leave it from the state of its node, and plays the animation of
 * an acquisition. Init copies the node and resets the look, and it has to come first because Copy
 * also finds the map that later steps use. UpdateIcon then follows the lines from icon to icon,
 * linking nodes and recolouring what it passes. The walk sets `isUpdate` and does not clear it, so
 * it must be false again before the next walk.
 */
#include "game/growth/evoltree/EvolTreeIcon.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/growth/evoltree/EvolTreeAtlasAccessor.h"
#include "game/growth/evoltree/MainEvolTreeMap.h"

#include <fmt/format.h>

namespace game::EvolTree {

namespace {

constexpr float KINDLING_SECONDS = 0.9f, SHINING_SECONDS = 1.1f;

} // namespace

REGISTER(EvolTreeIconLine)
REGISTER(EvolTreeFirstIcon)
REGISTER(EvolTreeIcon)

void EvolTreeIconLine::SetAcquireLine(LineColorId id, bool isParentAcquire)
{
    SetLineColor(isParentAcquire && icon->node.isAcquire ? LineColorId::YELLOW : id);
}

void EvolTreeIconLine::SetLineColor(LineColorId id)
{
    // The enum value is the index, so `colors` needs three entries in the order black, blue,
    // yellow.
    imageLine->color = colors.at(static_cast<size_t>(id));
    shine->SetActive(id == LineColorId::YELLOW);
}

void EvolTreeFirstIcon::Copy(const EvolTreeNode& nodeParam)
{
    node = nodeParam;
    map = Host().FindAbove<MainEvolTreeMap>();
    frame->sprite = map->accessor->GetSpriteByFrame(node.iconStatus);
    picture->sprite = map->accessor->GetSprite(node.iconStatus, node.abilityType);
    picture->SetEnabled(picture->sprite != nullptr);
}

void EvolTreeIcon::OnClickIconButton()
{
    if (map)
        map->OnClickIcon(node.index);
}

void EvolTreeIcon::Init(const EvolTreeNode& nodeParam, bool isAllAcquireEffect)
{
    using enum IconStatus;
    Copy(nodeParam);
    frameAlpha->sprite = frame->sprite;
    pictureAlpha->sprite = picture->sprite;
    pictureAlpha->SetEnabled(picture->sprite != nullptr);
    isDrawPlus = !isAllAcquireEffect;
    isEvolIconColorAnimation = true;
    const bool isStat = node.iconStatus == HP || node.iconStatus == ATTACK || node.iconStatus == AGI;
    const std::string_view name = ToName(node.iconStatus);
    // Stats carry their amount, such as +20 for a `minValue` of 20; other kinds show the bare
    // name.
    nameText->text = isStat ? fmt::format("{}+{}", name, node.minValue) : std::string(name);
    ChangeDrawIconNameFlag(!isAllAcquireEffect);
    SetSelect(false);
    Hide(acquireEffect);
    Hide(acquireImage);
    Tint(false);
}

void EvolTreeIcon::UpdateIcon(std::optional<EvolTreeParentNode> parentParam)
{
    // Done on every visit, before the test of `isUpdate`: an icon reached from both 1 and 2
    // records both parents, while its own lines are followed just once.
    node.AddParentParam(parentParam);
    node.CheckEnough(map->Unit());
    if (!std::exchange(isUpdate, true)) {
        for (const auto& line : iconLineArray) {
            line->SetAcquireLine(node.isAcquire ? LineColorId::BLUE : LineColorId::BLACK, node.isAcquire);
            line->icon->UpdateIcon(EvolTreeParentNode{node.index, node.isAcquire});
        }
    }
    // The icon that starts the walk has no `parentParam` and is not tinted as reachable, although
    // its node counts itself as an acquired parent.
    Tint(parentParam && node.isParentAcquire());
    ChangeDrawPlusFlag(isDrawPlus);
}

void EvolTreeIcon::Tint(bool isReachable)
{
    // Reach changes the colours only while the colour animation is on, but the overlay below
    // depends on reach alone.
    const bool beckons = isEvolIconColorAnimation && isReachable;
    frame->color = node.isAcquire ? Color::White() : beckons ? reachableColor : offColor;
    picture->color = node.isAcquire || beckons ? frame->color : offPictureColor;
    overlay->SetActive(isReachable && !node.isAcquire);
    starlight->SetActive(node.isAcquire);
}

void EvolTreeIcon::SetSelect(bool isSelect)
{
    selectLight->SetActive(isSelect);
}

void EvolTreeIcon::SetLineColor(LineColorId colorId)
{
    for (const auto& line : iconLineArray)
        line->SetAcquireLine(colorId, node.isAcquire);
}

void EvolTreeIcon::UpdateLine(LineColorId colorId, int childIndex)
{
    for (const auto& line : iconLineArray) {
        if (line->icon->node.index == childIndex)
            line->SetLineColor(colorId);
    }
}

void EvolTreeIcon::ChangeDrawIconNameFlag(bool flag)
{
    nameText->Host().SetActive(flag);
}

void EvolTreeIcon::ChangeDrawLineFlag(bool flag)
{
    for (const auto& line : iconLineArray)
        line->Host().SetActive(flag);
}

void EvolTreeIcon::ChangeDrawPlusFlag(bool flag)
{
    // Remembered because UpdateIcon applies it again once the links and `isEnough` are fresh.
    isDrawPlus = flag;
    acquireImage->SetActive(
        flag && map->ShowsCurrentMap() && !node.isAcquire && node.isParentAcquire() && node.isEnough);
}

void EvolTreeIcon::ChangeEvolIconColorAnimation(bool flag)
{
    isEvolIconColorAnimation = flag;
    Tint(flag && node.isParentAcquire());
}

void EvolTreeIcon::PlayAcquire()
{
    if (!node.isAcquire)
        acquiring = Run(CoAcquire());
}

// The node stays unacquired for the whole 2.0 seconds, 0.9 and then 1.1, and changes in
// FinishAcquire.
Task EvolTreeIcon::CoAcquire()
{
    frame->color = Color::White();
    picture->color = kindlingColor;
    Hide(overlay);
    Hide(acquireImage);
    Show(acquireEffect);
    co_await Seconds(KINDLING_SECONDS);
    picture->color = Color::White();
    Show(starlight);
    co_await Seconds(SHINING_SECONDS);
    FinishAcquire();
}

void EvolTreeIcon::SkipAcquire()
{
    if (!acquiring.IsRunning())
        return;
    // Stopped first, so the coroutine cannot go on to finish the icon a second time.
    acquiring.Stop();
    FinishAcquire();
}

void EvolTreeIcon::FinishAcquire()
{
    node.isAcquire = true;
    Hide(acquireEffect);
    // False will do: the node is acquired by now, so Tint gives it white and the starlight and
    // hides the overlay.
    Tint(false);
}

} // namespace game::EvolTree
