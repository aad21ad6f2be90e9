/*
 * Opens the windows that show rewards, materials and units as icons, and checks which icons appear
 * and when the answer arrives. The windows take their icons from a shared pool, so the tests also
 * follow who holds an icon after a page change and after a window is destroyed. Answers go through
 * one callback into the trace as "yes " or "no ". Some windows come from the shared manager, while
 * the list dialog is spawned anew with a chosen number of slots.
 */
#include "game/core/rules/Rewards.h"
#include "game/core/state/Param.h"
#include "game/data/master/AllRecords.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/windows/IconListDialog.h"
#include "game/ui/windows/IconListWindowA.h"
#include "game/ui/windows/IconListWindowB.h"
#include "game/ui/windows/IconWindow.h"
#include "tests/support/MainScene.h"

#include "engine/ui/Image.h"
#include "game/ui/framework/MainShareManager.h"

namespace game {
namespace {

using KindParam::Category;
using RarityParam::Rarity;

class IconWindows : public MainScene {
public:
    template <class Window>
    Window& Shared()
    {
        // Await runs the creation to its end, so a test gets a finished window and can call Init
        // or Open at once.
        return *Await(Hub().mainShare->CoCreate<Window>());
    }

    // The number of slots limits how many icons the dialog can show, so a small one lets a test
    // overfill it with a short list.
    IconListDialog& NewDialog(int slots)
    {
        Object& root = Hub().mainShare->GetRoot(SharedObject::RootType::Upper);
        auto& dialog = Spawn<IconListDialog>(IconListDialog::PATH, &root);
        dialog.Init(Hub(), slots);
        return dialog;
    }

    Callback<bool> Note()
    {
        return [this](bool result) { trace += result ? "yes " : "no "; };
    }

    static std::shared_ptr<IconParam> Material(Rarity rarity)
    {
        const auto isOfIt = [&](const MaterialListData& row) { return row.rarity == rarity; };
        // The result of the search is used unchecked, so the tables must hold a material of the
        // rarity asked for.
        return Utils::GetSimpleIconParam(Category::Material, Tables().GetMaterialListDataTable().FindFirst(isOfIt)->id);
    }

