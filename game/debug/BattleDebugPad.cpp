/*
 * Turns typed or stepped ids into actions on the battle's panel. Set chooses the mode, and with it
 * the table that Names reads; those names label the id on display and are what stepping moves
 * through. OnGoButton then hands the id to the panel, sets the damage factor, or restarts the
 * battle with another quest. The id stays when the mode changes, so Set looks up its name again.
 */
#include "game/debug/BattleDebugPad.h"

#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Waits.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/DebugSwitches.h"
#include "game/core/state/HandOver.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/debug/BattleDebug.h"
#include "game/framework/kro/Utils.h"
#include "game/net/api/Network.h"

namespace game {

REGISTER(BattleDebugPad)

namespace {

using enum BattleDebugPad::Mode;

BattleCharaObj& Subject(BattleDebugPad::Mode mode)
{
    return FirstLiving(mode == UnitModel ? DebuggedBattle().Units() : DebuggedBattle().Monsters());
}

// The panel comes along.
Task CoRestartBattle()
{
    const std::shared_ptr<SceneLoad> load = Scenes::Load("Battle");
    load->onLetIn = [] { SaveQB().Clear(); }; // not before: the old battle still works on the record
    co_await Until([&] { return load->isDone; });
    BattleDebug::Open();
}

} // namespace

void BattleDebugPad::Set(Mode wanted)
{
    mode = wanted;
    Service<DebugStart>().go = false;
    questButtons->SetActive(mode == Quest);
    scaleObj->SetActive(mode == UnitModel || mode == MonsterModel);
    modeText->text = NameOf(mode);
    SetId(id);
    Show(Host());
}

std::map<int, std::string> BattleDebugPad::Names() const
{
    std::map<int, std::string> names;
    if (mode == Quest) {
        for (const QuestListData& quest : Tables().GetQuestListDataTable()) {
            // Quests without a battle are left out, so StartQuest turns them down as well.
            if (quest.battle_id > 0)
                names[quest.quest_id] = quest.quest_name;
        }
    } else if (mode == Skill) {
        for (const SkillData& skill : Tables().GetSkillDataTable())
            names[skill.id] = skill.name;
    } else if (mode == Summon) {
        for (const SummonListData& summon : Tables().GetSummonListDataTable())
            names[summon.id] = summon.summon_name;
    }
    // 0 stands for nothing chosen, and OnStepButton lands on it past either end.
    names.erase(0);
    return names;
}

void BattleDebugPad::SetId(int number)
{
    id = number;
    // Names returns a fresh map, so [] on an id without an entry adds an empty name to that copy,
    // and just the number is shown.
    display->text = fmt::format("{}：{}", id, Names()[id]);
}

void BattleDebugPad::OnNumberButton(int digit)
{
    SetId(Kro::Utils::StringToInt(fmt::format("{}{}", id, digit)));
}

void BattleDebugPad::OnStepButton(int step)
{
    const std::map<int, std::string> names = Names();
    // Without a table the step itself is added, in 64 bits so that the sum can't overflow before
    // the clamp: 5 with a step of -10 gives 0.
    if (names.empty())
        return SetId(static_cast<int>(std::clamp<int64_t>(int64_t{id} + step, 0, INT_MAX)));
    // With ids 10, 20 and 30, a step up from 20 gives 30 and from 30 gives 0; a step down from 25
    // gives 20 and from 10 gives 0. Just the sign of step counts here.
    const auto next = names.upper_bound(id), present = names.lower_bound(id);
    if (step > 0)
        SetId(next == names.end() ? 0 : next->first);
    else
        SetId(present == names.begin() ? 0 : std::prev(present)->first);
}

void BattleDebugPad::OnClrButton()
{
    id = 0;
    display->text.clear();
}

void BattleDebugPad::OnCloseButton()
{
    Hide(Host());
}

void BattleDebugPad::OnGoButton()
{
    switch (mode) {
    case Map: debug->Run(debug->CoMapLoad(std::max(id, 1))); break;
    case Quest: StartQuest(); break;
    case UnitModel:
    case MonsterModel: debug->Run(debug->CoLoadModel(Subject(mode), id)); break;
    case Skill: debug->Run(debug->OnSkill(id)); break;
    case Summon: debug->Summon(id); break;
    // At least 1, so that a cleared pad doesn't set the factor to 0.
    case DamageMulti: Switches().damageMulti = std::max(id, 1); break;
    }
    if (toggle->IsOn())
        OnCloseButton();
}

void BattleDebugPad::StartQuest()
{
    if (!Names().contains(id))
        return;
    MainToGame& handOver = Share::Get().param.mainToGame;
    handOver.questId = id;
    handOver.isHard = false;
    handOver.unionSessionId = -1;
    Api().Indicator(false);
    Service<DebugStart>() = {.boot = true, .go = true};
    // Detached, as the restart replaces the battle that this pad belongs to.
    RunDetached(CoRestartBattle());
}

void BattleDebugPad::OnScaleButton(float step)
{
    if (Object* model = Subject(mode).model) {
        // Works from x for the three axes, and stops at 0.01 so that the scale can't reach zero or
        // turn negative: 0.05 with a step of -0.1 gives 0.01.
        model->scale = Vec3(std::max(model->scale.x + step, 0.01f));
        scaleText->text = fmt::format("{:.2f}", model->scale.x);
    }
}

} // namespace game
