/*
 * Turns touches into the aimed slot and the details window. On each update a press goes from
 * BeginTouch to TouchField or CheckTouch, CheckPressTime decides whether the details open, and the
 * release starts the countdown to CloseDetailWindow. The aim is the plain number `index`, which
 * Aimed looks up among the present monsters, so Set and Next work on whatever wave stands there.
 * On a boss with parts, ChangePartsTarget and TargetBody swap between `target2d` and the boss's
 * own marker, and both markers share one hide timer.
 */
#include "game/battle/flow/BattleTarget.h"

#include "engine/base/Clock.h"
#include "engine/format/Strings.h"
#include "engine/graphics/Camera.h"
#include "engine/hits/HitBox.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/ScreenPoints.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleSkillWindow.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/staging/BattleKamera.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/framework/kro/Utils.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(BattleTarget)

namespace {

constexpr float PRESS_TIME = 0.4f; // on a monster, until its details open
constexpr float CLOSE_TIME = 2; // after the finger has left them
constexpr float MARKER_SECONDS = 3;

// "PartsObject_2" gives 2. A name without an underscore gives 0, which ChangePartsTarget takes as
// the body.
int PartsNameSplitNumber(const Object& part)
{
    const auto pieces = Split(part.name, "_");
    return pieces.size() > 1 ? Kro::Utils::StringToInt(pieces[1]) : 0;
}

Task CoHideLater(Object& marker)
{
    co_await Seconds(MARKER_SECONDS);
    Hide(marker);
}

} // namespace

Side BattleTarget::Monsters() const
{
    return manager->battle->Monsters();
}

BattleCharaObj* BattleTarget::Aimed() const
{
    return index >= 0 && index < std::ssize(Monsters()) ? Monsters()[index].Get() : nullptr;
}

// Any slot but -1 must exist in the present wave, because Aimed is dereferenced right after
// `index` is written. With -1 `index` keeps its value. A dead monster's slot is taken over, but
// marker and camera stay as they were.
void BattleTarget::Set(int slot)
{
    if (slot == -1)
        return SetShow(false);
    index = slot;
    Hide(target2d);
    if (Aimed()->IsAlive()) {
        SetTargetMarker(slot);
        manager->battle->Cameras().kamera->Set(slot);
    }
}

int BattleTarget::Next()
{
    // This also keeps a negative `index` out of the modulo below.
    if (!Aimed())
        return -1;
    const int count = static_cast<int>(Monsters().size());
    // Step 0 is the present slot, so a living target is kept. With three monsters and `index` 2
    // the order is 2, 0, 1.
    for (int step = 0; step < count; ++step) {
        if (const int slot = (index + step) % count; Monsters()[slot]->IsAlive()) {
            Set(slot);
            return slot;
        }
    }
    SetShow(false);
    return -1;
}

void BattleTarget::SearchTarget()
{
    if (Aimed() && !Aimed()->IsAlive())
        Next();
}

void BattleTarget::FootMarker()
{
    const auto first = std::ranges::find_if(Monsters(), [](auto& monster) { return monster->IsAlive(); });
    if (first != Monsters().end())
        index = (*first)->selfIndex;
}

// Every monster is visited, so the former marker goes out as the new one lights. -1 fits no slot
// and puts out all of them.
void BattleTarget::SetTargetMarker(int slot)
{
    const bool isMarked = !manager->isTutorial && (isBossParts || !BattleUtils::IsCoop());
    for (const BattleCharaObj* monster : Monsters())
        monster->targetMarker->SetActive(isMarked && monster->selfIndex == slot && monster->IsAlive());
}

// Showing again brings back the updates but no marker; that takes a call of Set.
void BattleTarget::SetShow(bool flag)
{
    SetEnabled(flag);
    if (!flag) {
        Hide(target2d);
        SetTargetMarker(-1);
    }
}

void BattleTarget::OnUpdate()
{
    if (!manager || manager->menuPause)
        return;
    FollowPart();
    if (Kro::Utils::GetMouseButtonDown())
        BeginTouch(Input::Position());
    // After BeginTouch, so that a unit's details can open in the very frame of the press.
    CheckPressTime();
    if (Kro::Utils::GetMouseButtonUp()) {
        isTouch = false;
        // The countdown starts only if the details are open. A short tap on a monster leaves no
        // time running.
        ResetReleaseFlag(isDetail);
    }
    if (isDetail)
        DetailWindow();
    if (releaseTime && (*releaseTime += Clock::RealDelta()) >= CLOSE_TIME)
        CloseDetailWindow();
}

void BattleTarget::FollowPart()
{
    // The position has to be worked out anew each frame, as camera and part may move, but not
    // while the marker is hidden.
    if (!parentObj || !target2d->IsActive())
        return;
    const Vec3 onScreen = manager->battle->Cameras().subCamera->WorldToScreen(parentObj->WorldPosition());
    target2d->SetLocalPosition({ScreenToLocal(*target2d->Parent(), onScreen), 0});
}

void BattleTarget::BeginTouch(Vec2 screenPoint)
{
    // Before the early returns, so that a touch on nothing, or during a cut-in, still closes the
    // window.
    CloseDetailWindow();
    const std::vector<Object*> touched = ObjectsAt(screenPoint);
    if (touched.empty() || manager->battle->cutin->linkCutin->IsEntry() || SaveQB().summon.entry)
        return;
    // With the field's cover in front, no other piece of the interface was hit. Otherwise the
    // touch may be on a monster's info or status display, which counts as the monster itself.
    if (touched.front() == touchObject)
        return TouchField(screenPoint);
    for (BattleCharaObj* monster : Monsters()) {
        if (touched.front()->IsBelow(monster->info->Host()) || touched.front()->IsBelow(monster->info->status->Host()))
            CheckTouch(*monster);
    }
}

