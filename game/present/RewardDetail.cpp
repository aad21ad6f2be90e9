/*
 * Finds the name or the detail window that belongs to a category and an id. The id points into a
 * different table for each category, so the two must travel together. CoOpenRewardDetail opens the
 * windows of units, summons and stamps itself and leaves the rest to CoOpenItemDetail, where one
 * window serves several kinds. Each path creates the shared window, brings it to the front and
 * only then opens it.
 */
#include "game/present/RewardDetail.h"

#include "game/core/rules/KindParamExt.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/data/records/player/StampData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/social/stamps/StampDetailWindow.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/TouchBlock.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {
namespace {

using KindParam::Category;

template <class Window>
Window& InFront(const Ref<Window>& window)
{
    // A shared window may have been created earlier and lie beneath others, so it is raised each
    // time. The result is a bare reference that keeps nothing alive; use it right after creation.
    window->Host().MoveToFront();
    return *window;
}

Task CoOpenItemDetail(MainManager& hub, Category category, int id)
{
    ItemDetailWindow& window = InFront(co_await hub.mainShare->CoCreate<ItemDetailWindow>());
    // One window has a separate opening method for each kind, because the id alone doesn't tell
    // which table it belongs to.
    switch (category) {
    case Category::Weapon: co_return window.OpenNotHaveWeaponWindow(id, hub);
    case Category::Accessory: co_return window.OpenNotHaveAccessoryWindow(id, hub);
    case Category::Material: co_return window.OpenNotHaveMaterialWindow(id, hub);
    case Category::Item: co_return window.OpenNotHaveItemWindow(id, hub);
    case Category::MagicStone: co_return window.OpenMagicStoneWindow(id, 1, hub);
    default: break;
    }
}

} // namespace

std::string GetRewardName(Category category, int id)
{
    // The table lookups use At, which doesn't forgive a missing row; callers with ids from a reply
    // filter them first. Gold and diamonds ignore the id, so 0 will do for them. An item used at
    // once is an ordinary row of the item table, hence the shared case.
    switch (category) {
    case Category::Unit: return Tables().GetTable<UnitListData>().At(id).unit_name;
    case Category::Summon: return Tables().GetTable<SummonListData>().At(id).summon_name;
    case Category::Weapon: return Tables().GetTable<WeaponListData>().At(id).name;
    case Category::Accessory: return Tables().GetTable<AccessoryListData>().At(id).name;
    case Category::Material: return Tables().GetTable<MaterialListData>().At(id).name;
    case Category::Item:
    case Category::AutoItem: return Tables().GetTable<ItemListData>().At(id).name;
    case Category::Stamp: return Tables().GetTable<StampSeriesData>().At(id).series_name;
    case Category::MagicStone: return Tables().GetTable<MagicStoneListData>().At(id).name;
    case Category::Gold:
    case Category::Diamond: return KindParamExt::NotationName(category);
    default: return "";
    }
}

// The manager comes by value because the coroutine goes on after its caller's arguments may be
// gone. CoOpenItemDetail can take a plain reference, as it is awaited here while this frame still
// has the Ref.
Task CoOpenRewardDetail(Ref<MainManager> manager, Category category, int id)
{
    // Lasts until the coroutine ends, across every wait, so that a second tap can't open another
    // window while this one loads.
    const TouchHold hold;
    if (category == Category::Unit)
        InFront(co_await UnitDetailWindow::CoCreate(manager)).OpenNotHaveUnitDetailWindow(id);
    else if (category == Category::Summon)
        InFront(co_await manager->mainShare->CoCreate<SummonDetailWindow>())
            .OpenNotHaveSummonDetailWindow(id, *manager, 0);
    else if (category == Category::Stamp)
        InFront(co_await manager->mainShare->CoCreate<StampDetailWindow>()).Open(id);
    else
        co_await CoOpenItemDetail(*manager, category, id);
}

} // namespace game
