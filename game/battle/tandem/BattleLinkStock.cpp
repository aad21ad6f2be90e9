/*
 * Keeps the stones and their gauge in step and draws both. Gains and losses come in through Add;
 * AddStone and SetNumberDown both end in CheckTandem, which asks the touch object which chains
 * fit, sets whether the gauge rests and redraws. OnUpdate lets the drawn gauge catch up with the
 * record, runs down the sound's wait and watches for the long press. Begin needs the touch
 * object's Tandem tables filled first, as BattleTouchObj::SetLink does.
 */
#include "game/battle/tandem/BattleLinkStock.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/battle/tandem/TandemHelpWindow.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(BattleLinkStock)

namespace {

constexpr int PERCENT = 100;
constexpr float GAUGE_EASE = 0.3f; // of what is left, in a frame
constexpr float SOUND_INTERVAL = 1;
constexpr float HELP_PRESS_TIME = 0.5f, HELP_CLOSE_TIME = 3;
constexpr float AUTO_DELAY = 1;

} // namespace

void BattleLinkStock::Init()
{
    gaugeRatio = 0;
    Draw();
}

void BattleLinkStock::Begin()
{
    // Must come first, as it fills tandemArray. isTandemOk counts the fallen too, so the answer
    // taken here holds whoever falls later.
    CheckTandem();
    isTandemPossibleInit = tandemArray.isTandemOk;
    if (!isTandemPossibleInit)
        Record().tandemStock = 0;
    Draw();
}

void BattleLinkStock::Resume()
{
    if (Record().tandemStock > 0 && Record().tandemStock < MAX_STOCK)
        LinkStockSE();
    Add(0);
    Draw();
}

void BattleLinkStock::Add(int v)
{
    // A resting gauge ignores losses as well as gains.
    if (!isTandemPossibleInit || gaugePause)
        return;
    // The floor of -1000 limits a loss to ten stones' worth and keeps the negation within the
    // range of int.
    if (v >= 0)
        Gain(static_cast<float>(v) / PERCENT);
    else
        Lose(-std::max(v, -(MAX_STOCK + 1) * PERCENT));
    Draw();
}

void BattleLinkStock::Gain(float share)
{
    float& burstGauge = Record().burstGauge;
    burstGauge += share;
    if (burstGauge < 1)
        return;
    // With nine stones the gauge waits at 1. Once a stone is spent, the next gain, even Add(0),
    // turns it into a stone.
    if (Record().tandemStock >= MAX_STOCK) {
        burstGauge = 1;
        return;
    }
    // The surplus carries over: 0.8 and a gain of 50 make 1.3, so one stone and 0.3 are left.
    burstGauge -= 1;
    gaugeRatio = 0;
    AddStone();
}

void BattleLinkStock::Lose(int percent)
{
    SaveQuestBattle& record = Record();
    const int whole = percent / PERCENT;
    if (record.tandemStock == 0 && whole > 0)
        record.burstGauge = 0;
    SetNumberDown(whole);
    record.burstGauge -= static_cast<float>(percent % PERCENT) / PERCENT;
    if (record.burstGauge < 0) {
        // Borrows from a stone when the gauge can't cover the rest. With 3 stones and 0.2, a loss
        // of 150 takes one stone, brings the gauge to -0.3, then leaves it at 0.7 with 1 stone.
        record.burstGauge = record.tandemStock > 0 ? 1 + record.burstGauge : 0;
        SetNumberDown(1);
    }
    // OnUpdate eases only upwards, so a fall has to be set at once.
    gaugeRatio = record.burstGauge;
}

void BattleLinkStock::UnionBonusAdd()
{
    // Goes round the check in Add, so the bonus counts even while the gauge rests because a needed
    // member has fallen.
    if (Record().isTandemPossible && Record().tandemStock < MAX_STOCK)
        AddStone();
    Add(0);
}

void BattleLinkStock::AddStone()
{
    ++Record().tandemStock;
    LinkStockSE();
    CheckTandem();
}

void BattleLinkStock::SetNumberDown(int v)
{
    if (v <= 0)
        return;
    Record().tandemStock = std::max(Record().tandemStock - v, 0);
    CheckTandem();
}

