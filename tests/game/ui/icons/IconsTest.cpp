/*
 * Feeds parameter records to single icons and reads back the visible numbers, sprites and marks.
 * Pictures arrive later than the call that asks for them, so tests about pictures settle first,
 * while numbers and marks are read at once. One icon is often given several records in a row,
 * because pooled icons are reused and nothing of an earlier record may remain. The last tests lend
 * icons from a pool and take them back, which relies on the same clearing.
 */
#include "engine/ui/TextureImage.h"
#include "game/core/rules/Rewards.h"
#include "game/core/state/Param.h"
#include "game/data/master/AllRecords.h"
#include "game/ui/widgets/ButtonEx.h"
#include "tests/game/ui/icons/IconFixture.h"

namespace game {
namespace {

using FrontInfo = IconBase::FrontInfo;
using KindParam::Category;

class Icons : public IconFixture {
public:
    // The figures differ from each other, so a number on the icon tells which field it came from.
    // Power has no field here: the 1500 expected for it equals 1200 + 300.
    static UnitIconParam Unit(int masterId, int evol = 0, bool dark = false)
    {
        UnitIconParam param;
        param.Set(masterId, 24, 1200, 300, 90, 5, 2, evol, dark, 0);
        return param;
    }

    static WeaponIconParam Weapon(int masterId, int strength = 0)
    {
        WeaponIconParam param;
        param.SetIcon(masterId, strength, 0, false, false, false, 0);
        return param;
    }

    static MaterialIconParam Material(int masterId, int count)
    {
        MaterialIconParam param;
        param.SetIcon(masterId, count, false);
        return param;
    }

