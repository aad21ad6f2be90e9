// The pieces that the exchange's two lists and its window share. Their templates lie in "Prefab/Main/Exchange".
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/ItemInfo.h"

namespace engine {
class Image;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class MainManager;
class RewardIcon;
struct ExchangeEventParam;
struct ExchangeLineupParam;

// An exchange's banner, and below it, but for those of summons, its period and how much of its currency the player has.
class ExchangeHeading : public Component {
public:
    void Set(const ExchangeEventParam& event);

private:
    Ref<TextureImage> imageBanner;
    Ref<Object> details, currency;
    OptionalRef<Object> summonNote; // in place of the details
    Ref<Text> textPeriod, textStackCurrency;
    Ref<Image> iconCurrency;

    DESCRIBE(ExchangeHeading, (Component), imageBanner, details, currency, summonNote, textPeriod, textStackCurrency,
        iconCurrency)
};

// One part of a price, with what the player has of it.
class MainExchangeCurrencyNode : public Component {
public:
    // A price of no category shows an empty place.
    void UpdateNode(MainManager& manager, const ItemInfo& price, int multi);

private:
    Task CoTouchCurrencyIcon();

    Ref<Object> objPrice, objEmpty;
    Ref<RewardIcon> rootIcon;
    Ref<Text> textNeedNum, textHaveNum;
    Color enoughColor, shortColor;

    Ref<MainManager> mainManager;
    ItemInfo param;

    DESCRIBE(MainExchangeCurrencyNode, (Component), objPrice, objEmpty, rootIcon, textNeedNum, textHaveNum, enoughColor,
        shortColor, CoTouchCurrencyIcon)
};

// A line's product, stock and price.
class ExchangeOffer : public Component {
public:
    // The price is that of `multi` exchanges.
    void Set(MainManager& manager, const ExchangeLineupParam& line, int unitTechnic, int multi = 1);

private:
    void ShowIcon(int unitTechnic);
    Task CoTouchLineupIcon();

    Ref<RewardIcon> productIcon;
    Ref<Text> textName, textRemaining, number;
    std::vector<Ref<MainExchangeCurrencyNode>> currencys;

    Ref<MainManager> mainManager;
    ItemInfo product;

    DESCRIBE(ExchangeOffer, (Component), productIcon, textName, textRemaining, number, currencys, CoTouchLineupIcon)
};

} // namespace game
