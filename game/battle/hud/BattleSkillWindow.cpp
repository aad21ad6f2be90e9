/*
 * Opens a window over an actor with its name, kind and active statuses, and follows the actor
 * until it closes. ShowWindow fills in the fixed texts once and starts the opening; from then on
 * each late update turns the status pages, rereads the statuses and moves the window. Hide shrinks
 * it and ends in Init, which forgets the actor. The opening and the closing share the handle
 * scaling, so that one replaces the other, and isCoHide marks a window that is closing.
 */
#include "game/battle/hud/BattleSkillWindow.h"

#include "engine/base/Clock.h"
#include "engine/format/Format.h"
#include "engine/layout/Layout.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleStatusIcon.h"
#include "game/battle/hud/StatusValue.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/core/rules/ParamExt.h"
#include "game/data/kinds/MonsterParamExt.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {

REGISTER(BattleSkillWindow)

namespace {

using SkillParam::StatusType;

constexpr float WINDOW_OPEN_SPEED = 0.3f; // of the scale, in a frame
constexpr int CLEAR_WEAKNESS = 30; // the difference between the two resistances that is worth a warning
constexpr char WEAK_PHYSICS[] = "物理に弱い！";
constexpr char WEAK_MAGIC[] = "魔法に弱い！";

ElementParam::Element ShownElement(const BattleCharaObj& actor, ElementParam::Element designed)
{
    // An overwritten or enchanted element is read from the actor as it is now; otherwise the
    // element of its record is shown.
    const bool isChanged = actor.elementOverWrite != ElementParam::Element::NONE
        || BattleUtils::CheckBuffStatus(actor, StatusType::ELEMENT_ENCHANT);
    return isChanged ? actor.element : designed;
}

// The five plain ailments have no icon over the actor, but are listed here.
std::vector<const BattleClass::BuffStatus*> ListedStatuses(const BattleCharaObj& actor)
{
    std::vector<const BattleClass::BuffStatus*> listed;
    for (const auto& entry : actor.chara->status.buffStatusArray.status) {
        // An ailment is listed even if the rules hide its icon. One from a summon treaty doesn't
        // count as an ailment here and is listed only if it isn't hidden.
        const bool isAilment = BattleUtils::IsStatusAilment(entry.statusType) && !entry.isSummonTreaty;
        if (entry.statusType != StatusType::NONE && (isAilment || !StatusRules::IsHidden(entry, actor)))
            listed.push_back(&entry);
    }
    return listed;
}

} // namespace

void BattleSkillWindow::Init()
{
    // A closing still under way must be stopped first, or it would end in Init later and clear the
    // actor of a newly opened window.
    scaling.Stop();
    engine::Hide(obj);
    charaObj = nullptr;
    isCoHide = false;
}

void BattleSkillWindow::ShowWindow(BattleCharaObj& actor)
{
    // An open window keeps its actor and ignores further calls; one that is closing can be taken
    // over at once.
    if (charaObj && !isCoHide)
        return;
    Init();
    charaObj = actor;
    nowPageNum = 0;
    iconChangeTime = 0;
    nameText->text = Format("Lv.{0} {1}", actor.chara->lv, actor.charaName);
    if (actor.IsUnit())
        DescribeUnit(actor);
    else
        DescribeMonster(actor);
    ShowStatuses();
    scaling = Run(CoShowWindow());
    // Runs beside the window and isn't kept in scaling, so closing the window doesn't break off
    // the cheer.
    if (actor.IsUnit() && !IsTandemEntered())
        Run(CoAnim(actor));
}

void BattleSkillWindow::Hide()
{
    // A second call finds isCoHide already set and leaves the running closing alone. Without an
    // actor the flag isn't touched, as the check stops before the exchange.
    if (!charaObj || std::exchange(isCoHide, true))
        return;
    scaling.Stop();
    scaling = Run(CoHide());
}

void BattleSkillWindow::DescribeUnit(const BattleCharaObj& unit)
{
    const ElementParam::Element element = ShownElement(unit, unit.udata->element);
    kindText->text = Format(
        "属性：{0}  クラス：{1}", ElementParamExt::NotationName(element), ParamExt::NotationName(unit.udata->job));
    elementJobImage->sprite = BattleUtils::GetUnitElementJob(*Manager().resource, element, unit.udata->job);
    engine::Hide(weakText);
}

void BattleSkillWindow::DescribeMonster(const BattleCharaObj& monster)
{
    kindText->text =
        Format("属性：{0}  タイプ：{1}", ElementParamExt::NotationName(ShownElement(monster, monster.mdata->element)),
            MonsterParamExt::RaceType2TextName(monster.mdata->race_type));
    elementJobImage->sprite = BattleUtils::GetMonsterRaceSprite(*Manager().resource, monster.element, monster.mdata);

    // Resistances of 50 physical and 10 magic give a lead of 40, which is shown as weak to magic;
    // 10 and 30 give -20, which is too little, and the text stays hidden.
    const int lead = monster.chara->physicalResist - monster.chara->magicResist;
    SetActive(weakText, std::abs(lead) >= CLEAR_WEAKNESS);
    weakText->text = lead > 0 ? WEAK_MAGIC : WEAK_PHYSICS;
}

