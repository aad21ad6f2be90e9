/*
 * Pins down when the hooks of a component run, within a frame and over its life, and what holds
 * when a hook throws, makes, moves or destroys objects. A component reports its hooks to a
 * function: it either adds their names to the trace, which is compared as a whole, or acts on one
 * chosen hook. Since destruction waits for its place in the frame, tests call Destroy and then
 * Step before they look. The last tests cover scenes and static operations.
 */
#include "engine/base/MainThread.h"
#include "engine/base/StaticOperations.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Tells every hook by its name.
class Hooked : public Component {
public:
    explicit Hooked(std::function<void(std::string)> tell) : tell(std::move(tell)) {}

    // Shows where in a frame tasks go on: one part after the updates, the other at the very end.
    Task CoTell()
    {
        co_await NextFrame();
        tell("task");
        co_await EndOfFrame();
        tell("end-of-frame");
    }

    static void Greet(std::string* log) { *log += "hello"; }

private:
    void OnCreate() override { tell("create"); }
    void OnEnable() override { tell("enable"); }
    void OnStart() override { tell("start"); }
    void OnUpdate() override { tell("update"); }
    void OnAnimate() override { tell("animate"); }
    void OnLateUpdate() override { tell("late"); }
    void OnDisable() override { tell("disable"); }
    void OnDestroy() override { tell("destroy"); }

    std::function<void(std::string)> tell;
};
REGISTER_STATIC(Hooked, Greet)

class Life : public Stage {
public:
    // The function is handed to the constructor, so that even the create hook, which runs while
    // the component is added, is heard.
    Hooked& Traced(Object& object)
    {
        return object.Add<Hooked>([this](std::string hook) { trace += hook + " "; });
    }

    // Runs the action inside the one wanted hook and ignores the others.
    static Hooked& On(Object& object, std::string wanted, std::function<void()> action)
    {
        return object.Add<Hooked>([=](std::string hook) { hook == wanted ? action() : void(); });
    }
};

TEST_F(Life, AFrameKeepsItsOrder)
{
    Hooked& hooked = Traced(NewObject("A"));
    hooked.Run(hooked.CoTell());
    MainThread::Post([&] { trace += "answer "; });
    World::Get().AddSystem(World::Phase::Input, [&] { trace += "input "; });
    World::Get().AddSystem(World::Phase::Layout, [&] { trace += "layout "; });
    // This object's destroy hook marks the place of the destruction step within the frame: after
    // the late updates and before layout.
    Destroy(On(NewObject("B"), "destroy", [&] { trace += "destruction "; }).Host());
    Step();

    EXPECT_EQ(trace, "create enable input answer start update task animate late destruction layout end-of-frame ");
}

TEST_F(Life, ADisabledComponentRestsAndStartsOnlyOnce)
{
    Hooked& hooked = Traced(NewObject("A"));
    for (const bool enabled : {false, true, false, true}) {
        hooked.SetEnabled(enabled);
        Step();
    }
    // The first enabling is undone before a step, so start waits for the second; the third brings
    // enable and update but no second start.
    EXPECT_EQ(trace, "create enable disable enable start update animate late disable enable update animate late ");
}

TEST_F(Life, AHookThatRaisesIsLoggedAndTheOthersRun)
{
    On(NewObject("A"), "update", [] { Raise("thrown"); });
    Traced(NewObject("B"));
    Step();
    EXPECT_THAT(trace, HasSubstr("update"));
    EXPECT_THAT(TakeErrors(), ElementsAre("thrown"));
}

TEST_F(Life, ARemovedComponentIsNotRevivedByItsLastHooks)
{
    Object& object = NewObject("A");
    const Ref<Hooked> hooked = object.Add<Hooked>([&](std::string hook) {
        trace += hook + " ";
        if (hook == "destroy") {
            // Showing the object again enables what is on it, and the component that is just going
            // must not be among that.
            Hide(object);
            Show(object);
        }
    });
    RemoveComponent(hooked);
    Step();

    // A removed component still runs its hooks up to the destruction step of that frame.
    EXPECT_THAT(trace, testing::EndsWith("late disable destroy "));
    EXPECT_FALSE(hooked);
}

TEST_F(Life, WhatALastHookTakesAwayLivesOn)
{
    for (const auto destroy : std::initializer_list<void (*)(Object&)>{Destroy, DestroyChildren}) {
        Object &pool = NewObject("Pool"), &list = NewObject("List");
        Object& row = NewObject("Row", &list);
        const Ref<Object> icon = NewObject("Icon", &list);
        // The row comes before the icon, so the icon leaves the list while the list is already
        // being taken down, and must then be spared.
        On(row, "disable", [&] { icon->SetParent(&pool); });
        destroy(list);
        Step();

        ASSERT_TRUE(icon);
        EXPECT_TRUE(icon->IsShown());
    }
}

TEST_F(Life, WhatALastHookMakesOrDestroysGoesInTheSameStep)
{
    Object &first = NewObject("First"), &parent = NewObject("Parent");
    const Ref<Object> child = NewObject("Child", &parent);
    Ref<Object> made;
    // The destroy hook adds a child to the dying object and destroys two more, the child both
    // through its parent and by itself. One step must finish all of this.
    On(first, "destroy", [&] {
        made = NewObject("Made", &first);
        Destroy(parent);
        Destroy(child);
    });
    Destroy(first);
    Step();

    EXPECT_FALSE(child);
    EXPECT_FALSE(made);
    // A reference to a destroyed object throws when it is used.
    EXPECT_THROW(made->Path(), Error);
}

TEST_F(Life, AnAddedSceneComesAndGoesAloneAndAMissingOneChangesNothing)
{
    Resources::AddFile("Scene/Base.xml", R"(<Object name="Base"><Object name="Stays"/></Object>)");
    Resources::AddFile("Scene/Map.xml", R"(<Object name="Map"><Object name="Ground"/></Object>)");
    Scenes::Load("Base");
    Scenes::Load("Map", Scenes::Mode::Add);
    const auto missing = Scenes::Load("Nowhere");
    Step();
    EXPECT_THAT(Scenes::LoadedNames(), ElementsAre("Base", "Map"));
    EXPECT_TRUE(missing->failed);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Nowhere")));

    // Made while Map is loaded, but not a part of it, so unloading Map leaves it.
    const Ref<Object> made = NewObject("Made");
    Scenes::Unload("Map");
    Step();
    // A scene's outer object does not appear among the roots itself; its children do, such as
    // Stays.
    EXPECT_THAT(World::Get().Roots(), ElementsAre(World::Get().FindRoot("Stays"), made.Get()));
}

TEST_F(Life, AStaticOperationIsFoundByClassAndName)
{
    EXPECT_FALSE(FindStaticOperation("Hooked", "Other"));
    EXPECT_FALSE(FindStaticOperation("Other", "Greet"));
    FindStaticOperation("Hooked", "Greet")(&trace);
    EXPECT_EQ(trace, "hello");
}

} // namespace
} // namespace engine
