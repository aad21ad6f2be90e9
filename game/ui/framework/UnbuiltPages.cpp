/*
 * Finds the title for a page that has no screen of its own yet. Pages in the first list take their
 * title from their row of the page table, while those in the second list bring it along here. A
 * page in neither list yields nothing, which marks it as built. The first list is searched first,
 * so a page entered in both would get the title of the table.
 */
#include "game/ui/framework/UnbuiltPages.h"

#include "game/ui/framework/PageTable.h"

namespace game {
namespace {

using enum SubPage;

// Whoever builds a page takes it out of these lists.
constexpr SubPage TITLED_BY_THE_TABLE[] = {PartnerSelect, UnitHome, EnhanceSelect, UnitSelect, UnitEdit,
    UnitEquipProssessionList, UnitProssessionList, ItemHome, BuilderRecipe, BuilderConfirm, EquipSelectPage,
    PowerUpEquipSelect, PowerUpEquipConfirm, ItemEquipProssessionList, ItemMaterialProssessionList, ItemProssessionList,
    ShopHome, ExchangePage, FriendHome, FriendList, FriendSearch, LendingList, LendingChange, RequestCheck, StoryHome,
    UserProfile, DegreeSetting, PictureBook, HelpHome, HelpDetail, HelpAgreement, HelpInquiry, HelpInquiryForm,
    OpinionHome, HelpHistory, ExpeditionHome, QuestHome, QuestChapter, QuestChara, QuestConfirm, SupportSummonSelect,
    UnionBattleHome, UnionBattleStageSelect, UnionBattleRoomSelectGuest, EventRanking, EventReward, EventGacha,
    LabyrinthHome, LabyrinthUnitElection, LabyrinthUnitElectionConfirm, LabyrinthEdit, LabyrinthUnitEquip, StigmaList,
    StigmaSelect, StigmaEnhance, StigmaEquip, GroupInfo, GroupHome, GroupList, GroupCreate, GroupInvite,
    GroupManagement, GroupNotice, GroupChat, GroupSetting, GroupBlackList, GroupApplication, GroupIconList, RaidList,
    RaidConfirm, CoopBossList, CoopRoomList_Simple, CharaPresent};

// These titles are used as they stand, without a look at the page table. Several pages may share
// one, as QuestResult and RaidResult do, so the search goes by page and not by title.
constexpr std::pair<SubPage, std::string_view> OTHERS[] = {
    {Present, "プレゼントボックス"},
    {Achievement, "実績"},
    {EnhanceConfirm, "ユニット強化"},
    {EvolTree, "エヴォルツリー"},
    {UnitEditChara, "ユニット選択"},
    {UnitEquip, "装備変更"},
    {BuilderResult, "武器作成"},
    {PowerUpEquipResult, "武器強化"},
    {GachaHome, "ガチャ"},
    {QuestList, "クエスト一覧"},
    {QuestEvent, "イベントクエスト"},
    {QuestEvent2, "曜日クエスト"},
    {UnionBattleRoomSelectHost, "ルーム作成"},
    {UnionBattleRoom, "ルーム"},
    {EventHome, "イベント"},
    {RaidMap, "レイド"},
    {RaidRelief, "救援一覧"},
    {QuestResult, "リザルト"},
    {UnionResult, "リザルト"},
    {RaidResult, "リザルト"},
    {ItemTargetList, "アイテム使用"},
    {BattlePowerRanking, "戦闘力ランキング"},
    {BattlePowerRankingReward, "ランキング報酬"},
    {CoopRoomList, "ルーム一覧"},
    {LabyrinthEditSelect, "ユニット選択"},
    {LabyrinthEquipSelect, "装備選択"},
    {LabyrinthMap, "古代迷宮"},
    {LabyrinthResult, "リザルト"},
    {GroupSearch, "グループ検索"},
};

} // namespace

std::optional<std::string> TitleOfUnbuiltPage(SubPage id)
{
    // The count serves as a yes or no. The row is used without a check, so each page added to the
    // first list needs a row in the page table.
    if (std::ranges::count(TITLED_BY_THE_TABLE, id))
        return std::string(FindPageRow(id)->pageTitle);
    // GachaHome, for example, is not in the first list, so it is found here and gives "ガチャ".
    for (const auto& [page, title] : OTHERS) {
        if (page == id)
            return std::string(title);
    }
    return std::nullopt;
}

} // namespace game
