// The places where a list can be sorted: a page, and one of its lists. The numbers index the saved settings.
#pragma once

namespace game {

enum class SortPageType {
    UnitProssessionList_Unit,
    UnitEquipProssessionList_Unit,
    UnitEditChara_Unit,
    PartnerSelect_Unit,
    EvolTree_UnitSelect_Unit,
    EnhanceSelect_Unit,
    UnitProssessionList_Summon,
    UnitEditChara_Summon,
    LendingChange_Summon,
    ItemTargetList_Summon,
    EnhanceSelect_Summon,
    UnitEditChara_LeaveUnitEdit,
    ItemEquipProssessionList_Weapon,
    UnitEquip_Weapon,
    EquipSelectPage_Weapon,
    ItemSyntheticEquip_Weapon,
    ItemEquipProssessionList_Accessory,
    UnitEquip_Accessory,
    ItemMaterialProssessionList_Material,
    ItemEquipProssessionList_Equip,
    FriendList_User,
    RequestCheck_User,
    BuilderRecipe_EquipBuild,
    StigmaList_MagicStone,
    StigmaSelect_MagicStone,
    Labyrinth_Election_Unit,
    LabyrinthElectionConfirm_Unit,
    StigmaEquip_MagicStone,
    GroupInvite_Group,
    GroupIcon_Unit,
    GroupIcon_Summon,
    GroupApplication_User,
    LabyrinthUnitElection_ElectedUnit,
    QuestChara_CharaQuest,
    MAX
};

} // namespace game
