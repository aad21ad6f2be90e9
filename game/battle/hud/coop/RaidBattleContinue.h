// The windows that end a raid: after a defeat the choice to continue or to leave, and the notices of a boss that has
// fled or has been beaten. A won raid ends with the battle's own celebration, so nothing opens the last.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class BattleContinueWindow;
class BattleWindow;
class ContinueOffer;

class RaidBattleContinue : public HudPart {
public:
    void OpenRaidBattleRetireWindow();
    void ResetRaidBattleRetireWindow(); // closes all at once
    void RaidTimeUp();
    void RaidVictory();

    void ResultScene(); // leaves the battle; only the first call counts
    void OnClickRaidRetireOkButton();

private:
    BattleContinueWindow& ContinueWindow() const;
    void Announce(BattleWindow& window, Text& message, const char* news);
    void OnClickContinueButton();
    void OnClickGiveUpButton();

    Ref<BattleWindow> AnnihilationWindow, TimeUpWindow, VictoryWindow;
    Ref<ContinueOffer> offer;
    Ref<Text> RaidCautionText, TimeUpText, VictoryText;

    DESCRIBE(RaidBattleContinue, (HudPart), AnnihilationWindow, TimeUpWindow, VictoryWindow, offer, RaidCautionText,
        TimeUpText, VictoryText, ResultScene, OnClickContinueButton, OnClickGiveUpButton)
};

} // namespace game
