// The icon of a weapon, an accessory, a material, an item, money or a magic stone. Pages borrow one from the
// MainPoolManager; elsewhere, spawn ItemIcon::PATH.
#pragma once

#include "game/ui/icons/EquipIconParam.h"
#include "game/ui/icons/IconBase.h"

namespace game {

class ItemIcon : public IconBase {
public:
    static constexpr const char* PATH = "Prefab/Icon/ItemIcon";

    enum class IconType { NONE, WEAPON, ACCESSORY, MATERIAL, ITEM, MONEY, MAGIC_STONE };

    void UpdateIcon(const WeaponIconParam& param);
    void UpdateIcon(const AccessoryIconParam& param);
    void UpdateIcon(const MaterialIconParam& param);
    void UpdateIcon(const OtherItemIconParam& param);
    void UpdateIcon(const MoneyItemIconParam& param);
    // With `isStatus` its level stands above it. Switches the number off, as ChangeNumObj(false) does.
    void UpdateIcon(const MagicStoneIconParam& param, bool isStatus);
    // Any of these. False, and no change, for a record of another kind.
    bool UpdateAnyIcon(const IconParam& param);

    // Show the value that a list of equipment is sorted by. They take a number of the list's own `Content`.
    void SetStatusWeapon(int content);
    void SetStatusAccessory(int content);
    void SetStatusEquip(int content);
    void SetStatusEquipBuild(int content);
    void SetStatusRarity();

    // With `flagTypeSet` the badge stays through updates, until FLEXIBLE gives the choice back to the records.
    void SetFrontInfo(FrontInfo type, bool flagTypeSet);
    // The count, or a weapon's strength. Below 1 it is hidden.
    void SetNumber(int cnt);
    void UpdateDark(bool flag);
    void ChangeColor(Color color) { Tint(color); }

    // What may show. These last until `Reset`.
    void ChangeNumObj(bool flag); // the count or strength
    void ChangeStatusNumObj(bool flag); // the value above
    void ChangeShowFrame(bool flag);

    void UpdateNoIcon();
    void UpdateHaveIcon() { FadeInPicture(); }
    void Reset() override;

    IconType Kind() const { return typeItem; }

    Ref<Image> imageFrame, imageTypeIcon, imageFavorite;

private:
    enum class Value { Rarity, Power, Hp, Attack, Speed };

    void ShowEquip(IconType type, const EquipIconParam& param, std::shared_ptr<Sprite> typeBadge);
    void ShowGoods(IconType type, RarityParam::Rarity rarity, bool flagDark);
    void ShowAutomaticBadge(bool flagSelect, bool flagEquipIn);
    void SetStatus(std::span<const Value> valuesByContent, int content);
    bool ShowsEquip() const { return typeItem == IconType::WEAPON || typeItem == IconType::ACCESSORY; }
    bool CountsStrength() const { return typeItem == IconType::WEAPON || typeItem == IconType::MAGIC_STONE; }
    void ChangeNumColor();

    Ref<Image> imageTypeFrame, imageNumSymbol, imageOverIcon;
    std::shared_ptr<Sprite> sprPlus, sprMulti;
    float plusHeight = 0, stockHeight = 0; // of the number's parent
    Color colorDark, colorYellow, colorYellowDark;

    IconType typeItem = IconType::NONE;
    EquipIconParam equip;
    FrontInfo typeFrontInfo = FrontInfo::FLEXIBLE;
    int number = 0;
    bool flagNumberPlus = true, flagNumberStatus = false;
    bool lastDark = false;

    DESCRIBE(ItemIcon, (IconBase), imageFrame, imageTypeIcon, imageFavorite, imageTypeFrame, imageNumSymbol,
        imageOverIcon, sprPlus, sprMulti, plusHeight, stockHeight, colorDark, colorYellow, colorYellowDark)
};

} // namespace game
