// The page EnhanceSelect, on which the unit or summon to train is picked. A unit below its level cap is marked.
#pragma once

#include "game/ui/page_inputs/EnhanceInputs.h"
#include "game/units/CharaTabsPage.h"

namespace game {

class MainEnhanceSelect : public CharaTabsPage, public EnhanceSelectInput {
public:
    void Exit(PageParam param) override;

private:
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    void DrawCell(IconGridCell& cell) override;
    void OnClickNode(int index) override;

    DESCRIBE(MainEnhanceSelect, (CharaTabsPage))
};

} // namespace game
