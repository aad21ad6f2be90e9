// A reward's icon that opens its detail window when it is tapped: "Prefab/Main/Event/PrizeIcon". It stands in a page.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace game {

class MainManager;
class RewardIcon;

class PrizeIcon : public Component {
public:
    void Set(KindParam::Category category, int masterId);

private:
    Task CoClickIcon();

    Ref<RewardIcon> icon;
    Ref<MainManager> mainManager;
    KindParam::Category category{};
    int masterId = 0;

    DESCRIBE(PrizeIcon, (Component), icon, CoClickIcon)
};

} // namespace game
