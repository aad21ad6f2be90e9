// The page UnitProssessionList: the player's units and summons under two tabs. Coming back from a page that a detail
// window led to finds the same tab, with that window open.
#pragma once

#include "game/units/UnitGridPage.h"

namespace game {

class ButtonEXToggleGroupSingle;
class SummonDetailWindow;

class MainCharaProssessionList : public UnitGridPage {
public:
    void Exit(PageParam param) override;

private:
    enum ProssessionType { UNIT, SUMMON, MAX };
    struct Cookie {
        static constexpr auto KEY = SubPage::UnitProssessionList;

        int64_t detailUId = 0;
        int detailSummonMId = 0;
        ProssessionType typeProssession = UNIT;
    };

    Task CoLoad(PageParam param) override;
    void ShowTab();
    void UpdateSummonSort();
    void OpenSummonDetail(int masterId);

    void DrawCell(IconGridCell& cell) override;
    void OnPressNode(int index) override;
    void CallBackSort() override;
    void OnTab();

    ProssessionType typeProssession = UNIT;
    std::array<float, MAX> posScroll{};
    std::vector<std::shared_ptr<SummonIconParam>> listScrollSummon;
    int detailSummonId = 0;
    Ref<SummonDetailWindow> windowSummonDetail;
    Ref<ButtonEXToggleGroupSingle> tabs;

    DESCRIBE(MainCharaProssessionList, (UnitGridPage), tabs, OnTab)
};

} // namespace game
