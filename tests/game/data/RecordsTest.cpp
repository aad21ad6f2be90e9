/*
 * Checks how records are built from the text cells of a master sheet and what their methods derive
 * from them. The fixture takes the first row of a sample sheet, changes or removes some cells, and
 * hands the result to the record's own Create. Check then looks for a line in the record's text or
 * for a rejection, while With returns the record so that its methods can be called. Many tests are
 * about the difference between a column that is missing, a cell that is empty and a text that
 * cannot be read, because the columns do not treat these alike. The later tests build records
 * directly or fill whole tables.
 */
#include "engine/format/Strings.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"
#include "game/data/master/AllRecords.h"
#include "game/data/master/Common.h"
#include "game/data/master/Row.h"
#include "tests/support/SampleTables.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

using KindParam::Category;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// As a cell's value this takes the whole column out, which is not the same as an empty text.
constexpr std::nullopt_t MISSING = std::nullopt;
// As a case's line this means that Create must give no record.
constexpr const char* REJECTED = nullptr;

// Reads the first row of a sample sheet with some of its cells changed or taken out.
class Records : public Stage {
protected:
    using Changes = std::map<std::string, std::optional<std::string>>;

    // One trial: the cells to change in the sample row and the line that the record's text must
    // then contain.
    struct Case {
        Changes changes;
        const char* line; // of the record's text
    };

    // Fills the sample that Create starts from, so it has to run first. The values of a sheet are
    // one flat list, and taking as many as there are keys gives the first row.
    void UseSheet(const std::string& file, size_t position = 0)
    {
        const JsonDocument workbook(
            Files::ReadText(Files::PackagedFolder() + "/host/master/" + file + ".json").value());
        const JsonValue sheet = workbook.Root().At("sheetList").Items().at(position);
        const auto keys = sheet.At("keyList").Items(), values = sheet.At("valueList").Items();
        sample.clear();
        for (size_t i = 0; i < keys.size(); ++i)
            sample[keys[i].AsText()] = values[i].AsText();
    }

    template <class T>
    std::optional<T> Create(Changes cells, Row::Reading reading = Row::Reading::AsPlayed)
    {
        // Inserting leaves keys that are already present alone, so the changes win over the
        // sample.
        cells.insert(sample.begin(), sample.end());
        std::vector<std::string_view> keys;
        std::vector<std::string> values;
        for (const auto& [key, value] : cells) {
            if (value) {
                // The keys are views of the texts in cells, which has to stay alive and unchanged
                // until the record is made.
                keys.push_back(key);
                values.push_back(JsonQuote(*value));
            }
        }
        const std::string json = Join(values, ",");
        const Sheet sheet("", keys, {{json}, values.size()}, 1);
        Row row(sheet, reading);
        // The row stands before the first line until it is moved on.
        row.Next();
        return T::Create(row);
    }

    // Raises if the record is rejected, so it suits changes that are expected to be accepted.
    template <class T>
    T With(const Changes& changes)
    {
        UseSheet(RecordName(typeid(T)));
        return Create<T>(changes).value();
    }

    template <class T>
    void Check(const std::vector<Case>& cases, const std::string& file = RecordName(typeid(T)), size_t position = 0)
    {
        UseSheet(file, position);
        for (const auto& [changes, line] : cases) {
            SCOPED_TRACE(file + testing::PrintToString(changes));
            const std::optional<T> record = Create<T>(changes);
            // A rejected record must be reported exactly once, and an accepted one not at all,
            // even where a cell fell back to a default.
            EXPECT_EQ(TakeErrors().size(), line ? 0u : 1u);
            ASSERT_EQ(record.has_value(), line != REJECTED);
            // The line is searched for with its line breaks, so that hp=1 would not be found in
            // hp=12.
            if (line)
                EXPECT_THAT(record->ToString(), HasSubstr(fmt::format("\n{}\n", line)));
        }
    }

    Changes sample;
};

