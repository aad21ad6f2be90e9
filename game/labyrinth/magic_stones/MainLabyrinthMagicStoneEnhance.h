// The page StigmaEnhance, on which a stone gains a level for crystals and materials. Opened without its
// MagicStoneEnhanceParam, it ends in the error box and the title.
#pragma once

#include "game/equipment/forge/PowerUpEquipResult.h"
#include "game/ui/framework/LoadingPage.h"
#include "game/ui/page_inputs/MagicStoneEnhanceParam.h"

namespace game {

class ButtonEx;
class ItemIcon;
class MainEquipMaterials;

class MainLabyrinthMagicStoneEnhance : public LoadingPage {
public:
    void Dispose() override;

private:
    Task CoLoad(PageParam param) override;
    void ShowChange();
    void ShowCost();
    std::vector<PowerUpEquipResult::Ability> AbilitiesAt(int level) const;

    void OnClickEquipIconButton();
    Task OnClickOkButton();
    Task CoServerMagicStone();

    MagicStoneEnhanceParam enhanceParam;

    Ref<ItemIcon> magicStoneIcon;
    Ref<Text> baseNameText, valBeforeText, valAfterText, costElseCrystalText, hasElseCrystalText;
    std::vector<Ref<Object>> abilityLines; // each with the texts "Before" and "After"
    Ref<Object> maxEnhanceText;
    Ref<ButtonEx> okButton;
    Ref<MainEquipMaterials> equipMaterials;

    DESCRIBE(MainLabyrinthMagicStoneEnhance, (LoadingPage), magicStoneIcon, baseNameText, valBeforeText, valAfterText,
        costElseCrystalText, hasElseCrystalText, abilityLines, maxEnhanceText, okButton, equipMaterials,
        OnClickEquipIconButton, OnClickOkButton)
};

} // namespace game
