/*
 * Shows one weapon or accessory together with the hp, attack and speed it gives a unit. Init fixes
 * the type and outfit and empties the display, so it has to come before PresetStockEquip, which
 * looks the piece up in the player's stock. Both remember the shown id in `uid`, which decides
 * whether a press opens the detail window.
 */
#include "game/equipment/MainEquipStatus.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/rules/EquipParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/kinds/AbilityStatus.h"
#include "game/equipment/EquipSlot.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(MainEquipStatus)

namespace {

constexpr auto FORMAT_NORMAL = "<color=#ffffffff>{0}</color>";
// The plus is written here because a positive number prints without one; a negative number brings
// its own minus, so FORMAT_MINUS has none.
constexpr auto FORMAT_PLUS = "<color=#00ff03ff>+{0}</color>";
constexpr auto FORMAT_MINUS = "<color=#ff2e2eff>{0}</color>";

// 12 becomes a green +12, -3 a red -3, and 0 a plain white 0.
std::string Signed(int value)
{
    return Format(value > 0 ? FORMAT_PLUS : value < 0 ? FORMAT_MINUS : FORMAT_NORMAL, value);
}

} // namespace

void MainEquipStatus::Init(MainManager& manager, EquipType type, Outfit outfit)
{
    this->manager = &manager;
    this->type = type;
    this->outfit = outfit;
    uid = 0;
    for (EquipSlot* slot : {weaponSlot, accessorySlot})
        slot->ShowNothing();
    // Both slots are emptied above, but only the one for this type stays visible.
    SetActive(weaponSlot, type == EquipType::WEAPON);
    SetActive(accessorySlot, type == EquipType::ACCESSORY);
    ShowBonus({});
}

void MainEquipStatus::PresetStockEquip(int64_t uniqueId, const Chara& chara)
{
    const Param& model = Share::Get().param;
    const auto stockWeapon = type == EquipType::WEAPON ? model.GetStockWeaponInfo(uniqueId) : nullptr;
    const auto stockAcc = type == EquipType::ACCESSORY ? model.GetStockAccessoryInfo(uniqueId) : nullptr;
    // Only the stock of the current type is searched, so an id of the other type counts as not
    // found and leaves 0 here.
    uid = stockWeapon || stockAcc ? uniqueId : 0;
    weaponSlot->ShowWeapon(stockWeapon.get());
    accessorySlot->ShowAccessory(stockAcc.get());
    ShowBonus(EquipStatusGetter::BonusOf(chara, stockWeapon.get(), stockAcc.get()));
}

void MainEquipStatus::ShowBonus(const AbilityStatus& bonus)
{
    hpText->text = Signed(bonus.hp);
    atkText->text = Signed(bonus.atk);
    speedText->text = Signed(bonus.speed);
}

void MainEquipStatus::onPreass()
{
    if (uid != 0)
        OpenOwnedDetail(*manager, type, uid, {}, outfit);
}

} // namespace game
