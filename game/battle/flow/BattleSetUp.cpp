// What happens once for a battle: the party is taken from the Main scene or from the stored battle, map and units are
// loaded, and the server is told.
#include "game/battle/flow/Battle.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/scene/Template.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleLoading.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/PaidContinue.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleIcon.h"
#include "game/battle/hud/BattleSkillWindow.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/BattleStatusBar.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/hud/BattleVoices.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/DebugSwitches.h"
#include "game/battle/rules/Parameters.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleTandemDamage.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/rules/EquipParameters.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/HandOver.h"
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/Fade.h"
#include "game/core/utils/CrashReport.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/ObjectManager.h"
#include "game/framework/kro/Utils.h"
#include "game/help/TipsView.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/labyrinth/LabyrinthQuestMessages.h"
#include "game/net/messages/quest/QuestMessages.h"
#include "game/quest/data/MainQuestData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/Bar.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/MainStatusBar.h"

namespace game {
namespace {

using namespace BattleUtils;

constexpr int NUMBER_POOL_SIZE = 30;
constexpr int FIRST_TUTORIAL_STEP = 80, SECOND_TUTORIAL_STEP = 180;
constexpr int FIRST_TUTORIAL_QUEST = 9999, SECOND_TUTORIAL_QUEST = 2;
constexpr const char* PURELY_MONSTER_BGM = "Battle_PM_Vocal";
// Compared with the server's clock in StartMusic; until it has passed, such a party hears the
// battle's usual music.
constexpr int64_t PURELY_MONSTER_UNIXTIME = 1542013200;

float ExpectedLoadingTime(const SaveQuestBattle& record)
{
    switch (record.questType) {
    case QuestType::Union: return record.loadingTimeUnion;
    case QuestType::Raid: return record.loadingTimeRaid;
    default: return record.loadingTimeDefault;
    }
}

// The faster a unit, the further its skill gauge starts.
void SetPositionBonus(Side units)
{
    for (const BattleCharaObj* unit : units) {
        float& gauge = unit->chara->skill.gaugeTime;
        // The random part can put a slightly slower unit ahead. A gauge at 20 with speed 90 and a
        // roll of 5 would reach 115 and is held at 100.
        if (unit->IsFilled())
            gauge = std::clamp(gauge + static_cast<float>(unit->chara->speed + RandomInt(-10, 11)), 0.0f, 100.0f);
    }
}

// From now on the units are taken from the record.
void StoreAsBegun()
{
    // With both flags set, the next start keeps the record in TakeParty and finds `areUnitsStored`
    // true in FillRecord, so the units aren't worked out afresh. It is called before the server is
    // asked, and again at the end of the set-up for battles that ask nothing.
    SaveQB().initOnce = SaveQB().resumeReq = true;
    Share::Get().FileSaveQB();
}

// It lives in the task that runs it. Steps that answer false have found the battle impossible.
class SetUp {
public:
    explicit SetUp(Battle& battle) : battle(battle) {}
    TaskOf<bool> CoRun();

private:
    void TakeParty();
    Task CoCheckTutorial();
    void SetTutorialParty();
    void PrepareScene();
    void SetAttach();
    bool FillRecord();
    void TakeStoredParty();
    bool BeginRecord(const QuestListData& quest);
    void PrepareInterface();
    void PrepareKind();
    bool BgmPreLoad();
    TaskOf<bool> CoLoadMap();
    bool FillUnit(BattleCharaObj& unit, const UserUnit& handed);
    void ShowUnitBox(BattleCharaObj& unit);
    TaskOf<bool> CoBuildParty();
    void RegisterSummons();
    void NoteHitPoints();
    void StartMusic(bool isBoss);
    TaskOf<bool> CoAnnounce();
    TaskOf<bool> CoAnnounceQuest();
    TaskOf<bool> CoAnnounceLabyrinth();

