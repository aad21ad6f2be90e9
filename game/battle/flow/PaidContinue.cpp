/*
 * Keeps the player's diamond total in a reserve integer of the save, writing the file only on a
 * change; IsOwed compares the current total with it, and the 0 from Settle ends the debt.
 */
#include "game/battle/flow/PaidContinue.h"

#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"

namespace game::PaidContinue {
namespace {

constexpr auto INDEX = Save::ReserveIntIndex::DiamondsBeforeContinue;

int Diamonds()
{
    return Share::Get().param.userInfo.TotalDiamond();
}

void Write(int diamonds)
{
    if (Share::Get().save.GetReserveInt(INDEX) == diamonds)
        return;
    Share::Get().save.SetReserveInt(INDEX, diamonds);
    Share::Get().FileSave();
}

} // namespace

void Note()
{
    Write(Diamonds());
}

bool IsOwed()
{
    return Diamonds() < Share::Get().save.GetReserveInt(INDEX);
}

void Settle()
{
    Write(0);
}

} // namespace game::PaidContinue
