#include "game/ui/global/TouchBlock.h"

#include "engine/scene/Object.h"
#include "game/ui/global/GlobalUI.h"

namespace game {

REGISTER(TouchBlock)

void TouchBlock::Set(bool isBlock)
{
    obj->SetActive(isBlock);
}

bool TouchBlock::Get() const
{
    return obj->IsActive();
}

void BlockTouches(bool isBlock)
{
    GlobalUI::Get().touchBlock->Set(isBlock);
}

bool AreTouchesBlocked()
{
    return GlobalUI::Get().touchBlock->Get();
}

} // namespace game
