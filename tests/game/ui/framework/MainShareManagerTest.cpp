/*
 * Tests the manager that builds windows once and shares them among all who ask. A class declares
 * in SHARED where its template lies and under which root it belongs, and the small classes here
 * each stand for one case: ordinary, lasting, without a template and with the wrong one. The tests
 * vary the order of asking, releasing and leaving the page while the building is still going on.
 * The last compares the game's real table with its classes and templates.
 */
#include "game/ui/framework/MainShareManager.h"

#include "engine/scene/Preparer.h"
#include "engine/scene/Resources.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

struct SharedPlate : Component {
    static constexpr SharedObject SHARED{.path = "Test/Plate", .rootType = SharedObject::RootType::Lower};
    DESCRIBE(SharedPlate, (Component))
};
REGISTER(SharedPlate)

struct LastingWindow : Component {
    static constexpr SharedObject SHARED{.path = "Test/Lasting", .dontDestroy = true};
    DESCRIBE(LastingWindow, (Component))
};
REGISTER(LastingWindow)

struct WindowWithoutTemplate : Component {
    // No file is ever added under this path, so creating this window has to fail.
    static constexpr SharedObject SHARED{.path = "Test/Missing"};
};

struct WindowOfAnotherClass : Component {
    // The path leads to a real template, but what it holds is a SharedPlate, so looking for this
    // class in it finds nothing.
    static constexpr SharedObject SHARED{.path = "Test/Plate"};
};

class SharedObjects : public MainScene {
protected:
    void Start() override
    {
        MainScene::Start();
        // The templates must be known before a test asks the manager for them.
        Resources::AddFile("Test/Plate.xml", R"(<SharedPlate name="Plate"/>)");
        Resources::AddFile("Test/Lasting.xml", R"(<LastingWindow name="Lasting"/>)");
    }

    static MainShareManager& Manager() { return *Hub().mainShare; }
};

TEST_F(SharedObjects, AllWhoAskGetTheSameOneEvenIfTheFirstHasGone)
{
    std::vector<SharedPlate*> got;
    const auto keep = [&](Ref<SharedPlate> plate) { got.push_back(plate); };
    // The first to ask is stopped at once, before the window exists. What it started must go on
    // for the others.
    Page().Run(Manager().CoCreate<SharedPlate>()).Stop();
    Manager().Create<SharedPlate>(keep);
    // Comes while the window is still being built for a waiter, so it must not cancel the work:
    // IsLoad stays true.
    Manager().Release<SharedPlate>();
    EXPECT_TRUE(Manager().IsLoad<SharedPlate>());
    Settle();
    Manager().Create<SharedPlate>(keep);

    Object& root = Manager().GetRoot(SharedObject::RootType::Lower);
    ASSERT_EQ(root.AllBelow<SharedPlate>().size(), 1);
    // Two answers and both the same object, which is also the only one below the root.
    EXPECT_THAT(got, testing::ElementsAre(root.FindBelow<SharedPlate>(), root.FindBelow<SharedPlate>()));
}

TEST_F(SharedObjects, TheSecondWaiterGetsOneThoughTheFirstReleasesIt)
{
    Ref<SharedPlate> second;
    // The lambda is copied into each request, so the count lies behind a shared pointer. A plain
    // int would be counted in each copy alone, and both would take themselves for the first.
    const auto take = [&, answers = std::make_shared<int>()](Ref<SharedPlate> plate) {
        if (++*answers == 1)
            Manager().Release<SharedPlate>();
        else
            second = plate;
    };
    Manager().Create<SharedPlate>(take);
    Manager().Create<SharedPlate>(take);
    StepSeconds(1);
    EXPECT_TRUE(second);
}

struct SlowDriver : Preparer {
    // Nothing counts as prepared until the test sets isReady, which holds the creation open for as
    // long as the test needs.
    bool Prepare(Asset&) override { return isReady; }
    bool isReady = false;
};

// Else the window would open over the next page.
TEST_F(SharedObjects, ThePageCannotBeLeftBeforeTheWindowThatWasAskedForThere)
{
    SlowDriver& driver = SetService<Preparer, SlowDriver>();
    const TaskHandle asking = Page().Run(Manager().CoCreate<SharedPlate>());
    StepSeconds(1);
    // Even after a whole second the page is held, because the task is still waiting for its
    // window.
    EXPECT_FALSE(CanTap(Page().At("Back")));
    driver.isReady = true;
    StepUntil([&] { return asking.HasEnded(); });
    Settle();
    EXPECT_TRUE(CanTap(Page().At("Back")));
}

TEST_F(SharedObjects, ARootPageReleasesAllButTheLastingOnes)
{
    const Ref<SharedPlate> plate = Await(Manager().CoCreate<SharedPlate>());
    const Ref<LastingWindow> lasting = Await(Manager().CoCreate<LastingWindow>());
    Open(OTHER_BLANK_PAGE);
    EXPECT_TRUE(plate);
    // This page is a root page, unlike the one opened before, and only such a page clears the
    // shared windows.
    Open(SubPage::UnitHome);
    EXPECT_FALSE(plate);
    EXPECT_TRUE(lasting);

    // With true even a lasting window is released. The next request then builds a new one while
    // the reference to the old has turned false.
    Manager().Release<LastingWindow>(true);
    EXPECT_TRUE(Await(Manager().CoCreate<LastingWindow>()));
    EXPECT_FALSE(lasting);
}

TEST_F(SharedObjects, AMissingOrWrongTemplateGivesNothingEveryTime)
{
    // The second round shows that a failure leaves nothing behind: it gives the same two errors
    // again, and no half-made window is handed out.
    for (int attempt = 0; attempt < 2; ++attempt) {
        EXPECT_FALSE(Await(Manager().CoCreate<WindowWithoutTemplate>()));
        EXPECT_FALSE(Await(Manager().CoCreate<WindowOfAnotherClass>()));
        EXPECT_FALSE(Manager().IsLoad<WindowWithoutTemplate>());
        EXPECT_EQ(TakeErrors().size(), 2);
    }
}

TEST_F(BareGame, EverySharedClassThatIsBuiltHasItsTemplateWhereTheTableSays)
{
    for (const SharedObject& row : SharedTable::BASE) {
        const TypeInfo* type = FindType(row.objectType);
        const Object* original = FindTemplate(row.path);
        // A row may name a class that is not built, but then its template must be absent too. One
        // without the other is an error in the table.
        ASSERT_EQ(type != nullptr, original != nullptr) << row.objectType;
        const auto isOfType = [type](const Component* each) { return FindType(typeid(*each)) == type; };
        // Where both are absent there is nothing to look at and the row passes. Otherwise the
        // template's top object itself must carry the class, since objects below it are not
        // searched.
        EXPECT_TRUE(!original || std::ranges::any_of(original->Components(), isOfType)) << row.objectType;
    }
}

} // namespace
} // namespace game
