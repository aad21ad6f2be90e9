/*
 * Switches one place between an icon and the blank. Both Draw methods go through Prepare, which
 * notes the pool and the id, shows the right root and asks the pool for an icon only if the id
 * isn't 0.
 */
#include "game/party/windows/PartySlot.h"

#include "game/ui/icons/CharaIcon.h"

namespace game {

REGISTER(PartySlot)

void PartySlot::Draw(MainPoolManager& pool, const UnitIconParam& unit)
{
    if (CharaIcon* shown = Prepare(pool, unit.masterId)) {
        shown->UpdateIcon(unit);
        shown->ChangeShowUpUI(showsLevel);
    }
}

void PartySlot::Draw(MainPoolManager& pool, const SummonIconParam& summon)
{
    if (CharaIcon* shown = Prepare(pool, summon.masterId))
        shown->UpdateIcon(summon);
}

void PartySlot::DrawBlank()
{
    masterId = 0;
    Show(blank);
    Hide(iconRoot);
}

CharaIcon* PartySlot::Icon() const
{
    // `icon` may still refer to an earlier icon after the slot went blank, so the id decides.
    return masterId != 0 ? icon.Get() : nullptr;
}

CharaIcon* PartySlot::Prepare(MainPoolManager& from, int shownId)
{
    masterId = shownId;
    pool = &from;
    SetActive(blank, masterId == 0);
    SetActive(iconRoot, masterId != 0);
    return masterId != 0 ? &from.Keep(icon, *iconRoot) : nullptr;
}

void PartySlot::OnDestroy()
{
    // A slot that was never drawn has no pool, and nothing to give back.
    if (pool && iconRoot)
        pool->ReleaseFrom(*iconRoot);
}

} // namespace game