TEST_F(Records, StrictLenientFlagAndNamedCells)
{
    // hp is strict: blanks and a plus sign pass, but an empty cell and 2147483648, one above the
    // int range, do not. coef_hp turns an unreadable text into 0 and yet needs its column. A flag
    // is a number, not a word. An element may be a name in exact case or a number, and 12 is kept
    // although it has no name.
    Check<MonsterData>({
        {{{"hp", " +12 "}}, "hp=12"},
        {{{"hp", ""}}, REJECTED},
        {{{"hp", "2147483648"}}, REJECTED},
        {{{"cool_time", "1,250.5"}}, "cool_time=1250.5"},
        {{{"cool_time", "abc"}}, REJECTED},
        {{{"coef_hp", "abc"}}, "coef_hp=0"},
        {{{"coef_hp", MISSING}}, REJECTED},
        {{{"bsk1_param2", ""}}, "bsk1_param2=0"},
        {{{"bsk1_percent2", ""}}, REJECTED},
        {{{"bb_flag", "-1"}}, "bb_flag=true"},
        {{{"bb_flag", "true"}}, REJECTED},
        {{{"element", "DARK"}}, "element=DARK"},
        {{{"element", "5"}}, "element=DARK"},
        {{{"element", "12"}}, "element=12"},
        {{{"element", "dark"}}, REJECTED},
        {{{"element", ""}}, REJECTED},
        {{{"parts_effect2", MISSING}}, REJECTED},
    });
}

TEST_F(Records, ReadAsWrittenNothingIsTakenForNone)
{
    UseSheet("WeaponListData");
    for (const char* column : {"mcnt_1_1", "ability1_base"}) { // a lenient and an optional one
        // In the ordinary reading a grouped number does not cost the record in these columns. Read
        // as written it does, while an empty cell is still accepted.
        EXPECT_TRUE(Create<WeaponListData>({{column, "3,000"}}));
        EXPECT_TRUE(Create<WeaponListData>({{column, ""}}, Row::Reading::AsWritten));
        EXPECT_FALSE(Create<WeaponListData>({{column, "3,000"}}, Row::Reading::AsWritten));
        EXPECT_EQ(TakeErrors().size(), 1u);
    }
}

TEST_F(Records, OptionalCellsTellAMissingColumnFromAnEmptyCell)
{
    // A missing column gives the column's own default, such as 6 or 1, whereas an empty cell gives
    // 0. Other columns, such as cat_10_8, have no default and must be present.
    Check<WeaponListData>({
        {{{"element", MISSING}}, "element=6"},
        {{{"element", ""}}, "element=0"},
        {{{"condition_id", MISSING}}, "condition_id=1"},
        {{{"condition_id", ""}}, "condition_id=0"},
        {{{"cat_10_8", MISSING}}, REJECTED},
    });
    // Just the text 1 means true here, so 2 is false, unlike the flags of a monster, where -1 is
    // true.
    Check<SummonListData>({
        {{{"is_upper", "1"}}, "is_upper=true"},
        {{{"is_upper", "2"}}, "is_upper=false"},
        {{{"is_upper", MISSING}, {"effect_name", MISSING}}, "effect_name="},
        {{{"is_rare", MISSING}}, REJECTED},
    });
    Check<HelpCategoryData>({{{{"is_draw", MISSING}}, "is_draw=true"}, {{{"is_draw", "yes"}}, "is_draw=false"}});
    // In this record a missing column, an unreadable text and an empty cell all end in 6.
    Check<EquipConditionData>(
        {{{{"job", MISSING}}, "job=6"}, {{{"job", "x"}}, "job=6"}, {{{"element", ""}}, "element=6"}});
    Check<QuestChapterData>({{{{"map_name", MISSING}}, "map_name=worldmap"}});
    Check<AgreementData>({{{{"emailAddress", MISSING}}, "emailAddress=support@example.com"}});
    // With lv at 5, a missing column comes out as 5, but an empty cell stays 0.
    Check<TandemSkillData>({
        {{{"weapon_strval", MISSING}, {"lv", "5"}}, "weapon_strval=5"},
        {{{"weapon_strval", ""}, {"lv", "5"}}, "weapon_strval=0"},
        {{{"weapon_strval", MISSING}}, "weapon_strval=0"},
    });
}

