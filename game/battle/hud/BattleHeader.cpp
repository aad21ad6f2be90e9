/*
 * Drives the switches and the count-down at the top of the battle's interface. A touched switch
 * writes the player's setting into the save, stores the file and then updates the marks in the
 * status bar from that setting. Each frame of a union, raid or labyrinth battle takes the time
 * left down where it is kept, in the save record or in the co-op part, and passes it to the status
 * bar when the whole second changes.
 */
#include "game/battle/hud/BattleHeader.h"

#include "engine/base/Clock.h"
#include "engine/controls/Toggle.h"
#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/BattleStatusBar.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/staging/BattleBreakGauge.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"
#include "game/ui/gauges/GaugeGeneral.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(BattleHeader)

namespace {

constexpr float TOLERATED_DRIFT = 3;

// Returned by reference, so an assignment through it changes the save itself; FileSave must follow
// to store it.
Config& Chosen()
{
    return Share::Get().save.config;
}

// Works on the owner's own field, not on a copy, and stops at 0: with 0.01 s left and a frame of
// 0.02 s the result is 0, not -0.01. While held the value stays, but is still returned for
// display.
int RunDown(float& secondsLeft, bool isHeld = false)
{
    if (!isHeld)
        secondsLeft = std::max(secondsLeft - Clock::Delta(), 0.0f);
    return ToInt(secondsLeft);
}

} // namespace

void BattleHeader::SetToggle()
{
    if (BattleUtils::IsCoop())
        return SetToggleUnion();
    // Without Notify::No, setting the switch would be taken for a touch and would save the file
    // and play the sound.
    skillAutoToggle->SetOn(Chosen().skillAuto, Notify::No);
    speedUpToggle->SetOn(Chosen().speedUp, Notify::No);
    AutoButtonToggleAnim();
    SpeedUpButtonToggleAnim();
}

void BattleHeader::SetToggleUnion()
{
    skillAutoToggle->SetOn(Chosen().skillAuto, Notify::No);
    // Turned off on the switch alone. The saved setting stays, so the player's choice is back in
    // the next battle that isn't co-op.
    speedUpToggle->SetOn(false, Notify::No);
    speedUpToggle->SetInteractable(false);
    Show(statusBar->keyLockSpeedUp);
    AutoButtonToggleAnim();
}

void BattleHeader::OnSkillAutoToggle()
{
    Chosen().skillAuto = skillAutoToggle->IsOn();
    Share::Get().FileSave();
    PlaySound("OK2");
    AutoButtonToggleAnim();
}

void BattleHeader::OnSpeedUpToggle()
{
    // Puts the switch back to off and leaves before the setting is written.
    if (BattleUtils::IsCoop())
        return SetToggleUnion();
    Chosen().speedUp = speedUpToggle->IsOn();
    Share::Get().FileSave();
    PlaySound("OK2");
    BattleUtils::SetTimeScale(Record().questType);
    SpeedUpButtonToggleAnim();
}

void BattleHeader::AutoButtonToggleAnim()
{
    SetActive(statusBar->AutoBattleTextObj, Chosen().skillAuto);
    SetActive(statusBar->AutoBattleAnimObj, Chosen().skillAuto);
}

void BattleHeader::SpeedUpButtonToggleAnim()
{
    SetActive(statusBar->SpeedUpAnimObj, Chosen().speedUp);
}

void BattleHeader::TutorialHeader()
{
    LockSwitches();
    statusBar->HideStatusBar();
}

void BattleHeader::Tutorial2Header()
{
    LockSwitches();
    Hide(statusBar->MenuButtonObj);
}

void BattleHeader::LockSwitches()
{
    skillAutoToggle->SetInteractable(false);
    speedUpToggle->SetInteractable(false);
    Show(statusBar->keyLockAutoBattle);
    Show(statusBar->keyLockSpeedUp);
}

void BattleHeader::ShowHide(bool isActive)
{
    SetActive(statusBar->AutoBattleTextObj, isActive && Chosen().skillAuto);
    // In co-op a call with false reaches neither branch, so the header stays; the automatic
    // battle's text above is hidden even so.
    if (isActive)
        SetVisible();
    else if (!BattleUtils::IsCoop())
        SetInvisible();
}

void BattleHeader::SetVisible()
{
    Reveal(*canvasGroup, true);
}

void BattleHeader::SetInvisible()
{
    Reveal(*canvasGroup, false);
}

void BattleHeader::OnUpdate()
{
    if (FindManager() && (BattleUtils::IsCoop() || IsLabyrinth()))
        CountDownTime();
}

void BattleHeader::CountDownTime()
{
    const int seconds = CountDownQuestType();
    // The text is set once per whole second, not per frame. As shownSeconds starts at -1 and the
    // count doesn't fall below 0, the first frame sets it too.
    if (std::exchange(shownSeconds, seconds) != seconds)
        statusBar->SetTime(seconds);
}

int BattleHeader::CountDownQuestType()
{
    if (IsLabyrinth())
        return RunDown(Record().labyrinth.gameTime, IsLabyrinthTimeHeld());
    return RunDown(IsRaid() ? Fight().raid->RemainTime : Fight().coUnion->RemainTime);
}

bool BattleHeader::IsLabyrinthTimeHeld() const
{
    // Any one of these stops the labyrinth's clock: a pause, a summon's entry, a Tandem, or either
    // side being down.
    return Manager().IsPause() || Record().summon.entry || IsTandemEntered() || AreMonstersDown() || AreUnitsDown();
}

float BattleHeader::SyncTime(float time) const
{
    const auto told = static_cast<float>(recvGameTime);
    // With 100 told by the server, a local 99 is within the tolerance and stays, so the display
    // doesn't jump, while a local 80 gives way to 100.
    return BattleUtils::CheckServerTimeDifference(time, told, TOLERATED_DRIFT) ? told : time;
}

void BattleHeader::SetRaidEntryCount(int count, int)
{
    entryText->text = Format("{0} 人 ", count);
}

} // namespace game
