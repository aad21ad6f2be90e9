/*
 * Loads master files written as JSON workbooks and checks what ends up in the tables and what is
 * reported. A workbook lists sheets, and a sheet has its column names, a row count and one flat
 * list of cells, which the small builders below put together from comma-separated texts. Most
 * tests load the AutoName file, whose rows are easy to read back as a list of names. Errors pile
 * up until TakeErrors fetches them, so a test that expects a certain number has to take the
 * earlier ones first. The last tests cover loading over several frames and what happens when a row
 * or table is missing.
 */
#include "game/data/master/Catalogue.h"

#include "engine/device/CrashReports.h"
#include "engine/format/Strings.h"
#include "engine/io/Json.h"
#include "game/data/master/AllRecords.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/Game.h"
#include "tests/support/SampleTables.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

// The cells are split at commas before they are quoted, so a cell made this way cannot contain a
// comma itself.
std::string List(const std::string& cells)
{
    std::vector<std::string> quoted = Split(cells, ',');
    std::ranges::transform(quoted, quoted.begin(), JsonQuote);
    return "[" + Join(quoted, ",") + "]";
}

// The values run on row after row, and the keys decide where a row ends. The row count is passed
// separately so that it can disagree with the cells.
std::string SheetJson(const std::string& name, int rows, const std::string& keys, const std::string& values)
{
    return fmt::format(
        R"({{"sheetName":"{}","rawCount":{},"keyList":{},"valueList":{}}})", name, rows, List(keys), List(values));
}

std::string WorkbookJson(const std::vector<std::string>& sheets)
{
    return R"({"sheetList":[)" + Join(sheets, ",") + "]}";
}

std::string Names(int rows, const std::string& values)
{
    return WorkbookJson({SheetJson("", rows, "id,name", values)});
}

class Catalogue : public BareGame {
protected:
    // The file name must be one of the known master files, since the result of the search is
    // dereferenced unchecked.
    static void Load(std::string_view file, const std::string& json) { Tables().LoadFile(*FindMasterFile(file), json); }

    static std::vector<std::string> LoadedNames()
    {
        std::vector<std::string> names;
        for (const AutoNameData& row : Tables().GetAutoNameDataTable())
            names.push_back(row.name);
        return names;
    }
};

TEST_F(Catalogue, RowsKeepTheirOrderAndABadOneCostsOnlyItself)
{
    // In sheet a the first 9 wins and the second is reported, and 7 lies beyond the 3 rows
    // announced, so it is never read. Sheet b has its columns the other way round, and its second
    // row breaks off after the name. The sheets of a file add up to one table in reading order.
    Load("AutoName",
        WorkbookJson({SheetJson("a", 3, "id,name", "9,nine,2,two,9,again,7,extra"),
            SheetJson("b", 2, "name,id", "five,5,cut")}));
    EXPECT_THAT(LoadedNames(), ElementsAre("nine", "two", "five"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("same key"), HasSubstr("\"id\" is missing")));
}

TEST_F(Catalogue, AFileThatIsNoWorkbookLeavesItsTable)
{
    Load("AutoName", Names(1, "1,kept"));
    // Six kinds of damage: empty text, a list at the top, a text cut short, a column named twice,
    // a sheet that is a number, and cells that are numbers instead of texts. Any of them must
    // leave the loaded row in place and give one error.
    const std::string broken[] = {"", "[]", Names(1, "1,cut").substr(0, 40),
        WorkbookJson({SheetJson("", 1, "id,id", "1,2")}), WorkbookJson({"7"}),
        WorkbookJson({R"({"rawCount":1,"keyList":["id","name"],"valueList":[1,2]})"})};
    for (const std::string& json : broken) {
        Load("AutoName", json);
        EXPECT_THAT(LoadedNames(), ElementsAre("kept")) << json;
        EXPECT_THAT(TakeErrors(), SizeIs(1)) << json;
    }
    // This is a valid workbook whose sheet has no rows, so in contrast to the broken ones it does
    // empty the table.
    Load("AutoName", R"({"sheetList":[{"unknown":1}]})");
    EXPECT_THAT(LoadedNames(), IsEmpty());
}

TEST_F(Catalogue, CellsAreUnescapedHoweverTheFileIsLaidOut)
{
    // The text begins with a byte order mark and has the cells before their column names, a null
    // sheet name and a member nobody asks for. The reader may not depend on the order of members.
    Load("AutoName",
        "\xEF\xBB\xBF"
        R"({ "other": [{}], "sheetList": [ {
        "valueList": [ "1" , "a\n\"\u661f" , "2", "" , "3", "灯"
        ], "sheetName": null, "keyList": ["id", "name"], "rawCount": 3 } ] })");
    EXPECT_THAT(LoadedNames(), ElementsAre("a\n\"星", "", "灯"));
}