TEST_F(Records, CellsWithFormsOfTheirOwn)
{
    // Characters other than digits are dropped and a minus is kept once, in front: a-5-5 becomes
    // -55.
    Check<SkillEffectData>({{{{"id", "12a3"}}, "id=123"}, {{{"id", "a-5-5"}}, "id=-55"}, {{{"id", ""}}, "id=0"}});
    // The point is removed as if it grouped digits, so 1.5 becomes 15 and not 1 or 2.
    Check<WeaponStrengthData>(
        {{{{"grow1_fast", "1.250"}}, "grow1_fast=1250"}, {{{"grow1_fast", "1.5"}}, "grow1_fast=15"}});
    Check<ItemListData>({{{{"number", ""}}, "number=0"}, {{{"number", "-"}}, REJECTED}});
    Check<GachaData>({{{{"type2_pay", "-"}}, "type2_pay=0"}, {{{"type2_pay", "x"}}, REJECTED}});
    Check<EventBannerData>({{{{"sub_id", ""}}, "sub_id=-1"}, {{{"notice_id", MISSING}}, "notice_id=-1"},
        {{{"link", "Nowhere"}}, REJECTED}});
    // A lone dash stands for no scenario, while an id that merely contains a hyphen is kept. The
    // bg_id below is handled differently: a hyphen inside it empties the whole text.
    Check<QuestListData>({
        {{{"quest_type", "1"}}, "quest_type=CHARA"},
        {{{"scenario_id", "ー"}}, "scenario_id="},
        {{{"scenario_id", "ev1-1"}}, "scenario_id=ev1-1"},
    });
    Check<QuestStageData>({{{{"bg_id", "a-b"}}, "bg_id="}});
    // An unknown type is emptied without costing the record. The sheet's file has another name
    // than the record, so it is passed along.
    Check<QuestBattleRewardData>(
        {{{{"type", "貢献"}}, "type=貢献"}, {{{"type", "mvp"}}, "type="}}, "QuestBattleRewardSet");
}

TEST_F(Records, SomeCellsDecideWhetherOthersAreRead)
{
    Check<EquipRecipeData>({{{{"mat3_kind", "Accessory"}, {"mat3_cnt", "5"}}, "mat3_kind=Accessory"}});
    // The index starts at 0, so 4 is the fifth material. The cell says 5, but a weapon is needed
    // once.
    EXPECT_EQ(With<EquipRecipeData>({{"mat5_kind", "Weapon"}, {"mat5_id", "19"}, {"mat5_cnt", "5"}}).GetMatCnt(4), 1);
    // An id without a kind does not make a material, so the number stays 3.
    EXPECT_EQ(With<EquipRecipeData>({{"mat5_id", "19"}}).GetNeedMaterialCount(), 3);
    // With this type the id is not read at all, which is why the unreadable x does no harm.
    Check<ExchangeEventData>(
        {{{{"currency_type", "7"}, {"currency_id", "x"}}, "currency_type=7"}}, "ExchangeLineupData");
    // Gold needs no product id, so that cell is not read. The first currency is switched off with
    // 7, and the third then moves up into its place with the id 311. A currency that names a kind
    // must have the cells that go with it.
    Check<ExchangeLineupData>(
        {
            {{{"product_type", "Gold"}, {"product_mid", "x"}}, "product_type=Gold"},
            {{{"currency1_category", "7"}, {"currency3_category", "5"}, {"currency3_id", "311"}}, "currency1_id=311"},
            {{{"currency2_category", "Item"}}, REJECTED},
        },
        "ExchangeLineupData", 1);
    // A reward_type1 of 0 leaves its number unread. An empty reward_type1 ends the reading there,
    // so that neither the missing reward_type2 nor the missing is_popup is noticed, while in the
    // second case the missing is_popup costs the record.
    Check<EventRewardData::Param>(
        {
            {{{"reward_type1", "0"}, {"reward_num1", "x"}, {"reward_mid2", ""}}, "reward_type1=6\nreward_mid1=0"},
            {{{"is_popup", MISSING}}, REJECTED},
            {{{"reward_type1", ""}, {"reward_type2", MISSING}, {"is_popup", MISSING}}, "need_val=1"},
        },
        "EventListData", 5);
    // An item with the id 0 is left out and a later one takes its place.
    Check<LimitedShopData>({{{{"item1_masterId", "0"}}, "item1_masterId=58"}, {{{"item7_category_id", ""}}, REJECTED}});
}

