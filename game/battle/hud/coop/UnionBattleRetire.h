// What stands before a member of a union battle whose party has fallen, and the notices that end such a battle.
// So far each of them just leaves the battle.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace game {

class UnionBattleRetire : public HudPart {
public:
    enum class Notice { None, HostRetire, TimeUp, Failure, NoContinue, WaitHost, ContinueTimeUp };

    void OpenUnionBattleRetireWindow();
    void ResetUnionBattleRetireWindow() { notice = Notice::None; }
    void ShowNotice(Notice which);
    void UnionDefaultObjHide() {} // the main panel and the cheer button
    void WaitHostReOpen() {}
    void InitCheer() {}
    void ResumeCheer() {}
    void OnClickHostRetireOkButton();

    Notice notice = Notice::None;
    bool isHostWait = false; // a guest waits for the host's decision
    bool isRetireButton = false;

    DESCRIBE(UnionBattleRetire, (HudPart))
};

} // namespace game
