// A raid's exchange with the server. So far it only holds what the rest of the battle reads and writes.
#pragma once

#include "engine/scene/Component.h"
#include "game/net/messages/coop/RaidBattleMessages.h"

namespace game {

class BattleCoRaid : public Component {
public:
    using RaidState = ReceiveRaidBattleUpdate::RaidState;
    using Component::Run;

    void Clear() {}
    Task CoStart();
    void Setup() { isSetUpOk = true; }
    void Run() {}
    void Stop() {}
    void RestartStop() {}
    bool IsSetUpOk() const { return isSetUpOk; }

    RaidState raidState = RaidState::Battle;
    float RemainTime = 0;
    std::string questTitle;
    int allCoolSecondTime = 0, friendCoolSecondTime = 0; // until relief may be asked for again
    bool isCoWin = false; // others have won it
    bool connectWait0 = false; // the next exchange is wanted at once

private:
    bool isSetUpOk = false;

    DESCRIBE(BattleCoRaid, (Component))
};

} // namespace game
