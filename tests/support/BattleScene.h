// The fixture of every test of a battle: logged in at a server of its own, from where it enters the real scene.
//
//     Enter(5);            // returns when the first wave's fight has begun
//     Monster(0).chara->hp = 1;
//     StepUntil(IsOver);
#pragma once

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/core/state/SaveQuestBattle.h"
#include "tests/support/MainScene.h"

namespace game {

// What the Main scene would hand over.
struct Sortie {
    std::array<int, 6> units{9, 2, 21, 6, 46, 17}; // master ids; knight and warriors in front
    int level = 0; // 0: that of the battle's strongest monster
    bool isArmed = true; // each with a plain weapon of its job
    int summon = 1, friendSummon = 3;
    bool isHard = false;
    std::string drops = "[]"; // the text of the drop file
};

// Any quest, open or not, whatever the player owns: all that precedes the change of scene.
void HandOverBattle(server::Server& server, int questId, const Sortie& sortie = {});

class BattleScene : public BeforeMainScene {
public:
    void HandOver(int questId, const Sortie& sortie = {}) { HandOverBattle(server, questId, sortie); }
    void Enter(int questId, const Sortie& sortie = {});
    // Quits, starts again and enters the stored battle, as the title does.
    void RestartIntoBattle();
    // Until the main loop runs; false, with a failure, if it doesn't.
    bool AwaitFight();

    static Battle* FindBattle(); // null in any other scene
    static Battle& Fight() { return *Ref<Battle>(FindBattle()); }
    static BattleCharaObj& Unit(int slot) { return *Fight().Units()[slot]; }
    static BattleCharaObj& Monster(int slot) { return *Fight().Monsters()[slot]; }
    static bool IsOver(); // won or lost for now; the record says which

    // Keeps everybody's gauges where they are, so that only the test acts.
    static void HoldActors();
    // Starts the deaths of a side.
    static void Fell(Side side);

protected:
    // "Main" and "Title" are then empty scenes.
    void Start() override;
};

} // namespace game
