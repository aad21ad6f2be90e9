#include "game/party/edit/MainPartyEditUnitDetail.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/equipment/MainEquip.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/model/Chara.h"
#include "game/party/edit/SkillDescWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/PageJumps.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/widgets/UIUnitParameter.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {
namespace {

constexpr auto FORMAT_COOL_TIME = "<size=16px>再使用 </size><size=19px>{0}秒</size>";
constexpr auto NONE = "なし";

} // namespace

REGISTER(MainPartyEditUnitDetail)

Task MainPartyEditUnitDetail::CoInit(Ref<MainManager> manager)
{
    mainManager = manager;
    paramUnit->Init();
    co_await manager->mainShare->CoCreate<ItemDetailWindow>();
    co_await UnitDetailWindow::CoCreate(manager);
}

void MainPartyEditUnitDetail::SetChara(int64_t uniqueId)
{
    unit = Share::Get().param.GetStockUnitInfo(uniqueId);
    UnitIconParam icon;
    icon.Set(*unit, false, true);
    paramUnit->charaIcon->UpdateIcon(icon);
    paramUnit->PresetStockUnit(*unit);
    textTechnique->text = std::to_string(unit->technic);
    SetEquipment();
    SetSkillAndAbilityWindow();
}

void MainPartyEditUnitDetail::SetEquipment()
{
    const auto weapon = Share::Get().param.GetStockWeaponInfo(unit->weaponUid);
    SetActive(iconWeapon, weapon != nullptr);
    if (weapon) {
        WeaponIconParam icon;
        icon.SetIcon(*weapon, false, false, unit->uniqueId);
        iconWeapon->UpdateIcon(icon);
    }
    const auto accessory = Share::Get().param.GetStockAccessoryInfo(unit->accessoryUid);
    SetActive(iconAccessory, accessory != nullptr);
    if (accessory) {
        AccessoryIconParam icon;
        icon.SetIcon(accessory->masterId, false, false, accessory->flagFavorite, unit->uniqueId);
        iconAccessory->UpdateIcon(icon);
    }
}

void MainPartyEditUnitDetail::SetSkillAndAbilityWindow()
{
    using enum SkillDescWindow::Type;
    Chara chara;
    Utils::SetParamChara(chara, *unit);

    const SkillData* skill = Tables().GetSkillDataTable().Find(chara.skill.id);
    skillWindow->Draw(skill ? skill->name : NONE, skill ? skill->description : "", UNIT_SKILL);
    textCooltime->text = skill ? Format(FORMAT_COOL_TIME, skill->recast_time) : "";

    const int level = unit->evoltree->levelAbility;
    if (const AbilityData* ability = Tables().GetAbilityDataTable().Find(chara.abilityId)) {
        abilityWindow->Draw(fmt::format("{} {}", ability->name, Utils::AbilityLevelToRomanNumerals(level)),
            Format(ability->description, ability->GetMinValue(level)), UNIT_ABILITY);
    } else {
        abilityWindow->Draw(NONE, "", UNIT_ABILITY);
    }
}

void MainPartyEditUnitDetail::OnClickUnit()
{
    const auto goOn = [this](int64_t uniqueId, UnitDetailTransition type) {
        Utils::TransPageByUnitDetail(*mainManager, uniqueId, type);
    };
    mainManager->mainShare->Get<UnitDetailWindow>()->OpenUnitDetailWindow(unit->uniqueId, {}, Guard(this, goOn));
}

void MainPartyEditUnitDetail::OnClickEquipment(bool isWeapon)
{
    using enum MainEquip::EquipType;
    PlaySound("OK2");
    Main::SetCookie(MainEquip::Cookie{.selectUniqueId = unit->uniqueId, .typeEquip = isWeapon ? WEAPON : ACCESSORY});
    mainManager->main->SetPage(SubPage::UnitEquip);
}

void MainPartyEditUnitDetail::OnPressEquipment(bool isWeapon)
{
    ItemDetailWindow& window = *mainManager->mainShare->Get<ItemDetailWindow>();
    const auto redraw = Guard(this, [this] { SetEquipment(); });
    if (isWeapon && iconWeapon->Host().IsActive())
        window.OpenWeaponWindow(unit->weaponUid, *mainManager, redraw);
    else if (!isWeapon && iconAccessory->Host().IsActive())
        window.OpenAccessoryWindow(unit->accessoryUid, *mainManager, redraw);
}

} // namespace game
