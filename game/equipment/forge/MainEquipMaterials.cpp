/*
 * Shows what a forge action costs, judges whether it is at hand and carries the player's picks
 * from the slots to the request. Set builds confirmWindowParam with one entry for each slot, and
 * the confirm window, Picks, Consume and the taps all work from that list, so Set has to come
 * before them. The picks themselves live in a cookie that EquipSelectPage writes by slot index. A
 * page calls CoInit, Set, CoConfirm, Picks, CoIsAccepted and Consume in that order, and Release
 * when it is disposed of.
 */
#include "game/equipment/forge/MainEquipMaterials.h"

#include "engine/scene/Waits.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/core/utils/Texts.h"
#include "game/equipment/OwnedEquipment.h"
#include "game/equipment/forge/EquipResultEffect.h"
#include "game/equipment/forge/EquipSelectPage.h"
#include "game/equipment/forge/MaterialSlot.h"
#include "game/inventory/GoodsDetail.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

REGISTER(MainEquipMaterials)

namespace {

using KindParam::Category;
using PageType = MainEquipMaterials::PageType;

constexpr auto ENHANCED_WARNING =
    "<size=24>素材に<color=red>強化された装備品</color>が含まれています。\n本当に実行してよろしいですか？</size>";
constexpr auto IN_THE_LABYRINTH = "指定した素材が古代迷宮で使用されているため\n素材にすることができません。";

const char* ConfirmMessage(PageType type)
{
    switch (type) {
    case PageType::Builder: return "※作成に使用した素材は消費されます";
    case PageType::PowerUp:
    case PageType::MagicStone: return "※強化に使用した素材は消費されます";
    case PageType::Grant:
        return "※能力付与に使用した素材は消費されます\n"
               "<color=red><size=18>※すでに能力が付与されている場合、別の能力が付与されます</size></color>";
    default: return "";
    }
}

MainEquipMaterials::Cookie& Picked()
{
    return Main::EditCookie<MainEquipMaterials::Cookie>();
}

} // namespace

void MainEquipMaterials::Cookie::Reset(PageType type, bool force)
{
    // The exchange stores the new type and yields the old one, so the picks survive only when the
    // type stays the same and nothing is forced. The id is left alone.
    if (std::exchange(pageType, type) != type || force)
        materialIds = {};
}

void MainEquipMaterials::Cookie::DropUnusable()
{
    const Param& model = Share::Get().param;
    for (int64_t& pick : materialIds) {
        const auto weapon = model.GetStockWeaponInfo(pick);
        const auto accessory = model.GetStockAccessoryInfo(pick);
        const bool isUnlocked = weapon ? !weapon->flagFavorite : accessory && !accessory->flagFavorite;
        // A piece that is no longer in stock is found as neither weapon nor accessory and so
        // counts as not unlocked. It is cleared just like one that is locked or worn.
        if (!isUnlocked || WearersOf(weapon ? EquipType::WEAPON : EquipType::ACCESSORY).contains(pick))
            pick = 0;
    }
}

Task MainEquipMaterials::CoInit(Ref<MainManager> manager)
{
    mainManager = manager;
    confirmWindow = co_await manager->mainShare->CoCreate<IconListWindowA>();
}

void MainEquipMaterials::Release()
{
    // CoInit sets the manager first, so without it no window was asked for and there is nothing to
    // release.
    if (mainManager)
        mainManager->mainShare->Release<IconListWindowA>();
}

bool MainEquipMaterials::Set(std::span<const WeaponListData::Material> materials, PageType type, int gold)
{
    std::vector<ItemInfo> items;
    for (const WeaponListData::Material& material : materials)
        items.push_back({material.category, material.masterId, material.cnt});
    return Set(items, type, gold);
}

bool MainEquipMaterials::Set(std::span<const ItemInfo> items, PageType type, int gold)
{
    pageType = type;
    // Starts from a new value, which drops the entries of an earlier Set. SetGold and SetSlot add
    // to it, so this has to come before both.
    confirmWindowParam = {.messageText = ConfirmMessage(type)};
    // SetGold stands first so that the gold texts are written even without items. An empty list of
    // needs never counts as satisfied.
    bool isSatisfied = SetGold(gold) && !items.empty();
    // The &= does not cut the evaluation short, so the remaining slots are still filled after one
    // has failed. Slots beyond the last item get an empty ItemInfo.
    for (int index = 0; index < std::ssize(slots); ++index)
        isSatisfied &= SetSlot(index, index < std::ssize(items) ? items[index] : ItemInfo{});
    Main::SetCookie(EquipResultEffect::Cookie{{items.begin(), items.end()}});
    return isSatisfied;
}

bool MainEquipMaterials::SetSlot(int index, ItemInfo item)
{
    const bool isShown = item.id != 0
        && (IsEquipment(item.category) || item.category == Category::Material
            || (item.category == Category::Item && pageType != PageType::Builder));
    if (!isShown) {
        // The empty entry keeps places in the list equal to slot numbers, on which the tap
        // handlers rely.
        confirmWindowParam.iconParamList.emplace_back();
        slots[index]->ShowNothing();
        // An unused slot does not stand in the way, but a need that this page cannot show does, if
        // it asks for one or more.
        return item.id == 0 || item.num <= 0;
    }
    const int stock = Utils::GetStockCount(item.category, item.id, Picked().id);
    const int64_t pick = IsEquipment(item.category) ? Picked().materialIds.at(index) : 0;
    confirmWindowParam.iconParamList.push_back({item.category, item.id, pick, item.num});
    slots[index]->ShowNeed(item, stock, pick, pageType == PageType::Builder);
    // With 4 held of 5 needed this fails. For equipment owning enough is not sufficient either:
    // until a piece is picked for the slot, it fails.
    return stock >= item.num && (!IsEquipment(item.category) || pick != 0);
}

