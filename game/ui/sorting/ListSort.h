// Filters and orders a list by the player's settings. The chosen content comes first, in the chosen direction; ties
// follow fixed rules of each kind, and rows that are equal in all of them keep their order.
#pragma once

#include "game/ui/sorting/CharaSorts.h"
#include "game/ui/sorting/ItemSorts.h"
#include "game/ui/sorting/SocialSorts.h"

namespace game::ListSort {

template <class Settings>
using Rows = std::vector<typename Settings::SortParam>;

Rows<UnitSort> SortUnit(const Rows<UnitSort>& rows, const UnitSort& sort);
Rows<SummonSort> SortSummon(const Rows<SummonSort>& rows, const SummonSort& sort);
Rows<WeaponSort> SortWeapon(const Rows<WeaponSort>& rows, const WeaponSort& sort);
Rows<AccessorySort> SortAccessory(const Rows<AccessorySort>& rows, const AccessorySort& sort);
Rows<EquipSort> SortEquip(const Rows<EquipSort>& rows, const EquipSort& sort);
Rows<EquipBuildSort> SortEquipBuild(const Rows<EquipBuildSort>& rows, const EquipBuildSort& sort);
Rows<MaterialSort> SortMaterial(const Rows<MaterialSort>& rows, const MaterialSort& sort);
Rows<MagicStoneSort> SortMagicStone(const Rows<MagicStoneSort>& rows, const MagicStoneSort& sort);
Rows<UserSort> SortUser(const Rows<UserSort>& rows, const UserSort& sort);
Rows<GroupSort> SortGroup(const Rows<GroupSort>& rows, const GroupSort& sort);
Rows<CharaQuestSort> SortCharaQuest(const Rows<CharaQuestSort>& rows, const CharaQuestSort& sort);

} // namespace game::ListSort
