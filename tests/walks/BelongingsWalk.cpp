/*
 * Walks through a player's belongings by finger: units, equipment, materials, items, forging and
 * the picture book, taking screenshots and checking the client's model on the way. One test fills
 * the player's stock with Furnish, the other empties it and looks for the message of each bare
 * list. In the full walk the steps share one running game and lean on what came before, so a
 * weapon put on in AdmireUnits is the one replaced in Equip and strengthened in PowerUpAndGrant.
 * Small helpers pair a tap with the wait it needs, and larger steps begin and end on known pages.
 */
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/ui/icons/CharaIcon.h"
#include "tests/support/Grids.h"
#include "tests/support/Road.h"

namespace game {
namespace {

using server::Kind;
using enum SubPage;

// Unit and item ids as the server's player record uses them; Furnish relies on both units being
// there, since it reads them with at().
constexpr int ALEX = 2, OTHER_WARRIOR = 21, POTION = 11;
// By their unique ids, which are also their places in the lists.
constexpr int64_t ALEXS_GREATSWORD = 1, WORN_GREATSWORD = 2, MASTERS_GREATSWORD = 3, SPARE_SWORD = 5, WORN_BANGLE = 8;

class BelongingsWalk : public Road {
protected:
    static Param& Model() { return Share::Get().param; }

    // Replaces the player's equipment with a fixed set whose order decides the unique ids: 3002
    // comes first and gets 1, 1220 gets 2, 1240 gets 3, 1000 gets 5 and the accessory, eighth,
    // gets 8. Putting a piece in between would shift the constants above.
    void Furnish(server::Player& player)
    {
        std::vector<server::Equipment> pieces = {{.id = 3002, .strength = 3, .ability = 1}, {.id = 1220}, {.id = 1240},
            {.id = 1020, .strength = 1}, {.id = 1000}, {.id = 1010}, {.id = 1830}, {Kind::Accessory, 13}};
        for (const auto& [uniqueId, piece] : player.equipment) {
            // Of the pieces the player already had, those with an id that is zero or a multiple of
            // 100 are dropped: 1200 goes, 1201 stays. The rest are added behind the fixed eight,
            // so that they don't move the known ids.
            if (piece.id != 0 && piece.id % 100 != 0)
                pieces.push_back(piece);
        }
        // The loop has copied what it keeps, so the old equipment can be replaced now.
        GiveOnly(player, pieces);
        // The other warrior wears ids 2 and 8 so that Equip has to take both from him.
        player.units.at(OTHER_WARRIOR).weapon = WORN_GREATSWORD;
        player.units.at(OTHER_WARRIOR).accessory = WORN_BANGLE;
        // A later arrival than before, so that after SortByArrival the first cell is ALEX, whose
        // weapon and accessory are checked after tapping cell 0.
        player.units.at(ALEX).obtained += 100;
        player.items = {{POTION, 2}, {12, 1}, {13, 40}, {20, 3}, {28, 1}, {56, 12}, {57, 5}};
        player.ap = 1;
        player.apTime = server.Now();
    }

    // For taps that stay on the same page, such as tabs and windows. It waits for movement to end
    // but for no page; use Go when the page changes.
    void Press(std::string_view words, const std::string& shot = "")
    {
        TapText(words);
        Look(shot);
    }

    // Settles even without a name for a picture, so callers may use it simply to wait.
    void Look(const std::string& shot)
    {
        Settle();
        if (!shot.empty())
            Shot(shot);
    }

    // Waits for the page before settling, as the old page may still be at rest just after the tap.
    void Go(std::string_view words, SubPage page, const std::string& shot = "")
    {
        TapText(words);
        AwaitPage(page);
        Look(shot);
    }

    void Back(SubPage page)
    {
        TapNamed("Back");
        AwaitPage(page);
    }

    // Settles afterwards so that the next tap doesn't meet a window that is still closing.
    void CloseWindow()
    {
        TapNamed("Close");
        Settle();
    }

    void AdmireUnits()
    {
        Go("ユニット", UnitHome, "unit-menu");
        Go("ユニット一覧", UnitProssessionList, "units");
        TapCell(*this, 0);
        Shot("unit-detail");
        Press("3D", "unit-figure");
        Press("拡大", "unit-figure-whole");
        // This taps the page itself instead of a button, to get out of the enlarged figure before
        // the weapon slot is needed.
        Tap(MainScene::Page().Host());

        TapNamed("WeaponSlot");
        AwaitPage(UnitEquip);
        TapCell(*this, 0);
        Shot("weapon-picked");
        // Equipping leads back to the list with the unit's detail window open again, which is why
        // the window is checked and then closed below.
        Go("装備する", UnitProssessionList, "unit-detail-again");
        EXPECT_TRUE(Sees("エヴォルツリー"));
        EXPECT_EQ(Model().GetStockUnitInfo(ALEX)->weaponUid, ALEXS_GREATSWORD);
        CloseWindow();

        Press("神獣", "summons");
        TapCell(*this, 0);
        Press("3D", "summon-figure");
        CloseWindow();
        Back(UnitHome);
    }

