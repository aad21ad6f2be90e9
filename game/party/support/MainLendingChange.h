// The page LendingChange: the player picks the summon for one lending place, which the opener names in the cookie.
// The model changes only when the server has taken it.
#pragma once

#include "game/model/CharaIconParam.h"
#include "game/ui/framework/BasePageStagind.h"
#include "game/ui/page_inputs/LendingChangeInput.h"

namespace game {

class CharaIcon;
class IconGrid;
class PageSort;

class MainLendingChange : public BasePageStagind, public LendingChangeInput {
public:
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
