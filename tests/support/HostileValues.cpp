/*
 * Walks from the root of a reply down a random path through nested arrays, then erases one element
 * or overwrites the value where the walk stopped. One generator makes all the draws, so adding,
 * dropping or reordering a draw changes what a given seed does.
 */
#include "tests/support/HostileValues.h"

#include <limits>
#include <random>

namespace server {
namespace {

Value SomethingHostile(const Value& honest, std::mt19937& dice)
{
    constexpr size_t CROWD = 300, LONG = 20'000;
    const Value values[] = {Value(), true, -1, 0, 1, 999'999'999, std::numeric_limits<int>::max(),
        std::numeric_limits<int>::min(), std::numeric_limits<int64_t>::max(), std::numeric_limits<int64_t>::min(), -0.5,
        std::numeric_limits<double>::quiet_NaN(), "", "<b>{0}{99}<size=9999>", "../../../etc/passwd", "\xFF\xFE\xC0",
        std::string(LONG, 'W'), List(), List(List(), List(List())), Value(Value::Array(CROWD, honest))};
    return values[dice() % std::size(values)];
}

} // namespace

void MakeHostile(Value& body, uint32_t seed)
{
    std::mt19937 dice(seed);
    Value* place = &body;
    // The walk ends at a value that is no array, at an empty array or, one time in six, early, so
    // whole lists get replaced too. The size check also keeps the modulo below from dividing by
    // zero.
    while (place->Is<Value::Array>() && place->Size() > 0 && dice() % 6 != 0) {
        Value::Array& items = place->Items();
        const size_t position = dice() % items.size();
        if (dice() % 20 == 0) {
            items.erase(items.begin() + position);
            return;
        }
        place = &items[position];
    }
    *place = SomethingHostile(*place, dice);
}

} // namespace server
