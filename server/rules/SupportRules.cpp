// The summons that the other players of the sample world offer for a battle.

#include "server/rules/Guilds.h"
#include "server/rules/SampleUser.h"

namespace server {
namespace {

constexpr int ElementCount = 7;

// Each player is named once. What they offer is listed under its element.
Value Offers(Call& call)
{
    const Value lenders = call.File("/shared/lenders");
    std::vector<Value> named;
    std::array<std::vector<Value>, ElementCount> offers;
    for (const Value& lender : lenders.Items()) {
        const SampleUser user = SampleUser::Find(call, lender[0].Long());
        named.push_back(List(user.id, user.name, user.rank, RelationTo(call, user.id.Long()), user.lastLogin));
        const auto offer = [&](const Value& summon, const Value& arousal) {
            const int element = call.tables.At(Master::Summons, summon.Int())
                                    .Enumerator("element", {"FIRE", "WATER", "EARTH", "WIND", "LIGHT", "DARK", "NONE"});
            offers.at(element).push_back(List(user.id, summon, arousal));
        };
        offer(user.summon, user.arousal);
        for (const Value& further : lender[1].Items())
            offer(further[0], further[1]);
    }
    std::vector<Value> byElement;
    for (const std::vector<Value>& list : offers)
        byElement.push_back(ListOf(list));
    return List(ListOf(named), ListOf(byElement));
}

} // namespace

const Subject supportRules({{"/support/list", Offers}});

} // namespace server
