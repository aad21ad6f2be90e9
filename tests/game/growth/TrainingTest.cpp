/*
 * Checks training with items at three depths: the sum that picks items for a need, the page where
 * they are chosen, sent and staged, and the plan behind that page on its own. The page's tests
 * start from OpenAlex, which empties the unit's experience; special stock or gold is set before
 * it. A staging is over when ObjTouch is shown, and a tap on the page then leads back to the
 * choice.
 */
#include "engine/audio/AudioSource.h"
#include "engine/controls/Control.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/growth/training/CombinationValue.h"
#include "game/growth/training/MainEnhanceConfirm.h"
#include "game/growth/training/TrainingPlan.h"
#include "game/sound/SoundManager.h"
#include "server/player/Player.h"
#include "tests/game/growth/Watching.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

using testing::ElementsAreArray;

constexpr int ALEX = 2, SMALLEST_EGG = 56;

TEST(ExperienceItems, CoverTheNeedWithinStockAndGold)
{
    constexpr int64_t RICH = 1'000'000'000;
    const struct {
        int smallStock;
        int64_t need, gold;
        // In falling order of worth, 3000, 1000 and 100 points, not in the order in which the
        // items are set below.
        std::array<int, 3> counts;
    } cases[] = {
        {10, 4500, RICH, {1, 1, 5}}, {2, 4500, RICH, {1, 2, 0}}, {10, 50000, RICH, {10, 10, 10}},
        {10, 40000, RICH, {10, 10, 0}}, {10, 0, RICH, {0, 0, 0}}, {10, -7000, RICH, {0, 0, 0}},
        {10, 50000, 720, {2, 1, 2}},
        {2'000'000'000, 300'000'000'000, 5000, {10, 10, 100}}, // its price is beyond 32 bits
    };
    // A need of 4500 takes 3000 + 1000 + 5 x 100. With two small items in stock the rest cannot be
    // met exactly, so a second 1000 is taken and 5000 results. Where gold is short it sets the
    // limit: 720 buys 2 x 300 + 100 + 2 x 10. A need of zero or less takes nothing.
    for (const auto& [smallStock, need, gold, expected] : cases) {
        CombinationValue combination;
        // The arguments are the item's number, its stock, its worth and its price.
        combination.Set(1, smallStock, 100, 10);
        combination.Set(2, 10, 3000, 300);
        combination.Set(3, 10, 1000, 100);
        std::vector<int> counts;
        for (const auto& item : combination.Cul(need, gold))
            counts.push_back(item.count);
        EXPECT_THAT(counts, ElementsAreArray(expected)) << need;
    }
}

class Training : public GrownPlayer {
protected:
    static Param& Model() { return Share::Get().param; }
    static StockUnitInfo& Alex() { return *Model().GetStockUnitInfo(ALEX); }
    static Object& Named(std::string_view name) { return *Page().Host().FindBelow(name); }

    // Experience and the page's parameters are set before Open, so the page is built for this unit
    // at the very start of its growth.
    void OpenAlex()
    {
        Alex().exp = 0;
        MainEnhanceConfirm::SetParam(MainEnhanceConfirm::TypeID::Chara, MainEnhanceConfirm::ToggleID::Lv, ALEX, 0);
        Open(SubPage::EnhanceConfirm);
    }
};

TEST_F(Training, AHeldPlusStopsAtTheStockAndWhatCannotBePaidCannotBeSent)
{
    Model().SetStockItem(SMALLEST_EGG, 3);
    Model().userInfo.SetGold(1);
    OpenAlex();
    // Held for longer than three items need, so it is the stock that stops the count.
    Hold(Named("PlusButton"), 1.5);
    EXPECT_EQ(Named("CountText").At<Text>().text, "3");
    // Sees also matches the markup in a text, so this finds the red in which the price is written
    // when gold falls short.
    EXPECT_TRUE(Sees("#F50304FF"));
    EXPECT_FALSE(Named("EnhanceButton").At<Control>().IsInteractable());
    // Tapping the level tab drops the choice.
    TapText("Lv強化");
    EXPECT_EQ(Named("CountText").At<Text>().text, "0");
}

TEST_F(Training, ATabSoundsOnceAndOnlyWhenItOpens)
{
    // Counts the channels that are playing below the first music channel, so background music does
    // not disturb the result.
    const auto sounds = [] {
        int count = 0;
        for (int number = 0; number < Sound::FIRST_BGM_CHANNEL; ++number)
            count += Share::Get().soundMgr->At<AudioSource>(fmt::format("Channel_{}", number)).IsPlaying();
        return count;
    };
    OpenAlex();
    // The first tap opens the tab and sounds; the second meets a tab already open and must stay
    // silent.
    for (const int expected : {1, 0}) {
        // Waits for silence, or a sound from the round before would be counted again.
        StepUntil([&] { return sounds() == 0; });
        TapText("限界突破");
        EXPECT_EQ(sounds(), expected);
    }
}

TEST_F(Training, ARefusalShowsNoGrowth)
{
    OpenAlex();
    // Remembered before the request, to prove that a refusal costs nothing.
    const int gold = Model().userInfo.Gold();
    server.Fail({.path = "/unit/levelup", .subResult = 1});
    TapText("MAX");
    TapText("強化する");
    StepUntil([&] { return Sees("タイトルに戻ります"); });
    EXPECT_EQ(Alex().exp, 0);
    EXPECT_EQ(Model().userInfo.Gold(), gold);
    EXPECT_FALSE(Sees("強化成功"));
}

