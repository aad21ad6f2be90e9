/*
 * Lets the player strengthen one owned weapon or grant it an ability. CoLoad finds the weapon
 * named by the page's cookie, and SetTab then fills the page for one of the two tabs, where the
 * material slots decide whether the OK button works. A confirmed click sends that tab's request;
 * an accepted reply goes first into the result page's cookie and then into the player's data, and
 * only then does the page change. The tab and the picked pieces live in cookies, so they outlast a
 * visit to the page where pieces are picked.
 */
#include "game/equipment/forge/MainPowerUpEquipConfirm.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/core/rules/EquipParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/RarityData.h"
#include "game/equipment/EquipSlot.h"
#include "game/equipment/OwnedEquipment.h"
#include "game/equipment/forge/GrantWindow.h"
#include "game/equipment/forge/MainEquipMaterials.h"
#include "game/equipment/forge/Needs.h"
#include "game/equipment/forge/PowerUpEquipResult.h"
#include "game/model/Weapon.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/equipment/CraftMessages.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainPowerUpEquipConfirm)

namespace {

using PageType = MainEquipMaterials::PageType;

constexpr auto FORMAT_VALUE_RISES = "<color=#00911f>{0}</color>";
constexpr auto FORMAT_ABILITY_RISES = "<color=#00c602>{0}</color>";
constexpr auto FORMAT_ABILITY_STAYS = "<color=#ffffffff>{0}</color>";

// Only a rise is coloured; an equal or lower value comes out as the bare number.
std::string GetValueText(int value, int compValue)
{
    return value > compValue ? Format(FORMAT_VALUE_RISES, value) : std::to_string(value);
}

// Unlike GetValueText this one always sets a colour: green for a rise, white for anything else.
std::string GetAbilityText(SkillParam::StatusType type, int value, int compValue)
{
    return Format(value > compValue ? FORMAT_ABILITY_RISES : FORMAT_ABILITY_STAYS, AbilityText(type, value));
}

// Ability numbers count from 1, so number 2 reads abilityList[1]. Zero, or a number past the end
// of the list, gives a default Ability instead of reading outside it.
WeaponListData::Ability GrantedAbility(const WeaponListData& weapon, int abilityNo)
{
    const bool exists = abilityNo >= 1 && abilityNo <= std::ssize(weapon.abilityList);
    return exists ? weapon.abilityList[abilityNo - 1] : WeaponListData::Ability{};
}

} // namespace

// The strength the weapon has now is the index of the step's cost: at strength 0 the first entries
// of the material and gold lists apply. The materials in the result are a view and not a copy, so
// the weapon's row must outlive it.
std::optional<PowerUpStep> NextPowerUp(const WeaponListData& weapon, int strVal)
{
    // The shorter of the two limits wins: with a maximum of 10 but 8 material entries, strength 8
    // already has no next step. The gold list isn't part of the test, so the rarity's row needs a
    // price for every step below the limit.
    if (strVal < 0 || strVal >= std::min<int64_t>(weapon.max_strval, std::ssize(weapon.powerupMaterialList)))
        return std::nullopt;
    const int gold = Tables().GetRarityDataTable().At(weapon.rarity).weaponPowerupGoldList.at(strVal);
    return PowerUpStep{weapon.powerupMaterialList[strVal], gold};
}

Task MainPowerUpEquipConfirm::CoLoad(PageParam param)
{
    const PowerUpEquipConfirmParam parameter = Main::EditCookie<PowerUpEquipConfirmParam>();
    weaponStock = Share::Get().param.GetStockWeaponInfo(parameter.uniqueId);
    if (!weaponStock)
        Raise("The weapon {} is not owned", parameter.uniqueId);
    co_await equipMaterials->CoInit(mainManager);
    grantWindow = co_await mainManager->mainShare->CoCreate<GrantWindow>();

    auto& picks = Main::EditCookie<MainEquipMaterials::Cookie>();
    // Picks are kept only on the way back from the page where they were made. Any other entry
    // starts with none, so that pieces chosen for another weapon don't turn up here.
    if (param->pageState != PageState::BACK_PAGE || param->beforePageId != SubPage::EquipSelectPage)
        picks = {};
    // Has to follow the clearing above, which would set the id back to 0. It keeps this weapon
    // from being its own material.
    picks.id = weaponStock->uniqueId;
    baseSlot->ShowWeapon(weaponStock.get());
    baseNameText->text = Master().name;
    // Button 0 is the power-up tab and button 1 the grant tab; OnTab reads the number back by the
    // same rule.
    tabs->ChangeButtonFlag(parameter.isPowerup ? 0 : 1, false);
    SetTab(parameter.isPowerup);
}

