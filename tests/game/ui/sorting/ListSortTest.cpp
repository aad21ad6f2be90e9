/*
 * Sorts small sets of rows with the sorters of ListSort and compares the result as a string of
 * letters, one letter per row. OrderOf names the rows and runs the sorter, and By builds settings
 * from a content and an order. The tests cover the field behind each content, the tie rules that
 * follow it, the filters that drop rows, and what survives a trip through the serial form.
 */
#include "game/ui/sorting/ListSort.h"

#include "game/model/CharaIconParam.h"

#include <gmock/gmock.h>

namespace game {
namespace {

using namespace ListSort;
using enum RarityParam::Rarity;
using ElementParam::Element;
using UnitParam::Job;
using Order = SortData::Order;

// The settings type is deduced from the sorter, so callers can write their rows as bare braces.
template <class Settings>
using Sorter = Rows<Settings> (*)(const Rows<Settings>&, const Settings&);

// The rows are called a, b, c … as they are given.
template <class Settings>
std::string OrderOf(Sorter<Settings> sorter, Rows<Settings> rows, const Settings& sort)
{
    // The name must be stored as a char, because any_cast demands the exact type. Rows that a
    // sorter drops are missing from the string.
    char name = 'a';
    for (auto& row : rows)
        row.obj = name++;
    std::string names;
    for (const auto& row : sorter(rows, sort))
        names += std::any_cast<char>(row.obj);
    return names;
}

template <class Settings, class Content>
Settings By(Content content, Order order = Order::DES)
{
    Settings sort;
    // Going through int lets callers pass a plain number or any enum whose values match the
    // contents.
    sort.SetContentNum(static_cast<int>(content));
    sort.order = order;
    return sort;
}

// Row n is the only one with a value in the field of content n.
template <class Settings>
void ExpectEachContentReadsItsField(Sorter<Settings> sorter, const Rows<Settings>& rows)
{
    // The rows must be given in the order of the contents. For units, content 5 is attack, so row
    // f has to come first in descending order and last in ascending order.
    for (int content = 0; content < std::ssize(rows); ++content) {
        SCOPED_TRACE(testing::Message() << typeid(Settings).name() << ", content " << content);
        EXPECT_EQ(OrderOf(sorter, rows, By<Settings>(content)).front(), 'a' + content);
        EXPECT_EQ(OrderOf(sorter, rows, By<Settings>(content, Order::ASC)).back(), 'a' + content);
    }
}

TEST(ListSort, EachContentSortsByItsOwnValueInBothDirections)
{
    // The low 32 bits of this value are all zero, so a sorter that cut times or powers down to 32
    // bits would see a tie and fail.
    constexpr int64_t BIG = int64_t{1} << 40;
    ExpectEachContentReadsItsField(SortUnit,
        {{.timeGet = BIG}, {.rarity = R}, {.lv = 1}, {.power = 1}, {.hp = 1}, {.attack = 1}, {.speed = 1},
            {.technic = 1}, {.evol = 1}, {.limit = 1}, {.element = Element::WATER}, {.job = Job::Mage}});
    ExpectEachContentReadsItsField(
        SortSummon, {{.timeGet = BIG}, {.rarity = R}, {.arousal = 1}, {.element = Element::WATER}});
    ExpectEachContentReadsItsField(SortWeapon,
        {{.timeGet = BIG}, {.rarity = R}, {.strengthValue = 1}, {.power = 1}, {.hp = 1}, {.attack = 1}, {.speed = 1},
            {.job = Job::Mage}});
    ExpectEachContentReadsItsField(
        SortAccessory, {{.timeGet = BIG}, {.rarity = R}, {.power = 1}, {.hp = 1}, {.attack = 1}, {.speed = 1}});
    ExpectEachContentReadsItsField(SortEquip,
        {{.timeGet = BIG}, {.rarity = R}, {.strengthValue = 1}, {.power = 1}, {.hp = 1}, {.attack = 1}, {.speed = 1}});
    // Builds have no time to sort by, so their content 0 is the rarity.
    ExpectEachContentReadsItsField(
        SortEquipBuild, {{.rarity = R}, {.power = 1}, {.hp = 1}, {.attack = 1}, {.speed = 1}});
    ExpectEachContentReadsItsField(SortMaterial, {{.unixTime = BIG}, {.rarity = R}, {.typeId = 1}, {.stock = 1}});
    ExpectEachContentReadsItsField(SortMagicStone, {{.unixTime = BIG}, {.strengthValue = 1}});
    ExpectEachContentReadsItsField(SortUser, {{.login = BIG}, {.rank = 1}, {.power = 1}});
    ExpectEachContentReadsItsField(SortGroup, {{.memberNum = 1}, {.leaderPower = BIG}});
    ExpectEachContentReadsItsField(SortCharaQuest, {{.unixTime = BIG}, {.notAchievedPriority = 1}});
}

TEST(ListSort, TiesKeepTheirOwnDirections)
{
    // All rows are equal in content 0, so the tie rules alone decide, and the chosen order must
    // not turn them round.
    for (Order order : {Order::ASC, Order::DES}) {
        // Rarity puts e first, then level puts d. The rest go by rising mid, and a stays before c
        // because equal rows keep their given order.
        EXPECT_EQ(OrderOf(SortUnit, {{.mid = 2}, {.mid = 1}, {.mid = 2}, {.lv = 5, .mid = 3}, {.rarity = R, .mid = 4}},
                      By<UnitSort>(0, order)),
            "edbac");
        EXPECT_EQ(OrderOf(SortSummon, {{.mid = 2}, {.mid = 1}, {.arousal = 1, .mid = 3}, {.rarity = R, .mid = 4}},
                      By<SummonSort>(0, order)),
            "dcba");
        EXPECT_EQ(
            OrderOf(SortAccessory, {{.mId = 2}, {.mId = 1}, {.mId = 3, .rarity = R}}, By<AccessorySort>(0, order)),
            "cba");
        EXPECT_EQ(
            OrderOf(SortMagicStone, {{.mId = 2}, {.mId = 1}, {.mId = 3, .rarity = R}}, By<MagicStoneSort>(0, order)),
            "cba");
        // Rarity does not break ties here: the rows go by rising mId, 1, 2 and 3.
        EXPECT_EQ(OrderOf(SortMaterial, {{.mId = 2}, {.mId = 1}, {.mId = 3, .rarity = R}}, By<MaterialSort>(0, order)),
            "bac");
        EXPECT_EQ(OrderOf(SortEquipBuild, {{.id = 2}, {.id = 1}}, By<EquipBuildSort>(0, order)), "ba");
        // Groups put the higher id first, while builds put the lower one first.
        EXPECT_EQ(OrderOf(SortGroup, {{.id = 1}, {.id = 2}}, By<GroupSort>(0, order)), "ba");
    }
}

TEST(ListSort, EquipmentStaysWithItsKindOnlyByRarityOrClass)
{
    const Rows<WeaponSort> weapons{{.mId = 2, .strengthValue = 9}, {.mId = 1}, {.mId = 1, .strengthValue = 5}};
    // Kind 1 comes before kind 2, and within kind 1 strength 5 comes before 0. By power the
    // strengths 9, 5 and 0 decide across kinds.
    EXPECT_EQ(OrderOf(SortWeapon, weapons, By<WeaponSort>(WeaponSort::Content::RARITY)), "cba");
    EXPECT_EQ(OrderOf(SortWeapon, weapons, By<WeaponSort>(WeaponSort::Content::CLASS)), "cba");
    EXPECT_EQ(OrderOf(SortWeapon, weapons, By<WeaponSort>(WeaponSort::Content::POWER)), "acb");

    const Rows<EquipSort> pieces{{.mId = 2, .strengthValue = 9}, {.mId = 1}, {.mId = 1, .strengthValue = 5}};
    EXPECT_EQ(OrderOf(SortEquip, pieces, By<EquipSort>(EquipSort::Content::RARITY)), "cba");
    EXPECT_EQ(OrderOf(SortEquip, pieces, By<EquipSort>(EquipSort::Content::POWER)), "acb");
}

TEST(ListSort, OpenCharacterQuestsComeFirst)
{
    using enum CharaQuestSort::Content;
    const Rows<CharaQuestSort> quests{{.unixTime = 1}, {.unixTime = 2, .open = true}, {.unixTime = 3, .open = true}};
    // Row a has the earliest time but is not open, so it comes last even in ascending order.
    EXPECT_EQ(OrderOf(SortCharaQuest, quests, By<CharaQuestSort>(GET_ORDER, Order::ASC)), "bca");
    // With equal priorities, the later time comes first among the open quests.
    EXPECT_EQ(OrderOf(SortCharaQuest, quests, By<CharaQuestSort>(NOT_ACHIEVED, Order::ASC)), "cba");
}

TEST(ListSort, AnUnlistedContentLeavesTheOrderAsItIs)
{
    UserSort sort;
    sort.content = UserSort::Content::MAX;
    EXPECT_EQ(OrderOf(SortUser, {{.login = 2}, {.login = 1}, {.login = 3}}, sort), "abc");
}

TEST(ListSort, ARowMustPassEveryFilter)
{
    UnitSort sort;
    sort.rarity.SetBoxes({true, false, false, false, false});
    sort.job.SetBoxes({true, false, false, false, false, false});
    sort.element.SetBoxes({true, false, false, false, false, false, false});
    // Rows a, b and d each fail a single filter. Row c has the default values, which belong to the
    // first boxes.
    EXPECT_EQ(OrderOf(SortUnit, {{.rarity = R}, {.job = Job::Mage}, {}, {.element = Element::DARK}}, sort), "c");
}

TEST(ListSort, ValuesWithoutABoxShowOnlyWhileTheirFilterIsUnused)
{
    const Rows<UnitSort> units{{.job = Job::Reaper}, {}, {.rarity = NONE}};
    UnitSort sort;
    EXPECT_EQ(OrderOf(SortUnit, units, sort), "abc");
    // One box left off puts the filter in use. Reaper has no box of its own, so row a disappears
    // although five kinds are ticked.
    sort.job.SetBoxes({true, true, true, true, true, false});
    EXPECT_EQ(OrderOf(SortUnit, units, sort), "bc");
    sort.rarity.SetBoxes({true, true, true, true, false});
    EXPECT_EQ(OrderOf(SortUnit, units, sort), "b");

    EXPECT_EQ(OrderOf(SortWeapon, {{.job = Job::MAX}, {}}, WeaponSort{}), "b"); // nobody can wield it
}

TEST(ListSort, HandsBackTheIconsItsRowsWereMadeOf)
{
    const auto weak = std::make_shared<UnitIconParam>(), strong = std::make_shared<UnitIconParam>();
    strong->atk = 10;
    const auto sorted =
        SortUnit({UnitSort::SortParam::Of(weak), UnitSort::SortParam::Of(strong)}, By<UnitSort>(UnitSort::Status::ATK));
    // Comparing the pointers proves that the very same icon comes back and not a copy. It was
    // given second, so the sorter had to move it.
    EXPECT_EQ(std::any_cast<std::shared_ptr<UnitIconParam>>(sorted.at(0).obj), strong);
}

TEST(ListSort, TheSerialFormCarriesNoFilter)
{
    auto sort = By<WeaponSort>(WeaponSort::Content::SPEED, Order::ASC);
    sort.rarity.SetBoxes({true, false, false, false, false});
    auto back = SortSerial(sort).To<WeaponSort>();
    EXPECT_EQ(back.content, WeaponSort::Content::SPEED);
    EXPECT_EQ(back.order, Order::ASC);
    // The rarity boxes set above are gone after the round trip, while content and order remain.
    EXPECT_FALSE(back.GetFilterUse());
}

} // namespace
} // namespace game
