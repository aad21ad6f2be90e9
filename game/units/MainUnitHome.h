// The page UnitHome: the menu of the unit screens. The tutorial leads through it to equipping and to the tree.
#pragma once

#include "game/ui/framework/ButtonMenuPage.h"

namespace game {

class MainUnitHome : public ButtonMenuPage {
    Task CoAppear() override;
    void OnClickTrainingButton();
    void OnClickEvolTreeButton();
    void OnClickEquipButton();

    DESCRIBE(MainUnitHome, (ButtonMenuPage), OnClickTrainingButton, OnClickEvolTreeButton, OnClickEquipButton)
};

} // namespace game
