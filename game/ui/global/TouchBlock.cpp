/*
 * Keeps one blocking object active from two sources, a plain switch and a list of holds. Changes
 * to either end in Apply, which works out the object's state from both.
 */
#include "game/ui/global/TouchBlock.h"

#include "engine/scene/Object.h"
#include "game/ui/global/GlobalUI.h"

namespace game {

REGISTER(TouchBlock)

void TouchBlock::Set(bool isBlock)
{
    isOn = isBlock;
    Apply();
}

bool TouchBlock::Get() const
{
    return obj->IsActive();
}

void TouchBlock::PauseHolds(bool isPaused)
{
    arePaused = isPaused;
    Apply();
}

void TouchBlock::Apply()
{
    // A pause suspends the holds but not the switch: with isOn set, the object stays active.
    SetActive(obj, isOn || (!arePaused && !holds.empty()));
}

TouchHold::TouchHold() : TouchHold(*GlobalUI::Get().touchBlock) {}

TouchHold::TouchHold(TouchBlock& block) : block(block)
{
    block.holds.push_back(this);
    block.Apply();
}

TouchHold::~TouchHold()
{
    // A hold that EndOthers has already dropped erases nothing here.
    if (block && std::erase(block->holds, this))
        block->Apply();
}

void TouchHold::EndOthers() const
{
    std::erase_if(block->holds, [this](const TouchHold* hold) { return hold != this; });
    block->Apply();
}

void BlockTouches(bool isBlock)
{
    GlobalUI::Get().touchBlock->Set(isBlock);
}

bool AreTouchesBlocked()
{
    return GlobalUI::Get().touchBlock->Get();
}

void LetTouchesIn()
{
    TouchHold().EndOthers();
    BlockTouches(false);
}

} // namespace game
