// A raid's exchange with the server, which owns the boss's HP and says when the raid is over. One poll is under way at
// a time; a line that is down never ends the battle.
//
// In a raid and in a labyrinth it is also the clock of the boss's special action, whose state is kept in the
// battle's record and survives a restart.
#pragma once

#include "game/battle/hud/HudPart.h"
#include "game/net/messages/coop/RaidBattleMessages.h"

namespace game {

class BattleUnionAction;

class BattleCoRaid : public HudPart {
public:
    using RaidState = ReceiveRaidBattleUpdate::RaidState;
    using Component::Run;

    static constexpr int RETRY_COUNT = 10;

    void Clear();
    Task CoStart(); // which raid it is: a new one's comes from the hand-over, a resumed one's from the record
    void Setup(); // when the boss stands
    bool IsSetUpOk() const { return _bossCharaObj.Get() != nullptr; }

    void Run(); // begins to poll
    void Stop(); // and pauses the game
    void RestartStop();

    RaidState raidState = RaidState::Battle;
    int entryCount = 0, entryMax = 0;
    float RemainTime = 0;
    std::string questTitle;
    int allCoolSecondTime = 0, friendCoolSecondTime = 0; // until relief may be asked for again
    bool isCoWin = false; // the boss has been beaten
    bool connectWait0 = false; // the next exchange is wanted at once

private:
    Task CoUpdate();
    Task CoPoll();
    void RecvUpdate(const ReceiveRaidBattleUpdate& reply);
    void ShowBossHp(int64_t hp);
    Task CoWin();
    void Lose();

    void OnUpdate() override;
    void SpecialAction();
    void Warn(bool isBossHeld);
    BattleUnionAction& Action() const;

    Ref<BattleCharaObj> _bossCharaObj;
    TaskHandle polling;
    float _intervalTime = 1;
    bool isRunning = false, isStartHpCheck = false;

    DESCRIBE(BattleCoRaid, (HudPart))
};

} // namespace game