    // Takes the first row, so the table must not be empty.
    static int AWeapon() { return Tables().GetWeaponListDataTable().begin()->id; }
    static int AMaterial() { return Tables().GetMaterialListDataTable().begin()->id; }
    static std::string Symbol(const IconBase& icon) { return SpriteOf(&icon.At<Image>("IconStatus")); }
};

TEST_F(Icons, OnlyTheLatestPictureIsShownAndTheSameOneIsNotLoadedAgain)
{
    CharaIcon& icon = NewIcon<CharaIcon>();
    icon.UpdateIcon(Unit(6));
    // Both pictures are now on their way; whichever arrives last, only the one for this call may
    // be shown.
    icon.UpdateIcon(Unit(2));
    EXPECT_FALSE(Shows(icon.picture));
    Settle();
    const int deliveries = References("image/unit_icon/0001");

    // Same unit with another evolution: the picture stays up and the reference count stays as it
    // was, yet the number changes.
    icon.UpdateIcon(Unit(2, 3));
    EXPECT_TRUE(Shows(icon.picture));
    Settle();
    EXPECT_EQ(References("image/unit_icon/0001"), deliveries);
    EXPECT_EQ(icon.picture->sprite->name, "0002");
    EXPECT_EQ(Read(icon.numberPlus), "3");
}

TEST_F(Icons, ALatePictureOfAnotherKindWithTheSameIdIsDropped)
{
    WeaponListData weapon = Tables().GetWeaponListDataTable().At(AWeapon());
    const int id = weapon.id;
    MaterialListData material = Tables().GetMaterialListDataTable().At(AMaterial());
    material.id = id; // whose picture the atlas lacks, so that the weapon's is the only one to come
    // The table is replaced by this single record, so the material's id has to be looked up
    // before.
    SetTable(&MaterialListData::id, {material});

    ItemIcon& icon = NewIcon<ItemIcon>();
    icon.UpdateIcon(Weapon(id));
    icon.UpdateIcon(Material(id, 1));
    // Waits until the loader has handed out the weapon's picture, so the icon's own late delivery
    // has had its chance. A check of the id alone would let it through, as both ids are equal.
    const auto ofWeapon = Picture(&AtlasAccessor::GetWeaponIcon, id);
    Settle();
    EXPECT_TRUE(!icon.picture->sprite || icon.picture->sprite->texture != ofWeapon->texture);
}

TEST_F(Icons, ResetAndDestructionVoidTheRequest)
{
    ItemIcon& reset = NewIcon<ItemIcon>();
    ItemIcon& destroyed = NewIcon<ItemIcon>();
    reset.UpdateIcon(Weapon(AWeapon()));
    destroyed.UpdateIcon(Weapon(AWeapon()));
    reset.Reset();
    // The request is still open, and its answer must not reach the destroyed icon. Nothing is
    // expected of that icon afterwards; getting through the delivery is the check.
    Destroy(destroyed.Host());
    ASSERT_TRUE(Picture(&AtlasAccessor::GetWeaponIcon, AWeapon()));
    EXPECT_FALSE(reset.FlagBundleLoad());
}

TEST_F(Icons, AUnitShowsTheValueItIsSortedBy)
{
    using enum UnitSortStatus;
    const std::tuple<UnitSortStatus, std::string, std::string> cases[] = {{POWER, "1500", "battlepoint"},
        {HP, "1200", "hp"}, {ATK, "300", "attack"}, {SPEED, "90", "speed"}, {SKILL, "5", "skill"}, {RARITY, "24", "lv"},
        {CLASS, "24", "lv"}, {LIMIT, "2", "rare"}, {MAX, "2", "rare"}};
    CharaIcon& icon = NewIcon<CharaIcon>();
    icon.UpdateIcon(Unit(2));
    for (const auto& [status, value, symbol] : cases) {
        icon.ChangeUPUIUnit(status);
        EXPECT_EQ(Read(icon.numberStatus), value);
        EXPECT_THAT(Symbol(icon), testing::EndsWith("ui_icon_" + symbol + "_01"));
        EXPECT_EQ(Shows(icon.iconRarity), status == RARITY);
    }
    // Switched off, the number must stay hidden even when a new sort order is set.
    icon.ChangeShowUpUI(false);
    icon.ChangeUPUIUnit(HP);
    EXPECT_EQ(Read(icon.numberStatus), "");
}

TEST_F(Icons, EvolutionGlowsFromSixAndASummonShowsNothingOfTheUnitBefore)
{
    CharaIcon& icon = NewIcon<CharaIcon>();
    const TextureImage& glow = icon.At<TextureImage>("EffectEvol");
    icon.UpdateIcon(Unit(2, 5));
    EXPECT_FALSE(Shows(&glow));
    // The glow is cut from a texture in quarters, given by their lowest corner: 6, 7 and 8 have
    // one each, and 10 shares that of 8.
    for (const auto& [evol, corner] : {std::pair{6, Vec2(0, 0.5f)}, {7, Vec2(0.5f)}, {8, Vec2(0)}, {10, Vec2(0)}}) {
        icon.UpdateIcon(Unit(2, evol, true));
        EXPECT_TRUE(Shows(&glow));
        EXPECT_EQ(glow.region.Min(), corner) << evol;
    }
    EXPECT_NE(icon.picture->color, Color::White());

    // The same icon now shows a summon, so glow, numbers and the dark tint from the last unit all
    // have to go.
    icon.UpdateAnyIcon(*Utils::GetSimpleIconParam(Category::Summon, 39));
    EXPECT_FALSE(Shows(&glow) || Shows(icon.numberStatus) || Shows(icon.numberPlus));
    EXPECT_TRUE(Shows(icon.iconRarity));
    EXPECT_EQ(icon.picture->color, Color::White());
}

TEST_F(Icons, ThePointMarkShowsWhileItsOwnEventIsOpen)
{
    EventListData event;
    // One assignment makes 7 both the event's id and the one the model holds open.
    event.event_id = Model().openEventId = 7;
    UnitIconParam unit = Unit(2);
    CharaIcon& icon = NewIcon<CharaIcon>();
    // The first case meets every condition; each of the others breaks just one: the end time, the
    // unit's event or the type.
    const std::tuple<EventDataType, int, int, bool> cases[] = {{EventDataType::POINT, 100, 7, true},
        {EventDataType::POINT, -100, 7, false}, {EventDataType::POINT, 100, 8, false},
        {EventDataType::RAID, 100, 7, false}};
    for (const auto& [type, secondsLeft, eventID, shows] : cases) {
        event.event_type = type;
        event.end_time = Api().ServerUnixTime() + secondsLeft;
        // The table gets a copy of the event, so it has to be set again after each change.
        SetTable(&EventListData::event_id, {event});
        unit.eventID = eventID;
        icon.UpdateIcon(unit);
        EXPECT_EQ(Shows(icon.imagePoint), shows);
    }
}

TEST_F(Icons, StrengthStandsAboveAndCountsBelow)
{
    ItemIcon& icon = NewIcon<ItemIcon>();
    const Image &sign = icon.At<Image>("ImageNumSymbol"), &over = icon.At<Image>("ImageOverIcon");
    icon.UpdateIcon(Weapon(AWeapon(), 3));
    EXPECT_THAT(SpriteOf(&sign), testing::EndsWith("plus"));
    // The icon sits at the origin, so the sign of y tells above from below.
    EXPECT_GT(icon.numberPlus->Host().WorldPosition().y, 0);

    // 10000 is shown as 9999 with the extra mark. The plain 9999 comes after it to prove that the
    // mark goes away again.
    for (const auto& [count, shown] : {std::pair{0, ""}, {12, "12"}, {10000, "9999"}, {9999, "9999"}}) {
        icon.UpdateIcon(Material(AMaterial(), count));
        EXPECT_EQ(Read(icon.numberPlus), shown);
        EXPECT_EQ(Shows(&over), count == 10000);
    }
    EXPECT_THAT(SpriteOf(&sign), testing::EndsWith("times"));
    EXPECT_LT(icon.numberPlus->Host().WorldPosition().y, 0);
}

TEST_F(Icons, EquipmentShowsTheValueItIsSortedBy)
{
    WeaponIconParam weapon = Weapon(AWeapon());
    // Set after SetIcon, with a digit of its own for each field: a shown 4 can only be the power.
    // So "1R14" reads attack, rarity, attack, power for contents 0 to 3.
    weapon.attack = 1, weapon.hp = 2, weapon.speed = 3, weapon.power = 4;
    ItemIcon& icon = NewIcon<ItemIcon>();
    icon.UpdateIcon(weapon);
    // A character for each content number; the last is out of range and changes nothing.
    const std::pair<void (ItemIcon::*)(int), std::string> cases[] = {{&ItemIcon::SetStatusWeapon, "1R1421311"},
        {&ItemIcon::SetStatusAccessory, "4R42133"}, {&ItemIcon::SetStatusEquip, "4R442133"},
        {&ItemIcon::SetStatusEquipBuild, "R42133"}};
    for (const auto& [set, expected] : cases) {
        std::string shown;
        for (int content = 0; content < std::ssize(expected); ++content) {
            (icon.*set)(content);
            // The number and the rarity must not show together, or the string would gain a
            // character.
            shown += Read(icon.numberStatus) + (Shows(icon.iconRarity) ? "R" : "");
        }
        EXPECT_EQ(shown, expected);
    }
}

TEST_F(Icons, APinnedBadgeOutlastsUpdatesAndAnAutomaticOneDoesNot)
{
    WeaponIconParam worn = Weapon(AWeapon());
    worn.flagEquipIn = true;
    ItemIcon& icon = NewIcon<ItemIcon>();
    // The second argument pins the badge: the worn weapon would bring its own, but cannot replace
    // this one until Reset.
    icon.SetFrontInfo(FrontInfo::PROTECT, true);
    icon.UpdateIcon(worn);
    EXPECT_THAT(SpriteOf(icon.imageFrontInfo), testing::EndsWith("equip_03b"));

    icon.Reset();
    icon.UpdateIcon(worn);
    EXPECT_THAT(SpriteOf(icon.imageFrontInfo), testing::EndsWith("equip_03d"));
    // A material is not worn, so the automatic badge must disappear with this update.
    icon.UpdateIcon(Material(AMaterial(), 1));
    EXPECT_FALSE(Shows(icon.imageFrontInfo));
}

TEST_F(Icons, OnlyGoldAndDiamondsAreMoneyWithAPicture)
{
    ItemIcon& icon = NewIcon<ItemIcon>();
    MoneyItemIconParam money;
    money.SetIcon(0, 250, false, Category::Gold);
    icon.UpdateIcon(money);
    EXPECT_THAT(SpriteOf(icon.picture), testing::EndsWith("0998"));
    // Same record type, but a kind that is not money: the gold picture has to go while the amount
    // stays.
    money.category = Category::Item;
    icon.UpdateIcon(money);
    EXPECT_FALSE(Shows(icon.picture));
    EXPECT_EQ(Read(icon.numberPlus), "250");
}

TEST_F(Icons, EquipmentRecordsSumTheirBonusesAndNameTheWearer)
{
    const StockUnitInfo& unit = *Model().stockUnitInfoList[0];
    AccessoryIconParam param;
    // Set beforehand to show that SetIcon clears it.
    param.flagCondiChara = true;
    param.SetIcon(10, false, true, false, unit.uniqueId);
    EXPECT_EQ(std::tuple(param.hp, param.power, param.wearersMId), std::tuple(40, 40, unit.masterId));
    EXPECT_FALSE(param.flagCondiChara);
    // No unit has this id, so the wearer found by the call before must be wiped to 0 rather than
    // kept.
    param.SetIcon(10, false, true, false, 987654);
    EXPECT_EQ(param.wearersMId, 0);
}

class IconPool : public Icons {
public:
    // Returns a pool that is already filled, two icons of each kind.
    MainPoolManager& NewPool()
    {
        auto& pool = SpawnXml("<MainPoolManager name='Pool' root='.' poolCount='2'/>").At<MainPoolManager>();
        pool.Init();
        return pool;
    }
};

TEST_F(IconPool, LendsTheLongestFreeFirstAndGrowsWhenEmpty)
{
    MainPoolManager& pool = NewPool();
    // A second Init calls back at once and adds nothing: there are 4 children, two kinds times
    // two, not 8.
    pool.Init([&] { trace += "ready"; });
    EXPECT_EQ(trace, "ready");
    EXPECT_EQ(pool.Host().ChildCount(), 4);

    CharaIcon *first = pool.Get<CharaIcon>(&Ui()), *second = pool.Get<CharaIcon>(&Ui());
    // Both icons of this kind are out, so the pool has to make a third.
    CharaIcon* extra = pool.Get<CharaIcon>(&Ui());
    ASSERT_TRUE(extra && Shows(extra));
    pool.Release(second);
    // The repeated release must not queue the icon twice, or it would be lent to two borrowers.
    // ReleaseAll then returns the other two, giving the order second, first, extra.
    pool.Release(second);
    pool.ReleaseAll();
    EXPECT_FALSE(Shows(first));
    EXPECT_EQ(first->Host().Parent(), &pool.Host());
    for (CharaIcon* expected : {second, first, extra})
        EXPECT_EQ(pool.Get<CharaIcon>(), expected);
    // The base type is not a kind the pool keeps, so there is nothing to lend.
    EXPECT_EQ(pool.Get<IconBase>(), nullptr);
}

TEST_F(IconPool, ForgetsIconsThatWentWithTheirBorrower)
{
    MainPoolManager& pool = NewPool();
    Object& page = NewObject("Page", &Ui());
    pool.Get<ItemIcon>(&page);
    Destroy(page);
    // Lets the destruction take effect, after which the pool must not touch the lost icon in
    // either call below.
    Step();
    pool.ClearResource();
    pool.ReleaseAll();
    EXPECT_TRUE(pool.Get<ItemIcon>() && pool.Get<ItemIcon>());
}

TEST_F(IconPool, AnIconWhosePictureWasClearedLoadsTheSameAgain)
{
    MainPoolManager& pool = NewPool();
    CharaIcon& icon = *pool.Get<CharaIcon>(&Ui());
    icon.UpdateIcon(Unit(2));
    Settle();
    // Takes the picture but leaves the icon on loan. It must also forget which picture was loaded,
    // or the next update would be skipped as a repeat and the icon stay empty.
    pool.ClearResource();
    EXPECT_TRUE(Shows(&icon));
    EXPECT_FALSE(Shows(icon.picture));
    icon.UpdateIcon(Unit(2));
    Settle();
    EXPECT_TRUE(Shows(icon.picture));
}

TEST_F(IconPool, AnIconComesBackInColourFromADisabledButton)
{
    MainPoolManager& pool = NewPool();
    auto& row = SpawnXml("<ButtonEx name='Row' from='ui/Button'/>", &Ui()).At<ButtonEx>();
    CharaIcon& icon = *pool.Get<CharaIcon>(&row.Host());
    row.SetInteravtable(false);
    Step(2);
    // Makes sure the disabled button has put its material on the icon; otherwise the last check
    // would prove nothing.
    ASSERT_TRUE(icon.picture->material);
    pool.Release(&icon);
    EXPECT_FALSE(icon.picture->material);
}

} // namespace
} // namespace game
