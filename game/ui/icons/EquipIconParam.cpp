/*
 * Turns a weapon or an accessory into the values that its icon draws. The shorter SetIcon
 * overloads for weapons lead to the longest one, which sets the marks, copies the master row and
 * works out the bonuses. Accessories take the same path without strength or ability.
 */
#include "game/ui/icons/EquipIconParam.h"

#include "game/core/rules/EquipParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/kinds/AbilityStatus.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/framework/kro/Debug.h"
#include "game/model/Weapon.h"

namespace game {

void EquipIconParam::SetMarks(bool flagDark, bool flagEquipIn, bool flagFavorite, int64_t equipUId)
{
    this->flagDark = flagDark;
    this->flagEquipIn = flagEquipIn;
    this->flagFavorite = flagFavorite;
    // A record may be filled again for another piece, so a caller sets the conditions after
    // filling. flagSelect is not touched.
    flagCondiElement = flagCondiTechnic = flagCondiChara = flagConditionJob = false;

    // An id of 0 skips the lookup, and a unit that is not found also counts as nobody.
    const auto wearer = equipUId != 0 ? Share::Get().param.GetStockUnitInfo(equipUId) : nullptr;
    wearersMId = wearer ? wearer->masterId : 0;
}

void EquipIconParam::SetBonuses(const AbilityStatus& status)
{
    attack = status.atk;
    hp = status.hp;
    speed = status.speed;
    // Power comes from hp and attack, so both must be set before it. Speed does not enter into it.
    power = Utils::GetWeaponPower(hp, attack);
}

void WeaponIconParam::SetIcon(int masterId, int strengthValue, int abilityNo, bool flagDark, bool flagEquipIn,
    bool flagFavorite, int64_t equipUId)
{
    this->masterId = masterId;
    this->strengthValue = strengthValue;
    SetMarks(flagDark, flagEquipIn, flagFavorite, equipUId);

    // A missing row raises here, when the marks have already been written.
    const WeaponListData& row = Tables().GetWeaponListDataTable().At(masterId);
    catWeapon = row.weapon_category;
    rarity = row.rarity;
    element = row.element;
    eventID = row.event_id;

    // The bonuses depend on strength and ability as well as on the row, so they are computed on a
    // temporary weapon.
    Weapon weapon;
    Utils::SetParamWeapon(weapon, masterId, strengthValue, abilityNo);
    AbilityStatus status;
    EquipStatusGetter::GetWeaponAbilityStatus(status, nullptr, weapon);
    SetBonuses(status);
}

void WeaponIconParam::SetIcon(
    int masterId, int strengthValue, bool flagDark, bool flagEquipIn, bool flagFavorite, int64_t equipUId)
{
    Debug::LogWarning("アイコン表示用パラメータ追加、付与アビリティ番号を追加してください");
    SetIcon(masterId, strengthValue, 0, flagDark, flagEquipIn, flagFavorite, equipUId);
}

void WeaponIconParam::SetIcon(const StockWeaponInfo& stock, bool flagDark, bool flagEquipIn, int64_t equipUId)
{
    SetIcon(stock.masterId, stock.strVal, stock.abilityNo, flagDark, flagEquipIn, stock.flagFavorite, equipUId);
}

void WeaponIconParam::SetIconSimple(int masterId, bool flagDark)
{
    // The stock fields not named here keep their defaults, and 0 means that nobody wears it.
    SetIcon(StockWeaponInfo{.masterId = masterId}, flagDark, false, 0);
}

void AccessoryIconParam::SetIcon(int masterId, bool flagDark, bool flagEquipIn, bool flagFavorite, int64_t equipUId)
{
    this->masterId = masterId;
    SetMarks(flagDark, flagEquipIn, flagFavorite, equipUId);

    const AccessoryListData& row = Tables().GetAccessoryListDataTable().At(masterId);
    rarity = row.rarity;
    eventID = row.event_id;

    AbilityStatus status;
    EquipStatusGetter::GetAccessoryAbilityStatus(status, nullptr, masterId);
    SetBonuses(status);
}

} // namespace game
