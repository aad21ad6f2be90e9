/*
 * Shows one unit of a party with its parameters, equipment, skill and ability, and leads on to the
 * detail pages. SetChara has to come before the drawing and clicking methods, which read the
 * `unit` and `outfit` that it keeps, and CoInit creates the shared windows that they open. The
 * outfit decides where the parameters come from, which pieces are fixed and where a click leads.
 * onLeave is called before each page change, so the owner can still act while this page stands.
 */
#include "game/party/edit/MainPartyEditUnitDetail.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/labyrinth/Season.h"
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

ItemIcon::FrontInfo BadgeFor(bool isFixed)
{
    return isFixed ? ItemIcon::FrontInfo::CAN_NOT_CHANGE : ItemIcon::FrontInfo::NONE;
}

} // namespace

REGISTER(MainPartyEditUnitDetail)

Task MainPartyEditUnitDetail::CoInit(Ref<MainManager> manager)
{
    mainManager = manager;
    paramUnit->Init();
    co_await manager->mainShare->CoCreate<ItemDetailWindow>();
    co_await UnitDetailWindow::CoCreate(manager);
}

void MainPartyEditUnitDetail::SetChara(int64_t uniqueId, Outfit outfit)
{
    this->outfit = outfit;
    // A copy of its own, made for this outfit. If the unit later gets other pieces in the model,
    // they show only after another SetChara.
    unit = std::make_shared<StockUnitInfo>(InOutfit(uniqueId, outfit));
    UnitIconParam icon;
    icon.Set(*unit, false, true);
    paramUnit->charaIcon->UpdateIcon(icon);
    // The season must know this master id, as the result is dereferenced without a test.
    if (outfit == Outfit::Labyrinth)
        paramUnit->PresetLabyrinthUnit(*Labyrinth::Season().GetUnitInfo(unit->masterId));
    else
        paramUnit->PresetStockUnit(*unit);
    textTechnique->text = std::to_string(unit->technic);
    SetEquipment();
    SetSkillAndAbilityWindow();
}

void MainPartyEditUnitDetail::SetEquipment()
{
    const auto weapon = Share::Get().param.GetStockWeaponInfo(unit->weaponUid);
    // An icon without a piece is switched off, and OnPressEquipment relies on that to tell an
    // empty slot.
    SetActive(iconWeapon, weapon != nullptr);
    if (weapon) {
        WeaponIconParam icon;
        icon.SetIcon(*weapon, false, false, unit->uniqueId);
        iconWeapon->UpdateIcon(icon);
        iconWeapon->SetFrontInfo(BadgeFor(IsFixedPiece(true)), false);
    }
    const auto accessory = Share::Get().param.GetStockAccessoryInfo(unit->accessoryUid);
    SetActive(iconAccessory, accessory != nullptr);
    if (accessory) {
        AccessoryIconParam icon;
        icon.SetIcon(accessory->masterId, false, false, accessory->flagFavorite, unit->uniqueId);
        iconAccessory->UpdateIcon(icon);
        iconAccessory->SetFrontInfo(BadgeFor(IsFixedPiece(false)), false);
    }
}

void MainPartyEditUnitDetail::SetSkillAndAbilityWindow()
{
    using enum SkillDescWindow::Type;
    Chara chara;
    Utils::SetParamChara(chara, *unit);

    // Without a row for the skill the window shows NONE and the cooldown is left blank, so nothing
    // stays from the unit shown before.
    const SkillData* skill = Tables().GetSkillDataTable().Find(chara.skill.id);
    skillWindow->Draw(skill ? skill->name : NONE, skill ? skill->description : "", UNIT_SKILL);
    textCooltime->text = skill ? Format(FORMAT_COOL_TIME, skill->recast_time) : "";

    // One level picks both the numeral after the ability's name and the description, so the two
    // agree.
    const int level = unit->evoltree->levelAbility;
    if (const AbilityData* ability = Tables().GetAbilityDataTable().Find(chara.abilityId)) {
        abilityWindow->Draw(fmt::format("{} {}", ability->name, Utils::AbilityLevelToRomanNumerals(level)),
            ability->Describe(level), UNIT_ABILITY);
    } else {
        abilityWindow->Draw(NONE, "", UNIT_ABILITY);
    }
}

// The badge on the icon and the refusal in OnClickEquipment both go by this, so a piece marked as
// fixed is also one that cannot be changed.
bool MainPartyEditUnitDetail::IsFixedPiece(bool isWeapon) const
{
    return isWeapon ? IsFixed(unit->weaponUid, EquipType::WEAPON, outfit)
                    : IsFixed(unit->accessoryUid, EquipType::ACCESSORY, outfit);
}

void MainPartyEditUnitDetail::OnClickUnit()
{
    const auto goOn = Guard(this, [this](int64_t uniqueId, UnitDetailTransition type) {
        onLeave(KindParam::Category::Unit);
        Utils::TransPageByUnitDetail(*mainManager, uniqueId, type);
    });
    UnitDetailWindow& window = *mainManager->mainShare->Get<UnitDetailWindow>();
    if (outfit == Outfit::Labyrinth)
        window.OpenLabyrinthUnitDetailWindow(*Labyrinth::Season().GetUnitInfo(unit->masterId), goOn);
    else
        window.OpenUnitDetailWindow(unit->uniqueId, {}, goOn);
}

void MainPartyEditUnitDetail::OnClickEquipment(bool isWeapon)
{
    using enum UnitDetailTransition;
    // Stops the way to the change page only; a long press still opens the details of a fixed
    // piece.
    if (IsFixedPiece(isWeapon))
        return;
    PlaySound("OK2");
    onLeave(isWeapon ? KindParam::Category::Weapon : KindParam::Category::Accessory);
    if (outfit == Outfit::Labyrinth)
        Utils::TransPageByUnitDetail(*mainManager, unit->uniqueId, isWeapon ? LABYRINTH_WEAPON : LABYRINTH_ACCESSORY);
    else
        Utils::TransPageByUnitDetail(*mainManager, unit->uniqueId, isWeapon ? WEAPON : ACCESSORY);
}

void MainPartyEditUnitDetail::OnPressEquipment(bool isWeapon)
{
    if (!(isWeapon ? iconWeapon : iconAccessory)->Host().IsActive())
        return;
    // The callback draws both icons anew from stock, so a favourite flag changed in the meantime
    // shows on the accessory.
    OpenOwnedDetail(*mainManager, isWeapon ? EquipType::WEAPON : EquipType::ACCESSORY,
        isWeapon ? unit->weaponUid : unit->accessoryUid, Guard(this, [this] { SetEquipment(); }), outfit);
}

} // namespace game
