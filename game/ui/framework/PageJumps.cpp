#include "game/ui/framework/PageJumps.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/equipment/MainEquip.h"
#include "game/gacha/page/MainGachaHome.h"
#include "game/growth/evoltree/MainUnitSelect.h"
#include "game/growth/training/MainEnhanceSelect.h"
#include "game/labyrinth/corps/MainLabyrinthUnitEquip.h"
#include "game/quest/list/MainQuestList.h"
#include "game/quest/menus/MainQuestEvent.h"
#include "game/ui/framework/Main.h"
#include "game/ui/page_inputs/MagicStoneEnhanceParam.h"

namespace game::Utils {
namespace {

using Trained = MainEnhanceConfirm::TypeID;
using Training = MainEnhanceConfirm::ToggleID;

// The change itself blocks touches. Blocking them here would last for ever if the change were dropped.
void Jump(MainManager& manager, SubPage page, bool fades = false)
{
    manager.main->SetPage(page, nullptr, fades ? FadeType::Page : FadeType::None);
}

void JumpWithCookie(MainManager& manager, SubPage page, auto cookie, bool fades = false)
{
    Main::SetCookie(std::move(cookie));
    Jump(manager, page, fades);
}

void ToEquipment(MainManager& manager, int64_t uniqueId, MainEquip::EquipType type, bool fades)
{
    JumpWithCookie(manager, SubPage::UnitEquip, MainEquip::Cookie{uniqueId, type}, fades);
}

void ToLabyrinthEquipment(MainManager& manager, int64_t uniqueId, MainLabyrinthUnitEquip::EquipType type)
{
    const MainLabyrinthUnitEquip::Cookie cookie{static_cast<int>(uniqueId), "bac_036_02", type};
    JumpWithCookie(manager, SubPage::LabyrinthUnitEquip, cookie, true);
}

void ToTraining(MainManager& manager, MainEnhanceSelect::ToggleID tab, Training training)
{
    MainEnhanceSelect::SetParam(tab, training);
    Jump(manager, SubPage::EnhanceSelect);
}

void ToMagicStone(MainManager& manager, int masterId)
{
    if (const auto stone = Share::Get().param.labyrinthInfo.GetMagicStoneInfo(masterId))
        JumpWithCookie(manager, SubPage::StigmaEnhance, MagicStoneEnhanceParam::Of(*stone));
}

void ToUseOfItem(MainManager& manager, int masterId)
{
    using Tab = MainEnhanceSelect::ToggleID;
    switch (const ItemUseType use = Tables().GetItemListDataTable().At(masterId).typeUse) {
    case ItemUseType::LIMIT_BREAK: return ToTraining(manager, Tab::Chara, Training::Limit);
    case ItemUseType::TECHNIC_RISE: return ToTraining(manager, Tab::Chara, Training::Technic);
    case ItemUseType::AROUSAL_RISE: return ToTraining(manager, Tab::Summon, Training::Lv);
    case ItemUseType::UNIT_EXP: return ToTraining(manager, Tab::Chara, Training::Lv);
    case ItemUseType::GACHA_TICKET:
        return JumpWithCookie(manager, ItemParamExt::TransPage(use), MainGachaHome::Cookie{.itemId = masterId});
    case ItemUseType::MEDAL: return Jump(manager, ItemParamExt::TransPage(use));
    case ItemUseType::WEEK_QUEST_KEY:
        MainQuestEvent::SetParam(manager, MainQuestEvent::TypeID::WEEK_EVENT);
        return Jump(manager, SubPage::QuestEvent);
    case ItemUseType::QUEST_KEY: return Jump(manager, SubPage::QuestHome);
    default: return;
    }
}

} // namespace

void TransPageByUnitDetail(MainManager& manager, int64_t uniqueId, UnitDetailTransition type, bool isAutoFade)
{
    using enum UnitDetailTransition;
    using LabyrinthSlot = MainLabyrinthUnitEquip::EquipType;
    switch (type) {
    case WEAPON: return ToEquipment(manager, uniqueId, MainEquip::EquipType::WEAPON, isAutoFade);
    case ACCESSORY: return ToEquipment(manager, uniqueId, MainEquip::EquipType::ACCESSORY, isAutoFade);
    case EVOLTREE: MainUnitSelect::SetChara(uniqueId); return Jump(manager, SubPage::EvolTree, true);
    case TRAINING:
        MainEnhanceConfirm::SetParam(Trained::Chara, Training::Lv, uniqueId, 0);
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
    MainEnhanceConfirm::SetParam(Trained::Summon, Training::Lv, 0, masterId);
    Jump(manager, SubPage::EnhanceConfirm, isFade);
}

void TransPageByItemDetail(MainManager& manager, int masterId, ItemDetailType type)
{
    if (type == ItemDetailType::MAGIC_STONE) {
        ToMagicStone(manager, masterId);
    } else if (type == ItemDetailType::MATERIAL) {
        MainQuestList::SetParamItemQuest(manager, 0, masterId, true);
        Jump(manager, SubPage::QuestList, true);
    } else if (type == ItemDetailType::ITEM) {
        ToUseOfItem(manager, masterId);
    }
}

} // namespace game::Utils
