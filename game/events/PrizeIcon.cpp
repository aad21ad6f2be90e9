/*
 * Shows a reward's icon and opens its details on a tap. Set must come first: it stores the reward
 * and finds the manager, without which CoClickIcon does nothing.
 */
#include "game/events/PrizeIcon.h"

#include "engine/scene/World.h"
#include "game/present/RewardDetail.h"
#include "game/present/RewardIcon.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/MainPoolManager.h"

namespace game {

REGISTER(PrizeIcon)

void PrizeIcon::Set(KindParam::Category newCategory, int id)
{
    category = newCategory;
    masterId = id;
    if (!mainManager)
        mainManager = World::Get().Find<MainManager>();
    icon->UpdateIcon(*mainManager->poolManager, category, masterId);
}

Task PrizeIcon::CoClickIcon()
{
    if (mainManager)
        co_await CoOpenRewardDetail(mainManager, category, masterId);
}

} // namespace game