    // Members are initialised in the order they are declared, so `battle` has to stay above the
    // three references that are taken from it.
    Battle& battle;
    BattleManager& manager = *battle.manager;
    BattleHeader& header = *battle.header;
    BattleFooter& footer = *battle.footer;
    SaveQuestBattle& record = SaveQB();
    MainToGame& handOver = Share::Get().param.mainToGame;
    // A working copy, by slot: TakeParty takes it from the hand-over, a tutorial or a stored
    // battle then overwrites parts of it, and CoBuildParty turns it into units.
    std::array<UserUnit, SaveQuestBattle::UNIT_SLOTS> party;
    bool isDebugBattle = false; // the server hears nothing of it
    // Set by FillRecord. FillUnit, CoBuildParty and NoteHitPoints then keep the parameters in the
    // record instead of computing them.
    bool areUnitsStored = false;
};

// The order matters. The tutorial check overwrites the party that TakeParty took, and its flags
// choose the quest in FillRecord. FillRecord settles the quest's kind, on which the music, the
// interface and the party depend. The map comes before the party, because the units are placed
// according to `specialMap`. The server is told last, so a battle whose map or party cannot be
// built is never announced.
TaskOf<bool> SetUp::CoRun()
{
    TakeParty();
    PrepareScene();
    co_await CoCheckTutorial();
    // Passed over if the heavy part is already initialised. Otherwise the rest of Share has to be
    // ready first, and the signal, which lives in this coroutine's frame, holds the task until
    // InitHeavy has reported.
    if (Share& share = Share::Get(); !share.IsEndInitHeavy()) {
        Signal<bool> loaded;
        co_await Until([&] { return share.Inited(); });
        share.InitHeavy(loaded);
        co_await loaded;
    }
    if (!FillRecord())
        co_return false;
    PrepareInterface();
    const bool beginsWithBoss = BgmPreLoad();
    // A battle without music counts as impossible, and its map is then not even requested.
    if (battle.GetBattleBGM(beginsWithBoss).empty() || !co_await CoLoadMap())
        co_return false;
    PrepareKind();
    if (!co_await CoBuildParty())
        co_return false;

    StartMusic(beginsWithBoss);
    footer.unitDeck.touchObj->SetLink();
    if (!manager.isTutorial)
        header.statusBar->InitCameraChangeButton();
    co_return co_await CoAnnounce();
}

void SetUp::TakeParty()
{
    // A battle to be resumed must keep its record, since party, quest and wave are read from it
    // later.
    if (!record.resumeReq) {
        record.Clear();
        PaidContinue::Settle();
    }
    party = handOver.userUnitArray;
    // Read and reset in one step, so a quest chosen for a developer's start counts for one battle.
    const bool isChosenQuest = std::exchange(Service<DebugStart>().boot, false);
    isDebugBattle = Service<DebugStart>().go;
    // A party from the Main scene is used as it is. With an empty deck there are two cases: a
    // record to be resumed, from which TakeStoredParty fills the slots later, or a start without
    // the Main scene, which becomes a debug battle with fixed summons and, unless a quest was
    // chosen, quest 2.
    if (!IsDeckEmpty())
        return;
    std::ranges::for_each(party, &UserUnit::Clear);
    battle.isResumeBattle = record.isBattleContinue;
    isDebugBattle = !record.resumeReq;
    if (isDebugBattle) {
        handOver.userSummon.masterId = 1;
        handOver.friendSummon.masterId = 3;
        if (!isChosenQuest)
            handOver.questId = SECOND_TUTORIAL_QUEST;
    }
}

Task SetUp::CoCheckTutorial()
{
    const int step = Share::Get().param.tutorialId;
    // Step 80 counts like the opening because it is the step sent below for this tutorial, so a
    // start that finds it is the first tutorial again.
    const bool isFirst = step == TutorialStep::OPENING_BEGUN || step == FIRST_TUTORIAL_STEP;
    if (!isFirst && !Utils::IsTutorialQuestPart())
        co_return;
    // TakeParty leaves a record that is to be resumed untouched; a tutorial drops it here and
    // begins anew.
    record.Clear();
    co_await Api().CoSendTutorialID(isFirst ? FIRST_TUTORIAL_STEP : SECOND_TUTORIAL_STEP, true);
    manager.isTutorial = isFirst;
    manager.isTutorial2 = !isFirst;
    SetTutorialParty();
}

void SetUp::SetTutorialParty()
{
    if (manager.isTutorial) {
        battle.tutorial = Spawn<BattleTutorial>("Prefab/Tutorial/TutorialBattle", battle.tutorialRoot);
        battle.tutorial->Init();
        handOver.userSummon.masterId = 27;
        // RegisterSummons passes over an id of 0, so this tutorial has no friend's summon.
        handOver.friendSummon.masterId = 0;
    } else {
        battle.tutorial2 = Spawn<BattleTutorial2>("Prefab/Tutorial/TutorialBattle2", battle.tutorialRoot);
        battle.tutorial2->Init();
        party[0].Setter(2, 0, 0, 19, 0, 0, 0, 0);
    }
    // The first tutorial has unit 16 in slot 1; the second has units 2, 9 and 6 in slots 0, 1 and
    // 4. The zeros empty the other slots. Just `masterId` is replaced, so whatever else Setter
    // gave slot 0 stays. The party may not have more slots than there are numbers here, as the
    // index isn't checked.
    const std::array masterIds = manager.isTutorial ? std::array{0, 16, 0, 0, 0, 0} : std::array{2, 9, 0, 0, 6, 0};
    for (size_t slot = 0; slot < party.size(); ++slot)
        party[slot].masterId = masterIds[slot];
}

void SetUp::PrepareScene()
{
    // Holds the per-frame steps while the set-up waits for its loads. Nothing in SetUp lifts it
    // again.
    manager.gamePause = true;
    battle.fade->Alpha(1);
    SetAttach();
    battle.UiShow(false);
    footer.unitDeck.touchObj->Clear();
    battle.numberObjectManager->Create(NUMBER_POOL_SIZE);
    for (const Object* number : battle.numberObjectManager->list)
        number->At<BattleNumber>().Init();
    battle.tandemDamage->Init();
}

// Slot, actor, box and entry of the save record all have the same number.
void SetUp::SetAttach()
{
    const auto attach = [&](Side side, CharaArray& entries, const auto& boxes) {
        for (int slot = 0; slot < std::ssize(side); ++slot) {
            BattleCharaObj& actor = *side[slot];
            actor.manager = manager;
            actor.chara = &entries.Get(slot);
            // With fewer boxes than actors at() throws, and CoInitOnce abandons the battle.
            actor.info = boxes.at(slot);
            actor.info->charaObj = actor;
            actor.info->selfIndex = actor.selfIndex = slot;
            actor.Clear();
            // This appends, so SetAttach may run just once for a battle. The units are attached
            // first and come before the monsters.
            battle.charaObjList.push_back(actor);
        }
    };
    attach(battle.Units(), record.unitCharaArray, footer.unitDeck.unitInfoArray);
    attach(battle.Monsters(), record.monsterCharaArray, header.monsterDeck.monsterInfoArray);
    battle.target->manager = manager;
}

bool SetUp::FillRecord()
{
    // A resumed battle keeps the quest in its record; for a new one a tutorial goes before the
    // quest handed over.
    if (!record.resumeReq)
        record.questId = manager.isTutorial ? FIRST_TUTORIAL_QUEST
            : manager.isTutorial2           ? SECOND_TUTORIAL_QUEST
                                            : handOver.questId;
    const QuestListData* quest = Tables().GetTable<QuestListData>().Find(record.questId);
    if (!quest)
        return false;
    battle.isSoroCoop = quest->join_limit == 1;
    // If the record is to be resumed but has neither flag, its units were never finished: their
    // ids are taken from it, and the parameters are computed as for a new battle.
    areUnitsStored = record.resumeReq && (record.initOnce || record.initFinish);
    if (!record.resumeReq)
        return BeginRecord(*quest);
    TakeStoredParty();
    return true;
}

void SetUp::TakeStoredParty()
{
    // CoAnnounceQuest sends the type from the hand-over, so a resumed battle works it out from its
    // record.
    handOver.serverQuestType = ServerQuestType(record.questType, record.isHard);
    // Copied out before FillUnit runs, which clears these entries when the units aren't stored and
    // then builds them from this copy.
    for (int slot = 0; slot < std::ssize(party); ++slot) {
        const Chara& stored = record.unitCharaArray.Get(slot);
        party[slot].masterId = stored.masterId;
        party[slot].exp = stored.exp;
        party[slot].weaponMasterId = stored.weaponMasterId;
        party[slot].accessoryMasterId = stored.accessoryMasterId;
    }
}

bool SetUp::BeginRecord(const QuestListData& quest)
{
    record.isHard = handOver.isHard;
    record.partyNo = handOver.partyNo;
    record.battleId = record.isHard ? quest.battle_hard_id : quest.battle_id;
    record.state = SaveQuestBattle::State::BATTLE;
    record.questType = quest.quest_type;
    // Missions achieved in an earlier play; SuccessCheck grants them without looking at the party.
    record.mission.isMissionClearOnce = handOver.mission;
    if (IsQuest(QuestType::Union)) {
        record.unionSessionId = handOver.unionSessionId;
        record.host = handOver.unionHost;
    } else if (IsQuest(QuestType::Labyrinth)) {
        record.labyrinth.iconId = handOver.labyrinth.iconId;
        record.labyrinth.gameTime = static_cast<float>(handOver.labyrinth.time);
    }
    const QuestBattleData* row = GetBattleData();
    record.questContinueCount = row ? row->continue_limit : 0;
    // Without a row the pointer turns into false, and the set-up ends.
    return row;
}

void SetUp::PrepareInterface()
{
    GlobalUI::Get().statusBar->Show(true);
    footer.unitDeck.skillWindow->Init();
    battle.target->Clear();
    header.statusBar->Clear();
    footer.linkstock->Init();
    footer.summon->Clear();
}

void SetUp::PrepareKind()
{
    battle.defeated->isUnionBattle = IsQuest(QuestType::Union);
    battle.defeated->isRaidBattle = IsQuest(QuestType::Raid);
    battle.defeated->isLabyrinthBattle = IsQuest(QuestType::Labyrinth);
    if (IsQuest(QuestType::Union))
        GlobalUI::Get().tipsView->isUnion = true;
    if (IsCoop())
        header.SetToggleUnion();
    else
        header.SetToggle();
}

// True if the first wave has the boss.
bool SetUp::BgmPreLoad()
{
    // Run starts a load without waiting for it, so the music is fetched while the set-up goes on
    // to the map.
    const auto preload = [&](const std::string& key) { battle.Run(Share::Get().soundMgr->CoLoadFromAssetBundle(key)); };
    battle.waveMax = GetBattleData() ? GetBattleData()->GetWaveCount() : 0;
    int bossWave = 0;
    // Stops at the first wave with a boss, or at `waveMax` if there is none. With three waves and
    // the boss in the last, `bossWave` is 2: the boss's music is fetched, but the answer is false.
    // Without a row there are 0 waves and no boss.
    while (bossWave < battle.waveMax && !battle.CheckBossWave(GetWaveData(bossWave)))
        ++bossWave;
    const bool hasBoss = bossWave < battle.waveMax;
    if (hasBoss)
        preload(battle.GetBattleBGM(true));
    preload("Victory");
    preload("VictoryInFront");
    return hasBoss && bossWave == 0;
}

TaskOf<bool> SetUp::CoLoadMap()
{
    battle.mapIdx = GetBattleData()->battle_map_id;
    if (!co_await BattleLoading::CoLoadAssetMap(battle, battle.mapIdx))
        co_return false;
    // ShowUnitBox hands this on when it places a unit, so it has to be known before the party is
    // built.
    battle.specialMap = IsSpecialMap(battle.mapIdx);
    if (battle.specialMap) {
        BattleLoading::SpecialMapAttach(battle);
        if (!IsCoop())
            record.labyrinth.subQuestType = BattleClass::Labyrinth::SubQuestType::LabyrinthBoss;
    }
    co_return true;
}

bool SetUp::FillUnit(BattleCharaObj& unit, const UserUnit& handed)
{
    Chara& chara = *unit.chara;
    if (!areUnitsStored)
        chara.Clear();
    // Frame and box exclude each other: an empty slot shows the frame, a filled one its box.
    footer.frameObj.at(unit.selfIndex)->SetActive(handed.masterId == 0);
    SetActive(unit.info, handed.masterId != 0);
    // An empty slot is no failure and answers true. An id without a row, below, answers false and
    // ends the set-up.
    if (handed.masterId == 0) {
        chara.deadEffect = true;
        return true;
    }
    unit.udata = Kro::Utils::FindDictionary(Tables().GetUnitListDataTable(), handed.masterId);
    if (!unit.udata)
        return false;
    unit.charaName = unit.udata->unit_name;
    unit.identificationName = unit.udata->identification_name;
    unit.element = unit.udata->element;
    unit.job = unit.udata->job;

    // A stored unit keeps what the record has, such as its wounds and gauge. For a new one
    // SetParamCharaBattle comes first, and SetParamEx and the assignments add to it.
    if (!areUnitsStored) {
        Utils::SetParamCharaBattle(chara, handed.masterId, handed.exp, handed.limit, handed.technic, nullptr);
        SetParamEx(chara, handed);
        chara.charaType = BattleClass::CharaType::UNIT;
        chara.weaponMasterId = handed.weaponMasterId;
        chara.strVal = handed.strVal;
        chara.accessoryMasterId = handed.accessoryMasterId;
        chara.uniqueId = handed.uniqueId;
    }
    // The weapon belongs to the actor and not to the record's entry, so it is worked out for
    // stored units too. For new ones this needs the weapon's id and strength set just above.
    if (chara.weaponMasterId != 0)
        Utils::SetParamWeapon(unit.weapon, chara.weaponMasterId, chara.strVal, handed.weaponAbilityNo);
    ShowUnitBox(unit);
    return true;
}

void SetUp::ShowUnitBox(BattleCharaObj& unit)
{
    BattleUnitInfo& box = unit.UnitInfo();
    box.status->Clear();
    box.UnitClear(areUnitsStored);
    box.SetFrame();
    box.LoadImageRequest(unit.udata->id);
    unit.RefreshElementIcons();
    BattleCamera::SetUnitTransformParent(unit, battle.specialMap);
}

TaskOf<bool> SetUp::CoBuildParty()
{
    const Side units = battle.Units();
    // All slots are checked before the first model is fetched, so an unknown id fails without that
    // wait.
    for (BattleCharaObj* unit : units) {
        if (!FillUnit(*unit, party[unit->selfIndex]))
            co_return false;
    }
    if (IsQuest(QuestType::Raid)) {
        battle.raid->Clear();
        co_await battle.raid->CoStart();
    } else if (IsQuest(QuestType::Union)) {
        battle.coUnion->Clear();
    }
    // Each model is awaited before the next is requested.
    for (BattleCharaObj* unit : units) {
        if (unit->IsFilled())
            co_await BattleLoading::CoLoadUnit(*unit);
    }

    // A resumed battle keeps the summons in its record, but a co-op battle takes them from the
    // hand-over even then. The wipe is shown if a resumed battle is past its first wave.
    if (!record.resumeReq || IsCoop())
        RegisterSummons();
    else if (record.wave > 1)
        Show(battle.wipe);
    // Comes after the loop that fills the units, because BaseUnitParam takes the whole party.
    // Stored units must skip this: SetPositionBonus adds to the gauge, so each resume would push
    // it further, and the wave would fall back to 1.
    if (!areUnitsStored) {
        BaseUnitParam(units, party);
        record.wave = 1;
        SetPositionBonus(units);
    }
    co_await battle.Effects().CoInit({units.begin(), units.end()}, true);
    // Has to come before NoteHitPoints, so that the raised maximum is the one noted in the record.
    if (manager.isTutorial)
        Battle::MakeUnbeatable(units);
    if (manager.isTutorial2)
        battle.tutorial2->StartTutorial2();
    NoteHitPoints();
    co_return true;
}

void SetUp::RegisterSummons()
{
    // Slot 0 is the player's own summon, slot 1 the friend's. An id of 0 leaves its slot in the
    // record as it was.
    const std::array summons{handOver.userSummon, handOver.friendSummon};
    for (size_t slot = 0; slot < summons.size(); ++slot) {
        if (summons[slot].masterId == 0)
            continue;
        record.summon.masterIdArray[slot] = summons[slot].masterId;
        record.summon.timeArray[slot] = Tables().GetSummonListDataTable().At(summons[slot].masterId).summon_time;
        record.summon.arousalArray[slot] = summons[slot].arousal;
    }
}

// A stored unit's maximum may be raised or lowered just now, so what was noted for it stays.
void SetUp::NoteHitPoints()
{
    for (BattleCharaObj* unit : battle.Units()) {
        Chara& chara = *unit->chara;
        // Empty slots and the dead get neither a note nor a new gauge.
        if (!unit->IsAlive())
            continue;
        if (!areUnitsStored) {
            // A labyrinth unit may come in with more hit points than its maximum: with 1200 of
            // 1000 the maximum becomes 1200, and that is what the next line notes twice.
            if (IsQuest(QuestType::Labyrinth))
                chara.hpMax = std::max(chara.hpMax, chara.hp);
            record.unitHpMaxArray[unit->selfIndex] = chara.status.weaknessStoreHpMax = chara.hpMax;
        }
        unit->ResetHpGauge();
    }
}

void SetUp::StartMusic(bool isBoss)
{
    // Empty slots are tested as well, so their `masterId` would have to be in the list too. The
    // flag is set even when it is too early for the song.
    battle.isPurelyMonsterParty = std::ranges::all_of(battle.Units(),
        [](const BattleCharaObj* unit) { return std::ranges::count(Common::PURELY_IDS, unit->chara->masterId) > 0; });
    const bool hasOwnSong = battle.isPurelyMonsterParty && Api().ServerUnixTime() > PURELY_MONSTER_UNIXTIME;
    BGMBattle(hasOwnSong ? PURELY_MONSTER_BGM : battle.GetBattleBGM(isBoss));
}

// The server charges for the battle before it answers. So the record is written first: whoever resumes it asks again,
// and a run is charged once.
TaskOf<bool> SetUp::CoAnnounce()
{
    // The wounds of a labyrinth's monsters come with the reply, and are only stored when the first wave stands.
    const bool isAnnounced = IsQuest(QuestType::Labyrinth) ? record.initFinish : record.isBattleContinue;
    // The tutorials have already told the server their step in CoCheckTutorial.
    if (isAnnounced || manager.isTutorial || manager.isTutorial2)
        co_return true;
    // Debug and co-op battles ask nothing here, yet are marked as announced below like the others.
    if (!isDebugBattle && !IsCoop()) {
        StoreAsBegun();
        if (!co_await (IsQuest(QuestType::Labyrinth) ? CoAnnounceLabyrinth() : CoAnnounceQuest()))
            co_return false;
    }
    // This changes the record in memory; StoreAsBegun at the end of CoInitOnce writes it to the
    // file. If the game ends in between, the stored record still counts as not announced and the
    // request is repeated.
    co_return record.isBattleContinue = true;
}

TaskOf<bool> SetUp::CoAnnounceQuest()
{
    SendQuestBattle request;
    request.questType = handOver.serverQuestType;
    request.questId = record.questId;
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
    if (reply->subResult != SubResult::SUCCESS)
        co_return false;
    Utils::SetAp(reply->nowAp, reply->maxAp, reply->unixTime);
    co_return true;
}

TaskOf<bool> SetUp::CoAnnounceLabyrinth()
{
    SendLabyrinthQuestBattle request;
    request.iconId = record.labyrinth.iconId;
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags, Network::IndicatorId::NONE);
    if (reply->subResult != SubResult::SUCCESS)
        co_return false;
    // The reply tells how far the labyrinth's battle had come and the hit points of its three
    // monsters, which are kept in `battle` and not in the record.
    battle.waveContinue = reply->monster.wave;
    battle.monsterHpArray = {reply->monster.hp1, reply->monster.hp2, reply->monster.hp3};
    // Wave 0 leaves the record's own wave. This has to run after CoBuildParty, which sets the wave
    // of a new battle to 1 and would undo it.
    if (battle.waveContinue > 0)
        record.wave = battle.waveContinue;
    co_return true;
}

Task CoInitOnce(Battle& battle)
{
    bool isReady = false;
    try {
        // The temporary SetUp lives until the awaited expression is over, so its references and
        // its party stay valid through every wait in CoRun. An exception from a step is logged and
        // ends like an answer of false.
        isReady = co_await SetUp(battle).CoRun();
    } catch (const std::exception&) {
        Log::CurrentException();
    }
    if (!isReady) {
        Utils::CrashReport("CoInitOnce()", "?");
        co_return battle.Abandon();
    }
    StoreAsBegun();
    // Battle::Init is handed to the fade as a callback, so this task ends without waiting for it.
    GlobalUI::Get().fade->In(Guard(&battle, [&battle] { battle.Init(); }));
}

} // namespace

void Battle::InitOnce()
{
    // Back to the defaults, so switches set in an earlier battle don't carry over into this one.
    Switches() = {};
    InitCanvasRatio(10 / tutorialRoot->Height());
    startTime = static_cast<float>(Clock::RealTime());
    GlobalUI::Get().bar->Init(ExpectedLoadingTime(SaveQB()));
    // Returns at the first wait of the set-up, so whoever calls InitOnce can't count on map, units
    // or record being ready.
    Run(CoInitOnce(*this));
}

void Battle::MakeUnbeatable(Side side)
{
    for (const BattleCharaObj* actor : side) {
        // The dead and the empty slots are left alone, as hit points would bring them back to
        // life.
        if (actor->IsAlive())
            actor->chara->hp = actor->chara->hpMax = 99999;
    }
}

void Battle::ChangeGraphicQuality()
{
    SwitchLevel(Share::Get().save.config.isLowQuality ? 0 : 1);
}

void Battle::SwitchLevel(int level)
{
    // Level 0, for low quality, switches the map's effect objects off; the levels above it are
    // treated alike.
    manager->battle3d->map.SetEffectObject(level > 0);
}

} // namespace game
