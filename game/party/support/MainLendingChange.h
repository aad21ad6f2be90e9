// The page LendingChange: the player picks the summon for one lending place, which the opener names in the cookie.
// The model changes only when the server has taken it.
#pragma once

#include "game/model/CharaIconParam.h"
#include "game/ui/framework/BasePageStagind.h"

namespace game {

class CharaIcon;
class IconGrid;
class PageSort;

class MainLendingChange : public BasePageStagind {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::LendingChange;
        int lendId = 0;
        int detailSummonMId = 0; // whose details open again on return
    };

    void Init(PageParam param) override;
    void Exit(PageParam param) override;

private:
    Task CoInit(PageParam param);
    void ShowSummons();
    void DrawCell(int index, CharaIcon& icon) const;
    Task CoLend(SummonIconParam summon);
    void OpenDetail(int masterId);

    Ref<IconGrid> grid;
    Ref<PageSort> sort;
    std::vector<SummonIconParam> listLendScroll; // those lent already are dark

    DESCRIBE(MainLendingChange, (BasePageStagind), grid, sort, ShowSummons)
};

} // namespace game
