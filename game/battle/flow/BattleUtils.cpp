/*
 * Answers the battle's shared questions and applies a few settings to the whole of it. What
 * concerns the quest is read from the one record behind SaveQB, so its `questType` and `battleId`
 * must be set before these functions are asked. Questions about a side walk its actors and go by
 * IsAlive, and those about giant models go by one table. The lens ratio is kept as a service:
 * InitCanvasRatio has to run before FOV gives anything but its input.
 */
#include "game/battle/flow/BattleUtils.h"

#include "engine/base/Clock.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/ui/Group.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/core/state/HandOver.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/QuestWaveData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/units/SummonListData.h"

namespace game {

SaveQuestBattle& SaveQB()
{
    return Share::Get().saveQB;
}

namespace BattleUtils {
namespace {

struct Canvas {
    float ratio = 1;
};

// The models that are too large to flinch, and the seconds that their skill motion takes.
constexpr int COLOSSUS = 90105, COLOSSUS4 = 90106;
constexpr std::pair<int, float> GIANTS[] = {{COLOSSUS, 5}, {COLOSSUS4, 4}, {90108, 3}};

// Being in the table is what makes a giant. IsReaction and SkillTime both ask here, so a new row
// changes flinching and skill time together.
std::optional<float> GiantSkillTime(const BattleCharaObj& actor)
{
    for (const auto& [modelId, seconds] : GIANTS) {
        if (actor.ModelId() == modelId)
            return seconds;
    }
    return {};
}

// The calls do not nest: after two that hide, a single one that shows brings everything back and
// lifts the pause.
void ShowInterface(BattleManager& manager, bool isShown)
{
    Battle& battle = *manager.battle;
    BattleFooter& footer = *battle.footer;
    manager.gamePause = !isShown;
    if (isShown) {
        battle.header->SetVisible();
        footer.SetBurstVisible();
        footer.SetUnitDeckVisible();
    } else {
        battle.header->SetInvisible();
        footer.SetBurstInvisible();
        footer.SetUnitDeckInvisible();
    }
    battle.coUnion->stamp->ButtonShowHide(isShown);
    battle.layer2->alpha = isShown ? 1 : 0;
    // Transparency is set apart from touch, so both have to change or an unseen layer would still
    // catch the finger.
    battle.layer2->takesTouches = isShown;
}

bool IsStoryType(QuestType type)
{
    // This leans on the order of the enum: a kind placed before Event counts as story without
    // further ado.
    return type <= QuestType::Event || type == QuestType::Labyrinth;
}

} // namespace

bool IsQuest(QuestType type)
{
    return SaveQB().questType == type;
}

bool IsCoop()
{
    return IsQuest(QuestType::Union) || IsQuest(QuestType::Raid);
}

bool IsStoryType()
{
    return IsStoryType(SaveQB().questType);
}

const QuestBattleData* GetBattleData()
{
    return Tables().GetTable<QuestBattleData>().Find(SaveQB().battleId);
}

const QuestWaveData* GetWaveData(int wave)
{
    const QuestBattleData* battle = GetBattleData();
    // The wave is checked before it indexes the quest's list, so a number past the last wave gives
    // null, as does an unknown quest.
    if (!battle || wave < 0 || wave >= battle->GetWaveCount())
        return nullptr;
    return Tables().GetTable<QuestWaveData>().Find(battle->wave[wave]);
}

BattleManager* GetManager()
{
    // The root is found by its name on each call, so renaming it in the scene would make this
    // answer null.
    const Object* root = World::Get().FindRoot("BattleManager");
    return root ? root->Find<BattleManager>() : nullptr;
}

int CountAlive(Side side)
{
    return static_cast<int>(std::ranges::count_if(side, [](const BattleCharaObj* actor) { return actor->IsAlive(); }));
}

bool CheckAnnihilation(Side side)
{
    // An empty side counts as annihilated too.
    return CountAlive(side) == 0;
}

bool IsWaveEnd(Side side)
{
    return std::ranges::none_of(side, [](const BattleCharaObj* actor) { return actor->IsEnd(); });
}

int64_t TotalHp(Side side)
{
    int64_t total = 0;
    for (const BattleCharaObj* actor : side)
        total += actor->IsAlive() ? actor->chara->hp : 0;
    return total;
}

int AliveRandom(Side side)
{
    int rest = RandomInt(0, CountAlive(side));
    for (int slot = 0; slot < std::ssize(side); ++slot) {
        // The countdown runs only on living actors, because `&&` skips the decrement for the dead.
        // With slots 0 and 2 alive and a `rest` of 1, slot 0 lowers it to 0, slot 1 is passed over
        // and slot 2 is the answer.
        if (side[slot]->IsAlive() && rest-- == 0)
            return slot;
    }
    return 0;
}

int SkillEntryCount(const BattleManager& manager)
{
    return static_cast<int>(std::ranges::count_if(manager.battle->charaObjList,
        [](const BattleCharaObj* actor) { return actor->IsAlive() && actor->chara->skill.entry; }));
}

bool IsDeckEmpty()
{
    // The field itself is the predicate, so a `masterId` of 0 stands for an empty place.
    return std::ranges::none_of(Share::Get().param.mainToGame.userUnitArray, &UserUnit::masterId);
}

void SetTimeScale(QuestType questType)
{
    // Other kinds of quest leave the clock's scale as it is, whatever it was set to before.
    if (IsStoryType(questType))
        Clock::SetScale(Share::Get().save.config.speedUp ? 1.5f : 1);
}

void SetDisplay(bool low)
{
    Service<Screen>().maxHeight = low ? 800 : 0;
}

void InitCanvasRatio(float scale)
{
    constexpr float USUAL_SCALE = 0.008802817f; // ten world units for the interface's 1136
    // The smaller the scale, the wider the lens: 0.0044014085 gives a ratio of 2, which doubles
    // what FOV is given. The scale must not be 0.
    Service<Canvas>().ratio = USUAL_SCALE / scale;
}

float FOV(float fov)
{
    return Service<Canvas>().ratio * fov;
}

float Angle(Vec3 from, Vec3 to)
{
    // Measured from +z towards +x, with height ignored: a `from` that lies straight along +x of
    // `to` gives 90. Two equal points give 0.
    return glm::degrees(std::atan2(from.x - to.x, from.z - to.z));
}

void SetAngle(Object& object, const Object& target)
{
    // The target goes in as `from`, so the angle is that of the direction from the object to the
    // target. The other two axes are set to 0, which removes any tilt.
    object.SetDegrees({0, Angle(target.WorldPosition(), object.WorldPosition()), 0});
}

bool CheckServerTimeDifference(float local, float server, float diff)
{
    // Either clock may be ahead, and a gap of exactly `diff` does not count as a difference.
    return std::abs(local - server) > diff;
}

void ObjectInvisible(BattleManager& manager)
{
    ShowInterface(manager, false);
}

void ObjectVisible(BattleManager& manager)
{
    ShowInterface(manager, true);
}

bool IsPauseMenuShow(const BattleManager& manager)
{
    return IsCoop() ? manager.battle->menu->battleMenuWindow->IsShow() : manager.menuPause;
}

bool IsSpecialMap(int mapIdx)
{
    const QuestBattleData* battle = GetBattleData();
    return mapIdx == 20 || mapIdx == 45 || (battle && battle->battle_map_type == 1);
}

// There the back row stands in shallow water.
void SeaMap(Side units, int mapIdx)
{
    if (mapIdx != 29)
        return;
    // The first three slots are the front row. The side must have at least that many, as subspan
    // does not check.
    for (const BattleCharaObj* unit : units.subspan(3)) {
        if (unit->IsFilled())
            unit->shadow->anchoredPosition.y = 0.01f;
    }
}

bool IsSpecialModel(const BattleCharaObj& actor)
{
    return actor.IsAlive() && actor.specialModel && actor.motion->entryTime > 0;
}

bool IsColossus(const BattleCharaObj& actor)
{
    return actor.ModelId() == COLOSSUS || IsColossus4(actor);
}

bool IsColossus4(const BattleCharaObj& actor)
{
    return actor.ModelId() == COLOSSUS4;
}

bool IsReaction(const BattleCharaObj& actor)
{
    return !GiantSkillTime(actor);
}

float SkillTime(const BattleCharaObj& actor, float seconds)
{
    return GiantSkillTime(actor).value_or(seconds);
}

bool IsMonsterTandemEffect(int effectId)
{
    // Both ends are excluded: 80001 to 89999.
    return effectId > 80000 && effectId < 90000;
}

int GetSummonIdFromModelId(int modelId)
{
    // If several rows share a model, the first one found gives the id.
    const SummonListData* summon =
        Tables().GetSummonListDataTable().FindFirst([=](const SummonListData& row) { return row.model_id == modelId; });
    return summon ? summon->id : -1;
}

} // namespace BattleUtils
} // namespace game