TEST_F(Training, ASkippedStagingEndsAsAWatchedOneDoes)
{
    constexpr int EGGS = 9, GOLD = 500'000;
    const auto train = [&](bool skips) {
        Open(firstPage);
        // The first run spends eggs and gold, so both are restored for the second, on the server
        // here and in the model below. If the two sides differed, the runs would not be
        // comparable.
        server.EditPlayer([](server::Player& player) {
            player.units.at(ALEX).exp = 0;
            player.items[SMALLEST_EGG] = EGGS;
            player.gold = GOLD;
        });
        Model().SetStockItem(SMALLEST_EGG, EGGS);
        Model().userInfo.SetGold(GOLD);
        OpenAlex();
        Hold(Named("PlusButton"), 1.5);
        TapText("強化する");
        const int frames = SitThrough(*this, skips, [&] { return Named("ObjTouch").IsShown(); });
        // Read before the tap that closes the result, while its words are still on show.
        std::string looks = LooksOf(Named("ResultWindow"));
        Tap(Page().Host());
        Settle();
        // The unit starts with no experience, so passing level 2 means that the staging had
        // several levels to cross.
        EXPECT_GT(UnitNode::Of(Alex()).lv, 2);
        return std::pair(frames, looks + LooksOf(Page().Host()) + std::to_string(Alex().exp));
    };
    const auto watched = train(false), skipped = train(true);
    EXPECT_LT(skipped.first, watched.first / 2);
    EXPECT_EQ(skipped.second, watched.second);
}

TEST_F(Training, MissingPicturesDontHoldItUp)
{
    OpenAlex();
    Hold(Named("PlusButton"), 1);
    // Damaged after the page has opened and the items are chosen, so the fault meets the pictures
    // that the staging asks for.
    for (const char* bundle : {"image/background/std_bg_04", "image/unit_body/0002"})
        server.PublishFile(fmt::format("/ab/v1/Android/{}.bundle", bundle), "damaged");
    TapText("強化する");
    // StepUntil tells whether the condition came true, so a staging that hangs fails here.
    EXPECT_TRUE(StepUntil([&] { return Named("ObjTouch").IsShown(); }));
    Tap(Page().Host());
    Settle();
    EXPECT_GT(Alex().exp, 0);
    EXPECT_TRUE(CanTap(Named("MaxPlusButton")));
}

TEST_F(Training, TheGaugeIsFullOnceForEachLevelCrossedAndStopsAtTheCap)
{
    OpenAlex();
    const Image& gauge = Named("ResultWindow").At<Image>("ObjExp/Gauge/Fill");
    // The first round gains some levels, the second goes on from there up to the cap.
    for (const char* choice : {"PlusButton", "MaxPlusButton"}) {
        const int before = UnitNode::Of(Alex()).lv;
        Hold(Named(choice), 1);
        TapText("強化する");
        int timesFull = 0;
        bool wasFull = false;
        // Watched without skipping, so that each filling of the gauge is played.
        SitThrough(*this, false, [&] {
            const bool isFull = gauge.Host().IsShown() && gauge.Amount() == 1;
            // Counts the change to full, not the frames spent full: empty, full, full, empty, full
            // makes two.
            timesFull += !std::exchange(wasFull, isFull) && isFull;
            return Named("ObjTouch").IsShown();
        });
        EXPECT_EQ(timesFull, UnitNode::Of(Alex()).lv - before) << choice;
        Tap(Page().Host());
        Settle();
    }
    EXPECT_TRUE(UnitNode::Of(Alex()).IsAtCap());
}

TEST_F(Training, OnlyTheItemOfTheUnitsRarityAppliesAndOnlyUpToTheCap)
{
    Alex().technic = 97;
    TrainingPlan plan(Model().GetStockUnitInfo(ALEX), TrainingPlan::Kind::Technic);
    // The three results are added as numbers: exactly one of the items fits this unit's rarity.
    EXPECT_EQ(plan.CanAdd(0) + plan.CanAdd(1) + plan.CanAdd(2), 1);
    plan.ChooseMax();
    // From 97, two items reach the cap. After that even the fitting item is refused, and being at
    // the cap gives no warning.
    EXPECT_EQ(plan.Count(), 2);
    EXPECT_FALSE(plan.Add(0) || plan.Add(1) || plan.Add(2));
    EXPECT_EQ(plan.Warning(), "");
}

TEST_F(Training, AUnitWithoutAnItemOfItsOwnIsToldSo)
{
    const auto& units = Tables().GetUnitListDataTable();
    // Takes the first unit of that rarity; the table must hold one, as the result is dereferenced.
    const auto ultra = std::ranges::find(units, RarityParam::Rarity::UR, &UnitListData::rarity);
    // Built from a master id alone, since the plan needs no unit of the player's stock.
    const auto unit = std::make_shared<StockUnitInfo>(StockUnitInfo{.masterId = ultra->id});
    for (const auto kind : {TrainingPlan::Kind::Limit, TrainingPlan::Kind::Technic})
        EXPECT_THAT(TrainingPlan(unit, kind).Warning(), testing::StartsWith("使えるアイテムがありません"));
}

} // namespace
} // namespace game
