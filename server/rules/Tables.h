// The master tables as the rules read them: straight from the workbook files that devices download.
//
// Cells are read leniently: a missing column or a text that is no number gives 0. A workbook is parsed on first use.
// Rows stay good until Forget.
#pragma once

#include "server/http/Http.h"
#include "server/player/Player.h"

#include <memory>

namespace server {

enum class Rarity { N, R, SR, SSR, UR };

class Row {
public:
    using Columns = std::map<std::string, size_t, std::less<>>;

    Row(std::shared_ptr<const Columns> columns, std::vector<std::string> cells);

    std::string Text(std::string_view column) const;
    int Int(std::string_view column) const;
    int64_t Long(std::string_view column) const;

    // An enumerator is written as its name or as its number.
    int Enumerator(std::string_view column, std::initializer_list<std::string_view> names) const;
    Kind KindAt(std::string_view column) const;
    Rarity GetRarity() const;

    // The filled ones of numbered slots, whose three columns are named by patterns such as "item{}_id".
    std::vector<Goods> Slots(
        int count, const std::string& kind, const std::string& id, const std::string& amount) const;

private:
    std::shared_ptr<const Columns> columns;
    std::vector<std::string> cells;
};

// The rows of a workbook's sheets, by the number in one column.
struct Table {
    const char* workbook;
    const char* key = "id";
    const char* sheetsWith = key; // in a workbook of several tables: a column that only this one has
};

namespace Master {
constexpr Table Accessories{"AccessoryListData"};
constexpr Table Achievements{"AchievementData", "id", "achievement_name"};
constexpr Table AchievementRewards{"AchievementData", "achievement_id"};
constexpr Table Battles{"QuestBattleData", "battle_id"};
constexpr Table Events{"EventListData", "event_id", "event_type"};
constexpr Table Exchanges{"ExchangeLineupData", "id", "exchange_tab"};
constexpr Table ExchangeLines{"ExchangeLineupData", "id", "product_type"};
constexpr Table Gachas{"GachaData"};
constexpr Table GoldProducts{"ShopProductLineup"};
constexpr Table Items{"ItemListData"};
constexpr Table MagicStones{"MagicStoneListData"};
constexpr Table Materials{"MaterialListData"};
constexpr Table Monsters{"MonsterData"};
constexpr Table Packs{"LimitedShopData"};
constexpr Table PlayerRanks{"UserExpData", "rank"};
constexpr Table Quests{"QuestListData", "quest_id"};
constexpr Table Recipes{"EquipRecipeData"};
constexpr Table Stamps{"StampData", "stamp_id"};
constexpr Table StampSeries{"StampData", "series_list_id"};
constexpr Table StoreProducts{"PurchaseProductData"};
constexpr Table Summons{"SummonListData"};
constexpr Table TreeIcons{"EvolTreeIcon", "icon_id"};
constexpr Table TreeMaps{"EvolTreeMap", "map_id"};
constexpr Table Trees{"EvolTreeUnit", "unit_id"};
constexpr Table UnitLevels{"UnitExpData", "rank"};
constexpr Table Units{"UnitListData"};
constexpr Table Waves{"QuestWaveData", "wave_id"};
constexpr Table Weapons{"WeaponListData"};
} // namespace Master

class Tables {
public:
    // By file name; they must outlive this.
    explicit Tables(const Fields& workbooks);

    // In the order of their keys. Empty when the workbook is missing.
    const std::map<int, Row>& Rows(const Table& table);

    bool Has(const Table& table, int64_t id);
    bool Has(const Goods& goods); // also what needs no row, as gold

    // Raises a Refusal that names table and id.
    const Row& At(const Table& table, int64_t id);

    // For the end of a battle, which is paid as far as its rows remain: what an update has taken reads as zeros. None
    // begins without CanBeFought (Booty.h).
    const Row& RowOrEmpty(const Table& table, int64_t id);

    // The rows of one sheet, counted from 1, for a workbook whose tables have the same columns.
    const std::vector<Row>& Sheet(const std::string& workbook, size_t number);
    const Row& OfRarity(Rarity rarity);
    int Constant(std::string_view key);

    // The first item with this use type and keyword; 0 when there is none.
    int ItemWith(std::string_view use, std::string_view keyword);

    // After the workbooks have changed. Their offers and events end with this season, but for those with a date of
    // their own.
    void Forget(int64_t newSeasonEnd);
    int64_t SeasonEnd() const { return seasonEnd; }

private:
    const std::vector<Row>& RowsWith(const std::string& workbook, const std::string& column);

    const Fields& workbooks;
    int64_t seasonEnd = 0;
    std::map<std::string, std::vector<Row>> parsed;
    std::map<std::string, std::map<int, Row>> keyed;
};

} // namespace server
