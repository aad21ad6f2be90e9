// Training: levels, limit breaks and technic of units, and the arousal of summons.

#include "server/rules/Growth.h"
#include "server/rules/Levels.h"
#include "server/rules/Records.h"
#include "server/rules/Stock.h"

#include <fmt/format.h>

namespace server {
namespace {

// In the order of the Rarity values, which serve as the index here. The names are also part of the
// keys by which items and constants are looked up.
constexpr std::array RarityNames = {"N", "R", "SR", "SSR", "UR"};
constexpr int FirstEgg = 56; // one for each rarity from N to SSR
constexpr int EggKinds = 4;
constexpr int ArousalItem = 10;

int OrbFor(Call& call, Rarity rarity, std::string_view use)
{
    return call.tables.ItemWith(use, RarityNames.at(static_cast<size_t>(rarity)));
}

Rarity RarityOf(Call& call, int64_t unitId)
{
    return call.tables.At(Master::Units, unitId).GetRarity();
}

// The request holds the unit's id and a list of pairs of item and count. Price and experience are
// added up over the whole list first and paid for in one go, so the unit gains experience only if
// the entire price could be paid.
Value LevelUp(Call& call)
{
    const int64_t unitId = call.request[0].Long();
    std::vector<Goods> price;
    int64_t exp = 0;
    for (const Value& entry : call.request[1].Items()) {
        const Goods eggs{Kind::Item, entry[0].Int(), Amount(entry[1])};
        Require(eggs.id >= FirstEgg && eggs.id < FirstEgg + EggKinds, "the item gives no experience");
        // The egg's distance from the first one is its rarity: item 57 is 57 - 56 = 1, so it costs
        // EGG_NEED_GOLD_R for each egg, and three eggs cost three times that.
        const int gold = call.tables.Constant(fmt::format("EGG_NEED_GOLD_{}", RarityNames[eggs.id - FirstEgg]));
        price.insert(price.end(), {eggs, {Kind::Gold, 0, gold * eggs.count}});
        exp += call.tables.At(Master::Items, eggs.id).Long("number") * eggs.count;
    }

    SubResult result = SubResult::Success;
    // Asked only once the payment has failed, to tell what was lacking. Missing eggs are reported
    // before missing gold.
    const auto isShort = [&](const Goods& goods) {
        return goods.kind == Kind::Item && Count(call.player, Kind::Item, goods.id) < goods.count;
    };
    if (Pay(call.player, price))
        AddUnitExp(call, unitId, exp);
    else
        result = std::ranges::any_of(price, isShort) ? SubResult::NoItem : SubResult::NoGold;
    return List(result, call.OwnedUnit(unitId).exp, call.player.gold, StackRecords(call, price, Kind::Item));
}

// One step for each item. The item's own window sends the count 0 and means one.
Value RaiseWithItems(Call& call, int& value, int maximum, int item)
{
    const int count = call.request[1] == 0 ? 1 : Amount(call.request[1]);
    // The value refers to the player's own unit or summon and changes in place, so the old figure
    // is kept to report the gain.
    const int before = value;
    SubResult result = SubResult::Success;
    // Looked at before paying, so that no items are spent on steps that don't fit. With value 3,
    // maximum 4 and count 2, 5 is over 4 and the whole request is refused rather than cut to one
    // step.
    if (value + count > maximum)
        result = SubResult::SystemMax;
    else if (Pay(call.player, {{Kind::Item, item, count}}))
        value += count;
    else
        result = SubResult::NoItem;
    return List(result, List(call.request[0], value, value - before), List(item, Count(call.player, Kind::Item, item)));
}

Value BreakLimit(Call& call)
{
    const int64_t id = call.request[0].Long();
    // The unit's own rarity counts here, without the clamping that LimitBreakOrbFor does for
    // draws.
    const int orb = OrbFor(call, RarityOf(call, id), "LIMIT_BREAK");
    return RaiseWithItems(call, call.OwnedUnit(id).limit, CapsOf(call, id).Int("max_limit"), orb);
}

Value RaiseTechnic(Call& call)
{
    const int64_t id = call.request[0].Long();
    const int maximum = CapsOf(call, id).Int("max_technic");
    return RaiseWithItems(call, call.OwnedUnit(id).technic, maximum, TechnicItemFor(call, id));
}

Value Arouse(Call& call)
{
    const int id = call.request[0].Int();
    Require(call.tables.At(Master::Summons, id).Int("is_upper") != 1, "an upper summon takes no arousal item");
    return RaiseWithItems(call, call.OwnedSummon(id).arousal, MaxArousal, ArousalItem);
}

} // namespace

int TechnicItemFor(Call& call, int64_t unitId)
{
    return OrbFor(call, RarityOf(call, unitId), "TECHNIC_RISE");
}

int LimitBreakOrbFor(Call& call, int64_t unitId)
{
    // N is taken as R and UR as SSR; the three between keep their own orb.
    return OrbFor(call, std::clamp(RarityOf(call, unitId), Rarity::R, Rarity::SSR), "LIMIT_BREAK");
}

const Subject growthRules({
    {"/unit/levelup", LevelUp},
    {"/unit/break", BreakLimit},
    {"/unit/technic", RaiseTechnic},
    {"/beast/enhance", Arouse},
});

} // namespace server
