// The gacha. A draw picks a rarity by the gacha's rates, then any unit of that rarity.
//
// A step-up series is a run of rows with one `gacha_id`: one step is open at a time, and after the last comes the
// first. Some columns are the server's alone: `element` narrows each rarity to that element where it has such units,
// `type{1,2}_free` is the number of free draws a day, and `type{1,2}_prize` the diamonds that come with a draw. The
// single draw with paid diamonds can be made once a day.

#include "server/base/Days.h"
#include "server/rules/Growth.h"
#include "server/rules/Levels.h"
#include "server/rules/Stock.h"

#include <fmt/format.h>

#include <algorithm>

namespace server {
namespace {

constexpr int CloverTicket = 29;
constexpr int Clover = 55;
constexpr int CollaborationTicket = 94;
constexpr size_t HistoryLength = 100;
constexpr int TechnicOfADuplicate = 5, OneInSoManyIsDoubled = 5;
// Takes the place of a number of remaining draws in the replies.
constexpr int NoLimit = -1;

// Replies carry these numbers; None tells that the gacha has no such way to draw.
enum class Status { None = -1, Open, Shortage, LimitReached };
enum class Payment { PaidDiamonds, Diamonds, Ticket, Clover, Collaboration, Free };
enum class Tab { StepUp = 4 };

// A way to draw. Their order is that of the request's draw type and of the statuses in a reply.
struct Way {
    bool isMultiple;
    Payment payment;
};
// The index is the draw type: 4 is the multiple draw for diamonds, 9 the free multiple one. A new
// way goes at the end, or the types of the others shift.
constexpr Way Ways[] = {{false, Payment::PaidDiamonds}, {false, Payment::Diamonds}, {false, Payment::Ticket},
    {true, Payment::PaidDiamonds}, {true, Payment::Diamonds}, {true, Payment::Ticket}, {false, Payment::Clover},
    {false, Payment::Collaboration}, {false, Payment::Free}, {true, Payment::Free}};

using Rates = std::array<double, 5>; // in percent, by rarity
using Pool = std::map<Rarity, std::vector<int>>;

// The single or the multiple draw of one gacha.
struct Offer {
    Call& call;
    int id;
    bool isMultiple;
    // Initialised from `call` and `id`, so it has to stay below them.
    const Row& row = call.tables.At(Master::Gachas, id);

    // The single draw's columns start with type1_, the multiple draw's with type2_.
    int Int(std::string_view column) const { return row.Int(fmt::format("type{}_{}", isMultiple ? 2 : 1, column)); }

    // Const only for the offer: the map is the player's own, and Execute counts the draw through
    // it.
    std::map<int, int>& Counts() const
    {
        return isMultiple ? call.player.purchases.multipleDraws : call.player.purchases.singleDraws;
    }

    int TimesDrawn() const { return Counts().contains(id) ? Counts().at(id) : 0; }
    // Held at 0 because a limit that was lowered below the draws already made could otherwise give
    // -1, which means no limit.
    int Remaining() const { return Int("draw_limit") > 0 ? std::max(0, Int("draw_limit") - TimesDrawn()) : NoLimit; }

    // Null unless that way of paying has a limit for each day.
    std::map<int, Tally>* DailyCounts(Payment payment) const
    {
        Purchases& made = call.player.purchases;
        if (payment == Payment::Free)
            return isMultiple ? &made.freeMultipleDraws : &made.freeDraws;
        return payment == Payment::PaidDiamonds && !isMultiple ? &made.paidDraws : nullptr;
    }

    bool IsUsedUpToday(Payment payment) const
    {
        const auto* counts = DailyCounts(payment);
        // The free draws have their number in the table; the single draw with paid diamonds has
        // one a day.
        const int limit = payment == Payment::Free ? Int("free") : 1;
        // The tally is asked by the end of today, the same mark under which Execute adds to it.
        return counts && counts->contains(id) && counts->at(id).Within(EndOfDay(call.now)) >= limit;
    }

