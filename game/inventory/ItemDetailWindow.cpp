/*
 * Fills the window from the master tables and the player's stock, and handles its buttons. An
 * opening runs Begin, which keeps the type, id, manager and callbacks and hides the optional
 * parts; a form then shows those it needs. Later clicks work from that kept state, where the id is
 * a unique id for owned equipment and otherwise a master id. The favourite button changes the
 * owned record once the server has answered. Closing goes through CloseWindow to OnClosed, which
 * clears the picture and releases the scrolls before it calls back.
 */
#include "game/inventory/ItemDetailWindow.h"

#include "engine/format/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/EquipParameters.h"
#include "game/core/rules/ParamExt.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/EquipConditionData.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/equipment/EquipCondition.h"
#include "game/equipment/OwnedEquipment.h"
#include "game/inventory/ItemDetailSubWindow.h"
#include "game/inventory/ItemEffectWindow.h"
#include "game/inventory/MainTandemWindow.h"
#include "game/model/Weapon.h"
#include "game/model/labyrinth/MagicStone.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/equipment/EquipmentMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ShowBadge.h"

namespace game {

REGISTER(ItemDetailWindow)

namespace {

using enum ItemDetailType;

constexpr auto FORMAT_MIN = "{0}<size=18><color=#00911f> (最小)</color></size>";
constexpr auto FORMAT_MAX = "{0}<size=18><color=#00911f> (最大)</color></size>";
constexpr auto STOCK_TITLE = "所持数";

// Works out attack and abilities for a strVal and ability number, so that owned, unowned and
// picture book weapons share one calculation.
Weapon WeaponAt(int masterId, int strVal, int abilityNo)
{
    Weapon weapon;
    Utils::SetParamWeapon(weapon, masterId, strVal, abilityNo);
    return weapon;
}

// The sprite for no element serves as the mark of materials, items and magic stones.
std::shared_ptr<Sprite> GoodsMark(AtlasAccessor& atlas)
{
    return atlas.GetAtlasElementLink(ElementParam::Element::NONE);
}

} // namespace

void ItemDetailWindow::OpenWeaponWindow(int64_t uniqueId, MainManager& manager, CallbackWindowClose onClose)
{
    OpenOwned(WEAPON, uniqueId, manager, std::move(onClose), false);
}

void ItemDetailWindow::OpenAccessoryWindow(int64_t uniqueId, MainManager& manager, CallbackWindowClose onClose)
{
    OpenOwned(ACCESSORY, uniqueId, manager, std::move(onClose), false);
}

void ItemDetailWindow::OpenLabyrinthWeaponWindow(int64_t uniqueId, MainManager& manager, CallbackWindowClose onClose)
{
    // The piece comes from the same stock as elsewhere; true only changes the outfit in which its
    // wearer is looked up.
    OpenOwned(WEAPON, uniqueId, manager, std::move(onClose), true);
}

void ItemDetailWindow::OpenLabyrinthAccessoryWindow(int64_t uniqueId, MainManager& manager, CallbackWindowClose onClose)
{
    OpenOwned(ACCESSORY, uniqueId, manager, std::move(onClose), true);
}

void ItemDetailWindow::OpenNotHaveWeaponWindow(int masterId, MainManager& manager, CallbackWindowClose onClose)
{
    OpenNotHaveWeaponWindow(masterId, 0, 0, manager, std::move(onClose));
}

void ItemDetailWindow::OpenNotHaveWeaponWindow(
    int masterId, int strVal, int abilityNo, MainManager& manager, CallbackWindowClose onClose)
{
    // Has to precede the form: Atlas() reads the manager kept here, and parts hidden here would
    // otherwise vanish after being filled.
    Begin(WEAPON, masterId, manager, std::move(onClose));
    ShowWeapon(masterId, strVal, abilityNo);
}

void ItemDetailWindow::OpenPictureBookWeaponWindow(int masterId, MainManager& manager, CallbackWindowClose onClose)
{
    OpenNotHaveWeaponWindow(masterId, manager, std::move(onClose));
    const int maxStrVal = Tables().GetWeaponListDataTable().At(masterId).max_strval;
    // The attack at both ends of strVal: with a max_strval of 10 the texts show the weapon at 0
    // and at 10.
    texMinWeapon->text = Format(FORMAT_MIN, WeaponAt(masterId, 0, 0).attack);
    texMaxWeapon->text = Format(FORMAT_MAX, WeaponAt(masterId, maxStrVal, 0).attack);
    // ShowWeapon has just shown this frame for the single attack, so the swap must follow the
    // plain opening.
    Hide(objMidleRightFrame);
    Show(objPictureBookFrame);
}

void ItemDetailWindow::OpenNotHaveAccessoryWindow(int masterId, MainManager& manager, CallbackWindowClose onClose)
{
    Begin(ACCESSORY, masterId, manager, std::move(onClose));
    ShowAccessory(masterId);
}

void ItemDetailWindow::OpenNotHaveMaterialWindow(int masterId, MainManager& manager, CallbackWindowClose onClose)
{
    Begin(MATERIAL, masterId, manager, std::move(onClose));
    ShowMaterial(masterId);
}

void ItemDetailWindow::OpenNotHaveItemWindow(int masterId, MainManager& manager, CallbackWindowClose onClose)
{
    OpenItemWindow(masterId, manager, nullptr, {}, std::move(onClose), false);
}

void ItemDetailWindow::OpenMaterialWindow(
    int masterId, MainManager& manager, CallbackWindowChangePage onChange, CallbackWindowClose onClose)
{
    Begin(MATERIAL, masterId, manager, std::move(onClose), std::move(onChange));
    ShowMaterial(masterId);
    ShowOutButton(OutButtonType::GET_MATERIAL_QUEST);
}

void ItemDetailWindow::OpenItemWindow(int masterId, MainManager& manager, ItemEffectWindow* useWindow,
    CallbackWindowChangePage onChange, CallbackWindowClose onClose, bool showButton)
{
    Begin(ITEM, masterId, manager, std::move(onClose), std::move(onChange));
    // Set before OutButtonOfItem, which reads it to decide whether an AP item gets a button.
    windowItemEffect = useWindow;
    ShowItem(masterId);
    // An item that isn't in the stock gets no button, even if the caller asked for one.
    if (showButton && Share::Get().param.GetStockItemInfo(masterId))
        ShowOutButton(OutButtonOfItem());
}

void ItemDetailWindow::OpenMagicStoneWindow(
    int masterId, int level, MainManager& manager, CallbackWindowChangePage onChange, CallbackWindowClose onClose)
{
    const MagicStone stone(masterId, level);
    Begin(MAGIC_STONE, masterId, manager, std::move(onClose), std::move(onChange));
    ShowFace(stone.name, PictureAddress::GetMagicStoneBodyURL(masterId), GoodsMark(Atlas()),
        Atlas().GetAtlasRare(stone.rarity));
    ShowValue("Lv", level);
    subDetail[0]->SetDescWindow(stone.description);
    // Without a page callback the button would only close the window, so it stays hidden.
    if (callbackChange)
        ShowOutButton(OutButtonType::TO_MAGIC_STONE_ENHANCE);
}

// Opens with every optional part hidden. Each form then shows its own.
void ItemDetailWindow::Begin(ItemDetailType type, int64_t id, MainManager& manager, CallbackWindowClose onClose,
    CallbackWindowChangePage onChange)
{
    typeDetail = type;
    winId = id;
    managerMain = &manager;
    callbackClose = std::move(onClose);
    callbackChange = std::move(onChange);
    // The window is used again and again, so what an earlier opening showed has to go. A material
    // opened after a worn weapon would otherwise keep the wearer's icon.
    for (Object* part : {objMidleRightFrame, objPictureBookFrame, objConditionFrame, objOutButton, iconRoot})
        Hide(part);
    for (ItemDetailSubWindow* box : subDetail)
        Hide(box);
    Hide(tandemWindow);
    Hide(imageFavorite);
    // Released in OnClosed, or in OnDestroy if the window goes first.
    scrolls.Take(manager.main->Host(), Host());
    Host().MoveToFront();
    Open();
}

void ItemDetailWindow::OpenOwned(
    ItemDetailType type, int64_t uniqueId, MainManager& manager, CallbackWindowClose onClose, bool isLabyrinth)
{
    const Param& model = Share::Get().param;
    const auto weapon = type == WEAPON ? model.GetStockWeaponInfo(uniqueId) : nullptr;
    const auto accessory = type == ACCESSORY ? model.GetStockAccessoryInfo(uniqueId) : nullptr;
    if (!weapon && !accessory) {
        Log::Warning("The piece of equipment {} is not owned", uniqueId);
        // The caller hears of a close though nothing opened, so one that waits for it can go on.
        // Returning before Begin leaves the state of an earlier opening as it was.
        onClose(uniqueId);
        return;
    }
    Begin(type, uniqueId, manager, std::move(onClose));
    if (weapon)
        ShowWeapon(weapon->masterId, weapon->strVal, weapon->abilityNo);
    else
        ShowAccessory(accessory->masterId);
    ShowFavorite();
    // Maps a piece's unique id to that of the unit wearing it. If nobody does, or the unit isn't
    // in the stock, the icon stays hidden.
    const auto wearers = WearersOf(
        weapon ? EquipType::WEAPON : EquipType::ACCESSORY, isLabyrinth ? Outfit::Labyrinth : Outfit::Everyday);
    if (const auto unit = wearers.contains(uniqueId) ? model.GetStockUnitInfo(wearers.at(uniqueId)) : nullptr)
        ShowWearer(unit->masterId);
}

void ItemDetailWindow::ShowWeapon(int masterId, int strVal, int abilityNo)
{
    const WeaponListData& row = Tables().GetWeaponListDataTable().At(masterId);
    const Weapon weapon = WeaponAt(masterId, strVal, abilityNo);
    // A strVal of 3 adds "+3" to the name; at 0 the bare name stands.
    ShowFace(strVal > 0 ? Format("{0}+{1}", row.name, strVal) : row.name, PictureAddress::GetWeaponBodyURL(masterId),
        Atlas().GetAtlasElement(row.element, WaponParamExt::EquipJob(row.weapon_category)),
        Atlas().GetAtlasRare(row.rarity));
    ShowValue("攻撃", weapon.attack);
    ShowCondition(row.condition_id);
    subDetail[0]->SetAbilityWindow(sprSkillIcon, weapon.ability1, weapon.ability1Value);
    subDetail[1]->SetAbilityWindow(sprGrantSkillIcon, weapon.ability2, weapon.ability2Value);
    // An id of 0, or one without a row, leaves the tandem window hidden by Begin.
    if (weapon.tandemMId != 0 && Tables().GetTandemSkillDataTable().Contains(weapon.tandemMId)) {
        Show(tandemWindow);
        tandemWindow->SetUI(weapon.tandemMId, Atlas());
    }
}

void ItemDetailWindow::ShowAccessory(int masterId)
{
    const AccessoryListData& row = Tables().GetAccessoryListDataTable().At(masterId);
    ShowFace(row.name, PictureAddress::GetAccessoryBodyURL(masterId), Atlas().GetAtlasAccessoryIcon(),
        Atlas().GetAtlasRare(row.rarity));
    ShowCondition(row.condition_id);
    // The boxes show the row's base values, for an owned accessory as well. ShowValue isn't
    // called, so the frame on the right stays hidden.
    subDetail[0]->SetAbilityWindow(sprSkillIcon, row.ability1, row.ability1_base);
    subDetail[1]->SetAbilityWindow(sprSkillIcon, row.ability2, row.ability2_base);
}

void ItemDetailWindow::ShowMaterial(int masterId)
{
    const MaterialListData& row = Tables().GetMaterialListDataTable().At(masterId);
    ShowFace(
        row.name, PictureAddress::GetMaterialBodyURL(masterId), GoodsMark(Atlas()), Atlas().GetAtlasRare(row.rarity));
    ShowValue(STOCK_TITLE, Utils::GetMaterialNum(masterId));
    subDetail[0]->SetDescWindow(row.flavor_text);
}

void ItemDetailWindow::ShowItem(int masterId)
{
    const ItemListData& row = Tables().GetItemListDataTable().At(masterId);
    ShowFace(row.name, PictureAddress::GetItemBodyURL(masterId), GoodsMark(Atlas()), nullptr);
    ShowValue(STOCK_TITLE, Utils::GetItemNum(masterId));
    subDetail[0]->SetDescWindow(row.flavor_text);
}

void ItemDetailWindow::ShowFace(const std::string& name, const PictureAddress& picture, std::shared_ptr<Sprite> mark,
    std::shared_ptr<Sprite> rarity)
{
    textName->text = name;
    ShowPicture(*rawimageItem, picture);
    ShowBadge(*imageJob, std::move(mark));
    ShowBadge(*imageRarity, std::move(rarity));
}

void ItemDetailWindow::ShowValue(const std::string& title, int value)
{
    Show(objMidleRightFrame);
    textMidleRightTitle->text = title;
    textMidleRightVal->text = std::to_string(value);
}

void ItemDetailWindow::ShowCondition(int conditionId)
{
    // Find gives null for an unknown id. That and an empty text both hide the frame.
    const EquipConditionData* condition = Tables().GetEquipConditionDataTable().Find(conditionId);
    texCondition->text = condition ? EquipCondition::Get(*condition) : "";
    objConditionFrame->SetActive(!texCondition->text.empty());
}

void ItemDetailWindow::ShowWearer(int unitMasterId)
{
    UnitIconParam icon;
    icon.SetSimple(unitMasterId, false);
    Show(iconRoot);
    iconChara->UpdateIcon(icon);
}

void ItemDetailWindow::ShowFavorite()
{
    const bool* isFavorite = FavoriteFlag();
    SetActive(imageFavorite, isFavorite != nullptr);
    imageFavorite->sprite = isFavorite && *isFavorite ? sprFavoriteOnImage : sprFavoriteOffImage;
}

void ItemDetailWindow::ShowOutButton(std::optional<OutButtonType> type)
{
    objOutButton->SetActive(type.has_value());
    // Labels go by the enum's value: GET_MATERIAL_QUEST takes entry 0 and ITEM_USE entry 4. The
    // list has to keep the enum's order, and at() throws if it is too short.
    if (type)
        textOutButton->text = outButtonLabels.at(ToInt(*type));
}

std::optional<ItemDetailWindow::OutButtonType> ItemDetailWindow::OutButtonOfItem() const
{
    using enum OutButtonType;
    switch (Tables().GetItemListDataTable().At(static_cast<int>(winId)).typeUse) {
    // This item is used with the window still open, through windowItemEffect. The click opens that
    // without testing it, so no button may appear when it is null.
    case ItemUseType::AP_RECOVERY: return windowItemEffect ? std::optional(ITEM_USE) : std::nullopt;
    // These four share the label of the AP item, but their click closes the window and leaves the
    // rest to the page callback.
    case ItemUseType::LIMIT_BREAK:
    case ItemUseType::TECHNIC_RISE:
    case ItemUseType::AROUSAL_RISE:
    case ItemUseType::UNIT_EXP: return ITEM_USE;
    case ItemUseType::MEDAL: return TO_EXCHANGE;
    case ItemUseType::GACHA_TICKET: return TO_GACHA;
    case ItemUseType::WEEK_QUEST_KEY: return TO_WEEK_QUEST;
    case ItemUseType::QUEST_KEY: return TO_QUEST;
    default: return std::nullopt;
    }
}

bool ItemDetailWindow::IsApItem() const
{
    // The type is tested first, since for owned equipment winId is a unique id and no key of the
    // item table.
    return typeDetail == ITEM
        && Tables().GetItemListDataTable().At(static_cast<int>(winId)).typeUse == ItemUseType::AP_RECOVERY;
}

// Of the owned piece on show. Null if that has gone.
bool* ItemDetailWindow::FavoriteFlag() const
{
    // The pointer leads into the stock's own record, so writing through it changes the stock.
    // Fetch it anew after a wait instead of keeping it.
    const Param& model = Share::Get().param;
    if (typeDetail == WEAPON) {
        const auto weapon = model.GetStockWeaponInfo(winId);
        return weapon ? &weapon->flagFavorite : nullptr;
    }
    const auto accessory = model.GetStockAccessoryInfo(winId);
    return accessory ? &accessory->flagFavorite : nullptr;
}

AtlasAccessor& ItemDetailWindow::Atlas() const
{
    return *managerMain->main->atlasAccessor;
}

Task ItemDetailWindow::CoClickFavorite()
{
    if (!FavoriteFlag())
        co_return;
    PlaySound("Swipe");
    SendEquipmentFavorite request;
    request.favoriteUId = winId;
    request.isFavorite = !*FavoriteFlag();
    co_await AskServer(request);
    // Looked up again, as the piece may have left the stock during the wait. The record changes
    // only now, so it never runs ahead of the server's answer.
    if (bool* isFavorite = FavoriteFlag())
        *isFavorite = request.isFavorite;
    else
        Log::Warning("The piece of equipment {} is no longer owned", winId);
    ShowFavorite();
}

void ItemDetailWindow::onClickOutButton()
{
    PlaySound("OK2");
    if (!IsApItem())
        return CloseWindow(true, true);
    // Read afresh for its present count. If the item is gone or the AP is full, the use window
    // doesn't open; for full AP, CheckApRoom tells the player.
    const auto item = Share::Get().param.GetStockItemInfo(static_cast<int>(winId));
    if (item && ItemEffectWindow::CheckApRoom())
        windowItemEffect->Open(*item, Guard(this, [this](bool result) { ReturnUseItem(result); }), false);
}

void ItemDetailWindow::ReturnUseItem(bool result)
{
    if (!result)
        return;
    // From 3 to 2 the count is redrawn. From 1 to 0 the window closes without sound or page
    // change, and the close callback still runs.
    if (const int left = Utils::GetItemNum(static_cast<int>(winId)); left > 0)
        ShowValue(STOCK_TITLE, left);
    else
        CloseWindow(false, false);
}

void ItemDetailWindow::CloseWindow(bool flagChange, bool sound)
{
    // The out button has already played its own sound, so a page change closes silently even if
    // sound is true.
    Close([this, flagChange] { OnClosed(flagChange); }, sound && !flagChange);
}

// A callback may open the window anew, so nothing of this opening is read after the first.
void ItemDetailWindow::OnClosed(bool flagChange)
{
    ClearPicture(*rawimageItem);
    scrolls.Release();
    const CallbackWindowChangePage onChange = flagChange ? callbackChange : CallbackWindowChangePage();
    const int64_t id = winId;
    const ItemDetailType type = typeDetail;
    // Taken out of the member before it runs, so a new opening inside it can store its own
    // callback without that being wiped afterwards.
    std::exchange(callbackClose, {})(id);
    // The cast keeps the id whole for a page change: only materials, items and magic stones show
    // an out button, and theirs is a master id.
    onChange(static_cast<int>(id), type);
}

} // namespace game
