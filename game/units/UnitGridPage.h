// The base of the pages that show all owned units in a sorted grid, and open the detail window of one. Its template
// starts from "Prefab/Page/UnitGrid".
#pragma once

#include "game/model/CharaIconParam.h"
#include "game/ui/framework/LoadingPage.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/PageSort.h"

namespace game {

class UnitDetailWindow;

struct EquipUnitParam : UnitIconParam {
    int64_t uniqueId = 0;
};

class UnitGridPage : public LoadingPage {
protected:
    // Lists the units by the first of these places.
    Task CoLoadUnits(std::vector<SortPageType> places);
    void UpdateUnitSort();
    const EquipUnitParam& UnitAt(int index) const { return *listScrollUnit.at(index); }
    void OpenUnitDetail(int64_t uniqueId);

    virtual void DrawCell(IconGridCell& cell);
    virtual void OnClickNode(int index) { OnPressNode(index); }
    virtual void OnPressNode(int index) { OpenUnitDetail(UnitAt(index).uniqueId); }
    virtual void CallBackSort();

    std::vector<std::shared_ptr<EquipUnitParam>> listScrollUnit; // filtered and sorted
    int64_t selectUId = 0; // the unit that is drawn as picked
    int64_t detailUId = 0; // the one whose window has led to another page during this visit

    Ref<IconGrid> grid;
    Ref<PageSort> sort;

private:
    std::vector<std::shared_ptr<EquipUnitParam>> listUnit;
    Ref<UnitDetailWindow> windowUnitDetail;

    DESCRIBE(UnitGridPage, (LoadingPage), grid, sort, CallBackSort)
};

} // namespace game
