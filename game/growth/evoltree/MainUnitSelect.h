// The page UnitSelect, on which a unit is picked for the page that its cookie names. Without that cookie it ends in the
// error box and the title.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/units/UnitGridPage.h"

namespace game {

class MainUnitSelect : public UnitGridPage {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::UnitSelect;

        SubPage nextId = SubPage::Empty; // where a tap on a unit leads
        FadeType fadeType = FadeType::None;
        int64_t uniqueId = 0; // the unit picked
        bool isDetailOpen = false; // its window led away, and is open again on return
    };

    // For going straight to the page that works on this unit.
    static void SetChara(int64_t uniqueId);

    void Exit(PageParam param) override;

private:
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    void OnClickNode(int index) override;

    Cookie cookie;

    DESCRIBE(MainUnitSelect, (UnitGridPage))
};

} // namespace game
