// A continue is paid for before the party stands, and the game may end in between. So it notes how many diamonds the
// player has before it asks: if the next login shows fewer, the resumed party stands without paying again.
#pragma once

namespace game::PaidContinue {

void Note(); // before the server is asked
bool IsOwed(); // in a battle that is resumed
void Settle(); // the party stands again, or has been refused

} // namespace game::PaidContinue
