// A party's unit at a glance: its figures, equipment, skill and ability. A tap on a piece leads to the page where it is
// changed, a long press shows it, and the icon opens the unit's own window.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"
#include "game/equipment/OwnedEquipment.h"

namespace engine {
class Text;
}

namespace game {

class ItemIcon;
class MainManager;
class SkillDescWindow;
class UIUnitParameter;
struct StockUnitInfo;

class MainPartyEditUnitDetail : public Component {
public:
    Task CoInit(Ref<MainManager> manager);
    void SetChara(int64_t uniqueId, Outfit outfit); // of an owned unit
    void OnClickUnit();

    // Before it leads to another page: by the unit's window, or by one of its pieces.
    Callback<KindParam::Category> onLeave;

private:
    void SetEquipment();
    void SetSkillAndAbilityWindow();
    bool IsFixedPiece(bool isWeapon) const;
    void OnClickEquipment(bool isWeapon);
    void OnPressEquipment(bool isWeapon);

    Ref<UIUnitParameter> paramUnit;
    Ref<Text> textTechnique, textCooltime;
    Ref<ItemIcon> iconWeapon, iconAccessory;
    Ref<SkillDescWindow> skillWindow, abilityWindow;

    Ref<MainManager> mainManager;
    std::shared_ptr<StockUnitInfo> unit; // a copy, in that outfit
    Outfit outfit = Outfit::Everyday;

    DESCRIBE(MainPartyEditUnitDetail, (Component), paramUnit, textTechnique, textCooltime, iconWeapon, iconAccessory,
        skillWindow, abilityWindow, OnClickUnit, OnClickEquipment, OnPressEquipment)
};

} // namespace game