// The nearest actor is touched. Behind it the finger may still find a boss's part, or a unit.
void BattleTarget::TouchField(Vec2 screenPoint)
{
    const std::vector<HitBox*> hits = Hits::AllAlong(manager->battle->Cameras().subCamera->RayThrough(screenPoint));
    for (const HitBox* hit : hits) {
        BattleCharaObj* actor = hit->Host().FindAbove<BattleCharaObj>();
        if (isBossParts && hit->Host().name.starts_with("PartsObject")) {
            // CheckTouch has to come before the change of part: its Set hides `target2d` and
            // lights the boss's marker, and ChangePartsTarget then reverses both.
            if (hit == hits.front())
                CheckTouch(*bossCharaObj);
            return ChangePartsTarget(PartsNameSplitNumber(hit->Host()));
        }
        if (!actor || hit != actor->boxCollider)
            continue;
        // Only provisional, as a part further along the ray may still replace the body. Without
        // boss parts this does nothing.
        ChangePartsTarget(-1);
        if (hit == hits.front() || actor->IsUnit())
            CheckTouch(*actor);
        if (actor->IsUnit())
            return;
    }
}

void BattleTarget::CheckTouch(BattleCharaObj& actor)
{
    if (!actor.IsAlive())
        return;
    if (actor.IsMonster() && !manager->isTutorial) { // whose script aims
        if (actor.selfIndex != index)
            PlaySound("TargetSelect");
        // Also for the monster already aimed at, since its marker may have gone out by then.
        Set(actor.selfIndex);
    }
    TouchModel(actor);
}

void BattleTarget::TouchModel(BattleCharaObj& actor)
{
    isTouch = true;
    pressTime = 0;
    touchCharaObj = actor;
}

void BattleTarget::ResetReleaseFlag(bool isReleased)
{
    releaseTime = isReleased ? std::optional(0.0f) : std::nullopt;
}

// A unit's details open at once, as touching it has no other use here. A monster must be held for
// longer than PRESS_TIME, so that a tap merely aims.
void BattleTarget::CheckPressTime()
{
    if (!Kro::Utils::GetMouseButton() || !isTouch || isDetail || !touchCharaObj)
        return;
    pressTime += Clock::RealDelta();
    isDetail = touchCharaObj->IsUnit() || pressTime > PRESS_TIME;
}

// Runs in each frame while `isDetail` is set, so the conditions are asked again and a touched
// actor that dies is not shown anew.
void BattleTarget::DetailWindow()
{
    const Battle& battle = *manager->battle;
    if (!manager->isTutorial && !battle.coUnion->stamp->IsWindowShown() && touchCharaObj && touchCharaObj->IsAlive())
        battle.footer->unitDeck.skillWindow->ShowWindow(*touchCharaObj);
}

void BattleTarget::CloseDetailWindow()
{
    isDetail = false;
    releaseTime.reset();
    // This also ends a press still under way, since CheckPressTime does nothing without an actor.
    touchCharaObj = nullptr;
    manager->battle->footer->unitDeck.skillWindow->Hide();
}

void BattleTarget::ClearParts()
{
    isBossParts = isBossPartsActive = isBossPartsSelect = false;
    partsIndex = -1;
    partsObjList.clear();
    parentObj = nullptr;
}

void BattleTarget::MonsterPartsTargetInit(BattleCharaObj& boss)
{
    bossCharaObj = boss;
    parentObj = partsObjList.at(0);
    isBossParts = true;
    // The last two digits name the part: 203 allows part 3 alone, 299 gives ANY_PART, and 200
    // leaves just the body.
    bossPartsFlagCount = boss.mdata->parts_target_flag % 100;
}

void BattleTarget::ChangePartsTarget(int number)
{
    // If only part 2 is allowed, number 1 changes nothing, 2 selects `partsObjList[1]`, and 0 or
    // -1 goes on to the body.
    if (!isBossParts || (number > 0 && bossPartsFlagCount != ANY_PART && number != bossPartsFlagCount))
        return;
    if (number < 1 || number > std::ssize(partsObjList))
        return TargetBody();
    partsIndex = number - 1;
    isBossPartsSelect = true;
    parentObj = partsObjList[partsIndex];
    Hide(bossCharaObj->targetMarker);
    TargetMarkerShow(*target2d);
    // At once, or the marker would show at its former place until the next update.
    FollowPart();
}

void BattleTarget::TargetBody()
{
    partsIndex = -1;
    isBossPartsSelect = false;
    Hide(target2d);
    TargetMarkerShow(*bossCharaObj->targetMarker);
}

void BattleTarget::TargetMarkerShow(Object& marker)
{
    Show(marker);
    // A timer left from an earlier call would hide the marker too soon. The other marker loses its
    // timer by this, so the callers hide it themselves.
    markerTask.Stop();
    markerTask = Run(CoHideLater(marker));
}

void BattleTarget::PartsDestroy()
{
    isBossPartsActive = false;
    partsIndex = -1;
    partsHp = 0;
    Hide(target2d);
    // The search begins at the present slot, so a boss that survives the loss stays the target and
    // Set updates its own marker.
    Next();
}

} // namespace game
