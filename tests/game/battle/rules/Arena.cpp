/*
 * Puts a real battle into a fixed, plain state and gives tests ways to alter it. SetUp builds the
 * scene and ends in Reset, which a test can call again to start another case in the same battle.
 * Grant and Cast register a skill through Define before the game's own code looks it up by id,
 * while Give and Treaty set an ability without a skill.
 */
#include "tests/game/battle/rules/Arena.h"

#include "game/battle/flow/BattleTarget.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

constexpr int THREE_MONSTERS = 3, GHOST = 101;

void MakePlain(BattleCharaObj& actor)
{
    Chara& chara = *actor.chara;
    // Saved here so that the type survives Clear.
    const auto kind = chara.charaType;
    chara.Clear();
    chara.charaType = kind;
    chara.masterId = actor.udata ? actor.udata->id : GHOST;
    chara.hp = chara.hpMax = 10'000;
    chara.attack = 1000;
    chara.defense = chara.physicalResist = chara.magicResist = chara.speed = 100;
    actor.element = ElementParam::Element::NONE;
    actor.job = UnitParam::Job::Warrior;
    actor.weapon.Clear();
    if (actor.IsMonster())
        actor.mdata = &Tables().GetMonsterDataTable().At(GHOST);
}

} // namespace

void Arena::SetUp()
{
    BattleScene::SetUp();
    Enter(THREE_MONSTERS);
    HoldActors();
    Fight().StopTasks();
    Reset();
}

void Arena::Reset()
{
    for (BattleCharaObj* actor : Fight().charaObjList)
        MakePlain(*actor);
    SaveQuestBattle& record = SaveQB();
    record.questType = QuestType::MainNormal;
    record.tandemStock = record.knockDownCount = record.givenBreak = record.breakCount = 0;
    record.burstGauge = 0;
    Fight().target->isBossParts = false;
    // Refilled on each Reset, so a case starts from the same rolls however many an earlier one
    // used.
    Random::Script(std::vector<double>(20'000, 1));
}

SkillData Arena::Attack(TargetType target, const std::vector<Status>& statuses)
{
    SkillData skill = Support(target, statuses);
    skill.skill_type = SkillParam::SkillType::PHYSICAL_ATTACK;
    skill.damage_percent = 100;
    skill.damage_count = 1;
    return skill;
}

SkillData Arena::Support(TargetType target, const std::vector<Status>& statuses)
{
    SkillData skill{
        .element2 = ElementParam::Element2::EMPTY, .skill_type = SkillParam::SkillType::SUPPORT, .target = target};
    // The list must fit the skill's own status array, as copy doesn't check its end.
    std::ranges::copy(statuses, skill.statuses.begin());
    return skill;
}

const SkillData& Arena::Define(SkillData skill)
{
    // The list begins with one blank row, so the first id is 1 and 0 can mean "not defined yet",
    // as Cast reads it.
    skill.id = static_cast<int>(defined.size());
    defined.push_back(skill);
    SetTable(&SkillData::id, defined);
    return BattleUtils::FindSkill(skill.id);
}

void Arena::Give(BattleCharaObj& actor, StatusType type, int percent, int percentMax)
{
    BattleClass::Ability& ability = actor.chara->ability;
    int slot = 0;
    // Type 0 marks a free slot, so abilities fill up from slot 0 in the order they are given.
    while (ability.GetType(slot) != 0)
        ++slot;
    ability.SetType(slot, ToInt(type));
    ability.SetPercent(slot, percent);
    ability.SetPercentMax(slot, percentMax);
    BattleUtils::AddAbilityIcon(actor, type, percent);
}

void Arena::Treaty(BattleCharaObj& actor, StatusType type, int value)
{
    BattleUtils::AddAbilityIcon(actor, type, value, true);
}

void Arena::Grant(BattleCharaObj& actor, Status status, BattleCharaObj* giver)
{
    BattleCharaObj& from = giver ? *giver : actor;
    StatusRules::SetStatus(
        actor, {Define(Support(TargetType::SINGLE, {status})), 0, BattleUtils::GiverIndexOf(from), &from});
    Pass(actor);
}

void Arena::Cast(BattleCharaObj& user, const SkillData& skill, int targetIndex)
{
    user.chara->skill.id = skill.id != 0 ? skill.id : Define(skill).id;
    user.chara->skill.gaugeTime = 100;
    user.chara->skill.entry = true;
    // The battle's shared target index moves for units alone; a monster's aim goes through the
    // coroutine's argument.
    if (user.IsUnit())
        Fight().target->index = targetIndex;
    Await(Fight().skill->Coroutine(user, targetIndex));
    StepSeconds(1.2);
    for (BattleCharaObj* actor : Fight().charaObjList)
        Pass(*actor);
}

} // namespace game
