/*
 * Shows what a power-up, a grant or a magic stone's enhancement has changed. A setter stores the
 * kind of change and the old values in a cookie, and Prepare reads them when the page opens, so
 * the setter has to run before the page change. All three kinds share one set of layouts, of which
 * Prepare hides those that don't apply.
 */
#include "game/equipment/forge/PowerUpEquipResult.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/core/rules/EquipParameters.h"
#include "game/data/master/CSVAccessor.h"
#include "game/equipment/forge/MainEquipMaterials.h"
#include "game/equipment/forge/Needs.h"
#include "game/model/Weapon.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/page_inputs/MagicStoneEnhanceParam.h"

namespace game {

REGISTER(PowerUpEquipResult)

namespace {

constexpr auto FORMAT_PLUS = "(+{0})";
constexpr auto FORMAT_EFFECT_SOUND_KEY = "se_eff027_{0}";

void ShowRise(Object& layout, int before, int after)
{
    layout.At<Text>("BeforeText").text = std::to_string(before);
    layout.At<Text>("AfterText").text = std::to_string(after);
    layout.At<Text>("PlusText").text = Format(FORMAT_PLUS, after - before);
}

// Works the attack out from the master data for any strength, so the old value needn't be stored.
// Ability number 0 will do, as only the attack is read.
int AttackAt(int masterId, int strVal)
{
    Weapon weapon;
    Utils::SetParamWeapon(weapon, masterId, strVal, 0);
    return weapon.attack;
}

// Weapon abilities become floats here, so that they fit the same lists as those of magic stones.
PowerUpEquipResult::Ability Widened(WeaponListData::Ability ability)
{
    return {ability.abilityType, static_cast<float>(ability.value)};
}

} // namespace

void PowerUpEquipResult::SetParamEnhance(int masterId, int matCnt, int strValBefore)
{
    Main::SetCookie(Cookie{Type::Enhance, masterId, matCnt, strValBefore});
}

// The strength is stored as 0, because a grant hides that layout. Each list gets a single entry,
// for the one ability layout shown.
void PowerUpEquipResult::SetParamGrant(
    int masterId, int matCnt, WeaponListData::Ability before, WeaponListData::Ability after)
{
    Main::SetCookie(Cookie{Type::Grant, masterId, matCnt, 0, {Widened(before)}, {Widened(after)}});
}

void PowerUpEquipResult::SetParamMagicStone(
    int masterId, int matCnt, int levelBefore, std::vector<Ability> before, std::vector<Ability> after)
{
    // Gives the stone's own page the raised level, so that it doesn't return to the old one when
    // the player goes back.
    Main::SetCookie(MagicStoneEnhanceParam::Of({masterId, levelBefore + 1}));
    Main::SetCookie(Cookie{Type::MagicStone, masterId, matCnt, levelBefore, std::move(before), std::move(after)});
}

// Works out the new strength or level as the old one plus 1: an old value of 4 shows 4, 5 and
// (+1). The attack is computed at the same two strengths.
EquipResultPage::Staging PowerUpEquipResult::Prepare()
{
    const Cookie& cookie = Main::EditCookie<Cookie>();
    const int id = cookie.masterId, before = cookie.strValBefore;
    const bool isStone = cookie.type == Type::MagicStone, isGrant = cookie.type == Type::Grant;
    titleText->text = isGrant ? "能力付与 成功！" : "強化成功！";
    nameText->text =
        isStone ? Tables().GetTable<MagicStoneListData>().At(id).name : Tables().GetWeaponListDataTable().At(id).name;

    strvalLayout->SetActive(!isGrant);
    strvalLayout->At<Text>("Caption").text = isStone ? "Lv" : "強化値";
    ShowRise(*strvalLayout, before, before + 1);
    attackLayout->SetActive(cookie.type == Type::Enhance);
    if (cookie.type == Type::Enhance)
        ShowRise(*attackLayout, AttackAt(id, before), AttackAt(id, before + 1));
    // A stone uses all ability layouts, a grant only the first, a power-up none.
    ShowAbilities(cookie, isStone ? abilityLayouts.size() : isGrant ? 1 : 0);

    // The sound depends on the number of slots used, held between 1 and MAX_MATERIAL: 3 gives
    // se_eff027_3, and 0 would give se_eff027_1.
    return {isStone ? PictureAddress::GetMagicStoneBodyURL(id) : PictureAddress::GetWeaponBodyURL(id),
        Format(FORMAT_EFFECT_SOUND_KEY, std::clamp(cookie.matCnt, 1, MainEquipMaterials::MAX_MATERIAL))};
}

// Fills every layout but shows only the first `count`. The lists may be shorter than the layouts,
// or differ in length; a missing entry is treated as a default Ability.
void PowerUpEquipResult::ShowAbilities(const Cookie& cookie, size_t count)
{
    for (size_t i = 0; i < abilityLayouts.size(); ++i) {
        const auto entryOf = [i](const std::vector<Ability>& list) { return i < list.size() ? list[i] : Ability{}; };
        const Ability before = entryOf(cookie.abilityBefore), after = entryOf(cookie.abilityAfter);
        // The green means that there is an ability afterwards, not that its value has risen.
        const bool hasAfter = after.abilityType != SkillParam::StatusType::NONE;
        Object& layout = *abilityLayouts[i];
        layout.SetActive(i < count);
        layout.At<Text>("BeforeText").text = AbilityText(before.abilityType, before.value);
        layout.At<Text>("AfterText").text =
            Format(hasAfter ? "<color=#00c602>{0}</color>" : "<color=#ffffffff>{0}</color>",
                AbilityText(after.abilityType, after.value));
    }
}

// Goes one page back, to the page from which the result was opened.
void PowerUpEquipResult::Leave()
{
    mainManager->main->SetPageBefore();
}

} // namespace game
