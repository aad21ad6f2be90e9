/*
 * Tests strengthening weapons, crafting from recipes, and the windows that follow. The helpers
 * give the player an exact stock, pass the page its subject by cookie and open it. PickFor then
 * fills a material slot, and Offers tells whether the page's button can be pressed. Most of the
 * rules concern that button: it needs the materials, the gold and a pick that is still valid.
 * Refusals and unusual answers are staged on the server to show that nothing is crafted by
 * mistake.
 */
#include "game/data/kinds/SubResult.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/equipment/forge/GrantWindow.h"
#include "game/equipment/forge/MainBuilderConfirm.h"
#include "game/equipment/forge/MainPowerUpEquipConfirm.h"
#include "game/equipment/forge/Needs.h"
#include "game/equipment/forge/PowerUpEquipResult.h"
#include "game/ui/page_inputs/MagicStoneEnhanceParam.h"
#include "game/ui/widgets/ButtonEx.h"
#include "tests/game/inventory/BelongingsFixture.h"
#include "tests/support/Grids.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using KindParam::Category;
// The last step of a weapon takes a second one. The recipe takes a rare sword and 2,000 gold.
constexpr int SWORD = 1000, RARE_SWORD = 1010, RECIPE = 1020, RECIPE_GOLD = 2000, RECIPE_ORE = 312;

class Forge : public Belongings {
public:
    void OpenPowerUp(const std::vector<server::Equipment>& pieces)
    {
        Edit([&](server::Player& player) { GiveOnly(player, pieces); });
        // The cookie holds the uid 1, so the first of `pieces` is the weapon to be strengthened
        // and the others are possible materials.
        Main::SetCookie(PowerUpEquipConfirmParam{1});
        Open(SubPage::PowerUpEquipConfirm);
    }

    // `change` runs after the stock has been reset, so what it sets is what the page sees.
    void OpenRecipe(const std::function<void(server::Player&)>& change = [](server::Player&) {})
    {
        Edit([&](server::Player& player) {
            GiveOnly(player, {{.id = RARE_SWORD}});
            change(player);
        });
        // Leaving for ItemHome first lets the recipe page be entered anew, even if a test is
        // already standing on it.
        Open(SubPage::ItemHome);
        Main::SetCookie(MainBuilderConfirm::Cookie{RECIPE});
        Open(SubPage::BuilderConfirm);
    }

    void PickFor(const char* slot, int cell)
    {
        Tap(Page().At(slot).At("Root"));
        TapCell(*this, cell);
    }

    bool Offers(const char* button) { return Page().At<ButtonEx>(button).IsInteractable(); }
};

TEST_F(Forge, NeedsOfTheSamePieceAddUpAndTheWeaponItselfDoesNotCount)
{
    Edit([](server::Player& player) { GiveOnly(player, {{.id = SWORD}, {.id = SWORD}}); });
    const ItemInfo sword{Category::Weapon, SWORD, 1};
    const StockCounts stock;
    // Two swords cover two needs of one each. The material with id 0 is an empty need and is
    // passed over, though none is in stock.
    EXPECT_TRUE(stock.Covers(std::array{sword, sword, ItemInfo{Category::Material, 0, 5}}));
    // The three needs of one sword are summed to 3, more than the 2 in stock. Compared one by one,
    // each would seem covered.
    EXPECT_FALSE(stock.Covers(std::array{sword, sword, sword}));
    // The id given here sets one sword aside as the weapon being worked on, leaving 1 for a need
    // of 2.
    EXPECT_FALSE(stock.Covers(std::array{sword, sword}, SWORD));
}