    // Moves an accessory and a weapon from the other warrior to ALEX, through the question the
    // game asks when a piece is already worn.
    void Equip()
    {
        Go("装備変更", UnitEquipProssessionList, "equip-nobody");
        TapCell(*this, 0);
        Shot("equip-unit");
        TapNamed("AccessorySlot");
        AwaitPage(UnitEquip);
        TapCell(*this, 0);
        Press("装備する");
        Answer("装備を外して付け替えますか", "OK", "take-over");
        AwaitPage(UnitEquipProssessionList);
        EXPECT_EQ(Model().GetStockUnitInfo(ALEX)->accessoryUid, WORN_BANGLE);

        // Sorted anew, the weapons stand in the order they came, whether the unit can wield them or not.
        TapNamed("WeaponSlot");
        AwaitPage(UnitEquip);
        TapNamed("SortButton");
        Press("OK");
        TapCell(*this, WORN_GREATSWORD);
        // The second pick is a sword whose condition the unit fails. It must not displace the
        // first: the check below still expects id 2, not 3.
        TapCell(*this, MASTERS_GREATSWORD);
        Shot("condition-fails");
        Press("装備する");
        Answer("宵風の大剣は", "OK");
        AwaitPage(UnitEquipProssessionList);
        EXPECT_EQ(Model().GetStockUnitInfo(ALEX)->weaponUid, WORN_GREATSWORD);
        // A piece has one wearer, so the warrior who gave it up is left with 0, no weapon.
        EXPECT_EQ(Model().GetStockUnitInfo(OTHER_WARRIOR)->weaponUid, 0);
    }

    void LockSortAndSellEquipment()
    {
        Go("アイテム", ItemHome, "item-menu");
        Go("装備一覧", ItemEquipProssessionList, "weapons");
        TapCell(*this, 0);
        TapNamed("ImageFavorite");
        Look("weapon-locked");
        CloseWindow();
        TapNamed("SortButton");
        TapText("戦闘力");
        TapNamed("UR");
        Press("OK", "weapons-sorted");
        Press("装飾品", "accessories");
        TapCell(*this, 0);
        Shot("accessory-detail");
        CloseWindow();

        Press("まとめて売却");
        Press("おまかせ", "automatic-choice");
        Press("ノーマル");
        TapCell(*this, 6);
        Shot("sale");
        Press("売却する", "sale-list");
        // Selling asks twice, first with the list and then with a warning, before the message
        // about what was received.
        Press("OK", "sale-warning");
        Press("OK");
        Answer("を入手しました", "OK", "sold");
        EXPECT_FALSE(Model().GetStockWeaponInfo(SPARE_SWORD));
        // The first Back leaves the sale without a page to wait for; the second leaves the list.
        TapNamed("Back");
        Back(ItemHome);
    }

    void SellMaterialsAndDrink()
    {
        Go("素材一覧", ItemMaterialProssessionList, "materials");
        TapCell(*this, 0);
        Shot("material-detail");
        CloseWindow();
        Press("まとめて売却");
        TapCell(*this, 0);
        Press("売却する", "material-sale");
        // The number of confirmations isn't fixed here, so OK is pressed until the receipt shows.
        // HasFailure ends the loop if something has already failed, which could otherwise go on
        // forever.
        while (!Sees("を入手しました") && !HasFailure())
            Press("OK");
        Press("OK");
        TapNamed("Back");
        Back(ItemHome);

        Go("所持品一覧", ItemProssessionList, "items");
        TapCell(*this, 0);
        Press("使用する", "use");
        Press("OK");
        Press("OK", "used");
        // Furnish gave two and one has been used.
        EXPECT_EQ(Utils::GetItemNum(POTION), 1);
        CloseWindow();
        Back(ItemHome);
    }

    // Runs a forging from its button to the page that follows. The shot name is a prefix: "craft"
    // gives craft-confirm, craft-effect and craft-result.
    void Forge(std::string_view button, const std::string& shot, SubPage after)
    {
        Press(button, shot + "-confirm");
        // Not Press, which would settle and so let the effect pass before its picture is taken.
        TapText("OK");
        StepUntil([] { return MainScene::Page().Find("Effect") && !MainScene::Pages().IsMoving(); });
        StepSeconds(0.7);
        Shot(shot + "-effect");
        Settle();
        StepSeconds(0.6);
        Shot(shot + "-result");
        Go("OK", after);
    }

    void PowerUpAndGrant()
    {
        Go("武器強化", PowerUpEquipSelect, "power-up-list");
        TapCell(*this, 0);
        Shot("power-up");
        Forge("強化する", "power-up", PowerUpEquipConfirm);
        Press("能力付与", "grant");
        Press("能力候補一覧", "candidates");
        Press("閉じる");
        Forge("付与する", "grant", PowerUpEquipConfirm);
        EXPECT_TRUE(Sees("能力候補一覧"));
        // The sword was given with strength 3 and ability 1; one round of strengthening makes it
        // 4, and the grant must have changed the ability.
        EXPECT_EQ(Model().GetStockWeaponInfo(ALEXS_GREATSWORD)->strVal, 4);
        EXPECT_NE(Model().GetStockWeaponInfo(ALEXS_GREATSWORD)->abilityNo, 1);
        Back(PowerUpEquipSelect);
        Back(ItemHome);
    }

