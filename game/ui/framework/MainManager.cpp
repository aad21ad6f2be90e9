/*
 * Sets the Main scene going: when the hub starts, `CoInit` runs as a task that leads to the
 * tutorial, a battle to resume or the first page.
 */
#include "game/ui/framework/MainManager.h"

#include "engine/scene/Object.h"
#include "game/assets/ImageInfo3dManager.h"
#include "game/assets/ImageInfoManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/MainPoolManager.h"
#include "game/ui/sorting/SortWindowManager.h"

namespace game {

REGISTER(MainManager)

void MainManager::OnStart()
{
    Run(main->CoInit());
}

} // namespace game
