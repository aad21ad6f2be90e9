/*
 * Fills one cell of the result's grid from a drawn unit. `Set` writes what a newcomer and a
 * duplicate share, then hands a duplicate to `SetGains`, which dresses the medal and the gems and
 * picks the animation that shows them in turns.
 */
#include "game/gacha/result/MainGachaUnitIcon.h"

#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/data/master/Common.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/icons/CharaIcon.h"

#include <fmt/format.h>

namespace game {

namespace {

using RarityParam::Rarity;

std::string TechnicGainOf(const GachaUnitParam& unit)
{
    if (unit.autoSynthesisTechnic != 0) {
        return fmt::format(
            "<color={}>(+{})</color>", unit.magnification > 1 ? "#FF4FFFFF" : "#22DA0FFF", unit.autoSynthesisTechnic);
    }
    // A duplicate without a gain is marked as full; a newcomer gets no text.
    return unit.isNewComer ? "" : "<size=14><color=#ff0000ff>(MAX)</color></size>";
}

} // namespace

REGISTER(MainGachaUnitIcon)

void MainGachaUnitIcon::Set(const GachaUnitParam& unit)
{
    UnitIconParam icon;
    icon.SetSimple(unit.id, false);
    charaIcon->UpdateIcon(icon);
    charaIcon->ChangeShowUpUI(false);
    charaIcon->ChangeShowUnderRarity(true);
    SetActive(objNew, unit.isNewComer);
    SetActive(glow, unit.ShownAs() == Rarity::SSR);

    // The stock already counts the new star, so it is taken off the old ones: a limit of 3 with a
    // gain shows 2 old stars and 1 added.
    const int newStars = unit.autoSynthesisLimit != 0;
    limitStar->Init();
    limitStar->SetAddNumber(unit.stockUnitInfo.limit - newStars, newStars);
    nowTech->text = std::to_string(unit.stockUnitInfo.technic);
    plusTech->text = TechnicGainOf(unit);
    SetActive(gains, !unit.isNewComer);
    if (!unit.isNewComer)
        SetGains(unit);
}

void MainGachaUnitIcon::SetGains(const GachaUnitParam& unit)
{
    const int gems = unit.autoSynthesisTechnicOverflow;
    // The sprites begin at R, so SR is index 1. A rarity outside the list throws.
    medalImage->sprite = medalSprite.at(ToInt(unit.ShownAs()) - ToInt(Rarity::R));
    gemNum->text = std::to_string(gems);
    if (gems > 0)
        ShowPicture(*gemImage, PictureAddress::GetItemIconURL(Common::GetMasterId_IconLimitBreak(unit.ShownAs())));
    gains->Play(gems > 0 ? "Overflow" : "Medal");
}

} // namespace game
