// The sort windows, each with a filter in use, over the button that opens it again.
#include "engine/scene/Template.h"
#include "game/ui/sorting/SortWindowManager.h"
#include "game/ui/widgets/ButtonEx.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;
using enum SortPageType;

// Ticks the last box of the filters in settings. Boxes() is taken into a local vector, so the
// change reaches the filter only through SetBoxes. A filter must have at least one box, because
// back() on an empty vector is undefined.
void UseFilters(SortData& settings)
{
    for (SortFilter* filter : settings.Filters()) {
        std::vector<bool> boxes = filter->Boxes();
        boxes.back() = true;
        filter->SetBoxes(boxes);
    }
}

// The window is created first, since the sort data and button data are read from the manager
// straight after. The filters are set before the window opens, so it opens with them in use.
Task CoOpen(SortWindowManager& manager, SortPageType place)
{
    co_await manager.CreateSortWindow(place);
    UseFilters(*manager.GetPageSortData(place));
    manager.sortButton->SetSortButton(*manager.GetSortButtonData(place));
    // The listener outlives this coroutine. It copies place but keeps a reference to manager,
    // which must therefore exist for as long as the button can be clicked.
    manager.sortButton->buttonEx->onClick.Add([&manager, place] { manager.SetSortWindow(place, {}); });
    manager.SetSortWindow(place, {});
}

// The place is a template argument, so each instance is a function without parameters that the
// table below can name directly.
template <SortPageType place>
void OpenFor()
{
    Object& screen = NewScreen();
    auto& button = Spawn<SortButton>(SortButton::SHARED.path, &screen);
    auto& manager = Spawn<SortWindowManager>(SortWindowManager::SHARED.path, &screen);
    // Set before Run, because CoOpen reads sortButton through the manager.
    manager.sortButton = button;
    manager.Run(CoOpen(manager, place));
}

const Showcase windows[] = {
    {"Prefab/SortWindow/UnitSortWindow", OpenFor<UnitProssessionList_Unit>},
    {"Prefab/SortWindow/SummonSortWindow", OpenFor<UnitProssessionList_Summon>},
    {"Prefab/SortWindow/LeaveUnitEditSortWindow", OpenFor<UnitEditChara_LeaveUnitEdit>},
    {"Prefab/SortWindow/WeaponSortWindow", OpenFor<UnitEquip_Weapon>},
    {"Prefab/SortWindow/AccessorySortWindow", OpenFor<UnitEquip_Accessory>},
    {"Prefab/SortWIndow/MaterialSortWindow", OpenFor<ItemMaterialProssessionList_Material>},
    {"Prefab/SortWIndow/UserSortWindow", OpenFor<FriendList_User>},
    {"Prefab/SortWindow/EquipBuildSortWindow", OpenFor<BuilderRecipe_EquipBuild>},
    {"Prefab/SortWindow/EquipSortWindow", OpenFor<ItemEquipProssessionList_Equip>},
    {"Prefab/SortWindow/MagicStoneSortWindow", OpenFor<StigmaList_MagicStone>},
    {"Prefab/SortWindow/GroupSortWindow", OpenFor<GroupInvite_Group>},
    {"Prefab/SortWindow/ElectedUnitSortWindow", OpenFor<LabyrinthUnitElection_ElectedUnit>},
    {"Prefab/SortWindow/CharaQuestSortWindow", OpenFor<QuestChara_CharaQuest>},
};

const Showcase button("Prefab/SortButton/SortButton", [](Object& root) { Show(root.At("Filtered")); });

} // namespace
} // namespace gallery
