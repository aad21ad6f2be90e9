// How strong a party is, as profiles, lists, rankings and rooms tell it.
#pragma once

#include "server/rules/Call.h"

namespace server {

struct Strength {
    int hp = 0, attack = 0;

    int Power() const { return hp + attack; }
};

// Of the player's first party. Left out is what only the client works out: trees, accessories, a weapon's own growth
// and abilities. The players whom the server plays have none of these, so it agrees with the client about them.
Strength StrengthOf(const Call& call, Player& player);

// What such a player brings along: the partner and five more, each with its own weapon and the experience of a
// companion on all of the player's ways.
Player SamplePlayer(const Call& call, int rank, int partner);

} // namespace server
