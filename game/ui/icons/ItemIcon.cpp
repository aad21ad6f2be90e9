/*
 * Fills one icon from six kinds of record. Weapons and accessories go through ShowEquip, the
 * others through ShowGoods; both store the kind in typeItem and tidy up when it changes. That has
 * to happen before SetNumber, which decides by the kind whether and how the number shows.
 * ShowEquip also keeps a copy of the equipment, from which the SetStatus methods later pick the
 * value above the icon.
 */
#include "game/ui/icons/ItemIcon.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/rules/ParamExt.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(ItemIcon)

namespace {

using KindParam::Category;
using RarityParam::Rarity;

// Tries one kind and tells whether the record was of it. The options are handed to UpdateIcon
// after the record.
template <class Kind>
bool UpdateAs(ItemIcon& icon, const IconParam& param, auto... options)
{
    const auto* ofKind = dynamic_cast<const Kind*>(&param);
    if (ofKind)
        icon.UpdateIcon(*ofKind, options...);
    return ofKind != nullptr;
}

} // namespace

void ItemIcon::UpdateIcon(const WeaponIconParam& param)
{
    const UnitParam::Job job = WaponParamExt::EquipJob(param.catWeapon);
    ShowEquip(IconType::WEAPON, param, accessAtlas->GetAtlasElement(param.element, job));
    SetNumber(param.strengthValue);
    RequestPicture(Category::Weapon, param.masterId);
}

void ItemIcon::UpdateIcon(const AccessoryIconParam& param)
{
    ShowEquip(IconType::ACCESSORY, param, accessAtlas->GetAtlasAccessoryIcon());
    // The number is hidden for accessories in any case; 0 replaces the count that the record
    // before left behind.
    SetNumber(0);
    RequestPicture(Category::Accessory, param.masterId);
}

void ItemIcon::UpdateIcon(const MaterialIconParam& param)
{
    ShowGoods(IconType::MATERIAL, param.rarity, param.flagDark);
    SetNumber(param.stackNum);
    RequestPicture(Category::Material, param.masterId);
}

void ItemIcon::UpdateIcon(const OtherItemIconParam& param)
{
    ShowGoods(IconType::ITEM, Rarity::N, param.flagDark);
    SetNumber(param.stackNum);
    RequestPicture(Category::Item, param.masterId);
}

void ItemIcon::UpdateIcon(const MoneyItemIconParam& param)
{
    ShowGoods(IconType::MONEY, Rarity::N, param.flagDark);
    ShowFrontInfo(FrontInfo::NONE);
    SetNumber(param.stackNum);
    // Another category is requested as None, so no atlas picture is looked up for it.
    const bool isMoney = param.category == Category::Gold || param.category == Category::Diamond;
    RequestPicture(isMoney ? param.category : Category::None, 0);
}

void ItemIcon::UpdateIcon(const MagicStoneIconParam& param, bool isStatus)
{
    // Must come before ShowGoods, which stores the new kind. A stone's strength goes above the
    // icon, not into the number. The switch happens on a change of kind, so a later ChangeNumObj
    // lasts through further stones.
    if (typeItem != IconType::MAGIC_STONE)
        ChangeNumObj(false);
    ShowGoods(IconType::MAGIC_STONE, param.rarity, param.flagDark);
    ShowAutomaticBadge(param.flagSelect, param.flagEquipIn);
    SetSprite(*iconRarity, accessAtlas->GetAtlasRare(param.rarity));
    if (isStatus)
        ShowStatus(Symbol::LV, param.strengthValue);
    else
        Hide(numberStatus);
    RequestPicture(Category::MagicStone, param.masterId);
}

bool ItemIcon::UpdateAnyIcon(const IconParam& param)
{
    // The chain stops at the first kind that fits, and a record of no known kind changes nothing.
    // A stone that comes this way has its strength hidden, as isStatus is false.
    return UpdateAs<WeaponIconParam>(*this, param) || UpdateAs<AccessoryIconParam>(*this, param)
        || UpdateAs<MaterialIconParam>(*this, param) || UpdateAs<OtherItemIconParam>(*this, param)
        || UpdateAs<MoneyItemIconParam>(*this, param) || UpdateAs<MagicStoneIconParam>(*this, param, false);
}

