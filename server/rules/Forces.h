// How strong a party is, as profiles, lists, rankings and rooms tell it.
#pragma once

#include "server/rules/Call.h"

namespace server {

struct Strength {
    int hp = 0, attack = 0;

    int Power() const { return hp + attack; }
};

// Of the player's first party, with all that its units wear and have learned: the figure that the client works out too.
Strength StrengthOf(const Call& call, Player& player);

// What a player whom the server plays brings along: the partner and five more, each with its own weapon and the
// experience of a companion on all of the player's ways.
Player SamplePlayer(const Call& call, int rank, int partner);

} // namespace server
