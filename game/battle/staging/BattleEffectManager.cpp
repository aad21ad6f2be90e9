/*
 * Fills pools of effect players ahead of time and hands them out when something must be shown.
 * Loading goes from actors and skills to LoadEffect and on to CoInitEffect, which fetches an
 * original by file name and clones it into the pool of the row's id. Showing goes through
 * TakePlayer, which finds a free player or cuts one off. Loads run as tasks on this component, so
 * an effect asked for too early may find its pool still empty and show nothing. Originals and
 * players carry the side that asked for them, by which DeleteMonsterEffect tells what to drop.
 */
#include "game/battle/staging/BattleEffectManager.h"

#include "engine/format/Format.h"
#include "engine/ui/Figure.h"
#include "engine/ui/Graphic.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/FollowUps.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/EffectController.h"
#include "game/battle/staging/Stagehands.h"
#include "game/core/utils/CrashReport.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/battle/SkillEffectData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/ObjectUtils.h"

namespace game {

REGISTER(BattleEffectManager)

namespace {

using namespace EffectId;

// Indexed by element and added to the job's first id, as the ids of a job don't follow the order
// of the elements. Job 0 with element 3 gives 100031 + 5 = 100036, the last id before the next
// job's.
constexpr std::array HIT_OFFSET_BY_ELEMENT = {2, 4, 1, 5, 3, 0};
constexpr std::array<int, 6> HIT_BY_JOB = {
    NORMAL_HIT_KNIGHT, NORMAL_HIT_WARRIOR, NORMAL_HIT_ARCHER, NORMAL_HIT_SUPPORTER, NORMAL_HIT_MAGE, NORMAL_HIT_HEALER};
constexpr int LAST_PLAIN_HITTING_RACE = 10;
constexpr int FIRST_BOSS_MODEL = 80000;
constexpr int PARTY_SIZE = 6, WAVE_SIZE = 3;

const SkillEffectData* FindRow(int effectID)
{
    return Tables().GetSkillEffectDataTable().Find(effectID);
}

bool HasShield(const BattleClass::Ability& ability)
{
    const std::array types = {ability.type, ability.type2, ability.type3, ability.type4, ability.type5};
    return std::ranges::count(types, static_cast<int>(SkillParam::StatusType::SHIELD)) > 0;
}

bool IsEither(const BattleCharaObj& actor, int firstMasterId)
{
    return actor.chara->masterId == firstMasterId || actor.chara->masterId == firstMasterId + 1;
}

float ScaleFor(const BattleCharaObj* actor)
{
    // Units and a missing actor keep 1. A monster with customSize.x 0.2, scaleXYZ 1.5 and
    // effect_scale 1 gets about 2 * 1.5 = 3.
    if (!actor || !actor->IsMonster())
        return 1;
    return (actor->customSize.x + 1.8000001f) * actor->scaleXYZ * (actor->mdata ? actor->mdata->effect_scale : 1);
}

// An arrow only lies right from the usual view.
void CheckArrowHide(Object& root, int effectID)
{
    const bool isArrow = effectID >= NORMAL_HIT_ARCHER && effectID < NORMAL_HIT_SUPPORTER;
    if (Object* arrow = root.Find("HitObject/root/arrow_null/arrow_mesh_01"))
        arrow->SetActive(!isArrow || Stagehands::Cameras().camera->cameraPosType == 0);
}

} // namespace

bool HasAreaTarget(const SkillData& skill)
{
    // A range check on the enum, so it depends on the order in which the target types are
    // declared.
    return skill.target >= SkillParam::TargetType::MULTI && skill.target <= SkillParam::TargetType::V2_LINE;
}

void BattleEffectManager::Init()
{
    playEffectNum = loadCount = 0;
}

Task BattleEffectManager::CoInit(std::vector<Ref<BattleCharaObj>> charaList, bool unit)
{
    co_await NextFrame();
    for (const BattleCharaObj* actor : charaList) {
        if (!actor->IsFilled())
            continue;
        LoadCommonEffects(*actor, unit);
        if (unit)
            LoadUnitEffects(*actor);
        else
            LoadMonsterEffects(*actor);
    }
}

void BattleEffectManager::LoadCommonEffects(const BattleCharaObj& actor, bool unit)
{
    // Asked for once per actor, so the pools of HEAL and RECOVER grow with the number of filled
    // slots, and two actors with the same hit id add two players to one pool.
    for (const int id : std::array<int, 4>{HEAL, RECOVER, GetGeneralHitID(actor), GetGeneralDeathID(actor)})
        LoadEffect(id, 1, unit);
    if (HasShield(actor.chara->ability))
        LoadEffect(SHILED, 1, unit);
    if (IsEither(actor, 350))
        LoadEffect(GUEST_HIT_2, unit ? 2 : 1, unit);
}

void BattleEffectManager::LoadUnitEffects(const BattleCharaObj& actor)
{
    if (actor.chara->skill.id != 0)
        LoadSkillEffect(actor.chara->skill.id, PARTY_SIZE, true);
    if (IsEither(actor, 280))
        LoadEffect(GUEST_HIT, 1, true);
    if (const int charaId = actor.udata ? actor.udata->chara_id : 0; charaId == 80 || charaId == 81)
        LoadEffect(charaId == 80 ? GODDESS_HIT : GODDESS_HIT_2, 1, true);
    if (const int counter = BattleUtils::CheckEvasionCounterSkill(actor); counter != -1)
        LoadSkillEffect(counter, 1, true);
}

void BattleEffectManager::LoadMonsterEffects(const BattleCharaObj& actor)
{
    LoadEffect(PREVENT, 1, false);
    if (!actor.mdata)
        return;
    std::set<int> requested;
    for (const MonsterData::Skill& skill : actor.mdata->skills) {
        // Compared by effect, not by skill: a second skill with the same effect_id is passed over
        // and doesn't enlarge the pool.
        if (skill.id != 0 && requested.insert(BattleUtils::FindSkill(skill.id).effect_id).second)
            LoadSkillEffect(skill.id, WAVE_SIZE, false);
    }
}

Task BattleEffectManager::CoInitTutorial()
{
    co_await NextFrame();
    LoadEffect(TUTORIAL_SUMMON, 1, true);
    LoadEffect(TUTORIAL_BOSS, 1, false);
    co_await NextFrame();
}

Task BattleEffectManager::DebugEffect(int effectId)
{
    co_await NextFrame();
    LoadEffect(effectId, PARTY_SIZE, true);
    co_await NextFrame();
}

Task BattleEffectManager::CoDelayLoad(Ref<BattleCharaObj> charaObj, bool unit)
{
    LoadEffect(GetGeneralHitID(*charaObj), 1, unit);
    co_await NextFrame();
}

Task BattleEffectManager::CoLoadCallEffect(Ref<BattleCharaObj> charaObj)
{
    LoadCommonEffects(*charaObj, false);
    // The common effects above load in the background; the caller is held up for UNIT_CALL alone.
    co_await CoLoadEffect(UNIT_CALL, 1, false);
}

void BattleEffectManager::LoadSkillEffect(int skillID, int allyNum, bool unit)
{
    const SkillData& skill = BattleUtils::FindSkill(skillID);
    int effectID = skill.effect_id;
    if (effectID == 0 || BattleUtils::IsMonsterTandemEffect(effectID))
        return;
    if (!FindRow(effectID)) {
        Utils::CrashReport("LoadSkillEffect()",
            Format("skillId={0}, allyNum={1}, unit={2}", skillID, allyNum, unit ? "True" : "False"));
        effectID = DEATH_00;
    }
    if (skill.heal_percent > 0)
        LoadEffect(HEAL, allyNum, unit);
    if (skill.HasTypeRecover())
        LoadEffect(RECOVER, allyNum, unit);
    // An area skill shows its effect on several targets at once and needs a player for each; a
    // single target needs one.
    LoadEffect(effectID, HasAreaTarget(skill) ? allyNum : 1, unit);
}

void BattleEffectManager::LoadEffect(int effectID, int createCount, bool unit)
{
    // Returns at once, while the load goes on as a task of its own. An id without a row is passed
    // over in silence.
    if (const SkillEffectData* row = FindRow(effectID))
        Run(CoInitEffect(row, createCount, unit));
}

// On this component, so that a caller who is stopped leaves no load half done.
Task BattleEffectManager::CoLoadEffect(int effectID, int createCount, bool unit)
{
    if (const SkillEffectData* row = FindRow(effectID))
        co_await Run(CoInitEffect(row, createCount, unit));
}

// Rows may share a file, so there are three cases: the file is on its way and is waited for, it is
// there already, or it is loaded here. `name` refers into the row, which must therefore outlive
// the task.
Task BattleEffectManager::CoInitEffect(const SkillEffectData* row, int createCount, bool unit)
{
    const std::string& name = row->file_name;
    if (loadList.contains(name))
        co_await While([&] { return loadList.contains(name); });
    else if (!effectAssetDict.contains(name))
        co_await CoLoadBundle(name, unit);

    // Looked up only after the waiting, since the load may have failed, or the original may have
    // been deleted meanwhile. Then no players are made.
    const auto effect = effectAssetDict.find(name);
    for (int made = 0; effect != effectAssetDict.end() && made < createCount; ++made) {
        Object& copy = *Kro::Utils::Clone(effect->second.obj, &Players());
        auto& controller = copy.Add<EffectController>();
        controller.InitOnce(*this, *row);
        copy.name = Format("_clone_{0}_{1}_{2}", unit ? "unit" : "monster", name, row->id);
        copy.SetLayerBelow(unit ? Layer::Unit : Layer::Monster);
        effectDict[row->id].push_back({&controller, unit});
    }
}

// Takes the name by value, so that the task has its own copy across the wait. A failed load leaves
// no entry in `effectAssetDict`, and a later request tries again.
Task BattleEffectManager::CoLoadBundle(std::string assetName, bool unit)
{
    // Entered before the wait, so that a second request for the same file waits instead of loading
    // it twice. It is taken out on failure too, or those who wait would never wake.
    loadList.insert(assetName);
    ++loadCount;
    if (Ref<Object> original = co_await Stagehands::CoLoadCopy("effect/battleeffect/" + assetName, &Host()))
        effectAssetDict[assetName] = {original, unit};
    --loadCount;
    loadList.erase(assetName);
}

void BattleEffectManager::DeleteMonsterEffect()
{
    // The test also does the destroying, which works because erase_if asks once per entry. An
    // original belongs to the side that loaded it first, while a player belongs to the side that
    // asked for it, so one pool can lose some players and keep others.
    std::erase_if(effectAssetDict, [](const auto& entry) {
        if (!entry.second.unit)
            Destroy(entry.second.obj);
        return !entry.second.unit;
    });
    for (auto& [id, pool] : effectDict) {
        std::erase_if(pool, [](const Player& player) {
            if (!player.unit) {
                player.controller->Stop();
                Destroy(player.controller->Host());
            }
            return !player.unit;
        });
    }
}

int BattleEffectManager::GetGeneralHitID(const BattleCharaObj& charaObj)
{
    // A negative value turns into a huge one in this cast, so the two size checks below catch it
    // as well.
    const auto element = static_cast<size_t>(charaObj.element), job = static_cast<size_t>(charaObj.job);
    if (charaObj.IsUnit() && element < HIT_OFFSET_BY_ELEMENT.size() && job < HIT_BY_JOB.size())
        return HIT_BY_JOB[job] + HIT_OFFSET_BY_ELEMENT[element];
    if (!charaObj.IsMonster() || !charaObj.mdata)
        return NORMAL_HIT_01;
    const int race = static_cast<int>(charaObj.mdata->race_type);
    if (race == 0)
        return CLAW_HIT + static_cast<int>(element);
    return race > 0 && race <= LAST_PLAIN_HITTING_RACE ? NORMAL_HIT_00 : NORMAL_HIT_01;
}

int BattleEffectManager::GetGeneralDeathID(const BattleCharaObj& charaObj)
{
    if (charaObj.IsUnit())
        return DEATH_00;
    // Without a monster record the actor's own specialModel flag decides instead of the model id.
    const bool isLarge = charaObj.mdata ? charaObj.mdata->model_id >= FIRST_BOSS_MODEL : charaObj.specialModel;
    return isLarge ? DEATH_BOSS : DEATH_MONSTER;
}

int BattleEffectManager::GetTandemEffectID(const BattleCharaObj& charaObj)
{
    // One id per job, counted from TANDEM: job 2 gives 100014. Monsters, and units without data,
    // get the first.
    return TANDEM + (charaObj.IsUnit() && charaObj.udata ? static_cast<int>(charaObj.udata->job) : 0);
}

void BattleEffectManager::SetEffect(Vec3 setPos, int effectID, bool rot180, float scale)
{
    EffectController* player = TakePlayer(effectID);
    if (!player)
        return;
    player->SetEffect(setPos, 1);
    if (!player->rootObj)
        return;
    player->rootObj->SetWorldRotation(FromDegrees({0, rot180 ? 180 : 0, 0}));
    // Written in both cases, since a player from the pool may still have the scale of its last
    // showing.
    player->Host().scale = scale != 0 ? Vec3(scale) : player->orginScale;
    CheckArrowHide(*player->rootObj, effectID);
}

void BattleEffectManager::SetEffect(const EffectPath& path, int effectID, float scale)
{
    if (EffectController* player = TakePlayer(effectID))
        player->SetEffect(path, scale);
}

void BattleEffectManager::SetEffect(
    const BattleCharaObj* self, const BattleCharaObj* target, const EffectPath& path, const SkillData& skill)
{
    const int id = skill.effect_id;
    // A debuff is sized by the one who receives it, a buff by the one who casts it; with null,
    // ScaleFor answers 1.
    SetEffect(path, id, ScaleFor(id == DEBUFF ? target : id == BUFF ? self : nullptr));
}

Task BattleEffectManager::SetEffectSound(const SkillData* sdata, float delayTime)
{
    EffectController* player = Oldest(sdata->effect_id);
    // Waits only if the sound needs more time than the delay grants. If SoundAwakePrecede answers
    // -0.5 and the delay is 0.2, the wait is 0.3 seconds. Without a player there is none.
    const float lead = player ? -player->SoundAwakePrecede(delayTime) - delayTime : 0;
    if (lead > 0)
        co_await Seconds(lead);
}

void BattleEffectManager::SharedMaterial(Object& obj)
{
    for (Graphic* piece : Figure::Pieces(obj, Hidden::Included))
        piece->material = nullptr;
}

void BattleEffectManager::SetPlayersShown(bool shown)
{
    Players().SetActive(shown);
}

int BattleEffectManager::PoolSize(int effectID) const
{
    return static_cast<int>(Pool(effectID).size());
}

// They have a holder of their own, as hiding the host would end the loads.
Object& BattleEffectManager::Players()
{
    if (!players)
        players = &NewObject("Players", &Host());
    return *players;
}

// The view points into the vector of the pool, and a load that adds a player can move that. Don't
// keep it across a wait.
std::span<const BattleEffectManager::Player> BattleEffectManager::Pool(int effectID) const
{
    const auto found = effectDict.find(effectID);
    return found == effectDict.end() ? std::span<const Player>() : found->second;
}

EffectController* BattleEffectManager::Oldest(int effectID) const
{
    const auto pool = Pool(effectID);
    const auto age = [](const Player& player) { return player.controller->elapsedTime; };
    return pool.empty() ? nullptr : std::ranges::max_element(pool, {}, age)->controller.Get();
}

// Prefers a player that has ended; otherwise it stops the one with the longest elapsed time and
// gives that out again. Null comes back only for an empty pool.
EffectController* BattleEffectManager::TakePlayer(int effectID)
{
    for (const Player& player : Pool(effectID)) {
        if (player.controller->isEnd)
            return player.controller;
    }
    EffectController* oldest = Oldest(effectID);
    if (oldest)
        oldest->Stop();
    return oldest;
}

} // namespace game
