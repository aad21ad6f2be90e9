/*
 * Looks up tuned constants in the master data, picks the limit break item for a rarity and opens
 * the store page. The functions named after constants pass a row's key to GetCommonConstant and
 * store nothing, so each call sees the table as it is then.
 */
#include "game/data/master/Common.h"

#include "engine/device/Device.h"
#include "engine/io/Settings.h"
#include "game/Prelude.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/CommonConstant.h"

namespace game::Common {

int GetCommonConstant(const std::string& key)
{
    // A missing row and a row whose value is 0 look the same to the caller.
    const CommonConstant* constant = Tables().GetCommonConstantTable().Find(key);
    return constant ? constant->val : 0;
}

// clang-format off
int CONTINUE_DIAMOND_COST() { return GetCommonConstant("CONTINUE_DIAMOND_COST"); }
int STAMINA_DIAMOND_COST() { return GetCommonConstant("STAMINA_DIAMOND_COST"); }
int EQUIPMENT_DIAMOND_COST() { return GetCommonConstant("EQUIPMENT_DIAMOND_COST"); }
int EQUIPMENT_EXPAND_SIZE() { return GetCommonConstant("EQUIPMENT_EXPAND_SIZE"); }
// The row's key differs from the function's name here, as it does for MIN_STOCK_EQUIP_ITEM and
// EXCHANGE_STARLIGHT_GRANT_TECHNIC. Renaming one must not touch the other.
int MAX_STOCK_EQUIP_ITEM() { return GetCommonConstant("EQUIPMENT_MAX"); }
int MIN_STOCK_EQUIP_ITEM() { return GetCommonConstant("EQUIPMENT_MIN"); }
int EXCHANGE_STARLIGHT_GRANT_TECHNIC() { return GetCommonConstant("EXCHANGE_STARLIGHT_TECHNIC"); }
int LATEST_BUNDLE_VERSION() { return GetCommonConstant("LATEST_BUNDLE_VERSION"); }
int RAID_BOSS_REBORN_SEC() { return GetCommonConstant("RAID_BOSS_REBORN_SEC"); }
int UPDATE_BUTTON_COOL_TIME() { return GetCommonConstant("UPDATE_BUTTON_COOL_TIME"); }
int UNLOCK_KEY_COUNT() { return GetCommonConstant("UNLOCK_KEY_COUNT"); }
int MAX_UNLOCK_KEY_COUNT() { return GetCommonConstant("MAX_UNLOCK_KEY_COUNT"); }
// clang-format on

int GetMasterId_IconLimitBreak(RarityParam::Rarity rarity)
{
    // SR, for example, gives item 8. The -1 of the default case is no item, so callers must check
    // for it.
    switch (rarity) {
    case RarityParam::Rarity::R: return ITEM_MASTER_ID_LIMITBREAK_R;
    case RarityParam::Rarity::SR: return ITEM_MASTER_ID_LIMITBREAK_SR;
    case RarityParam::Rarity::SSR: return ITEM_MASTER_ID_LIMITBREAK_SSR;
    default: Log::Error("レアリティに対応した技量宝珠のマスターIDがありません。rarity = {}", NameOf(rarity)); return -1;
    }
}

void OpenStore()
{
    Service<Device>().OpenUrl(Settings::Text("links.store"));
}

} // namespace game::Common
