/*
 * Keeps a running mark of the main thread's processor time and charges each drawn frame with what
 * has passed since that mark. Results gather per place while the walk runs and are printed by the
 * destructor.
 */
#include "tests/support/FrameCosts.h"

#include "engine/base/Memory.h"
#include "engine/base/Service.h"
#include "engine/render/Gpu.h"
#include "engine/render/Renderer.h"
#include "game/Prelude.h"
#include "tools/bench/Gauges.h"

namespace game {

std::unique_ptr<FrameCosts> FrameCosts::IfAskedFor()
{
    // Without the variable there is no object, so callers must expect null.
    const char* limit = std::getenv("TANDEM_FRAMES");
    if (!limit)
        return nullptr;
    Memory::ShareOneHeap();
    return std::unique_ptr<FrameCosts>(new FrameCosts(std::atof(limit)));
}

FrameCosts::~FrameCosts()
{
    for (const auto& [name, place] : places)
        fmt::print("{}: {} frames, the dearest {:.1f} ms, {} over {} ms\n", name, place.frames, place.dearest,
            place.dear, limit);
    for (const std::string& line : dearFrames)
        fmt::print("{}\n", line);
    for (const std::string& line : homecomings)
        fmt::print("{}\n", line);
    // What has been freed since LetTheServerGo took its reading; without that call the reading is
    // still 0 and the figure means nothing.
    fmt::print("{:.0f} MB of that were the local server's\n", heapWithServer - bench::HeapMegabytes());
}

void FrameCosts::DrawFrame(const std::string& name)
{
    // With the mark at 100, 110 before drawing and 140 after it, the frame costs 40 ms, of which
    // drawing took 30.
    const double logic = bench::ThreadMilliseconds() - last;
    Service<Renderer>().DrawFrame();
    Service<Gpu>().Finish(); // as the window waits, or a software driver would pile frames up
    const double all = bench::ThreadMilliseconds() - last;

    Place& place = places[name];
    ++place.frames;
    place.dearest = std::max(place.dearest, all);
    if (all > limit) {
        ++place.dear;
        dearFrames.push_back(fmt::format("{} after {}, frame {}: {:.1f} ms, drawing {:.1f}", name, lastPlace,
            place.frames, all, all - logic));
    }
    // Only the first frame after another place counts as a return; lastPlace still holds the
    // previous frame's name here.
    if (name == "MypageHome" && lastPlace != name) {
        Memory::GiveBackFreePages(); // as the main loop does
        homecomings.push_back(fmt::format(
            "home: {:.0f} MB resident, {:.0f} MB allocated", bench::ResidentMegabytes(), bench::HeapMegabytes()));
    }
    lastPlace = name;
    // Moves the mark past the bookkeeping above, so that the next frame isn't charged for it.
    Skip();
}

void FrameCosts::LetTheServerGo()
{
    heapWithServer = bench::HeapMegabytes();
}

void FrameCosts::Skip()
{
    last = bench::ThreadMilliseconds();
}

} // namespace game
