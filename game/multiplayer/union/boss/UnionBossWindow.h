// One boss as a banner, with its period and the player's stock of the items that it takes.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"
#include "game/model/union/UnionSchedule.h"

namespace engine {
class Text;
}

namespace game {

class EntryItemView;
class MainManager;
class MainUnionBossBanner;

class UnionBossWindow : public Component {
public:
    // Raises for a boss that the tables lack.
    void DrawAll(MainManager& manager, const UnionBattle::UnionReceiveScheduleInfo& boss);
    void ChangeBannerLimited(bool active) { SetActive(limited, active); }
    void ChangeBannerItem(bool active) { SetActive(items, active); }

private:
    Ref<MainUnionBossBanner> banner;
    Ref<Object> limited, items;
    Ref<Text> limitedText;
    Ref<EntryItemView> item, item2;

    DESCRIBE(UnionBossWindow, (Component), banner, limited, items, limitedText, item, item2)
};

} // namespace game
