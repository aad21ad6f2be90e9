/*
 * Keeps the samples by template path and puts a template on the screen for a picture. Each static
 * Showcase enters itself before main(), and Exhibit later chooses by path: a sample's own
 * functions, the game's way of opening a page, or the bare look of the template. ReduceToLook
 * changes the template itself, and PutOnScreen then copies it over the background. Whichever way
 * is taken, Exhibit ends with the same run of frames in the present world, which must exist before
 * the call.
 */
#include "tools/gallery/Showcase.h"

#include "engine/animation/Animator.h"
#include "engine/base/MainThread.h"
#include "engine/controls/Control.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRoot.h"
#include "server/Server.h"
#include "tests/support/SampleGame.h"

#include <cxxabi.h>

namespace gallery {
namespace {

constexpr int FRAMES_TO_REST = 30;
// The lowest 16-bit number, so the background lies behind the root of order 0.
constexpr int BEHIND_EVERYTHING = -32768;

std::string PathOf(game::SubPage id)
{
    return "Prefab/Page/" + NameOf(id);
}

// Filled before main() and only read after.
std::map<std::string, const Showcase*>& Showcases()
{
    // Made at the first call, so samples in other source files can enter themselves whatever order
    // the files are initialised in.
    static std::map<std::string, const Showcase*> showcases;
    return showcases;
}

// The page that has this template.
std::optional<game::SubPage> PageAt(const std::string& path)
{
    for (const game::SubPage id : ValuesOf<game::SubPage>()) {
        if (path == PathOf(id))
            return id;
    }
    return std::nullopt;
}

// Goes by the readable type name: whatever does not start with "engine::" counts as the game's,
// this gallery's own components included. The demangled name is allocated with malloc, hence
// std::free.
bool BelongsToGame(const Component& component)
{
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(typeid(component).name(), nullptr, nullptr, nullptr), std::free);
    return !std::string_view(name.get()).starts_with("engine::");
}

// A window is written hidden, and would make an empty picture.
void RevealIfBlank(Object& original)
{
    // If a graphic is visible already, `first` is null and nothing changes. Otherwise the first
    // hidden graphic is shown with all its parents, since one hidden parent would keep it out of
    // the picture.
    const Graphic* first = original.FindBelow<Graphic>(Hidden::Skipped) ? nullptr : original.FindBelow<Graphic>();
    for (Object* object = first ? &first->Host() : nullptr; object; object = object->Parent())
        Show(object);
}

// Controls stay even when their class is the game's, and so do animators for which Find gives a
// control. Other animators and game components go.
void ReduceToLook(Object& original)
{
    RevealIfBlank(original);
    for (Component* component : original.AllBelow<Component>()) {
        const bool belongsToControl =
            dynamic_cast<Control*>(component) || (dynamic_cast<Animator*>(component) && component->Find<Control>());
        if (!belongsToControl && (BelongsToGame(*component) || dynamic_cast<Animator*>(component)))
            RemoveComponent(component);
    }
    for (Text* text : original.AllBelow<Text>()) {
        if (text->text.empty())
            text->text = text->Host().name;
    }
    // Gives the changes a frame to take effect before the template is copied.
    World::Get().Step();
}

Object& NewRoot(int order)
{
    Object& root = NewObject("Gallery");
    root.Add<UiRoot>().order = order;
    return root;
}

Object& PutOnScreen(const Object& original, const std::string& path)
{
    Object& screen = NewScreen();
    // A template with its own root, or a scene, is copied without a parent, as it would otherwise
    // sit inside a second root.
    const bool bringsItsRoot = original.Find<UiRoot>() || path.starts_with("Scene/");
    Object& copy = Copy(original, bringsItsRoot ? nullptr : &screen);
    // Centres a template that is anchored to a point: with pivot (0, 1) and size 200 by 100 it
    // moves to (-100, 50), which puts its middle at the origin. Stretched templates keep their
    // place.
    if (copy.anchorMin == copy.anchorMax && !bringsItsRoot)
        copy.SetLocalPosition({(copy.pivot - 0.5f) * copy.size, 0});
    Show(copy);
    return copy;
}

} // namespace

Showcase::Showcase(std::string path, Fill fill, void (*prepare)()) : fill(fill), prepare(prepare)
{
    // The map keeps the address, so a Showcase must live as long as the program. A second one for
    // the same path replaces the first.
    Showcases()[std::move(path)] = this;
}

// `show` is stored as `prepare`, and the null `fill` tells Exhibit to make no copy.
Showcase::Showcase(std::string path, void (*show)()) : Showcase(std::move(path), nullptr, show) {}

Object& NewScreen()
{
    Spawn("ui/PageBackground", &NewRoot(BEHIND_EVERYTHING));
    return NewRoot(0);
}

std::vector<std::string> ShowcasePaths()
{
    // The set sorts the paths and merges a page that also has a showcase.
    std::set<std::string> paths;
    for (const auto& [path, showcase] : Showcases())
        paths.insert(path);
    // Tests are listed before there is a world to ask for resources.
    for (const game::SubPage id : ValuesOf<game::SubPage>()) {
        if (exists(server::PackBesideProgram() / "resources" / (PathOf(id) + ".xml")))
            paths.insert(PathOf(id));
    }
    return {paths.begin(), paths.end()};
}

bool CanExhibit(const std::string& path)
{
    // A showcase alone is not enough: without its template the answer is false.
    const Object* original = FindTemplate(path);
    return original && (Showcases().contains(path) || original->FindBelow<Graphic>());
}

Ref<Object> Exhibit(const std::string& path)
{
    const auto found = Showcases().find(path);
    const Showcase* showcase = found == Showcases().end() ? nullptr : found->second;
    Object& original = TemplateAt(path);
    // A showcase takes precedence, so a page that has one is not also opened by its id.
    const std::optional<game::SubPage> page = showcase ? std::nullopt : PageAt(path);
    if (page)
        game::ShowPage(*page);
    else if (!showcase)
        ReduceToLook(original);
    else if (showcase->prepare)
        showcase->prepare();

    // With a showcase, a copy is made only if there is a `fill`; without one, only if the path is
    // no page.
    const Ref<Object> copy = (showcase ? showcase->fill != nullptr : !page) ? &PutOnScreen(original, path) : nullptr;
    if (showcase && copy)
        showcase->fill(*copy);
    for (int frame = 0; frame < FRAMES_TO_REST; ++frame) {
        // Pending work gets a chance to finish before each frame, so its results can still appear
        // in the picture.
        MainThread::AwaitPendingWork(std::chrono::milliseconds(100));
        World::Get().Step();
    }
    return copy;
}

} // namespace gallery