void BattleSkillWindow::OnLateUpdate()
{
    // While the window closes, its last content and place stay as they are.
    if (!charaObj || isCoHide)
        return;
    iconChangeTime += Clock::Delta();
    if (iconChangeTime > PAGE_CHANGE_SECOND) {
        iconChangeTime = 0;
        // May run past the last page; ShowStatuses brings it back to the first.
        ++nowPageNum;
    }
    ShowStatuses();
    SetWindowPos();
}

void BattleSkillWindow::ShowStatuses()
{
    const auto listed = ListedStatuses(*charaObj);
    // With 4 rows and 6 statuses, page 0 shows entries 0 to 3 and page 1 shows 4 and 5; page 2
    // would start at 8 and becomes page 0. The same check catches a list that has shrunk since the
    // last frame, or is empty.
    if (nowPageNum * rows.size() >= listed.size())
        nowPageNum = 0;
    SetActive(noStatusText, listed.empty());
    for (size_t place = 0; place < rows.size(); ++place) {
        const size_t index = nowPageNum * rows.size() + place;
        // On page 1 of that example all 4 rows stay active and the last 2 are blank.
        SetActive(rows[place].obj, place < listed.size()); // the last page keeps the height of the first
        ShowRow(rows[place], index < listed.size() ? listed[index] : nullptr);
    }
}

void BattleSkillWindow::ShowRow(const StatusRow& row, const BattleClass::BuffStatus* entry) const
{
    if (!entry) {
        row.icon->Clear();
        row.descText->text = row.percentText->text = "";
        return;
    }
    using enum StatusValue::Tone;
    const StatusValue value = StatusValue::Of(*charaObj, *entry, StatusRules::SkillStatusValue(*charaObj, *entry));
    row.icon->SetSprite(entry->statusType, entry->isAbility);
    row.descText->text = BattleUtils::FindSkillStatus(static_cast<int>(entry->statusType)).description;
    row.percentText->text = value.text;
    row.percentText->color = value.tone == Gain ? gainColor : value.tone == Loss ? lossColor : plainColor;
}

void BattleSkillWindow::SetWindowPos()
{
    // The texts and rows may just have changed, and the window's size is read in the next line.
    LayOutNow(*obj);
    const Rect window = obj->LocalRect(), limits = room->LocalRect();
    const Vec2 overHead = SeenIn(*room, charaObj->gaugeObject->WorldPosition());
    // Keeps the whole window inside the room: if the room ends at 500 and the window reaches 100
    // past its own origin, x is at most 400. The lower limit is applied last and wins if the
    // window doesn't fit.
    const Vec2 place = glm::max(glm::min(overHead, limits.Max() - window.Max()), limits.Min() - window.Min());
    obj->SetLocalPosition({place, 0});
}

Task BattleSkillWindow::CoShowWindow()
{
    Show(obj);
    SetWindowPos();
    // Opens over the scales 0.3, 0.6 and 0.9, a frame each, and is then set to exactly 1, which
    // the steps don't meet.
    for (float scale = WINDOW_OPEN_SPEED; scale < 1; scale += WINDOW_OPEN_SPEED) {
        obj->scale = Vec3(scale);
        co_await NextFrame();
    }
    obj->scale = Vec3(1);
}

Task BattleSkillWindow::CoHide()
{
    // Starts from the present scale, so a window closed halfway through its opening shrinks from
    // there without a jump.
    for (float scale = obj->scale.x; scale > 0; scale -= WINDOW_OPEN_SPEED) {
        obj->scale = Vec3(scale);
        co_await NextFrame();
    }
    Init();
}

// The unit turns to the player and cheers.
Task BattleSkillWindow::CoAnim(Ref<BattleCharaObj> unit)
{
    const std::string& motion = unit->motion->clipName;
    // A unit that is already cheering or busy with another motion is left alone, so a tap can't
    // break into an attack.
    if (!unit->model || unit->isTapAction || !(motion.empty() || motion == BattleMotion::IDLE))
        co_return;
    unit->isTapAction = true;
    // Half a turn from the camera's own heading: a camera at 30 degrees gives 210, which faces it.
    unit->model->SetDegrees({0, Fight().Cameras().camera->Host().Degrees().y + 180, 0});
    co_await unit->motion->CoPlayCrossFadeIdle(BattleMotion::WIN);
    // The model may have gone while the motion played, so it is checked again; the flag below is
    // cleared either way, or the unit would not react to a tap again.
    if (unit->model)
        unit->model->SetDegrees({});
    unit->isTapAction = false;
}

} // namespace game
