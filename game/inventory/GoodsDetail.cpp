/*
 * Opens the shared item detail window for a master id: in the form of its category for goods that
 * need not be owned, or as a material whose out button leads to Utils::TransPageByItemDetail.
 */
#include "game/inventory/GoodsDetail.h"

#include "game/inventory/ItemDetailWindow.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"

namespace game {

void OpenNotHaveDetail(MainManager& manager, KindParam::Category category, int masterId, int strVal, int abilityNo)
{
    using KindParam::Category;
    // The window may have to load first, so the lambda copies the arguments and keeps the
    // manager's address. The manager has to outlive that load.
    manager.mainShare->Create<ItemDetailWindow>([=, hub = &manager](Ref<ItemDetailWindow> window) {
        switch (category) {
        case Category::Weapon: return window->OpenNotHaveWeaponWindow(masterId, strVal, abilityNo, *hub);
        case Category::Accessory: return window->OpenNotHaveAccessoryWindow(masterId, *hub);
        case Category::Material: return window->OpenNotHaveMaterialWindow(masterId, *hub);
        case Category::Item: return window->OpenNotHaveItemWindow(masterId, *hub);
        default: return;
        }
    });
}

void OpenMaterialDetail(MainManager& manager, int masterId)
{
    manager.mainShare->Create<ItemDetailWindow>([masterId, hub = &manager](Ref<ItemDetailWindow> window) {
        window->OpenMaterialWindow(
            masterId, *hub, [hub](int id, ItemDetailType type) { Utils::TransPageByItemDetail(*hub, id, type); });
    });
}

} // namespace game
