// Placing monsters: a wave's three, new or as they were stored, and one that is called into the fight.
#include "game/battle/flow/Battle.h"

#include "engine/hits/HitBox.h"
#include "engine/scene/Object.h"
#include "engine/scene/Resources.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleLoading.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/MonsterBehaviour.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/flow/TreasureBoxes.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleIcon.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/BattleStatusBar.h"
#include "game/battle/hud/coop/BattleBurstTandemCutin.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Parameters.h"
#include "game/battle/staging/ActorModel.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleCutinObj.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleKamera.h"
#include "game/core/rules/ParamExt.h"
#include "game/core/state/HandOver.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/QuestWaveData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/gauges/GaugeGeneral.h"
#include "game/ui/global/Bar.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

using namespace BattleUtils;

// Sets what follows from the kind of monster and leaves its Chara alone, so a stored monster keeps
// its state. It keeps a pointer to the row, which must outlive that use.
void Identify(BattleCharaObj& monster, const MonsterData& row)
{
    monster.mdata = &row;
    monster.charaName = row.name;
    monster.element = row.element;
    monster.job = row.job;
    monster.monsterWork.partsFlag = row.parts_target_flag != 0;
    ParamExt::CharaId2EnemyId(row.icon_id, monster.identificationName, monster.identificationEnemyName);
    BattleCamera::SetMonsterTransformParent(monster, monster.GetBattle().specialMap);
}

// Monsters of one kind don't all decide at the same moment.
void MakeFresh(BattleCharaObj& monster, int lv)
{
    Chara& chara = *monster.chara;
    // Clearing comes first, or it would wipe the values below.
    chara.Clear();
    chara.masterId = monster.mdata->id;
    chara.lv = lv;
    chara.charaType = BattleClass::CharaType::MONSTER;
    // A draw of 0 starts without a cool time, 1 with half of it and 2 with the whole.
    chara.monster.coolTime = monster.mdata->cool_time * static_cast<float>(RandomInt(0, 3)) / 2;
}

void ShowBox(BattleCharaObj& monster)
{
    Show(monster.info);
    monster.info->status->Clear();
    monster.RefreshElementIcons();
}

// An id of -1 means that this table isn't the one at fault. The quest and the hard flag are
// printed twice, from the record and from the shared state, so that a mismatch shows.
std::string MasterDataError(int monsterDataId, int questWaveDataId)
{
    const SaveQuestBattle& record = SaveQB();
    const auto word = [](bool flag) { return flag ? "True" : "False"; };
    return fmt::format(
        "マスターデータエラー：\nQuestId={} ({})\nWave={}\nHard={} ({})\nMonsterDataId={}\nQuestWaveDataId={}",
        record.questId, Share::Get().param.mainToGame.questId, record.wave, word(record.isHard),
        word(Share::Get().save.isHardButton), monsterDataId, questWaveDataId);
}

// It lives in the task that runs it. Steps that answer false have begun to leave the scene.
class WaveSetUp {
public:
    explicit WaveSetUp(Battle& battle) : battle(battle) {}
    TaskOf<bool> CoRun();

private:
    bool IsStored() const;
    void PlaceUnits(const QuestWaveData& wave);
    void AnnounceWave();
    bool PlaceMonster(BattleCharaObj& monster, const QuestWaveData::Monster& entry);
    void HangBoxes();
    Task CoLoadMonsters();
    Task CoPrepareTutorial();
    TaskOf<bool> CoStartCoop();
    void ContinueLabyrinth();
    void Finish();

    Battle& battle;
    SaveQuestBattle& record = SaveQB();
    const Side monsters = battle.Monsters();
    // Must stay below `record` and `monsters`: members are initialised in order of declaration,
    // and IsStored reads both. It is fixed before CoRun, because placing monsters and Finish
    // change what it was worked out from.
    const bool resume = IsStored();
};

// A defeat is stored as a finished wave, but its monsters are still there.
bool WaveSetUp::IsStored() const
{
    const bool isLost = CheckAnnihilation(battle.Units()) && !CheckAnnihilation(monsters);
    // Left in mid-wave, initFinish is true and waveFinish false, so the wave is resumed. Left
    // after a victory, waveFinish is true and no monster stands, so the wave is set up new.
    return record.resumeReq && ((record.initFinish && !record.waveFinish) || isLost);
}

