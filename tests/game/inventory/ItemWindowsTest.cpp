/*
 * Opens the shared windows for details, use and Tandem directly, without going through the
 * inventory page, and checks their texts, the model and the server. The callbacks given to the
 * windows write into trace, from which a test reads what was called and in which order. Since a
 * shared window is opened again and again, several tests open it twice to see that nothing of the
 * first content stays behind.
 */
#include "engine/controls/ScrollView.h"
#include "engine/ui/Image.h"
#include "game/core/state/Stock.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/inventory/ItemEffectWindow.h"
#include "game/inventory/MainTandemWindow.h"
#include "tests/game/inventory/BelongingsFixture.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

constexpr int SMALL_POTION = 11, ELIXIR = 12, TICKET = 20, SR_TECHNIC_ORB = 8, BELL = 10;

class ItemWindows : public Belongings {
public:
    ItemDetailWindow& Detail() { return Shared<ItemDetailWindow>(); }

    // Hands the use window along, so that a tap on the use button can lead on to it. The words
    // written by the callbacks end in a space, which keeps them apart when both are called.
    void OpenItem(int id)
    {
        ItemEffectWindow* use = &Shared<ItemEffectWindow>();
        Detail().OpenItemWindow(
            id, Hub(), use, [this](int, ItemDetailType) { trace += "change "; },
            [this](int64_t) { trace += "close "; });
        Settle();
    }

    // Stamps the 1 AP with the server's present time, so that tests can count on exactly 1 after
    // the login that Edit makes.
    void SpendAp()
    {
        Edit([this](server::Player& player) {
            player.ap = 1;
            player.apTime = server.Now();
        });
    }

    // Writes no space, so two uses in a row read "usedused".
    Callback<bool> Note()
    {
        return [this](bool isUsed) { trace += isUsed ? "used" : "kept"; };
    }
};

TEST_F(ItemWindows, AWeaponShowsItsStrengthConditionAndWearerAndIsLockedAtTheServer)
{
    const int64_t id = OwnedWeapon(ALEXS_GREATSWORD)->uniqueId;
    Edit([&](server::Player& player) {
        player.equipment.at(id).strength = 3;
        player.equipment.at(id).ability = 1;
        player.units.at(ALEX).weapon = id;
    });
    Detail().OpenWeaponWindow(id, Hub());
    TapNamed("ImageFavorite");
    Settle();
    Shot("weapon");
    EXPECT_TRUE(Sees("約束の大剣+3") && Sees("アレックス専用") && Sees("装備中") && Sees("消費")) << TextsOnShow();
    EXPECT_TRUE(Model().GetStockWeaponInfo(id)->flagFavorite);
    ExpectTheBooksAgree();

    // The same window now shows a piece from the picture book, which has no owner: strength,
    // wearer and the mark of the exclusive weapon must all be gone.
    Detail().OpenPictureBookWeaponWindow(PLAIN_GREATSWORD, Hub());
    EXPECT_TRUE(Sees("(最大)") && !Sees("装備中") && !Sees("専用") && !Sees("大剣+")) << TextsOnShow();

    OpenItem(TICKET);
    EXPECT_FALSE(Sees("消費")) << "the weapon's Tandem";
}

TEST_F(ItemWindows, ATandemsCharacterWithoutAUnitDoesNotKeepTheFaceSeenBefore)
{
    constexpr int CHARACTER = 2, NOBODY = 999'999;
    Detail().OpenWeaponWindow(OwnedWeapon(ALEXS_GREATSWORD)->uniqueId, Hub());
    MainTandemIconFrame& marks = *Detail().Host().FindBelow<MainTandemIconFrame>();
    // The order matters. The first round puts a face into the frame, and the second, for a
    // character without a unit, must take it out again.
    for (const int who : {Tables().GetUnitListDataTable().At(ALEX).chara_id, NOBODY}) {
        marks.SetUI({.conditions = {{{CHARACTER, who}}}}, *Pages().atlasAccessor);
        Settle();
        EXPECT_EQ(marks.At<Image>("Place0/Mark").sprite != nullptr, who != NOBODY);
    }
}

TEST_F(ItemWindows, APieceThatIsNotOwnedOpensNothingAndAnswersAtOnce)
{
    // Nothing is stepped before the checks, so the callback must have run by the time the call
    // returns.
    Detail().OpenWeaponWindow(987654, Hub(), [this](int64_t) { trace += "close"; });
    EXPECT_EQ(Detail().GetState(), UIWindowBase::State::HIDE);
    EXPECT_EQ(trace, "close");
}

