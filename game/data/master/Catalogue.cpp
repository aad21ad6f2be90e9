/*
 * Describes how each master data file becomes tables. A TablePlan pairs a test for sheets with a
 * factory that makes a builder once the row count is known; the builder then takes rows through
 * Add and hands over its table in Finish. Guarded, Unguarded and EventFile bundle such plans with
 * the rules for bad rows and missing sheets. MasterFiles holds the whole list, built once, and
 * FindMasterFile searches it by name.
 */
#include "game/data/master/Catalogue.h"

#include "engine/base/LargePages.h"
#include "game/Prelude.h"
#include "game/data/master/AllRecords.h"
#include "game/data/master/Row.h"

namespace game {
namespace {

// The default choice of Table: the rows of every sheet in the file go into one table, and so share
// one set of keys.
constexpr auto EVERY_SHEET = [](std::string_view, size_t) { return true; };
// Positions count from 0. Together with LATER_SHEETS this splits a file without overlap: of three
// sheets, sheet 0 goes to one table, sheets 1 and 2 to the other.
constexpr auto FIRST_SHEET = [](std::string_view, size_t position) { return position == 0; };
constexpr auto LATER_SHEETS = [](std::string_view, size_t position) { return position > 0; };

// The lambda copies the view, not its characters, so the text behind `wanted` must outlive the
// plan. The callers here pass literals, which last as long as the program.
SheetChoice Named(std::string_view wanted)
{
    return [=](std::string_view name, size_t) { return name == wanted; };
}

// Leaves out sheet 0 even when it bears the wanted name. RaidMapData needs this: its first sheet
// belongs to the map table whatever it is called, and must not feed the enemy or boss table too.
SheetChoice LaterNamed(std::string_view wanted)
{
    return [=](std::string_view name, size_t position) { return position > 0 && name == wanted; };
}

// Builds one table of T records, keyed by the field that the member pointer names. One builder
// makes one table, and is of no more use after Finish.
template <class Key, class T>
class KeyedBuilder final : public TableBuilder {
public:
    KeyedBuilder(Key T::* key, size_t rowCount) : key(key)
    {
        // The reservation must come first: the next line takes the address of the storage, which
        // has to be the block that will hold the records. The size is in bytes, so 1000 rows of a
        // 200-byte record ask for 200000.
        table.reserve(rowCount);
        PreferLargePages(std::to_address(table.begin()), rowCount * sizeof(T));
    }

