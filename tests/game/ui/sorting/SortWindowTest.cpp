/*
 * Drives the sort and filter window by tapping its buttons, then checks the settings, the saved
 * numbers and the button that shows the current choice. The fixture puts one button and one
 * manager into a bare game and ties them together. Opening a place first creates its window and
 * then shows it with a callback, which writes to the trace whether the settings changed. Most
 * tests then press names, reopen the window and compare what it shows with what was left there.
 * The last test takes the same path inside the main scene, with the button created through the
 * shared manager.
 */
#include "engine/scene/Resources.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/state/SaveSort.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/SortWindowBase.h"
#include "game/ui/sorting/SortWindowManager.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using enum SortPageType;
using testing::Each;
using testing::ElementsAre;
using Order = SortData::Order;

class SortWindow : public BareGame {
protected:
    void Start() override
    {
        BareGame::Start();
        button = Spawn<SortButton>(SortButton::SHARED.path, &Ui());
        manager = Spawn<SortWindowManager>(SortWindowManager::SHARED.path, &Ui());
        // The manager puts the label, icon and filter mark of the confirmed settings on this
        // button, which the tests read back.
        manager->sortButton = button;
    }

    // Creation runs as a task over frames, so the game is stepped until the task has ended. It has
    // to end even when the template is broken, or this would wait in vain.
    void Create(SortPageType place)
    {
        const TaskHandle creation = manager->CreateSortWindow(place);
        StepUntil([&] { return creation.HasEnded(); });
    }

    void Open(SortPageType place)
    {
        Create(place);
        // The callback runs after Close as well as after Ok. The flag it finds in the settings
        // tells the two apart: "changed " after Ok, "kept " after Close.
        manager->SetSortWindow(place, [this](SortData& data) { trace += data.flagChange ? "changed " : "kept "; });
        Settle();
    }

    // Taps in the order given, so a tab must be named before the boxes that lie behind it. The
    // game settles once, after the last tap.
    void Press(std::initializer_list<const char*> names)
    {
        for (const char* name : names)
            TapNamed(name, 2);
        Settle();
    }

    // Gives one flag for each box of the group, in the group's order.
    std::vector<bool> Boxes(std::string_view group)
    {
        return manager->At<ButtonEXToggleGroupMulti>(group).GetGroupFlag();
    }
    int Chosen(std::string_view group) { return manager->At<ButtonEXToggleGroupSingle>(group).GetTrueNum(); }
    bool ShowsFilterMark() { return button->At("Filtered").IsShown(); }

    Ref<SortWindowManager> manager;
    Ref<SortButton> button;
};

TEST_F(SortWindow, OkAppliesTheChoiceAndOnlyTheFiltersAreLostInARestart)
{
    Open(UnitProssessionList_Unit);
    // The content and the order are tapped first, because the filters take their place once
    // FilterTab is tapped.
    Press({"Hp", "Ascending", "FilterTab", "SR", "SSR", "Mage", "Wind"});
    Shot("unit-filters");
    EXPECT_FALSE(Sees("昇順")) << "the orders, behind the filters";
    Press({"Ok"});

    const auto& sort = manager->SettingsAt<UnitSort>(UnitProssessionList_Unit);
    EXPECT_EQ(trace, "changed ");
    // SR and SSR are the third and fourth of five rarities, so just those two flags stay on.
    EXPECT_THAT(sort.rarity.flags, ElementsAre(false, false, true, true, false));
    EXPECT_TRUE(sort.job.Shows(UnitParam::Job::Mage) && sort.job.IsInUse());
    EXPECT_TRUE(sort.element.Shows(ElementParam::Element::WIND) && sort.element.IsInUse());
    EXPECT_EQ(button->At<Text>("Label").text, "HP");
    EXPECT_EQ(button->At<Image>("Icon").sprite, Resources::Load<Sprite>("ui/heart"));
    EXPECT_TRUE(ShowsFilterMark());
    EXPECT_FALSE(Sees("OK"));

    // The content and order come back from the saved numbers, while the filters start unused
    // again.
    Restart();
    Create(UnitProssessionList_Unit);
    auto& restored = manager->SettingsAt<UnitSort>(UnitProssessionList_Unit);
    EXPECT_EQ(restored.status, UnitSort::Status::HP);
    EXPECT_EQ(restored.order, Order::ASC);
    EXPECT_FALSE(restored.GetFilterUse());
}