// Slots are placed from the tables first, then models and effects are loaded, then co-op partners
// are joined, and Finish comes last. An answer of false keeps CoInit from starting the wave.
TaskOf<bool> WaveSetUp::CoRun()
{
    battle.Cameras().camera->Clear();
    battle.Effects().DeleteMonsterEffect();
    // Waves count from 1 in the record and from 0 in the table.
    const QuestWaveData* wave = GetWaveData(record.wave - 1);
    // A co-op battle has a single wave.
    if (!wave || (IsCoop() && record.wave != 1)) {
        battle.Abandon(MasterDataError(-1, wave ? -1 : record.wave - 1));
        co_return false;
    }
    PlaceUnits(*wave);
    AnnounceWave();
    for (BattleCharaObj* monster : monsters) {
        if (!PlaceMonster(*monster, wave->monsters.at(monster->selfIndex)))
            co_return false;
    }
    // After the slots are cleared and before the new models are loaded, so that unused resources
    // needn't lie beside them.
    Resources::ReleaseUnused();
    HangBoxes();
    co_await CoLoadMonsters();
    if (battle.manager->isTutorial)
        co_await CoPrepareTutorial();
    if (IsCoop() && !co_await CoStartCoop())
        co_return false;
    Finish();
    co_return true;
}

void WaveSetUp::PlaceUnits(const QuestWaveData& wave)
{
    for (BattleCharaObj* unit : battle.Units()) {
        unit->offsetHp = wave.GetHp(unit->selfIndex);
        unit->offsetPos = wave.GetUnit(unit->selfIndex);
        BattleCamera::SetUnitTransformParent(*unit, battle.specialMap);
    }
}

void WaveSetUp::AnnounceWave()
{
    // The first wave isn't announced, nor one at which a labyrinth is continued. waveContinue can
    // still be read here because ContinueLabyrinth takes it away only in Finish.
    if (record.wave == 1 || record.wave == battle.waveContinue)
        return;
    BattleCutinWave& cutin = *battle.cutin->cutinWave;
    battle.fade->Alpha(0);
    battle.fade->Show(false);
    cutin.Set(record.wave, battle.waveMax);
    PlaySound("NextWave");
    // Not waited for, so the cut-in plays while the monsters load.
    battle.Run(cutin.CoPlay("Wave"));
}

// False only if the master data has no such monster. An empty slot is a success and keeps a null
// mdata.
bool WaveSetUp::PlaceMonster(BattleCharaObj& monster, const QuestWaveData::Monster& entry)
{
    monster.Clear();
    monster.mdata = nullptr;
    monster.offset = entry.offset;
    monster.info->DispObj(false);
    Hide(monster.info);
    if (!resume)
        monster.chara->Clear();
    // A stored slot may hold a monster that was called into the fight, which the wave's entry
    // doesn't know.
    const int masterId = resume ? monster.chara->masterId : entry.id;
    if (masterId == 0) {
        monster.chara->deadEffect = true;
        return true;
    }
    const MonsterData* row = Tables().GetTable<MonsterData>().Find(masterId);
    if (!row) {
        battle.Abandon(MasterDataError(masterId, -1));
        return false;
    }

    Identify(monster, *row);
    // Being a boss depends on the wave's entry, not on the kind, so Identify can't set it.
    monster.monsterWork.bossFlag = entry.boss_flag != 0;
    // For a stored monster this would throw away its hit points and its level.
    if (!resume) {
        const bool hasRaidLevel = IsQuest(QuestType::Raid) && record.raid.bossLv != 0;
        // A raid's own level comes before that of the entry, and 0 means that there is none.
        // Otherwise an entry with level 0 gives level 1.
        MakeFresh(monster, hasRaidLevel ? record.raid.bossLv : std::max(entry.level, 1));
        // Needs the id and the level from MakeFresh.
        BaseMonsterParam(monster);
    }
    ShowBox(monster);
    return true;
}

void WaveSetUp::HangBoxes()
{
    // Boxes of earlier waves by counter: what must have been collected before this wave began.
    // Boxes of later waves are passed over.
    std::array<int, 3> earlier{};
    bool hasBoxes = false;
    for (const DroppedBox& box : ParseDrop(IsStoryType() ? LoadDrop() : "")) {
        if (box.wave == record.wave) {
            monsters[box.slot]->tresure->Add(box.kind, box.motion);
            hasBoxes = true;
        } else if (box.wave < record.wave) {
            ++earlier[TreasureBoxes::CounterOf(box.kind)];
        }
    }
    for (int counter = 0; counter < std::ssize(earlier); ++counter) {
        // A reference into the record, so lowering it changes what is stored. With 4 boxes from
        // earlier waves and 6 counted, it goes back to 4, and the 2 of this wave are counted again
        // when they arrive.
        int& counted = TreasureBoxes::Counted(counter);
        // Boxes of this wave that were counted before the game was closed will fly again.
        if (resume && hasBoxes)
            counted = std::min(counted, earlier[counter]);
        // Finish takes startTime away, so this fills the icons at the first set-up, and later
        // waves leave them as they are.
        if (battle.startTime && counted > 0)
            battle.header->statusBar->treasureIcon.at(counter)->Set(counted);
    }
}

