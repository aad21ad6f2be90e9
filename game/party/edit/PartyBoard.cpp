/*
 * Lets a unit be carried from slot to slot and redraws the party through the virtual PartyUpdate.
 * A press sets draggedSlot, which marks a running drag; the drag action then keeps targetSlot
 * current, and OnLateUpdate follows the first touch until Drop ends the drag. SetOpenOtherWindow
 * locks out drags and swipes, both for a drag and for a window of another class.
 */
#include "game/party/edit/PartyBoard.h"

#include "engine/input/Input.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(PartyBoard)

void PartyBoard::InitBoard(MainManager& manager, int partyCount)
{
    InitPager(manager, partyCount);
    dragAction->Init([this](Object* target) { CallbackDragAction(target); });
}

void PartyBoard::Remove(int slot)
{
    Party::Slots ids = Ids();
    ids.at(slot) = 0;
    PartyUpdate(ids);
}

void PartyBoard::OnClickSlot(int slot)
{
    if (IsInGesture())
        return;
    if (Ids().at(slot) != 0) {
        onClickSlot(slot);
    } else {
        PlaySound("OK2");
        OnClickEmptySlot(slot);
    }
}

void PartyBoard::SetFocus(int slot)
{
    for (int each = 0; each < std::ssize(nodes); ++each)
        nodes[each]->SetFocus(each == slot);
    nodes.at(slot)->Host().MoveToFront();
    SetBg(slot == Party::SUMMON_SLOT ? *transSummon : *transUnit);
}

void PartyBoard::SetBg(Object& panel)
{
    // The order matters: the backdrop rises first and the panel after it, so the panel ends up on
    // top and stays visible.
    Show(backdrop);
    backdrop->MoveToFront();
    panel.MoveToFront();
}

void PartyBoard::SetOpenOtherWindow(bool isOpen)
{
    isImpossible = isOpen;
    ChangeSwipeActionFlag(!isOpen);
    if (isOpen)
        return;
    Hide(backdrop);
    for (const Ref<PartyEditNode>& node : nodes)
        node->SetFocus(false);
}

void PartyBoard::OnPressUnit(int slot)
{
    // With several fingers down, the first would not be the one that holds the unit.
    if (isImpossible || IsInGesture() || Ids().at(slot) == 0 || Input::Touches().size() != 1)
        return;
    PlaySound("OK2");
    draggedSlot = slot;
    targetSlot.reset();
    SetOpenOtherWindow(true);
    SetBg(*transUnit);
    nodes[slot]->Lift();
}

void PartyBoard::CallbackDragAction(const Object* target)
{
    if (!draggedSlot)
        return;
    // Cleared on every call, so a finger that has left all slots has no target. The loop ends
    // before the summon slot, which therefore can't receive a unit.
    targetSlot.reset();
    for (int slot = 0; slot < Party::UNIT_SLOTS; ++slot) {
        const bool isTarget = target == &nodes[slot]->Host();
        nodes[slot]->SetTargeted(isTarget);
        if (isTarget)
            targetSlot = slot;
    }
}

void PartyBoard::OnLateUpdate()
{
    if (!draggedSlot)
        return;
    const std::vector<Touch>& touches = Input::Touches();
    // A touch that is gone or cancelled puts the unit back; only a regular end over a slot swaps.
    if (touches.empty() || touches.front().phase == TouchPhase::Cancelled)
        Drop(std::nullopt);
    else if (touches.front().phase == TouchPhase::Ended)
        Drop(targetSlot);
    else if (touches.front().phase == TouchPhase::Moved)
        nodes[*draggedSlot]->Follow(touches.front().position);
}

void PartyBoard::OnPause(bool paused)
{
    if (paused && draggedSlot)
        Drop(pauseSwaps ? targetSlot : std::nullopt);
}

void PartyBoard::Drop(std::optional<int> target)
{
    // Has to run while draggedSlot is still set, or it would return at once. No host equals null,
    // so it puts out the halos.
    CallbackDragAction(nullptr);
    // Without a target the unit goes back to its own slot, and the swap below changes nothing.
    const int from = *std::exchange(draggedSlot, std::nullopt), to = target.value_or(from);
    // Both places are read before anything is redrawn. Carried from slot 1 to 3, the unit then
    // glides from the finger into 3, while the one from 3 glides into 1.
    const Vec3 carried = nodes[from]->IconPosition(), displaced = nodes[to]->IconPosition();
    Party::Slots ids = Ids();
    std::swap(ids[from], ids[to]);
    PartyUpdate(ids);
    nodes[from]->SettleFrom(displaced);
    nodes[to]->SettleFrom(carried);
    SetOpenOtherWindow(false);
}

} // namespace game
