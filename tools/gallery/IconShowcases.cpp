// Icons, and the panel and windows that show them.
#include "game/core/rules/Rewards.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/AllRecords.h"
#include "game/data/master/CSVAccessor.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/widgets/MyNumber.h"
#include "game/ui/widgets/UIUnitParameter.h"
#include "game/ui/windows/CompareWindow.h"
#include "game/ui/windows/IconListDialog.h"
#include "game/ui/windows/IconListWindowA.h"
#include "game/ui/windows/IconListWindowB.h"
#include "game/ui/windows/IconWindow.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;
using KindParam::Category;

// Hidden, so that it starts no pages.
MainManager& HubWithPool()
{
    // Every call makes a new object, so call this once for each showcase. The pool sits on the
    // same object as the hub, and it is assigned and initialised before the hub is returned, so
    // that a window can take icons from it right away.
    Object& object = NewObject("Hub");
    Hide(object);
    MainManager& hub = object.Add<MainManager>();
    hub.poolManager = &object.Add<MainPoolManager>();
    hub.poolManager->Init();
    return hub;
}

// Row and category have to match, since the row's id is read as an id of that category. A table
// shorter than count gives a shorter list, and a count of zero an empty one.
template <class Row>
IconParamList FirstRows(Category category, size_t count)
{
    IconParamList list;
    for (const Row& row : Tables().GetTable<Row>()) {
        // The loop runs on to the end of the table without adding more, so the rows taken are the
        // first ones in table order.
        if (list.size() < count)
            list.push_back(Utils::GetSimpleIconParam(category, row.id));
    }
    return list;
}

// The icon and the partner question both show this unit, so a change here alters both.
UnitIconParam EvolvedUnit()
{
    UnitIconParam unit;
    unit.Set(2, 24, 1200, 300, 90, 5, 2, 7, false, 0);
    return unit;
}

void ShowNumber(Object& root)
{
    MyNumber& number = root.At<MyNumber>();
    number.pivot = MyNumber::Pivot::Center;
    // The limit is raised before the number is set, so that a value of ten digits is not held back
    // by a smaller one. The pivot and the commas are set first as well, so that Set already lays
    // the digits out with them.
    number.maxValueInt = INT_MAX;
    number.isComma = true;
    number.Set(1'234'567'890);
}

void ShowUnit(Object& root)
{
    root.At<CharaIcon>().UpdateIcon(EvolvedUnit());
    root.At<CharaIcon>().ChangeUPUIUnit(UnitSortStatus::RARITY);
}

void ShowWeapon(Object& root)
{
    WeaponIconParam weapon;
    // The first weapon of the table stands for them all, so the table must have at least one row.
    weapon.SetIcon(Tables().GetWeaponListDataTable().begin()->id, 3, 0, false, true, true, 0);
    root.At<ItemIcon>().UpdateIcon(weapon);
    root.At<ItemIcon>().SetStatusWeapon(0);
}

void ShowParameters(Object& root)
{
    // A reference to the player's own record, not a copy: the limit set below changes the sample
    // game itself, and the icon and the panel then both read it from there.
    StockUnitInfo& unit = *Share::Get().param.stockUnitInfoList[0];
    unit.limit = 2;
    UnitIconParam icon;
    icon.Set(unit, false, true);
    UIUnitParameter& panel = root.At<UIUnitParameter>();
    // Init goes first, before the panel is given its unit and its chara icon is used.
    panel.Init();
    panel.PresetStockUnit(unit);
    panel.charaIcon->UpdateIcon(icon);
}

// A purchase, and after each answer the recovery of AP and the purchase in turns.
void ShowComparison(Object& root)
{
    CompareWindow& window = root.At<CompareWindow>();
    const LimitedShopInfo pack = {.name = "星拾いの小箱", .price = 1200, .totalStockNum = 10, .stockNum = 8};
    // The callbacks ignore the two numbers they get. The answer to the purchase opens the
    // recovery, and the answer to that calls this function again, which builds a new pack. They
    // use only the window and the root, which therefore have to outlive them.
    window.PresetOpenBuyItem(
        pack, 3, [&](int, int) { window.PresetOpenRecoveryAP(true, [&](int, int) { ShowComparison(root); }); });
}

// These windows ask again after every answer.
void AskForPartner(IconWindow& window)
{
    // The callback calls this function again, so the question comes back after each answer. Only
    // the window is captured; the icon is made anew each time.
    window.OpenSelect({.title = "パートナー変更",
                          .message = "このユニットを\nパートナーにしますか？",
                          .messageSub = "ホーム画面に表示されます",
                          .icon = std::make_shared<UnitIconParam>(EvolvedUnit()),
                          .border = true},
        [&window] { AskForPartner(window); });
}

// Up to eight units from the top of the table, gathered again at each opening.
void OfferPresents(IconListDialog& dialog)
{
    dialog.Open("プレゼント", "この中から1人が仲間になります", FirstRows<UnitListData>(Category::Unit, 8),
        [&dialog] { OfferPresents(dialog); });
}

void AskForSale(IconListWindowB& window)
{
    // Up to twenty weapons, so that the list is long. The sums are samples and are not worked out
    // from the weapons.
    window.Open(
        "売却確認", FirstRows<WeaponListData>(Category::Weapon, 20), 48600, 12, [&window] { AskForSale(window); });
}

void ShowConsumption(Object& root)
{
    IconListWindowA::Param param = {.goldText = "12,000", .messageText = "以下の素材を消費して\n武器を強化します"};
    // This window wants the amount needed beside each icon, so the simple icons from FirstRows
    // serve only for their ids, and each is given a need of 12.
    for (const auto& material : FirstRows<MaterialListData>(Category::Material, 7))
        param.iconParamList.push_back({.kind = Category::Material, .masterId = material->masterId, .needCount = 12});
    root.At<IconListWindowA>().Open(param, [&root] { ShowConsumption(root); });
}

void ShowQuestion(Object& root)
{
    // Init stays outside AskForPartner, which runs again after every answer: inside it, each
    // answer would make another hub and pool. The presents and the sale are split in the same way.
    root.At<IconWindow>().Init(HubWithPool());
    AskForPartner(root.At<IconWindow>());
}

void ShowPresents(Object& root)
{
    root.At<IconListDialog>().Init(HubWithPool(), 10);
    OfferPresents(root.At<IconListDialog>());
}

void ShowSale(Object& root)
{
    root.At<IconListWindowB>().Init(HubWithPool(), IconListWindowB::IconType::WEAPON);
    AskForSale(root.At<IconListWindowB>());
}

// The three numbers need no player and so name no preparation. The other rows read master tables
// or the player's state and have the sample game prepared.
const Showcase showcases[] = {
    {"ui/Number", ShowNumber},
    {"ui/NumberInk", ShowNumber},
    {"ui/NumberLarge", ShowNumber},
    {CharaIcon::PATH, ShowUnit, PrepareSampleGame},
    {ItemIcon::PATH, ShowWeapon, PrepareSampleGame},
    {UIUnitParameter::SHARED.path, ShowParameters, PrepareSampleGame},
    {CompareWindow::PATH, ShowComparison, PrepareSampleGame},
    {IconWindow::SHARED.path, ShowQuestion, PrepareSampleGame},
    {IconListDialog::PATH, ShowPresents, PrepareSampleGame},
    {IconListWindowA::SHARED.path, ShowConsumption, PrepareSampleGame},
    {IconListWindowB::SHARED.path, ShowSale, PrepareSampleGame},
};

} // namespace
} // namespace gallery
