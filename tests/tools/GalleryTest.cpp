// Every showcase of the gallery, on a short phone, a long phone, a tablet and in a wide window.
#include "engine/base/Service.h"
#include "engine/controls/Button.h"
#include "engine/controls/ScrollView.h"
#include "engine/graphics/Screen.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Group.h"
#include "engine/ui/ScreenPoints.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/frame/MypageHeader.h"
#include "tests/support/SampleGame.h"
#include "tests/support/Shot.h"
#include "tests/support/Stage.h"
#include "tests/support/UnreadableTexts.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

constexpr Screen SCREENS[] = {{640, 1136}, {1125, 2436}, {1536, 2048}, {2436, 1125}};
constexpr int FRAMES_TO_FIT = 3, FRAMES_AFTER_TAP = 8;
constexpr float LEAST_SHARE_ON_SCREEN = 0.85f; // a button may tuck its end or its shadow under the edge

Rect PixelsOf(const Object& object)
{
    return LocalRectToScreen(object, object.LocalRect());
}

// The area of the part that lies on the screen. Each side is held at 0 before they are multiplied,
// or a rectangle beyond a corner would get a positive area from two negative sides. On a screen
// 640 wide, one from x = 600 to 700 and 100 tall counts 40 * 100 = 4000.
float PixelsOnScreen(const Rect& rect)
{
    const Vec2 size = glm::min(rect.Max(), Service<Screen>().Size()) - glm::max(rect.Min(), Vec2(0));
    return std::max(size.x, 0.0f) * std::max(size.y, 0.0f);
}

// As the dimming behind a window is.
bool IsBackdrop(const Object* object)
{
    // A rectangle that falls a pixel short still counts: 639x1136 on a screen of 640x1136 covers
    // 99.8 % of it.
    return PixelsOnScreen(PixelsOf(*object)) >= 0.99f * Service<Screen>().width * Service<Screen>().height;
}

// Scrolled or swiped along, or put away by a motion.
bool IsExempt(const Object& object)
{
    // Goes from the object up to the root, so a hidden or untouchable group at any level exempts
    // all that is below it.
    for (const Object* above = &object; above; above = above->Parent()) {
        const Group* group = above->Find<Group>();
        // The object itself is left out here, so a scroll view is checked as a control, while what
        // lies inside it is exempt.
        const bool moves = above != &object && (above->Find<ScrollView>() || above->Find<Clip>());
        if (moves || (group && (group->alpha <= 0 || !group->takesTouches)))
            return true;
    }
    // The header and the footer may be moved away as a whole. A control of theirs that still shows
    // in part is checked like any other.
    const bool isOfFrame = object.FindAbove<game::MypageHeader>() || object.FindAbove<game::MainFooter>();
    return PixelsOf(object).width <= 0 || (isOfFrame && PixelsOnScreen(PixelsOf(object)) == 0);
}

// What hides a side of the control, as a panel does that was laid over a row of buttons. A small thing may lie on it.
const Object* SideCover(const Object& control)
{
    const Rect rect = PixelsOf(control);
    // Four points, a fifth of the way in from each side: on a 100x100 button (50, 20), (50, 80),
    // (20, 50) and (80, 50). The centre is not among them, for Check has looked at it before.
    for (const Vec2 share : {Vec2(0.5f, 0.2f), Vec2(0.5f, 0.8f), Vec2(0.2f, 0.5f), Vec2(0.8f, 0.5f)}) {
        const std::vector<Object*> hits = ObjectsAt(rect.Min() + rect.Size() * share);
        // A point counts only if the control would be hit there too. Where it takes no touch,
        // whatever lies there hides nothing.
        const bool isHit = std::ranges::any_of(hits, [&](const Object* hit) { return hit->IsBelow(control); });
        // What lies on top has to show more than a quarter of the control's own visible area, so
        // on a 100x100 button anything up to 2500 pixels, such as a badge, is let pass.
        if (isHit && !hits.front()->IsBelow(control)
            && PixelsOnScreen(PixelsOf(*hits.front())) > PixelsOnScreen(rect) / 4)
            return hits.front();
    }
    return nullptr;
}

