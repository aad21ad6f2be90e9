// The screens of units, summons, inventory and equipment, for a player who has plenty.
#include "game/core/rules/Rewards.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/equipment/MainEquip.h"
#include "game/equipment/forge/EquipSelectPage.h"
#include "game/equipment/forge/GrantWindow.h"
#include "game/equipment/forge/MainBuilderConfirm.h"
#include "game/equipment/forge/MainBuilderEquipResult.h"
#include "game/equipment/forge/MainPowerUpEquipConfirm.h"
#include "game/equipment/forge/PowerUpEquipResult.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/inventory/ItemEffectWindow.h"
#include "game/inventory/ItemGetWindow.h"
#include "game/inventory/SaleWindows.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;
using KindParam::Category;

// SWORD serves below as a weapon in the grant, warning and power-up results, and as the recipe
// that BuilderConfirm and EquipSelectPage are given.
constexpr int ALEX = 2, FIRST_WEAPON = 19, SWORD = 1030; // the last is also a recipe

// Read this only after a page has been shown: the callers below open their window through Shared
// first and take ids from the player's lists in a later statement.
Param& Model()
{
    return Share::Get().param;
}

MainManager& Hub()
{
    return MainScene::Hub();
}

// The cookie comes by value and is copied into the lambda, so the lambda owns it and doesn't
// depend on this function's frame. The page itself gets nullptr as its parameter, since all it has
// to know is in the cookie.
void ShowPageWith(SubPage id, auto cookie)
{
    ShowPage(id, [cookie] {
        Main::SetCookie(cookie);
        return nullptr;
    });
}

template <class Window>
Window& Shared()
{
    // A page comes first, because the window is made by the share manager of the hub, which the
    // Main scene provides.
    ShowPage(SubPage::ItemHome);
    // CoCreate is a coroutine, so it has to be stepped through before Get is asked for the window,
    // whose pointer is dereferenced at once.
    StepThrough(Hub().mainShare->CoCreate<Window>());
    return *Hub().mainShare->Get<Window>();
}

// ShowPage sits in a lambda without captures, so the constant, which is built at program start,
// takes a function to run and not a page already open. The constants below follow the same
// pattern.
const Showcase unitHome("Prefab/Page/UnitHome", [] { ShowPage(SubPage::UnitHome); });
const Showcase itemHome("Prefab/Page/ItemHome", [] { ShowPage(SubPage::ItemHome); });
const Showcase units("Prefab/Page/UnitProssessionList", [] { ShowPage(SubPage::UnitProssessionList); });
const Showcase partner("Prefab/Page/PartnerSelect", [] { ShowPage(SubPage::PartnerSelect); });
const Showcase book("Prefab/Page/PictureBook", [] { ShowPage(SubPage::PictureBook); });
const Showcase items("Prefab/Page/ItemProssessionList", [] { ShowPage(SubPage::ItemProssessionList); });
const Showcase equipment("Prefab/Page/ItemEquipProssessionList", [] { ShowPage(SubPage::ItemEquipProssessionList); });
const Showcase materials(
    "Prefab/Page/ItemMaterialProssessionList", [] { ShowPage(SubPage::ItemMaterialProssessionList); });
const Showcase whomToEquip("Prefab/Page/UnitEquipProssessionList", [] { ShowPage(SubPage::UnitEquipProssessionList); });
const Showcase whatToPowerUp("Prefab/Page/PowerUpEquipSelect", [] { ShowPage(SubPage::PowerUpEquipSelect); });
const Showcase recipes("Prefab/Page/BuilderRecipe", [] { ShowPage(SubPage::BuilderRecipe); });

// The pages from here on need to be told what they are about. The type of the cookie has to be the
// one the page reads, so each showcase builds the struct of its own page.
const Showcase equip("Prefab/Page/UnitEquip", [] { ShowPageWith(SubPage::UnitEquip, MainEquip::Cookie{ALEX}); });
const Showcase powerUp("Prefab/Page/PowerUpEquipConfirm",
    [] { ShowPageWith(SubPage::PowerUpEquipConfirm, PowerUpEquipConfirmParam{FIRST_WEAPON}); });
const Showcase recipe(
    "Prefab/Page/BuilderConfirm", [] { ShowPageWith(SubPage::BuilderConfirm, MainBuilderConfirm::Cookie{SWORD}); });
const Showcase pick("Prefab/Page/EquipSelectPage",
    [] { ShowPageWith(SubPage::EquipSelectPage, EquipSelectPageParam{Category::Weapon, 0, SWORD}); });
const Showcase crafted("Prefab/Page/BuilderResult",
    [] { ShowPageWith(SubPage::BuilderResult, MainBuilderEquipResult::Cookie{Category::Weapon, SWORD}); });
// This page takes its input from a static setter and not from a cookie, so ShowPageWith doesn't
// fit. The setter runs in the function handed to ShowPage, in the place where the others set their
// cookie.
const Showcase poweredUp("Prefab/Page/PowerUpEquipResult", [] {
    ShowPage(SubPage::PowerUpEquipResult, [] {
        PowerUpEquipResult::SetParamEnhance(SWORD, 1, 4);
        return nullptr;
    });
});

const Showcase grant("Prefab/Main/Item/Enhance/GrantWindow", [] { Shared<GrantWindow>().Open(SWORD); });
const Showcase autoChoose(
    "Prefab/Main/Unit/Training/AutoChooseWindow", [] { Shared<AutoChooseWindow>().Open("", {}); });
const Showcase warning("Prefab/Main/Common/Window/LostWarningWindowB", [] {
    LostWarningWindowB& window = Shared<LostWarningWindowB>();
    // Init hands over the hub before Open passes the icons.
    window.Init(Hub());
    // The list holds the same sword icon seven times, which is enough to see how several icons are
    // laid out.
    window.Open(IconParamList(7, Utils::GetSimpleIconParam(Category::Weapon, SWORD)), "本当に売却しますか?", {});
});
// No page is opened here: the window is found on the object that the showcase passes in, so the
// sample game has to be named as a separate preparation.
const Showcase clover(ItemGetWindow::PATH, [](Object& root) { root.At<ItemGetWindow>().Open(); }, PrepareSampleGame);
const Showcase itemDetail("Prefab/Detail/ItemDetailWindow", [] {
    ItemDetailWindow& window = Shared<ItemDetailWindow>();
    // The weapon is named by the unique id of the player's own copy, not by its master id. The
    // sample player must own at least one weapon, as the first entry is read without a check.
    window.OpenWeaponWindow(Model().stockWeaponInfoList[0]->uniqueId, Hub());
});
const Showcase unitDetail("Prefab/Detail/UnitDetailWindow", [] {
    UnitDetailWindow& window = Shared<UnitDetailWindow>();
    // The window's own set-up is a coroutine too, and it is stepped through before the window is
    // opened on a unit.
    StepThrough(window.CoInit(&Hub()));
    window.OpenUnitDetailWindow(Model().stockUnitInfoList[0]->uniqueId, {}, {});
});
const Showcase summonDetail("Prefab/Detail/SummonDetailWindow", [] {
    SummonDetailWindow& window = Shared<SummonDetailWindow>();
    // A summon is looked up by master id, unlike the weapon and the unit above, which go by unique
    // id.
    window.OpenSummonDetailWindow(Model().stockSummonInfoList[0]->masterId, Hub(), {}, {});
});
const Showcase itemEffect("Prefab/Main/Common/Window/ItemEffectWindow",
    [] { Shared<ItemEffectWindow>().Open({.masterId = 11, .stockNum = 3}, {}, false); });

} // namespace
} // namespace gallery
