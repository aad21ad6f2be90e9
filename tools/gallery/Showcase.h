// A showcase fills a template with sample data for the gallery. One source file of this folder holds a subject's:
//
//     const Showcase shop("Prefab/Shop", [](Object& root) { root.At<Shop>().Show(SampleGoods()); });
//
// Such a template runs with all its components, in a world of its own; the function may step that world. Any other
// template is shown as it was written: without the game's components and motions, but for its controls, and with its
// objects' names in the texts that are empty. A page needs no showcase unless it must be opened with something.
#pragma once

#include "engine/scene/Object.h"

namespace gallery {

using namespace engine;

struct Showcase {
    using Fill = void (*)(Object& root);

    // `prepare` runs before the template is copied, for what its components expect to find in the world.
    Showcase(std::string path, Fill fill, void (*prepare)() = nullptr);
    // For a template that only the game can put on the screen, as a page: `show` has it do so (see `ShowPage`).
    Showcase(std::string path, void (*show)());

    Fill fill;
    void (*prepare)();
};

// An empty interface root over the pages' background, for a `show` that puts things up itself.
Object& NewScreen();

// The templates that have one, sorted.
std::vector<std::string> ShowcasePaths();

// Whether the template has a showcase or a graphic.
bool CanExhibit(const std::string& path);

// Puts the template on the present world's screen, over the pages' background, and lets it come to rest.
// Answers the copy, unless the game has made that.
Ref<Object> Exhibit(const std::string& path);

} // namespace gallery
