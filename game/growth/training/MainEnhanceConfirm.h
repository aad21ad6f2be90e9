// The page EnhanceConfirm, on which the unit or summon that its cookie names is trained. The rules of the choice are
// TrainingPlan's. Only the server's reply changes what the player owns; a refusal ends in the error box and the title,
// as does a cookie that names nobody.
#pragma once

#include "game/ui/framework/LoadingPage.h"
#include "game/ui/page_inputs/EnhanceInputs.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ButtonEx;
class ButtonEXToggleGroupSingle;
class CharaIcon;
class DetailWindow3D;
class EnhanceEffect;
class ItemDetailWindow;
class ItemEffectWindow;
class MainEnhanceConfirmNode;
class TrainingPlan;
class UnitDetailWindow;
class UnitStatus;

class MainEnhanceConfirm : public LoadingPage, public EnhanceConfirmInput {
public:
    void Exit(PageParam param) override;
    void OnClickStep(size_t index, bool isPlus);
    void OnPressItemIcon(size_t index);

private:
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    bool MakePlan();
    void ShowUnit();
    void ShowSummon();
    void SetStatus();
    void SetGold();

    void OnClickTabButton(int index);
    void OnClickResetButton();
    void OnClickMaxPlusButton();
    void OnPressCharaIconButton();
    Task CoClickEnhanceButton();
    // Each books the reply, and is false after a refusal.
    TaskOf<bool> CoSend();
    TaskOf<bool> CoUnitLevelUp();

    std::shared_ptr<TrainingPlan> plan;
    Ref<UnitDetailWindow> unitDetailWindow;
    Ref<ItemDetailWindow> itemDetail;
    Ref<ItemEffectWindow> itemEffectWindow;

    Ref<DetailWindow3D> model;
    Ref<Object> unitOnly, gold;
    Ref<CharaIcon> charaIcon;
    Ref<Image> elementImage, rarityImage;
    Ref<Text> nameText, needGoldText, stockGoldText, warningText;
    Ref<ButtonEXToggleGroupSingle> tab;
    Ref<UnitStatus> statusUI;
    std::vector<Ref<MainEnhanceConfirmNode>> rows;
    Ref<ButtonEx> resetButton, maxPlusButton, enhanceButton;
    Ref<AnimatorWrapper> arrangement;
    Ref<EnhanceEffect> enhanceEffect;

    DESCRIBE(MainEnhanceConfirm, (LoadingPage), model, unitOnly, gold, charaIcon, elementImage, rarityImage, nameText,
        needGoldText, stockGoldText, warningText, tab, statusUI, rows, resetButton, maxPlusButton, enhanceButton,
        arrangement, enhanceEffect, OnClickTabButton, OnClickResetButton, OnClickMaxPlusButton, OnPressCharaIconButton,
        CoClickEnhanceButton)
};

} // namespace game