// Loads one monster after another and then what depends on all of them: the camera's targets, the
// boss's camera, the effects and the boss's parts.
Task WaveSetUp::CoLoadMonsters()
{
    using namespace BattleLoading;
    for (BattleCharaObj* monster : monsters) {
        if (!monster->IsFilled())
            continue;
        co_await CoLoadMonster(*monster);
        co_await CoLoadSkillMotionEffect(*monster);
        co_await CoLoadAura(*monster);
        CheckEnemySummon(*monster);
    }
    battle.Cameras().kamera->SetFindObj();
    co_await CoLoadMonsterCamera(battle.Boss());
    if (IsCoop() || IsQuest(QuestType::Labyrinth))
        co_await CoLoadEnvEffect(battle.Boss());
    co_await battle.Effects().CoInit({monsters.begin(), monsters.end()}, false);
    HierarchySort(battle.Effects().Host());
    if (record.wave > 1)
        battle.target->FootMarker();
    // The last boss's parts must go before this one's are gathered.
    battle.target->ClearParts();
    GetMonsterParts(battle.Boss());
}

Task WaveSetUp::CoPrepareTutorial()
{
    // The tutorial takes its camera from the first slot instead of the boss.
    co_await BattleLoading::CoLoadMonsterCamera(*monsters.front());
    co_await battle.tutorial->CoBeginTutorial();
    co_await battle.Effects().CoInitTutorial();
    Battle::MakeUnbeatable(monsters);
}

TaskOf<bool> WaveSetUp::CoStartCoop()
{
    // Raised ahead of Finish, so a record saved during the start already counts as a placed wave
    // and can be resumed.
    record.initFinish = true; // the exchanges save
    // A raid doesn't wait for a start and skips the rest of this method.
    if (IsQuest(QuestType::Raid)) {
        battle.raid->Run();
        co_return true;
    }
    BattleCoUnion& exchange = *battle.coUnion;
    co_await exchange.CoStart();
    // The scene is left for Main, on the result page if a result is still due. False then keeps
    // CoRun from reaching Finish.
    if (!exchange.startOK) {
        if (record.resultReq)
            Share::Get().param.gameToMain.subpage = SubPage::QuestResult;
        GlobalUI::Get().bar->Exit();
        ChangeScene("Main", true);
        co_return false;
    }
    co_await battle.cutin->burstTandemCutin->CoLoad();
    battle.header->monsterDeck.unionAction->InitStart();
    // Before the exchange runs, so that it begins with the restored state.
    battle.RestoreContinueState();
    exchange.Run();
    co_return true;
}

void WaveSetUp::ContinueLabyrinth()
{
    // Taken away on reading, so it works for one wave. Zero and below mean that nothing is
    // continued.
    if (std::exchange(battle.waveContinue, -1) <= 0)
        return;
    for (BattleCharaObj* monster : monsters) {
        if (monster->IsAlive()) {
            // Replaces the full hit points that PlaceMonster has just given. A negative stored
            // value becomes 0.
            monster->chara->hp = std::max(battle.monsterHpArray[monster->selfIndex], 0);
            monster->behaviour->LabyrinthResume();
        }
    }
}

void WaveSetUp::Finish()
{
    // A stored wave keeps its hate and its hit points.
    if (!resume) {
        ContinueLabyrinth();
        for (BattleCharaObj* unit : battle.Units())
            InitHate(*unit);
    } else if (IsStoryType()) {
        // HangBoxes has hung the boxes again, even on monsters that were already dead. Theirs fall
        // at once, and if all monsters are dead they skip the extra wait for the last one.
        for (const BattleCharaObj* monster : monsters) {
            if (!monster->IsAlive())
                monster->tresure->Run(monster->tresure->CoDrops(CheckAnnihilation(monsters), true));
        }
    }
    battle.Cameras().kamera->positionOffset = GetBattleData()->GetCameraOffset();
    // Near the end on purpose: from here on a stored record counts as a placed wave.
    record.initFinish = true;
    if (battle.startTime) {
        // The exchange empties startTime, so a later wave in the same scene doesn't set the time
        // again or touch the loading screen.
        record.SetTime(*std::exchange(battle.startTime, {}));
        Share::Get().sceneManagerVeyra->HideTips();
        GlobalUI::Get().bar->Vanish();
    }
}

