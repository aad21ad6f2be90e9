// The master data: the game's design tables, one for each row class. Include the row's own header to read it.
//
//     const UnitListData& unit = Tables().GetUnitListDataTable().At(id);
//
// A table, and every record in it, stays good as long as the world. A data update puts new tables in the place of those
// that changed, so whoever keeps a reference keeps the old rows. Asking for a table that was never loaded is a fault of
// the data, like a missing key (MasterDictionary.h). Main thread only.
#pragma once

#include "engine/base/Bytes.h"
#include "game/data/master/MasterDictionary.h"

#include <map>
#include <memory>

namespace engine {
// A declaration is enough for the return types below; code that awaits CoLoad needs the full
// class.
class Task;
}

namespace game {

// The row classes are only declared, so a change to the columns of one concerns just the code that
// includes its header. The getters can still be written here because they pass on references to
// whole tables and never touch a row.
struct AbilityData;
struct AccessoryListData;
struct AchievementData;
struct AchievementRewardData;
struct AdvCharacterData;
struct AgreementData;
struct AutoNameData;
struct BattlePowerRankData;
struct BattlePowerRankingRewardData;
struct CampaignBonusData;
struct CampaignData;
struct CommonConstant;
struct CoopBoostData;
struct DegreeData;
struct EquipConditionData;
struct EquipRecipeData;
struct EventBannerData;
struct EventListData;
struct EventQuestCondition;
struct EventRewardData;
struct EventTopData;
struct EvolTreeIconData;
struct EvolTreeIconNameData;
struct EvolTreeMapData;
struct EvolTreeStatusData;
struct EvolTreeUnitData;
struct ExchangeEventData;
struct ExchangeLineupData;
struct ExpeditionStageData;
struct FAQData;
struct GachaData;
struct GenericEffectData;
struct GuildData_playstyle;
struct HelpCategoryData;
struct HelpData;
struct IntroduceData;
struct ItemListData;
struct LimitedShopData;
struct LinkCollectionData;
struct LoginBonusData;
struct MaterialListData;
struct MonsterData;
struct NotificationData;
struct PointEventData;
struct PointGachaData;
struct PointGachaLineupData;
struct PresentCampaignConf;
struct PresentCampaignData;
struct PurchaseProductData;
struct QuestBattleData;
struct QuestBattleRewardData;
struct QuestChapterData;
struct QuestListData;
struct QuestMissionData;
struct QuestRestrictionData;
struct QuestStageData;
struct QuestWaveData;
struct RaidBossData;
struct RaidMapData;
struct RaidMapEnemyData;
struct RarityData;
struct ScenarioData;
struct ShopProductLineup;
struct SkillData;
struct SkillEffectData;
struct SkillStatusType;
struct SnsTextData;
struct SoundData;
struct SoundPlayData;
struct StampData;
struct StampSeriesData;
struct SummonListData;
struct TandemSkillData;
struct TipsBgData;
struct TipsData;
struct UnionBattleBossListData;
struct UnionScheduleListData;
struct UnitExpData;
struct UnitListData;
struct UserExpData;
struct WeaponJob;
struct WeaponListData;
struct WeaponStrengthData;

// An enum class has int beneath it unless told otherwise, so it can be declared without its
// enumerators and still serve as a key type. The definitions must keep that underlying type, or
// the two declarations clash.
enum class BattlePowerRank;
enum class EventRewardType;
namespace RarityParam {
enum class Rarity;
}
namespace WeaponParam {
enum class WeaponCategory;
}

// Its address identifies the file in textHashes, so the same file has to be passed as the same
// object each time for its hash to be found.
struct MasterFile;

// The JSON of workbooks, by the names of their files.
using MasterTexts = std::map<std::string, engine::Bytes, std::less<>>;

// Holds tables of many row classes in one map by hiding their types. AnyTable records which row
// class and key type a table was made with, and GetTable names both again to get the typed table
// back. There is one current table for each row class whatever its key, so storing a table with
// another key type also displaces the one before.
class CSVAccessor {
    // Identifies a row class that is only declared.
    template <class T>
    struct Tag {};

public:
    // A finished table of any row class. Copies share it.
    struct AnyTable {
        // Not explicit, so a finished dictionary can be given straight to Store, with both types
        // deduced from it. It must be an rvalue, since the rows are moved into shared storage
        // rather than copied.
        template <class Key, class T>
        AnyTable(MasterDictionary<Key, T>&& table)
            : record(&typeid(Tag<T>)),
              key(&typeid(Key)),
              rows(std::make_shared<MasterDictionary<Key, T>>(std::move(table)))
        {
        }

