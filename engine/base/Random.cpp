/*
 * Draws numbers from one generator, unless a script has answers left, which go first. Both live in
 * a service, so a new world starts with an empty script and the generator's default seed.
 */
#include "engine/base/Random.h"

#include "engine/base/Math.h"
#include "engine/base/Service.h"

#include <random>

namespace engine::Random {
namespace {

struct Source {
    std::mt19937 generator;
    std::deque<double> script;
};

std::optional<double> NextScripted(double low, double high)
{
    std::deque<double>& script = Service<Source>().script;
    if (script.empty())
        return std::nullopt;
    // Clamped to the range asked for: a scripted 7 in Range(0, 5) gives 4.
    const double result = std::clamp(script.front(), low, high);
    script.pop_front();
    return result;
}

} // namespace

void Seed(uint32_t seed)
{
    Service<Source>().generator.seed(seed);
}

int Range(int from, int to)
{
    if (from == to)
        return from;
    // Bounds for both directions, with `from` included and `to` not: Range(5, 2) draws from 3 to
    // 5.
    const int low = from < to ? from : to + 1;
    const int high = from < to ? to - 1 : from;
    if (const auto scripted = NextScripted(low, high))
        return ToInt(*scripted);
    return std::uniform_int_distribution(low, high)(Service<Source>().generator);
}

float Range(float from, float to)
{
    if (const auto scripted = NextScripted(std::min(from, to), std::max(from, to)))
        return static_cast<float>(*scripted);
    // Dividing by the generator's largest value lets the fraction reach exactly 1, so `to` can
    // come up.
    return Lerp(from, to, static_cast<float>(Service<Source>().generator() / double{std::mt19937::max()}));
}

void Script(const std::vector<double>& results)
{
    Service<Source>().script.assign(results.begin(), results.end());
}

} // namespace engine::Random
