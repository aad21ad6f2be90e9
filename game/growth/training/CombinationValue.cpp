/*
 * Picks how many of each item to use to reach a needed value within the gold. Set keeps the items
 * sorted, largest value first; Cul goes down that list, and where smaller items can't fill the gap
 * it takes one more of a larger.
 */
#include "game/growth/training/CombinationValue.h"

#include <algorithm>

namespace game {

void CombinationValue::Set(int id, int stock, int64_t val, int costGold)
{
    if (val <= 0)
        return;
    list.push_back({id, std::max(stock, 0), val, 0, costGold});
    std::ranges::stable_sort(list, std::greater(), &Data::val);
}

auto CombinationValue::Cul(int64_t needValue, int64_t gold) -> const std::vector<Data>&
{
    Cul(0, std::max<int64_t>(needValue, 0), std::max<int64_t>(gold, 0));
    return list;
}

int64_t CombinationValue::Cul(size_t index, int64_t needExp, int64_t gold)
{
    if (index == list.size())
        return 0;
    Data& item = list[index];
    int64_t count = std::min<int64_t>(item.stock, needExp / item.val);
    // A price of 0 never gets to the division, since gold isn't negative.
    if (count * item.costGold > gold)
        count = gold / item.costGold;
    item.count = static_cast<int>(count);
    const int64_t own = count * item.val, goldLeft = gold - count * item.costGold;
    const int64_t covered = own + Cul(index + 1, needExp - own, goldLeft);
    if (covered >= needExp || item.stock * item.val <= needExp)
        return covered;
    if (goldLeft < item.costGold)
        return own;
    // With enough gold, 5 of value 100 and 2 of value 10, a need of 250 first takes 2 and 2, which
    // covers 220; then the small ones are dropped and 3 large ones give 300.
    for (size_t later = index + 1; later < list.size(); ++later)
        list[later].count = 0;
    return ++item.count * item.val;
}

} // namespace game
