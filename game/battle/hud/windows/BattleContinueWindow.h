// Offers to revive the party for diamonds, and holds the other windows of a lost battle. A quest or raid restarts with
// the server's reply; a union battle only when the exchange reports the continue to every member, and its host has a
// minute to decide. A labyrinth battle has no continue.
#pragma once

#include "game/battle/hud/coop/UnionBattleRetire.h"

namespace engine {
class Text;
}

namespace game {

class BattleDefeated;
class BattleWindow;
class ButtonEx;
class ContinueOffer;
class DiamondConfirmWindow;
class GiveUpWindow;
class PostingConfirmWindow;
class RaidBattleContinue;

class BattleContinueWindow : public HudPart {
public:
    static constexpr float CONTINUE_SECONDS = 60;
    static constexpr int UNLIMITED = -1;

    void OpenContinueWindow();
    void OpenUnionContinueWindow();
    void AnyTimeContinueWindowActive(bool isFromMenu);
    void CloseAnyTimeOffer();
    void CloseDiamondShop();
    bool IsAnyTimeOfferShown() const;
    void LabyrinthRetire(bool isTimeUp);
    void EndWindow(bool isExit); // with `isExit` the battle restarts
    void OnClickContinueButton() { OnClickContinue(false); }
    void GetDiamondcount();
    void SetButtonsUsable(bool usable);

    bool IsShow() const;
    void BackDropActive();
    void BackDropNotActive();
    void HidePanels(); // the offer and its banners; the backdrop stays

    void UnionAnnihilation();
    void UnionBattleContinue();
    void UnionContinueGuest();
    void UnionAllRetireHost();
    void UnionAllRetire();
    void ShowUnionNotice(UnionBattleRetire::Notice notice);
    // The count-down to the end of the host's decision.
    bool WaitServerContinueTime() const;
    void CorrectContinueTime();
    std::string CountTimeCorrect() const;
    void UnionContinueTimeUp();
    void ShowWaitWindow(bool isShown);
    void WaitWindowHide() { ShowWaitWindow(false); }

    void RaidTimeUpOkButton();
    void RaidVictoryOkButton() { RaidTimeUpOkButton(); }
    void RaidVictory();

    Ref<GiveUpWindow> giveUpWindow;
    Ref<PostingConfirmWindow> postingConfirmWindow;
    Ref<UnionBattleRetire> UnionBattleRetireWindow;
    Ref<RaidBattleContinue> RaidBattleRetireWindow;

    bool isContinue = false; // a request is under way
    bool isRetire = false; // the player has given up
    bool isHostRetireWait = false; // the host's count-down runs

private:
    void OnUpdate() override;
    void ShowContinueWindow();
    int ContinuesLeft() const;
    BattleDefeated& Defeated() const;
    void CoEndWindow(bool isExit);
    void OnClickContinue(bool isAnyTimeContinue);
    void OnClickAnyTimeContinueButton() { OnClickContinue(true); }
    void OnClickAnyTimeCancelButton();
    void OnClickGiveUpButton();
    void OnClickDiamondPurchaseButton();
    void LabyrinthRetireOkButton();
    void OfferPurchase();

    Task CoQuestContinue();
    Task CoUnionContinue(bool isAnyTimeContinue);
    Task CoRaidContinue();
    void ReceiveDiamond(int payDiamond, int freeDiamond);
    void Revive();
    void OnContinued(bool isExit);
    void OnAlreadyWon();

    void AwaitServerCountDown();
    void CountDown();

    Ref<BattleWindow> obj, questNoContinueWindow, anyTimeContinueWindow, LabyrinthWindow;
    Ref<Object> backdrop, annihilation, diamondBanner, WaitWindow, treasures, cautionUnionText0, countdown;
    Ref<ContinueOffer> offer, anyTimeOffer;
    Ref<Text> topRightDiamondText, numberText, LabyrinthText;
    Ref<ButtonEx> ContinueButton, anyTimeContinueButton;
    Ref<DiamondConfirmWindow> diamondConfirmWindow;

    bool isFromMenuWindow = false;

    DESCRIBE(BattleContinueWindow, (HudPart), giveUpWindow, postingConfirmWindow, UnionBattleRetireWindow,
        RaidBattleRetireWindow, obj, questNoContinueWindow, anyTimeContinueWindow, LabyrinthWindow, backdrop,
        annihilation, diamondBanner, WaitWindow, treasures, cautionUnionText0, countdown, offer, anyTimeOffer,
        topRightDiamondText, numberText, LabyrinthText, ContinueButton, anyTimeContinueButton, diamondConfirmWindow,
        OnClickContinueButton, OnClickAnyTimeContinueButton, OnClickAnyTimeCancelButton, OnClickGiveUpButton,
        OnClickDiamondPurchaseButton, LabyrinthRetireOkButton, RaidTimeUpOkButton, RaidVictoryOkButton)
};

} // namespace game
