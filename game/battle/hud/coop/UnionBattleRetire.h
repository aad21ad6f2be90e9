// What stands before a member of a union battle whose party has fallen: a panel to cheer, continue or retire from
// while the others fight on, a guest's wait for the host's decision, and the notices that end such a battle.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Text;
}

namespace game {

class BattleContinueWindow;
class BattleWindow;
class ButtonEx;
class UnionBattleCheer;

class UnionBattleRetire : public HudPart {
public:
    enum class Notice { None, HostRetire, TimeUp, Failure, NoContinue, WaitHost, ContinueTimeUp };

    void OpenUnionBattleRetireWindow();
    void ResetUnionBattleRetireWindow(); // hides the panel and the notices
    void Dismiss(); // the same, and a guest no longer waits
    void UnionDefaultObjHide(); // only the panel
    void ShowNotice(Notice which);
    void WaitHostReOpen();
    void UnionHostContinue(); // the server has told of a continue; only while `isHostWait`
    bool IsEndTold() const { return notice != Notice::None && notice != Notice::WaitHost; }
    void OnClickStampButton();
    void OnClickHostRetireOkButton();
    void OnClickContinueButton(); // pays at once, without the offer
    void OnClickAnytimeContinueWindowButton();
    void OnClickCancelButton(); // asks whether to retire, unless a continue is under way

    Ref<UnionBattleCheer> cheer;
    Notice notice = Notice::None;
    bool isHostWait = false; // a guest waits for the host's decision
    bool isRetireButton = false;

private:
    void OnUpdate() override;
    BattleContinueWindow& ContinueWindow() const;
    void SetHostWait(bool waits);
    std::string TextOf(Notice which) const;
    void OnClickContinueWindowButton();
    void OnClickGiveUpButton();

    Ref<BattleWindow> obj, noticeWindow, WaitHostSelectWindow;
    Ref<ButtonEx> continueButton;
    Ref<Text> noticeText, numberText;

    DESCRIBE(UnionBattleRetire, (HudPart), cheer, obj, noticeWindow, WaitHostSelectWindow, continueButton, noticeText,
        numberText, OnClickContinueWindowButton, OnClickGiveUpButton, OnClickHostRetireOkButton)
};

} // namespace game
