// The fixture of the rules' tests: a real battle in which nobody acts unless the test says so.
//
// All nine actors are plain: 10,000 HP, attack 1000, defence and resists 100, no element, warriors, the monsters
// ghosts. Chance is fixed too: every roll is 1 and the variance is none.
#pragma once

#include "engine/base/Random.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/rules/Targets.h"
#include "game/data/records/battle/SkillData.h"
#include "tests/support/BattleScene.h"

namespace game {

using SkillParam::StatusType;
using SkillParam::TargetType;
using Status = SkillData::Status; // type, time, chance, percent, parameter

class Arena : public BattleScene {
protected:
    static constexpr int FULL_HP = 10'000;

    void SetUp() override;
    static void Reset();

    static BattleCharaObj& Unit(int slot = 0) { return BattleScene::Unit(slot); }
    static BattleCharaObj& Monster(int slot = 0) { return BattleScene::Monster(slot); }

    static SkillData Attack(TargetType target, const std::vector<Status>& statuses = {}); // one hit of power 100
    static SkillData Support(TargetType target, const std::vector<Status>& statuses);
    const SkillData& Define(SkillData skill); // under the next id

    static void Give(BattleCharaObj& actor, StatusType ability, int percent = 0, int percentMax = 0);
    static void Treaty(BattleCharaObj& actor, StatusType type, int value);
    // From the actor itself, unless a giver is named. Its values are in force afterwards.
    void Grant(BattleCharaObj& actor, Status status, BattleCharaObj* giver = nullptr);
    void Grant(BattleCharaObj& actor, StatusType type, int percent) { Grant(actor, {type, 20, 100, percent}); }
    static void Pass(BattleCharaObj& actor) { StatusRules::UpdateStatus(actor); }
    // With a full gauge, until its hits have landed.
    void Cast(BattleCharaObj& user, const SkillData& skill, int targetIndex = 0);

private:
    std::vector<SkillData> defined{{}};
};

} // namespace game
