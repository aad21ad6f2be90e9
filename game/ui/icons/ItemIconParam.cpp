/*
 * Fills the records that an ItemIcon is drawn from, out of a master id and the caller's values.
 * Materials and magic stones also take their rarity from the master tables, so those tables must
 * be loaded first. The Desc variants run the plain setter and then add the name.
 */
#include "game/ui/icons/ItemIconParam.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/labyrinth/MagicStoneData.h"

namespace game {

void OtherItemIconParam::SetIcon(int masterId, int stackNum, bool flagDark)
{
    this->masterId = masterId;
    this->stackNum = stackNum;
    this->flagDark = flagDark;
}

void OtherItemDescIconParam::SetDescIcon(int masterId, int stackNum, bool flagDark)
{
    SetIcon(masterId, stackNum, flagDark);
    name = Tables().GetItemListDataTable().At(masterId).name;
}

void MoneyItemIconParam::SetIcon(int masterId, int stackNum, bool flagDark, KindParam::Category category)
{
    this->masterId = masterId;
    this->stackNum = stackNum;
    this->flagDark = flagDark;
    this->category = category;
}

void MaterialIconParam::SetIcon(int masterId, int stackNum, bool flagDark)
{
    this->masterId = masterId;
    this->stackNum = stackNum;
    this->flagDark = flagDark;
    rarity = Tables().GetMaterialListDataTable().At(masterId).rarity;
}

void MaterialDescIconParam::SetDescIcon(int masterId, int stackNum, bool flagDark)
{
    SetIcon(masterId, stackNum, flagDark);
    name = Tables().GetMaterialListDataTable().At(masterId).name;
}

// Only the id, the level and the rarity are written. A record that is used again keeps its earlier
// flags, `attack`, `hp`, `speed` and `power` until the caller sets them.
void MagicStoneIconParam::SetIcon(int masterId, int strengthValue)
{
    this->masterId = masterId;
    this->strengthValue = strengthValue;
    rarity = Tables().GetTable<MagicStoneListData>().At(masterId).rarity;
}

} // namespace game
