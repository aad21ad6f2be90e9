// The six units of a party that is only looked at. Drawing them also sums them up.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/model/Party.h"
#include "game/party/windows/PartyTotals.h"

namespace game {

class MainPoolManager;
class PartySlot;
struct OtherUnitInfo;
struct UnitIconParam;

class PartyWindowUnit : public Component {
public:
    using UnitEvent = Event<int /*masterId*/, int /*arrayIndex*/>;

    // A slot is empty if it names a unit that the player doesn't have, or lies beyond the list.
    PartyTotals SetMyParty(MainPoolManager& pool, const Party::Slots& ids);
    PartyTotals SetLabyrinthParty(MainPoolManager& pool, std::span<const int> masterIds);
    PartyTotals SetOtherParty(MainPoolManager& pool, std::span<const OtherUnitInfo> units);

    UnitEvent clickEvent, pressEvent; // of filled slots only

private:
    void Draw(MainPoolManager& pool, int index, const UnitIconParam& unit, PartyTotals& totals);
    void OnClickUnit(int index) { Tell(clickEvent, index); }
    void OnPressUnit(int index) { Tell(pressEvent, index); }
    void Tell(const UnitEvent& event, int index) const;

    std::vector<Ref<PartySlot>> memberLayouts;

    DESCRIBE(PartyWindowUnit, (Component), memberLayouts, OnClickUnit, OnPressUnit)
};

} // namespace game
