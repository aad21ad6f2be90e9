#include "tests/support/FrameCosts.h"

#include "engine/base/Memory.h"
#include "engine/base/Service.h"
#include "engine/render/Renderer.h"
#include "game/Prelude.h"
#include "tools/bench/Gauges.h"

namespace game {

FrameCosts::~FrameCosts()
{
    for (const auto& [name, place] : places)
        fmt::print("{}: {} frames, the dearest {:.1f} ms, {} over {} ms\n", name, place.frames, place.dearest,
            place.dear, limit);
    for (const std::string& line : dearFrames)
        fmt::print("{}\n", line);
    for (const std::string& line : homecomings)
        fmt::print("{}\n", line);
}

void FrameCosts::DrawFrame(const std::string& name)
{
    const double logic = bench::ThreadMilliseconds() - last;
    Service<Renderer>().DrawFrame();
    const double all = bench::ThreadMilliseconds() - last;

    Place& place = places[name];
    ++place.frames;
    place.dearest = std::max(place.dearest, all);
    if (all > limit) {
        ++place.dear;
        dearFrames.push_back(fmt::format("{} after {}, frame {}: {:.1f} ms, drawing {:.1f}", name, lastPlace,
            place.frames, all, all - logic));
    }
    if (name == "MypageHome" && lastPlace != name) {
        Memory::GiveBackFreePages(); // as the main loop does
        homecomings.push_back(fmt::format(
            "home: {:.0f} MB resident, {:.0f} MB allocated", bench::ResidentMegabytes(), bench::HeapMegabytes()));
    }
    lastPlace = name;
    Skip();
}

void FrameCosts::Skip()
{
    last = bench::ThreadMilliseconds();
}

} // namespace game
