// Loads the effects of both sides, keeps a pool of players for each effect id, and starts them.
//
// Showing an effect never loads or makes anything. An id without a row, or one whose bundle failed, shows nothing.
// When all players of a pool run, the oldest is cut off.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

#include <map>
#include <set>
#include <span>

namespace game {

class BattleCharaObj;
class EffectController;
struct SkillData;
struct SkillEffectData;

// The rows of SkillEffectData that the code knows.
namespace EffectId {
enum : int {
    TUTORIAL_SUMMON = 20002,
    TUTORIAL_BOSS = 20003,
    GUEST_HIT = 20005, // the own swings of guests from other games
    GUEST_HIT_2 = 20006,
    GODDESS_HIT = 20007,
    GODDESS_HIT_2 = 20008,
    NORMAL_HIT_00 = 100000,
    CLAW_HIT = 100001,
    HEAL = 100007,
    RECOVER = 100008,
    BUFF = 100009,
    DEBUFF = 100010,
    TANDEM = 100012,
    DEATH_00 = 100018,
    NORMAL_HIT_01 = 100020,
    NORMAL_HIT_KNIGHT = 100031,
    NORMAL_HIT_WARRIOR = 100037,
    NORMAL_HIT_ARCHER = 100043,
    NORMAL_HIT_SUPPORTER = 100049,
    NORMAL_HIT_MAGE = 100055,
    NORMAL_HIT_HEALER = 100067,
    PREVENT = 100086,
    SHILED = 100100,
    DEATH_MONSTER = 100101,
    DEATH_BOSS = 100102,
    MAGIC_CIRCLE = 100124,
    UNIT_CALL = 100125,
};
} // namespace EffectId

bool HasAreaTarget(const SkillData& skill);

// Between whom an effect plays. The objects are followed as they move; the positions are those at its start.
struct EffectPath {
    Ref<Object> trigger, target;
    Vec3 triggerRootPos{0}, targetRootPos{0};
    bool isUnit = false; // it is the party's doing
};

class BattleEffectManager : public Component {
public:
    void Init();
    // Asks for all that one side needs. It doesn't wait for the bundles; `loadCount` tells of those.
    Task CoInit(std::vector<Ref<BattleCharaObj>> charaList, bool unit);
    Task CoInitTutorial();
    Task DebugEffect(int effectId);

    // Each adds so many players to the pool.
    void LoadSkillEffect(int skillID, int allyNum, bool unit);
    void LoadEffect(int effectID, int createCount, bool unit);
    Task CoLoadEffect(int effectID, int createCount, bool unit);
    // For actors that join later.
    Task CoDelayLoad(Ref<BattleCharaObj> charaObj, bool unit);
    Task CoLoadCallEffect(Ref<BattleCharaObj> charaObj);
    void DeleteMonsterEffect();

    static int GetGeneralHitID(const BattleCharaObj& charaObj);
    static int GetGeneralDeathID(const BattleCharaObj& charaObj);
    static int GetGeneralCall(const BattleCharaObj&) { return EffectId::UNIT_CALL; }
    static int GetTandemEffectID(const BattleCharaObj& charaObj);

    // At a point of the world. A scale of 0 is the effect's own.
    void SetEffect(Vec3 setPos, int effectID, bool rot180 = false, float scale = 0);
    void SetEffect(const EffectPath& path, int effectID, float scale = 1);
    // A buff or debuff takes the size of the monster that it concerns.
    void SetEffect(
        const BattleCharaObj* self, const BattleCharaObj* target, const EffectPath& path, const SkillData& skill);
    // Plays a sound that leads the skill's effect, and waits until the effect is due.
    Task SetEffectSound(const SkillData* sdata, float delayTime);

    static void SharedMaterial(Object& obj); // takes the materials off everything below, so that they can go
    // While hidden, the effects that run stand still.
    void SetPlayersShown(bool shown);
    int PoolSize(int effectID) const;

    int playEffectNum = 0; // the effects that run
    int loadCount = 0; // the bundles under way

private:
    struct Effect {
        Ref<Object> obj; // the original, hidden
        bool unit = false;
    };
    struct Player {
        Ref<EffectController> controller;
        bool unit = false;
    };

    void LoadCommonEffects(const BattleCharaObj& actor, bool unit);
    void LoadUnitEffects(const BattleCharaObj& actor);
    void LoadMonsterEffects(const BattleCharaObj& actor);
    Task CoInitEffect(const SkillEffectData* row, int createCount, bool unit);
    Task CoLoadBundle(std::string assetName, bool unit);
    Object& Players();
    std::span<const Player> Pool(int effectID) const;
    EffectController* Oldest(int effectID) const;
    EffectController* TakePlayer(int effectID);

    Ref<Object> players;
    std::set<std::string> loadList; // the assets under way
    std::map<std::string, Effect> effectAssetDict;
    std::map<int, std::vector<Player>> effectDict;

    DESCRIBE(BattleEffectManager, (Component))
};

} // namespace game
