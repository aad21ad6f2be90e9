/*
 * Charges the summon gauges frame by frame and turns a press on a full one into a summon. OnUpdate
 * adds time and skill gains to the saved gauges, and the buttons' drawn fill follows them.
 * OnSummonButton starts the sequence through StartSummon, or in a union battle enters the burst,
 * whose lights and countdown FollowBurst drives. While current is -1, both the charging and the
 * presses are off; Init turns them on.
 */
#include "game/battle/tandem/BattleSummon.h"

#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/DataLoader.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/staging/Stagehands.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(BattleSummonButton)
REGISTER(BattleSummon)

using namespace Stagehands;

namespace {

constexpr Color DARK_GRAY{0.2f, 0.2f, 0.2f, 1}, EMPTY_GRAY{0.5f, 0.5f, 0.5f, 1};
constexpr float LINE_TRAVEL = 100;
constexpr float BURST_SECONDS = 10;

BattleClass::Summon& Saved()
{
    return SaveQB().summon;
}

bool IsFilled(int slot)
{
    return Saved().masterIdArray.at(slot) != 0;
}

bool IsUnion()
{
    return BattleUtils::IsQuest(QuestType::Union);
}

BattleCoUnion& Union()
{
    return *TheBattle().coUnion;
}

// A summon without a charge time is always ready.
void AddSeconds(int slot, float seconds)
{
    const float time = Saved().timeArray[slot];
    // The gauge is a share of the charge time: 10 seconds of 40 add 0.25. It may pass 1 here;
    // CheckGaugeMaxOnce brings it back. The test also avoids a division by zero.
    Saved().gaugeArray[slot] += time > 0 ? seconds / time : 1;
}

void TakeSkillGains()
{
    for (BattleCharaObj* unit : TheBattle().Units()) {
        // Taking the flag down as it is read pays each skill once. OnUpdate doesn't get here while
        // a summon plays, so a gain made then waits in the flag.
        if (!std::exchange(unit->chara->skill.summonTime, false))
            continue;
        const SkillData& skill = BattleUtils::FindSkill(unit->chara->skill.id);
        const int seconds = skill.GetTime(BattleUtils::FindSkillType(skill, SkillParam::StatusType::SUMMON_GAUGE_UP));
        for (int slot = 0; slot < BattleSummon::SLOTS; ++slot) {
            if (IsFilled(slot))
                AddSeconds(slot, static_cast<float>(seconds));
        }
    }
}

Task CoGaugeMaxEffect(Ref<Image> image)
{
    image->SetEnabled(true);
    // Fifteen frames: the image grows from nothing to 1.4 times its size while its alpha falls
    // from 1 to 0.44, then it vanishes.
    for (int step = 0; step <= 14; ++step) {
        image->Host().scale = Vec3(0.1f * static_cast<float>(step));
        image->color.a = 1 - 0.04f * static_cast<float>(step);
        co_await NextFrame();
    }
    image->SetEnabled(false);
}

} // namespace

void BattleSummon::Clear()
{
    // Only the picture is emptied. The saved gauges stay, and Resume draws them again.
    current = -1;
    for (BattleSummonButton* button : summonButtonArray)
        button->SetFill(0);
}

void BattleSummon::Init()
{
    current = 0;
    enemySummonTime = 0;
    for (int slot = 0; slot < SLOTS; ++slot) {
        const int masterId = Saved().masterIdArray[slot];
        LoadImageRequest(masterId, slot);
        summonButtonArray[slot]->bgImage->sprite = GetSummonIconSprite(masterId);
    }
}

void BattleSummon::Resume()
{
    for (int slot = 0; slot < SLOTS; ++slot)
        summonButtonArray[slot]->SetFill(Saved().gaugeArray[slot]);
}

void BattleSummon::LoadImageRequest(int masterId, int slot)
{
    BattleSummonButton* button = summonButtonArray[slot];
    if (masterId == 0)
        return button->SetIcon(summonIconSprite.back(), EMPTY_GRAY);
    Share::Get().dataloader->Atlas().GetSummonIcon(masterId,
        Guard(button, [button](const AtlasAccessor::Param& icon) { button->SetIcon(icon.AsSprite(), DARK_GRAY); }));
}

std::shared_ptr<Sprite> BattleSummon::GetSummonIconSprite(int masterId) const
{
    if (masterId == 0)
        return summonIconSprite.back();
    const SummonListData* row = Tables().GetSummonListDataTable().Find(masterId);
    const size_t element = row ? static_cast<size_t>(row->element) : 0;
    // The last sprite is kept for empty slots, so an element may not reach it. With seven sprites,
    // 0 to 5 stand for themselves; 6, anything beyond and a negative value, huge once cast, all
    // fall back to 0.
    return summonIconSprite[element < summonIconSprite.size() - 1 ? element : 0];
}

