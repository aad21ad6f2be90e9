// The page BuilderResult, which stages a piece that was just crafted and leads back to the recipes.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/equipment/forge/EquipResultPage.h"

namespace engine {
class Text;
}

namespace game {

class MainBuilderEquipResult : public EquipResultPage {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::BuilderResult;

        KindParam::Category kind{}; // any but Accessory is taken for a weapon
        int masterId = 0;
    };

private:
    Staging Prepare() override;
    void Leave() override;

    Ref<Text> equipNameText;

    DESCRIBE(MainBuilderEquipResult, (EquipResultPage), equipNameText)
};

} // namespace game