Task CoInit(Battle& battle)
{
    try {
        // The temporary lives until the whole wait is over, so its members outlast each pause in
        // CoRun.
        if (co_await WaveSetUp(battle).CoRun())
            co_await battle.CoStartWave();
    } catch (const std::exception&) {
        // Catches what the set-up or the start of the wave throws, such as an index out of range,
        // and ends the battle instead of leaving it half built.
        Log::CurrentException();
        battle.Abandon();
    }
}

// An empty slot, or that of a dead monster of the same kind which has left no boxes.
BattleCharaObj* FindSlotFor(Side monsters, int masterId)
{
    const auto found = std::ranges::find_if(monsters, [=](const BattleCharaObj* actor) {
        // Reserved slots are passed over, so two calls can't share one. FallingCount keeps a slot
        // back until its last box has been counted.
        return !actor->IsAlive() && !actor->isCalled && (!actor->IsFilled() || actor->chara->masterId == masterId)
            && actor->tresure->FallingCount() == 0;
    });
    return found == monsters.end() ? nullptr : found->Get();
}

void LoadMonsterActive(BattleCharaObj& monster, int lv, int hpPercent)
{
    monster.behaviour->Clear();
    MakeFresh(monster, lv);
    BaseMonsterParam(monster);
    // After BaseMonsterParam, which the maximum depends on. At 50 percent of 30000 it starts with
    // 15000, and even 0 percent leaves it one point, so it stands.
    monster.chara->hp = std::max<int64_t>(WidePercent(monster.chara->hpMax, hpPercent), 1);
    ShowBox(monster);
    monster.Reappear();
    monster.info->DispObj(true);
    monster.MakeReady();
    monster.startFlag = true;
    monster.GetBattle().Cameras().kamera->SetFindObj();
}

} // namespace

void Battle::Init()
{
    // Lowered before the task starts, which then runs over many steps.
    mainLoop = false;
    sortIndex = 0;
    Run(CoInit(*this));
}

// Until it stands the slot is only reserved, so nothing can strike or store half a monster. It doesn't come to a wave
// that has been won meanwhile.
Task Battle::CoLoadMonster2(int masterId, int lv, int hpPercent)
{
    const MonsterData* row = Tables().GetTable<MonsterData>().Find(masterId);
    BattleCharaObj* monster = nullptr;
    // The slot is looked up again at each test, since another may have become free or this one may
    // be taken. The wait ends when none is left or the one found is no longer in IsEnd.
    co_await While([&] { return (monster = FindSlotFor(Monsters(), masterId)) && monster->IsEnd(); });
    if (!row || !monster || CheckAnnihilation(Monsters()))
        co_return;
    // No wait lies between the test above and this line, so nobody else can reserve the slot
    // first.
    monster->isCalled = true;
    // Takes away boxes that the dead monster before it may have left hidden.
    monster->tresure->Clear();
    monster->Run(CoCallMonster(monster, row, lv, hpPercent)); // ends if the next wave takes the slot
}

Task Battle::CoCallMonster(Ref<BattleCharaObj> monster, const MonsterData* row, int lv, int hpPercent)
{
    // Must be asked before Identify overwrites mdata. A monster of the same row whose model is
    // still there needs no loading and appears at once.
    const bool isDuplication = monster->model && monster->mdata == row;
    Identify(*monster, *row);
    if (!isDuplication) {
        co_await Seconds(2);
        monster->ClearModel();
        co_await Effects().CoLoadCallEffect(monster);
        co_await BattleLoading::CoLoadMonster(*monster);
        monster->Model2NotActive();
    }
    // Given back before the test, so the slot isn't left reserved if the wave was won during the
    // loading.
    monster->isCalled = false;
    if (CheckAnnihilation(Monsters()))
        co_return;
    LoadMonsterActive(*monster, lv, hpPercent);
    // The effect is loaded only on the longer way, so only there can it be shown.
    if (!isDuplication)
        Effects().SetEffect(monster->boxCollider->Host().WorldPosition(), Effects().GetGeneralCall(*monster));
}

} // namespace game