bool MainEquipMaterials::SetGold(int gold)
{
    const int held = Share::Get().param.userInfo.Gold();
    const std::string price = Utils::ToStringComma(gold);
    // Page and confirm window get the same text, in red when the gold falls short: 500 held
    // against a price of 800 is red, 800 against 800 is not.
    confirmWindowParam.goldText = needGoldText->text = held >= gold ? price : InRed(price);
    hasGoldText->text = Utils::ToStringComma(held);
    return held >= gold;
}

int MainEquipMaterials::ActiveCount() const
{
    return static_cast<int>(std::ranges::count_if(
        confirmWindowParam.iconParamList, [](const auto& entry) { return entry.kind != Category::None; }));
}

TaskOf<bool> MainEquipMaterials::CoConfirm()
{
    while (true) {
        // A new signal for each round, so the answer of the round before is not taken for this
        // one.
        Signal<bool> agreed;
        confirmWindow->Open(confirmWindowParam, agreed);
        if (!co_await agreed)
            co_return false;
        if (!CheckDoneEnhance())
            co_return true;
        // Declining the warning leads back to the confirm window and not out of the loop; false is
        // returned only when that window itself is declined.
        if (co_await CommonDialog().PresetOpenCancelOk("確認", ENHANCED_WARNING) == ButtonResultID::BUTTON_2)
            co_return true;
    }
}

bool MainEquipMaterials::CheckDoneEnhance() const
{
    return std::ranges::any_of(Picks(), [](int64_t pick) {
        // Only weapons are looked up, so a picked accessory does not bring up the warning. A
        // weapon does so from a strVal of 1.
        const auto weapon = Share::Get().param.GetStockWeaponInfo(pick);
        return weapon && weapon->strVal > 0;
    });
}

std::vector<int64_t> MainEquipMaterials::Picks() const
{
    std::vector<int64_t> picks;
    for (const IconListWindowA::IconParam& entry : confirmWindowParam.iconParamList) {
        // Materials and empty slots carry 0 here, so the request names pieces of equipment only.
        if (entry.uniqueId != 0)
            picks.push_back(entry.uniqueId);
    }
    return picks;
}

TaskOf<bool> MainEquipMaterials::CoIsAccepted(SubResult subResult)
{
    return CoJudge(subResult, {{SubResult::LABYRINTH_EQUIP, "確認", IN_THE_LABYRINTH}});
}

void MainEquipMaterials::Consume(int gold, std::span<const std::shared_ptr<StockMaterialInfo>> stacks)
{
    Param& model = Share::Get().param;
    // The amounts are new totals and not differences, so they replace the old ones here and in the
    // stacks below.
    model.userInfo.SetGold(gold);
    for (const auto& stack : stacks)
        model.SetStockMaterial(stack->masterId, stack->stockNum, stack->unixAddTime);
    for (const IconListWindowA::IconParam& entry : confirmWindowParam.iconParamList) {
        if (entry.kind == Category::Weapon)
            model.RemoveStockWeapon(entry.uniqueId);
        else if (entry.kind == Category::Accessory)
            model.RemoveStockAccessory(entry.uniqueId);
    }
    // Forced, because the type is usually unchanged here; otherwise the cookie would go on naming
    // pieces that have just been removed.
    Picked().Reset(pageType, true);
}

void MainEquipMaterials::OnClickItemButton(int index)
{
    const IconListWindowA::IconParam& need = confirmWindowParam.iconParamList.at(index);
    if (need.kind == Category::Material && pageType != PageType::MagicStone)
        return OpenMaterialDetail(*mainManager, need.masterId);
    // With none in stock the selection page would have nothing to offer, so the piece's detail
    // opens instead. Materials of a MagicStone page end up here as well.
    if (!IsEquipment(need.kind) || Utils::GetStockCount(need.kind, need.masterId, Picked().id) < 1)
        return OpenNotHaveDetail(*mainManager, need.kind, need.masterId);
    PlaySound("OK2");
    // The slot number goes along so that the selection page knows which pick to write, and the id
    // so that it leaves that piece out.
    Main::SetCookie(EquipSelectPageParam{need.kind, index, need.masterId, Picked().id});
    mainManager->main->SetPage(SubPage::EquipSelectPage);
}

void MainEquipMaterials::OnPressItemButton(int index)
{
    const IconListWindowA::IconParam& need = confirmWindowParam.iconParamList.at(index);
    // A material has no piece of its own to look up. For the rest, a picked weapon is shown with
    // its own strVal and abilityNo, and anything else as the plain entry.
    if (need.kind == Category::Material)
        OpenMaterialDetail(*mainManager, need.masterId);
    else if (const auto pick = Share::Get().param.GetStockWeaponInfo(need.uniqueId))
        OpenNotHaveDetail(*mainManager, need.kind, need.masterId, pick->strVal, pick->abilityNo);
    else
        OpenNotHaveDetail(*mainManager, need.kind, need.masterId);
}

} // namespace game
