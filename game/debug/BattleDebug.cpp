/*
 * Drives a panel that lies over a running battle and changes it directly. The button handlers flip
 * shared debug switches or write into the battle, and OnUpdate repaints the labels and the state
 * text from those values, so no handler has to refresh the switch colours itself. Skills, summons,
 * models and maps are started from the pad, which calls back into this component with an id. Tasks
 * such as OnSkill wait across frames, so they check the battle again afterwards. A battle must
 * exist while the panel is active, since OnUpdate reads it without a test.
 */
#include "game/debug/BattleDebug.h"

#include "engine/format/Strings.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/scene/Waits.h"
#include "engine/ui/ScreenPoints.h"
#include "game/assets/DataLoader.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleLoading.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleLog.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/rules/DebugSwitches.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleKamera.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/utils/CrashReport.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/debug/BattleDebugPad.h"
#include "game/framework/kro/DebugMenu.h"

namespace game {

REGISTER(BattleDebug)
REGISTER(BattleDebugPosObj)

namespace {

using namespace BattleUtils;

constexpr float BUSY_ALPHA = 0.2f;

void Flip(bool& flag)
{
    flag = !flag;
}

std::string Flags(Side side, bool (*flagOf)(const BattleCharaObj&))
{
    std::string list;
    for (const BattleCharaObj* actor : side)
        list += flagOf(*actor) ? "True," : "False,";
    return list;
}

void FillGauges(Battle& battle)
{
    BattleClass::Summon& summons = SaveQB().summon;
    for (size_t slot = 0; slot < summons.gaugeArray.size(); ++slot) {
        // Slots with a master id of 0 are left alone, and so are the summon gauges as a whole
        // while summon.entry is set.
        if (summons.masterIdArray[slot] != 0 && !summons.entry)
            summons.gaugeArray[slot] = 1;
    }
    for (int stone = 0; stone <= BattleLinkStock::MAX_STOCK; ++stone)
        battle.footer->linkstock->Add(100);
    for (const BattleCharaObj* unit : battle.Units()) {
        if (unit->IsAlive())
            unit->chara->skill.gaugeTime = 100;
    }
}

Task CoCharge(BattleCharaObj& actor, const SkillData* row)
{
    // A negative index means that the skill has no charge status; the task then ends at once and
    // leaves the actor's charge values alone.
    const int index = CompareSkillStatusIndex(*row, SkillParam::StatusType::CHARGE_SKILL);
    if (index < 0)
        co_return;
    BattleClass::Skill& skill = actor.chara->skill;
    skill.chargeSkillCountMax = row->GetParam(index);
    skill.chargeSkillCount = 0;
    co_await Seconds(row->GetTime(index));
}

} // namespace

Battle& DebuggedBattle()
{
    return *Ref<BattleManager>(GetManager())->battle;
}

BattleCharaObj& FirstLiving(Side side)
{
    // If none is alive the first actor is returned, so callers still get one but must test IsAlive
    // where it matters. The side must not be empty.
    const auto found = std::ranges::find_if(side, [](const BattleCharaObj* actor) { return actor->IsAlive(); });
    return found == side.end() ? *side.front() : **found;
}

BattleDebug& BattleDebug::Open()
{
    return Spawn<BattleDebug>("Prefab/Debug/BattleDebug");
}

void BattleDebug::OnUpdate()
{
    PaintSwitches();
    ShowParams();
    // The text panel serves two uses. At the DamageLog level trace holds a string and wins over
    // the state text, even if the state text is switched on too.
    test->SetActive(showsTest || paramCount == DamageLog);
    if (test->IsActive())
        testText->text = Switches().trace.value_or(TestText());
}

void BattleDebug::PaintSwitches()
{
    const DebugSwitches& switches = Switches();
    const std::pair<Text*, bool> labels[] = {{debugText, group->IsActive()}, {damageText, switches.debugDamage},
        {mutekiText, switches.debugMuteki}, {cameraText, switches.debugCamera}, {rndText, switches.debugRnd},
        {paramText, paramCount != NoParams}, {stateText, showsTest}};
    for (const auto& [label, isOn] : labels)
        label->color = Kro::SwitchColor(isOn);
    skillEnemyText->text = isSkillEnemy ? "敵スキル" : "味方スキル";
}

void BattleDebug::ShowParams()
{
    const auto& actors = DebuggedBattle().charaObjList;
    for (size_t index = 0; index < actors.size(); ++index) {
        // Labels are made on first need and hang on the actor's own status display. The list grows
        // in step with the loop, so paramLabels[index] exists below, and a label shares its index
        // with its actor.
        if (index == paramLabels.size())
            paramLabels.push_back(Copy(*paramLabel, &actors[index]->info->status->Host()));
        const Chara& chara = *actors[index]->chara;
        SetActive(paramLabels[index], paramCount == OnActors && actors[index]->IsAlive());
        paramLabels[index]->text = fmt::format(
            "HP:{} / {}\nATK:{}\nDEF:{}\nSPD:{}", chara.hp, chara.hpMax, chara.attack, chara.defense, chara.speed);
    }
}

std::string BattleDebug::TestText() const
{
    const Battle& battle = DebuggedBattle();
    const auto tandem = [](const BattleCharaObj& actor) { return actor.tandemEntry; };
    const auto skills = [](Side side) {
        return Flags(side, [](const BattleCharaObj& actor) { return actor.chara->skill.entry; }) + "\n"
            + Flags(side, [](const BattleCharaObj& actor) { return actor.chara->skill.play; });
    };
    return fmt::format("quest番号={}\nmap番号={}\nsummon={}\ntandem:\nmonster={}\nunit={}\nskill:\nmonster={}\nunit={}"
                       "\natk_list={},skill_list={}\nmpause={},g={},a={}\ncontinue={},allDeadCount={}",
        SaveQB().questId, battle.mapIdx, SaveQB().summon.entry, Flags(battle.Monsters(), tandem),
        Flags(battle.Units(), tandem), skills(battle.Monsters()), skills(battle.Units()), battle.attackObjList.size(),
        battle.skillObjList.size(), battle.manager->menuPause, battle.manager->gamePause, battle.activeTimePause,
        battle.coUnion->continueCount, battle.coUnion->allDeadCount);
}

void BattleDebug::OnDebugButton()
{
    // Brings the panel back from BUSY_ALPHA, even if the task that dimmed it hasn't ended.
    canvasGroup->alpha = 1;
    // This toggles, so the handlers that call it to put the panel away count on the group being
    // open.
    group->SetActive(!group->IsActive());
    Hide(debugPad);
}

void BattleDebug::OnOffButton()
{
    Hide(Host());
}

void BattleDebug::OnDamageButton()
{
    Flip(Switches().debugDamage);
}

void BattleDebug::OnMutekiButton()
{
    Flip(Switches().debugMuteki);
}

void BattleDebug::OnRndButton()
{
    Flip(Switches().debugRnd);
}

void BattleDebug::OnTestButton()
{
    Flip(showsTest);
}

void BattleDebug::OnCameraButton()
{
    const BattleClass::CameraManager& cameras = DebuggedBattle().Cameras();
    Flip(Switches().debugCamera);
    // An assignment, not a comparison: run takes the new value of the switch, and that value picks
    // the branch.
    if ((cameras.kamera->run = Switches().debugCamera))
        cameras.kamera->SetFix();
    else
        cameras.camera->SetCamera(true);
}

void BattleDebug::OnParamButton()
{
    paramCount = (paramCount + 1) % (DamageLog + 1);
    // trace is present, though empty, at DamageLog and absent at the other levels; OnUpdate goes
    // by its presence.
    Switches().trace = paramCount == DamageLog ? std::optional<std::string>("") : std::nullopt;
    if (DebuggedBattle().mainLoop)
        FillGauges(DebuggedBattle());
}

void BattleDebug::OnEffectButton(std::string name)
{
    // erase returns 0 if the effect was off, and then the insert turns it on. If it was on, erase
    // returns 1, the insert is skipped and isOn is false.
    const bool isOn = effects.erase(name) == 0 && effects.insert(name).second;
    At<Graphic>(name).color = isOn ? Color::Rgb(0xFF0000) : Color::White();
    note->text = name == "Sepia" ? "" : name + ": このエンジンにはない効果です";
    // Taken from the set and not from the button pressed, so that pressing another effect leaves
    // Sepia as it was.
    DebuggedBattle().Cameras().subCamera->filter = effects.contains("Sepia") ? Effect::Sepia : Effect::None;
}

void BattleDebug::OnUnitDieButton()
{
    for (const BattleCharaObj* unit : DebuggedBattle().Units())
        unit->chara->hp = 0;
    OnDebugButton();
}

void BattleDebug::HurtMonsters(float share)
{
    const Battle& battle = DebuggedBattle();
    if (!battle.mainLoop)
        return;
    const auto damageOf = [=](const Chara* chara) {
        // A share of 1 takes hpMax without going through float, which has 24 bits of precision and
        // would turn 16,777,217 into 16,777,216. Smaller shares are cut down to a whole number:
        // 0.1 of 1234 gives 123.
        return share < 1 ? static_cast<int64_t>(static_cast<float>(chara->hpMax) * share) : chara->hpMax;
    };
    // Co-op counts the damage to the boss, once per call, as the full share of its hpMax even if
    // it has less hp left.
    if (IsCoop())
        SaveQB().givenDamage = SafeCast(SaveQB().givenDamage + damageOf(battle.Boss().chara));
    bool hasKilled = false;
    for (BattleCharaObj* monster : battle.Monsters()) {
        if (!monster->IsAlive())
            continue;
        // With hpMax 1000, hp 60 and a share of 0.1 the damage is 100, and max turns -40 into 0.
        monster->chara->hp = std::max<int64_t>(monster->chara->hp - damageOf(monster->chara), 0);
        monster->ShowHp();
        hasKilled |= monster->IsHpZero();
    }
    if (hasKilled)
        OnDebugButton();
}

void BattleDebug::OnCrashButton()
{
    Utils::CrashReport("進行不能のログ確認", Replace(TestText(), "\n", "_"));
    OnDebugButton();
}

void BattleDebug::OpenPad(std::string mode)
{
    // Comes first because it hides the pad, which Set then shows again. mode must be the name of a
    // BattleDebugPad::Mode.
    OnDebugButton();
    debugPad->Set(ParseEnum<BattleDebugPad::Mode>(mode).value());
}

void BattleDebug::OnUnitSkillButton()
{
    isSkillEnemy = false;
    OpenPad("Skill");
}

void BattleDebug::OnMonsterSkillButton()
{
    isSkillEnemy = true;
    OpenPad("Skill");
}

Task BattleDebug::OnSkill(int id)
{
    const SkillData* row = Tables().GetSkillDataTable().Find(id);
    // skillUser is set while a forced skill runs, so a second one is not started on top of it.
    if (!row || row->id <= 0 || Switches().skillUser)
        co_return;
    Battle& battle = DebuggedBattle();
    canvasGroup->alpha = BUSY_ALPHA;
    if (!IsMonsterTandemEffect(row->effect_id))
        co_await battle.Effects().DebugEffect(row->effect_id);
    co_await Seconds(0.1);

    BattleCharaObj& actor = FirstLiving(isSkillEnemy ? battle.Monsters() : battle.Units());
    if (isSkillEnemy)
        battle.log->Add(&actor, actor.charaName + "は", row->name + "の構え!");
    co_await CoCharge(actor, row);
    // Checked anew after the waits above: the actor may have died or another forced skill may have
    // begun. The target is picked this late for the same reason.
    if (const BattleCharaObj* target = isSkillEnemy ? battle.GetTargetChara(actor) : battle.target->Aimed();
        target && actor.IsAlive() && !Switches().skillUser) {
        Switches().skillUser = actor;
        Switches().skillId = id;
        co_await battle.skill->Run(battle.skill->Coroutine(actor, target->selfIndex));
        Switches().skillUser = nullptr;
    }
    co_await Seconds(3);
    canvasGroup->alpha = 1;
}

void BattleDebug::Summon(int id)
{
    BattleSummon& summon = *DebuggedBattle().footer->summon;
    // The exchange comes last, so an unknown id doesn't mark a summon as entered. It yields the
    // old value, so a summon already under way keeps a second from starting.
    if (id > 0 && Tables().GetSummonListDataTable().Contains(id) && !std::exchange(SaveQB().summon.entry, true))
        summon.Run(summon.Coroutine(id, true, 0));
}

Task BattleDebug::CoLoadModel(Ref<BattleCharaObj> actor, int id)
{
    actor->manager->gamePause = true;
    canvasGroup->alpha = BUSY_ALPHA;
    co_await Run(BattleLoading::CoReplaceModel(*actor, id));
    actor->manager->gamePause = false;
    canvasGroup->alpha = 1;
}

Task BattleDebug::CoMapLoad(int id)
{
    Battle& battle = DebuggedBattle();
    // mapIdx takes the new id here and gives back the old one, which is padded to three digits to
    // name both bundle and scene: 7 becomes "007".
    const std::string old = fmt::format("{:03}", std::exchange(battle.mapIdx, id));
    Share::Get().dataloader->UnLoadRequest(BundleName("map/" + old));
    Scenes::Unload(old);
    co_await Frames(2);
    co_await BattleLoading::CoLoadAssetMap(battle, id);
}

Task BattleDebug::CoDrawingTest()
{
    // Models are swapped one after another with waits between them; a press in that time is
    // dropped, as it would flip isDrawingTest halfway through the list.
    if (std::exchange(isChanging, true))
        co_return;
    Flip(isDrawingTest);
    for (BattleCharaObj* actor : DebuggedBattle().charaObjList) {
        // The second press puts back the unit's own model by its chara_id; dead actors are passed
        // over both times.
        if (actor->IsAlive() && actor->IsUnit())
            co_await CoLoadModel(actor, isDrawingTest ? testUnitModel : actor->udata->chara_id);
        else if (actor->IsAlive())
            co_await CoLoadModel(actor, isDrawingTest ? testMonsterModel : actor->ModelId());
    }
    isChanging = false;
}

void BattleDebugPosObj::OnLateUpdate()
{
    const Battle& battle = DebuggedBattle();
    for (size_t slot = 0; slot < hitObjList.size(); ++slot) {
        const BattleCharaObj& monster = *battle.Monsters()[slot];
        const auto mark = [&](Object* marker, const Object* point) {
            // A marker is hidden without a point or a shown model, so point is not null where its
            // position is read below.
            marker->SetActive(isDisp && point && monster.model && monster.model->IsShown());
            if (marker->IsActive())
                marker->anchoredPosition =
                    ScreenToLocal(Host(), battle.Cameras().subCamera->WorldToScreen(point->WorldPosition()));
        };
        mark(attackPosObjList[slot], monster.attackPosObject);
        mark(hitObjList[slot], monster.hitObject);
    }
}

} // namespace game
