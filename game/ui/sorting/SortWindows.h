// The sort window of each kind of list. All that one adds to the base is which of its groups of boxes edits which
// filter of its settings; settings of another kind raise.
#pragma once

#include "game/ui/sorting/SortWindowBase.h"

namespace game {

// Edits UnitSort, with three filters the most of these windows. Each group needs as many boxes as
// its filter has flags, or SetBoxes raises on OK.
class UnitSortWindow final : public SortWindowBase {
    // Private here and in the other windows, as the base reaches it through the virtual call.
    Filters FiltersOf(SortData& settings) const override;
    Ref<ButtonEXToggleGroupMulti> togglemultiRarity, togglemultiClass, togglemultiElement;
    DESCRIBE(UnitSortWindow, (SortWindowBase), togglemultiRarity, togglemultiClass, togglemultiElement)
};

// Edits SummonSort, which is filtered by rarity and element but not by job.
class SummonSortWindow final : public SortWindowBase {
    Filters FiltersOf(SortData& settings) const override;
    // The second name has a capital M, unlike its namesakes in the other windows; DESCRIBE and
    // FiltersOf have to spell it the same way.
    Ref<ButtonEXToggleGroupMulti> togglemultiRarity, toggleMultiElement;
    DESCRIBE(SummonSortWindow, (SortWindowBase), togglemultiRarity, toggleMultiElement)
};

// Edits LeaveUnitEditSort by element alone. Lists of type ELECTED_UNIT use that settings class
// too, though their window is loaded from a path of its own.
class LeaveUnitEditSortWindow final : public SortWindowBase {
    Filters FiltersOf(SortData& settings) const override;
    Ref<ButtonEXToggleGroupMulti> togglemultiElement;
    DESCRIBE(LeaveUnitEditSortWindow, (SortWindowBase), togglemultiElement)
};

// Edits CharaQuestSort, whose job filter is its only one here.
class CharaQuestSortWindow final : public SortWindowBase {
    Filters FiltersOf(SortData& settings) const override;
    Ref<ButtonEXToggleGroupMulti> togglemultiClass;
    DESCRIBE(CharaQuestSortWindow, (SortWindowBase), togglemultiClass)
};

// Edits WeaponSort by rarity and job. The job group is named after its filter, not Class.
class WeaponSortWindow final : public SortWindowBase {
    Filters FiltersOf(SortData& settings) const override;
    Ref<ButtonEXToggleGroupMulti> togglemultiRarity, togglemultiJob;
    DESCRIBE(WeaponSortWindow, (SortWindowBase), togglemultiRarity, togglemultiJob)
};

// Edits the rarity of AccessorySort. The next four windows have the same single group, but each
// casts to its own settings class, so the classes are not interchangeable.
class AccessorySortWindow final : public SortWindowBase {
    Filters FiltersOf(SortData& settings) const override;
    Ref<ButtonEXToggleGroupMulti> togglemultiRarity;
    DESCRIBE(AccessorySortWindow, (SortWindowBase), togglemultiRarity)
};

// Edits the rarity of EquipSort, the settings of lists of type EQUIP.
class EquipSortWindow final : public SortWindowBase {
    Filters FiltersOf(SortData& settings) const override;
    Ref<ButtonEXToggleGroupMulti> togglemultiRarity;
    DESCRIBE(EquipSortWindow, (SortWindowBase), togglemultiRarity)
};

// Edits the rarity of EquipBuildSort; EQUIP_BUILD is a type apart from EQUIP, with its own window
// and settings.
class EquipBuildSortWindow final : public SortWindowBase {
    Filters FiltersOf(SortData& settings) const override;
    Ref<ButtonEXToggleGroupMulti> togglemultiRarity;
    DESCRIBE(EquipBuildSortWindow, (SortWindowBase), togglemultiRarity)
};

// Edits the rarity of MaterialSort.
class MaterialSortWindow final : public SortWindowBase {
    Filters FiltersOf(SortData& settings) const override;
    Ref<ButtonEXToggleGroupMulti> togglemultiRarity;
    DESCRIBE(MaterialSortWindow, (SortWindowBase), togglemultiRarity)
};

// Edits the rarity of MagicStoneSort, which the three Stigma places use.
class MagicStoneSortWindow final : public SortWindowBase {
    Filters FiltersOf(SortData& settings) const override;
    Ref<ButtonEXToggleGroupMulti> togglemultiRarity;
    DESCRIBE(MagicStoneSortWindow, (SortWindowBase), togglemultiRarity)
};

// Edits GroupSort by request, and has no rarity group.
class GroupSortWindow final : public SortWindowBase {
    Filters FiltersOf(SortData& settings) const override;
    Ref<ButtonEXToggleGroupMulti> togglemultiRequest;
    DESCRIBE(GroupSortWindow, (SortWindowBase), togglemultiRequest)
};

// Has no boxes, so the base's empty FiltersOf stays in force: the loops that fill, read and clear
// boxes do nothing, and the player chooses content and direction alone.
class UserSortWindow final : public SortWindowBase {
    DESCRIBE(UserSortWindow, (SortWindowBase))
};

} // namespace game
