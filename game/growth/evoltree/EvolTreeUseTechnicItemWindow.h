// Asks whether to make up a unit's technic with the item of its rarity, one a point, and answers when it has closed.
// It spends nothing. A rarity without such an item is told so, and the answer is no.
#pragma once

#include "game/spending/windows/ConfirmWindow.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {
class ItemIcon;
class MainManager;
struct ItemListData;
struct StockUnitInfo;
} // namespace game

namespace game::EvolTree {

class EvolTreeUnitWindow;

class EvolTreeUseTechnicItemWindow : public ConfirmWindow {
public:
    void Open(MainManager& manager, StockUnitInfo& unit, int needTechnic, Callback<bool> onUse);

private:
    void SetExpUI(const StockUnitInfo& unit);
    void SetItemUI(const StockUnitInfo& unit, const ItemListData& item, int required, int held);
    void OnDetailItem();

    Ref<MainManager> mainManager;
    int itemMId = 0;

    Ref<EvolTreeUnitWindow> unitPanel;
    Ref<ItemIcon> iconItem;
    Ref<Image> imageGauge;
    Ref<Text> textNextExp, textUseItemNum, textHasItemNum, textDescription, textCurNum1, textAddNum;

    DESCRIBE(EvolTreeUseTechnicItemWindow, (ConfirmWindow), unitPanel, iconItem, imageGauge, textNextExp,
        textUseItemNum, textHasItemNum, textDescription, textCurNum1, textAddNum, OnDetailItem)
};

} // namespace game::EvolTree
