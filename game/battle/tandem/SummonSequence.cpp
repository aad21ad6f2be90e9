// A summon from the press of its button to the end of its effect, and this player's part in a union battle's burst.
#include "game/battle/tandem/BattleSummon.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/scene/Template.h"
#include "game/assets/Pictures.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleCutinSkill.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/CoUtils.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/sound/SoundManager.h"

namespace game {

namespace {

// These are places in the array that ChooseVariant builds, so the two must keep the same order.
constexpr int PLAIN_VARIANT = 0, SPECIAL_MAP_VARIANT = 1, BOSS_VARIANT = 2;
constexpr int QUESTS_WITH_BOSS_VARIANT[] = {100238, 100241};

Battle& Fight()
{
    return *BattleUtils::GetManager()->battle;
}

// A hidden copy of the summon's effect, or an empty object if it cannot be had.
TaskOf<Ref<Object>> CoLoadEffect(std::string name, Ref<Object> parent)
{
    Signal<std::shared_ptr<Asset>> loaded;
    // A load that brings nothing and an asset that is no Template both end as null, and the empty
    // object then lets the summon go on without a picture.
    co_await CoUtils::CoLoad2(PictureAddress::In("effect/battle/skillmotion/" + name, name).bundle, loaded);
    const auto effect = loaded.HasCome() ? std::dynamic_pointer_cast<Template>(loaded.Result()) : nullptr;
    if (!effect)
        Log::Warning("The summon's effect {} is missing", name);
    Object& root = effect ? Copy(effect->Root(), parent) : NewObject(name, parent);
    Hide(root);
    if (Animator* animator = root.Find<Animator>())
        animator->SetEnabled(false);
    // These two belong to the root itself. ChooseVariant later shows the ones that lie beneath the
    // variants.
    Hide(root.FindChild("self"));
    Hide(root.FindChild("HitObject"));
    co_return root;
}

// An effect has a variant for plain maps, one for special maps, and perhaps one for a certain boss.
void ChooseVariant(Object& effect)
{
    const BattleCharaObj& boss = Fight().Boss();
    // The third name comes from the boss's model_id: 7 looks for Summon07. A child that isn't
    // there stays null in the array, which the choice below tests.
    const std::array variants{effect.FindChild("Summon00"), effect.FindChild("Summon01"),
        effect.FindChild(Format("Summon{0:00}", boss.mdata ? boss.mdata->model_id : -1))};
    int chosen = Fight().specialMap ? SPECIAL_MAP_VARIANT : PLAIN_VARIANT;
    // In these quests the result for plain or special maps is overruled: the boss's own variant is
    // taken if the effect has it, else the one for special maps, whatever the map is.
    if (std::ranges::count(QUESTS_WITH_BOSS_VARIANT, SaveQB().questId))
        chosen = variants[BOSS_VARIANT] ? BOSS_VARIANT : SPECIAL_MAP_VARIANT;
    // All are hidden before the chosen one is shown. Two places may name the same child, as with a
    // model_id of 1, and hiding the others afterwards could then hide the chosen one too.
    for (Object* variant : variants)
        Hide(variant);
    for (int index = 0; index < std::ssize(variants); ++index) {
        Show(effect.Find(Format("Summon{0:00}/self", index)));
        Show(effect.Find(Format("Summon{0:00}/HitObject", index)));
    }
    Show(variants[chosen]);
}

Task CoCutin(const SummonListData* row)
{
    const std::string name = std::to_string(row->cutin_id);
    // The picture is loaded before the cut-in starts, so that the time to load it doesn't eat into
    // the play time.
    const Picture picture = co_await CoLoadPicture(PictureAddress::In("image/monster_cutin/" + name, name));
    BattleCutinSkill& cutin = *Fight().cutin->cutinSkill;
    cutin.PlaySummon(*row, picture.texture);
    co_await Seconds(cutin.playTime());
}

Task CoAwaitTandems()
{
    // The three waits run one after another: first the burst's Tandems, then the link cut-in, then
    // its damage. The caller judges whether the battle is over after them.
    co_await While([] { return Fight().coUnion->IsBurstTandemRun(); });
    co_await Fight().cutin->linkCutin->CoWait();
    co_await Fight().cutin->linkCutin->CoDamaging();
}

// Answers the time at the first frame after `end`. The present frame counts.
TaskOf<float> CoCountTo(float time, float end)
{
    // With steps of 0.4 and an end of 1, the time goes 0.4, 0.8, 1.2 and the answer is 1.2. The
    // overshoot is handed on, so a following count can start from it.
    while ((time += Clock::Delta()) <= end)
        co_await NextFrame();
    co_return time;
}

Task CoPlaySummon(BattleSummon& summon, const SummonListData* row, int slot)
{
    summon.ButtonHide(slot);
    // Loading and choosing the variant come before the cut-in, while the effect is hidden, so it
    // can appear as soon as the cut-in is over.
    const Ref<Object> effect = co_await CoLoadEffect(row->effect_name, Fight().manager->battle3d->effectRoot);
    ChooseVariant(*effect);
    co_await CoCutin(row);
    if (!row->se_name.empty())
        Share::Get().soundMgr->Play(row->se_name, false, true, row->se_skip_time);
    Show(effect);

    const float hitTime = co_await CoCountTo(0, row->hit_time);
    summon.ButtonHide(slot);
    // The skills run as a task of their own and aren't awaited, so the effect's clock goes on
    // while they work.
    summon.Run(summon.CoSummonSkill(row, slot));
    // This count goes on from the hit's time: play_time is measured from the showing of the
    // effect, not from the hit. If it isn't later than hit_time, there is no further wait.
    co_await CoCountTo(hitTime, row->play_time);

    summon.PreventPoint(row);
    Destroy(effect);
    summon.DrawObj(true);
    Fight().menu->battleMenuWindow->CloseWindow();
}

// A summon strikes with the strength of the whole party, the fallen included.
BattleUtils::SummonHit PartyStrength()
{
    // The sums are kept in 64 bits and narrowed at the end, so that adding up the party can't
    // overflow on the way.
    int64_t attack = 0, hp = 0;
    int attackUp = 0;
    for (const BattleCharaObj* unit : Fight().Units()) {
        if (!unit->IsFilled())
            continue;
        attack += unit->chara->attack;
        hp += unit->chara->hpMax;
        // The bonus is the highest in the party and not a sum: 10, 30 and 20 give 30.
        attackUp = std::max(attackUp, BattleCoAbility::SummonDamageUp(*unit->chara));
    }
    return {BattleUtils::SafeCast(attack), BattleUtils::SafeCast(hp), attackUp};
}

// Answers the one that does the most damage, the first of equals; null if the summon has none.
const SkillData* StartSkills(const SummonListData& row, int slot)
{
    BattleCoSkill& runner = *Fight().skill;
    const SkillData* strongest = nullptr;
    for (const SummonListData::Skill& named : row.skills) {
        const SkillData& skill = BattleUtils::FindSkill(named.id);
        // An id of 0 marks a skill that wasn't found; it is neither started nor logged, nor can it
        // be the strongest.
        if (skill.id == 0)
            continue;
        if (!strongest || skill.damage_percent > strongest->damage_percent)
            strongest = &skill;
        if (BattleUtils::IsQuest(QuestType::Union))
            Fight().coUnion->logList.push_back({SendCoopUpdate::Log::Type::Summon, row.id});
        // Every skill that was found is started, not just the strongest. The answer serves to pick
        // the one skill that Strike uses.
        runner.Run(runner.SummonCoSkill(&skill, slot));
    }
    return strongest;
}

void Strike(const SummonListData& row, const SkillData& skill, int slot)
{
    BattleCoSkill& runner = *Fight().skill;
    BattleUtils::SummonHit hit = PartyStrength();
    hit.summon = &row;
    hit.skill = &skill;
    hit.summonSlot = slot;
    // Support is asked first, so a skill that counted as both would take this way. One that is
    // neither deals no damage here.
    if (BattleUtils::IsSupportSkill(skill))
        runner.UnionSummonDamage(BattleUtils::AddSummonIndex(slot), hit.baseAttack);
    else if (BattleUtils::IsAttackSkill(skill))
        runner.Run(runner.SummonCoSkillDamage(hit));
}

} // namespace

Task BattleSummon::Coroutine(int summonId, bool player, int slot)
{
    Show(Fight().manager->battle3d->effectRoot);
    if (player && Fight().manager->isTutorial) {
        co_await Fight().tutorial->NidoSkillEnd();
    } else if (player) {
        // The wait comes before the check for a beaten side, because the damage of those Tandems
        // may itself end the battle.
        co_await CoAwaitTandems();
        const SummonListData* row = Tables().GetSummonListDataTable().Find(summonId);
        const bool isOver =
            BattleUtils::CheckAnnihilation(Fight().Units()) || BattleUtils::CheckAnnihilation(Fight().Monsters());
        if (row && !row->effect_name.empty() && !isOver)
            co_await Run(CoPlaySummon(*this, row, slot)); // of its own, so that no fault in it holds the battle
    }
    // Each way through the branches above comes to this line, also when the summon is skipped for
    // an unknown id, an empty effect name or a battle that is over.
    SaveQB().summon.entry = false;
}

Task BattleSummon::CoSummonSkill(const SummonListData* sdata, int slot)
{
    SaveQB().mission.isSummonUse = true;
    // A slot from FIRST_MONSTER_ID up starts no skill and no strike, but it still counts as a use
    // and still sets the tutorial's flag.
    if (slot < FIRST_MONSTER_ID) {
        if (const SkillData* skill = StartSkills(*sdata, slot))
            Strike(*sdata, *skill, slot);
        // The target is looked for again at the end of the frame, after the skills and the strike
        // have been started.
        co_await EndOfFrame();
        Fight().target->SearchTarget();
    }
    if (Fight().manager->isTutorial)
        Fight().tutorial->startFlag = true;
}

Task BattleSummon::UnionLinkCountDown(int slot)
{
    AnimatorWrapper& waitLight = *summonButtonArray.at(slot)->burstLight2Animator;
    if (IsReady(slot)) {
        UnionSummonLight(slot);
    } else if (Fight().coUnion->isSummonLinkAdd) {
        // The slot isn't ready, but this player has already joined the burst, so there is nothing
        // more to wait for and the waiting light stops.
        BurstWaitAnimStop(slot);
    } else if (!waitLight.Host().IsActive()) {
        Show(waitLight.Host());
        waitLight.Play(LINK_WAIT);
    }
    co_return;
}

Task BattleSummon::UnionLinkOk(int slot)
{
    BattleCoUnion& coUnion = *Fight().coUnion;
    // The id is stored twice, once for the slot and once as the current summon. Both are set
    // before the summon starts.
    coUnion.summonId = coUnion.summonInfo.at(slot).id = SaveQB().summon.masterIdArray.at(slot);
    StartSummon(slot);
    // The flag is set by the first summon this player adds. A later one ends here and starts
    // neither the burst nor the countdown again.
    if (std::exchange(coUnion.isSummonLinkAdd, true))
        co_return;
    // If the burst is already open, this player just joins it and starts the countdown at once,
    // with no wait for the server.
    if (std::exchange(coUnion.burstTandem.entryFlag, true))
        co_return SetUnionLinkCountDown();

    // This player opens the burst. Its time runs from when the server has heard of it.
    isFlipFlop = !coUnion.isFlipFlop;
    // The invitation is up for one frame and then taken back. The wait below ends when coUnion's
    // flag reaches the opposite of its value at the start: from false it waits for true. Until
    // then no countdown runs.
    isInviteStarted = true;
    co_await NextFrame();
    isInviteStarted = false;
    co_await Until([&] { return coUnion.isFlipFlop == isFlipFlop; });
    SetUnionLinkCountDown();
    Run(BurstLinkEnd());
}

} // namespace game