TEST_F(Records, AProductOfAnotherPlatformIsPassedOverInSilence)
{
    UseSheet("PurchaseProductData");
    EXPECT_TRUE(Create<PurchaseProductData>({}));
    // A platform_type of 1 gives no record, while the sample row as it stands gives one.
    EXPECT_FALSE(Create<PurchaseProductData>({{"platform_type", "1"}, {"image_num", MISSING}}));
}

TEST_F(Records, ABadExperienceFailsOnlyWhenItIsRead)
{
    // 5,000,000,000 needs 64 bits. The unreadable sum does not prevent the record from being made;
    // it raises when it is asked for.
    const auto level = With<UnitExpData>({{"next_str", "5000000000"}, {"sum_str", "many"}});
    EXPECT_EQ(level.next(), 5'000'000'000);
    EXPECT_THROW(level.sum(), Error);
}

TEST_F(Records, SlotsAreNumberedLikeTheirColumnsAndEmptyOutside)
{
    // Skills, their parameters and reaches are asked for by the number in the column name.
    // Abilities and part effects count from 0, so ability_id1 is index 0 and parts_effect2 is
    // index 1.
    const auto monster = With<MonsterData>(
        {{"s9_cd", "2.5"}, {"bsk2_param3", "7"}, {"reach1_s2", "8"}, {"ability_id1", "9"}, {"parts_effect2", "horn"}});
    EXPECT_EQ(monster.GetSkillCountDown(9), 2.5f);
    EXPECT_EQ(monster.GetBskParam(2, 3), 7);
    EXPECT_EQ(monster.GetReachSkillId(1, 2), 8);
    EXPECT_EQ(monster.GetAbilityId(0), 9);
    EXPECT_EQ(monster.GetPartsEffectKey(1), "horn");
    // Indexes on both sides of the slots must give 0 instead of reading past the arrays.
    EXPECT_EQ(monster.GetSkillId(-1) + monster.GetSkillId(10) + monster.GetBskParam(3, 3) + monster.GetAbilityId(3), 0);
    EXPECT_EQ(monster.GetPartsEffectKey(2), "");

    const auto tandem = With<TandemSkillData>({{"type1", "0"}, {"index1", "6"}, {"type2", "1"}, {"index2", "2"}});
    EXPECT_THAT(tandem.types(), ElementsAre(0, 1));
    EXPECT_THAT(tandem.indexs(), ElementsAre(6, 2));
    // Outside its slots a tandem type is -1, because 0 is a valid type.
    EXPECT_EQ(tandem.GetTandemTypes(6), -1);

    // A level above the last one takes the last value, so 9 gives the 4 of min_lv4, while -3 gives
    // 0.
    const auto ability = With<AbilityData>({{"min_lv1", "1"}, {"min_lv4", "4"}, {"max_lv2", "22"}});
    EXPECT_THAT(
        (std::array{ability.GetMinValue(-3), ability.GetMinValue(1), ability.GetMinValue(9), ability.GetMaxValue(2)}),
        ElementsAre(0, 1, 4, 22));

    // Positions are clamped to 1 to 10: 0 gives the first id and 11 the tenth.
    const EvolTreeUnitData tree{.map_ids = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10}};
    EXPECT_THAT((std::array{tree.GetMapId(0), tree.GetMapId(2), tree.GetMapId(11)}), ElementsAre(1, 2, 10));
}

