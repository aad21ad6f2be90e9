/*
 * Checks how rewards from a server reply are booked into the player's stock and turned into the
 * lines and windows that the result page shows. One call does both, so the tests compare the model
 * with its state before and also inspect the returned lists. Further tests cover the experience of
 * the party and the counter that animates its growth, which is stepped frame by frame without any
 * page.
 */
#include "game/result/BootyExtraction.h"

#include "game/core/rules/Levels.h"
#include "game/core/state/Param.h"
#include "game/core/state/Stock.h"
#include "game/result/contents/ExpCounter.h"
#include "tests/support/Game.h"

namespace game {
namespace {

using enum KindParam::Category;
using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;
using testing::SizeIs;
using WindowType = BootyParam::WindowType;

// Lets a test write records inline. The elements of an initializer list are constant, so each is
// copied into a shared object of its own, in the given order.
template <class Record>
SharedList<Record> ListOf(std::initializer_list<Record> records)
{
    SharedList<Record> list;
    for (const Record& record : records)
        list.push_back(std::make_shared<Record>(record));
    return list;
}

using BootyExtraction = Game;

TEST_F(BootyExtraction, BooksEveryKindAndLeavesOutWhatItCannotShow)
{
    constexpr int UNKNOWN = 99999;
    // A copy taken before the extraction, since that call changes the user's gold and diamonds in
    // place.
    const UserInfo before = Model().userInfo;
    const int ore = Utils::GetMaterialNum(310), potions = Utils::GetItemNum(11);
    // The list mixes kinds that can be shown with a stamp and two ids that the tables lack. The
    // growth records name an unknown id as well and must not bring up a window.
    const BootyParam booty = ExtractAddStockParam({.listDrop = ListOf<DropNet>({
                                                       {.masterId = 3, .dropType = Summon},
                                                       {.uniqueId = 900, .masterId = 1010, .dropType = Weapon},
                                                       {.uniqueId = 901, .masterId = 11, .dropType = Accessory},
                                                       {.masterId = 310, .addVal = 4, .dropType = Material},
                                                       {.masterId = 11, .addVal = 2, .dropType = Item},
                                                       {.addVal = 500, .dropType = Gold},
                                                       {.addVal = 5,
                                                           .spType = ResultSpecialDropType(77),
                                                           .dropType = Diamond,
                                                           .treasureColor = TreasureColor(-3)},
                                                       {.masterId = 1, .dropType = Stamp},
                                                       {.masterId = UNKNOWN, .addVal = 1, .dropType = Item},
                                                       {.masterId = UNKNOWN, .dropType = Unit},
                                                   }),
        .listGrowSummon = ListOf<SummongGrowNet>({{.masterId = UNKNOWN}}),
        .listGrowUnit = ListOf<UnitGrowNet>({{.masterId = UNKNOWN}})});

    // The summon is found by its master id, the weapon and the accessory by the unique ids 900 and
    // 901.
    EXPECT_TRUE(Model().GetStockSummonInfo(3) && Model().GetStockWeaponInfo(900) && Model().GetStockAccessoryInfo(901));
    EXPECT_EQ(std::tuple(Utils::GetMaterialNum(310), Utils::GetItemNum(11)), std::tuple(ore + 4, potions + 2));
    EXPECT_EQ(Model().userInfo.Gold(), before.Gold() + 500);
    EXPECT_EQ(Model().userInfo.payDiamond, before.payDiamond + 5);
    // Ten drops go in and seven lines come out: the stamp, the unknown item and the unknown unit
    // are left out.
    ASSERT_THAT(booty.listDrop, SizeIs(7));
    // The diamonds are the seventh line. Their colour -3 and special type 77 are not among the
    // known values and fall back to BROWN and NORMAL.
    EXPECT_EQ(std::tuple(booty.listDrop[6].stock, booty.listDrop[6].treasureColor, booty.listDrop[6].typeSpecial),
        std::tuple(5, TreasureColor::BROWN, ResultSpecialDropType::NORMAL));
    EXPECT_THAT(booty.listWindow, IsEmpty());
}

TEST_F(BootyExtraction, ACharacterIsAnnouncedOnceAndDuplicatesAreSummedUp)
{
    constexpr int MIRIA = 14, MIRIA_AT_DAWN = 16;
    const BootyParam booty = ExtractAddStockParam({
        .listDrop = ListOf<DropNet>({{.uniqueId = MIRIA, .masterId = MIRIA, .dropType = Unit},
            {.uniqueId = MIRIA_AT_DAWN, .masterId = MIRIA_AT_DAWN, .dropType = Unit}}),
        .listGrowSummon = ListOf<SummongGrowNet>(
            {{.masterId = 39, .addArousal = 1}, {.masterId = 39, .addArousal = 2}, {.masterId = 27, .addArousal = 1}}),
        .listGrowUnit = ListOf<UnitGrowNet>({{.masterId = 2, .newLimit = 1, .addLimit = 1},
            {.masterId = 2, .newLimit = 2, .addLimit = 1, .newTechnic = 3, .addTechnic = 3}}),
    });

    const auto is = [](WindowType type) { return Field(&BootyParam::WindowParam::typeWindow, type); };
    // Five growth records lead to one window for each kind, and the two new units share a single
    // announcement.
    EXPECT_THAT(booty.listWindow,
        ElementsAre(is(WindowType::UNIT_GROW), is(WindowType::FIRST_CHARA), is(WindowType::SUMMON_GROW)));
    // Two drops, three summon growths and two unit growths make seven lines, so duplicates keep
    // their own line even though they share a window.
    EXPECT_THAT(booty.listDrop, SizeIs(7));
    EXPECT_THAT(UnitsIn(booty), testing::UnorderedElementsAre(2, MIRIA, MIRIA_AT_DAWN));
    EXPECT_EQ(std::tuple(Model().GetStockUnitInfo(2)->limit, Model().GetStockUnitInfo(2)->technic), std::tuple(2, 3));
    // Both records of summon 39 count: 1 and 2 add up to 3.
    EXPECT_EQ(Model().GetStockSummonInfo(39)->arousal, 3);
}

TEST_F(BootyExtraction, AUnitThatIsNotOwnedGetsNoLine)
{
    // Unit 2 ends at 100 after gaining 30, so it started at 70. Unit 404 is not owned and gets no
    // line.
    EXPECT_THAT(ExtractPartyExp(ListOf<PartyExpNet>({{404, 404, 90, 90, 0}, {2, 2, 100, 30, 1}})),
        ElementsAre(Field(&PartyExpParam::beforeExp, 70)));
    EXPECT_EQ(Model().GetStockUnitInfo(2)->exp, 100);
}

using ExpCounting = Game;

// Starts exactly at the threshold of a level and offers far more experience than the three levels
// up to the limit can take. The surplus must neither raise the level further nor be counted as
// another gain.
TEST_F(ExpCounting, GainsEachLevelOnceAtASecondApieceAndStopsAtTheHighest)
{
    for (int from = 1; from <= 20; ++from) {
        const int64_t before = Utils::GetUnitNeedExp(from);
        ExpCounter counter({Utils::GetUnitLevel, Utils::GetUnitNeedExp, from + 3}, before, 1'000'000);
        int frames = 0, gains = 0;
        for (; !counter.IsDone(); ++frames)
            gains += counter.Step();
        EXPECT_EQ(std::tuple(gains, counter.level, counter.NextNeedExp()), std::tuple(3, from + 3, 0));
        // Three levels in about 90 frames are 30 frames for each, however much experience a level
        // needs.
        EXPECT_NEAR(frames, 90, 2);
        // Finishing a counter that is already done must not report a gain a second time.
        EXPECT_FALSE(counter.Finish());
    }
}

} // namespace
} // namespace game
