// An event's box of prizes. Each player has their own, and what is drawn goes into the present box.

#include "server/rules/Deeds.h"
#include "server/rules/Events.h"
#include "server/rules/Stock.h"

#include <algorithm>

namespace server {
namespace {

// Runs a prize box as a draw without replacement. The tables give the full stock, the player's
// event record counts what was drawn, and what is left is worked out anew from the two each time.
// A request first passes the check of the event's phase, is then joined with its box and record,
// and ends in a listing, a draw or a reset. The lookup of an event's currency at the end serves
// boxes and exchanges alike.
constexpr Table PointEvents{"EventListData", "event_id", "point_type"};
constexpr Table Boxes{"EventListData", "id", "gacha_price"};
constexpr Table Prizes{"EventListData", "id", "point_lottery_id"};

enum class Response { Success, Failed, NotStock, NotCurrency };

const Row* FindPointEvent(Call& call, int eventId)
{
    const auto& events = call.tables.Rows(PointEvents);
    const auto event = events.find(eventId);
    return event == events.end() ? nullptr : &event->second;
}

bool HasBox(const Row& pointEvent)
{
    return pointEvent.Text("point_type") == "GACHA";
}

// Null for an event without a box gacha.
const Row* FindBox(Call& call, int eventId)
{
    const Row* event = FindPointEvent(call, eventId);
    return event && HasBox(*event) ? &call.tables.At(Boxes, event->Int("target_id")) : nullptr;
}

struct Box {
    Call& call;
    const Row& row;
    // A reference, so that answers which take a const Box can still change the player's record.
    EventRecord& record;

    // What is left, by line-up row.
    std::map<int, int> Stock() const
    {
        std::map<int, int> stock;
        for (const auto& [id, prize] : call.tables.Rows(Prizes)) {
            // Asks contains first, because drawn[id] alone would add an entry of 0, and CanReset
            // takes an entry for the key prize as proof that it was drawn. The floor of 0 covers a
            // stock that is lower than what has been drawn.
            if (prize.Int("point_lottery_id") == row.Int("id"))
                stock[id] = std::max(prize.Int("stock") - (record.drawn.contains(id) ? record.drawn[id] : 0), 0);
        }
        return stock;
    }

    // A line-up row for each prize that is left.
    std::vector<int> Lots() const
    {
        std::vector<int> lots;
        // A prize with 2 left and one with 1 left give three lots, such as 7, 7, 9, so each single
        // prize has the same chance.
        for (const auto& [id, left] : Stock())
            lots.insert(lots.end(), left, id);
        return lots;
    }

    bool CanReset() const
    {
        // Up to the box numbered reset_id_reset_max, drawing the key prize is enough. Later boxes
        // have to be emptied. With a maximum of 3, box 3 can be reset once the key prize is out,
        // box 4 only when no lot is left.
        const bool hasKeyPrize =
            record.boxNumber <= row.Int("reset_id_reset_max") && record.drawn.contains(row.Int("reset_id"));
        return row.Int("can_reset") != 0 && (hasKeyPrize || Lots().empty());
    }

    Value State() const { return List(record.boxNumber, CanReset()); }
    Value Lineup() const
    {
        return ListOf(Stock(), [](const auto& prize) { return List(prize.first, prize.second); });
    }
};

// Makes a rule of what a box answers while its event lasts.
template <Value (*Answer)(Call&, Phase, const Box&)>
Value WithBox(Call& call)
{
    const int eventId = call.request[0].Int();
    const Phase phase = PhaseOf(call, eventId);
    if (phase == Phase::End)
        return List(phase);
    const Row* row = FindBox(call, eventId);
    Require(row != nullptr, "the event has no box");
    // Indexing creates the player's record for the event if there is none yet.
    return Answer(call, phase, {call, *row, call.player.ventures.events[eventId]});
}

Value ListPrizes(Call&, Phase phase, const Box& box)
{
    return List(phase, box.State(), box.Lineup());
}

Value DrawPrizes(Call& call, Phase phase, const Box& box)
{
    const int count = Amount(call.request[1]);
    std::vector<int> lots = box.Lots();
    // Comes before the payment, so that asking for more than is left costs nothing.
    if (count > std::ssize(lots))
        return List(phase, Response::NotStock);
    if (!Pay(call.player, {{Kind::Item, box.row.Int("currency_id"), count * box.row.Int("gacha_price")}}))
        return List(phase, Response::NotCurrency);

    std::ranges::shuffle(lots, call.random);
    lots.resize(count);
    // The first `count` lots of the shuffled list are the draw. The set visits each prize once:
    // for 7, 9, 7 and 5 pieces a prize, prize 7 goes out as one present of 10 and prize 9 as one
    // of 5.
    for (const int id : std::set(lots.begin(), lots.end())) {
        const Row& prize = call.tables.At(Prizes, id);
        const auto times = static_cast<int>(std::ranges::count(lots, id));
        box.record.drawn[id] += times;
        SendPresent(call, {prize.KindAt("product_type"), prize.Int("product_mid"), prize.Int("product_num") * times},
            box.row.Text("title") + "の景品", Present::Source::Operator);
    }
    // Lots are counted afresh from the record just updated; the local list holds only what was
    // drawn.
    if (box.Lots().empty())
        CountDeed(call, "emptied boxes");
    return List(phase, Response::Success, box.CanReset(), ListOf(lots, [](int id) { return List(id); }));
}

Value Reset(Call&, Phase phase, const Box& box)
{
    // Kept for the reply, because clearing the record changes what CanReset answers.
    const bool canReset = box.CanReset();
    if (canReset) {
        ++box.record.boxNumber;
        box.record.drawn.clear();
    }
    return List(phase, canReset ? Response::Success : Response::Failed, box.State(), box.Lineup());
}

const Subject boxRules({
    {"/event_point/boxList", WithBox<ListPrizes>},
    {"/event_point/boxExecute", WithBox<DrawPrizes>},
    {"/event_point/boxReset", WithBox<Reset>},
});

} // namespace

// An event's target_id names a box or an exchange, depending on its point type, and the currency
// is read from whichever it is. EarnEventPoints takes the 0 as a sign that there is nothing to
// earn.
int EventCurrency(Call& call, int eventId)
{
    const Row* event = FindPointEvent(call, eventId);
    if (!event)
        return 0;
    const auto& takers = call.tables.Rows(HasBox(*event) ? Boxes : Master::Exchanges);
    const auto taker = takers.find(event->Int("target_id"));
    return taker == takers.end() ? 0 : taker->second.Int("currency_id");
}

} // namespace server