TEST_F(Catalogue, NoDamageToAFileGetsPastTheLoader)
{
    const std::string whole = Names(2, "1,a\nb,2,星");
    for (size_t place = 0; place < whole.size(); ++place) {
        Load("AutoName", whole.substr(0, place));
        // A file cut at any place is incomplete and must give exactly one error.
        EXPECT_THAT(TakeErrors(), SizeIs(1)) << place;
        // Some of these replacements still leave a valid file, so the outcome is not checked, just
        // that loading comes back without raising. The errors are then discarded so that they do
        // not add to the count for the next place.
        for (const char letter : std::string("\"\\{}[],:1 "))
            Load("AutoName", std::string(whole).replace(place, 1, 1, letter));
        TakeErrors();
    }
}

TEST_F(Catalogue, AnAbsurdRowCountIsNotWalked)
{
    // Two billion rows are announced and one is there. Reading has to stop at the first row
    // without cells, with a single error.
    Load("AutoName", Names(2'000'000'000, "1,one"));
    EXPECT_THAT(LoadedNames(), ElementsAre("one"));
    EXPECT_THAT(TakeErrors(), SizeIs(1));
}

TEST_F(Catalogue, InAnUnguardedFileABadRowCostsAllItsTables)
{
    const std::string seriesKeys = "series_list_id,series_id,series_name",
                      stampKeys = "stamp_id,series_list_id,sub_stamp_id,stamp_name";
    Load("StampData", WorkbookJson({SheetJson("any", 1, seriesKeys, "1,1,old")}));
    EXPECT_THAT(Tables().GetStampDataTable(), IsEmpty());

    // Both sheets are called the same, so they are told apart by their columns. The second stamp
    // row repeats stamp_id 1, and this costs the file as a whole: the series stays at the old name
    // although its own sheet is fine.
    Load("StampData",
        WorkbookJson({SheetJson("any", 1, seriesKeys, "1,1,new"), SheetJson("any", 2, stampKeys, "1,1,1,a,1,1,2,b")}));
    EXPECT_EQ(Tables().GetStampSeriesDataTable().At(1).series_name, "old");
    EXPECT_THAT(Tables().GetStampDataTable(), IsEmpty());
    EXPECT_THAT(TakeErrors(), SizeIs(2));
}

TEST_F(Catalogue, AnEventFileReplacesOnlyTheTablesItHasSheetsFor)
{
    LoadSampleTables();
    const std::string keys = "id,event_id,upper_val,need_val";
    // Sheets of the same name add up, so the point events are 5 and 6. The repeated id 1 keeps the
    // first value, 100, and costs one error. The unreadable number in the defeat rewards costs
    // that whole table and the second error. The memo sheet is passed over without one.
    Load("EventListData",
        WorkbookJson({
            SheetJson("ポイントイベント", 1, "event_id,point_type,target_id", "5,EXCHANGE,1"),
            SheetJson("ポイントイベント", 1, "event_id,point_type,target_id", "6,GACHA,1"),
            SheetJson("累計ポイント報酬", 1, keys, "1,5,,100"),
            SheetJson("累計ポイント報酬", 1, keys, "1,5,,200"),
            SheetJson("自発討伐数報酬", 2, keys, "1,5,,1,2,5,,many"),
            SheetJson("メモ", 1, "note", "anything"),
        }));
    EXPECT_THAT(TakeErrors(), SizeIs(2));
    EXPECT_THAT(Tables().GetPointEventDataTable(), SizeIs(2));
    // No sheet in the file feeds this table, so the sample's row must still be there.
    EXPECT_TRUE(Tables().GetEventTopDataTable().Contains(1));

    const auto& rewards = Tables().GetEventRewardData();
    EXPECT_EQ(rewards.At(EventRewardType::ACHIVEMENT_POINT).dicEventReward.At(1).need_val, 100);
    EXPECT_THAT(rewards.At(EventRewardType::RANKING_SELF_CALL_DEFEAT).dicEventReward, IsEmpty());
    EXPECT_FALSE(rewards.Contains(EventRewardType::RANKING_POINT));
}

TEST_F(Catalogue, TheSampleFillsAllTables)
{
    LoadSampleTables();
    EXPECT_THAT(MasterFiles(), SizeIs(79));
    EXPECT_EQ(Tables().GetQuestBattleRewardDataTable().At(1).rewardType, RewardType::HOST);
    EXPECT_EQ(Tables().GetCoopBoostDataTable().At(2).diamond, 20);
    EXPECT_EQ(Tables().GetRaidMapEnemyDataTable().At(2).raid_enemy_type, RaidEnemyType::RARE);
    EXPECT_EQ(Tables().GetWeaponJobTable().At(WeaponParam::WeaponCategory::Buff).job, UnitParam::Job::Healer);
    EXPECT_THROW(Tables().GetTable<ScenarioData>(), Error); // its keys are texts
}

TEST_F(Catalogue, LongSheetsAreReadWhateverTheirCellsHold)
{
    // These pieces look like the end of a list, of a text or of a member, and the sheet itself is
    // called valueList. A reader that searches for such marks without following the quoting would
    // stop too early.
    const std::string marks[] = {"]", ",", "\"", "\\", "\\\"],", "\"valueList\":[", "星", ""};
    std::vector<std::string> names, cells;
    for (int id = 0; id < 3000; ++id) {
        std::string& name = names.emplace_back();
        // Names have 0 to 6 pieces, except that of row 1500 with 20,000, which makes one cell far
        // longer than its neighbours.
        for (int length = id == 1500 ? 20'000 : id % 7; length > 0; --length)
            name += marks[(id + length * length) % std::size(marks)];
        cells.push_back(fmt::format("\"{}\",{}", id, JsonQuote(name)));
    }
    Load("AutoName",
        WorkbookJson(
            {fmt::format(R"({{"sheetName":"valueList","valueList":[{}],"keyList":["id","name"],"rawCount":3000}})",
                Join(cells, ","))}));
    // Compared inside EXPECT_TRUE so that a failure does not print thousands of names.
    EXPECT_TRUE(LoadedNames() == names);
}

TEST_F(Catalogue, SmallFilesShareAFrameAndALargeOneIsSpreadOverSeveral)
{
    std::vector<std::string> rows;
    for (int id = 0; id < 1200; ++id)
        rows.push_back(fmt::format("{},{}", id, std::string(1000, 'x')));
    // AutoName comes first and holds about 1.2 million characters, yet the small files after it
    // are finished before the first Step. The large one needs two more steps, and its table counts
    // as created when all of it has been read. The damaged file gives the one error, and the
    // unknown name is skipped without any.
    const TaskHandle load = RunDetached(Tables().CoLoad({
        {"AutoName", ToBytes(Names(1200, Join(rows, ",")))},
        {"CommonConstant", ToBytes(WorkbookJson({}))},
        {"AbilityData", ToBytes(WorkbookJson({}))},
        {"AccessoryListData", ToBytes("damaged")},
        {"Unknown", ToBytes("?")},
    }));
    EXPECT_TRUE(Tables().IsCreateTable<CommonConstant>() && Tables().IsCreateTable<AbilityData>());
    EXPECT_THAT(TakeErrors(), SizeIs(1));
    Step();
    EXPECT_FALSE(Tables().IsCreateTable<AutoNameData>());
    Step();
    EXPECT_THAT(Tables().GetAutoNameDataTable(), SizeIs(1200));
    EXPECT_TRUE(load.HasEnded());
}

TEST_F(Catalogue, ARecordOutlivesTheReloadOfItsTable)
{
    Load("AutoName", Names(1, "1,old"));
    // This reference is read again after the reload, so replacing a table must not destroy the
    // records it had.
    const AutoNameData& kept = Tables().GetAutoNameDataTable().At(1);
    Load("AutoName", Names(1, "1,new"));
    EXPECT_EQ(kept.name, "old");
    EXPECT_THAT(LoadedNames(), ElementsAre("new"));
}

TEST_F(Catalogue, AMissingRowOrTableIsReportedAndRaises)
{
    const auto& reports = Service<CrashReports>().reports;
    EXPECT_THROW(Tables().GetUnitListDataTable(), Error);
    LoadSampleTables();
    // Find answers a missing row with nothing and files no report. The three reports counted below
    // come from the calls that raise.
    EXPECT_FALSE(Tables().GetUnitListDataTable().Find(404));
    EXPECT_THROW(Tables().GetUnitListDataTable().At(404), Error);
    EXPECT_THROW(Tables().GetRarityDataTable().At(RarityParam::Rarity::NONE), Error);

    ASSERT_THAT(reports, SizeIs(3));
    const auto text = [&](int index) { return reports[index].title + reports[index].reason; };
    EXPECT_THAT(text(0), HasSubstr("[キー]UnitListData"));
    EXPECT_THAT(text(1), HasSubstr("マスターデータが見つかりませんでした。[データ名]UnitListData[キー]404"));
    EXPECT_THAT(text(2), HasSubstr("[データ名]RarityData[キー]NONE"));
}

TEST_F(Catalogue, TheDialogOfAMissingRowLeadsToTheTitle)
{
    LoadSampleTables();
    EXPECT_THROW(Tables().GetUnitListDataTable().At(404), Error);
    Settle();
    EXPECT_TRUE(Sees("データエラーが発生しました"));
    // The error only opens the dialog; the change of scene waits until OK is tapped.
    EXPECT_FALSE(Share::Get().sceneManagerVeyra->IsMoving());
    TapText("OK");
    EXPECT_TRUE(Share::Get().sceneManagerVeyra->IsMoving());
}

} // namespace
} // namespace game