void BattleLinkStock::CheckTandem()
{
    tandemArray = Fight().footer->unitDeck.touchObj->CheckTandemPossible();
    Record().isTandemPossible = tandemArray.isTandemOk;
    gaugePause = !tandemArray.IsAnyAlive();
    for (int slot = 0; slot < Tandem::PARTY_SLOTS; ++slot) {
        // Units without a Tandem carry -1 here and get no mark.
        if (UnitAt(slot).tandemRequireCount > 0)
            UnitAt(slot).TandemOkEffect(CanStart(slot));
    }
    if (helpWindow->isHelpWindow)
        helpWindow->HelpWindowDetail(tandemArray);
    Draw();
}

bool BattleLinkStock::CanStart(int slot) const
{
    // The chain test also keeps out units without a Tandem, whose count of -1 any stock would
    // satisfy.
    return tandemArray.tandemAliveArray.at(slot) && Record().tandemStock >= UnitAt(slot).tandemRequireCount;
}

Task BattleLinkStock::CoTandemAutoRun()
{
    // Calls made during the wait fold into the one already waiting. What may start is judged after
    // the delay, not when the call came.
    if (std::exchange(isAutoTandem, true))
        co_return;
    co_await Seconds(AUTO_DELAY);
    isAutoTandem = false;
    CheckTandemAutoRun();
}

void BattleLinkStock::CheckTandemAutoRun()
{
    BattleTouchObj& touchObj = *Fight().footer->unitDeck.touchObj;
    const bool isLesson = Manager().isTutorial || Manager().isTutorial2; // there the player starts it
    if (!Share::Get().save.config.skillAuto || isLesson || !touchObj.IsIdle())
        return;
    for (int slot = 0; slot < Tandem::PARTY_SLOTS; ++slot) {
        if (CanStart(slot) && !BattleUtils::IsSkillNG(*UnitAt(slot).chara))
            return touchObj.AutoTandem(UnitAt(slot));
    }
}

void BattleLinkStock::LinkStockSE()
{
    if (waitLinkStockSE > 0)
        return;
    waitLinkStockSE = SOUND_INTERVAL;
    PlaySound("SkillAvailable");
}

void BattleLinkStock::OnUpdate()
{
    if (!FindManager())
        return;
    if (!Manager().IsPause() && !Manager().isTutorial)
        CheckTapHelp();
    waitLinkStockSE -= Clock::Delta();
    // A step per frame, whatever its length: towards 0.5 from 0 it draws 0.15, then 0.255.
    gaugeRatio += std::max(Record().burstGauge - gaugeRatio, 0.0f) * GAUGE_EASE;
    gauge->SetAmount(gaugeRatio);
}

void BattleLinkStock::Draw()
{
    const int stones = Record().tandemStock;
    const bool isWorking = isTandemPossibleInit && !gaugePause;
    const bool isFull = stones >= MAX_STOCK && Record().burstGauge >= 1;
    frontImage->tint = isWorking ? Color::White() : restingColor;
    SetActive(gauge, isWorking);
    SetActive(gaugeMoveAnim, isWorking && !isFull);
    SetActive(gaugeFullAnim, isWorking && isFull);
    // The number stays while the gauge merely rests; it goes only where no pattern can ever fit.
    number->text = isTandemPossibleInit ? std::to_string(stones) : "";
    for (int gem = 0; gem < std::ssize(gemList); ++gem) {
        const bool isLit = isWorking && gem < stones;
        gemList[gem]->sprite = gemSprite.at(isLit);
        gemList[gem]->Host().ChildAt(0).SetActive(isLit);
    }
}

void BattleLinkStock::CheckTapHelp()
{
    if (Kro::Utils::GetMouseButtonDown()) {
        // Stays set after the finger lifts, which keeps the window open for the closing time. A
        // press elsewhere clears it and hides the window in the same frame.
        isPress = UnderPointer() == TapImageObj;
        pressTime = 0;
    }
    const bool isHeld = Kro::Utils::GetMouseButton();
    pressTime = isHeld ? pressTime + Clock::RealDelta() : 0; // nobody presses or reads quicker when the battle is
    releaseTime = isHeld ? 0 : releaseTime + Clock::RealDelta();
    if (!isPress || releaseTime > HELP_CLOSE_TIME) {
        helpWindow->HelpWindowHide();
    } else if (pressTime > HELP_PRESS_TIME && !helpWindow->isHelpWindow) {
        helpWindow->Open();
        // Fills the window, which CheckTandem does only while isHelpWindow is set, hence after
        // Open.
        CheckTandem();
    }
}

} // namespace game