void ItemIcon::ShowEquip(IconType type, const EquipIconParam& param, std::shared_ptr<Sprite> typeBadge)
{
    // ShowGoods hides the status number, so a change of kind brings it back if the flag allows.
    // The digits are not rewritten here: call a SetStatus method after filling to match them to
    // the new piece.
    if (std::exchange(typeItem, type) != type)
        SetActive(numberStatus, flagNumberStatus);
    // Keeps the part that weapons and accessories share, which is what SetStatus needs.
    equip = param;
    imageFrame->sprite = accessAtlas->GetAtlasItemFrame(param.rarity);
    imageTypeFrame->sprite = accessAtlas->GetAtlasIconElementFrame(param.rarity);
    SetSprite(*imageTypeIcon, std::move(typeBadge));
    SetSprite(*iconRarity, accessAtlas->GetAtlasRare(param.rarity));
    Show(imageTypeFrame);
    SetActive(imageFavorite, param.flagFavorite);
    ShowAutomaticBadge(param.flagSelect, param.flagEquipIn);
    ShowPointMark(param.eventID);
    UpdateDark(param.flagDark);
}

void ItemIcon::ShowGoods(IconType type, Rarity rarity, bool flagDark)
{
    // Runs on a change of kind, so what a page shows afterwards survives a refill with the same
    // kind.
    if (std::exchange(typeItem, type) != type) {
        Hide(numberStatus);
        Hide(iconRarity);
        Hide(imagePoint);
        ShowAutomaticBadge(false, false); // or it would still say that the weapon before is worn
    }
    imageFrame->sprite = accessAtlas->GetAtlasItemFrame(rarity);
    Hide(imageTypeFrame);
    Hide(imageFavorite);
    UpdateDark(flagDark);
}

void ItemIcon::ShowAutomaticBadge(bool flagSelect, bool flagEquipIn)
{
    // Under FLEXIBLE the badge follows the record; a type fixed through SetFrontInfo stays.
    // Selection outranks being worn: with both flags set, SELECT shows.
    if (typeFrontInfo != FrontInfo::FLEXIBLE)
        return;
    const FrontInfo whenNotSelected = flagEquipIn ? FrontInfo::EQUIP_ITEM : FrontInfo::NONE;
    ShowFrontInfo(flagSelect ? FrontInfo::SELECT : whenNotSelected);
}

void ItemIcon::SetStatusWeapon(int content)
{
    using enum Value;
    // The content is an index into this table, so order and repeats matter: 3 shows power, while
    // 0, 2, 5 and 7 show attack.
    SetStatus(std::array{Attack, Rarity, Attack, Power, Hp, Attack, Speed, Attack}, content);
}

void ItemIcon::SetStatusAccessory(int content)
{
    using enum Value;
    // The same index means different things in different tables: 3 is hp here, but power for
    // SetStatusWeapon and SetStatusEquip.
    SetStatus(std::array{Power, Rarity, Power, Hp, Attack, Speed}, content);
}

void ItemIcon::SetStatusEquip(int content)
{
    using enum Value;
    SetStatus(std::array{Power, Rarity, Power, Power, Hp, Attack, Speed}, content);
}

void ItemIcon::SetStatusEquipBuild(int content)
{
    using enum Value;
    // Rarity stands first, so 0 hides the number and 1 shows power.
    SetStatus(std::array{Rarity, Power, Hp, Attack, Speed}, content);
}

void ItemIcon::SetStatusRarity()
{
    SetStatus(std::array{Value::Rarity}, 0);
}

