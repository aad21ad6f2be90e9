/*
 * Shows the player's numbers and keeps them in step with the game model. In writes them all
 * afresh; after that OnUpdate compares them with the model at short intervals and calls the
 * setters for what differs, with running gauges and counts. Each number setter stores what it was
 * given, and those copies are what the comparison reads. SetExp measures within the stored rank,
 * so SetRank has to come before it.
 */
#include "game/ui/frame/MypageHeader.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/rules/Levels.h"
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Durations.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/page_inputs/UserProfileParam.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(MypageHeader)

namespace {

using Motion = MypageHeader::Motion;

constexpr float EXP_FILL_MIN = 0.29f, EXP_FILL_MAX = 0.93f; // the rest of the ring lies under its label
constexpr int MAX_GOLD_DISPLAY = 999'999'999, MAX_DIAMOND_DISPLAY = 999'999;
constexpr int LONG_AP = 1000;
constexpr float INTERVAL_UPDATE = 0.25f;
constexpr float IN_POS_Y = 0, OUT_POS_Y = 173;
constexpr float RUN_SECONDS = 0.4f;

const UserInfo& Player()
{
    return Share::Get().param.userInfo;
}

// Calls `show` with shares that rise to 1, or just with 1.
void Reach(Object& host, Motion motion, Callback<float> show)
{
    // An earlier run would otherwise go on writing its own values over the new ones.
    Tweens::StopAll(host);
    if (motion == Motion::Running)
        Tweens::Number(host, 0, 1, show, {.seconds = RUN_SECONDS, .ease = Ease::OutQuad});
    else
        show(1);
}

void Fill(Image& gauge, float amount, Motion motion)
{
    // Starts from what the gauge shows now, so a run that is cut short continues without a jump.
    Reach(gauge.Host(), motion,
        [&gauge, from = gauge.Amount(), amount](float share) { gauge.SetAmount(std::lerp(from, amount, share)); });
}

void Count(Text& text, int from, int to, int limit, Motion motion)
{
    // Doubles, because a float can't hold every whole number above 16,777,216 and gold goes up to
    // 999,999,999.
    const double first = std::clamp(from, 0, limit), last = std::clamp(to, 0, limit);
    Reach(text.Host(), motion, [&text, first, last](float share) {
        text.text = FormatValue(RoundToInt(std::lerp(first, last, double(share))), "#,0");
    });
    // Compares the unlimited numbers, so a gain beyond the limit still plays although the text
    // stays the same.
    if (motion == Motion::Running && to > from)
        text.Host().FindAbove<Animator>()->Play("Gain");
}

} // namespace

void MypageHeader::In()
{
    obj->anchoredPosition.y = IN_POS_Y;
    const UserInfo& player = Player();
    SetRank(player.Rank());
    SetExp(player.exp);
    SetAP(player.ap, player.apMax);
    SetGold(player.Gold());
    SetDiamond(player.TotalDiamond());
    UpdateRecoveryTime();
}

void MypageHeader::Out()
{
    obj->anchoredPosition.y = OUT_POS_Y;
}

void MypageHeader::SetRank(int num)
{
    rank = num;
    rankNumber->Set(num);
    // Each length has its own place: 7 goes under `rankOne`, 42 under `rankTwo`, 100 and above
    // under `rankThree`.
    rankNumber->Host().SetParent(num < 10 ? rankOne : num < 100 ? rankTwo : rankThree);
}

void MypageHeader::SetExp(int64_t value, Motion motion)
{
    exp = value;
    // If this rank starts at 100 and the next at 300, then 150 is a ratio of 0.25 and fills the
    // ring to 0.45. Where the next rank needs no more than this one, the ring is full, which also
    // avoids dividing by zero.
    const int64_t low = Utils::GetPlayerNeedExp(rank), high = Utils::GetPlayerNeedExp(rank + 1);
    const bool isLastRank = high <= low;
    const double ratio = isLastRank ? 1 : (double(exp) - double(low)) / double(high - low);
    Fill(*expGauge, Lerp(EXP_FILL_MIN, EXP_FILL_MAX, static_cast<float>(ratio)), motion);
}

