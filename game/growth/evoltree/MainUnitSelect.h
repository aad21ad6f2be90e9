// The page UnitSelect, on which a unit is picked for the page that its cookie names. Without that cookie it ends in the
// error box and the title.
#pragma once

#include "game/ui/page_inputs/UnitSelectInput.h"
#include "game/units/UnitGridPage.h"

namespace game {

class MainUnitSelect : public UnitGridPage, public UnitSelectInput {
public:
    void Exit(PageParam param) override;

private:
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    void OnClickNode(int index) override;
    void CallBackSort() override;

    Cookie cookie;

    DESCRIBE(MainUnitSelect, (UnitGridPage))
};

} // namespace game
