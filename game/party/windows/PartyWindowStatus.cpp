/*
 * Writes a party's three totals as plain numbers and picks the rank icon from the power alone; the
 * PartyTotals overload unpacks its argument and leaves the power shown.
 */
#include "game/party/windows/PartyWindowStatus.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/AtlasAccessor.h"
#include "game/party/windows/PartyTotals.h"

namespace game {

REGISTER(PartyWindowStatus)

void PartyWindowStatus::Set(int power, int hp, int atk, bool isDrawPower)
{
    SetActive(this->power->Host().Parent(), isDrawPower);
    this->power->text = std::to_string(power);
    this->hp->text = std::to_string(hp);
    this->atk->text = std::to_string(atk);
    partyRankIcon->sprite = accessor->GetBattlePowerRankIcon(int64_t{power});
    // A power that earns no icon switches the image off, because an Image without a sprite would
    // otherwise draw a blank box.
    partyRankIcon->SetEnabled(partyRankIcon->sprite != nullptr);
}

void PartyWindowStatus::Set(const PartyTotals& totals)
{
    Set(totals.Power(), totals.hp, totals.attack);
}

} // namespace game
