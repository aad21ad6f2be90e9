// The summons that the other players offer for a battle: those of the sample world, friends and guild mates.

#include "server/rules/Guilds.h"
#include "server/rules/Users.h"

namespace server {
namespace {

constexpr int ElementCount = 7;

// Each player is named once. What they offer is listed under its element.
Value Offers(Call& call)
{
    const Users users(call);
    std::vector<Value> named;
    std::array<std::vector<Value>, ElementCount> offers;
    const auto name = [&](const User& user) {
        named.push_back(List(user.id, user.name, user.rank, RelationTo(call, user.id), user.lastLogin));
    };
    const auto offer = [&](int64_t id, int summon, int arousal) {
        if (!call.tables.Has(Master::Summons, summon))
            return;
        const int element = call.tables.At(Master::Summons, summon)
                                .Enumerator("element", {"FIRE", "WATER", "EARTH", "WIND", "LIGHT", "DARK", "NONE"});
        offers.at(element).push_back(List(id, summon, arousal));
    };
    for (const Value lenders = call.File("/shared/lenders"); const Value& lender : lenders.Items()) {
        const User user = users.At(lender[0].Long());
        name(user);
        offer(user.id, user.summon, user.arousal);
        for (const Value& further : lender[1].Items())
            offer(user.id, further[0].Int(), further[1].Int());
    }
    for (const auto& [id, player] : call.commons.AllPlayers()) {
        if (RelationTo(call, id) == 0)
            continue;
        name(users.At(id));
        for (const int summon : player.lentSummons) {
            if (player.summons.contains(summon)) // 0 is an empty slot
                offer(id, summon, player.summons.at(summon).arousal);
        }
    }
    std::vector<Value> byElement;
    for (const std::vector<Value>& list : offers)
        byElement.push_back(ListOf(list));
    return List(ListOf(named), ListOf(byElement));
}

} // namespace

const Subject supportRules({{"/support/list", Offers}});

} // namespace server