    // Nothing when the offer cannot be paid that way.
    std::optional<Goods> Price(Payment payment) const
    {
        // An offer that yields no units can't be drawn, whatever price it names.
        const auto when = [&](bool isOffered, Goods price) {
            return isOffered && Int("drop") > 0 ? std::optional(price) : std::nullopt;
        };
        switch (payment) {
        case Payment::PaidDiamonds: return when(Int("pay") > 0, {Kind::Diamond, 0, Int("pay")});
        case Payment::Diamonds: return when(Int("diamond") > 0, {Kind::Diamond, 0, Int("diamond")});
        case Payment::Ticket: return when(Int("item") > 0, {Kind::Item, Int("item")});
        case Payment::Clover: return when(row.Int("clover_flag") == 1, {Kind::Item, CloverTicket});
        case Payment::Collaboration:
            // The column only tells whether such a ticket is taken; the ticket is the same for all
            // gachas.
            return when(row.Int("collabo_ticket_gacha_id") > 0, {Kind::Item, CollaborationTicket});
        // A price of no diamonds lets a free draw take the same path as the others: it is always
        // affordable, and paying takes nothing.
        case Payment::Free: return when(Int("free") > 0, {Kind::Diamond, 0, 0});
        }
        return std::nullopt;
    }

    Status StatusOf(Payment payment) const
    {
        const std::optional<Goods> price = Price(payment);
        if (!price)
            return Status::None;
        // A used up limit is reported before a shortage, as buying more diamonds wouldn't help.
        if (Remaining() == 0 || IsUsedUpToday(payment))
            return Status::LimitReached;
        const Player& player = call.player;
        // The paid diamonds are counted apart, since free ones don't count towards that price.
        const int owned =
            payment == Payment::PaidDiamonds ? player.paidDiamonds : Count(player, price->kind, price->id);
        return owned >= price->count ? Status::Open : Status::Shortage;
    }
};

bool IsCurrentStep(Call& call, int id, const Row& gacha)
{
    std::vector<int> steps;
    size_t draws = 0;
    for (const auto& [stepId, step] : call.tables.Rows(Master::Gachas)) {
        if (step.Int("gacha_id") == gacha.Int("gacha_id")) {
            steps.push_back(stepId);
            // Single and multiple draws both move the series on.
            draws += Offer{call, stepId, false}.TimesDrawn() + Offer{call, stepId, true}.TimesDrawn();
        }
    }
    // All draws of the series, taken around: with three steps and four draws made, 4 % 3 = 1 opens
    // the second. The list holds at least the row that was asked about, so it isn't empty.
    return steps[draws % steps.size()] == id;
}

int64_t EndOf(const Call& call, const Row& gacha)
{
    // Without an end the gacha stays open: the time given is a year from now and moves along with
    // the clock.
    return gacha.Long("end_time") > 0 ? gacha.Long("end_time") : call.now + 365 * Day;
}

bool IsOnOffer(Call& call, int id, const Row& gacha)
{
    const bool isStep = static_cast<Tab>(gacha.Int("tab_id")) == Tab::StepUp;
    // Open from the start time on, and closed at the end time itself.
    return gacha.Long("start_time") <= call.now && call.now < EndOf(call, gacha)
        && (!isStep || IsCurrentStep(call, id, gacha));
}

Value StatusEntry(Call& call, int id, const Row& gacha)
{
    Value entry = List(id);
    // Ten statuses in the order of Ways, then what is left of the single and of the multiple
    // draws.
    for (const Way& way : Ways)
        entry.Add(Offer{call, id, way.isMultiple}.StatusOf(way.payment));
    for (const bool isMultiple : {false, true})
        entry.Add(Offer{call, id, isMultiple}.Remaining());
    entry.Add(gacha.Int("info_id"));
    entry.Add(EndOf(call, gacha));
    return entry;
}

Value GetStatus(Call& call)
{
    Value entries = List();
    std::set<int> tickets = {CloverTicket, CollaborationTicket};
    for (const auto& [id, gacha] : call.tables.Rows(Master::Gachas)) {
        if (IsOnOffer(call, id, gacha)) {
            entries.Add(StatusEntry(call, id, gacha));
            // Looking at the list is what makes a gacha seen, which HasNewGacha asks about.
            call.player.preferences.seenGachas.insert(gacha.Int("gacha_id"));
        }
        // Outside the condition, so tickets are counted for gachas that aren't on offer too.
        // Columns without a ticket are sorted out below.
        tickets.insert({gacha.Int("type1_item"), gacha.Int("type2_item")});
    }
    std::erase_if(tickets, [](int id) { return id <= 0; });
    return List(entries, List(call.player.paidDiamonds, call.player.freeDiamonds),
        ListOf(tickets, [&](int id) { return List(id, Count(call.player, Kind::Item, id)); }));
}

Pool UnitsByRarity(Call& call, const Row& gacha)
{
    Pool pool;
    for (const auto& [id, unit] : call.tables.Rows(Master::Units))
        pool[unit.GetRarity()].push_back(id);
    const auto isOfAnother = [&](int id) {
        return call.tables.At(Master::Units, id).Text("element") != gacha.Text("element");
    };
    for (auto& [rarity, units] : pool) {
        // A rarity without a unit of the element stays whole. Emptied, it would make a draw of
        // that rarity fail.
        if (!std::ranges::all_of(units, isOfAnother))
            std::erase_if(units, isOfAnother);
    }
    return pool;
}

Rates RatesOf(const Row& gacha, bool isClover)
{
    // The place in the array is the rarity, so a clover draw always gives an SSR.
    if (isClover)
        return {0, 0, 0, 100, 0};
    const auto rate = [&](std::string_view column) { return std::atof(gacha.Text(column).c_str()); };
    // The lowest rarity has no column and is never drawn by chance.
    return {0, rate("r"), rate("sr"), rate("ssr"), rate("ur")};
}

// The units that an offer promises come last, where the reveal ends.
Rarity LeastRarity(const Offer& offer, int drawsLeft)
{
    // With 1 SSR and 2 SR promised in ten draws, the last is at least SSR and the two before it at
    // least SR. The other seven have no floor.
    if (drawsLeft <= offer.Int("ssr"))
        return Rarity::SSR;
    return drawsLeft <= offer.Int("ssr") + offer.Int("sr") ? Rarity::SR : Rarity::N;
}

// A duplicate in a draw teaches more than elsewhere. Orbs pay for what goes beyond the unit's maximum.
struct Lesson {
    int factor = 1, technic = 0, orbs = 0;
};

Lesson TeachBy(Call& call, const Receipt& duplicate)
{
    const int factor = call.Roll(OneInSoManyIsDoubled) == 0 ? 2 : 1;
    // Give has taught part of it already, so only the difference is added. If it gave 1 and the
    // lesson is doubled, 5 * 2 - 1 = 9 points remain; when the unit has room for 6 of them, the
    // other 3 become orbs.
    const int points = TechnicOfADuplicate * factor - duplicate.addedTechnic;
    const int added = AddTechnic(call, duplicate.goods.id, points);
    return {factor, duplicate.addedTechnic + added, points - added};
}

// Adds to `items` what a duplicate brought.
Value DrawUnit(const Offer& offer, Pool& pool, const Rates& rates, Rarity least, std::map<int, int>& items)
{
    Call& call = offer.call;
    // The rates act as weights, so they needn't add up to 100.
    const int drawn = std::discrete_distribution(rates.begin(), rates.end())(call.random);
    // A promise only lifts a draw that fell short; a rarer one stays.
    const std::vector<int>& units = pool[std::max(static_cast<Rarity>(drawn), least)];
    // A rarity that no unit has gets an empty entry from the lookup above and ends here, before a
    // unit is picked.
    Require(!units.empty(), "no unit has the drawn rarity", ErrorCode::MasterData);

    const int id = units[call.Roll(units.size())];
    const Receipt receipt = Give(call, {Kind::Unit, id}).front();
    auto& history = call.player.purchases.draws;
    // The latest comes first, so cutting the list to its length drops the oldest.
    history.insert(history.begin(), {id, offer.id, call.now});
    history.resize(std::min(history.size(), HistoryLength));

    const Lesson lesson = receipt.isNew ? Lesson() : TeachBy(call, receipt);
    if (lesson.orbs > 0) {
        Give(call, {Kind::Item, LimitBreakOrbFor(call, id), lesson.orbs});
        items[LimitBreakOrbFor(call, id)] += lesson.orbs;
    }
    if (receipt.medals > 0)
        items[call.tables.ItemWith("MEDAL", "unit")] += receipt.medals;
    // Looked up after Give and TeachBy, so the reply has the limit and technic that the duplicate
    // led to.
    const Unit& unit = call.player.units[id];
    return List(id, id, unit.limit, unit.technic, receipt.isNew, receipt.addedLimit, lesson.technic, receipt.medals,
        lesson.orbs, unit.obtained, static_cast<double>(lesson.factor));
}

// The client books a draw's items only from here, also those that the duplicates brought.
Value GiveBonuses(const Offer& offer, std::map<int, int> items)
{
    Call& call = offer.call;
    Value diamonds = List();
    // Clovers join the items of the duplicates, in a map that is this function's own copy.
    if (const int clovers = offer.Int("add_clover"); clovers > 0) {
        Give(call, {Kind::Item, Clover, clovers});
        items[Clover] += clovers;
    }
    if (const int prize = offer.Int("prize"); prize > 0) {
        Give(call, {Kind::Diamond, 0, prize});
        diamonds.Add(List(call.player.freeDiamonds, prize, false));
    }
    // Gives the stock after the draw and what was added, so everything has to be given before this
    // runs.
    const auto record = [&](const auto& stack) {
        return List(stack.first, Count(call.player, Kind::Item, stack.first), stack.second, false);
    };
    return List("", List(), List(), List(), ListOf(items, record), List(), diamonds);
}

Value Execute(Call& call)
{
    // A negative number becomes a huge one here and fails the check below as well.
    const size_t type = call.request[1].Int();
    Require(type < std::size(Ways), "there is no such draw type");
    const auto [isMultiple, payment] = Ways[type];
    const Offer offer{call, call.request[0].Int(), isMultiple};
    // Open also means that the offer has a price for this payment, which the next line relies on.
    Require(IsOnOffer(call, offer.id, offer.row) && offer.StatusOf(payment) == Status::Open, "this draw is not open");

    const Goods price = *offer.Price(payment);
    const bool paidOnly = payment == Payment::PaidDiamonds;
    Require(paidOnly ? PayDiamonds(call.player, price.count, true) : Pay(call.player, {price}), "it cannot be paid");
    // Both counts are raised before the reply is built, so its statuses show what is left after
    // this draw, and the next step of a series.
    ++offer.Counts()[offer.id];
    if (auto* daily = offer.DailyCounts(payment))
        (*daily)[offer.id].Add(EndOfDay(call.now), 1);

    const Rates rates = RatesOf(offer.row, payment == Payment::Clover);
    // One pool serves all the draws. Units aren't taken out, so the same one can come twice.
    Pool pool = UnitsByRarity(call, offer.row);
    Value units = List();
    std::map<int, int> items;
    // Counts down because LeastRarity goes by the draws that are left, this one included.
    for (int left = offer.Int("drop"); left > 0; --left)
        units.Add(DrawUnit(offer, pool, rates, LeastRarity(offer, left), items));

    const Value bonuses = GiveBonuses(offer, items);
    // Comes after the draws and bonuses, so the diamonds and tickets in it are the final ones.
    Value reply = GetStatus(call);
    reply.Add(units);
    reply.Add(bonuses);
    return reply;
}

Value GetRates(Call& call)
{
    const Row& gacha = call.tables.At(Master::Gachas, call.request[0].Int());
    const Rates rates = RatesOf(gacha, call.request[1].Bool());
    Value groups = List();
    for (const auto& [rarity, units] : UnitsByRarity(call, gacha)) {
        // The units of a rarity share its rate evenly: 3 percent among 12 units is 0.25 each. The
        // rarities that an offer promises aren't counted in.
        const double each = rates.at(static_cast<size_t>(rarity)) / units.size();
        if (each > 0)
            groups.Add(ListOf(units, [each](int id) { return List(id, each); }));
    }
    return List(ListOf(rates), groups);
}

Value GetHistory(Call& call)
{
    Value draws = List();
    for (const auto& [unitId, gachaId, time] : call.player.purchases.draws) {
        // A draw whose unit or gacha has left the tables is passed over, but stays in the player's
        // history.
        if (call.tables.Has(Master::Units, unitId) && call.tables.Has(Master::Gachas, gachaId))
            draws.Add(List(unitId, call.tables.At(Master::Gachas, gachaId).Text("name"), time));
    }
    return draws;
}

} // namespace

// Goes by `gacha_id`, so the next step of a series that was seen isn't new.
bool HasNewGacha(Call& call)
{
    return std::ranges::any_of(call.tables.Rows(Master::Gachas), [&](const auto& row) {
        const auto& [id, gacha] = row;
        return IsOnOffer(call, id, gacha) && !call.player.preferences.seenGachas.contains(gacha.Int("gacha_id"));
    });
}

const Subject gachaRules({
    {"/lottery/status", GetStatus},
    {"/lottery/execute", Execute},
    {"/lottery/rate", GetRates},
    {"/lottery/history", GetHistory},
});

} // namespace server