TEST_F(Records, ListsCloseUpOrEndAtTheirGaps)
{
    // Empty and negative waves are skipped and the later ones move up, so wave10 becomes the
    // second entry.
    EXPECT_THAT(With<QuestBattleData>({{"wave1", "101"}, {"wave2", ""}, {"wave3", "-4"}, {"wave10", "103"}}).wave,
        ElementsAre(101, 103));
    EXPECT_THAT(With<UnionScheduleListData>({{"union_id1", "5"}, {"union_id2", "0"}, {"union_id3", "7"}}).unionIds,
        ElementsAre(5, 7));
    EXPECT_EQ(With<CampaignBonusData>({{"item4_category_id", "7"}}).listItem().size(), 2u);

    // A reward needs both an id and a kind. The first lacks the id and the second the kind, so the
    // third is the one left.
    const QuestBattleRewardData role{.rewards = {{{Category::Item, 0}, {Category::None, 4}, {Category::Item, 11}}}};
    EXPECT_THAT(role.Get().dropList, ElementsAre(QuestBattleRewardData::Drop{Category::Item, 11}));
    // Without an id the item's category is given as None, although Material was set.
    const EvolTreeIconData icon{.items = {{{Category::Material, 0, 5}}}};
    EXPECT_EQ(icon.GetItemInfoArray()[0].category, Category::None);
}

TEST_F(Records, AWaveListsEachShowableDropOnce)
{
    using Drop = QuestWaveData::Drop;
    QuestWaveData wave;
    // Gold, stamps and an id of 0 are left out. Accessory 120 is kept beside weapon 120, as kind
    // and id count together, and the second weapon 120 in the last slot of the third monster is
    // not listed again.
    wave.monsters[0].drops = {{{Category::Weapon, 120}, {Category::Gold, 5}, {Category::Weapon, 0}}};
    wave.monsters[1].drops = {{{Category::Stamp, 1}, {Category::Accessory, 120}, {Category::MagicStone, 2}}};
    wave.monsters[2].drops[14] = {Category::Weapon, 120};
    EXPECT_THAT(wave.GetDrop(),
        ElementsAre(Drop{Category::Weapon, 120}, Drop{Category::Accessory, 120}, Drop{Category::MagicStone, 2}));
    // The sheet gives x and z; the height stays 0.
    EXPECT_EQ(
        With<QuestWaveData>({{"monster1_offset_x", "1.5"}, {"monster1_offset_z", "-2"}}).GetMonsterParentOffset(0),
        Vec3(1.5, 0, -2));
}

TEST_F(Records, ASkillKnowsItsReachAndWhetherItRecovers)
{
    const std::map<std::string, int> reaches{{"SINGLE", 1}, {"MULTI", 6}, {"MULTI_BACK", 3}, {"RIGHT_LINE", 2},
        {"SPLIT_LINE", 4}, {"V2_LINE", 3}, {"FIRE", 6}};
    for (const auto& [target, count] : reaches)
        EXPECT_EQ(With<SkillData>({{"target", target}}).GetTargetCount(), count) << target;
    EXPECT_EQ(With<SkillData>({{"damage_count", "3"}}).GetTargetCount(), 3);

    // 73 lies between recovering types without being one, so a plain range from 72 to 79 would be
    // wrong.
    const std::map<int, bool> recovers{
        {71, false}, {72, true}, {73, false}, {74, true}, {79, true}, {80, false}, {248, false}};
    for (const auto& [type, expected] : recovers)
        EXPECT_EQ(With<SkillData>({{"status3_type", std::to_string(type)}}).HasTypeRecover(), expected) << type;
    EXPECT_EQ(With<SkillData>({{"time0", "5"}, {"time2", "12"}}).GetTimeMax(), 12);
}