TEST_F(SortWindow, ClosingDropsTheEdits)
{
    Open(UnitEquip_Accessory);
    Press({"Speed", "Ascending", "UR", "Close"});
    EXPECT_EQ(trace, "kept ");
    // The flag is false only while the callback runs; afterwards it is back to true.
    EXPECT_TRUE(manager->GetPageSortData(UnitEquip_Accessory)->flagChange);
    EXPECT_EQ(Share::Get().saveSort.sortContent[ToInt(UnitEquip_Accessory)], ToInt(AccessorySort::Content::RARITY));

    // Reopening must show the choice from before the edits: rarity, descending, no box ticked.
    Open(UnitEquip_Accessory);
    EXPECT_EQ(Chosen("Contents"), ToInt(AccessorySort::Content::RARITY));
    EXPECT_EQ(Chosen("Order"), ToInt(Order::DES));
    EXPECT_THAT(Boxes("Rarities"), Each(false));
}

TEST_F(SortWindow, AllBoxesAndNoBoxBothShowEverythingAndComeBackAsLeft)
{
    constexpr SortPageType PLACE = ItemEquipProssessionList_Equip;
    Open(PLACE);
    // Ticking all five rarities leaves nothing out, so it doesn't count as filtering and the
    // button gets no mark.
    Press({"Attack", "N", "R", "SR", "SSR", "UR", "Ok"});
    EXPECT_FALSE(ShowsFilterMark());

    Open(PLACE);
    EXPECT_THAT(Boxes("Rarities"), Each(true));
    // Clear unticks the boxes but leaves the content alone, as the last check of this test shows.
    Press({"Clear", "Ok"});
    // No box ticked means no restriction, so the flags are all true here although the boxes are
    // all empty. The window must therefore remember the boxes apart from the flags, or it would
    // reopen with all of them ticked.
    EXPECT_THAT(manager->SettingsAt<EquipSort>(PLACE).rarity.flags, Each(true));
    EXPECT_FALSE(ShowsFilterMark());

    Open(PLACE);
    EXPECT_THAT(Boxes("Rarities"), Each(false));
    EXPECT_EQ(Chosen("Contents"), ToInt(EquipSort::Content::ATACK));
}

TEST_F(SortWindow, PlacesOfOneKindShareAWindowAndTheirSettingsOutliveIt)
{
    // This creation isn't awaited, so the next one for the same kind of window starts while it may
    // still be running. Both must end up with a single window.
    manager->CreateSortWindow(ItemEquipProssessionList_Weapon);
    Open(UnitEquip_Weapon);
    EXPECT_EQ(manager->Host().ChildCount(), 1);
    Press({"Archer", "Ok"});
    EXPECT_TRUE(ShowsFilterMark());

    Open(ItemEquipProssessionList_Weapon);
    // The window is shared but the settings are kept for each place, so the Archer box ticked for
    // the other place doesn't show here.
    EXPECT_THAT(Boxes("Jobs"), Each(false));
    Press({"Close"});

    manager->DeletePageSortData(EquipSelectPage_Weapon); // never created
    EXPECT_TRUE(manager->CheckSortWindow(UnitEquip_Weapon));
    manager->DeletePageSortData(UnitEquip_Weapon);
    // The child count is read a frame after the deletion.
    Step();
    EXPECT_EQ(manager->Host().ChildCount(), 0);

    // The new window takes its boxes from the settings, which were kept when the old window went:
    // Archer is the third job.
    Open(UnitEquip_Weapon);
    EXPECT_THAT(Boxes("Jobs"), ElementsAre(false, false, true, false, false, false));
}

