// The player's party and the borrowed summon on the last page before a battle. It borrows the two shared windows from
// `CoInit` until `Release`; a long press on anyone opens their details.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace game {

class MainManager;
class PartyWindow;
class SupportSummonWindow;

class DepartingParty : public Component {
public:
    Task CoInit(Ref<MainManager> manager);
    void Release();

    Ref<PartyWindow> partyWindow;

private:
    Task OnPressUnitButton(int64_t uniqueId);
    Task OnPressSummonButton(int masterId, int arousal, bool isOwn);
    Callback<> HoldSwipes();

    Ref<Object> partyWindowRoot, supportSummonRoot;
    Ref<MainManager> mainManager;
    Ref<SupportSummonWindow> supportSummonWindow;

    DESCRIBE(DepartingParty, (Component), partyWindowRoot, supportSummonRoot)
};

} // namespace game
