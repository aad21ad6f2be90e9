/*
 * Plays a battle through the screen: positions are computed from live objects, turned into
 * touches, and followed by enough frames for the battle to notice them. A chain is drawn with
 * DrawChain, may go on with SlideTo, and ends with LiftFinger; ReadyChain supplies slots that fit.
 */
#include "tests/support/Fighting.h"

#include "engine/graphics/Camera.h"
#include "engine/hits/HitBox.h"
#include "engine/input/Input.h"
#include "engine/ui/ScreenPoints.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "tests/support/BattleScene.h"

namespace game {
namespace {

Vec2 MiddleOf(int slot)
{
    return LocalToScreen(DeckIcon(slot), {});
}

} // namespace

bool FightOnAuto(Stage& stage, double seconds)
{
    const auto findBattle = BattleScene::FindBattle;
    // Both settings come from the save and may already be on, so each button is tapped only if its
    // setting is off.
    if (!stage.StepUntil([&] { return findBattle() && findBattle()->mainLoop; }))
        return false;
    if (!Share::Get().save.config.skillAuto)
        stage.TapText("オート");
    if (!Share::Get().save.config.speedUp && !BattleUtils::IsCoop())
        stage.TapText("倍速");
    // The battle may vanish in any frame, so its absence is tested before the continue window is
    // looked at.
    stage.StepUntil([&] { return !findBattle() || findBattle()->defeated->battleContinueWindow->IsShow(); }, seconds);
    return !findBattle();
}

Object& DeckIcon(int slot)
{
    return BattleScene::Unit(slot).info->Host();
}

// Needs at least one slot. For {2, 0, 4} the finger is held on 2 for slightly longer than
// PRESS_TIME, then moves to 0 and to 4.
void DrawChain(Stage& stage, const std::vector<int>& slots)
{
    Input::Press(0, MiddleOf(slots.front()));
    stage.StepSeconds(BattleTouchObj::PRESS_TIME + 0.1);
    for (const int slot : std::span(slots).subspan(1))
        SlideTo(stage, slot);
}

void SlideTo(Stage& stage, int slot)
{
    Input::Move(0, MiddleOf(slot));
    stage.Step(3);
}

void LiftFinger(Stage& stage)
{
    // Released where it is, so that lifting adds no movement to the chain.
    Input::Release(0, Input::Position());
    stage.Step();
}

std::vector<int> ReadyChain()
{
    const BattleFooter& footer = *BattleScene::Fight().footer;
    const BattleTouchObj& deck = *footer.unitDeck.touchObj;
    for (int slot = 0; slot < Tandem::PARTY_SLOTS; ++slot) {
        // The first slot that can start decides the answer; later ones aren't tried.
        if (footer.linkstock->CanStart(slot) && !BattleTouchObj::CheckCharaStop(BattleScene::Unit(slot)))
            return Tandem::FindChain(
                deck.PartyNow(), Tandem::PatternOf(*deck.linkDataArray[slot]), slot, Tandem::Fallen::Refused);
    }
    return {};
}

Vec2 FigureOf(const BattleCharaObj& actor)
{
    const HitBox& box = *actor.boxCollider;
    // The box's centre is in its host's coordinates, so it goes through the world before the
    // camera projects it.
    return BattleScene::Fight().Cameras().subCamera->WorldToScreen(box.Host().ToWorld(box.center));
}

} // namespace game
