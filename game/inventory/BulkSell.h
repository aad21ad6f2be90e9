// The sale view of a list of belongings: the selection, its price, the automatic choice and the questions before a
// sale. The page fills `offers`, hands taps and icons to it, and on `onSell` asks the server and calls `Complete`.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/RarityParam.h"
#include "game/model/IconParam.h"

#include <functional>

namespace engine {
class Text;
}

namespace game {

class AutoChooseWindow;
class ButtonEx;
class IconListWindowB;
class ItemIcon;
class LostWarningWindowB;
class MainManager;

class BulkSell : public Component {
public:
    struct Offer {
        std::shared_ptr<IconParam> icon;
        RarityParam::Rarity rarity{};
        int64_t sellGold = 0;
        int bulkPriority = 0; // the automatic choice takes the smallest first
        bool isSaleable = true;
    };

    // On every entry of the page, which starts in its list view. `isListed` tells the rarities that the filter shows.
    Task CoInit(Ref<MainManager> manager, std::function<bool(RarityParam::Rarity)> isListed);
    void ReleaseWindows();

    bool IsOpen() const;
    void SetOpen(bool isOpen); // empties the selection

    // These take an index of `offers`.
    void Toggle(int indexId);
    void SetSaleable(int indexId, bool isSaleable);
    // Gives the icon the offer's place in the selection, and the offer's record its darkness. Draw it afterwards.
    void Mark(int indexId, ItemIcon& icon) const;
    const std::vector<int>& Selection() const { return selection; }

    // The server has taken the selection, and the player now has that much gold.
    void Complete(int gold);

    std::vector<Offer> offers;
    Event<> onChange; // of the selection
    Event<> onSell;

private:
    bool IsFull() const { return std::ssize(selection) >= MaxSell; }
    int64_t SumGold() const;
    IconParamList IconsFrom(RarityParam::Rarity lowest) const;
    void Select(std::vector<int> indexIds);
    void OnClickBulkSelectReset();
    Task CoClickAuto();
    Task CoClickBulkSell();

    std::vector<int> selection; // in the order of the taps
    std::function<bool(RarityParam::Rarity)> isListed;
    Ref<MainManager> mainManager;
    Ref<AutoChooseWindow> windowAutoChoose;
    Ref<IconListWindowB> windowIconList;
    Ref<LostWarningWindowB> windowWarning;

    int MaxSell = 20;
    bool sellsMaterials = false;
    std::string soundSelect = "OK2", soundDeselect = "OK2", soundClear = "OK2", goldFormat = "#,0";
    Ref<Object> objListUIs, objBulkSellUIs, grid, listPlace, salePlace;
    Ref<Text> textSumSell, textSumSellGold;
    Color countColor, fullColor;
    Ref<ButtonEx> buttonEXBulkSale, buttonEXClear;

    DESCRIBE(BulkSell, (Component), onChange, onSell, MaxSell, sellsMaterials, soundSelect, soundDeselect, soundClear,
        goldFormat, objListUIs, objBulkSellUIs, grid, listPlace, salePlace, textSumSell, textSumSellGold, countColor,
        fullColor, buttonEXBulkSale, buttonEXClear, OnClickBulkSelectReset, CoClickAuto, CoClickBulkSell)
};

} // namespace game
