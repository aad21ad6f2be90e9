// A unit's parameters with what its tree adds, and its technic: at the top of the tree's page and of its windows.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {
class UIUnitParameter;
struct StockUnitInfo;
} // namespace game

namespace game::EvolTree {

class EvolTreeUnitWindow : public Component {
public:
    void SetUnitWindowUI(StockUnitInfo& unit);

private:
    bool isOnce = false;

    Ref<UIUnitParameter> unitParameter;
    Ref<Text> textTechnic;

    DESCRIBE(EvolTreeUnitWindow, (Component), unitParameter, textTechnic)
};

} // namespace game::EvolTree
