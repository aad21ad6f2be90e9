/*
 * Shows the player's own stamp and those of other members in balloons, and runs the picker that
 * sends one. A choice in the picker starts `CoDrawStamp`, which waits out the interval, shows the
 * player's balloon and leaves the id in `BattleCoUnion::stampId` for the next report. Stamps from
 * other members come in through `OtherUserStamp`. The button, the backdrop and the deck's touch
 * pause follow the flags and the picker's state in `OnUpdate`, which does nothing until
 * `InitStamp` has been called in a union battle.
 */
#include "game/battle/hud/coop/BattleStamp.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/social/stamps/Stamp.h"
#include "game/social/stamps/StampWindow.h"

namespace game {

REGISTER(BattleStampBallon)
REGISTER(BattleStamp)

void BattleStampBallon::SetStamp(const std::string& name, int stampId)
{
    // Stops a show that is still in progress, or its end would hide the new stamp's balloon early.
    Clear();
    nameText->text = name.empty() ? "名前のない8文字" : name;
    Stamp(stampId).ShowOn(*imageStamp);
    showing = Run(CoShow());
}

Task BattleStampBallon::CoShow()
{
    co_await CoAwaitPictures(Host(), 0.5);
    Show(body);
    co_await body->CoPlay("Pop");
    Hide(body);
}

void BattleStampBallon::Clear()
{
    showing.Stop();
    Hide(body);
}

bool BattleStampBallon::IsUp() const
{
    return showing.IsRunning();
}

void BattleStamp::InitStamp()
{
    isInitStamp = IsUnion();
    ButtonShowHide(false);
}

void BattleStamp::Restart()
{
    StampWindowHide(true);
    stampBallon->Clear();
    drawWait = 0;
}

void BattleStamp::ButtonShowHide(bool isShown)
{
    // Only a wish: `OnUpdate` also wants `isAvailable` and no balloon of the player's own before
    // it shows the button.
    isButtonWanted = isShown;
    StampWindowShowHide(isShown);
}

void BattleStamp::StampWindowHide(bool isShown)
{
    isAvailable = isShown;
    balloons->At<Group>().alpha = isShown ? 1 : 0;
    // False in both cases, so the picker closes even when the button and the balloons come back.
    StampWindowShowHide(false);
}

void BattleStamp::StampWindowShowHide(bool isShown)
{
    if (!isShown && IsWindowShown() && stampWindow->GetState() != StampWindow::State::CLOSE)
        stampWindow->Close();
}

bool BattleStamp::IsWindowShown() const
{
    return stampWindow->GetState() != StampWindow::State::HIDE;
}

void BattleStamp::OnUpdate()
{
    if (!isInitStamp)
        return;
    drawWait = std::max(drawWait - Clock::Delta(), 0.0f);
    SetActive(buttonEx, isButtonWanted && isAvailable && !stampBallon->IsUp());
    // Acts only when the picker appears or goes, so the deck's touch pause isn't rewritten on
    // every frame.
    if (backdrop->IsActive() != IsWindowShown()) {
        SetActive(backdrop, IsWindowShown());
        Fight().footer->unitDeck.touchObj->pause = IsWindowShown();
    }
}

void BattleStamp::OnButton()
{
    if (IsWindowShown())
        return OnClickOther();
    Fight().defeated->battleContinueWindow->UnionBattleRetireWindow->OnClickStampButton();
    stampWindow->Init(Guard(this, [this](int stampId) { waiting = Run(CoDrawStamp(stampId)); }),
        Guard(this, [this] { BackToDefeat(); }));
    stampWindow->RegisterCloseFlagEvent([this] { return waiting.IsRunning(); });
    stampWindow->Open();
}

void BattleStamp::OnClickOther()
{
    stampWindow->OnClickClose();
}

Task BattleStamp::CoDrawStamp(int stampId)
{
    // `OnUpdate` counts this down. A stamp chosen 2 seconds after the last one waits 3 more.
    co_await While([&] { return drawWait > 0; });
    drawWait = INTERVAL;
    if (IsWindowShown())
        OnClickOther();
    stampBallon->SetStamp(Share::Get().param.userInfo.name, stampId);
    Fight().coUnion->stampId = stampId;
    Share::Get().param.stamp.AddRecentUseStamp(stampId);
}

void BattleStamp::BackToDefeat()
{
    if (const BattleDefeated& defeated = *Fight().defeated; defeated.isDefeated && defeated.isOpenContinue)
        defeated.battleContinueWindow->UnionBattleContinue();
}

bool BattleStamp::OtherUserStamp(int other, const std::string& name, int stampId)
{
    if (other >= std::ssize(OtherUsers) || Stamp(stampId).IsEmpty())
        return false;
    // Each slot lies 80 further right: x runs from -100 to 20 for `other` 0, and from -20 to 100
    // for 1.
    const float x = BattleUtils::RandomFloat(-20, 100) + 80 * static_cast<float>(other - 1);
    OtherUsers[other]->Host().SetLocalPosition({x, BattleUtils::RandomFloat(300, 600), 0});
    OtherUsers[other]->SetStamp(name, stampId);
    return true;
}

} // namespace game
