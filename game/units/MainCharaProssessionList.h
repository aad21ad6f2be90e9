// The page UnitProssessionList: the player's units and summons under two tabs. Coming back from a page that a detail
// window led to finds the same tab, with that window open.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/units/CharaTabsPage.h"

namespace game {

class MainCharaProssessionList : public CharaTabsPage {
public:
    void Exit(PageParam param) override;

private:
    struct Cookie : View {
        static constexpr auto KEY = SubPage::UnitProssessionList;
    };

    Task CoLoad(PageParam param) override;

    DESCRIBE(MainCharaProssessionList, (CharaTabsPage))
};

} // namespace game
