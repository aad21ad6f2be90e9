/*
 * Checks that the sample master tables hold together: that their rows load, that the ids in them
 * lead to existing rows, and that some numbers and texts agree with the rules that use them. The
 * fixture loads the tables, and most tests pass a check for one row to Each, which walks a table
 * and notes in holder where the current row was written. The check then calls Must, May, Some or a
 * helper built on them, and these put holder into their messages. Failures don't end a test, so a
 * single run lists the broken references together. Tests that look things up outside Each have to
 * set holder themselves.
 */
#include "tests/support/SampleTables.h"

#include "engine/format/Strings.h"
#include "game/Prelude.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/core/rules/EquipParameters.h"
#include "game/data/master/AllRecords.h"
#include "game/data/master/Common.h"
#include "game/equipment/forge/Needs.h"
#include "game/help/HelpWindow.h"
#include "game/model/Weapon.h"
#include "server/Server.h"
#include "server/base/Json.h"

namespace game {
namespace {

using KindParam::Category;

// Walks the sample tables and fails once for each reference that leads nowhere, naming the row that holds it.
class SampleTables : public testing::Test {
protected:
    SampleTables() { LoadSampleTables(); }

    // A row that didn't load would make each reference to it fail as well and bury the real cause.
    // Skipping here keeps the test's body from running at all.
    void SetUp() override
    {
        if (!SampleTablesAsWritten().faults.empty())
            GTEST_SKIP() << "Without the rows that don't load, others seem to lead nowhere";
    }

    // Only the type of the member pointer matters: T and Key are deduced from it and select the
    // table, and the pointer itself is never read through. Rows and places are matched by
    // position, so the table has to keep its rows in the order in which places lists them. When
    // the walk ends, holder still names the last row.
    template <class T, class Key>
    void Each(Key T::* key, auto check)
    {
        const auto& table = Tables().GetTable<T, Key>();
        const std::vector<std::string>& places = SampleTablesAsWritten().places.at(RecordName(typeid(T)));
        for (size_t number = 0; const T& row : table) {
            // Set before the check runs, since the check reads it for its messages. Should there
            // be fewer places than rows, at() throws instead of blaming a wrong row.
            holder = places.at(number++);
            check(row);
        }
    }

    // T is given by the caller, while Key is deduced from the argument, so the argument's type
    // takes part in choosing the table. A key of 0 gets no special treatment: it fails unless the
    // table has such a row.
    template <class T, class Key>
    void Must(const Key& key)
    {
        if (!Tables().GetTable<T, Key>().Contains(key))
            ADD_FAILURE() << holder << " names " << RecordName(typeid(T)) << " " << testing::PrintToString(key);
    }

    // 0 and the empty text stand for none.
    template <class T, class Key>
    void May(const Key& key)
    {
        // Only the default value is let through. A negative id is still looked up, which is why
        // ShopsLeadSomewhere raises its shop_id to 0 first.
        if (key != Key{})
            Must<T>(key);
    }

    // For references that don't go by the table's own key: it searches for one row that satisfies
    // the predicate. A predicate can't be printed, so the caller describes it in what, which
    // completes the message.
    template <class T>
    void Some(const std::string& what, auto matches)
    {
        if (!Tables().GetTable<T>().FindFirst(matches))
            ADD_FAILURE() << holder << " needs a " << RecordName(typeid(T)) << " with " << what;
    }

    // An id means something only together with its category, which picks the table to look in: 19
    // as a Weapon and 19 as a Summon are different things. The lookup is a Must, so an id of 0
    // isn't taken for none here.
    void Thing(Category category, int id)
    {
        switch (category) {
        case Category::Unit: return Must<UnitListData>(id);
        case Category::Summon: return Must<SummonListData>(id);
        case Category::Weapon: return Must<WeaponListData>(id);
        case Category::Accessory: return Must<AccessoryListData>(id);
        case Category::Material: return Must<MaterialListData>(id);
        case Category::Item:
        case Category::AutoItem: return Must<ItemListData>(id);
        case Category::Stamp: return Must<StampSeriesData>(id);
        case Category::MagicStone: return Must<MagicStoneListData>(id);
        // A category without a case above, but below MAX, passes whatever its id is; MAX itself
        // and anything beyond it fail.
        default: EXPECT_LT(category, Category::MAX) << holder;
        }
    }

