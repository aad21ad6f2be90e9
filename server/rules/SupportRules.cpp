// The summons that the other players offer for a battle: those of the sample world, friends and guild mates.

#include "server/rules/Guilds.h"
#include "server/rules/Users.h"

namespace server {
namespace {

constexpr int ElementCount = 7;

// Each player is named once. What they offer is listed under its element.
struct Offers {
    Call& call;
    Users users{call};
    Value lenders = List();
    Value::Array summons = Value::Array(ElementCount, List());

    void Name(const User& user)
    {
        lenders.Add(List(user.id, user.name, user.rank, RelationTo(call, user.id), user.lastLogin));
    }

    void Add(int64_t lender, int summon, int arousal)
    {
        if (!call.tables.Has(Master::Summons, summon))
            return;
        const int element = call.tables.At(Master::Summons, summon)
                                .Enumerator("element", {"FIRE", "WATER", "EARTH", "WIND", "LIGHT", "DARK", "NONE"});
        summons.at(element).Add(List(lender, summon, arousal));
    }

    void AddSamplePlayers()
    {
        for (const Value all = call.File("/shared/lenders"); const Value& lender : all.Items()) {
            const User user = users.At(lender[0].Long());
            Name(user);
            Add(user.id, user.summon, user.arousal);
            for (const Value& further : lender[1].Items())
                Add(user.id, further[0].Int(), further[1].Int());
        }
    }

    void AddFriendsAndGuildMates()
    {
        for (const auto& [id, player] : call.commons.AllPlayers()) {
            if (RelationTo(call, id) == 0)
                continue;
            Name(users.At(id));
            for (const int summon : player.lentSummons) {
                if (player.summons.contains(summon)) // 0 is an empty slot
                    Add(id, summon, player.summons.at(summon).arousal);
            }
        }
    }
};

Value ListOffers(Call& call)
{
    Offers offers{call};
    offers.AddSamplePlayers();
    offers.AddFriendsAndGuildMates();
    return List(offers.lenders, offers.summons);
}

} // namespace

const Subject supportRules({{"/support/list", ListOffers}});

} // namespace server