struct Reach {
    // Notes what keeps a finger from the control.
    void Check(const Object& control)
    {
        const Rect rect = PixelsOf(control);
        const std::vector<Object*> hits = ObjectsAt(rect.Center());
        // The hits come topmost first, so all that stands before `own` lies over the control. If
        // nothing of the control is hit, `own` is the end.
        const auto own = std::ranges::find_if(hits, [&](const Object* hit) { return hit->IsBelow(control); });
        // The order of the cases matters. A control behind a window is sorted out before the
        // faults are looked for, since it is covered on purpose, and the sides are examined only
        // once the centre is known to be free.
        if (IsBackdrop(&control)) {
            ++reachable;
        } else if (std::any_of(hits.begin(), own, [&](Object* hit) { return IsBackdrop(hit) && own != hits.end(); })) {
            // Needs a hit of the control's own beneath the backdrop. Without one it falls through
            // to the cases below, so a control that takes no touches is still reported while a
            // window is open.
            ++behindWindows;
        } else if (PixelsOnScreen(rect) < LEAST_SHARE_ON_SCREEN * rect.width * rect.height) {
            faults.push_back(control.Path() + " is off the screen");
        } else if (own == hits.end()) {
            faults.push_back(control.Path() + " is cut off, or takes no touches");
        } else if (own != hits.begin()) {
            faults.push_back(control.Path() + " is covered by " + hits.front()->Path());
        } else if (const Object* cover = SideCover(control)) {
            faults.push_back(control.Path() + " is partly covered by " + cover->Path());
        } else {
            ++reachable;
        }
    }

    std::vector<std::string> faults;
    int reachable = 0, behindWindows = 0;
};

Reach CheckControls()
{
    Reach reach;
    for (const Component* component : World::Get().All<Component>()) {
        // ScrollView is asked for beside Control, so that lists are checked for reach as well.
        const bool isControl = dynamic_cast<const Control*>(component) || dynamic_cast<const ScrollView*>(component);
        if (isControl && component->IsLive() && !IsExempt(component->Host()))
            reach.Check(component->Host());
    }
    return reach;
}

class Gallery : public Stage, public testing::WithParamInterface<std::string> {
protected:
    // As far as the taps before leave it within reach. An error that one of them logs fails the test.
    void TapEveryButton()
    {
        // The list is taken before the first tap, because taps can add and remove buttons. A Ref
        // to one that has gone tests false below, and buttons that appear later are not tapped.
        std::vector<Ref<Button>> buttons;
        std::ranges::copy(World::Get().All<Button>(), std::back_inserter(buttons));
        // Buttons named "Close" go last, or they could put away the others before their turn. The
        // rest keep their order.
        std::ranges::stable_partition(
            buttons, [](const Ref<Button>& button) { return button->Host().name != "Close"; });
        for (const Ref<Button>& button : buttons) {
            // Asked anew for each button right before its tap, since the earlier taps may have
            // covered or removed it.
            if (button && button->IsLive() && !IsBackdrop(&button->Host()) && CanTap(button->Host())) {
                Tap(button->Host());
                Step(FRAMES_AFTER_TAP);
            }
        }
    }
};

