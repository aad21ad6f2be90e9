// The page PartnerSelect: the choice of the unit that stands for the player in profiles and friend lists.
#pragma once

#include "game/units/UnitGridPage.h"

namespace game {

class IconWindow;

class MainPartnerSelect : public UnitGridPage {
public:
    void Exit(PageParam param) override;

private:
    struct Cookie {
        static constexpr auto KEY = SubPage::PartnerSelect;

        int64_t detailUniqueId = 0; // whose window opens again on coming back
    };

    Task CoLoad(PageParam param) override;
    void OnClickNode(int index) override;
    Task CoChoose(EquipUnitParam unit);

    Ref<IconWindow> windowIcon;

    DESCRIBE(MainPartnerSelect, (UnitGridPage))
};

} // namespace game
