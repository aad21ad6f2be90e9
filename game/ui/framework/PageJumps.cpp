/*
 * Turns a choice in a detail window into a page change. Where the target page needs input, the
 * route first stores it, as a cookie or through that page's own setter, and then asks `Main` for
 * the change. The public functions choose a route by kind; using an item goes one step further and
 * chooses by the item's use type. A kind without a route returns before anything is stored or
 * changed.
 */
#include "game/ui/framework/PageJumps.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/labyrinth/Season.h"
#include "game/ui/framework/Main.h"
#include "game/ui/page_inputs/EnhanceInputs.h"
#include "game/ui/page_inputs/GachaHomeInput.h"
#include "game/ui/page_inputs/LabyrinthUnitEquipInput.h"
#include "game/ui/page_inputs/MagicStoneEnhanceParam.h"
#include "game/ui/page_inputs/QuestEventInput.h"
#include "game/ui/page_inputs/QuestListInput.h"
#include "game/ui/page_inputs/UnitEquipInput.h"
#include "game/ui/page_inputs/UnitSelectInput.h"

namespace game::Utils {
namespace {

using Trained = EnhanceConfirmInput::TypeID;
using Training = EnhanceConfirmInput::ToggleID;

// The change itself blocks touches. Blocking them here would last for ever if the change were dropped.
void Jump(MainManager& manager, SubPage page, bool fades = false)
{
    manager.main->SetPage(page, nullptr, fades ? FadeType::Page : FadeType::None);
}

void JumpWithCookie(MainManager& manager, SubPage page, auto cookie, bool fades = false)
{
    // The cookie goes in first, so that it is in place by the time the new page reads it.
    Main::SetCookie(std::move(cookie));
    Jump(manager, page, fades);
}

void ToEquipment(MainManager& manager, int64_t uniqueId, UnitEquipInput::EquipType type, bool fades)
{
    JumpWithCookie(manager, SubPage::UnitEquip, UnitEquipInput::Cookie{uniqueId, type}, fades);
}

void ToLabyrinthEquipment(MainManager& manager, int64_t uniqueId, LabyrinthUnitEquipInput::EquipType type)
{
    // This cookie takes an int, unlike the one in `ToEquipment`, so the id passed in must fit in
    // one.
    const LabyrinthUnitEquipInput::Cookie cookie{static_cast<int>(uniqueId), Labyrinth::BACKGROUND, type};
    JumpWithCookie(manager, SubPage::LabyrinthUnitEquip, cookie, true);
}

// Opens the selection page with a tab and a training but no chosen unit. The TRAINING routes of
// the detail windows name their unit or summon and so go straight to EnhanceConfirm.
void ToTraining(MainManager& manager, EnhanceSelectInput::ToggleID tab, Training training)
{
    EnhanceSelectInput::SetParam(tab, training);
    Jump(manager, SubPage::EnhanceSelect);
}

void ToMagicStone(MainManager& manager, int masterId)
{
    // The lookup also guards the dereference: without a stone there is neither a cookie nor a
    // jump.
    if (const auto stone = Share::Get().param.labyrinthInfo.GetMagicStoneInfo(masterId))
        JumpWithCookie(manager, SubPage::StigmaEnhance, MagicStoneEnhanceParam::Of(*stone));
}

void ToUseOfItem(MainManager& manager, int masterId)
{
    using Tab = EnhanceSelectInput::ToggleID;
    // The item's master row decides the route. The training uses differ only in tab and training:
    // AROUSAL_RISE opens Summon with Lv, while UNIT_EXP opens Chara with Lv.
    switch (const ItemUseType use = Tables().GetItemListDataTable().At(masterId).typeUse) {
    case ItemUseType::LIMIT_BREAK: return ToTraining(manager, Tab::Chara, Training::Limit);
    case ItemUseType::TECHNIC_RISE: return ToTraining(manager, Tab::Chara, Training::Technic);
    case ItemUseType::AROUSAL_RISE: return ToTraining(manager, Tab::Summon, Training::Lv);
    case ItemUseType::UNIT_EXP: return ToTraining(manager, Tab::Chara, Training::Lv);
    case ItemUseType::GACHA_TICKET:
        // The cookie carries the ticket itself: item 42 arrives as `itemId` 42, with the cookie's
        // other fields left at their defaults.
        return JumpWithCookie(manager, ItemParamExt::TransPage(use), GachaHomeInput::Cookie{.itemId = masterId});
    case ItemUseType::MEDAL: return Jump(manager, ItemParamExt::TransPage(use));
    case ItemUseType::WEEK_QUEST_KEY:
        QuestEventInput::SetParam(manager, QuestEventInput::TypeID::WEEK_EVENT);
        return Jump(manager, SubPage::QuestEvent);
    case ItemUseType::QUEST_KEY: return Jump(manager, SubPage::QuestHome);
    default: return;
    }
}

} // namespace

void TransPageByUnitDetail(MainManager& manager, int64_t uniqueId, UnitDetailTransition type, bool isAutoFade)
{
    using enum UnitDetailTransition;
    using LabyrinthSlot = LabyrinthUnitEquipInput::EquipType;
    switch (type) {
    case WEAPON: return ToEquipment(manager, uniqueId, UnitEquipInput::EquipType::WEAPON, isAutoFade);
    case ACCESSORY: return ToEquipment(manager, uniqueId, UnitEquipInput::EquipType::ACCESSORY, isAutoFade);
    // This route fades whatever `isAutoFade` says, as do the two labyrinth ones.
    case EVOLTREE: UnitSelectInput::SetChara(uniqueId); return Jump(manager, SubPage::EvolTree, true);
    case TRAINING:
        // A unit goes by its unique id in the third argument, so unit 5001 gives (5001, 0).
        // Summons use the fourth, a master id, and leave the third 0.
        EnhanceConfirmInput::SetParam(Trained::Chara, Training::Lv, uniqueId, 0);
        return Jump(manager, SubPage::EnhanceConfirm, isAutoFade);
    case LABYRINTH_WEAPON: return ToLabyrinthEquipment(manager, uniqueId, LabyrinthSlot::Weapon);
    case LABYRINTH_ACCESSORY: return ToLabyrinthEquipment(manager, uniqueId, LabyrinthSlot::Accessory);
    case NONE: return;
    }
}

void TransPageBySummonDetail(MainManager& manager, int masterId, SummonDetailTransition type, bool isFade)
{
    if (type != SummonDetailTransition::TRAINING)
        return;
    EnhanceConfirmInput::SetParam(Trained::Summon, Training::Lv, 0, masterId);
    Jump(manager, SubPage::EnhanceConfirm, isFade);
}

void TransPageByItemDetail(MainManager& manager, int masterId, ItemDetailType type)
{
    // WEAPON and ACCESSORY match no branch here and so change nothing.
    if (type == ItemDetailType::MAGIC_STONE) {
        ToMagicStone(manager, masterId);
    } else if (type == ItemDetailType::MATERIAL) {
        QuestListInput::SetParamItemQuest(manager, 0, masterId, true);
        Jump(manager, SubPage::QuestList, true);
    } else if (type == ItemDetailType::ITEM) {
        ToUseOfItem(manager, masterId);
    }
}

} // namespace game::Utils