    static std::shared_ptr<IconParam> Unit() { return Utils::GetSimpleIconParam(Category::Unit, 2); }
    static std::vector<IconBase*> IconsOf(const Component& window)
    {
        // Hidden icons are left out, so the size of the result is the number of icons on show.
        return window.Host().AllBelow<IconBase>(Hidden::Skipped);
    }
};

TEST_F(IconWindows, TheSaleWindowWarnsOfAnythingRareAndAnswersWhenItHasClosed)
{
    auto& window = Shared<IconListWindowB>();
    window.Init(Hub(), IconListWindowB::IconType::MATERIAL);
    // 25 entries are more than the window has slots for, which is why 20 icons are expected.
    IconParamList list(25, Material(Rarity::N));
    window.Open("売却確認", list, 4200, Note());
    EXPECT_EQ(IconsOf(window).size(), 20u);
    EXPECT_TRUE(Sees("4200") && !Sees("※") && !Sees("獲得メダル")) << TextsOnShow();
    TapText("OK");
    // The tap alone does not answer yet; the callback runs once the closing has settled.
    EXPECT_EQ(trace, "");
    Settle();
    EXPECT_EQ(trace, "yes ");

    list.back() = Material(Rarity::R); // sold too, though there is no slot for it
    // This overload also takes a number of medals, and the line for them appears only with it.
    window.Open("売却確認", list, 4200, 7, Note());
    EXPECT_TRUE(Sees("※R以上の素材が含まれています") && Sees("獲得メダル")) << TextsOnShow();
    TapText("キャンセル");
    Settle();
    EXPECT_EQ(trace, "yes no ");
}

TEST_F(IconWindows, AListShowsOneIconForEachEntryOfTheLatestOpening)
{
    IconListDialog& dialog = NewDialog(3);
    // Four units in three slots show three icons. The second opening must put an item icon into
    // the first slot and leave the third empty, or icons of the first list would remain.
    dialog.Open("贈りもの", "", {Unit(), Unit(), Unit(), Unit()}, Note());
    EXPECT_EQ(IconsOf(dialog).size(), 3u);
    dialog.Open("贈りもの", "", {Material(Rarity::N), Unit()}, Note());
    EXPECT_EQ(IconsOf(dialog).size(), 2u);
    EXPECT_TRUE(dialog.At("IconRoot/0").FindBelow<ItemIcon>());
}

TEST_F(IconWindows, AfterAChangeOfPageAWindowBorrowsAnewAndReturnsOnlyItsOwn)
{
    IconListDialog& dialog = NewDialog(1);
    dialog.Open("贈りもの", "", {Unit()}, Note());
    const Ref<IconBase> before = IconsOf(dialog).at(0);
    TapText("OK");
    Settle();
    // The page change makes the dialog give up its icon, although the dialog itself lives on and
    // can be opened again.
    Open(OTHER_BLANK_PAGE);

    Object& cell = NewObject("Cell", &Ui());
    // The pool is drained into the cell until it hands out the dialog's former icon. From then on
    // that icon has a new owner, which the dialog must respect.
    while (!before->Host().IsBelow(cell))
        Hub().poolManager->Get<CharaIcon>(&cell);
    dialog.Open("贈りもの", "", {Unit()}, Note());
    const Ref<IconBase> after = IconsOf(dialog).at(0);
    EXPECT_NE(after.Get(), before.Get());

    Destroy(dialog.Host());
    Step();
    // Destroying the dialog sends its present icon back to the pool, while the earlier one stays
    // in the cell. Returning by a stale reference would tear it away from there.
    EXPECT_TRUE(before->Host().IsBelow(cell));
    ASSERT_TRUE(after);
    EXPECT_TRUE(after->Host().IsBelow(Hub().poolManager->Host()));
}

TEST_F(IconWindows, ACheckHasNoWayToRefuseButASelectionHas)
{
    auto& window = Shared<IconWindow>();
    window.Init(Hub());
    window.OpenCheck({.title = "確認", .message = "パートナーにしました", .icon = Unit(), .close = false}, Note());
    Settle();
    // A tap at the edge of the screen must not count as a refusal; it would add a "no " to the
    // trace checked further down.
    TapAt({5, 500});
    EXPECT_FALSE(Sees("キャンセル"));
    TapText("OK");
    Settle();

    window.OpenSelect({.title = "確認", .messageSub = "元には戻せません", .icon = Material(Rarity::N)}, Note());
    EXPECT_TRUE(Sees("元には戻せません"));
    // The same window held a unit before, so its icon has to be replaced by one of the kind the
    // material needs.
    EXPECT_TRUE(dynamic_cast<ItemIcon*>(IconsOf(window).at(0)));
    TapText("キャンセル");
    Settle();
    EXPECT_EQ(trace, "yes no ");

    window.OpenCheck({.message = "前のページの窓", .icon = Unit()}, Note());
    Settle();
    // A repeated Init takes down a window that still stands open, as happens when the page beneath
    // it changes.
    window.Init(Hub());
    EXPECT_FALSE(Sees("前のページの窓"));
}

TEST_F(IconWindows, TheConsumptionWindowMarksWhatIsWornAndAnswersAtOnce)
{
    const int weapon = Tables().GetWeaponListDataTable().begin()->id;
    Model().AddStockWeapon(900, weapon, 0);
    Model().stockUnitInfoList[0]->weaponUid = 900;
    auto& window = Shared<IconListWindowA>();
    // Weapon 900 is worn by the first unit and 901 by nobody, though both share one master id, so
    // the mark has to follow the unique id. Gold gets no icon, which leaves two icons for three
    // entries.
    window.Open({.iconParamList = {{Category::Weapon, weapon, 900}, {Category::Gold}, {Category::Weapon, weapon, 901}},
                    .goldText = "1,200"},
        Note());

    const std::vector<IconBase*> icons = IconsOf(window);
    ASSERT_EQ(icons.size(), 2u);
    EXPECT_TRUE(icons[0]->imageFrontInfo->IsLive());
    EXPECT_FALSE(icons[1]->imageFrontInfo->IsLive());
    TapText("OK");
    // Nothing has settled since the tap, so the answer came while the window was still on show,
    // unlike that of the sale window.
    EXPECT_EQ(trace, "yes ");
    EXPECT_TRUE(Sees("1,200"));
}

} // namespace
} // namespace game
