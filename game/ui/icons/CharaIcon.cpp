/*
 * Fills one reusable icon with the data of a unit or a summon. UpdateIcon copies the record,
 * resets what the other kind left when the kind changes, draws the frames and the plus value
 * through Refresh, and asks IconBase for the picture last. Flags such as showRU outlive an update,
 * and Reset puts them back for the next use.
 */
#include "game/ui/icons/CharaIcon.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(CharaIcon)

namespace {

using Status = UnitSortStatus;

constexpr int STRONGEST_GLOW_LEVEL = 8;

} // namespace

void CharaIcon::UpdateIcon(const UnitIconParam& param)
{
    unit = param;
    // The kind is stored before Refresh runs, because ShowPlus reads it to choose between
    // evolution and arousal. A refill with another unit skips this block, so the value chosen for
    // sorting stays.
    if (std::exchange(typeIcon, IconType::UNIT) != IconType::UNIT) {
        SetSprite(*imagePlusTitle, sprEvol);
        status = Status::LV;
    }
    Refresh(unit);
    SetSprite(*imageElementIcon, accessAtlas->GetAtlasElement(unit.element, unit.job));
    SetSprite(*iconRarity, accessAtlas->GetAtlasRare(unit.rarity));
    ChangeUPUIUnit(status);
    ShowEvolutionGlow(unit.evol);
    ShowPointMark(showPoint ? unit.eventID : 0);
    RequestPicture(KindParam::Category::Unit, unit.masterId);
}

void CharaIcon::UpdateIcon(const SummonIconParam& param)
{
    summon = param;
    if (std::exchange(typeIcon, IconType::SUMMON) != IconType::SUMMON) {
        SetSprite(*imagePlusTitle, sprArousal);
        Hide(numberStatus);
        Hide(effectEvol);
        // A summon has no number above it, so its rarity takes that place.
        SetActive(iconRarity, showUPUI || showUnderRarity);
    }
    Refresh(summon);
    SetSprite(*imageElementIcon, accessAtlas->GetAtlasElement(summon.element, false));
    SetSprite(*iconRarity,
        summon.isRare ? accessAtlas->GetAtlasRareRace(summon.rarity) : accessAtlas->GetAtlasRare(summon.rarity));
    Hide(imagePoint);
    RequestPicture(KindParam::Category::Summon, summon.masterId);
}

bool CharaIcon::UpdateAnyIcon(const IconParam& param)
{
    if (const auto* asUnit = dynamic_cast<const UnitIconParam*>(&param))
        UpdateIcon(*asUnit);
    else if (const auto* asSummon = dynamic_cast<const SummonIconParam*>(&param))
        UpdateIcon(*asSummon);
    else
        return false;
    return true;
}

void CharaIcon::ChangeUPUIUnit(Status newStatus)
{
    // The range test relies on the order of the enumerators. When a status is turned away, the one
    // before stays in force.
    if (!showUPUI || typeIcon != IconType::UNIT || newStatus < Status::GET_ORDER || newStatus > Status::CLASS)
        return;
    status = newStatus;
    SetActive(iconRarity, status == Status::RARITY || showUnderRarity);
    switch (status) {
    case Status::POWER: return ShowStatus(Symbol::POWER, unit.power);
    case Status::HP: return ShowStatus(Symbol::HP, unit.hp);
    case Status::ATK: return ShowStatus(Symbol::ATTACK, unit.atk);
    case Status::SPEED: return ShowStatus(Symbol::SPEED, unit.speed);
    case Status::SKILL: return ShowStatus(Symbol::SKILL, unit.technic);
    case Status::LIMIT: return ShowStatus(Symbol::LIMIT, unit.limit);
    // RARITY lands here too: its icon is shown together with the level.
    default: return ShowStatus(Symbol::LV, unit.lv);
    }
}

void CharaIcon::ChangeShowUpUI(bool flag)
{
    showUPUI = flag;
    // Hidden first, since ChangeUPUIUnit returns at once when the flag is off. When it is on, that
    // call shows the number again for a unit.
    Hide(numberStatus);
    ChangeUPUIUnit(status);
    if (!showUnderRarity)
        Hide(iconRarity);
}

void CharaIcon::ChangeShowRightUP(bool flag)
{
    showRU = flag;
    ShowPlus();
}

void CharaIcon::ChangeShowPointMark(bool flag)
{
    showPoint = flag;
    if (!flag)
        Hide(imagePoint);
}

void CharaIcon::ChangeShowUnderRarity(bool flag)
{
    showUnderRarity = flag;
    SetActive(iconRarity, flag);
}

void CharaIcon::ChangeElementIcon(bool flag)
{
    SetActive(imageElementIcon, flag);
    SetActive(imageElementFrame, flag);
}

void CharaIcon::Reset()
{
    // Cleared before the calls below, so that they find no unit: the number and the plus value
    // stay hidden while their flags are restored.
    typeIcon = IconType::NONE;
    showPoint = true;
    ChangeShowUpUI(true);
    ChangeShowRightUP(true);
    ChangeShowUnderRarity(false);
    ChangeElementIcon(true);
    SetFrontInfo(FrontInfo::NONE);
    SetCounter(false);
    Hide(effectEvol);
    Hide(imagePoint);
    ClearPicture();
    UpdateDark(false);
    // UpdateDark does nothing if the icon was light already, so a colour from ChangeColor has to
    // be taken back separately.
    ChangeColor(Color::White());
}

void CharaIcon::Refresh(const CharaIconParam& param)
{
    imageBackFrame->sprite = accessAtlas->GetAtlasIconBackFrame(param.rarity);
    imageFrontFrame->sprite = accessAtlas->GetAtlasIconFrontFrame(param.rarity);
    imageElementFrame->sprite = accessAtlas->GetAtlasIconElementFrame(param.rarity);
    UpdateDark(param.flagDark);
    ShowPlus();
}

void CharaIcon::ShowPlus()
{
    const int plus = typeIcon == IconType::UNIT ? unit.evol : summon.arousal;
    const bool shows = showRU && typeIcon != IconType::NONE && plus > 0;
    SetActive(numberPlus, shows);
    if (shows)
        numberPlus->Set(plus);
}

void CharaIcon::ShowEvolutionGlow(int evol)
{
    // Counts down from the strongest glow: an evolution of 8 or more gives grade 0, the first
    // region, and 6 gives grade 2. A grade past the end of uvEffect hides the glow; with three
    // regions that happens from an evolution of 5 downwards.
    const size_t grade = std::max(STRONGEST_GLOW_LEVEL - evol, 0);
    SetActive(effectEvol, grade < uvEffect.size());
    if (grade < uvEffect.size())
        effectEvol->region = uvEffect[grade];
}

void CharaIcon::UpdateDark(bool flag)
{
    // Without a change of darkness the colours are left alone, so a tint from ChangeColor survives
    // a refill.
    if (std::exchange(lastDark, flag) == flag)
        return;
    numberPlus->SetColor(flag ? colPlusDark : colPlus);
    imagePlusTitle->color = flag ? colPlusDark : colPlus;
    ChangeColor(flag ? colorDark : Color::White());
}

} // namespace game
