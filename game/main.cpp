// tandem: the game in a window.

#include "engine/app/MainLoop.h"
#include "engine/audio/Mixer.h"
#include "engine/base/Error.h"
#include "engine/base/Memory.h"
#include "engine/base/Service.h"
#include "engine/device/desktop/DesktopServices.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "game/boot/LaunchChecks.h"

namespace {

using namespace engine;

constexpr const char* USAGE = "usage: tandem [--settings FILE] [--shots DIR] [--speed N]";
constexpr const char* FIRST_SCENE = "Boot";
constexpr double SLOWEST = 0.01, FASTEST = 1000;

// Options are read as pairs of name and value. An unknown name, or a name without its value, ends
// the loop with something left over, and that raises the usage text.
MainLoop::Options ApplyArguments(std::span<char*> arguments)
{
    MainLoop::Options options{.title = "ソルヴェイン タンデム"};
    for (; arguments.size() >= 2; arguments = arguments.subspan(2)) {
        const std::string_view name = arguments[0];
        if (name == "--settings")
            Settings::Load(arguments[1]);
        else if (name == "--shots")
            options.shotsFolder = arguments[1];
        else if (name == "--speed")
            options.speed = std::atof(arguments[1]);
        else
            break;
    }
    // The range is tested in the positive and then negated so that a NaN fails too. Text that is
    // no number becomes 0 in atof, which lies below SLOWEST.
    if (!arguments.empty() || !(options.speed >= SLOWEST && options.speed <= FASTEST))
        Raise("{}", USAGE);
    return options;
}

} // namespace

// The handler belongs to the whole function, so the locals are already destroyed when the message
// is printed.
int main(int count, char** arguments)
try {
    Memory::ShareOneHeap();
    World world;
    const MainLoop::Options options = ApplyArguments({arguments + 1, arguments + count});
    game::CheckSettings();
    // The claim needs a name: it then lasts until main ends, where a temporary would be gone after
    // this line.
    const game::DataFolderClaim claim(Files::PlayerDataFolder());
    MainLoop loop(world, options);
    InstallDesktopServices();
    Service<Mixer>().OpenSpeakers();
    Scenes::Load(FIRST_SCENE);
    loop.Run();
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}