Task MainPowerUpEquipConfirm::CoEntered()
{
    co_return TutorialPopup::Open(TutorialPopupID::EQUIPMENT_ENHANCE, *mainManager);
}

// Gives back what CoLoad set up, the material slots and the shared GrantWindow, before the base
// class disposes of the rest.
void MainPowerUpEquipConfirm::Dispose()
{
    equipMaterials->Release();
    mainManager->mainShare->Release<GrantWindow>();
    LoadingPage::Dispose();
}

const WeaponListData& MainPowerUpEquipConfirm::Master() const
{
    return Tables().GetWeaponListDataTable().At(weaponStock->masterId);
}

// Stores the tab in the page's cookie, so that coming back from picking a piece opens the same
// one. The picks are reset before the slots are filled: those made for the other tab go, while
// those for the same tab stay, because the reset isn't forced.
void MainPowerUpEquipConfirm::SetTab(bool isPowerup)
{
    Main::EditCookie<PowerUpEquipConfirmParam>().isPowerup = isPowerupTab = isPowerup;
    Main::EditCookie<MainEquipMaterials::Cookie>().Reset(isPowerup ? PageType::PowerUp : PageType::Grant, false);
    statusText->text = isPowerup ? "武器データ" : "能力候補一覧";
    // Back to the resting state, since an earlier ShowGrant may have left the animation looping
    // and the overwrite text on show.
    crossFadeAnim->Play("CrossFadeUI@Default");
    Show(ability2Text);
    Hide(overwriteText);
    isPowerup ? ShowPowerUp() : ShowGrant();
}

// At the maximum there is no step, so the slots get an empty list and a price of 0. Set answers
// false for an empty list, which is what turns the button off under its "MAX" label.
void MainPowerUpEquipConfirm::ShowPowerUp()
{
    const std::optional<PowerUpStep> step = NextPowerUp(Master(), weaponStock->strVal);
    const auto [materials, gold] = step.value_or(PowerUpStep{});
    // With a step, strength 3 is shown as 3 to 4. Without one the value passed is the current one,
    // and ShowChange then leaves out the arrows and the new values.
    ShowChange(weaponStock->strVal + (step ? 1 : 0));
    SetOkButton(step ? "強化する" : "強化MAX", equipMaterials->Set(materials, PageType::PowerUp, gold));
    // Must come after ShowChange, which writes the same text as a plain number.
    if (!step)
        valBeforeText->text = Format("+{0}", weaponStock->strVal);
}

// The strength doesn't change here, so ShowChange shows only current values. While something is
// lacking the method stops early, and the second ability stays visible without a label, as SetTab
// left it.
void MainPowerUpEquipConfirm::ShowGrant()
{
    const int gold = Tables().GetRarityDataTable().At(Master().rarity).weapon_grant_gold;
    const bool isCreare = equipMaterials->Set(Master().abiMaterialList, PageType::Grant, gold);
    ShowChange(weaponStock->strVal);
    SetOkButton("付与する", isCreare);
    if (!isCreare)
        return;
    const bool replaces = GrantedAbility(Master(), weaponStock->abilityNo).abilityType != SkillParam::StatusType::NONE;
    Show(overwriteText);
    // A weapon that has an ability shows both its text and the label, and the loop animation runs
    // between them. One without shows the label alone.
    SetActive(ability2Text, replaces);
    overwriteText->text = replaces ? "<color=#ff2323ff>能力変更</color>" : "<color=#00c602ff>能力付与</color>";
    if (replaces)
        crossFadeAnim->Play("CrossFadeUI@Loop");
}

