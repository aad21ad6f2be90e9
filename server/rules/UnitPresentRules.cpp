// The campaign that presents some of the units that a player picks, once, and diamonds for the first sharing of them.

#include "server/rules/Stock.h"

#include <algorithm>

namespace server {
namespace {

// Runs the campaign in three requests that share `presentedUnits`, kept for each event with the
// player's purchases. PullLottery fills it when it sends the prizes, IsLotteryPulled reads them
// back from it, and ReceiveShareDiamonds pays only if the event is in it.
constexpr Table Campaigns{"PresentCampaignConf", "event_id"};
constexpr Table Offers{"PresentCampaignData"};
constexpr int DiamondsForSharing = 50;

Value IsLotteryPulled(Call& call)
{
    const auto& presented = call.player.purchases.presentedUnits;
    const auto found = presented.find(call.request[0].Int());
    return found == presented.end() ? List(false, List()) : List(true, ListOf(found->second));
}

// Each once, and only those on offer.
std::vector<int> PickedUnits(Call& call, int event)
{
    std::vector<int> picked;
    // Goes through the offers and looks for each in the request, so a unit sent twice is not
    // counted twice.
    for (const auto& [id, offer] : call.tables.Rows(Offers)) {
        if (offer.Int("event_id") == event
            && std::ranges::count(call.request[1].Items(), Value(offer.Int("master_id"))))
            picked.push_back(offer.Int("master_id"));
    }
    return picked;
}

Value PullLottery(Call& call)
{
    const int event = call.request[0].Int();
    const Row& campaign = call.tables.At(Campaigns, event);
    auto& presented = call.player.purchases.presentedUnits;
    std::vector<int> units = PickedUnits(call, event);
    // The number must match exactly: with one pick missing or not on offer, nothing is drawn and
    // the player can try again.
    if (presented.contains(event) || std::ssize(units) != campaign.Int("selectable_count"))
        return List(0, List());

    std::ranges::shuffle(units, call.random);
    // Being stable, it keeps the shuffled order within both groups. With three prizes and two SSR
    // among the picks, both are won, and chance chooses the third.
    std::ranges::stable_partition( // the prizes are SSR as long as there are any
        units, [&](int id) { return call.tables.At(Master::Units, id).GetRarity() == Rarity::SSR; });
    // Only ever shortens the list; growing it would add units with id 0.
    units.resize(std::min<size_t>(units.size(), campaign.Int("struck_count")));
    for (const int id : units)
        SendPresent(call, {Kind::Unit, id}, "ユニットプレゼントキャンペーン", Present::Source::Operator);
    presented[event] = units;
    return List(1, ListOf(units));
}

Value ReceiveShareDiamonds(Call& call)
{
    const int event = call.request[0].Int();
    Purchases& made = call.player.purchases;
    // The order matters: the event is marked as shared only after its lottery was pulled, and
    // `second` is true only the first time.
    const bool isDue = made.presentedUnits.contains(event) && made.sharedCampaigns.insert(event).second;
    if (isDue)
        SendPresent(call, {Kind::Diamond, 0, DiamondsForSharing}, "シェアのお礼", Present::Source::Operator);
    return List(isDue);
}

} // namespace

const Subject unitPresentRules({
    {"/unit_present_campaign/isLotteryPulled", IsLotteryPulled},
    {"/unit_present_campaign/pullLottery", PullLottery},
    {"/unit_present_campaign/receiveShareDia", ReceiveShareDiamonds},
});

} // namespace server
