// Small things that the whole battle shares: its kind, questions about a side or a model, speed, lenses and icons.
// Percentages, chance and the elements are in game/battle/rules/Arithmetic.h.
#pragma once

#include "game/battle/flow/Side.h"
#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/QuestType.h"
#include "game/data/kinds/UnitParam.h"

namespace engine {
class Sprite;
}

namespace game {

class BattleManager;
class BattleResource;
struct MonsterData;
struct QuestBattleData;
struct QuestWaveData;
struct SaveQuestBattle;

SaveQuestBattle& SaveQB(); // the record of the running battle

} // namespace game

namespace game::BattleUtils {

// Where effects on a whole side are centred, and how those of monsters are turned.
constexpr Vec3 UnitCenterPos{0.51f, 0, -0.982f};
constexpr Vec3 MonsterCenterPos{0.35f, 0, -0.25f};
constexpr Vec3 AllTargetUnitAngle{0, 180, 0};

bool IsQuest(QuestType type);
bool IsCoop(); // union or raid
bool IsStoryType(); // main, character, event or labyrinth
const QuestBattleData* GetBattleData(); // or null
const QuestWaveData* GetWaveData(int wave); // from 0; or null
BattleManager* GetManager(); // null outside the scene

bool CheckAnnihilation(Side side); // nobody is alive
bool IsWaveEnd(Side side); // and every death has been played
int CountAlive(Side side);
int64_t TotalHp(Side side);
int AliveRandom(Side side); // 0 if nobody lives
int SkillEntryCount(const BattleManager& manager);
bool IsDeckEmpty(); // the Main scene handed over no unit

void SetTimeScale(QuestType questType);
void SetDisplay(bool low); // low: at most 800 lines are drawn
void InitCanvasRatio(float scale);
float FOV(float fov); // for this screen's shape
float Angle(Vec3 from, Vec3 to); // degrees about the vertical
void SetAngle(Object& object, const Object& target);
bool CheckServerTimeDifference(float local, float server, float diff);

// Null where there is no such icon.
std::shared_ptr<Sprite> GetUnitElementJob(BattleResource& resource, ElementParam::Element element, UnitParam::Job job);
std::shared_ptr<Sprite> GetMonsterRaceSprite(
    BattleResource& resource, ElementParam::Element element, const MonsterData* monster);

// These also set and lift the game's pause.
void ObjectInvisible(BattleManager& manager);
void ObjectVisible(BattleManager& manager);
bool IsPauseMenuShow(const BattleManager& manager);

bool IsSpecialMap(int mapIdx);
void SeaMap(Side units, int mapIdx);
bool IsSpecialModel(const BattleCharaObj& actor); // makes an entrance
bool IsColossus(const BattleCharaObj& actor);
bool IsColossus4(const BattleCharaObj& actor);
bool IsReaction(const BattleCharaObj& actor); // flinches when hit
float SkillTime(const BattleCharaObj& actor, float seconds); // giants take their own time
bool IsMonsterTandemEffect(int effectId);
constexpr int SummonModelPlus(int modelId)
{
    return modelId + 1;
}
constexpr int SummonModelDifference(int modelId)
{
    return modelId - 90000;
}
int GetSummonIdFromModelId(int modelId); // or -1

} // namespace game::BattleUtils
