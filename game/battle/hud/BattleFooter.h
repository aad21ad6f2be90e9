// The bottom of the battle's interface: the party's deck, the Tandem stock and the summons. What is hidden here is only
// made transparent, so that it goes on working.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Group;
}

namespace game {

class BattleLinkStock;
class BattleSkillWindow;
class BattleSummon;
class BattleTouchObj;
class BattleUnitInfo;

namespace BattleClass {
struct UnitDeck {
    std::vector<Ref<BattleUnitInfo>> unitInfoArray;
    Ref<BattleSkillWindow> skillWindow;
    Ref<BattleTouchObj> touchObj;
    DESCRIBE(UnitDeck, (), unitInfoArray, skillWindow, touchObj)
};
} // namespace BattleClass

class BattleFooter : public HudPart {
public:
    void ShowHide(bool isActive);
    void SetBurstVisible();
    void SetBurstInvisible();
    void SetUnitDeckVisible();
    void SetUnitDeckInvisible();
    void ShowUnionMember(bool flag);

    BattleClass::UnitDeck unitDeck;
    std::vector<Ref<Object>> frameObj; // what stands in an empty slot
    Ref<BattleLinkStock> linkstock;
    Ref<BattleSummon> summon;
    Ref<Object> userUnionRoot;

private:
    void ShowUnitDeck(bool isShown);

    Ref<Group> unitDeckCanvasGroup, burstSummmonCanvasGroup;
    Ref<Object> gradationImage;

    DESCRIBE(BattleFooter, (HudPart), unitDeck, frameObj, linkstock, summon, userUnionRoot, unitDeckCanvasGroup,
        burstSummmonCanvasGroup, gradationImage)
};

} // namespace game