    void Craft()
    {
        // One piece goes in as material and one comes out, so the count at the end must be the
        // same: n - 1 + 1.
        const int pieces = Model().StockEquipListCount();
        Go("武器作成", BuilderRecipe, "recipes");
        Press("騎士");
        Press("作成可能のみ", "recipes-filtered");
        Go("暁星の剣", BuilderConfirm, "recipe");
        TapNamed("SelectImage");
        AwaitPage(SubPage::EquipSelectPage);
        Shot("pick-material");
        TapCell(*this, 0);
        Forge("作成する", "craft", BuilderRecipe);
        EXPECT_EQ(Model().StockEquipListCount(), pieces);
        Back(ItemHome);
    }

    void ReadTheBookAndChangeThePartner()
    {
        TapNamed("MenuButton");
        Go("図鑑", PictureBook, "book-units");
        TapCell(*this, 0);
        Press("ボイス", "book-voices");
        Press("自己紹介");
        CloseWindow();
        Press("装備", "book-equipment");
        TapCell(*this, 0);
        Shot("book-weapon");
        CloseWindow();

        Go("マイページ", MypageHome);
        TapNamed("PartnerSelect");
        AwaitPage(PartnerSelect);
        Shot("partners");
        // Read before the tap, because the cells are gone once the page has changed. At least four
        // partners must be on show.
        const int chosen = ShownCells().at(3)->Host().FindBelow<CharaIcon>()->Unit().masterId;
        TapCell(*this, 3);
        Answer("変更しますか", "OK", "partner-question");
        Answer("パートナーを変更しました", "OK");
        AwaitPage(MypageHome);
        EXPECT_EQ(Model().userInfo.partnerUnitUId, chosen);
    }

    // Settles first, so that the words are looked for on a page at rest. A miss is reported with
    // the texts on show, and the walk goes on.
    void ExpectEmpty(std::string_view words, const std::string& shot)
    {
        Look(shot);
        EXPECT_TRUE(Sees(words)) << TextsOnShow();
    }
};

TEST_F(BelongingsWalk, Belongings)
{
    // The player is registered and edited on the server before the game starts, so that the game
    // loads the edited stock.
    RegisterGrownPlayer();
    server.EditPlayer([this](server::Player& player) { Furnish(player); });
    StartAndGoHome();
    SortByArrival();
    AdmireUnits();
    Equip();
    LockSortAndSellEquipment();
    SellMaterialsAndDrink();
    PowerUpAndGrant();
    Craft();
    ReadTheBookAndChangeThePartner();
}

TEST_F(BelongingsWalk, NoBelongings)
{
    RegisterGrownPlayer();
    server.EditPlayer([](server::Player& player) {
        GiveOnly(player, {});
        player.materials.clear();
        player.items.clear();
        player.summons.clear();
        // Loans and parties refer to summons too, so they are cleared along with the summons
        // themselves.
        player.lentSummons = {};
        for (auto& party : player.parties)
            party.summon = 0;
    });
    StartAndGoHome();
    Go("アイテム", ItemHome);
    Go("装備一覧", ItemEquipProssessionList);
    ExpectEmpty("所持している武器はありません", "no-weapons");
    Press("装飾品");
    ExpectEmpty("所持している装飾品はありません", "no-accessories");
    Press("まとめて売却");
    ExpectEmpty("所持している装備はありません", "nothing-to-sell");
    TapNamed("Back");
    // Each round first goes back from the page before it, the equipment list in the first round,
    // and the Back after the loop leaves the last page. The first entry is written as a tuple to
    // give the braced ones their type.
    for (const auto& [button, page, words] :
        {std::tuple("素材一覧", ItemMaterialProssessionList, "所持している素材はありません"),
            {"所持品一覧", ItemProssessionList, "所持しているアイテムはありません"},
            {"武器強化", PowerUpEquipSelect, "所持している武器はありません"}}) {
        Back(ItemHome);
        Go(button, page);
        ExpectEmpty(words, NameOf(page));
    }
    Back(ItemHome);
    Go("武器作成", BuilderRecipe);
    Press("作成可能のみ");
    ExpectEmpty("作れるものが見つからない", "nothing-to-craft");

    Go("ユニット", UnitHome);
    Go("ユニット一覧", UnitProssessionList);
    Press("神獣");
    ExpectEmpty("まだ神獣に出会っていません", "no-summons");
    Back(UnitHome);
    Go("装備変更", UnitEquipProssessionList);
    TapCell(*this, 0);
    TapNamed("WeaponSlot");
    ExpectEmpty("所持している武器はありません", "nothing-to-wear");
    Back(UnitEquipProssessionList);
    TapNamed("AccessorySlot");
    ExpectEmpty("所持している装飾品はありません", "no-accessory-to-wear");
}

} // namespace
} // namespace game
