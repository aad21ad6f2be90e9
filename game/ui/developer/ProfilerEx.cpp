/*
 * Rebuilds the developer overlay from scratch in each update. Sample refreshes the memory figures
 * first, then the Draw methods that are switched on append rows to two parallel texts, one for
 * titles and one for values. UIViewUsedMemory stands apart and shows a single figure.
 */
#include "game/ui/developer/ProfilerEx.h"

#include "engine/base/Clock.h"
#include "engine/format/Format.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"

namespace game {

REGISTER(ProfilerEx)
REGISTER(UIViewUsedMemory)

namespace {

constexpr int KILO = 1024;

std::string InBytes(int64_t count)
{
    return fmt::format("{} byte", count);
}

// For example, 512 of 2048 gives 25 percent. An empty whole gives 0 rather than a division by
// zero.
std::string WithShare(int64_t part, int64_t whole)
{
    const double percent = whole > 0 ? 100.0 * double(part) / double(whole) : 0;
    return Format("({0:##.0}%)  {1}", percent, InBytes(part));
}

float RateOf(float frameSeconds)
{
    return frameSeconds > 0 ? 1 / frameSeconds : 0;
}

} // namespace

void ProfilerEx::OnUpdate()
{
    // Runs even when nothing is shown, so the peaks and collection times are right when the
    // overlay is switched on.
    Sample();
    titles->text.clear();
    values->text.clear();
    if (showMemory)
        DrawMemory();
    if (showTime)
        DrawTime();
    if (showRenderingData)
        DrawPolygons();
    box->SetActive(show && !titles->text.empty());
}

void ProfilerEx::Sample()
{
    Memory& memory = Service<Memory>();
    // exchange stores the new count and returns the old one, so the block runs once when the count
    // has changed: 3 stored and 4 now enters it, 4 and 4 does not.
    if (std::exchange(lastCollectNum, memory.collections) != memory.collections) {
        // Needs the previous time, so it comes before lastCollect is overwritten. The first
        // interval counts from 0.
        collectInterval = Clock::RealTime() - lastCollect;
        lastCollect = Clock::RealTime();
        lastDeltaTime = Clock::RealDelta();
        // usage still holds the last update's measurement here. Measuring earlier would put the
        // heap after the collection in its place.
        heapBeforeCollection = usage.heapUsed;
    }
    usage = memory.Measure();
    // Peaks of the sampled values; a rise and fall between two updates goes unnoticed.
    heapPeak = std::max(heapPeak, usage.heapUsed);
    residentPeak = std::max(residentPeak, usage.resident);
}

void ProfilerEx::DrawMemory()
{
    DrawLine("Total reserved", InBytes(usage.reserved));
    DrawLine("Total allocated", WithShare(usage.resident, usage.reserved));
    DrawLine("Total unused", WithShare(usage.reserved - usage.resident, usage.reserved));
    DrawLine("C++ heap size", InBytes(usage.heapSize));
    DrawLine("C++ currently allocated", WithShare(usage.heapUsed, usage.heapSize));
    DrawLine("C++ peak allocated", WithShare(heapPeak, usage.heapSize));
    DrawLine("C++ last collect allocated", InBytes(heapBeforeCollection));
    DrawLine("Engine currently allocated", InBytes(usage.resident));
    DrawLine("Engine peak allocated", InBytes(residentPeak));
    DrawLine("Collection frequency", Format("{0:0.00} s", collectInterval));
    DrawLine("Last collect delta", Format("{0:0.000} s ({1:0.0} fps)", lastDeltaTime, RateOf(lastDeltaTime)));
}

void ProfilerEx::DrawTime()
{
    // An empty row as a gap between the groups.
    DrawLine();
    DrawLine("FPS", Format("{0:0.0}", RateOf(Clock::RealDelta())));
    DrawLine("Ms", Format("{0:0.0}ms", Clock::RealDelta() * 1000));
}

void ProfilerEx::DrawPolygons()
{
    size_t triangles = 0;
    for (const DrawList::Batch& batch : Service<Renderer>().LastPicture().batches)
        triangles += batch.vertices.size() / 2; // four vertices make two
    DrawLine();
    DrawLine("Polygons", std::to_string(triangles));
}

// Both texts get a line break even for empty strings, which keeps each value level with its title.
void ProfilerEx::DrawLine(std::string_view title, std::string_view value)
{
    titles->text.append(title) += '\n';
    values->text.append(value) += '\n';
}

void UIViewUsedMemory::OnUpdate()
{
    // The division drops any part of a kilobyte before the conversion. The megabytes keep their
    // fraction: 1536 KB shows as 1.5 MB.
    const auto kilobytes = static_cast<float>(Service<Memory>().Measure().resident / KILO);
    memoryText->text = Format("{0}KB  {1}MB", kilobytes, kilobytes / KILO);
}

} // namespace game