TEST_F(Forge, TheListMarksAWeaponWhoseNextStepHasAllItsMaterials)
{
    constexpr int ORE = 310, SECOND_STEP = 2;
    // The weapon has strength 1, and its next step wants two ores. One ore must leave the mark
    // off, and two must show it.
    for (const int ores : {SECOND_STEP - 1, SECOND_STEP}) {
        Edit([&](server::Player& player) {
            GiveOnly(player, {{.id = SWORD, .strength = 1}});
            player.materials = {{ORE, ores}};
        });
        Open(SubPage::PowerUpEquipSelect);
        EXPECT_EQ(Page().Host().FindBelow("PowerupMark", Hidden::Skipped) != nullptr, ores == SECOND_STEP);
        // Leaves the list, so that the next round builds it again from the changed stock.
        Open(firstPage);
    }
}

TEST_F(Forge, AStrongMaterialIsAskedAboutTwiceAndThenConsumed)
{
    OpenPowerUp({{.id = SWORD, .strength = 9}, {.id = SWORD, .isFavorite = true}, {.id = SWORD, .strength = 1}});
    EXPECT_FALSE(Offers("OkButton"));
    PickFor("Slot1", 0);
    ASSERT_EQ(Pages().GetCurrentPageId(), SubPage::EquipSelectPage);
    // Three pieces are owned, but the weapon being strengthened is not offered as its own
    // material.
    EXPECT_EQ(ShownCells().size(), 2u);
    // Cell 0 was the favourite, and tapping it left the page open with nothing picked. Cell 1 is
    // the piece with uid 3.
    TapCell(*this, 1);

    Press("強化する");
    Press("OK");
    // The material has been strengthened itself, so a second question follows the first.
    // Cancelling it returns to the first question and does not end the whole exchange.
    EXPECT_TRUE(Sees("強化された装備品"));
    Press("キャンセル");
    EXPECT_TRUE(Sees("※強化に使用した素材は消費されます"));
    Press("OK");
    Press("OK");
    Press("OK", 1);
    // Strength 9 becomes 10, the highest, so there is no further step to offer.
    EXPECT_TRUE(Sees("+10") && Sees("強化MAX") && !Offers("OkButton")) << TextsOnShow();
    EXPECT_FALSE(Model().GetStockWeaponInfo(3));
    ExpectTheBooksAgree();
}

TEST_F(Forge, APickIsForgottenWhenItIsLockedOrTheTabChanges)
{
    OpenPowerUp({{.id = SWORD, .strength = 9}, {.id = SWORD}});
    PickFor("Slot1", 0);
    ASSERT_TRUE(Offers("OkButton"));
    Press("能力付与");
    // Going to the other tab and back is enough to drop the pick.
    Press("強化");
    EXPECT_FALSE(Offers("OkButton"));

    PickFor("Slot1", 0);
    // The picker is opened a second time to lock the very piece already in the slot. On the way
    // back the page has to notice that and empty the slot.
    Tap(Page().At("Slot1/Root"));
    HoldCell(*this, 0);
    TapNamed("ImageFavorite");
    TapNamed("Close");
    TapNamed("Back");
    Settle();
    EXPECT_FALSE(Offers("OkButton"));
}

TEST_F(Forge, ARecipeWantsItsMaterialsItsPickAndExactlyItsGold)
{
    // Exactly 2,000 gold is enough and 1,999 is not. A stock of 10,000 is shown as "9999+", and
    // one that falls short, here 2, is shown in red.
    for (const auto [gold, ore, isPossible, stockLine] : {std::tuple(RECIPE_GOLD, 10000, true, "所持数 9999+"),
             {RECIPE_GOLD - 1, 3, false, "所持数 3"}, {RECIPE_GOLD, 2, false, "<color=#F50304FF>所持数 2"}}) {
        OpenRecipe([&](server::Player& player) {
            player.gold = gold;
            player.materials[RECIPE_ORE] = ore;
        });
        // Without a pick the button stays off, even in the round where gold and ore suffice.
        EXPECT_FALSE(Offers("CreateButton"));
        PickFor("Slot2", 0);
        EXPECT_EQ(Offers("CreateButton"), isPossible);
        EXPECT_TRUE(Sees(stockLine)) << TextsOnShow();
    }
    Shot("lacking");
}