        // The type_info comes from Tag<T> because typeid needs a complete class and T may only be
        // declared. Such objects last until the program ends, so the bare pointer may be kept.
        const std::type_info* record; // of its Tag
        // Compared by TableOf with the key type that the caller names.
        const std::type_info* key;
        // The pointer forgets the table's type, but the shared_ptr was made from the real
        // dictionary and still destroys it as one.
        std::shared_ptr<const void> rows;
    };

    // Raises also when the table has another type of key.
    template <class T, class Key = int>
    const MasterDictionary<Key, T>& GetTable() const
    {
        // TableOf raises for a missing table or a wrong key, so what arrives here is a valid
        // pointer to exactly this type of dictionary. The reference leads to the dictionary itself
        // and not to the map's entry, so a later Store does not disturb it.
        return *static_cast<const MasterDictionary<Key, T>*>(TableOf(typeid(Tag<T>), typeid(Key)));
    }

    // Tells whether a table is there without raising, for data that may be absent. It does not
    // look at the key type, so GetTable can still raise after a true answer if it is asked with
    // the wrong Key.
    template <class T>
    bool IsCreateTable() const
    {
        return cache.contains(&typeid(Tag<T>));
    }

    // Takes the place of the table of the same row class.
    void Store(const AnyTable& table);

    // Reads the files, half a megabyte a frame, behind the progress bar; or one file at once. What cannot be read is
    // logged and leaves its tables as they were.
    engine::Task CoLoad(MasterTexts texts);
    // Runs to its end within the call, with no progress bar and no limit for each frame. Unlike
    // CoLoad it reads the text even if it is the same as before, so each successful call puts new
    // tables in place of the old.
    void LoadFile(const MasterFile& file, std::string_view json);

