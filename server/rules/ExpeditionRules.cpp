// The cloud ship's expeditions, one at a time. Four explore a place fully, which opens the places that depend on it.

#include "server/base/Days.h"
#include "server/rules/Booty.h"
#include "server/rules/Events.h"
#include "server/rules/Stock.h"

#include <fmt/format.h>

namespace server {
namespace {

// The row's id is the place that own.place, own.rates and own.hurried go by.
constexpr Table Places{"ExpeditionStageData"};

constexpr int RatePerTrip = 25, FullRate = 100;
constexpr int EarlyEndsADay = 5, DiamondsPerHour = 10;
constexpr int DropSlots = 10, Finds = 4;

// These go into replies as numbers, so neither their values nor their order can change without the
// client.
enum class Voyage { None = 100, Running, Completed };
enum class Access { Open, Locked, New };

// The table gives the duration in minutes.
int64_t ReturnFrom(Call& call, int place)
{
    return call.now + call.tables.At(Places, place).Int("time_required") * Minute;
}

// The way to the caller's expedition for everything here, because it first puts the stored state
// right: a new day clears the early ends, a place that the table lacks is dropped, and the end is
// capped at a full trip from now.
Expeditions& Own(Call& call)
{
    Expeditions& own = call.player.ventures.expeditions;
    // The exchange stores today and hands back the day stored before, so the counts are cleared
    // once, on the first access of a day.
    if (std::exchange(own.hurriedOn, DayOf(call.now)) != DayOf(call.now))
        own.hurried.clear();
    if (!call.tables.Has(Places, own.place))
        own.place = own.end = 0;
    else
        own.end = std::min(own.end, ReturnFrom(call, own.place)); // or a clock that was ahead would hold it up
    return own;
}

// A place without an entry counts as 0, and asking adds none to the map.
int Of(const std::map<int, int>& byPlace, int place)
{
    return byPlace.contains(place) ? byPlace.at(place) : 0;
}

Voyage VoyageOf(Call& call)
{
    const Expeditions& own = Own(call);
    // The end itself counts as back, which is why Hurry can finish a trip by setting the end to
    // now.
    return own.place == 0 ? Voyage::None : call.now < own.end ? Voyage::Running : Voyage::Completed;
}

Access AccessTo(Call& call, int place)
{
    // The place that must be at FullRate before this one opens; 0 if it depends on none.
    const int before = call.tables.At(Places, place).Int("release_criteria");
    if (before != 0 && Of(Own(call).rates, before) < FullRate)
        return Access::Locked;
    // A place stays new until its first result is collected, as only Result raises the rate.
    return Of(Own(call).rates, place) == 0 ? Access::New : Access::Open;
}

int PriceOfEnding(Call& call)
{
    // Every hour begun is paid in full: with 61 minutes left this makes 2 hours, so 20 diamonds. A
    // trip that is over costs 0.
    const int64_t hours = (std::max<int64_t>(Own(call).end - call.now, 0) + Hour - 1) / Hour;
    return static_cast<int>(hours) * DiamondsPerHour;
}

Value ListPlaces(Call& call)
{
    Value places = List();
    // Each entry holds the place, its rate, the access and how many early ends are left today.
    for (const auto& [id, row] : call.tables.Rows(Places))
        places.Add(List(id, Of(Own(call).rates, id), AccessTo(call, id), EarlyEndsADay - Of(Own(call).hurried, id)));
    Value voyage = ExpeditionRecord(call);
    voyage.Add(PriceOfEnding(call));
    return List(places, voyage);
}

Value Start(Call& call)
{
    const int place = call.request[0].Int();
    const Row& row = call.tables.At(Places, place);
    const int permit = row.Int("release_item_id");
    // Pay stands last because it takes the permit: nothing is spent when a trip is already out or
    // the place is locked.
    const bool sails = VoyageOf(call) == Voyage::None && AccessTo(call, place) != Access::Locked
        && (permit == 0 || Pay(call.player, {{Kind::Item, permit}}));
    if (sails) {
        // The place goes first. Own zeroes the end as long as the stored place isn't in the table.
        Own(call).place = place;
        Own(call).end = ReturnFrom(call, place);
    }
    // After a refusal the end is still that of the expedition already out, or 0.
    return List(sails, Count(call.player, Kind::Item, permit), Own(call).end);
}

// One that is back cannot be called off: its finds are waiting.
Value Cancel(Call& call)
{
    const bool isRunning = VoyageOf(call) == Voyage::Running;
    if (isRunning)
        Own(call).place = Own(call).end = 0;
    return List(isRunning);
}

// Costs the present price, but never more than the player has accepted.
SubResult Hurry(Call& call, int accepted)
{
    Expeditions& own = Own(call);
    // A place that is set but not running has come back already.
    if (VoyageOf(call) != Voyage::Running)
        return own.place != 0 ? SubResult::AlreadyExecuted : SubResult::NoOpen;
    if (Of(own.hurried, own.place) >= EarlyEndsADay)
        return SubResult::SystemMax;
    // The price is compared before PayDiamonds takes anything, and no check follows the payment
    // that could still refuse.
    if (PriceOfEnding(call) > accepted || !PayDiamonds(call.player, PriceOfEnding(call)))
        return SubResult::NoDiamond;
    ++own.hurried[own.place];
    own.end = call.now;
    return SubResult::Success;
}

Value EndEarly(Call& call)
{
    const SubResult result = Hurry(call, call.request[0].Int());
    return List(call.player.freeDiamonds, call.player.paidDiamonds, result);
}

std::vector<Drop> RollFinds(Call& call, const Row& place)
{
    // A slot's count is its weight.
    const std::vector<Goods> slots = place.Slots(DropSlots, "drop{}_category_id", "drop{}_id", "drop{}_rate");
    std::vector<Goods> lots;
    // Slots that count 3 and 1 make four lots, three of them for the first. A negative count makes
    // none.
    for (const Goods& slot : slots)
        lots.insert(lots.end(), std::max(slot.count, 0), {slot.kind, slot.id});
    std::vector<Drop> finds;
    // Lots are not used up, so one find can come several times. Without lots there are no finds,
    // and nothing is rolled.
    for (int find = 0; find < Finds && !lots.empty(); ++find)
        finds.push_back({.goods = lots[call.Roll(lots.size())]});
    return finds;
}

Value Result(Call& call)
{
    Require(VoyageOf(call) == Voyage::Completed, "no expedition has come back");
    Expeditions& own = Own(call);
    // Clearing the place makes room for the next Start and keeps the same trip from being
    // collected twice.
    const int place = std::exchange(own.place, 0);
    // A first trip goes from 0 to 25. At 100 the rise is 0, and the trip brings only its finds.
    const int before = own.rates[place], rise = std::min(RatePerTrip, FullRate - before);
    own.rates[place] += rise;
    return List(List(Voyage::None, place, std::exchange(own.end, 0)), List(before, rise),
        CollectBooty(call, RollFinds(call, call.tables.At(Places, place))));
}

const Subject expeditionRules({
    {"/explore/list", ListPlaces},
    {"/explore/start", Start},
    {"/explore/cancel", Cancel},
    {"/explore/fastEnd", EndEarly},
    {"/explore/result", Result},
});

} // namespace

// Own runs first, so the three values are already corrected for the day, the table and the clock.
Value ExpeditionRecord(Call& call)
{
    const Expeditions& own = Own(call);
    return List(VoyageOf(call), own.place, own.end);
}

} // namespace server
