// The base of the pages that show the player's units and summons under two tabs, each with its own order and scroll
// position. Its template starts from "Prefab/Page/CharaTabs".
#pragma once

#include "game/units/UnitGridPage.h"

namespace game {

class ButtonEXToggleGroupSingle;
class SummonDetailWindow;

class CharaTabsPage : public UnitGridPage {
protected:
    enum ProssessionType { UNIT, SUMMON, MAX };

    // What a page keeps in its cookie, so that coming back from where a detail window led finds that window open.
    struct View {
        int64_t detailUId = 0;
        int detailSummonMId = 0;
        ProssessionType typeProssession = UNIT;
    };

    Task CoLoadTabs(std::array<SortPageType, MAX> places, View view);
    View PresentView() const { return {detailUId, detailSummonId, typeProssession}; }
    void DrawCell(IconGridCell& cell) override;

    ProssessionType typeProssession = UNIT;
    std::vector<SummonIconParam> listScrollSummon;

private:
    void ShowTab();
    void OpenSummonDetail(int masterId);
    void OnPressNode(int index) override;
    void CallBackSort() override;
    void OnTab();

    std::array<SortPageType, MAX> sortPlaces{};
    std::array<float, MAX> posScroll{};
    int detailSummonId = 0;
    Ref<SummonDetailWindow> windowSummonDetail;
    Ref<ButtonEXToggleGroupSingle> tabs;

    DESCRIBE(CharaTabsPage, (UnitGridPage), tabs, OnTab)
};

} // namespace game