// Computes two temporary weapons from the master data, one at the present strength and one at
// strValAfter, and compares them. The stock entry isn't touched, so this is a mere preview. Both
// have the same ability number, so a difference in an ability's value comes from the strength.
void MainPowerUpEquipConfirm::ShowChange(int strValAfter)
{
    Weapon before, after;
    Utils::SetParamWeapon(before, weaponStock->masterId, weaponStock->strVal, weaponStock->abilityNo);
    Utils::SetParamWeapon(after, weaponStock->masterId, strValAfter, weaponStock->abilityNo);
    const bool changes = strValAfter != weaponStock->strVal;
    valArrowImage->SetActive(changes);
    atkArrowImage->SetActive(changes);
    valBeforeText->text = std::to_string(weaponStock->strVal);
    atkBeforeText->text = std::to_string(before.attack);
    valAfterText->text = changes ? GetValueText(strValAfter, weaponStock->strVal) : "";
    atkAfterText->text = changes ? GetValueText(after.attack, before.attack) : "";

    // A Tandem skill's name takes the place of the first ability and always has the colour of a
    // rise, whatever the values are.
    const std::string tandem = TandemName(after);
    ability1Text->text = tandem.empty() ? GetAbilityText(after.ability1, after.ability1Value, before.ability1Value)
                                        : Format(FORMAT_ABILITY_RISES, tandem);
    ability2Text->text = GetAbilityText(after.ability2, after.ability2Value, before.ability2Value);
}

void MainPowerUpEquipConfirm::SetOkButton(const char* label, bool isLight)
{
    okText->text = label;
    okButton->SetInteravtable(isLight);
}

void MainPowerUpEquipConfirm::OnTab()
{
    SetTab(tabs->GetTrueNum() == 0);
}

void MainPowerUpEquipConfirm::OnClickEquipIconButton()
{
    PlaySound("OK2");
    mainManager->main->SetPageBefore();
}

void MainPowerUpEquipConfirm::OnPressEquipIconButton()
{
    OpenOwnedDetail(*mainManager, EquipType::WEAPON, weaponStock->uniqueId);
}

// Follows the tab's caption: the weapon's own details for a power-up, the abilities it may get for
// a grant.
void MainPowerUpEquipConfirm::OnClickStatusButton()
{
    isPowerupTab ? OnPressEquipIconButton() : grantWindow->Open(weaponStock->masterId);
}

// The order of the conditions matters: nothing is sent until the player has confirmed, and the
// page changes only once the server has accepted. Otherwise the player stays here.
Task MainPowerUpEquipConfirm::CoClickOkButton()
{
    if (co_await equipMaterials->CoConfirm() && co_await (isPowerupTab ? CoServerEnhance() : CoServerGrant()))
        mainManager->main->SetPage(SubPage::PowerUpEquipResult);
}

TaskOf<bool> MainPowerUpEquipConfirm::CoServerEnhance()
{
    SendEquipmentEnhance request;
    request.uniqueId = weaponStock->uniqueId;
    request.uniqueIdList = equipMaterials->Picks();
    const auto reply = co_await AskServer(request);
    if (!co_await MainEquipMaterials::CoIsAccepted(reply->subResult))
        co_return false;

    // Recorded before the player's data changes, because the result page needs the strength from
    // before the step.
    PowerUpEquipResult::SetParamEnhance(weaponStock->masterId, equipMaterials->ActiveCount(), weaponStock->strVal);
    // Works on a copy of the stock entry, so that all but the strength is carried over. The new
    // strength is the one in the reply, not one worked out here.
    StockWeaponInfo improved = *weaponStock;
    improved.strVal = reply->lv;
    Share::Get().param.AddStockWeapon(improved);
    equipMaterials->Consume(reply->gold, reply->materialList);
    // The reply holds the numbers that remain, so they replace the stock and aren't subtracted
    // from it.
    for (const auto& item : reply->itemList)
        Share::Get().param.SetStockItem(item->masterId, item->stockNum);
    co_return true;
}

// Takes the same course as CoServerEnhance, but the server decides which ability the weapon gets
// and answers with its number in the weapon's list.
TaskOf<bool> MainPowerUpEquipConfirm::CoServerGrant()
{
    SendEquipmentGrant request;
    request.uniqueId = weaponStock->uniqueId;
    request.uniqueIdList = equipMaterials->Picks();
    const auto reply = co_await AskServer(request);
    if (!co_await MainEquipMaterials::CoIsAccepted(reply->subResult))
        co_return false;

    // Both numbers are turned into abilities while weaponStock still has the old one; a weapon
    // without an ability passes a default one as "before".
    PowerUpEquipResult::SetParamGrant(weaponStock->masterId, equipMaterials->ActiveCount(),
        GrantedAbility(Master(), weaponStock->abilityNo), GrantedAbility(Master(), reply->abilityNum));
    StockWeaponInfo improved = *weaponStock;
    improved.abilityNo = reply->abilityNum;
    Share::Get().param.AddStockWeapon(improved);
    equipMaterials->Consume(reply->gold, reply->materialList);
    co_return true;
}

} // namespace game
