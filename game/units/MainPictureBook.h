// The page PictureBook: every unit, summon and piece of equipment that has a number in the book. The server tells which
// of them the player has ever owned; the others stay locked.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/model/IconParam.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class ButtonEXToggleGroupSingle;
class CountObject;
class IconGrid;
class IconGridCell;
class ItemDetailWindow;
class SummonDetailWindow;
class UnitDetailWindow;
struct ReceiveBookList;

class MainPictureBook : public LoadingPage {
    enum PictureBookType { UNIT, SUMMON, EQUIP, MAX };
    struct Entry {
        KindParam::Category kind{};
        int masterId = 0;
        int pictureBookId = 0;
        bool flagRelease = false;
        int arrival = 0; // the recorded level, or arousal
        int skillLv = 0, abilityLv = 0;
    };

    Task CoLoad(PageParam param) override;
    void SetUnit(const ReceiveBookList& book);
    void SetSummon(const ReceiveBookList& book);
    void SetEquip(const ReceiveBookList& book);
    void ShowTab();
    void DrawCell(IconGridCell& cell);

    void OnTab();
    void OnClickNode(int index);

    PictureBookType typePictureBook = UNIT;
    std::array<std::vector<Entry>, MAX> entries;
    std::array<float, MAX> posScroll{};
    Ref<UnitDetailWindow> windowUnitDetail;
    Ref<SummonDetailWindow> windowSummonDetail;
    Ref<ItemDetailWindow> windowItemDetail;

    Ref<IconGrid> grid;
    Ref<ButtonEXToggleGroupSingle> tabs;
    Ref<CountObject> stockCountObject;

    DESCRIBE(MainPictureBook, (LoadingPage), grid, tabs, stockCountObject, OnTab)
};

} // namespace game