    // An empty list passes, so callers that need at least one entry have to check that themselves.
    void Things(std::span<const ItemInfo> items)
    {
        for (const ItemInfo& item : items)
            Thing(item.category, item.id);
    }

    // Goods name an ability by its type and not by a row's id, so this searches AbilityData, and
    // one row of that type is enough. No type is exempt, not even the one numbered 0.
    void Ability(SkillParam::StatusType type)
    {
        Some<AbilityData>(NameOf(type), [=](auto& row) { return row.ability_type == type; });
    }

    // Sound columns have two ways to say that there is no sound: a dash, caught here, and the
    // empty text, which May lets through.
    void Sound(const std::string& key)
    {
        if (key != "-")
            May<SoundData>(key);
    }

    // Where the row under check was written, as the start of a failure's message. Each sets it for
    // every row; code that checks outside Each must set it too, or the message would name the last
    // row walked before.
    std::string holder;
};

// A plain TEST, because the fixture skips its tests exactly when there are faults to report.
TEST(SampleTablesAsWritten, EveryRowLoads)
{
    for (const std::string& fault : SampleTablesAsWritten().faults)
        ADD_FAILURE() << fault;
}

TEST_F(SampleTables, UnitsAndSummonsLeadSomewhere)
{
    Each(&UnitListData::id, [&](auto& unit) {
        Must<RarityData>(unit.rarity);
        Must<AbilityData>(unit.ability_id);
        // Each unit needs a tree of its own, and EvolutionTreesLeadSomewhere checks the way back
        // from the tree to the unit.
        Must<EvolTreeUnitData>(unit.id);
        May<EventListData>(unit.event_id);
        // skill1 holds a skill_id, which isn't the id that SkillData is looked up by elsewhere, so
        // the row has to be searched for. The row for level 1 must exist; higher levels aren't
        // asked for.
        Some<SkillData>("its skill", [&](auto& skill) { return skill.skill_id == unit.skill1 && skill.level == 1; });
    });
    Each(&SummonListData::id, [&](auto& summon) {
        Sound(summon.se_name);
        for (auto& skill : summon.skills)
            Must<SkillData>(skill.id);
        for (auto& treaty : summon.treaties)
            Must<SkillData>(treaty.skill_id);
    });
    Each(&IntroduceData::id, [&](auto& row) { Must<UnitListData>(row.id); });
}

// Follows a tree downwards: from the unit to its maps, from a map to its icons, and from an icon
// to whatever it grants. A map id of 0 marks an unused place, but a map's icon ids have no such
// exemption.
TEST_F(SampleTables, EvolutionTreesLeadSomewhere)
{
    Each(&EvolTreeUnitData::unit_id, [&](auto& tree) {
        Must<UnitListData>(tree.unit_id);
        for (const int map : tree.map_ids)
            May<EvolTreeMapData>(map);
    });
    Each(&EvolTreeMapData::map_id, [&](auto& map) {
        for (const int icon : map.icon_ids)
            Must<EvolTreeIconData>(icon);
    });
    Each(&EvolTreeIconData::icon_id, [&](auto& icon) {
        using enum EvolTree::Util::IconType;
        Things(icon.items);
        // The icon's type decides which table master_data_id belongs to, so the same number can be
        // an ability for one icon and a skill for another. For TREE the number isn't looked up.
        switch (icon.icon_type) {
        case STATUS: return Must<EvolTreeStatusData>(icon.master_data_id);
        case ABILITY: return Must<AbilityData>(icon.master_data_id);
        case SKILL: return Must<SkillData>(icon.master_data_id);
        case TANDEM: return Must<TandemSkillData>(icon.master_data_id);
        case TREE: return;
        }
    });
}

TEST_F(SampleTables, GoodsLeadSomewhere)
{
    Each(&WeaponListData::id, [&](auto& weapon) {
        Must<WeaponJob>(weapon.weapon_category);
        Must<EquipConditionData>(weapon.condition_id);
        May<EventListData>(weapon.event_id);
        Ability(weapon.ability1);
        for (auto& ability : weapon.abilityList)
            Ability(ability.abilityType);
        for (auto& material : weapon.abiMaterialList)
            Thing(material.category, material.masterId);
        for (auto& step : weapon.powerupMaterialList) {
            for (auto& material : step)
                Thing(material.category, material.masterId);
        }
        // Both ends count, since strength starts at 0: a weapon with a max_strval of 3 needs rows
        // for 0, 1, 2 and 3. Each of these needs a general WeaponStrengthData row as well as a
        // tandem skill row that matches both the weapon's tandem_id and the strength.
        for (int strength = 0; strength <= weapon.max_strval; ++strength) {
            Must<WeaponStrengthData>(strength);
            Some<TandemSkillData>("each strength",
                [&](auto& row) { return row.tandem_id == weapon.tandem_id && row.weapon_strval == strength; });
        }
    });
    Each(&AccessoryListData::id, [&](auto& accessory) {
        Must<EquipConditionData>(accessory.condition_id);
        Ability(accessory.ability1);
        Ability(accessory.ability2);
    });
    // A condition with a unit_id of 0 isn't tied to a unit.
    Each(&EquipConditionData::id, [&](auto& condition) { May<UnitListData>(condition.unit_id); });
    Each(&EquipRecipeData::id, [&](auto& recipe) {
        Thing(recipe.equip_kind, recipe.equip_id);
        Things(recipe.materials);
    });
}

// Gathers first whatever recipes, exchanges and monsters' drops give out, and only then walks the
// weapons, accessories and summons, so the order of the calls matters. Other sources, such as
// login bonuses or quest rewards, aren't counted: a weapon that only they give would fail here.
TEST_F(SampleTables, WhateverThePictureBookShowsCanBeHad)
{
    // Pairs, because the same id can occur in several categories.
    std::set<std::pair<Category, int>> offers = {
        {Category::Weapon, 19}, {Category::Summon, 39}, {Category::Summon, 41}}; // a newcomer's
    Each(&EquipRecipeData::id, [&](auto& recipe) { offers.emplace(recipe.equip_kind, recipe.equip_id); });
    Each(&ExchangeLineupData::id, [&](auto& line) { offers.emplace(line.product_type, line.product_mid); });
    Each(&QuestWaveData::wave_id, [&](auto& wave) {
        for (auto& monster : wave.monsters) {
            for (auto& drop : monster.drops)
                offers.emplace(drop.kind, drop.masterId);
        }
    });
    // Makes the check for one category. The inner lambda outlives the call that creates it, so it
    // copies kind, but it can refer to offers, which lives until the test ends. The row with id 0
    // needs no source.
    const auto isOffered = [&](Category kind) {
        return [&offers, kind](auto& row) { EXPECT_TRUE(row.id == 0 || offers.contains({kind, row.id})) << row.id; };
    };
    Each(&WeaponListData::id, isOffered(Category::Weapon));
    Each(&AccessoryListData::id, isOffered(Category::Accessory));
    Each(&SummonListData::id, isOffered(Category::Summon));
}

TEST_F(SampleTables, BattlesLeadSomewhere)
{
    Each(&SkillData::id, [&](auto& skill) {
        // For a monster's tandem effect the skill is shown through its tandem_id, which then has
        // to exist. Otherwise effect_id itself is the reference, and 0 means no effect.
        if (BattleUtils::IsMonsterTandemEffect(skill.effect_id))
            Must<TandemSkillData>(skill.tandem_id);
        else
            May<SkillEffectData>(skill.effect_id);
        for (auto& status : skill.statuses) {
            Must<SkillStatusType>(ToInt(status.type));
            // The fields of a status change their meaning with its type: UNIT_CALL keeps a
            // monster's id in time, and SKILL_COUNTER keeps a skill's id in param. For other types
            // they aren't treated as references.
            if (status.type == SkillParam::StatusType::UNIT_CALL)
                Must<MonsterData>(status.time);
            if (status.type == SkillParam::StatusType::SKILL_COUNTER)
                Must<SkillData>(status.param);
        }
    });
    Each(&AbilityData::id, [&](auto& ability) {
        Must<SkillStatusType>(ToInt(ability.ability_type));
        // Despite its name, status_id is looked up among the skills, as is skill_type of a tandem
        // skill below.
        Must<SkillData>(ability.status_id);
    });
    Each(&SkillEffectData::id, [&](auto& effect) { Sound(effect.sound_id); });
    Each(&TandemSkillData::id, [&](auto& tandem) {
        Must<SkillData>(tandem.skill_type);
        Sound(tandem.sound_key);
    });
    Each(&MonsterData::id, [&](auto& monster) {
        Must<SkillData>(monster.skill_id);
        for (const int ability : monster.abilityIds)
            Must<AbilityData>(ability);
        for (auto& skill : monster.skills)
            Must<SkillData>(skill.id);
        for (auto& parts : monster.parts)
            Must<SkillData>(parts.countdown_skill_id);
        for (auto& reach : monster.reaches)
            std::ranges::for_each(reach.skills, [&](int skill) { Must<SkillData>(skill); });
    });
    Each(&QuestWaveData::wave_id, [&](auto& wave) {
        for (auto& monster : wave.monsters) {
            // A wave may have places without a monster, marked by 0. The drops listed for such a
            // place are checked all the same.
            May<MonsterData>(monster.id);
            for (auto& drop : monster.drops)
                Thing(drop.kind, drop.masterId);
        }
    });
    Each(&SoundPlayData::id, [&](auto& row) {
        Must<QuestWaveData>(row.wave_id);
        for (auto& key :
            {row.battle_start_key, row.battle_end_key, row.battle_victory_front_key, row.battle_defeat_key})
            Sound(key);
    });
}

TEST_F(SampleTables, QuestsLeadSomewhere)
{
    // A chara_id isn't the key of UnitListData, so May can't be used: the unit has to be searched
    // for, and the exemption for 0 is written out by hand.
    const auto character = [&](int id) {
        if (id != 0)
            Some<UnitListData>("its chara_id", [=](auto& unit) { return unit.chara_id == id; });
    };
    // The stage is the one reference that a quest can't do without; battles, scenarios, chapter,
    // event and the others may be 0.
    Each(&QuestListData::quest_id, [&](auto& quest) {
        May<QuestBattleData>(quest.battle_id);
        May<QuestBattleData>(quest.battle_hard_id);
        May<QuestRestrictionData>(quest.restriction_normal_id);
        May<QuestRestrictionData>(quest.restriction_hard_id);
        May<ScenarioData>(quest.scenario_id);
        May<ScenarioData>(quest.epilogue_id);
        Must<QuestStageData>(quest.stage_id);
        May<QuestChapterData>(quest.chapter);
        May<EventListData>(quest.event_id);
        May<UnionBattleBossListData>(quest.union_id);
        character(quest.chara_id);
    });
    Each(&QuestBattleData::battle_id, [&](auto& battle) {
        Sound(battle.normal_bgm_id);
        Sound(battle.boss_bgm_id);
        for (auto& mission : battle.missions)
            Must<QuestMissionData>(mission.id);
        // Without this, a battle with no waves would pass unnoticed, as the loop below would have
        // nothing to check.
        EXPECT_FALSE(battle.wave.empty()) << holder;
        for (const int wave : battle.wave)
            Must<QuestWaveData>(wave);
    });
    Each(&QuestMissionData::id, [&](auto& mission) { character(mission.chara_id); });
    Each(&QuestBattleRewardData::id, [&](auto& row) {
        Must<QuestBattleData>(row.battle_id);
        for (auto& reward : row.rewards)
            Thing(reward.category, reward.masterId);
    });
}

TEST_F(SampleTables, EventsLeadSomewhere)
{
    // Generic, because it serves rows of different types that share a listReward: the ranking
    // rewards, for which Each calls it directly, and the steps of the event rewards at the end.
    const auto rewards = [&](auto& step) {
        for (auto& reward : step.listReward)
            Thing(reward.type, reward.mid);
    };
    Each(&EventListData::event_id, [&](auto& event) {
        May<ItemListData>(event.open_item_id);
        May<ScenarioData>(event.scenario_key);
    });
    Each(&EventTopData::event_id, [&](auto& top) {
        Must<EventListData>(top.event_id);
        May<ScenarioData>(top.end_scenario_id);
        May<ExchangeEventData>(top.exchange_id);
    });
    Each(&PointEventData::event_id, [&](auto& event) {
        Must<EventListData>(event.event_id);
        // targetId names a box for GACHA and an exchange for the other point types, so it must be
        // read together with point_type.
        event.point_type == PointEventType::GACHA ? Must<PointGachaData>(event.targetId)
                                                  : Must<ExchangeEventData>(event.targetId);
    });
    Each(&PointGachaData::id, [&](auto& box) {
        Must<ItemListData>(box.currency_id);
        Must<PointGachaLineupData>(box.reset_id);
    });
    Each(&PointGachaLineupData::id, [&](auto& prize) {
        // The prize's event_id is the id of a box in PointGachaData and not that of an event in
        // EventListData.
        Must<PointGachaData>(prize.event_id);
        Thing(prize.product_type, prize.product_mid);
    });
    Each(&EventQuestCondition::id, [&](auto& condition) { Must<QuestListData>(condition.quest_id); });
    Each(&BattlePowerRankingRewardData::id, rewards);
    // These rewards are kept by type and not in a table that Each could walk, so holder is set by
    // hand. A failure therefore names the reward type and not the row. MAX is only the bound and
    // has no rewards of its own.
    for (int type = 0; type < ToInt(EventRewardType::MAX); ++type) {
        holder = NameOf(EventRewardType(type));
        for (auto& step : Tables().GetEventRewardData().At(EventRewardType(type)).dicEventReward) {
            Must<EventListData>(step.event_id);
            rewards(step);
        }
    }
}

TEST_F(SampleTables, RaidsUnionsAndExpeditionsLeadSomewhere)
{
    Each(&RaidBossData::id, [&](auto& boss) {
        // RaidMapData is looked up by its event, so this leads from the boss to the map of the
        // same event. The map must then have an EventTopData row, and that one an EventListData
        // row, which EventsLeadSomewhere checks.
        Must<RaidMapData>(boss.event_id);
        Must<MonsterData>(boss.monster_id);
        Must<QuestListData>(boss.quest_id);
    });
    Each(&RaidMapData::event_id, [&](auto& map) {
        Must<EventTopData>(map.event_id);
        Must<ItemListData>(map.raid_item_id);
        for (const int enemy : {map.m_enemy_id, map.mr_enemy_id, map.b_enemy_id, map.br_enemy_id})
            Must<RaidMapEnemyData>(enemy);
    });
    Each(&RaidMapEnemyData::enemy_id, [&](auto& enemy) { Must<MonsterData>(enemy.monster_id); });
    Each(&UnionBattleBossListData::union_id, [&](auto& boss) {
        May<ItemListData>(boss.use_item_id);
        May<ItemListData>(boss.use_item_id2);
        May<QuestRestrictionData>(boss.restriction_id);
    });
    Each(&UnionScheduleListData::id, [&](auto& schedule) {
        for (const int boss : schedule.unionIds)
            Must<UnionBattleBossListData>(boss);
    });
    Each(&ExpeditionStageData::id, [&](auto& stage) {
        // Names another stage of the same table, with 0 for a stage that waits for none.
        May<ExpeditionStageData>(stage.release_criteria);
        May<ItemListData>(stage.release_item_id);
        for (auto& drop : stage.drops)
            Thing(drop.category_id, drop.id);
    });
}

TEST_F(SampleTables, TheLabyrinthLeadsSomewhere)
{
    Each(&LabyrinthIconData::id, [&](auto& icon) {
        Must<LabyrinthMasterData>(icon.labyrinth_id);
        // The icon's type decides what icon_target_id refers to. A save point needs its row, while
        // other icons may have 0 and lead to no battle.
        if (icon.labyrinth_icon_type == LabyrinthIconData::IconType::SavePoint)
            Must<LabyrinthTypeSaveData>(icon.icon_target_id);
        else
            May<LabyrinthTypeBattleData>(icon.icon_target_id);
    });
    Each(&LabyrinthIconLineData::id, [&](auto& line) {
        Must<LabyrinthIconData>(line.from_icon_id);
        Must<LabyrinthIconData>(line.to_icon_id);
    });
    Each(&LabyrinthTypeBattleData::id, [&](auto& battle) {
        Must<QuestListData>(battle.quest_id());
        Must<LabyrinthRestrictionData>(battle.restriction_id);
        Things(battle.items);
    });
    Each(&LabyrinthTypeSaveData::id, [&](auto& point) { Things(point.items); });
    Each(&MagicStoneListData::id, [&](auto& stone) {
        for (const int condition : stone.condition_ids)
            Must<MagicStoneUnitConditionData>(condition);
        // Levels start at 1, unlike the strengths of weapons: a max_level of 3 asks for 1, 2 and
        // 3. The lookup goes through the game's own function, since the enhancement rows are found
        // by stone and level here and not by their id.
        for (int level = 1; level <= stone.max_level; ++level)
            EXPECT_TRUE(Labyrinth::Utils::GetMagicStoneEnhanceData(stone.id, level)) << holder << " level " << level;
    });
    Each(&MagicStoneEnhanceData::id, [&](auto& level) {
        Must<MagicStoneListData>(level.magic_stone_id);
        Thing(level.use_item.category, level.use_item.id);
        Things(level.enhance_items);
    });
}

TEST_F(SampleTables, EveryStepOfGrowthCounts)
{
    Each(&WeaponListData::id, [&](auto& weapon) {
        Weapon before, after;
        // The loop's step copies after into before, so each strength is compared with the one
        // below it, and strength 0 with a fresh Weapon. Equal values fail too: attacks of 100, 120
        // and 120 would be reported at +2.
        for (int strength = 0; strength <= weapon.max_strval; ++strength, before = after) {
            Utils::SetParamWeapon(after, weapon.id, strength, 0);
            EXPECT_GT(after.attack, before.attack) << weapon.name << " +" << strength;
        }
    });
    Each(&MagicStoneEnhanceData::id, [&](auto& level) {
        // A value must equal its own floor: 2 passes, while 2.5 fails because the rules would make
        // it 2 and the table would promise more than the player gets.
        for (const float value : level.up_values)
            EXPECT_EQ(value, std::floor(value)) << holder << ": the rules cut off the rest";
    });
}

TEST_F(SampleTables, ShopsLeadSomewhere)
{
    Each(&GachaData::id, [&](auto& gacha) {
        May<ItemListData>(gacha.type1.item);
        May<ItemListData>(gacha.type2.item);
    });
    Each(&PresentCampaignConf::id, [&](auto& campaign) { Must<EventListData>(campaign.event_id); });
    Each(&PresentCampaignData::id, [&](auto& offer) { Must<UnitListData>(offer.master_id); });
    // Negative shop ids count as no shop: -1 becomes 0, which May lets through.
    Each(&PurchaseProductData::id, [&](auto& product) { May<LimitedShopData>(std::max(product.shop_id, 0)); });
    Each(&ShopProductLineup::id, [&](auto& line) { Thing(line.product_type, line.product_mid); });
    Each(&LimitedShopData::id, [&](auto& pack) {
        for (auto& item : pack.itemInfoList)
            Thing(item.item_category_id, item.item_masterId);
    });
    Each(&ExchangeEventData::id, [&](auto& exchange) { Thing(exchange.currency_type, exchange.currency_id); });
    Each(&ExchangeLineupData::id, [&](auto& line) {
        Thing(line.product_type, line.product_mid);
        Things(line.listCurrency);
    });
    Each(&CampaignBonusData::id, [&](auto& bonus) { Things(bonus.items); });
}

TEST_F(SampleTables, GiftsStampsAndHelpLeadSomewhere)
{
    Each(&LoginBonusData::id, [&](auto& bonus) {
        Sound(bonus.stamp_sound);
        Things(bonus.items);
    });
    // Goals and rewards are checked in both directions. A reward names its goal by achievement_id,
    // which isn't the reward's own key, so finding a goal's reward takes a search.
    Each(&AchievementData::id, [&](auto& goal) {
        May<HelpData>(goal.help_data_id);
        Some<AchievementRewardData>("its id", [&](auto& reward) { return reward.achievement_id == goal.id; });
    });
    Each(&AchievementRewardData::id, [&](auto& reward) {
        Must<AchievementData>(reward.achievement_id);
        Thing(reward.objectType, reward.objectId);
    });
    Each(&StampData::stamp_id, [&](auto& stamp) { Must<StampSeriesData>(stamp.series_list_id); });
    Each(&HelpData::id, [&](auto& page) {
        const bool isOpenedByName =
            page.category_id == HelpWindow::CategoryIdZero || page.category_id == HelpWindow::TutorialCategoryId;
        // Comparing two truth values with NE means that exactly one must hold. A page whose
        // category is neither in the table nor opened by name couldn't be reached, and a category
        // that is both would turn up among the topics as well.
        EXPECT_NE(Tables().GetHelpCategoryDataTable().Contains(page.category_id), isOpenedByName)
            << holder << ": the help's topics lead on through every category in the table";
    });
}

// The game bears with the rest, so tools/check doesn't ask for it before somebody plays.

TEST_F(SampleTables, NoTableIsEmpty)
{
    // An empty table passes the other walks unseen, because Each then has no row to hand to the
    // check.
    for (const auto& [record, places] : SampleTablesAsWritten().places)
        EXPECT_FALSE(places.empty()) << record;
}

// The reverse of the check on IntroduceData above: there an introduction needs its unit, here a
// unit needs its introduction.
TEST_F(SampleTables, WhoeverJoinsIsIntroducedAndSpeaks)
{
    Each(&UnitListData::id, [&](auto& unit) {
        Must<IntroduceData>(unit.id);
        Must<AdvCharacterData>(unit.identification_name);
    });
}

TEST_F(SampleTables, EveryGoalCanBeReached)
{
    const server::Value deeds = server::ReadJson(server::PackBesideProgram() / "replies/shared/deeds.json");
    // The second entry of each line in deeds.json is a list of achievement ids; a goal counts as
    // reachable when at least one of these lists contains it.
    Each(&AchievementData::id, [&](auto& goal) {
        EXPECT_TRUE(std::ranges::any_of(deeds.Items(), [&](auto& line) {
            return std::ranges::count(line[1].Items(), server::Value(goal.id)) > 0;
        })) << holder << " can't be achieved: replies/shared/deeds.json doesn't name it";
    });
    // The AP limit of rank 1, the least that a player can have to spend. Were it 20, a battle
    // costing 20 would pass and one costing 21 would fail. Quests without a normal battle are
    // passed over.
    const int newcomersAp = Tables().GetUserExpDataTable().At(1).ap_max;
    Each(&QuestListData::quest_id, [&](auto& quest) {
        if (const QuestBattleData* battle = Tables().GetQuestBattleDataTable().Find(quest.battle_id))
            EXPECT_LE(battle->ap, newcomersAp) << holder << " may be open to a newcomer";
    });
}

TEST_F(SampleTables, PercentSignsAreWhereTheRulesHavePercent)
{
    Each(&SummonListData::id, [&](auto& summon) {
        // The first status of the first treaty's skill decides. BUFF_SPEED is counted in points,
        // so its description must not put a percent sign after the number; for other statuses it
        // must.
        const bool isInPoints = Tables().GetSkillDataTable().At(summon.treaties[0].skill_id).GetStatusType(0)
            == SkillParam::StatusType::BUFF_SPEED;
        EXPECT_NE(Contains(summon.treaty_description, "{0}%"), isInPoints) << summon.treaty_name;
    });
    Each(&MagicStoneEnhanceData::id, [&](auto& level) {
        const auto& stone = Tables().GetTable<MagicStoneListData>().At(level.magic_stone_id);
        // Compares the stone's written description with the text that the game builds from its
        // first ability and this level's first value: either both have a percent sign or neither
        // does.
        EXPECT_EQ(
            Contains(stone.description, "{0}%"), Contains(AbilityText(stone.abilities[0], level.up_values[0]), "%"))
            << stone.name;
    });
}

TEST_F(SampleTables, NoSuggestedNameIsANeighbours)
{
    const std::filesystem::path shared = server::PackBesideProgram() / "replies/shared";
    // Not const, since the users' names are added to the townsfolk's, and the suggestions are then
    // compared with a single list.
    server::Value names = server::ReadJson(shared / "townsfolk.json");
    for (const server::Value users = server::ReadJson(shared / "users.json"); const server::Value& user : users.Items())
        names.Add(user[1]);
    Each(&AutoNameData::id, [&](auto& suggestion) {
        EXPECT_EQ(std::ranges::count(names.Items(), server::Value(suggestion.name)), 0) << suggestion.name;
    });
}

TEST_F(SampleTables, WhatTheCodeNamesIsThere)
{
    using namespace Common;
    // No table is walked here, so the messages name the code as the holder of the reference.
    holder = "The code";
    for (const int item : {SKIP_TICKET_ITEM_ID, ITEM_MASTER_ID_LIMITBREAK_R, ITEM_MASTER_ID_LIMITBREAK_SR,
             ITEM_MASTER_ID_LIMITBREAK_SSR, ITEM_MASTER_ID_MEDAL_UNIT})
        Must<ItemListData>(item);
    for (const int reminder : {NOTIFICATION_AP_ID, NOTIFICATION_EXPEDITION_ID, NOTIFICATION_EP_ID})
        Must<NotificationData>(reminder);
    Must<QuestListData>(LOSE_BATTLE_QUEST_ID);
    // Ranks, like the unit levels below, are asked for one by one from 1 up to the maximum, so a
    // gap in the middle is found too.
    for (int rank = 1; rank <= MAX_USER_RANK; ++rank)
        Must<UserExpData>(rank);
    for (int level = 1; level <= MAX_UNIT_LEVEL; ++level)
        Must<UnitExpData>(level);
    Must<WeaponStrengthData>(WEAPON_STRVAL_MAX);
    // The enum itself is the key of BattlePowerRankData, whereas SkillStatusType goes by int,
    // hence the cast there.
    for (const BattlePowerRank rank : ValuesOf<BattlePowerRank>())
        Must<BattlePowerRankData>(rank);
    for (const SkillParam::StatusType status : ValuesOf<SkillParam::StatusType>())
        Must<SkillStatusType>(static_cast<int>(status));
    // The list holds things to call and not numbers, so each value is read only in the check,
    // after the fixture has loaded the tables. A value of 0 or less counts as missing.
    for (const auto constant :
        {CONTINUE_DIAMOND_COST, STAMINA_DIAMOND_COST, EQUIPMENT_DIAMOND_COST, EQUIPMENT_EXPAND_SIZE,
            MAX_STOCK_EQUIP_ITEM, MIN_STOCK_EQUIP_ITEM, EXCHANGE_STARLIGHT_GRANT_TECHNIC, LATEST_BUNDLE_VERSION,
            RAID_BOSS_REBORN_SEC, UPDATE_BUTTON_COOL_TIME, UNLOCK_KEY_COUNT, MAX_UNLOCK_KEY_COUNT})
        EXPECT_GT(constant(), 0) << "CommonConstant lacks a number that the code names";
}

} // namespace
} // namespace game
