/*
 * Draws one material slot from the need, the stock and the picked piece it is handed. It keeps no
 * state of its own beyond what is on show, so the owner calls it again after each change.
 */
#include "game/equipment/forge/MaterialSlot.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/ui/icons/ItemIcon.h"

namespace game {

REGISTER(MaterialSlot)

namespace {

constexpr auto FORMAT_STOCK = "所持数 {0}";
constexpr auto FORMAT_STOCK_MAX = "所持数 {0}+";
constexpr int MAX_STOCK = 9999;

} // namespace

std::string InRed(std::string_view text)
{
    return Format("<color=#F50304FF>{0}</color>", text);
}

void MaterialSlot::ShowNothing()
{
    Hide(root);
}

void MaterialSlot::ShowNeed(const ItemInfo& need, int stock, int64_t pick, bool wholeLineRed)
{
    // A piece can be chosen only if enough are there. The frame then stays on, while the select
    // image goes as soon as a piece is picked.
    const bool have = stock >= need.num, isChoice = have && IsEquipment(need.category);
    Show(root);
    selectFrame->SetActive(isChoice);
    selectImage->SetActive(isChoice && pick == 0);
    icon->SetFrontInfo(have ? ItemIcon::FrontInfo::NONE : ItemIcon::FrontInfo::LEES, true);
    ShowIcon(need, have, pick);
    // Stock above the limit is cut: 12000 reads as 9999 with a plus, exactly 9999 has none. A lack
    // reddens either the whole line or just the number.
    if (have)
        stockText->text = Format(stock > MAX_STOCK ? FORMAT_STOCK_MAX : FORMAT_STOCK, std::min(stock, MAX_STOCK));
    else
        stockText->text =
            wholeLineRed ? InRed(Format(FORMAT_STOCK, stock)) : Format(FORMAT_STOCK, InRed(std::to_string(stock)));
}

// A picked weapon is drawn from its own stock entry; if none is found, a bare entry with just the
// master id is drawn instead. An accessory looks the same by master id either way, so the pick
// only changes its flag.
void MaterialSlot::ShowIcon(const ItemInfo& need, bool have, int64_t pick)
{
    using KindParam::Category;
    if (need.category == Category::Weapon) {
        const auto picked = Share::Get().param.GetStockWeaponInfo(pick);
        WeaponIconParam param;
        param.SetIcon(picked ? *picked : StockWeaponInfo{.masterId = need.id}, !picked, false, 0);
        icon->UpdateIcon(param);
    } else if (need.category == Category::Accessory) {
        AccessoryIconParam param;
        param.SetIcon(need.id, !have || pick == 0, false, false, 0);
        icon->UpdateIcon(param);
    } else if (need.category == Category::Material) {
        MaterialIconParam param;
        param.SetIcon(need.id, need.num, !have);
        icon->UpdateIcon(param);
    } else {
        OtherItemIconParam param;
        param.SetIcon(need.id, need.num, !have);
        icon->UpdateIcon(param);
    }
}

} // namespace game