TEST_F(Forge, AFullStoreOrARefusalCraftsNothingAndKeepsThePick)
{
    OpenRecipe();
    PickFor("Slot2", 0);
    // The one sword the player owns fills a store of one slot. The real limit is kept to be put
    // back for the later attempts.
    const int slots = std::exchange(Model().stockEquipMax, 1);
    Press("作成する");
    EXPECT_TRUE(Sees("装備品所持枠拡張を行ってください"));
    Press("キャンセル");

    Model().stockEquipMax = slots;
    server.Fail({.path = "/equipment/create", .subResult = ToInt(SubResult::LABYRINTH_EQUIP)});
    Press("作成する");
    Press("OK");
    EXPECT_TRUE(Sees("古代迷宮で使用されているため"));
    Press("OK");
    // The button is still on after the refusal, so the pick in the slot was kept.
    EXPECT_TRUE(Offers("CreateButton"));
    ExpectTheBooksAgree();

    constexpr int NO_EQUIPMENT = 3, NECKLACE = 12;
    const int had = Model().StockAccessoryListCount();
    server.Fail(
        {.path = "/equipment/create", .body = server::List(0, 99, NO_EQUIPMENT, NECKLACE, 0, 0, server::List())});
    Press("作成する");
    Press("OK");
    EXPECT_EQ(Model().StockAccessoryListCount(), had);
}

TEST_F(Forge, AnAccessoryIsListedByItsOwnNameAndCraftedFromAnother)
{
    constexpr int NECKLACE = 12, CROWN = 13;
    Edit([](server::Player& player) {
        GiveOnly(player, {{server::Kind::Accessory, NECKLACE}});
        player.materials = {{723, 2}, {823, 2}};
    });
    Open(SubPage::BuilderRecipe);
    Press("すべて");
    Press("作成可能のみ");
    Press("げんきの星冠");
    PickFor("Slot2", 0);
    Press("作成する");
    Press("OK");
    Press("OK", 1);
    // The necklace went into the crown, so one accessory leaves and one arrives and the count is 1
    // again.
    ASSERT_EQ(Model().StockAccessoryListCount(), 1);
    EXPECT_EQ(Model().stockAccessoryInfoList[0]->masterId, CROWN);
    ExpectTheBooksAgree();
}

TEST_F(Forge, AnUnknownWeaponsCandidatesAreToldOfOnceAndNotShown)
{
    auto& window = Shared<GrantWindow>();
    window.Open(987654, [this] { trace += "done "; });
    Settle();
    // With no candidates to show, the window stays hidden but still calls back, exactly once, so
    // whoever waits for it can go on.
    EXPECT_EQ(window.GetState(), UIWindowBase::State::HIDE);
    EXPECT_EQ(trace, "done ");
}

TEST_F(Forge, ATapSkipsTheEffectAndOnlyALaterOneLeaves)
{
    const MagicStoneListData& stone = *Tables().GetTable<MagicStoneListData>().begin();
    // The page reads these values from its cookie, so they are set before SetPage. One of the
    // ability lists is empty, which the page shows as "なし".
    PowerUpEquipResult::SetParamMagicStone(stone.id, 2, 1, {}, {{SkillParam::StatusType::HP_UP, 2.5f}});
    EXPECT_EQ(Main::EditCookie<MagicStoneEnhanceParam>().info.level, 2);
    Pages().SetPage(SubPage::PowerUpEquipResult);
    StepUntil([] { return !Pages().IsMoving(); });
    StepSeconds(0.2);
    EXPECT_FALSE(Sees("強化成功"));
    Tap(Page().Host());
    // The second tap comes straight after the one that skips the effect. It must be ignored, or
    // the player would leave before seeing the result.
    Tap(Page().Host());
    StepSeconds(0.6);
    Shot("stone");
    EXPECT_TRUE(Sees("強化成功") && Sees("なし"));
    Tap(Page().Host());
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);
}

} // namespace
} // namespace game
