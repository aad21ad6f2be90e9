// tandem-gallery: a picture of every template whose path contains the filter, and one sheet of them all.
// With --live, the first such template opens in a window, to be worked with the mouse. With --max, the sample player
// has the largest numbers and the longest names.

#include "engine/app/MainLoop.h"
#include "engine/base/Error.h"
#include "engine/base/Service.h"
#include "engine/graphics/Screen.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Resources.h"
#include "engine/scene/World.h"
#include "engine/ui/ScreenPoints.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Sheet.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

constexpr const char* USAGE = "usage: tandem-gallery [--out DIR] [--size WxH] [--max] [--live] [FILTER]";
constexpr int LARGEST_SIDE = 8192;
constexpr float MARGIN = 32; // around a template that is smaller than the screen

struct Options {
    std::string folder = "shots/gallery", filter;
    Screen screen;
    bool live = false;
};

// Reads sizes such as 1280x720. At most five digits are read for a side, which keeps the number
// within an int before the range check. A missing side, one below 1 or one above 8192 raises the
// usage text; characters after the second number are ignored.
Screen ParseSize(const char* text)
{
    Screen screen;
    if (std::sscanf(text, "%5dx%5d", &screen.width, &screen.height) != 2 || std::min(screen.width, screen.height) < 1
        || std::max(screen.width, screen.height) > LARGEST_SIDE)
        Raise("{}", USAGE);
    return screen;
}

// The iterator moves past the name first, so an option with a value takes the next argument. When
// --out or --size comes last, its condition fails and it ends in the usage error like an unknown
// option. If several filters are given, the last one counts.
Options ReadOptions(std::span<char*> arguments)
{
    Options options;
    for (auto next = arguments.begin(); next != arguments.end();) {
        const std::string_view name = *next++;
        if (name == "--live")
            options.live = true;
        else if (name == "--max")
            game::isSamplePlayerMaxedOut = true;
        else if (name == "--out" && next != arguments.end())
            options.folder = *next++;
        else if (name == "--size" && next != arguments.end())
            options.screen = ParseSize(*next++);
        else if (!name.starts_with('-'))
            options.filter = name;
        else
            Raise("{}", USAGE);
    }
    return options;
}

std::vector<std::string> FindTemplates(const std::string& filter)
{
    std::vector<std::string> paths = Resources::List(".xml");
    // Stands while CanExhibit is asked about the paths, and is gone when this function returns,
    // before the callers make a World of their own.
    const World world;
    std::erase_if(paths, [&](const std::string& path) { return path.find(filter) == path.npos || !CanExhibit(path); });
    if (paths.empty())
        Raise("No template that shows anything has a path with \"{}\"", filter);
    return paths;
}

// Cuts the object's rectangle plus the margin out of the screen. An object without width or
// height, or one wholly outside the screen, gives the whole screen instead.
Bitmap CutAround(const Object& object, const Bitmap& screen)
{
    const Rect rect = object.LocalRect();
    const Rect pixels = LocalRectToScreen(object, Rect::Between(rect.Min() - MARGIN, rect.Max() + MARGIN));
    // Limited to the screen, so the copying below cannot read outside the bitmap when the margin
    // reaches past an edge.
    const PixelBox box = BoundsOf(pixels).Within({0, 0, screen.width, screen.height});
    if (rect.width <= 0 || rect.height <= 0 || box.IsEmpty())
        return screen;

    Bitmap cut = {box.right - box.left, box.top - box.bottom};
    // The box counts upwards from the bottom of the screen, but the bitmap's rows run from the top
    // down. On a screen 600 high, a box from 200 to 500 covers rows 100 to 399, which are the 300
    // rows of the cut.
    for (int row = screen.height - box.top; row < screen.height - box.bottom; ++row) {
        // A pixel takes four elements, so both the start and the length of a row are multiplied by
        // 4.
        const auto start = screen.pixels.begin() + (row * screen.width + box.left) * 4;
        cut.pixels.insert(cut.pixels.end(), start, start + cut.width * 4);
    }
    return cut;
}

// Each picture gets a World of its own, so one template's objects do not appear in the next. The
// screen size is set before Exhibit, so the template is laid out for it. Where Exhibit gives no
// object to cut around, the whole screen is saved.
std::shared_ptr<Texture> TakePicture(const std::string& path, const Options& options)
{
    World world;
    Service<Screen>() = options.screen;
    const Ref<Object> shown = Exhibit(path);
    const Bitmap screen = Service<Renderer>().CaptureScreen();
    const Bitmap picture = shown ? CutAround(*shown, screen) : screen;
    SavePng(picture, options.folder + "/" + path + ".png");
    return Texture::FromFile(path, EncodePng(picture));
}

// A picture that fails is not added, and the rest are still taken. The count then falls short of
// the paths, the result is false, and main returns 1.
bool TakePictures(const Options& options)
{
    const std::vector<std::string> paths = FindTemplates(options.filter);
    std::vector<std::shared_ptr<Texture>> pictures;
    for (const std::string& path : paths)
        Try([&] { pictures.push_back(TakePicture(path, options)); });
    // Tallest first for the sheet; pictures of equal height keep the order of their paths.
    std::ranges::stable_sort(pictures, std::greater(), &Texture::Height);
    if (!pictures.empty())
        SavePng(DrawSheet(pictures), options.folder + "/sheet.png");
    fmt::print("{} of {} pictures and their sheet are in {}\n", pictures.size(), paths.size(), options.folder);
    return pictures.size() == paths.size();
}

void ShowLive(const Options& options)
{
    // front() needs no check, because FindTemplates raises an error when nothing matches.
    const std::string path = FindTemplates(options.filter).front();
    World world;
    MainLoop loop(world,
        {.title = path, .width = options.screen.width, .height = options.screen.height, .shotsFolder = options.folder});
    // The template is exhibited after the loop has been constructed with the world, and before Run
    // takes over.
    Exhibit(path);
    loop.Run();
}

} // namespace
} // namespace gallery

// The try block is the whole body of main, so errors from reading the options are caught as well:
// their text goes to stderr and the exit code is 1. After ShowLive, main ends without a return
// statement, which means 0.
int main(int count, char** arguments)
try {
    const gallery::Options options = gallery::ReadOptions({arguments + 1, arguments + count});
    if (!options.live)
        return gallery::TakePictures(options) ? 0 : 1;
    gallery::ShowLive(options);
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}