void ItemIcon::SetStatus(std::span<const Value> valuesByContent, int content)
{
    // Set even if the call then returns early, so that the number appears once the icon changes to
    // equipment.
    flagNumberStatus = true;
    // A content outside the table leaves the display as it was.
    if (!ShowsEquip() || content < 0 || content >= std::ssize(valuesByContent))
        return;
    const Value value = valuesByContent[content];
    // The rarity icon and the number take turns here: one is hidden when the other shows.
    SetActive(iconRarity, value == Value::Rarity);
    switch (value) {
    case Value::Rarity: return Hide(numberStatus);
    case Value::Power: return ShowStatus(Symbol::POWER, equip.power);
    case Value::Hp: return ShowStatus(Symbol::HP, equip.hp);
    case Value::Attack: return ShowStatus(Symbol::ATTACK, equip.attack);
    case Value::Speed: return ShowStatus(Symbol::SPEED, equip.speed);
    }
}

void ItemIcon::SetFrontInfo(FrontInfo type, bool flagTypeSet)
{
    // Without flagTypeSet the badge is passing: under FLEXIBLE the next equipment or stone
    // replaces it.
    if (flagTypeSet)
        typeFrontInfo = type;
    ShowFrontInfo(type);
}

void ItemIcon::SetNumber(int cnt)
{
    // Kept even while hidden, so that ChangeNumObj can draw it later.
    number = cnt;
    const bool shows = flagNumberPlus && cnt > 0 && typeItem != IconType::NONE && typeItem != IconType::ACCESSORY;
    SetActive(numberPlus, shows);
    if (!shows)
        return;
    numberPlus->Set(cnt);
    // Marks a count beyond what the digits hold: with a maximum of 999, the mark is off at 999 and
    // on at 1000.
    SetActive(imageOverIcon, cnt > numberPlus->maxValueInt);
    // CountsStrength settles height, symbol and colour together, so a strength and a stock count
    // do not mix their looks.
    numberPlus->Host().Parent()->anchoredPosition.y = CountsStrength() ? plusHeight : stockHeight;
    SetSprite(*imageNumSymbol, CountsStrength() ? sprPlus : sprMulti);
    ChangeNumColor();
}

void ItemIcon::UpdateDark(bool flag)
{
    // Stored before ChangeNumColor reads it. SetNumber recolours as well, because the right colour
    // also depends on the kind.
    lastDark = flag;
    Tint(flag ? colorDark : Color::White());
    ChangeNumColor();
}

void ItemIcon::ChangeNumColor()
{
    const Color light = CountsStrength() ? colorYellow : Color::White();
    const Color dark = CountsStrength() ? colorYellowDark : colorDark;
    const Color color = lastDark ? dark : light;
    numberPlus->SetColor(color);
    imageNumSymbol->color = imageOverIcon->color = color;
}

void ItemIcon::ChangeNumObj(bool flag)
{
    flagNumberPlus = flag;
    // Drawn again through SetNumber, so switching on still shows nothing for a count of 0 or an
    // accessory.
    SetNumber(number);
}

void ItemIcon::ChangeStatusNumObj(bool flag)
{
    flagNumberStatus = flag;
    SetActive(numberStatus, flag);
    // Hidden whichever way the flag goes; a SetStatus call that picks the rarity shows it again.
    Hide(iconRarity);
}

void ItemIcon::ChangeShowFrame(bool flag)
{
    imageFrame->SetEnabled(flag);
}

void ItemIcon::UpdateNoIcon()
{
    Hide(picture);
}

void ItemIcon::Reset()
{
    // Kind and number are cleared first, so that ChangeNumObj restores its flag without showing an
    // old count.
    typeItem = IconType::NONE;
    number = 0;
    ChangeNumObj(true);
    ChangeStatusNumObj(false);
    // Lets the badge follow the next record again, and hides it until then.
    SetFrontInfo(FrontInfo::FLEXIBLE, true);
    SetCounter(false);
    ChangeShowFrame(true);
    Hide(imageTypeFrame);
    Hide(imageFavorite);
    Hide(imagePoint);
    ClearPicture();
    UpdateDark(false);
}

} // namespace game
