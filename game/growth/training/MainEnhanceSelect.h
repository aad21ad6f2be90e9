// The page EnhanceSelect, on which the unit or summon to train is picked. A unit below its level cap is marked.
#pragma once

#include "game/growth/training/MainEnhanceConfirm.h"
#include "game/units/CharaTabsPage.h"

namespace game {

class MainEnhanceSelect : public CharaTabsPage {
public:
    enum class ToggleID { Chara, Summon };

    struct Cookie {
        static constexpr auto KEY = SubPage::EnhanceSelect;

        ToggleID toggleId = ToggleID::Chara;
        MainEnhanceConfirm::ToggleID confirmToggleId = MainEnhanceConfirm::ToggleID::Lv; // for the page after it
        int64_t detailUnitId = 0; // whose detail window has led away
        int detailSummonId = 0;
    };

    static void SetParam(ToggleID toggleId, MainEnhanceConfirm::ToggleID confirmToggleId);

    void Exit(PageParam param) override;

private:
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    void DrawCell(IconGridCell& cell) override;
    void OnClickNode(int index) override;

    DESCRIBE(MainEnhanceSelect, (CharaTabsPage))
};

} // namespace game
