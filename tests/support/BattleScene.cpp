/*
 * Takes a test from a fresh world into a running battle. HandOverBattle fills the state that the
 * battle scene starts from, both in Share and in the server's player, and Enter then changes the
 * scene and steps frames until the main loop exists. The remaining helpers reach through
 * BattleUtils::GetManager() into the live battle, so all but FindBattle and IsOver need one to be
 * running.
 */
#include "tests/support/BattleScene.h"

#include "engine/scene/Resources.h"
#include "game/battle/flow/DropFile.h"
#include "game/core/rules/Levels.h"
#include "game/core/rules/ParamExt.h"
#include "game/core/rules/Waves.h"
#include "game/core/state/Param.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/player/Player.h"
#include "tests/support/UnionScene.h"

namespace game {
namespace {

// The highest monster level across all waves of the battle, but at least 1: waves whose strongest
// are 3 and 7 give 7. Each wave must list a monster, as ranges::max needs a non-empty range.
int LevelOf(int battleId)
{
    int level = 1;
    for (const QuestWaveData* wave : Utils::GetWaveData(battleId))
        level = std::max(level, std::ranges::max(wave->monsters, {}, &QuestWaveData::Monster::level).level);
    return level;
}

// Takes the first R weapon in the table whose category fits the unit's job, or 0 if there is none.
int PlainWeaponFor(int unitId)
{
    const UnitParam::Job job = Tables().GetUnitListDataTable().At(unitId).job;
    const WeaponListData* weapon = Tables().GetWeaponListDataTable().FindFirst([=](const WeaponListData& row) {
        return row.rarity == RarityParam::Rarity::R && WaponParamExt::EquipJob(row.weapon_category) == job;
    });
    return weapon ? weapon->id : 0;
}

} // namespace

void BattleScene::Start()
{
    BeforeMainScene::Start();
    Share::Get().InitHeavy({}); // or the battle would, and replace the tables that a test has set
    StepUntil([] { return Share::Get().IsEndInitHeavy(); });
    for (const std::string scene : {"Main", "Title"})
        Resources::AddFile("Scene/" + scene + ".xml", R"(<Object name="Elsewhere"/>)");
}

void HandOverBattle(server::Server& server, int questId, const Sortie& sortie)
{
    const QuestListData& quest = Tables().GetTable<QuestListData>().At(questId);
    const int level = sortie.level ? sortie.level : LevelOf(sortie.isHard ? quest.battle_hard_id : quest.battle_id);
    MainToGame& toGame = Share::Get().param.mainToGame;
    // The hand-over object is shared and outlives a battle, so units and summons of an earlier
    // sortie must go first.
    toGame.Clear();
    toGame.questId = questId;
    toGame.isHard = sortie.isHard;
    toGame.partyNo = 1;
    toGame.userSummon.masterId = sortie.summon;
    toGame.friendSummon.masterId = sortie.friendSummon;
    for (size_t slot = 0; slot < sortie.units.size(); ++slot) {
        // An id of 0 leaves its slot empty, as Clear() left it.
        if (const int id = sortie.units[slot]) {
            const int weapon = sortie.isArmed ? PlainWeaponFor(id) : 0;
            toGame.userUnitArray[slot].Setter(id, Utils::GetUnitNeedExp(level), level, weapon, 0, 0, 0, 1);
        }
    }
    SaveQB().Clear();
    BattleUtils::SaveDrop(sortie.drops);
    // The server's run must name the same quest, difficulty and party as the hand-over above.
    server.EditPlayer([&](server::Player& player) {
        player.run = {.questId = questId, .isHard = sortie.isHard, .party = 1, .isPaid = true};
    });
}

void BattleScene::Enter(int questId, const Sortie& sortie)
{
    // An old battle has to be gone first, or AwaitFight would find its main loop and return at
    // once.
    if (FindBattle()) {
        ChangeScene("Main");
        StepUntil([] { return !FindBattle(); });
    }
    if (questId == DODON)
        HandOverUnionBattle(server, 0, 1, sortie);
    else
        HandOver(questId, sortie);
    ChangeScene("Battle");
    AwaitFight();
}

// Hands nothing over and doesn't wait: the battle comes from what the data folder kept, and the
// caller goes on with AwaitFight.
void BattleScene::RestartIntoBattle()
{
    Restart();
    ChangeScene("Battle");
}

bool BattleScene::AwaitFight()
{
    return StepUntil([] { return FindBattle() && Fight().mainLoop; });
}

Battle* BattleScene::FindBattle()
{
    const BattleManager* manager = BattleUtils::GetManager();
    return manager ? manager->battle.Get() : nullptr;
}

bool BattleScene::IsOver()
{
    // The order matters: Fight() is reached only after FindBattle() has shown that there is a
    // battle.
    return SaveQB().state == SaveQuestBattle::State::FINISH && SaveQB().waveFinish
        && (SaveQB().resultReq || !FindBattle() || BattleUtils::CheckAnnihilation(Fight().Units()));
}

void BattleScene::HoldActors()
{
    for (BattleCharaObj* actor : Fight().charaObjList)
        actor->startFlag = false;
    Fight().attackObjList.clear();
}

// Only sets the hit points to 0; the deaths themselves play out in the frames that the test steps
// afterwards.
void BattleScene::Fell(Side side)
{
    for (const BattleCharaObj* actor : side)
        actor->chara->hp = 0;
}

} // namespace game