TEST_F(SortWindow, UnknownSavedNumbersBecomeTheFirstContentDescending)
{
    SaveSort& saved = Share::Get().saveSort;
    // One number lies past the last content and the other before the first. Both must fall back to
    // 0, and the order 7 to descending. They are set before the window is opened, since that is
    // when they are read.
    saved.sortContent[ToInt(FriendList_User)] = 3;
    saved.sortContent[ToInt(RequestCheck_User)] = -1;
    saved.sortOrder.fill(7);
    for (SortPageType place : {FriendList_User, RequestCheck_User}) {
        Open(place);
        EXPECT_EQ(manager->GetPageSortData(place)->GetContentNum(), 0);
        EXPECT_EQ(manager->GetSortButtonData(place)->label, "ログイン");
        EXPECT_EQ(Chosen("Order"), ToInt(Order::DES));
        Press({"Close"});
    }
}

TEST_F(SortWindow, APageMayDeleteTheWindowFromItsCallback)
{
    Create(FriendList_User);
    // The window is deleted while its own Ok is still being handled. The button must be free to
    // tap afterwards, with nothing left lying over it.
    manager->SetSortWindow(FriendList_User, [this] { manager->DeletePageSortData(FriendList_User); });
    Press({"Ok"});
    EXPECT_TRUE(CanTap(button->buttonEx->Host()));
}

TEST_F(SortWindow, ADamagedTemplateLeavesNobodyWaiting)
{
    Resources::AddFile("Prefab/SortWIndow/UserSortWindow.xml", "<Object name='Empty'/>");
    // The first creation isn't awaited, so the second may join it. Both ask for the same broken
    // template, and the waiting one must end although no window comes of it.
    manager->CreateSortWindow(RequestCheck_User);
    Create(FriendList_User);
    EXPECT_FALSE(TakeErrors().empty());
    EXPECT_FALSE(manager->CheckSortWindow(FriendList_User));
    // The settings exist even without their window.
    EXPECT_TRUE(manager->GetPageSortData(FriendList_User));
}

TEST_F(SortWindow, EveryPlaceHasAButtonForEachContentAndABoxForEachValue)
{
    for (int number = 0; number < ToInt(SortPageType::MAX); ++number) {
        SCOPED_TRACE(number);
        const auto place = static_cast<SortPageType>(number);
        Open(place);
        const auto& contents = manager->At<ButtonEXToggleGroupSingle>("Contents").buttonEXGroup;
        const int count = std::ssize(contents);
        // The last button must stand for the highest content number, which catches a button too
        // many or too few.
        Tap(contents.back()->Host());
        Press({"Ok"}); // raises if the boxes don't fit the filters

        SortData& settings = *manager->GetPageSortData(place);
        EXPECT_EQ(settings.GetContentNum(), count - 1);
        // One past the last number falls back to the first content. With 4 buttons, 3 is kept and
        // 4 becomes 0.
        settings.SetContentNum(count);
        EXPECT_EQ(settings.GetContentNum(), 0) << "a content without a button";
        // The settings and the button list are references, so the deletion comes after their last
        // use.
        manager->DeletePageSortData(place);
    }
}

using SortWindowInMain = MainScene;

TEST_F(SortWindowInMain, OpensFromTheSharedButtonOverThePage)
{
    constexpr SortPageType PLACE = ItemMaterialProssessionList_Material;
    SortWindowManager& manager = *Hub().sortManager;
    manager.CreateSortWindow(PLACE);
    manager.sortButton = Await(Hub().mainShare->CoCreate<SortButton>());
    Settle();
    // The window was created before the manager had this button, so the test gives it its first
    // label itself.
    manager.sortButton->SetSortButton(*manager.GetSortButtonData(PLACE));
    manager.sortButton->buttonEx->onClick.Add([&] { manager.SetSortWindow(PLACE, {}); });

    TapText("種類");
    Settle();
    Shot("material-in-main");
    // The open window covers the button that opened it.
    EXPECT_FALSE(CanTap(manager.sortButton->buttonEx->Host()));
    TapText("所持数");
    TapText("OK");
    Settle();
    EXPECT_TRUE(Sees("所持数"));
    EXPECT_FALSE(Sees("種類"));
}

} // namespace
} // namespace game
