/*
 * Draws a key with a chance in proportion to its weight, by laying the weights end to end and
 * finding the one that a random point falls in.
 */
#include "game/framework/kro/Gacha.h"

#include "game/framework/kro/Debug.h"
#include "game/framework/kro/Utils.h"

namespace game::Kro::Gacha {
namespace {

float Rate(const Weights& table)
{
    float total = 0;
    for (const auto& [key, weight] : table)
        total += weight;
    return total;
}

} // namespace

// With weights 0.5 for key 1 and 1.5 for key 2, a threshold of 0.7 is past 0.5 but below the
// running 2.0, so key 2 comes.
int Key(const Weights& table)
{
    const float threshold = static_cast<float>(Utils::Random(0, ToInt(Rate(table) * K))) / K;
    float running = 0;
    for (const auto& [key, weight] : table) {
        running += weight;
        // The strict comparison keeps a key of weight 0 from being drawn, even at threshold 0.
        if (threshold < running)
            return key;
    }
    return -1;
}

void PrintRate(const Weights& table)
{
    const float total = Rate(table);
    std::string text = fmt::format("PrintRate ================={:.7g}\n", total);
    for (const auto& [key, weight] : table)
        text += fmt::format("key={}, value={:.7g} >> {:.7g}%\n", key, weight, weight / total * 100);
    Debug::Log(text);
}

std::string Sampling(const Weights& table, int count)
{
    OrderedMap<int, int> tallies;
    for (int draw = 0; draw < count; ++draw)
        ++tallies[Key(table)];
    std::string text = "Sampling:";
    for (const auto& [key, tally] : tallies)
        text += fmt::format("[{}]={}, ", key, tally);
    return text;
}

} // namespace game::Kro::Gacha
