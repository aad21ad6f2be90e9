// The pages of the Main scene. Their numbers appear in master tables and links, their names in the paths of templates
// and as the keys of cookies. Some never had a page of their own.
#pragma once

#include "game/Prelude.h"

namespace game {

ENUM(SubPage, Empty, MypageHome, Present, Achievement, PartnerSelect, UnitHome, EnhanceSelect, EnhanceSelect2,
    EnhanceConfirm, UnitSelect, EvolTree, UnitEdit, UnitEditChara, UnitEquipProssessionList, UnitEquip,
    UnitProssessionList, ItemHome, BuilderRecipe, BuilderConfirm, BuilderResult, EquipSelectPage, PowerUpEquipSelect,
    PowerUpEquipConfirm, PowerUpEquipResult, ItemEquipProssessionList, ItemMaterialProssessionList, ItemProssessionList,
    GachaHome, ShopHome, ExchangePage, FriendHome, FriendList, FriendSearch, LendingList, LendingChange, RequestCheck,
    StoryHome, OptionHome, UserProfile, DegreeSetting, PictureBook, HelpHome, HelpDetail, HelpAgreement, HelpInquiry,
    HelpInquiryForm, OpinionHome, HelpHistory, ExpeditionHome, QuestHome, QuestList, QuestChapter, QuestChara,
    QuestEvent, QuestEvent2, QuestConfirm, SupportSummonSelect, UnionBattleHome, UnionBattleStageSelect,
    UnionBattleRoomSelectHost, UnionBattleRoomSelectGuest, UnionBattleRoom, EventHome, EventRanking, EventReward,
    EventGacha, RaidMap, RaidRelief, QuestResult, UnionResult, RaidResult, Lobi, Twitter, Menu, ItemTargetList,
    BattlePowerRanking, BattlePowerRankingReward, CoopRoomList, LabyrinthHome, LabyrinthUnitElection,
    LabyrinthUnitElectionConfirm, LabyrinthEdit, LabyrinthEditSelect, LabyrinthEquipSelect, LabyrinthMap,
    LabyrinthUnitEquip, StigmaList, StigmaSelect, StigmaEnhance, StigmaEquip, LabyrinthResult, GroupInfo, GroupHome,
    GroupList, GroupSearch, GroupCreate, GroupInvite, GroupManagement, GroupNotice, GroupChat, GroupSetting,
    GroupBlackList, GroupApplication, GroupIconList, RaidList, RaidConfirm, CoopBossList, CoopRoomList_Simple,
    CharaPresent, Max)

} // namespace game
