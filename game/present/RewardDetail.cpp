#include "game/present/RewardDetail.h"

#include "game/inventory/ItemDetailWindow.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/TouchBlock.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

using KindParam::Category;

Task CoOpenRewardDetail(Ref<MainManager> mainManager, Category category, int id)
{
    const TouchHold hold;
    MainManager& hub = *mainManager;
    if (category == Category::Unit) {
        (co_await UnitDetailWindow::CoCreate(mainManager))->OpenNotHaveUnitDetailWindow(id);
    } else if (category == Category::Summon) {
        (co_await hub.mainShare->CoCreate<SummonDetailWindow>())->OpenNotHaveSummonDetailWindow(id, hub, 0);
    } else if (category == Category::Stamp) {
        NOT_BUILT("StampDetailWindow, opened on this series");
    } else {
        const Ref<ItemDetailWindow> window = co_await hub.mainShare->CoCreate<ItemDetailWindow>();
        switch (category) {
        case Category::Weapon: window->OpenNotHaveWeaponWindow(id, hub); break;
        case Category::Accessory: window->OpenNotHaveAccessoryWindow(id, hub); break;
        case Category::Material: window->OpenNotHaveMaterialWindow(id, hub); break;
        case Category::Item: window->OpenNotHaveItemWindow(id, hub); break;
        case Category::MagicStone: window->OpenMagicStoneWindow(id, 1, hub); break;
        default: break;
        }
    }
}

} // namespace game
