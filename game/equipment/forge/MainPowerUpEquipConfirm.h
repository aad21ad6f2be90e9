// The page PowerUpEquipConfirm, on which one weapon gains a step of strength or is granted an ability. A weapon that
// the player doesn't own ends in the error box and the title.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/ui/framework/LoadingPage.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEx;
class ButtonEXToggleGroupSingle;
class EquipSlot;
class GrantWindow;
class MainEquipMaterials;
struct StockWeaponInfo;
struct Weapon;

struct PowerUpEquipConfirmParam {
    static constexpr auto KEY = SubPage::PowerUpEquipConfirm;

    int64_t uniqueId = 0;
    bool isPowerup = true; // the tab
};

struct PowerUpStep {
    std::span<const WeaponListData::Material> materials;
    int gold = 0;
};

// What the step from this strength costs. Nothing at the weapon's maximum.
std::optional<PowerUpStep> NextPowerUp(const WeaponListData& weapon, int strVal);

class MainPowerUpEquipConfirm : public LoadingPage {
public:
    void Dispose() override;

private:
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    const WeaponListData& Master() const;

    void SetTab(bool isPowerup);
    void ShowPowerUp();
    void ShowGrant();
    void ShowChange(int strValAfter);
    void SetOkButton(const char* label, bool isLight);

    void OnTab();
    void OnClickEquipIconButton();
    void OnPressEquipIconButton();
    void OnClickStatusButton();
    Task CoClickOkButton();
    TaskOf<bool> CoServerEnhance();
    TaskOf<bool> CoServerGrant();

    std::shared_ptr<StockWeaponInfo> weaponStock;
    bool isPowerupTab = true;
    Ref<GrantWindow> grantWindow;

    Ref<ButtonEXToggleGroupSingle> tabs;
    Ref<EquipSlot> baseSlot;
    Ref<Text> baseNameText, valBeforeText, valAfterText, atkBeforeText, atkAfterText, ability1Text, ability2Text;
    Ref<Text> overwriteText, statusText, okText;
    Ref<Object> valArrowImage, atkArrowImage;
    Ref<AnimatorWrapper> crossFadeAnim;
    Ref<ButtonEx> okButton;
    Ref<MainEquipMaterials> equipMaterials;

    DESCRIBE(MainPowerUpEquipConfirm, (LoadingPage), tabs, baseSlot, baseNameText, valBeforeText, valAfterText,
        atkBeforeText, atkAfterText, ability1Text, ability2Text, overwriteText, statusText, okText, valArrowImage,
        atkArrowImage, crossFadeAnim, okButton, equipMaterials, OnTab, OnClickEquipIconButton, OnPressEquipIconButton,
        OnClickStatusButton, CoClickOkButton)
};

} // namespace game
