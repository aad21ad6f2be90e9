// The page EvolTree: the tree of the unit that the cookie of UnitSelect names. Without such a unit, or without the
// tree's pictures, it ends in the error box and the title.
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace game {
struct StockUnitInfo;
}

namespace game::EvolTree {

class EvolTreeAcquireListWindow;
class EvolTreeUnitWindow;
class MainEvolTreeMap;

class MainEvolTree : public BasePageStagind {
public:
    void Init(PageParam param) override;
    void Exit(PageParam param) override;

    // After the unit's tree has changed: works out its bonuses and ability anew, and shows them.
    void SetUIParameter();
    Object& Upper() const { return *upper; }

    std::shared_ptr<StockUnitInfo> unit;

private:
    Task CoInit(PageParam param);
    bool HasStockUnit();
    void OnClickBack() override;
    void OnClickHelpButton();
    void OnClickAcquireList();

    Ref<MainEvolTreeMap> map;
    Ref<EvolTreeUnitWindow> unitWindow;
    Ref<EvolTreeAcquireListWindow> acquireListWindow;

    DESCRIBE(MainEvolTree, (BasePageStagind), map, unitWindow, acquireListWindow, OnClickHelpButton, OnClickAcquireList)
};

} // namespace game::EvolTree
