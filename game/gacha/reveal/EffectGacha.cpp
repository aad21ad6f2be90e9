/*
 * Leads the player through a draw by following the states of the stage's animator. `CoLoad` copies
 * the stage, `Play` sets the opening's triggers and dresses the first unit, and `OnUpdate` then
 * reads the state in each frame to drive the counters, the music and the speed of time. `OnTap`
 * either hurries the present stretch or triggers the next reveal, whose dressing waits until the
 * animator has left the old one. `effectState`, `touchWait` and `isLeaving` decide which taps
 * count.
 */
#include "game/gacha/reveal/EffectGacha.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Bundle.h"
#include "engine/base/Clock.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/Preparer.h"
#include "engine/scene/Template.h"
#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"
#include "game/assets/ImageInfoManager.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/gacha/reveal/EffectGachaUI.h"

#include <fmt/format.h>

namespace game {

namespace {

using namespace EffectGachaCommon;

constexpr double SCREENSHOT_WAIT_TIME = 3;
// The part of a reveal's state, in normalised time, after which the unit's gains begin to count
// up.
constexpr float GAINS_FROM = 0.8f;
constexpr int TECHNIC_ROW = 0, LIMIT_BREAK_ROW = 1;

// A failure leads to the title.
TaskOf<std::shared_ptr<Bundle>> CoBorrow(std::string name)
{
    Signal<std::shared_ptr<Bundle>> loaded;
    Share::Get().dataloader->LoadRequest(BundleName(name), DataLoader::OnBundle(loaded));
    co_return co_await loaded;
}

} // namespace

REGISTER(EffectGacha)

Task EffectGacha::CoLoad(Ref<ImageInfoManager> placements)
{
    constexpr auto WORDS = "effect/gacha/texture/text", STAGE = "effect/gacha/prefab";
    imageInfo = placements;
    const auto words = co_await CoBorrow(WORDS);
    int letter = 0;
    // The letters are numbered through both words, so the order matters: limit break takes 00 to
    // 03, technic 04 to 07.
    for (Word* word : {&limitBreakWord, &technicWord}) {
        for (auto& picture : *word)
            picture = words->Load<Texture>(fmt::format("ef_t_text_{:02}", letter++));
    }
    const auto effect = (co_await CoBorrow(STAGE))->Load<Template>("ef_effect_gacha");
    if (!effect)
        Raise("The gacha's stage is missing");
    co_await Until([&] { return IsPrepared(*effect); }); // its pictures are large, and all are seen at once
    rootObject = &Copy(effect->Root(), stage);
    animCamera = &rootObject->At<Animator>("ef_effect_gacha_camera");
    animEffect = &rootObject->At<Animator>("body");
    gachaDataRef.Bind(animEffect->Host());
    for (const auto bundle : {WORDS, STAGE})
        Share::Get().dataloader->UnLoadRequest(BundleName(bundle));
}

void EffectGacha::Play(std::vector<GachaUnitParam> units, const LotteryParam& lotParam)
{
    const GachaData* gacha = Tables().GetGachaDataTable().Find(lotParam.masterId);
    playData = std::move(units);
    cardIndex = 0;
    typeStart = SelectTypeStart(playData, lotParam.ticketId == CLOVER_TICKET_ID || (gacha && gacha->type1.ssr > 0));
    // Differs from the opening's first stretch, so the first update sees a change and sets that
    // stretch's touch wait.
    effectState = EFFECT_STATE::SKIP_DAISABLE;
    isScreenshotWait = isLeaving = false;
    if (playData.empty())
        return;
    const std::string opening = NameOf(typeStart);
    // The camera knows no "nido" openings: for SR_nido it gets StartSR, while the body gets
    // StartSR_nido.
    animCamera->SetTrigger("Start" + opening.substr(0, opening.find('_')));
    animEffect->SetTrigger("Start" + opening);
    animEffect->SetTrigger("First_" + NameOf(CoreOf(playData.front())));
    sound.Play(typeStart, playData.front().isNewComer);
    Dress();
}

// Dresses the node of the present card. A star gained takes the word before a technic gain, and
// with neither the word is hidden.
void EffectGacha::Dress()
{
    const GachaUnitParam& unit = playData[cardIndex];
    gachaDataRef.SetUnit(unit, imageInfo->GetList(ImageInfoManager::ImageInfoType::UNIT_MYPAGE, unit.id));
    if (unit.autoSynthesisLimit > 0)
        gachaDataRef.SetWord(&limitBreakWord, LIMIT_BREAK_ROW);
    else
        gachaDataRef.SetWord(unit.autoSynthesisTechnic > 0 ? &technicWord : nullptr, TECHNIC_ROW);
    ui->Set(unit);
}

bool EffectGacha::IsEnd() const
{
    // The list is asked first, as there is no stage before `CoLoad` or after `Dispose`.
    return playData.empty() || animEffect->StateName() == "End";
}

void EffectGacha::OnUpdate()
{
    if (IsEnd())
        return;
    const std::string state(animEffect->StateName());
    const float t = animEffect->NormalizedTime();
    touchWait = std::max(touchWait - 1, 0);
    if (IsUnitReveal(state)) {
        UpdateUnit(t);
    } else {
        // Outside a reveal the clock of the screenshot wait is held at now, so the wait does not
        // count the openings and connectors.
        lastTimeAnimUpdate = Clock::Time();
        if (std::exchange(isLeaving, false)) // only now, as the next unit may use the node of the last
            Dress();
    }
    // `isScreenshotWait` keeps its value after the reveal is left, so the state is asked too;
    // otherwise the next unit would begin in silence.
    sound.Mute(isScreenshotWait && IsUnitReveal(state));
    sound.Update(*animEffect, isSkip);
    FollowStretch(state, t);
}

void EffectGacha::UpdateUnit(float t)
{
    if (isSkip)
        ui->SkipCounts();
    if (t >= GAINS_FROM)
        ui->Advance();
    // The wait starts when the animation has run out, and is over after more than three seconds of
    // standing.
    if (t < 1)
        lastTimeAnimUpdate = Clock::Time();
    isScreenshotWait = Clock::Time() - lastTimeAnimUpdate > SCREENSHOT_WAIT_TIME;
}

void EffectGacha::FollowStretch(std::string_view state, float t)
{
    const Stretch stretch = StretchAt(state, t);
    // A new stretch ends the hurry and sets its own touch wait, so one tap hurries no more than
    // one stretch.
    if (std::exchange(effectState, stretch.state) != stretch.state) {
        touchWait = stretch.touchWait;
        Hurry(false);
    }
    if (isSkip)
        Clock::SetScale(stretch.hurriedScale);
}

// Both ways put time back to 1. When hurrying, `FollowStretch` sets the real scale at the next
// update, and again in each frame, as it depends on `t`.
void EffectGacha::Hurry(bool flag)
{
    if (std::exchange(isSkip, flag) == flag)
        return;
    gachaDataRef.SetActiveParticles(!flag);
    Clock::SetScale(1);
}

void EffectGacha::OnTap()
{
    if (IsEnd() || touchWait > 0 || isLeaving || animEffect->StateName().starts_with("Connector"))
        return;
    if (effectState != EFFECT_STATE::SKIP_DAISABLE)
        return Hurry(true);
    // Reached only in a stretch that cannot be hurried. The counters must have finished, and a
    // unit must be on show.
    if (!ui->HasCounted() || !IsUnitReveal(animEffect->StateName()))
        return;
    ui->Clear();
    // Blocks a second tap, which would pass over a card before the animator has moved.
    isLeaving = true;
    if (cardIndex + 1 == playData.size())
        return animEffect->SetTrigger("End");
    const GachaUnitParam& next = playData[++cardIndex];
    animEffect->SetTrigger(NameOf(next.ShownAs()));
    animEffect->SetTrigger(NameOf(CoreOf(next)));
    sound.Play(typeStart, next.isNewComer);
}

void EffectGacha::Dispose()
{
    if (!rootObject)
        return;
    // Comes before the stage is destroyed, as it switches the stage's particles back on.
    Hurry(false);
    playData.clear();
    limitBreakWord = technicWord = {};
    ui->Clear();
    sound.Dispose();
    Destroy(std::exchange(rootObject, {}));
}

void EffectGacha::OnDestroy()
{
    // The scale holds for all time, so it must not outlive a reveal that is destroyed while
    // hurried.
    if (isSkip)
        Clock::SetScale(1);
}

} // namespace game