TEST_F(ItemWindows, TheOutButtonClosesAndThenLeadsOnButOnlyForWhatIsOwned)
{
    OpenItem(TICKET);
    TapText("ガチャへ");
    Settle();
    EXPECT_EQ(trace, "close change ");

    // With none left the item can still be looked at, but without the way out, and looking must
    // not enter it in the model.
    Model().SetStockItem(TICKET, 0);
    OpenItem(TICKET);
    EXPECT_FALSE(Sees("ガチャへ"));
    EXPECT_FALSE(Model().GetStockItemInfo(TICKET));
}

TEST_F(ItemWindows, OnlyTheScrollViewsThatWereOnComeOnAgain)
{
    Object& views = SpawnXml(R"(<Object name="Views"><ScrollView name="On" from="ui/ScrollView"/>
        <ScrollView name="Off" from="ui/ScrollView" enabled="false"/></Object>)",
        Pages().pageLower);
    OpenItem(TICKET);
    // The second opening finds "On" already switched off by the first. If the window noted the
    // state afresh here, it would take that view for one that was off before and leave it so on
    // closing.
    OpenItem(ELIXIR);
    EXPECT_FALSE(views.At<ScrollView>("On").IsEnabled());
    Detail().OnClickClose();
    Settle();
    EXPECT_TRUE(views.At<ScrollView>("On").IsEnabled());
    EXPECT_FALSE(views.At<ScrollView>("Off").IsEnabled());
}

TEST_F(ItemWindows, APotionIsUsedUntilNoneIsLeftAndNeverAtFullAp)
{
    SpendAp();
    Edit([](server::Player& player) { player.items = {{SMALL_POTION, 1}, {ELIXIR, 99}}; });
    OpenItem(SMALL_POTION);
    TapText("使用する");
    TapText("OK");
    Settle();
    Shot("result");
    // The potion adds 20 to the 1 AP left by SpendAp. It was the last one, so the window closes by
    // itself after the result.
    EXPECT_EQ(Model().userInfo.ap, 21);
    TapText("OK");
    Settle();
    EXPECT_EQ(trace, "close ");

    OpenItem(ELIXIR);
    TapText("使用する");
    TapText("OK");
    Settle();
    EXPECT_TRUE(Sees("APを回復しました"));
    TapText("OK");
    Settle();
    EXPECT_TRUE(Sees("98")) << TextsOnShow();
    // Only the model is filled up, which is enough for the refusal. Until then the window has
    // stayed open, since 98 of the 99 elixirs remain.
    Model().userInfo.ap = Model().userInfo.apMax;
    TapText("使用する");
    EXPECT_TRUE(Sees("APが最大のため"));
}

TEST_F(ItemWindows, ARefusedUseChangesNothing)
{
    SpendAp();
    Model().SetStockItem(ELIXIR, 5);
    // Edit would log in and level the two sides. Here the model must go on believing in five
    // elixirs while the server has none, so that the request is refused. SpendAp does log in and
    // therefore comes first.
    server.EditPlayer([](server::Player& player) { player.items.erase(ELIXIR); });
    Shared<ItemEffectWindow>().Open(*Model().GetStockItemInfo(ELIXIR), Note(), true);
    TapText("OK");
    Settle();
    TapText("OK");
    Settle();
    EXPECT_EQ(trace, "kept");
    EXPECT_EQ(Model().userInfo.ap, 1);
    EXPECT_EQ(Utils::GetItemNum(ELIXIR), 5);
}

TEST_F(ItemWindows, ItemsGrowTheirTargets)
{
    // The first OK answers the question and the second closes the result, after which the window
    // can be opened for the next target.
    const auto confirm = [this](std::string_view result) {
        TapText("OK");
        Settle();
        EXPECT_TRUE(Sees(result)) << TextsOnShow();
        TapText("OK");
        Settle();
    };
    auto& window = Shared<ItemEffectWindow>();
    window.Open(*Model().GetStockItemInfo(SR_TECHNIC_ORB), Note(), *Model().GetStockUnitInfo(ALEX), true);
    Settle();
    Shot("technic");
    confirm("アレックスの技量が上昇しました");
    window.Open(*Model().GetStockItemInfo(BELL), Note(), *Model().stockSummonInfoList[0], true);
    confirm("覚醒値が上昇しました");
    EXPECT_EQ(trace, "usedused");
    ExpectTheBooksAgree();
}

} // namespace
} // namespace game