TEST_F(Records, AQuestPlaysWhatItHas)
{
    using enum QuestListData::TransitionID;
    // Builds a quest with just the fields the decision depends on. Without a battle id it is
    // ScenarioOnly, even when an epilogue is set.
    const auto plays = [](int battle, const char* before, const char* after) {
        return QuestListData{.battle_id = battle, .scenario_id = before, .epilogue_id = after}.GetTransition();
    };
    EXPECT_THAT(
        (std::array{plays(0, "a", "b"), plays(1, "", ""), plays(1, "a", ""), plays(1, "", "b"), plays(1, "a", "b")}),
        ElementsAre(ScenarioOnly, BattleOnly, BattleScenario, BattleEpilogue, BattleScenarioEpilogue));
}

TEST_F(Records, EventDaysCountFromSundayAndAnUnknownGroupIsTheFirst)
{
    // Index 0 is Sunday, so the 1 at index 3 means Wednesday.
    const EventListData event{.weeks = {1, 0, 0, 1}};
    EXPECT_THAT(event.weekList(), ElementsAre(Week::Sunday, Week::Wednesday));
    EXPECT_FALSE(event.CheckOpenWeek(Week::Monday));
    // A group may be given as a number counted from 0, so 2 is C. An unknown letter keeps the
    // record, falls back to A and is reported once.
    EXPECT_EQ(With<EventListData>({{"group_id", "2"}}).group_id, UserGroupID::C);
    EXPECT_THAT(TakeErrors(), IsEmpty());
    EXPECT_EQ(With<EventListData>({{"group_id", "Z"}}).group_id, UserGroupID::A);
    EXPECT_EQ(TakeErrors().size(), 1u);

    LoadSampleTables();
    EXPECT_TRUE(EventListData::CheckPointEvent(1));
    EXPECT_FALSE(EventListData::CheckPointEvent(2));
    // An event that does not exist is answered with false and not with an error.
    EXPECT_FALSE(EventListData::CheckPointEvent(404));
}

TEST_F(Records, PlayStylePositionsCountWithinTheirTypeByRisingId)
{
    // Put in out of order so that the position has to come from the ids. Within Mood the order is
    // 10, 20, 30, and 15 belongs to another type; if it were counted, 20 would be at 2 instead of
    // 1.
    for (const int id : {30, 10, 20})
        PutRecord(&GuildData_playstyle::id, {.id = id, .playstyle_type = GroupPlaystyle::Mood});
    PutRecord(&GuildData_playstyle::id, {.id = 15, .playstyle_type = GroupPlaystyle::ActiveTime});
    EXPECT_EQ(GroupUtils::ParsePlaystyleValue(20), 1);
    EXPECT_EQ(GroupUtils::ParsePlaystyleId(GroupPlaystyle::Mood, 2), 30);
    // A position beyond either end falls back to the first id, 10. A type without any rows has no
    // first id and raises.
    EXPECT_EQ(GroupUtils::ParsePlaystyleId(GroupPlaystyle::Mood, 3), 10);
    EXPECT_EQ(GroupUtils::ParsePlaystyleId(GroupPlaystyle::Mood, -1), 10);
    EXPECT_THROW(GroupUtils::ParsePlaystyleId(GroupPlaystyle::Experience, 0), Error);
}

TEST_F(Records, ConstantsAreReadAnewAndMissingOnesAreZero)
{
    LoadSampleTables();
    EXPECT_EQ(Common::MAX_STOCK_EQUIP_ITEM(), 500);
    // The new value must show at the next call, so a constant may not be remembered between calls.
    PutRecord(&CommonConstant::key, {.key = "EQUIPMENT_MAX", .val = 600});
    EXPECT_EQ(Common::MAX_STOCK_EQUIP_ITEM(), 600);
    EXPECT_EQ(Common::GetCommonConstant("NOTHING"), 0);

    EXPECT_EQ(Common::GetMasterId_IconLimitBreak(RarityParam::Rarity::SR), 8);
    // UR has no icon and gives -1 with an error. The constant asked for above under an unknown
    // name gave 0 without one, as the list below holds a single entry.
    EXPECT_EQ(Common::GetMasterId_IconLimitBreak(RarityParam::Rarity::UR), -1);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("rarity = UR")));
}

} // namespace
} // namespace game
