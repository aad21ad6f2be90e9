// The two layers of the exchange page, and their rows.
#pragma once

#include "game/shop/exchange/ExchangeParams.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class ButtonEx;
class ButtonEXToggleGroupSingle;
class ExchangeHeading;
class ExchangeOffer;
class InfiniteContent;
class MainExchangePage;

// The exchanges of one tab. Each tab remembers how far it was scrolled.
class MainExchangeEventScroll : public Component {
public:
    using TabType = ExchangeParam::TabType;

    void SetEvent(const SharedList<ReceiveExchangeList::Param>& entries);
    void SelectTab(TabType tab);
    const ExchangeEventParam* FindEvent(int id) const; // in any tab; or null
    const std::vector<ExchangeEventParam>& Events() { return dicEvent[typeTab]; }

    Ref<MainExchangePage> mainExchange;

private:
    void onChangeTab();
    InfiniteContent& List() const;
    void ShowTab(float position);

    Ref<InfiniteContent> contentEventScroll, contentEventSummonScroll;
    Ref<Object> objEventScroll, objEventSummonScroll;
    Ref<ButtonEXToggleGroupSingle> singleTab;

    std::map<TabType, std::vector<ExchangeEventParam>> dicEvent;
    std::map<TabType, float> dicScrollParam;
    TabType typeTab = TabType::MEDAL;

    DESCRIBE(MainExchangeEventScroll, (Component), mainExchange, contentEventScroll, contentEventSummonScroll,
        objEventScroll, objEventSummonScroll, singleTab, onChangeTab)
};

// Those of summons stand two a line.
class MainExchangeEventNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void onClickNode();

    Ref<MainExchangeEventScroll> scrollEvent;
    Ref<ExchangeHeading> heading;

    DESCRIBE(MainExchangeEventNode, (InfiniteScrollItemBase), scrollEvent, heading, onClickNode)
};

// The lines of one exchange, in the server's order.
class MainExchangeLineupScroll : public Component {
public:
    // With `isUpdate` the list stays where it is.
    void SetLineup(const ExchangeEventParam& event, bool isUpdate);

    ExchangeEventParam paramEvent;
    std::vector<ExchangeLineupParam> listLineup;
    Ref<MainExchangePage> mainExchange;

private:
    Ref<ExchangeHeading> heading;
    Ref<InfiniteContent> contentLineupScroll;

    DESCRIBE(MainExchangeLineupScroll, (Component), mainExchange, heading, contentLineupScroll)
};

class MainExchangeLineupNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void ShowCountdown(int seconds);
    void onClickNode();

    Ref<MainExchangeLineupScroll> scrollLineup;
    Ref<ExchangeOffer> offer;
    Ref<ButtonEx> buttonExchange;
    Ref<Object> objRecommended, objResetDay;
    Ref<Text> textResetDay;

    DESCRIBE(MainExchangeLineupNode, (InfiniteScrollItemBase), scrollLineup, offer, buttonExchange, objRecommended,
        objResetDay, textResetDay, onClickNode)
};

} // namespace game