void BattleSummonButton::SetIcon(const std::shared_ptr<Sprite>& icon, Color unfilled)
{
    gaugeImage->sprite = darkImage->sprite = icon;
    darkImage->color = unfilled;
}

// The line is a chord of the round button.
void BattleSummonButton::SetFill(float fill)
{
    gaugeImage->SetAmount(fill);
    // Read back, so that the line follows what the image really shows.
    fill = gaugeImage->Amount();
    gaugeLine->SetLocalPosition({0, fill * LINE_TRAVEL, 0});
    // A parabola approximates the chord: no width at either end, full width at half. At a fill of
    // 0.25 the line sits 25 up and is 0.75 wide.
    gaugeLine->scale.x = 4 * fill * (1 - fill);
}

void BattleSummon::OnUpdate()
{
    if (current == -1)
        return;
    const BattleManager& manager = Manager();
    // Comes before the pause check, so that the flames still follow the menu and the continue
    // window while the battle is paused.
    fireRoot->SetActive(
        !BattleUtils::IsPauseMenuShow(manager) && !TheBattle().defeated->battleContinueWindow->IsShow());
    if (manager.IsPause())
        return;
    // Comes before the check for a playing summon, so a burst's countdown runs on during summons
    // while the gauges stand still.
    if (IsUnion())
        FollowBurst();
    if (TheBattle().IsSummonPlaying())
        return;
    TakeSkillGains();
    for (int slot = 0; slot < SLOTS; ++slot) {
        if (IsFilled(slot))
            Charge(slot);
    }
}

void BattleSummon::FollowBurst()
{
    BattleClass::BurstTandem& burst = Union().burstTandem;
    if (!burst.entryFlag) {
        StopSummonLight();
        // Left down between bursts, so that the next one can invite again.
        isInviteStarted = false;
    } else if (!Union().isSummonLinkAdd && !std::exchange(isInviteStarted, true)) {
        for (int slot = 0; slot < SLOTS; ++slot) {
            if (!IsFilled(slot))
                continue;
            Hide(summonButtonArray[slot]->summonLightAnimator);
            BurstFire(slot, false);
            Run(UnionLinkCountDown(slot));
        }
    }
    if (burst.countDownClientTime > 0)
        burst.countDownClientTime -= Clock::Delta();
}

void BattleSummon::Charge(int slot)
{
    BattleSummonButton& button = *summonButtonArray[slot];
    // A reference, so the tests below see what AddSeconds has just added.
    const float& gauge = Saved().gaugeArray[slot];
    if (gauge < 1) {
        AddSeconds(slot, (Manager().isTutorial ? 2.0f : 1) * Clock::Delta());
        // Arms the sound and lights again for the next time the gauge fills, which may be in this
        // same frame.
        button.isSummonGaugeMax = false;
    }
    if (gauge >= 1)
        CheckGaugeMaxOnce(slot);
    // The drawn fill rises by at most 1 a second and never passes the gauge: a jump from 0.2 to
    // 0.7 takes half a second to show. It doesn't fall here; ButtonHide empties it.
    if (const float fill = button.gaugeImage->Amount(); fill < gauge)
        button.SetFill(std::min(fill + Clock::Delta(), gauge));
}

void BattleSummon::CheckGaugeMaxOnce(int slot)
{
    BattleSummonButton& button = *summonButtonArray[slot];
    // Runs in each frame with a full gauge and cuts off the surplus; what follows the exchange
    // happens once per filling.
    Saved().gaugeArray[slot] = 1;
    if (std::exchange(button.isSummonGaugeMax, true))
        return;
    PlaySound("BeastAvailable");
    Run(CoGaugeMaxEffect(button.fullImage));
    Show(button.summonLightAnimator);
    // In a union battle the flames belong to the burst, so a full gauge alone doesn't light them.
    BurstFire(slot, !IsUnion());
    if (!IsUnion())
        return;
    Hide(button.burstLightAnimator);
    Hide(button.burstLight2Animator);
    if (Union().burstTandem.entryFlag)
        UnionSummonLight(slot);
}

