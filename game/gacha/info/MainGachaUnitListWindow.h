// Every unit that a gacha can give, with its rate, under the headers of the rarities. Those in the player's picture
// book are marked; one that the tables lack is left out.
#pragma once

#include "engine/scene/Waits.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/records/shop/GachaData.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class CharaIcon;
class InfiniteContentExB;
class UnitDetailWindow;

class MainGachaUnitListWindow : public UIWindowBase {
public:
    static constexpr size_t COLUMNS = 4;

    struct LocalData {
        int id = 0;
        float rate = 0; // in percent
        bool hasFlag = false;
    };

    // A header, or a line of units.
    struct Line {
        RarityParam::Rarity rarity{};
        std::vector<LocalData> units;
    };

    // Ends when the player closes it.
    Task CoShow(GachaData gacha, bool isCloverTicket, Ref<UnitDetailWindow> details);
    void OnClickClose() override;
    void OnClick_UnitNode(int masterId);

    std::vector<Line> lines;

private:
    void LayOut(std::vector<LocalData> units, bool onlySSR);

    Ref<UnitDetailWindow> detailWindow;
    Signal<> closed;

    Ref<InfiniteContentExB> infinite;
    Ref<Text> ssrRateText, srRateText, rRateText;

    DESCRIBE(MainGachaUnitListWindow, (UIWindowBase), infinite, ssrRateText, srRateText, rRateText)
};

class MainGachaUnitNode : public Component {
public:
    void SetUnit(const MainGachaUnitListWindow::LocalData& unit);

private:
    void OnClick();

    int masterId = 0;

    Ref<CharaIcon> charaIcon;
    Ref<Object> hasIcon;
    Ref<Text> emissionRate;

    DESCRIBE(MainGachaUnitNode, (Component), charaIcon, hasIcon, emissionRate, OnClick)
};

class MainGachaUnitNodeParent : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    Ref<Object> rariryBoderObj;
    Ref<Image> rarityboderImage;
    std::vector<Ref<MainGachaUnitNode>> nodes;
    std::vector<std::shared_ptr<Sprite>> badges; // by rarity

    DESCRIBE(MainGachaUnitNodeParent, (InfiniteScrollItemBase), rariryBoderObj, rarityboderImage, nodes, badges)
};

} // namespace game
