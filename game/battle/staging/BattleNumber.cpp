/*
 * Shows one number of the pool from start to end. Set resets it, picks its place and marks, and
 * starts CoRoll, which brings in the digits one by one and finally calls WaveClear. Meanwhile
 * OnLateUpdate keeps it over its point of the field, or clears it once that task has ended. A
 * number on a monster may move into the monster's box instead; `pool` then holds the parent to
 * return to, and is null at other times.
 */
#include "game/battle/staging/BattleNumber.h"

#include "engine/graphics/Camera.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoints.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/Stagehands.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(BattleNumber)

using namespace Stagehands;

namespace {

constexpr std::array DIGIT_SCALES = {0.7f, 0.7f, 0.9f, 0.5f, 0.9f}; // by set
constexpr float DIGIT_INTERVAL = 0.05f, SECONDS_SHOWN = 1;
constexpr float BELOW_POINT = 25;
constexpr Vec2 PLACE_IN_BOX{50, -30};
constexpr Color POISON_COLOR{0.5f, 0.5f, 1, 1};
// Each frame.
constexpr float ALPHA_STEP = 0.25f, BOUNCE_STEP = 8, SLAM_STEP = 0.8f;
constexpr float FIRST_BOUNCE = 23, SECOND_BOUNCE = 7, MARK_HEIGHT = 25;
constexpr float SLAM_FROM = 6 * 0.9f, SLAM_TO = 0.8f;

Vec2 Scatter(float reach)
{
    const float x = BattleUtils::RandomFloat(-reach, reach);
    return {x, BattleUtils::RandomFloat(-reach, reach)};
}

// Two hops, counted in frames. From a rest of 0 the first climbs 8, 16, 24, just past 23, and
// falls back the same way; the second reaches 8. The glyph gains a quarter of its opacity with
// each climbing frame and is opaque at the first peak.
Task CoBounce(Ref<Graphic> glyph, float rest)
{
    Ref<Object> object = &glyph->Host();
    float alpha = 0;
    for (const float top : {FIRST_BOUNCE, SECOND_BOUNCE}) {
        while (object->anchoredPosition.y <= rest + top) {
            glyph->FadeTo(alpha = Clamp01(alpha + ALPHA_STEP), 0);
            object->anchoredPosition.y += BOUNCE_STEP;
            co_await NextFrame();
        }
        glyph->FadeTo(alpha = 1, 0);
        co_await NextFrame();
        while (object->anchoredPosition.y > rest) {
            object->anchoredPosition.y -= BOUNCE_STEP;
            co_await NextFrame();
        }
        // Steps of 8 can land below the rest, so the glyph is put back on it exactly.
        object->anchoredPosition.y = rest;
    }
}

Task CoSlam(Ref<Graphic> glyph)
{
    float alpha = 0;
    // Shrinks over five frames, 4.6, 3.8, 3.0, 2.2 and 1.4, then settles at 0.8.
    for (float scale = SLAM_FROM - SLAM_STEP; scale > SLAM_TO; scale -= SLAM_STEP) {
        glyph->FadeTo(alpha = Clamp01(alpha + ALPHA_STEP), 0);
        glyph->Host().scale = Vec3(scale);
        co_await NextFrame();
    }
    glyph->FadeTo(1, 0);
    glyph->Host().scale = Vec3(SLAM_TO);
}

} // namespace

void BattleNumber::Init()
{
    for (MyNumber* number : numberArray)
        Hide(number);
    // Marks the number as free for the pool.
    id = -1;
}

// The source outranks a critical, and a critical outranks the type: a skill that strikes a
// weakness uses Skill, and a critical against a resistance uses Weak.
BattleNumber::DigitSet BattleNumber::SetFor(const Param& param)
{
    if (param.skill || param.tandem || param.summon || param.burstSummon)
        return Skill;
    if (param.critical || param.type == Type::WEAK)
        return Weak;
    return param.type == Type::HEAL ? Heal : param.type == Type::RESIST ? Resist : Normal;
}

void BattleNumber::Set(BattleCharaObj& charaObj, const Param& param)
{
    Hide(Host());
    // It may still stand in a box from its last use, and the sibling index below has to apply to
    // the pool.
    BackToPool();
    Init();
    // Set before the calls below, which read the actor.
    actor = &charaObj;
    id = param.id;
    pos = PointFor(param);
    // The index is capped at the last child: with 8 children, 20 becomes 7.
    Host().SetSiblingIndex(std::min(param.sortIndex, Host().Parent()->ChildCount() - 1));
    ShowMarks(param);
    if (StandsInBox()) {
        pool = Host().Parent();
        Host().SetParent(&actor->info->status->Host());
        Host().SetLocalPosition(Vec3(PLACE_IN_BOX + Scatter(8), 0));
    }
    // Placed before it is shown, so that it doesn't flash up at its old point.
    Follow();
    Show(Host());
    // Under a hidden parent it stays unseen, so it is given back at once instead of rolling.
    if (Host().IsShown())
        roll = Run(CoRoll(param, SetFor(param)));
    else
        WaveClear();
}

