// Break and berserk. The rules request one; here it is staged, timed and ended. A break ends a berserk, and a berserk
// waits for a break to pass.
#include "game/battle/flow/MonsterBehaviour.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleLoading.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/staging/BattleBreakCutin.h"
#include "game/battle/staging/BattleBreakGauge.h"
#include "game/core/state/Share.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/sound/SoundManager.h"

namespace game {
namespace {

using State = BattleClass::Mode::State;

// Entry n of either list fills slot n of breakArray or berserkArray in CoSetEffect, so both lists
// need as many entries as ModeEffects has slots.
constexpr std::array BREAK_BUNDLES{"effect/battle/break_defence_down", "effect/battle/break_defence_down_per"};
constexpr std::array BERSERK_BUNDLES{"effect/battle/buff_enemy", "effect/battle/buff_enemy_per"};

// True when its time is up.
bool CountDown(BattleClass::Mode& mode)
{
    // REQUEST doesn't count, so the time spent on staging a mode isn't taken from its length.
    if (mode.state != State::OK)
        return false;
    // The clamp lets the comparison with exactly 0 succeed: 0.01 left minus a frame of 0.016 would
    // be -0.006, but becomes 0.
    mode.time = std::max(mode.time - Clock::Delta(), 0.0f);
    return mode.time == 0;
}

void HideAll(std::span<const Ref<Kro::ParticleFade>> effects)
{
    for (const Kro::ParticleFade* effect : effects)
        Hide(effect);
}

} // namespace

void MonsterBehaviour::Resume()
{
    const BattleClass::Monster& monster = Stats().monster;
    if (monster.breakMode.state == State::OK) {
        Run(CoSetEffect(true));
        BerserkClear();
        PlaySound("Break");
    } else if (monster.berserkMode.state == State::OK) {
        Run(CoSetEffect(false));
    }
}

void MonsterBehaviour::CountBreak()
{
    BattleClass::Monster& monster = Stats().monster;
    if (!CountDown(monster.breakMode))
        return;
    Tell("の", "ブレイク終了!");
    monster.BreakClear();
    HideAll(breakArray);
    actor->GetBattle().header->breakGauge->Off();
    // CheckModes starts a requested berserk only once this is NONE.
    monster.breakMode.state = State::NONE;
}

void MonsterBehaviour::CountBerserk()
{
    if (CountDown(Stats().monster.berserkMode))
        BerserkClear();
}

void MonsterBehaviour::CheckModes()
{
    // A mode stays at REQUEST until its staging ends, so without this check each call would start
    // another staging.
    if (modeChange.IsRunning())
        return;
    const BattleClass::Monster& monster = Stats().monster;
    // With both requested the break is taken first, and the berserk has to wait until the break is
    // back at NONE.
    if (monster.breakMode.state == State::REQUEST)
        modeChange = Run(CoBeginBreak());
    else if (monster.berserkMode.state == State::REQUEST && monster.breakMode.state == State::NONE)
        modeChange = Run(CoBeginBerserk());
    else
        CountBerserk(); // a second time in this frame: the tables' lengths reckon with it
}

Task MonsterBehaviour::CoBeginBreak()
{
    BattleClass::Monster& monster = Stats().monster;
    Battle& battle = actor->GetBattle();
    monster.breakMode.time = static_cast<float>(Row().break_time);
    // The boss of a special map keeps its points, except in a Union quest; ShowBreakGauge reads
    // them from param.
    const bool keepsPoints =
        battle.specialMap && actor->selfIndex == BOSS_SLOT && !BattleUtils::IsQuest(QuestType::Union);
    if (!keepsPoints)
        monster.breakMode.param = 0;
    // Done before the first wait, so the berserk's effects and sound are ended before those of the
    // break appear.
    if (monster.berserkMode.state == State::OK)
        BerserkClear();
    co_await CoSetEffect(true);
    co_await battle.Run(battle.cutin->breakCutin->CoPlay(actor));
    // Set last, since CountDown runs from OK on: the break's length begins after the cut-in.
    monster.breakMode.state = State::OK;
}

Task MonsterBehaviour::CoBeginBerserk()
{
    BattleClass::Mode& berserk = Stats().monster.berserkMode;
    berserk.time = static_cast<float>(Row().break_time);
    berserk.param = 0;
    co_await CoSetEffect(false);
    PlaySound("Berserk");
    Tell("の", "バーサークモード!");
    berserk.state = State::OK;
}

Task MonsterBehaviour::CoSetEffect(bool isBreak)
{
    ModeEffects& effects = isBreak ? breakArray : berserkArray;
    for (size_t index = 0; index < effects.size(); ++index) {
        // Loaded on first use and only hidden afterwards, so a later mode finds its effects ready.
        if (!effects[index]) {
            const char* bundle = (isBreak ? BREAK_BUNDLES : BERSERK_BUNDLES)[index];
            effects[index] = co_await BattleLoading::CoLoadParticles(bundle, actor->scaleObj);
        }
    }
    for (Kro::ParticleFade* effect : effects) {
        // Loading can take several frames, in which the actor may have died.
        if (!effect || !actor->IsAlive())
            continue;
        // A scale of 1 stands for the actor's own size: with customSize.x at 1.5, 1 gives 1.5,
        // while 2 stays 2.
        effect->Host().scale = Vec3{Row().effect_scale == 1 ? actor->customSize.x : Row().effect_scale};
        effect->SetActive(true);
    }
    co_await NextFrame();
}

// Sets NONE whatever the state was, so a berserk that is only requested is dropped too.
void MonsterBehaviour::BerserkClear()
{
    Stats().monster.berserkMode.state = State::NONE;
    HideAll(berserkArray);
    Share::Get().soundMgr->Stop("Berserk");
}

void MonsterBehaviour::BossBerserkClear()
{
    BerserkClear();
    HideModeEffects();
    const Battle& battle = actor->GetBattle();
    if (BattleUtils::IsCoop() && !BattleUtils::CheckAnnihilation(battle.Units()))
        battle.header->breakGauge->Off();
    Stats().monster.BreakClear();
    Hide(actor->auraEffect);
}

void MonsterBehaviour::HideModeEffects()
{
    HideAll(breakArray);
    HideAll(berserkArray);
}

} // namespace game