void MypageHeader::SetAP(int current, int max, Motion motion)
{
    // Must come before `currentAp` is overwritten, as it needs the old number to tell a gain from
    // a loss.
    if (motion == Motion::Running && current > currentAp)
        apGauge->Host().FindAbove<Animator>()->Play("Gain");
    currentAp = current;
    maxAp = max;
    currentApText->text = std::to_string(current);
    currentApText->size = current < LONG_AP ? apFontSize : longApFontSize;
    currentApText->color = current > max ? overApTextColor : Color::White();
    maxApText->text = Format("/{0}", max);
    // The number may exceed the maximum: 120 of 100 gets the other colour above, while the gauge
    // stops at full. A maximum of 0 leaves it empty.
    Fill(*apGauge, max > 0 ? Clamp01(float(current) / float(max)) : 0, motion);
}

void MypageHeader::SetGold(int num, Motion motion)
{
    // The old number is where the count starts. Storing the new one at once keeps the next
    // FollowStatus from starting the count again.
    Count(*goldText, std::exchange(gold, num), num, MAX_GOLD_DISPLAY, motion);
}

void MypageHeader::SetDiamond(int num, Motion motion)
{
    Count(*diamondText, std::exchange(currentdiamond, num), num, MAX_DIAMOND_DISPLAY, motion);
}

void MypageHeader::SetTitle(std::string title)
{
    titleText->text = std::move(title);
}

void MypageHeader::SetTitleObject(bool flag)
{
    titleObj->SetActive(flag);
}

void MypageHeader::OnUpdate()
{
    updateTime += Clock::Delta();
    if (updateTime < INTERVAL_UPDATE)
        return;
    // Starts over instead of keeping the excess, so one long frame leads to one pass and not to
    // several.
    updateTime = 0;
    FollowStatus();
}

void MypageHeader::FollowStatus()
{
    const UserInfo& player = Player();
    if (player.Rank() != rank) {
        SetRank(player.Rank());
        // Lets the ring rise from its low end for the new rank instead of moving on from the old
        // rank's fill.
        expGauge->SetAmount(EXP_FILL_MIN);
        SetExp(player.exp, Motion::Running);
    } else if (player.exp != exp) {
        SetExp(player.exp, Motion::Running);
    }

    // Comes before the comparison: `player` refers to the model itself, so what this changes there
    // shows in the same pass.
    Utils::UpdateAP();
    UpdateRecoveryTime();
    if (player.ap != currentAp || player.apMax != maxAp)
        SetAP(player.ap, player.apMax, Motion::Running);
    if (player.Gold() != gold)
        SetGold(player.Gold(), Motion::Running);
    if (player.TotalDiamond() != currentdiamond)
        SetDiamond(player.TotalDiamond(), Motion::Running);
}

void MypageHeader::UpdateRecoveryTime()
{
    const UserInfo& player = Player();
    // Runs from one below SECONDS_PER_AP, at `apTime`, down to 0. Below 0 the last text stays
    // until the model moves on.
    const int64_t remaining = player.apTime + UserInfo::SECONDS_PER_AP - 1 - Clock::UnixTime();
    if (player.ap >= player.apMax) {
        Hide(recoveryApText);
    } else if (remaining >= 0) {
        Show(recoveryApText);
        recoveryApText->text = Format("{0:D2}:{1:D2}", remaining / Utils::MINUTE_SEC, remaining % Utils::MINUTE_SEC);
    }
}

void MypageHeader::OnClickRankButton()
{
    if (touchBlock)
        return;
    PlaySound("OK2");
    ShowOwnProfile(*mainManager->main, FadeType::Page);
}

void MypageHeader::OnClickApButton()
{
    // Nothing is updated here; FollowStatus notices by itself when the model's numbers change.
    if (!touchBlock)
        mainManager->costManager->RecoveryAP(false);
}

void MypageHeader::OnClickDiamondButton()
{
    if (!touchBlock)
        mainManager->costManager->OpenBuyDiamondWindow();
}

} // namespace game
