/*
 * Covers the life of objects and scenes and how templates become objects: overrides, repeats,
 * links between components, and the messages for mistakes. Probes write their hooks into a shared
 * diary, which a test takes and thereby empties, often once beforehand to drop the entries of the
 * setup. Templates are either spawned from text or added as files that others start from. The
 * links are then compared by address, which shows whether a copy points to its own parts or to
 * outer ones.
 */
#include "engine/base/Event.h"
#include "engine/base/Service.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Diary {
    std::string text;
    // Leaves the diary empty, so the next call tells just what has happened since.
    static std::string Take() { return std::exchange(Service<Diary>().text, {}); }
};

class Probe : public Component {
public:
    struct Slot {
        int number = 0;
        Ref<Object> place;
        DESCRIBE(Slot, (), number, place)
    };

    // Serves the hooks, and also templates, which may name it with an argument as an event's
    // action.
    void Note(std::string what) { Service<Diary>().text += Host().name + "." + what + " "; }

    // Filled by its own name when a template does not set it; finding no partner is no mistake
    // here.
    OptionalRef<Object> label;
    std::vector<Ref<Probe>> others;
    std::vector<Slot> slots;
    Event<int> poked;
    int number = 0;

private:
    void OnCreate() override { Note("create"); }
    void OnStart() override { Note("start"); }
    void OnDisable() override { Note("disable"); }
    void OnDestroy() override { Note("destroy"); }

    DESCRIBE(Probe, (), label, others, slots, poked, number, Note)
};
REGISTER(Probe)

class KeenProbe : public Probe {
public:
    void OnPoked(int value) { number = value; }
    void OnLeft() {}
    // Unlike the optional label, this is logged as a mistake when no partner is found.
    Ref<Object> needed;
    DESCRIBE(KeenProbe, (Probe), needed, OnPoked, OnLeft)
};
REGISTER(KeenProbe)

using Objects = Stage;
using Templates = Stage;

TEST_F(Objects, LiveFromTheirFirstShowingUntilTheDestructionStep)
{
    Object& parent = NewObject("Parent");
    Hide(parent);
    const Ref<Probe> probe = NewObject("A", &parent).Add<Probe>();
    EXPECT_EQ(Diary::Take(), "");

    Show(parent);
    EXPECT_EQ(Diary::Take(), "A.create ");
    Destroy(parent);
    // Destroy only marks the object. It still gets its start in the coming step, before disable
    // and destroy.
    EXPECT_TRUE(probe);
    Step();

    EXPECT_EQ(Diary::Take(), "A.start A.disable A.destroy ");
    EXPECT_FALSE(probe);
}

TEST_F(Objects, KeepTheirWorldPlacementWhenAskedTo)
{
    Object& root = SpawnXml(R"(<Object name="Root" w="200" h="100">
        <Object name="Turned" left="0" top="0" w="20" h="20" scale="2" rotation="90"/>
        <Object name="Guest" x="30" y="5"/>
    </Object>)");
    Object& guest = root.At("Guest");
    // From the middle of a root of 200 by 100, the left top corner is (-100, 50); half of the
    // object's 20 by 20 inwards gives (-90, 40). Scale and rotation turn about the middle and do
    // not move it.
    EXPECT_EQ(root.At("Turned").WorldPosition(), Vec3(-90, 40, 0));

    guest.SetParent(&root.At("Turned"), Keep::WorldPlacement);

    EXPECT_LT(glm::distance(guest.WorldPosition(), Vec3(30, 5, 0)), 0.001f);
    // Half the size makes up for the new parent's scale of 2.
    EXPECT_EQ(guest.scale, Vec3(0.5f, 0.5f, 1));
    EXPECT_EQ(root.Find("Turned/Guest"), &guest);
    // An object cannot go below its own descendant, which would close a circle.
    EXPECT_THROW(root.SetParent(&guest), Error);
}

TEST_F(Objects, OfASceneGoBeforeTheNextComesAndPersistentOnesStay)
{
    Resources::AddFile("Scene/One.xml", R"(<Object name="One"><Probe name="A"/><Probe name="Kept"/></Object>)");
    Resources::AddFile("Scene/Two.xml", R"(<Object name="Two"><Probe name="B"/></Object>)");
    Scenes::Load("One");
    Step();
    // Kept was a child of the scene's outer object and is a root once loaded. Persistent, it
    // writes nothing when the scene changes.
    World::Get().FindRoot("Kept")->MakePersistent();
    Diary::Take();

    const auto load = Scenes::Load("Two");
    // While held, the load does not finish, however many frames pass, and the old scene stays
    // active.
    load->held = true;
    Step(3);
    EXPECT_EQ(Scenes::ActiveName(), "One");
    load->held = false;
    Step();

    EXPECT_EQ(Diary::Take(), "A.disable A.destroy B.create B.start ");
    EXPECT_THAT(Scenes::LoadedNames(), ElementsAre("Two"));
    EXPECT_TRUE(World::Get().FindRoot("Kept"));
}