void BattleSummon::OnSummonButton(int slot)
{
    if (current == -1)
        return;
    Battle& battle = TheBattle();
    const bool isDecided =
        BattleUtils::CheckAnnihilation(battle.Units()) || BattleUtils::CheckAnnihilation(battle.Monsters());
    // TutorialAllows stands last because it also moves the tutorial on, which a press refused for
    // another reason must not do.
    if (Manager().IsPause() || isDecided || battle.cutin->linkCutin->IsEntry() || !TutorialAllows(slot))
        return;
    // A monster has no button, gauge or slot, so it skips the readiness test and leaves current
    // alone.
    if (slot >= FIRST_MONSTER_ID)
        return StartSummon(slot);
    current = slot;
    if (battle.IsSummonPlaying() || !IsReady(slot))
        return;
    if (!IsUnion())
        return StartSummon(slot);
    Run(UnionLinkOk(slot));
    // Keeps the first slot entered; later presses don't replace it while it is set.
    if (auto& self = Share::Get().param.mainToGame.unionParam.GetSelfUserUnion(); self.summonEntryIdx == -1)
        self.summonEntryIdx = slot;
}

bool BattleSummon::TutorialAllows(int slot)
{
    if (!Manager().isTutorial)
        return !Manager().isTutorial2;
    BattleTutorial& tutorial = *TheBattle().tutorial;
    // The lesson takes only the first slot, and only between its call to tap and its end.
    if (tutorial.phase != BattleTutorial::Summon || slot == 1 || !tutorial.isSummonTap || tutorial.isSummonEnd)
        return false;
    tutorial.NidoSkilBegin();
    return true;
}

void BattleSummon::StartSummon(int slot)
{
    const bool player = slot < FIRST_MONSTER_ID;
    // Set before the sequence runs, so IsPlay answers true from here on.
    Saved().entry = true;
    TheBattle().menu->battleMenuWindow->CloseWindow();
    // Adds 1 for the player and 0 for a monster.
    SaveQB().summonCount += player;
    // A monster's number serves as both the summon's id and the slot: 90012 is passed on twice as
    // it is.
    Run(Coroutine(player ? Saved().masterIdArray.at(slot) : slot, player, slot));
}

bool BattleSummon::IsPlay() const
{
    return Saved().entry;
}

bool BattleSummon::IsReady(int slot) const
{
    // An empty slot is never ready, whatever its gauge holds.
    return IsFilled(slot) && Saved().gaugeArray[slot] >= 1;
}

void BattleSummon::ButtonHide(int slot)
{
    Saved().gaugeArray.at(slot) = 0;
    summonButtonArray[slot]->SetFill(0);
    Hide(summonButtonArray[slot]->summonLightAnimator);
    if (!IsUnion())
        BurstFire(slot, false);
}

void BattleSummon::PreventPoint(const SummonListData* row)
{
    // Remembers whether the points failed to count because no special action was being announced.
    if (row && BattleUtils::IsCoop())
        unsendSummon = !AddPreventPoint(BattleClass::PreventPointSummon);
}

void BattleSummon::DrawObj(bool isActive)
{
    // False hides things for the sequence, so it marks the summon as playing. The stamp window
    // closes either way.
    isSummonPlay = !isActive;
    if (!IsUnion())
        return;
    Union().stamp->ButtonShowHide(isActive);
    Union().stamp->StampWindowShowHide(false);
}

void BattleSummon::BurstFire(int slot, bool flag)
{
    if (Kro::ParticleFade* fire = summonButtonArray.at(slot)->burstFire)
        fire->SetActive(flag);
}

void BattleSummon::BurstWaitAnimStop(int slot)
{
    AnimatorWrapper& light = *summonButtonArray.at(slot)->burstLight2Animator;
    light.Stop();
    Hide(light.Host());
}

void BattleSummon::UnionSummonLight(int slot)
{
    BattleSummonButton& button = *summonButtonArray.at(slot);
    // One light at a time: the waiting and the full-gauge lights go out before the burst's own
    // light plays.
    BurstWaitAnimStop(slot);
    Hide(button.summonLightAnimator);
    Show(button.burstLightAnimator);
    button.burstLightAnimator->Play(LINK_OK);
    BurstFire(slot, true);
}

void BattleSummon::StopSummonLight()
{
    for (int slot = 0; slot < SLOTS; ++slot) {
        BattleSummonButton& button = *summonButtonArray[slot];
        Hide(button.burstLightAnimator);
        Hide(button.burstLight2Animator);
        BurstFire(slot, false);
        // Back to the look outside a burst, where only a full gauge shines.
        if (IsReady(slot))
            Show(button.summonLightAnimator);
    }
}

void BattleSummon::SetUnionLinkCountDown()
{
    Union().burstTandem.countDownClientTime = BURST_SECONDS;
}

Task BattleSummon::BurstLinkEnd()
{
    // FollowBurst runs this down, so the wait also stands still while the battle is paused.
    co_await While([] { return Union().burstTandem.countDownClientTime > 0; });
    isInviteStarted = Union().isSummonLinkAdd = false;
    StopSummonLight();
    co_await NextFrame();
}

} // namespace game