// Putting a showcase up is what takes the time, so that is done once and the screen changes under it.
TEST_P(Gallery, ControlsAreWithinReachOnEveryScreenAndWork)
{
    game::isSamplePlayerMaxedOut = true;
    Exhibit(GetParam());
    for (const Screen& screen : SCREENS) {
        const std::string size = fmt::format("{}x{}", screen.width, screen.height);
        Service<Screen>() = screen;
        // Gives the layout some frames to follow the new size before anything is measured.
        Step(FRAMES_TO_FIT);
        Shot(size);

        const Reach reach = CheckControls();
        EXPECT_THAT(reach.faults, testing::IsEmpty()) << size;
        EXPECT_THAT(FindUnreadableTexts(), testing::IsEmpty()) << size;
        // A showcase without controls passes. It fails only where controls lie behind a window and
        // nothing at all can be reached, as with a window that cannot be closed.
        EXPECT_TRUE(reach.reachable > 0 || reach.behindWindows == 0) << "All touches are blocked at " << size;
    }
    // Comes after all the screens, since the taps change the showcase; they are made at the last
    // size, 2436x1125.
    TapEveryButton();
    Shot("used");
}

// GoogleTest allows only letters, digits and underscores in the name of a case, so "a/b-c" becomes
// "a_b_c". Names must also be unique: two paths that differ only in such signs would clash.
std::string NameOfCase(const testing::TestParamInfo<std::string>& info)
{
    std::string name = info.param;
    // Taken as unsigned char, because isalnum is undefined for negative values, which the bytes of
    // non-ASCII letters can be.
    std::ranges::replace_if(name, [](unsigned char letter) { return !std::isalnum(letter); }, '_');
    return name;
}

INSTANTIATE_TEST_SUITE_P(, Gallery, testing::ValuesIn(ShowcasePaths()), NameOfCase);

class GalleryCheck : public Stage {};

TEST_F(GalleryCheck, FindsWhatIsOutOfReachButNotWhatAWindowOrAListHides)
{
    SpawnXml(R"(
        <Object name="Page" inset="0">
            <Button name="Behind" w="100" h="100"/>
            <TouchArea name="Dim" inset="0"/>
            <Button name="Outside" right="-50" w="100" h="100"/>
            <Button name="Under" y="200" w="100" h="100"/>
            <Button name="Over" y="200" w="100" h="100"/>
            <Button name="Half" x="200" w="100" h="100"/>
            <Button name="Strip" x="200" y="-40" w="200" h="60"/>
            <ScrollView name="List" y="-300" w="100" h="100">
                <Button name="Content" top="0" w="100" h="9000"/>
            </ScrollView>
        </Object>)",
        &Ui());
    Step();
    // Half of Outside is on the screen, less than the 85 % asked for. Over lies right on Under.
    // Half reaches from -50 to 50 in y and Strip from -70 to -10, so the centre at 0 is free, but
    // the point at -30 is covered. Behind lies under Dim and Content inside a list, so neither may
    // be named.
    EXPECT_THAT(CheckControls().faults,
        testing::ElementsAre(testing::EndsWith("Outside is off the screen"), testing::HasSubstr("Under is covered"),
            testing::HasSubstr("Half is partly covered")));
}

TEST_F(GalleryCheck, FindsTextsThatOthersCoverOrTheScreenCuts)
{
    SpawnXml(R"(
        <Object name="Page" inset="0">
            <Text name="Hidden" text="Behind a picture" y="300" w="200" h="40"/>
            <Image name="Panel" y="300" w="400" h="100"/>
            <Text name="Title" text="On the picture" y="300" w="200" h="40"/>
            <Text name="Price" text="1,000,000" w="200" h="40"/>
            <Text name="Unit" text="pieces" x="60" w="60" h="40"/>
            <Text name="Wide" text="A long name at the edge" left="-100" y="-300" w="200" h="40"/>
        </Object>)",
        &Ui());
    Step();
    // Just two are expected: Hidden lies wholly behind Panel and must not be named. Unit spans 30
    // to 90 in x, inside Price's box of -100 to 100, and Wide starts 100 beyond the left edge, so
    // half its box is cut.
    EXPECT_THAT(FindUnreadableTexts(),
        testing::ElementsAre(testing::HasSubstr("Unit (pieces) lies over"), testing::HasSubstr("Wide")));
}

} // namespace
} // namespace gallery