TEST_F(Templates, OverrideWhatTheyUseAndPreferTheirOwnNames)
{
    Resources::AddFile("Piece.xml", R"(<Probe name="Piece" number="1" left="5" w="40" h="10">
        <Object name="Label"/><Object name="Frame"><Object name="Deep" w="1"/></Object></Probe>)");
    Object& root = SpawnXml(R"(<Probe name="Page" w="100" h="100" others="Row/*">
        <Object name="Row" inset="0">
            <KeenProbe name="Cell{i}" repeat="2" from="Piece" w="20" number="{i}" needed="Row">
                <Object name="Frame/Deep" w="7"/><Object name="Back" before="Label"/>
            </KeenProbe>
        </Object>
        <Object name="Label"/>
    </Probe>)");

    const Probe& page = root.At<Probe>();
    const Object& cell = root.At("Cell1");
    EXPECT_EQ(root.name, "Page(Clone)");
    // The cells have a Label too and come earlier in the tree, but the page's own child wins.
    EXPECT_EQ(page.label, root.FindChild("Label"));
    ASSERT_EQ(page.others.size(), 2u);
    EXPECT_EQ(page.others[1]->number, 1);
    EXPECT_EQ(page.others[1]->label, cell.FindChild("Label"));
    // The cell's KeenProbe takes the place of the Probe in Piece instead of joining it, as it is
    // derived from it.
    EXPECT_EQ(cell.Components().size(), 1u);
    EXPECT_EQ(cell.ChildAt(0).name, "Back");
    // Left 5 from the page's edge at -50 gives -45 and comes from Piece, as does the height of 10,
    // centred at -5; the width of 20 is the cell's own.
    EXPECT_EQ(cell.RectIn(root), (Rect{-45, -5, 20, 10}));
    EXPECT_EQ(cell.At("Deep").Width(), 7);
}

TEST_F(Templates, CopiesPointInnerLinksInwardsAndLeaveOuterOnes)
{
    Object& root = SpawnXml(R"xml(<KeenProbe name="Page"><Object name="Needed"/>
        <Probe name="Row" poked="OnPoked; Note(hello)"><slots number="1" place="Label"/><slots place="Needed"/>
            <Object name="Label"/></Probe></KeenProbe>)xml");
    // A listener added in code belongs to this one event and is not copied, so the trace stays
    // empty.
    root.At<Probe>("Row").poked.Add([&] { trace += "listener"; });

    Probe& copy = Copy(root.At<Probe>("Row"), &root);
    Diary::Take();
    copy.poked(9);

    EXPECT_EQ(copy.slots[0].place, &copy.At("Label"));
    EXPECT_EQ(copy.slots[1].place, &root.At("Needed"));
    // OnPoked is found on the page around the row and gets the event's 9; Note runs on the copy
    // itself with the word from the template.
    EXPECT_EQ(root.At<Probe>().number, 9);
    EXPECT_EQ(Diary::Take(), "Row(Clone).hello ");
    EXPECT_EQ(trace, "");
}

TEST_F(Templates, NameTheirMistakesAndStillShow)
{
    Resources::AddFile("Circle.xml", R"(<Object name="Circle" from="Circle"/>)");
    Object& root = SpawnXml(R"xml(<Object name="Page">
        <Object name="Box">
            <Nothing name="A"/>
            <KeenProbe name="B" number="many" poked="OnNothing; OnPoked(often); OnLeft(early)"/>
            <Object name="C" from="Circle"/>
            <Probe name="D"><others valeu="A"/></Probe>
        </Object></Object>)xml");

    EXPECT_EQ(root.At("Box").ChildCount(), 4);
    // Messages carry the file, the line and the path of the object. No mistake stops the others
    // from being found, and the four children of Box exist nonetheless.
    EXPECT_THAT(TakeErrors(),
        ElementsAre("Test/Template1.xml:3: Page/Box/A: there is no class Nothing",
            HasSubstr(":4: Page/Box/B: cannot read"), HasSubstr("in a circle"), HasSubstr("OnNothing"),
            HasSubstr(":4: Page/Box/B: OnPoked cannot take \"often\""), HasSubstr("OnLeft cannot take \"early\""),
            HasSubstr("\"valeu\" should be \"value\""),
            HasSubstr("KeenProbe::needed finds no partner")));

    Resources::AddFile("Broken.xml", "<Object>\n<Open></Object>");
    // A file that is not well-formed gives no template at all, in contrast to one with wrong
    // values.
    EXPECT_EQ(FindTemplate("Broken"), nullptr);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Broken.xml:2")));
}

} // namespace
} // namespace engine