Vec3 BattleNumber::PointFor(const Param& param) const
{
    const Object* part = param.isPartsAttack ? TheBattle().target->parentObj.Get() : nullptr;
    Vec3 point = part ? part->WorldPosition() : param.pos;
    if (param.rand)
        point += Vec3(Scatter(0.08f), 0);
    // Five digits or more are wide, so they start further left.
    if (param.v >= 10000 && actor->IsMonster())
        point.x -= 0.1f;
    if (const BattleTutorial* tutorial = Manager().isTutorial ? TheBattle().tutorial.Get() : nullptr)
        point += tutorial->phase == 12 ? Vec3(0.05f, 0.05f, 0) : Vec3(tutorial->phase == 2 ? 0.1f : 0, 0, 0);
    return point;
}

// At most one mark shows: a miss comes before a critical, and a critical before the advantage or
// disadvantage.
void BattleNumber::ShowMarks(const Param& param)
{
    const bool misses = param.v == 0 && !actor->tempParam.isDamageZero;
    const bool isPlain = !misses && !param.critical;
    missImage->SetActive(misses);
    criticalImage->SetActive(!misses && param.critical);
    SetActive(advantageImage, isPlain && param.type == Type::WEAK);
    SetActive(disadvantageImage, isPlain && param.type == Type::RESIST);
    for (Graphic* mark : {advantageImage.Get(), disadvantageImage.Get()}) {
        // The marks start transparent, and CoRoll brings them in.
        mark->FadeTo(0, 0);
        mark->Host().anchoredPosition.y = MARK_HEIGHT;
    }
}

Task BattleNumber::CoRoll(Param param, DigitSet set)
{
    MyNumber& number = *numberArray.at(set);
    number.Set(param.v);
    number.SetColor(param.poison && set != Skill && !param.critical ? POISON_COLOR : Color::White());
    SetActive(&number, !missImage->IsActive());
    std::vector<Ref<Graphic>> digits;
    // Unused digits are reset too, as a later, longer number may need them; only the enabled ones
    // are animated.
    for (Image* digit : number.Host().AllBelow<Image>()) {
        digit->FadeTo(0, 0);
        digit->Host().scale = Vec3(DIGIT_SCALES[set]);
        digit->Host().anchoredPosition.y = 0;
        if (digit->IsEnabled())
            digits.push_back(digit);
    }
    co_await Seconds(0.01);
    co_await Seconds(DIGIT_INTERVAL);
    if (Manager().gamePause)
        co_return WaveClear();

    // For types other than RESIST this is the advantage mark, which ShowMarks left inactive unless
    // the type is WEAK.
    Ref<Graphic> mark = param.type == Type::RESIST ? disadvantageImage : advantageImage;
    if (set == Skill) {
        mark->FadeTo(1, 0);
    } else if (!param.critical) {
        Run(CoBounce(mark, MARK_HEIGHT));
        co_await Seconds(DIGIT_INTERVAL);
    }
    // Digits start 0.05 seconds apart, without waiting for each other: the fourth begins 0.15
    // after the first.
    for (Ref<Graphic> digit : digits) {
        Run(set == Skill ? CoSlam(digit) : CoBounce(digit, 0));
        co_await Seconds(DIGIT_INTERVAL);
    }
    co_await Seconds(SECONDS_SHOWN);
    WaveClear();
}

void BattleNumber::WaveClear()
{
    Init();
    Hide(Host());
    BackToPool();
}

void BattleNumber::BackToPool()
{
    // Emptying `pool` in the same step makes a second call do nothing.
    if (pool)
        Host().SetParent(std::exchange(pool, nullptr));
}

bool BattleNumber::StandsInBox() const
{
    return actor->IsMonster() && Cameras().camera->cameraPosType != 0;
}

void BattleNumber::OnLateUpdate()
{
    // Its task ended if it was hidden together with the box or the interface that it stands in.
    if (roll.IsRunning())
        Follow();
    else
        WaveClear();
}

void BattleNumber::Follow()
{
    // In a box it keeps the place that Set gave it. If the camera changes while it stands in the
    // field, it stays where it was last put.
    if (pool || StandsInBox())
        return;
    const Vec2 point = ScreenToLocal(*Host().Parent(), Cameras().subCamera->WorldToScreen(pos));
    Host().SetLocalPosition({point.x, point.y - BELOW_POINT, 0});
}

} // namespace game
