/*
 * Draws a unit's box in the deck from the state of its actor. The late update reads the skill
 * gauge, life and blocked state in each frame and sets the marks, the icon's scale and the
 * highlight from them. The tint is different: it changes only when UnitDead, UnitNormal,
 * ChangeImgColor or SetEmphasis is called. The emphasis is remembered, because the frame's work
 * depends on it too.
 */
#include "game/battle/hud/BattleUnitInfo.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/assets/Pictures.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/staging/BattleTandemEffect.h"
#include "game/data/records/units/UnitListData.h"

namespace game {

REGISTER(BattleUnitInfo)

namespace {

constexpr float DELTA = 0.05f; // of the highlight's alpha and of the icon's scale, in a frame
constexpr float PULSE_OVERSHOOT = 0.2f; // holds the highlight a moment at both ends
constexpr float FULL_SKILL_GAUGE = 100;

} // namespace

void BattleUnitInfo::UnitClear(bool resume)
{
    // Resuming a battle keeps the hate that the unit has gathered.
    if (!resume)
        charaObj->chara->hateArray = {};
    UnitNormal();
    Hide(wait);
}

void BattleUnitInfo::SetFrame()
{
    // A rarity beyond the last frame uses the last one. The limit comes from `frameSprite` alone,
    // so `frameIconSprite` must be at least as long, or at() throws.
    const size_t rarity = std::min(static_cast<size_t>(charaObj->udata->rarity), frameSprite.size() - 1);
    frameImage->sprite = frameSprite.at(rarity);
    frameIconImage->sprite = frameIconSprite.at(rarity);
    frameIconImage->SetNativeSize();
}

void BattleUnitInfo::LoadImageRequest(int masterId)
{
    ShowPicture(*unitImage, PictureAddress::GetUnitIconURL(masterId), {.keepsBundle = true});
}

void BattleUnitInfo::UnitDead()
{
    ChangeImgColor(dark);
}

void BattleUnitInfo::UnitNormal()
{
    ChangeImgColor(Color::White());
}

void BattleUnitInfo::ChangeImgColor(Color color)
{
    for (Image* image : {unitImage, iconImage, ngImage, frameImage, frameIconImage, skillImage})
        image->tint = color;
}

void BattleUnitInfo::SetSkillFull(bool flag)
{
    // False picks sprite 0, charging, and true picks sprite 1, ready.
    skillImage->sprite = skillSprite.at(flag);
}

void BattleUnitInfo::TandemImage(bool isAdd)
{
    isTandem = isAdd;
}

void BattleUnitInfo::SetEmphasis(Emphasis wanted)
{
    // Kept even for a fallen unit, whose tint stays dark but whose icon scale and gauge still
    // follow the emphasis.
    emphasis = wanted;
    if (!charaObj || !charaObj->IsAlive())
        UnitDead();
    else
        ChangeImgColor(emphasis == Emphasis::Dimmed ? grey : Color::White());
}

void BattleUnitInfo::OnLateUpdate()
{
    if (!charaObj || !charaObj->IsFilled())
        return;
    StatusUpdate();
    IconScaling();
    const bool isBlocked = BattleUtils::IsSkillNG(*charaObj->chara);
    SetActive(ngImage, isBlocked && charaObj->IsAlive());

    const bool isAble = charaObj->IsAlive() && !isBlocked;
    SkillGaugeShow(isAble);
    // During a chain the highlight stays on the owner's box alone.
    SetActive(readyImage, isTandem && isAble && (emphasis == Emphasis::None || emphasis == Emphasis::Owner));
    BlinkReadyImg();
}

// The gauge gives way to a chain that is being drawn.
void BattleUnitInfo::SkillGaugeShow(bool isAble)
{
    // A gaugeTime of 40 gives 0.4. At 100 or more the clamp gives exactly 1, which the comparison
    // below relies on.
    const float fill = Clamp01(charaObj->chara->skill.gaugeTime / FULL_SKILL_GAUGE);
    skillImage->SetAmount(fill);
    // Moves the marker to the height of the fill; it is hidden when the gauge is empty or full.
    pos->anchorMin.y = pos->anchorMax.y = fill;
    SetActive(pos, fill > 0 && fill < 1 && isAble);
    SetActive(skillGauge, emphasis == Emphasis::None);
    SetActive(skillReady, emphasis == Emphasis::None && isAble && fill == 1 && !wait->IsActive());
}

void BattleUnitInfo::IconScaling()
{
    const bool isBig = emphasis == Emphasis::Lit || emphasis == Emphasis::Owner;
    // One step a frame towards the wanted size: 1, 1.05, 1.1. `bigScale` must not be below 1, as
    // std::clamp needs its limits in order.
    iconFrameObj->scale = Vec3(std::clamp(iconFrameObj->scale.x + (isBig ? DELTA : -DELTA), 1.0f, bigScale));
}

void BattleUnitInfo::BlinkReadyImg()
{
    alpha += isIncrease ? DELTA : -DELTA;
    // Turns round only beyond -0.2 or 1.2. Past the limit, the sign of alpha tells which end was
    // reached.
    if (alpha > 1 + PULSE_OVERSHOOT || alpha < -PULSE_OVERSHOOT)
        isIncrease = alpha < 0;
    // The part outside 0 to 1 is cut off here, so 1.15 is drawn as 1.
    readyImage->color.a = Clamp01(alpha);
}

} // namespace game
