// The two windows that list what a unit's tree grants: as it stands, and against what it granted before an acquisition.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
}

namespace game {
struct EvolTreeBonus;
struct StockUnitInfo;
} // namespace game

namespace game::EvolTree {

class EvolTreeUnitWindow;

// One kind of bonus. What has risen since `before` is green and marked.
class EvolTreeBonusText : public Component {
public:
    // Hides itself while the tree adds nothing.
    void SetStatus(const EvolTreeBonus& before, const EvolTreeBonus& after);
    void SetAbility(int abilityId, int before, int after);
    void SetSkill(int unitId, int before, int after);

private:
    void SetName(const std::string& name, bool hasRisen);

    Ref<Object> acquireImage;
    Ref<Text> textName, textSub;
    std::vector<Ref<Text>> textDescriptions;

    DESCRIBE(EvolTreeBonusText, (Component), acquireImage, textName, textSub, textDescriptions)
};

class EvolTreeBonusWindow : public UIWindowBase {
protected:
    void SetText(const StockUnitInfo& unit, const EvolTreeBonus& before);

    Ref<EvolTreeBonusText> statusText, abilityText, skillText;

    DESCRIBE(EvolTreeBonusWindow, (UIWindowBase), statusText, abilityText, skillText)
};

class EvolTreeAcquireListWindow : public EvolTreeBonusWindow {
public:
    void Open(StockUnitInfo& unit);

private:
    Ref<EvolTreeUnitWindow> unitPanel;

    DESCRIBE(EvolTreeAcquireListWindow, (EvolTreeBonusWindow), unitPanel)
};

class EvolTreeAcquireResultWindow : public EvolTreeBonusWindow {
public:
    // The unit's bonuses and ability are those after the acquisition.
    void Open(const StockUnitInfo& unit, const EvolTreeBonus& before, Callback<> action);
    void OnClickClose() override { Close(std::exchange(closeAction, {})); }

private:
    Callback<> closeAction;

    DESCRIBE(EvolTreeAcquireResultWindow, (EvolTreeBonusWindow))
};

} // namespace game::EvolTree
