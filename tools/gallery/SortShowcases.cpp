// The sort windows, each with a filter in use, and the sort button.
#include "game/ui/sorting/SortWindowBase.h"
#include "game/ui/sorting/SortWindowManager.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;
using enum SortPageType;

template <SortPageType place>
void OpenFor(Object& root)
{
    const std::shared_ptr<SortData> settings = SortWindowManager::InitPageSortData(nullptr, place);
    settings->SetContentNum(1);
    for (SortFilter* filter : settings->Filters()) {
        std::vector<bool> boxes = filter->Boxes();
        boxes.back() = true;
        filter->SetBoxes(boxes);
    }
    SortWindowBase& window = root.At<SortWindowBase>();
    window.InitWindow();
    window.OnClickSortWindow(settings);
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
