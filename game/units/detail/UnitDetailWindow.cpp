/*
 * Shows one unit in one of five forms: the player's own, one in the labyrinth, another player's,
 * one not owned, or the picture book's. An opening picks the form and goes through `OpenInit`,
 * which sets the id and switches the parts on or off; the figures follow, from `SetUnitParam` or
 * `ShowDesign`. These read the id, the equipment and the change flags from the fields, so the
 * fields have to be set first. Clicks that lead to another page end in `CloseWindow`, which sees
 * to it that one of the two callbacks is told.
 */
#include "game/units/detail/UnitDetailWindow.h"

#include "engine/format/Format.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/PictureAddress.h"
#include "game/core/rules/EquipParameters.h"
#include "game/core/rules/Levels.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/kinds/AbilityStatus.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/RarityData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/equipment/EquipSlot.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/models/ModelController.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "game/ui/widgets/UIUnitParameter.h"
#include "game/units/detail/UnitDetailPages.h"

namespace game {

REGISTER(UnitDetailWindow)

namespace {

template <class Record>
Record CopyOf(const std::shared_ptr<Record>& record)
{
    // A missing record becomes an empty one with master id 0, which stands for none. Being a copy,
    // it also lets the labyrinth view swap equipment without touching the stock.
    return record ? *record : Record{};
}

} // namespace

TaskOf<Ref<UnitDetailWindow>> UnitDetailWindow::CoCreate(Ref<MainManager> manager)
{
    const Ref<UnitDetailWindow> window = co_await manager->mainShare->CoCreate<UnitDetailWindow>();
    co_await window->CoInit(manager);
    co_return window;
}

Task UnitDetailWindow::CoInit(Ref<MainManager> manager)
{
    // Null comes back only the first time, so `Init` runs once, while each later call still stores
    // the manager it is given.
    if (!std::exchange(managerMain, manager))
        paramUIUnit->Init();
    windowItemDetail = co_await manager->mainShare->CoCreate<ItemDetailWindow>();
}

void UnitDetailWindow::OpenUnitDetailWindow(
    int64_t uniqueId, CallbackWindowClose call, CallbackWindowChangePageType callType, bool isOpen)
{
    const auto owned = Share::Get().param.GetStockUnitInfo(uniqueId);
    if (!owned)
        return Log::Warning("The unit {} is not owned", uniqueId);
    // Set before `OpenOwn`, which draws the slots from them; a labyrinth opening may have left
    // them false.
    canChangeWeapon = canChangeAccessory = true;
    OpenOwn(Form::Own, *owned, std::move(call), std::move(callType), isOpen);
}

void UnitDetailWindow::OpenLabyrinthUnitDetailWindow(
    const Labyrinth::LabyrinthUnitInfo& unit, CallbackWindowChangePageType callType, CallbackWindowClose call)
{
    StockUnitInfo inCorps = CopyOf(Share::Get().param.GetStockUnitInfo(unit.masterId));
    if (inCorps.masterId == 0)
        return Log::Warning("The unit {} is not owned", unit.masterId);
    // Level and limit come from the stock, but the equipment is what the unit carries in the
    // labyrinth.
    inCorps.weaponUid = unit.weaponUId;
    inCorps.accessoryUid = unit.accessoryUId;
    canChangeWeapon = unit.isEquipWeapon;
    canChangeAccessory = unit.isEquipAccessory;
    OpenOwn(Form::Labyrinth, inCorps, std::move(call), std::move(callType), true);
}

void UnitDetailWindow::OpenUnitDetailWindow(const UnitInfoBase& other, CallbackWindowClose call)
{
    OpenInit(Form::Other, other.masterId, std::move(call), true);
    canChangeWeapon = canChangeAccessory = true;
    // No unique ids here, as these pieces aren't in the player's stock. `OnPressWeapon` therefore
    // describes the weapon by master id, strength and ability.
    stockW = {.masterId = other.weaponMId, .strVal = other.weaponStrength, .abilityNo = other.weaponAbilityId};
    stockA = {.masterId = other.accessoryMId};

    UnitInfoBase atLevel = other;
    // On a copy, the exp is replaced by what `lv` needs, so the level decides the figures,
    // whatever exp the record held.
    atLevel.exp = Utils::GetUnitNeedExp(other.lv);
    Chara chara;
    Utils::SetParamOtherChara(chara, &atLevel);
    SetUnitParam(chara, {.masterId = masterId, .limit = other.limit, .evoltree = other.evoltree});
}

void UnitDetailWindow::OpenNotHaveUnitDetailWindow(int masterId, CallbackWindowClose call)
{
    OpenInit(Form::NotHave, masterId, std::move(call), true);
    // `Row` reads the field and not the parameter of the same name, so `OpenInit` has to come
    // first. The unit is put at the highest level without a limit break, and the skill it has
    // there is the one shown.
    StockUnitInfo unit{.masterId = masterId, .exp = Utils::GetUnitNeedExp(Utils::GetUnitMaxLevel(Row().rarity, 0))};
    Chara chara;
    Utils::SetParamChara(chara, unit);
    ShowDesign(chara.skill.id, 1);
}

void UnitDetailWindow::OpenPicBookUnitDetailWindow(int masterId, int maxLevel, CallbackWindowClose call, TabType type)
{
    OpenBook(masterId, {maxLevel, 0, 1}, std::move(call), type, true);
}

void UnitDetailWindow::OpenPicBookUnitDetailWindow(
    int masterId, int arrivalLv, int skillLv, int abiLv, CallbackWindowClose call, TabType type)
{
    OpenBook(masterId, {arrivalLv, skillLv, abiLv}, std::move(call), type, true);
}

void UnitDetailWindow::OpenPicBookUnitDetailWindow(int masterId, CallbackWindowClose call, TabType type, bool isOpen)
{
    // For a unit that the player doesn't own, all three levels stay at 1.
    BookLevels levels;
    if (const auto owned = Share::Get().param.FindUnitByMasterId(masterId)) {
        Chara chara;
        Utils::SetParamChara(chara, *owned);
        levels = {chara.lv, Tables().GetSkillDataTable().At(chara.skill.id).level, owned->evoltree->levelAbility};
    }
    OpenBook(masterId, levels, std::move(call), type, isOpen);
}

// Without `isOpen` the window stands already and shows the same unit: only its form changes.
void UnitDetailWindow::OpenInit(Form newForm, int unitId, CallbackWindowClose call, bool isOpen)
{
    const UnitListData& row = Tables().GetUnitListDataTable().At(unitId);
    form = newForm;
    masterId = unitId;
    callbackClose = std::move(call);
    // A real opening drops the old page callback and sets up the stage, picture and name. A flip
    // between own view and picture book skips this, so the callback survives for the way back.
    if (isOpen) {
        callbackChangePageType = {};
        model = {unitId, row.chara_id, false};
        OpenStage();
        ShowElement(row.element);
        ShowBody(unitId, PictureAddress::GetUnitWholeBodyURL(unitId), Place::UNIT_DETAIL, Place::UNIT_DETAIl_VIEW_MODE);
        ShowName(row.unit_name, Atlas().GetAtlasElement(row.element, row.job), Atlas().GetAtlasRare(row.rarity));
    }

    const bool hasFigures = IsMySelf() || form == Form::Other;
    objHaveUnit->SetActive(hasFigures);
    objNotHaveUnit->SetActive(!hasFigures);
    objOwnButtons->SetActive(IsMySelf());
    objShortProfile->SetActive(form == Form::NotHave);
    // The picture book keeps this button only if it was entered without a new opening, that is,
    // from the own view.
    objPictureBookButton->SetActive(IsMySelf() || !isOpen);
    SetActive(toggleGroupStatus, form == Form::PictureBook);
    // Goes back to the first tab even where the tabs are hidden, since the page shown follows the
    // toggle and the picture book may have left another one chosen.
    toggleGroupStatus->ChangeButtonFlag(ToInt(TabType::SKILL_AND_ABILITY), false);
    ChangeWindow();
}

void UnitDetailWindow::OpenOwn(
    Form newForm, StockUnitInfo unit, CallbackWindowClose call, CallbackWindowChangePageType callType, bool isOpen)
{
    OpenInit(newForm, unit.masterId, std::move(call), isOpen);
    // Has to follow `OpenInit`, which clears this callback on a new opening.
    callbackChangePageType = std::move(callType);
    stockW = CopyOf(Share::Get().param.GetStockWeaponInfo(unit.weaponUid));
    stockA = CopyOf(Share::Get().param.GetStockAccessoryInfo(unit.accessoryUid));
    Chara chara;
    Utils::SetParamChara(chara, unit);
    SetUnitParam(chara, unit);
}

void UnitDetailWindow::OpenBook(int unitId, BookLevels levels, CallbackWindowClose call, TabType type, bool isOpen)
{
    OpenInit(Form::PictureBook, unitId, std::move(call), isOpen);
    ShowDesign(Utils::GetSkillMasterId(Row().skill1, levels.skill), levels.ability);
    voiceWindow->SetVoice(unitId, levels.arrival, Row().rarity);
    // Replaces the first tab that `OpenInit` chose, so the pages have to be switched once more.
    toggleGroupStatus->ChangeButtonFlag(ToInt(type), false);
    ChangeWindow();
}

void UnitDetailWindow::SetUnitParam(const Chara& chara, const StockUnitInfo& unit)
{
    const int maxLevel = Utils::GetUnitMaxLevel(Row().rarity, unit.limit);
    mainSkill->SetMainSkillUI(Tables().GetSkillDataTable().At(chara.skill.id));
    abilitySkill->SetPassiveSkillUI(chara.abilityId, unit.evoltree->levelAbility);
    textTechnic->text = std::to_string(chara.technic);
    ShowExperience(chara, maxLevel);
    ShowParameters(chara, unit, maxLevel);
    ShowSlots();
}

void UnitDetailWindow::ShowExperience(const Chara& chara, int maxLevel)
{
    // At the cap there is no next level to reckon with, so the gauge is simply full.
    if (chara.lv >= maxLevel) {
        gaugeEXP->SetAmount(1);
        textEXP->text = "NEXT0";
        return;
    }
    const int64_t needNow = Utils::GetUnitNeedExp(chara.lv), needNext = Utils::GetUnitNeedExp(chara.lv + 1);
    // If this level needs 100 exp and the next 300, a unit with 150 fills a quarter of the gauge
    // and reads NEXT150. The floor of 1 avoids a division by zero when both levels need the same.
    gaugeEXP->SetAmount(
        static_cast<float>(chara.exp - needNow) / static_cast<float>(std::max<int64_t>(needNext - needNow, 1)));
    textEXP->text = Format("NEXT{0}", needNext - chara.exp);
}

void UnitDetailWindow::ShowParameters(const Chara& chara, const StockUnitInfo& unit, int maxLevel)
{
    using enum UIUnitParameter::TextType;
    const UnitInfoBase info{.masterId = masterId, .limit = unit.limit, .evoltree = unit.evoltree, .chara = chara};
    paramUIUnit->charaIcon->UpdateIcon(info.iconParam());
    paramUIUnit->limitCounter->SetNumber(unit.limit, Tables().GetRarityDataTable().At(Row().rarity).max_limit);
    paramUIUnit->SetLv(chara.lv, Normal, maxLevel, Normal);
    paramUIUnit->SetHp(BattleUtils::SafeCast(chara.hp), Normal);
    paramUIUnit->SetAttack(chara.attack, Normal);
    paramUIUnit->SetSpeed(chara.speed, Normal);

    // The bonus is worked out apart from the base figures, as it has plus fields of its own. Empty
    // records are passed for empty slots.
    const AbilityStatus bonus = EquipStatusGetter::BonusOf(chara, &stockW, &stockA);
    paramUIUnit->SetPlusHp(bonus.hp, Plus);
    paramUIUnit->SetPlusAttack(bonus.atk, Plus);
    paramUIUnit->SetPlusSpeed(bonus.speed, Plus);
    paramUIUnit->SetEvolParamStockUnit(unit);
}

void UnitDetailWindow::ShowSlots()
{
    using enum ItemIcon::FrontInfo;
    weaponSlot->ShowWeapon(&stockW);
    // The mark follows the same flag that `OnClickWeapon` asks, so a piece marked as fixed doesn't
    // react to a click either.
    weaponSlot->icon->SetFrontInfo(canChangeWeapon ? FLEXIBLE : CAN_NOT_CHANGE, true);
    accessorySlot->ShowAccessory(&stockA);
    accessorySlot->icon->SetFrontInfo(canChangeAccessory ? FLEXIBLE : CAN_NOT_CHANGE, true);
}

// The unit as its master row has it.
void UnitDetailWindow::ShowDesign(int skillId, int abiLv)
{
    statusPictureBook->SetPictureBookStatus(Row());
    mainSkill->SetMainSkillUI(Tables().GetSkillDataTable().At(skillId));
    abilitySkill->SetPassiveSkillUI(Row().ability_id, abiLv);
    UnitIconParam icon;
    icon.SetSimple(masterId, false);
    bookIcon->UpdateIcon(icon);
}

const UnitListData& UnitDetailWindow::Row() const
{
    return Tables().GetUnitListDataTable().At(masterId);
}

void UnitDetailWindow::ChangeWindow()
{
    // Pages and toggles share one numbering, so the pages have to stand in the order of `TabType`.
    // Exactly the chosen one ends up active.
    for (int tab = 0; tab < std::ssize(objStatusWindows); ++tab)
        objStatusWindows[tab]->SetActive(tab == toggleGroupStatus->GetTrueNum());
}

void UnitDetailWindow::OnClickWeapon()
{
    // The flag alone isn't enough: it is true for another player's unit as well, whose weapon
    // can't be changed from here.
    if (IsMySelf() && canChangeWeapon)
        LeaveFor(form == Form::Labyrinth ? TransitionType::LABYRINTH_WEAPON : TransitionType::WEAPON);
}

void UnitDetailWindow::OnClickAccessory()
{
    if (IsMySelf() && canChangeAccessory)
        LeaveFor(form == Form::Labyrinth ? TransitionType::LABYRINTH_ACCESSORY : TransitionType::ACCESSORY);
}

void UnitDetailWindow::OnPressWeapon()
{
    if (!weaponSlot->IsFilled())
        return;
    // `StepAside()` is an argument, so this window is hidden before the other one opens. Pieces in
    // the player's stock are found by unique id, and others are described by their values.
    if (form == Form::Own)
        windowItemDetail->OpenWeaponWindow(stockW.uniqueId, *managerMain, StepAside());
    else if (form == Form::Labyrinth)
        windowItemDetail->OpenLabyrinthWeaponWindow(stockW.uniqueId, *managerMain, StepAside());
    else
        windowItemDetail->OpenNotHaveWeaponWindow(
            stockW.masterId, stockW.strVal, stockW.abilityNo, *managerMain, StepAside());
}

void UnitDetailWindow::OnPressAccessory()
{
    if (!accessorySlot->IsFilled())
        return;
    if (form == Form::Own)
        windowItemDetail->OpenAccessoryWindow(stockA.uniqueId, *managerMain, StepAside());
    else if (form == Form::Labyrinth)
        windowItemDetail->OpenLabyrinthAccessoryWindow(stockA.uniqueId, *managerMain, StepAside());
    else
        windowItemDetail->OpenNotHaveAccessoryWindow(stockA.masterId, *managerMain, StepAside());
}

// Hides the window, which stays open, and answers the callback that brings it back.
Callback<int64_t> UnitDetailWindow::StepAside()
{
    // Only the object is hidden. Form, unit and callbacks stay as they are, so showing it again
    // needs no new opening, and the id handed back isn't used.
    Hide(obj);
    return Guard(this, [this](int64_t) { Show(obj); });
}

void UnitDetailWindow::onClickPictureBookButton()
{
    PlaySound("Swipe");
    // The callbacks are passed by value, so they are copied before `OpenInit` writes to the same
    // fields. The false at the end keeps the stage and the picture that already stand.
    if (form == Form::PictureBook)
        OpenUnitDetailWindow(masterId, callbackClose, callbackChangePageType, false);
    else
        OpenPicBookUnitDetailWindow(masterId, callbackClose, TabType::SKILL_AND_ABILITY, false);
}

void UnitDetailWindow::LeaveFor(TransitionType type)
{
    PlaySound("OK2");
    CloseWindow(type);
}

void UnitDetailWindow::CloseWindow(TransitionType type)
{
    // The voice page belongs to the picture book, so its voice ends with the window.
    if (form == Form::PictureBook)
        Share::Get().soundMgr->StopVoice();
    // Holds copies of the id and the callbacks. A callback that opens this window for another unit
    // then overwrites the fields without changing what is being called.
    const auto tell = [type, id = masterId, onClose = callbackClose, onChange = callbackChangePageType] {
        if (type == TransitionType::NONE)
            onClose(id);
        else
            onChange(id, type);
    };
    CloseStage(tell, type == TransitionType::NONE);
}

Task UnitDetailWindow::CoForceClose()
{
    // Null until `CoInit` has finished, and then there is nothing to wait for.
    if (windowItemDetail) {
        // An item window that is still opening is waited for, then closed, then waited for until
        // it is hidden. The callback from `StepAside` makes `obj` active again, which the test at
        // the end asks for.
        co_await While([this] { return windowItemDetail->GetState() == State::OPEN; });
        if (windowItemDetail->GetState() == State::SHOW)
            windowItemDetail->OnClickClose();
        co_await Until([this] { return windowItemDetail->GetState() == State::HIDE; });
    }
    // `OnClickClose` leaves with the type `NONE`, so a forced close is told to `callbackClose`
    // like a normal one.
    if (obj->IsActive() && GetState() == State::SHOW)
        OnClickClose();
}

} // namespace game
