/*
 * Turns each entry of the list into the icon parameter of its kind and shows it on one of the
 * window's own icons. For equipment it looks up the player's stock by unique id, and then the
 * units, to mark who wears the piece. Both buttons close the window first and answer right after.
 */
#include "game/ui/windows/IconListWindowA.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"
#include "game/ui/icons/ItemIcon.h"

namespace game {

REGISTER(IconListWindowA)

namespace {

using Entry = IconListWindowA::IconParam;

// The unique id of the first unit that has the piece in that slot, or 0.
int64_t WearerOf(int64_t pieceId, int64_t StockUnitInfo::* slot)
{
    for (const auto& unit : Share::Get().param.stockUnitInfoList) {
        if ((*unit).*slot == pieceId)
            return unit->uniqueId;
    }
    return 0;
}

// An owned weapon is drawn from its stock data with its wearer; any other falls back to the plain
// icon of its masterId.
WeaponIconParam WeaponOf(const Entry& entry)
{
    WeaponIconParam param;
    if (const auto owned = Share::Get().param.GetStockWeaponInfo(entry.uniqueId)) {
        const int64_t wearer = WearerOf(owned->uniqueId, &StockUnitInfo::weaponUid);
        param.SetIcon(*owned, false, wearer != 0, wearer);
    } else {
        param.SetIconSimple(entry.masterId, false);
    }
    return param;
}

AccessoryIconParam AccessoryOf(const Entry& entry)
{
    const auto owned = Share::Get().param.GetStockAccessoryInfo(entry.uniqueId);
    // `owned` may be null, so both the wearer and the favourite flag test it before reading. The
    // icon itself needs only the masterId.
    const int64_t wearer = owned ? WearerOf(owned->uniqueId, &StockUnitInfo::accessoryUid) : 0;
    AccessoryIconParam param;
    param.SetIcon(entry.masterId, false, wearer != 0, owned && owned->flagFavorite, wearer);
    return param;
}

template <class Kind>
Kind StackOf(const Entry& entry)
{
    Kind param;
    param.SetIcon(entry.masterId, entry.needCount, false);
    return param;
}

void Fill(ItemIcon& icon, const Entry& entry)
{
    // A slot hidden at an earlier opening must come back before it is filled; a kind without an
    // icon hides it again.
    Show(&icon);
    switch (entry.kind) {
    case KindParam::Category::Weapon: return icon.UpdateIcon(WeaponOf(entry));
    case KindParam::Category::Accessory: return icon.UpdateIcon(AccessoryOf(entry));
    case KindParam::Category::Material: return icon.UpdateIcon(StackOf<MaterialIconParam>(entry));
    case KindParam::Category::Item: return icon.UpdateIcon(StackOf<OtherItemIconParam>(entry));
    default: return Hide(&icon);
    }
}

} // namespace

void IconListWindowA::Open(const Param& param, Callback<bool> onResult)
{
    callback = std::move(onResult);
    // Goes over the icons, not the entries, so that nothing of the last list stays: with eight
    // icons and 3 entries, indexes 3 to 7 get an empty Entry.
    for (size_t index = 0; index < iconList.size(); ++index)
        Fill(*iconList[index], index < param.iconParamList.size() ? param.iconParamList[index] : Entry());
    iconImage->sprite = iconSprites.at(ToInt(param.icon));
    goldText->text = param.goldText;
    messageText->text = param.messageText;
    UIWindowBase::Open();
}

// Closing comes first, so that the callback may open the window again.
void IconListWindowA::OnClick_OK()
{
    PlaySound("OK2");
    Close({}, false);
    callback(true);
}

void IconListWindowA::OnClickClose()
{
    Close();
    callback(false);
}

} // namespace game
