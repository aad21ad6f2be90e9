/*
 * Tells the base window, for each kind of list, which group of boxes belongs to which filter. The
 * base calls FiltersOf when it fills the boxes, reads them on OK and clears them. Each override
 * casts the settings to its own class and returns pairs of references, so what the base writes
 * through a pair lands in the settings themselves. The cast is to a reference, so settings of a
 * wrong class throw instead of giving null.
 */
#include "game/ui/sorting/SortWindows.h"

#include "engine/layout/Layout.h"
#include "game/ui/sorting/CharaSorts.h"
#include "game/ui/sorting/ItemSorts.h"
#include "game/ui/sorting/SocialSorts.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(UnitSortWindow)
REGISTER(SummonSortWindow)
REGISTER(LeaveUnitEditSortWindow)
REGISTER(CharaQuestSortWindow)
REGISTER(WeaponSortWindow)
REGISTER(AccessorySortWindow)
REGISTER(EquipSortWindow)
REGISTER(EquipBuildSortWindow)
REGISTER(MaterialSortWindow)
REGISTER(MagicStoneSortWindow)
REGISTER(GroupSortWindow)
REGISTER(UserSortWindow)

SortWindowBase::Filters UnitSortWindow::FiltersOf(SortData& settings) const
{
    auto& sort = dynamic_cast<UnitSort&>(settings);
    // The pairs are valid only as long as the window and these settings live, so the list is made
    // anew for each use. The group called Class edits the filter called job.
    return {{*togglemultiRarity, sort.rarity}, {*togglemultiClass, sort.job}, {*togglemultiElement, sort.element}};
}

SortWindowBase::Filters SummonSortWindow::FiltersOf(SortData& settings) const
{
    auto& sort = dynamic_cast<SummonSort&>(settings);
    // The order of the pairs does not matter to the base, which treats each one by itself.
    return {{*togglemultiRarity, sort.rarity}, {*toggleMultiElement, sort.element}};
}

SortWindowBase::Filters LeaveUnitEditSortWindow::FiltersOf(SortData& settings) const
{
    return {{*togglemultiElement, dynamic_cast<LeaveUnitEditSort&>(settings).element}};
}

SortWindowBase::Filters CharaQuestSortWindow::FiltersOf(SortData& settings) const
{
    // Job is edited through the Class group here too, as in the unit window.
    return {{*togglemultiClass, dynamic_cast<CharaQuestSort&>(settings).job}};
}

SortWindowBase::Filters WeaponSortWindow::FiltersOf(SortData& settings) const
{
    auto& sort = dynamic_cast<WeaponSort&>(settings);
    // Here the group has the same name as the filter, unlike in the unit window.
    return {{*togglemultiRarity, sort.rarity}, {*togglemultiJob, sort.job}};
}

SortWindowBase::Filters AccessorySortWindow::FiltersOf(SortData& settings) const
{
    return {{*togglemultiRarity, dynamic_cast<AccessorySort&>(settings).rarity}};
}

SortWindowBase::Filters EquipSortWindow::FiltersOf(SortData& settings) const
{
    return {{*togglemultiRarity, dynamic_cast<EquipSort&>(settings).rarity}};
}

SortWindowBase::Filters EquipBuildSortWindow::FiltersOf(SortData& settings) const
{
    return {{*togglemultiRarity, dynamic_cast<EquipBuildSort&>(settings).rarity}};
}

SortWindowBase::Filters MaterialSortWindow::FiltersOf(SortData& settings) const
{
    return {{*togglemultiRarity, dynamic_cast<MaterialSort&>(settings).rarity}};
}

SortWindowBase::Filters MagicStoneSortWindow::FiltersOf(SortData& settings) const
{
    return {{*togglemultiRarity, dynamic_cast<MagicStoneSort&>(settings).rarity}};
}

SortWindowBase::Filters GroupSortWindow::FiltersOf(SortData& settings) const
{
    // The one window whose boxes stand for the values of request.
    return {{*togglemultiRequest, dynamic_cast<GroupSort&>(settings).request}};
}

} // namespace game
