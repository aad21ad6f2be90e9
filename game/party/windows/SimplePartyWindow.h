// The current party in one line, for the screens of the rooms. Shared windows, which the screen hangs where it wants.
#pragma once

#include "game/party/windows/PartyPager.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class PartySlot;
class PartyWindowStatus;

class SimplePartyWindow : public PartyPager {
public:
    static constexpr SharedObject SHARED = SharedAs("SimplePartyWindow");

    void Init(MainManager& manager);
    void UpdateParty() { ShowCurrentParty(); }
    void SetActiveToggles(bool flag) { ChangeToggleFlag(flag); }
    int TotalPower() const { return power; } // of the units on show
    // Saves which party is the current one.
    void Release();

protected:
    void ShowCurrentParty() override;

private:
    std::vector<Ref<PartySlot>> nodes; // in the order of a party's slots
    Ref<PartyWindowStatus> status;
    int power = 0;

    DESCRIBE(SimplePartyWindow, (PartyPager), nodes, status)
};

// The same with the borrowed summon, a tap on which leads to the choice of another. For a player who is in a room.
class SimplePartyEditWindow : public SimplePartyWindow {
public:
    static constexpr SharedObject SHARED = SharedAs("SimplePartyEditWindow");

    void PartyInit(MainManager& manager) { Init(manager); }
    void PartyUpdate() { UpdateParty(); }
    void PartyExit() { Release(); }

private:
    void ShowCurrentParty() override;
    void OnClickSupport();

    Ref<PartySlot> support;
    Ref<Object> objSUpportImage;

    DESCRIBE(SimplePartyEditWindow, (SimplePartyWindow), support, objSUpportImage, OnClickSupport)
};

} // namespace game