    // The answer goes straight back to the caller: false marks a bad row, and the file's BadRow
    // rule says what that costs.
    bool Add(Row& row) override { return AddRow(row, key, table); }
    // Moves the table out, so this must be the last call on a builder, and be made once.
    CSVAccessor::AnyTable Finish() override { return std::move(table); }

private:
    // A pointer to a member rather than a fixed name, since the key fields differ: icon_id in one
    // record, map_id or rank in another.
    Key T::* key;
    MasterDictionary<Key, T> table;
};

// Key and T are both deduced from the member pointer, so Table(&EvolTreeMapData::map_id) is enough
// to fix the record class and the key's type. No table is made here: each call of `begin` makes a
// fresh, empty builder, so a plan can be used again.
template <class Key, class T>
TablePlan Table(Key T::*key, SheetChoice choice = EVERY_SHEET)
{
    return {std::move(choice), [key](size_t rowCount) -> std::unique_ptr<TableBuilder> {
                return std::make_unique<KeyedBuilder<Key, T>>(key, rowCount);
            }};
}

// A bad row costs only itself.
template <class Key, class T>
MasterFile Guarded(std::string_view name, Key T::* key)
{
    // One table from all sheets. The rules that are not given keep the defaults of MasterFile: a
    // bad row is dropped, and a missing sheet empties the table.
    return {name, {Table(key)}};
}

// Rows that depend on each other: one bad row, and the file's earlier tables stay.
MasterFile Unguarded(std::string_view name, std::vector<TablePlan> plans)
{
    // Only the rule for bad rows differs from the defaults; a missing sheet still empties its
    // table. The plans keep the order in which they are given.
    return {name, std::move(plans), MasterFile::BadRow::EndsFile};
}

// Turns each known sheet into a single record, filed under the reward type that the sheet's name
// stands for. Sheets with other names are passed over, such as those that EventFile gives to its
// tables of rows.
CSVAccessor::AnyTable EventRewards(const Workbook& workbook)
{
    using enum EventRewardType;
    // The names must match the sheets to the letter. A new kind of reward needs a line here, or
    // its sheet is skipped without a word in the log.
    static const std::map<std::string_view, EventRewardType> sheetTypes{
        {"ポイントランキング報酬", RANKING_POINT},
        {"累計ポイント報酬", ACHIVEMENT_POINT},
        {"累計討伐ランキング報酬", RANKING_TOTAL_DEFEAT},
        {"自発討伐数報酬", RANKING_SELF_CALL_DEFEAT},
        {"累計討伐数報酬", ACHIVEMENT_TOTAL_DEFEAT},
    };
    MasterDictionary<EventRewardType, EventRewardData> rewards;
    for (const Sheet& sheet : workbook.Sheets()) {
        const auto type = sheetTypes.find(sheet.Name());
        // The test for a known name comes first, so Create never runs on a foreign sheet. When
        // Create yields nothing, a default record is added in its place, so the type still has an
        // entry. A second sheet of the same name meets the same key; that is logged, and the loop
        // goes on.
        if (type != sheetTypes.end()
            && !rewards.Add(type->second, EventRewardData::Create(sheet).value_or(EventRewardData())))
            Log::Error("The event rewards have the sheet \"{}\" twice", sheet.Name());
    }
    return std::move(rewards);
}

// The one file that has tables of rows and a table of sheets as well, which is why it is put
// together by hand.
MasterFile EventFile()
{
    std::vector tables{
        Table(&EventListData::event_id, Named("イベントリスト")),
        Table(&EventTopData::event_id, Named("イベントトップ")),
        Table(&PointEventData::event_id, Named("ポイントイベント")),
        Table(&PointGachaData::id, Named("ポイントガチャ")),
        Table(&PointGachaLineupData::id, Named("ポイントガチャラインナップ")),
        Table(&BattlePowerRankingRewardData::id, Named("戦闘力ランキング報酬")),
    };
    // This is the only entry that keeps a table when its sheet is missing. The rule for bad rows
    // is not named, so it stays at IsDropped.
    return {.name = "EventListData",
        .tables = std::move(tables),
        .missingSheet = MasterFile::MissingSheet::KeepsTable,
        .tableOfSheets = EventRewards};
}

} // namespace

// The list is built at the first call and never changes afterwards, so references and pointers to
// its entries stay good until the program ends.
const std::vector<MasterFile>& MasterFiles()
{
    // The order of the entries matters, as it is the order of loading. The name is that of the
    // file and may differ from the record class: "AutoName" holds AutoNameData. AchievementData is
    // written out in braces because it has two tables and yet drops bad rows singly, which neither
    // helper offers.
    static const std::vector<MasterFile> files{
        Guarded("CommonConstant", &CommonConstant::key),
        Guarded("AbilityData", &AbilityData::id),
        Guarded("AccessoryListData", &AccessoryListData::id),
        {"AchievementData",
            {Table(&AchievementData::id, Named("メイン")), Table(&AchievementRewardData::id, Named("報酬"))}},
        Guarded("AdvCharacterData", &AdvCharacterData::key),
        Guarded("AgreementData", &AgreementData::id),
        Guarded("AutoName", &AutoNameData::id),
        Guarded("BattlePowerRankData", &BattlePowerRankData::rank),
        Guarded("CampaignBonusData", &CampaignBonusData::id),
        Guarded("CoopBoost", &CoopBoostData::id),
        Guarded("DegreeData", &DegreeData::id),
        Guarded("EquipRecipeData", &EquipRecipeData::id),
        Guarded("EquipConditionData", &EquipConditionData::id),
        Guarded("EventBannerData", &EventBannerData::id),
        EventFile(),
        Guarded("EvolTreeIcon", &EvolTreeIconData::icon_id),
        Guarded("EvolTreeIconNameData", &EvolTreeIconNameData::id),
        Guarded("EvolTreeMap", &EvolTreeMapData::map_id),
        Guarded("EvolTreeStatus", &EvolTreeStatusData::status_id),
        Guarded("EvolTreeUnit", &EvolTreeUnitData::unit_id),
        Unguarded("ExchangeLineupData",
            {Table(&ExchangeEventData::id, FIRST_SHEET), Table(&ExchangeLineupData::id, LATER_SHEETS)}),
        Guarded("ExpeditionStageData", &ExpeditionStageData::id),
        Guarded("FAQData", &FAQData::id),
        Guarded("GachaData", &GachaData::id),
        Guarded("GenericEffectData", &GenericEffectData::id),
        Guarded("HelpCategoryData", &HelpCategoryData::id),
        Guarded("HelpData", &HelpData::id),
        Guarded("IntroduceData", &IntroduceData::id),
        Guarded("ItemListData", &ItemListData::id),
        Unguarded("LabyrinthData",
            {Table(&LabyrinthMasterData::id, Named("迷宮マスター")),
                Table(&LabyrinthIconData::id, Named("迷宮アイコン")),
                Table(&LabyrinthIconLineData::id, Named("迷宮アイコン線"))}),
        Unguarded("LabyrinthRestrictionData", {Table(&LabyrinthRestrictionData::id)}),
        Unguarded("LabyrinthSortieData", {Table(&LabyrinthSortieData::id)}),
        Unguarded("LabyrinthTypeData",
            {Table(&LabyrinthTypeBattleData::id, Named("バトル")),
                Table(&LabyrinthTypeSaveData::id, Named("セーブポイント"))}),
        Guarded("LimitedShopData", &LimitedShopData::id),
        Guarded("TandemSkillData", &TandemSkillData::id),
        Guarded("LinkCollectionData", &LinkCollectionData::id),
        Guarded("LoginBonusData", &LoginBonusData::id),
        Unguarded("MagicStoneConditionData", {Table(&MagicStoneUnitConditionData::id, Named("unit"))}),
        Unguarded("MagicStoneEnhanceData", {Table(&MagicStoneEnhanceData::id)}),
        Unguarded("MagicStoneListData", {Table(&MagicStoneListData::id)}),
        Guarded("MaterialListData", &MaterialListData::id),
        Guarded("MonsterData", &MonsterData::id),
        Guarded("NotificationData", &NotificationData::push_id),
        Guarded("PurchaseProductData", &PurchaseProductData::id),
        Guarded("QuestListData", &QuestListData::quest_id),
        Guarded("QuestBattleData", &QuestBattleData::battle_id),
        Guarded("QuestBattleRewardSet", &QuestBattleRewardData::id),
        Guarded("QuestChapterData", &QuestChapterData::chapter),
        Guarded("QuestWaveData", &QuestWaveData::wave_id),
        Guarded("QuestStageData", &QuestStageData::stage_id),
        Guarded("QuestMissionData", &QuestMissionData::id),
        Unguarded("RaidMapData",
            {Table(&RaidMapData::event_id, FIRST_SHEET), Table(&RaidMapEnemyData::enemy_id, LaterNamed("モンスター")),
                Table(&RaidBossData::id, LaterNamed("ボス"))}),
        Guarded("RarityData", &RarityData::rarity),
        Guarded("ScenarioData", &ScenarioData::key),
        Guarded("ShopProductLineup", &ShopProductLineup::id),
        Guarded("SkillData", &SkillData::id),
        Guarded("SkillEffectData", &SkillEffectData::id),
        Guarded("SkillStatusType", &SkillStatusType::id),
        Guarded("SnsTextData", &SnsTextData::id),
        Guarded("SoundData", &SoundData::key),
        Guarded("SoundPlayData", &SoundPlayData::id),
        Unguarded("StampData",
            {Table(&StampSeriesData::series_list_id, FIRST_SHEET), Table(&StampData::stamp_id, LATER_SHEETS)}),
        Guarded("SummonListData", &SummonListData::id),
        Guarded("TipsBgData", &TipsBgData::id),
        Guarded("TipsData", &TipsData::id),
        Guarded("UnionBattleBossListData", &UnionBattleBossListData::union_id),
        Guarded("UnionScheduleListData", &UnionScheduleListData::id),
        Guarded("UnitExpData", &UnitExpData::rank),
        Guarded("UnitListData", &UnitListData::id),
        Guarded("UserExpData", &UserExpData::rank),
        Guarded("WeaponListData", &WeaponListData::id),
        Guarded("WeaponStrengthData", &WeaponStrengthData::str_val),
        Guarded("WeaponJob", &WeaponJob::weapon_category),
        Guarded("GuildData", &GuildData_playstyle::id),
        Guarded("CampaignData", &CampaignData::id),
        Guarded("PresentCampaignData", &PresentCampaignData::id),
        Guarded("PresentCampaignConf", &PresentCampaignConf::id),
        Guarded("QuestRestrictionData", &QuestRestrictionData::id),
        Guarded("EventQuestCondition", &EventQuestCondition::id),
    };
    return files;
}

// Compares whole names, without ".json", one entry after the other. An unknown name gives nullptr,
// so the result has to be tested before use.
const MasterFile* FindMasterFile(std::string_view name)
{
    const auto found = std::ranges::find(MasterFiles(), name, &MasterFile::name);
    return found == MasterFiles().end() ? nullptr : &*found;
}

} // namespace game