    // The labyrinth's and the magic stones' tables are reached by GetTable alone.
    auto& GetAbilityDataTable() const { return GetTable<AbilityData>(); }
    // The getters deduce a const reference from GetTable. Callers should bind it with auto& as
    // well, since plain auto would ask for a copy of the whole table.
    auto& GetAccessoryListDataTable() const { return GetTable<AccessoryListData>(); }
    auto& GetAchievementDataTable() const { return GetTable<AchievementData>(); }
    auto& GetAchievementRewardDataTable() const { return GetTable<AchievementRewardData>(); }
    // The rows are found by text. The key type must be named here, as GetTable would otherwise
    // assume int and raise.
    auto& GetAdvCharacterDataTable() const { return GetTable<AdvCharacterData, std::string>(); }
    auto& GetAgreementDataTable() const { return GetTable<AgreementData>(); }
    auto& GetAutoNameDataTable() const { return GetTable<AutoNameData>(); }
    // The key is the grade itself. To the check in TableOf the enum and int are different types,
    // even though the enum is stored as an int.
    auto& GetBattlePowerRankDataTable() const { return GetTable<BattlePowerRankData, BattlePowerRank>(); }
    // Keyed by a plain int, unlike the table of the grades above.
    auto& GetBattlePowerRankingRewardData() const { return GetTable<BattlePowerRankingRewardData>(); }
    auto& GetCampaignBonusDataTable() const { return GetTable<CampaignBonusData>(); }
    auto& GetCampaignDataTable() const { return GetTable<CampaignData>(); }
    // Constants are found by name, so a misspelt one shows up only when it is looked up.
    auto& GetCommonConstantTable() const { return GetTable<CommonConstant, std::string>(); }
    auto& GetCoopBoostDataTable() const { return GetTable<CoopBoostData>(); }
    auto& GetDegreeDataTable() const { return GetTable<DegreeData>(); }
    auto& GetEquipConditionDataTable() const { return GetTable<EquipConditionData>(); }
    auto& GetEquipRecipeDataTable() const { return GetTable<EquipRecipeData>(); }
    auto& GetEventBannerDataTable() const { return GetTable<EventBannerData>(); }
    auto& GetEventListDataTable() const { return GetTable<EventListData>(); }
    auto& GetEventQuestConditionDataTable() const { return GetTable<EventQuestCondition>(); }
    // The key is the kind of reward list and not the id of an event.
    auto& GetEventRewardData() const { return GetTable<EventRewardData, EventRewardType>(); }
    auto& GetEventTopDataTable() const { return GetTable<EventTopData>(); }
    auto& GetEvolTreeIconDataTable() const { return GetTable<EvolTreeIconData>(); }
    // The row class is EvolTreeIconNameData; that is the name to give to GetTable or
    // IsCreateTable.
    auto& GetEvolTreeNameDataTable() const { return GetTable<EvolTreeIconNameData>(); }
    auto& GetEvolTreeMapDataTable() const { return GetTable<EvolTreeMapData>(); }
    auto& GetEvolTreeStatusDataTable() const { return GetTable<EvolTreeStatusData>(); }
    auto& GetEvolTreeUnitDataTable() const { return GetTable<EvolTreeUnitData>(); }
    auto& GetExchangeEventDataTable() const { return GetTable<ExchangeEventData>(); }
    auto& GetExchangeLineupDataTable() const { return GetTable<ExchangeLineupData>(); }
    auto& GetExpeditionStageDataTable() const { return GetTable<ExpeditionStageData>(); }
    auto& GetFAQDataTable() const { return GetTable<FAQData>(); }
    auto& GetGachaDataTable() const { return GetTable<GachaData>(); }
    auto& GetGenericEffectDataTable() const { return GetTable<GenericEffectData>(); }
    auto& GetGuildData_playstyleDataTable() const { return GetTable<GuildData_playstyle>(); }
    auto& GetHelpCategoryDataTable() const { return GetTable<HelpCategoryData>(); }
    auto& GetHelpDataTable() const { return GetTable<HelpData>(); }
    auto& GetIntroduceDataTable() const { return GetTable<IntroduceData>(); }
    auto& GetItemListDataTable() const { return GetTable<ItemListData>(); }
    auto& GetLimitedShopDataTable() const { return GetTable<LimitedShopData>(); }
    auto& GetLinkCollectionDataTable() const { return GetTable<LinkCollectionData>(); }
    auto& GetLoginBonusDataTable() const { return GetTable<LoginBonusData>(); }
    auto& GetMaterialListDataTable() const { return GetTable<MaterialListData>(); }
    auto& GetMonsterDataTable() const { return GetTable<MonsterData>(); }
    auto& GetNotificationDataTable() const { return GetTable<NotificationData>(); }
    auto& GetPointEventDataTable() const { return GetTable<PointEventData>(); }
    auto& GetPointGachaDataTable() const { return GetTable<PointGachaData>(); }
    auto& GetPointGachaLineupDataTable() const { return GetTable<PointGachaLineupData>(); }
    auto& GetPresentCampaignConfTable() const { return GetTable<PresentCampaignConf>(); }
    auto& GetPresentCampaignDataTable() const { return GetTable<PresentCampaignData>(); }
    auto& GetPurchaseProductDataTable() const { return GetTable<PurchaseProductData>(); }
    auto& GetQuestBattleDataTable() const { return GetTable<QuestBattleData>(); }
    auto& GetQuestBattleRewardDataTable() const { return GetTable<QuestBattleRewardData>(); }
    auto& GetQuestChapterDataTable() const { return GetTable<QuestChapterData>(); }
    auto& GetQuestListDataTable() const { return GetTable<QuestListData>(); }
    auto& GetQuestMissionDataTable() const { return GetTable<QuestMissionData>(); }
    auto& GetQuestRestrictionDataTable() const { return GetTable<QuestRestrictionData>(); }
    auto& GetQuestStageDataTable() const { return GetTable<QuestStageData>(); }
    auto& GetQuestWaveDataTable() const { return GetTable<QuestWaveData>(); }
    auto& GetRaidBossDataTable() const { return GetTable<RaidBossData>(); }
    auto& GetRaidMapDataTable() const { return GetTable<RaidMapData>(); }
    auto& GetRaidMapEnemyDataTable() const { return GetTable<RaidMapEnemyData>(); }
    // The key is the Rarity enumerator, which begins with NONE at -1 and has N at 0, so a plain
    // number from elsewhere must be cast first.
    auto& GetRarityDataTable() const { return GetTable<RarityData, RarityParam::Rarity>(); }
    // Scenarios are keyed by text, like the characters of GetAdvCharacterDataTable.
    auto& GetScenarioDataTable() const { return GetTable<ScenarioData, std::string>(); }
    auto& GetShopProductLineupTable() const { return GetTable<ShopProductLineup>(); }
    auto& GetSkillDataTable() const { return GetTable<SkillData>(); }
    auto& GetSkillEffectDataTable() const { return GetTable<SkillEffectData>(); }
    // The row class is SkillStatusType, which also supplies the names of status types.
    auto& GetSkillStatusDataTable() const { return GetTable<SkillStatusType>(); }
    auto& GetSnsTextDataTable() const { return GetTable<SnsTextData>(); }
    // Sounds are keyed by text, whereas the SoundPlayData table below goes by number.
    auto& GetSoundDataTable() const { return GetTable<SoundData, std::string>(); }
    auto& GetSoundPlayDataTable() const { return GetTable<SoundPlayData>(); }
    auto& GetStampDataTable() const { return GetTable<StampData>(); }
    auto& GetStampSeriesDataTable() const { return GetTable<StampSeriesData>(); }
    auto& GetSummonListDataTable() const { return GetTable<SummonListData>(); }
    auto& GetTandemSkillDataTable() const { return GetTable<TandemSkillData>(); }
    auto& GetTipsBgDataTable() const { return GetTable<TipsBgData>(); }
    auto& GetTipsDataTable() const { return GetTable<TipsData>(); }
    auto& GetUnionBattleBossDataTable() const { return GetTable<UnionBattleBossListData>(); }
    auto& GetUnionScheduleListDataTable() const { return GetTable<UnionScheduleListData>(); }
    auto& GetUnitExpDataTable() const { return GetTable<UnitExpData>(); }
    auto& GetUnitListDataTable() const { return GetTable<UnitListData>(); }
    auto& GetUserExpDataTable() const { return GetTable<UserExpData>(); }
    // Keyed by the kind of weapon; the twelve kinds before MAX make two for each of the six jobs
    // before MAX.
    auto& GetWeaponJobTable() const { return GetTable<WeaponJob, WeaponParam::WeaponCategory>(); }
    auto& GetWeaponListDataTable() const { return GetTable<WeaponListData>(); }
    auto& GetWeaponStrengthDataTable() const { return GetTable<WeaponStrengthData>(); }

private:
    // Takes the text by value, since a reference could dangle while the coroutine waits for the
    // next frame. It catches and logs what goes wrong in reading, so that CoLoad carries on with
    // the next file.
    engine::Task CoLoadData(const MasterFile* file, engine::Bytes json);
    // Kept out of the template so that the lookup and its two errors exist once for all row
    // classes. It returns a table or raises, and never yields null.
    const void* TableOf(const std::type_info& record, const std::type_info& key) const;

    // The current tables, by the type_info of the row class's Tag. Entries are added or
    // overwritten but not removed, so a table that was once loaded remains available.
    std::unordered_map<const std::type_info*, AnyTable> cache;
    // Grows by one with each table that is replaced and is not emptied while the accessor lives.
    // Dropping an entry would leave dangling every reference taken from that table.
    std::vector<AnyTable> replaced; // kept for those who still point into them
    // CoLoad sets an entry after a successful read and LoadFile removes it. A file without a
    // matching hash is read in full.
    std::unordered_map<const MasterFile*, size_t> textHashes; // of what the tables were last made from
};

// The tables of the running world.
CSVAccessor& Tables();

} // namespace game
