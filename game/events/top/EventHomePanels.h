// The middle of an event's top page, for each kind of event. The page answers their buttons.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"
#include "game/data/kinds/EventNet.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class ButtonEx;
class PrizeIcon;
struct MainEvent;
struct ReceiveEventPointTop;

// An event's currency, and how much of it the player has.
class EventCurrency : public Component {
public:
    void Set(int itemId); // 0 for none

private:
    Ref<Image> imageCurrency;
    Ref<Text> textName, textNum, textCountName;

    DESCRIBE(EventCurrency, (Component), imageCurrency, textName, textNum, textCountName)
};

class EventHomePointUI : public Component {
public:
    void SetUI(const MainEvent& event, const ReceiveEventPointTop& top);

private:
    void ShowRank(const ReceiveEventPointTop& top);
    void ShowNextReward(int eventId, int64_t points);

    Ref<Text> textTotalPoint, textTotalRank, textNextRewardPoint;
    Ref<Object> objTotalPointRankAdd, textAggregating, objNextIcon, objComplete;
    Ref<Object> buttonBoxGacha, buttonExchange, objEpilogueButton, objEventQuestButton;
    Ref<PrizeIcon> rootIcon;
    Ref<EventCurrency> currency;

    DESCRIBE(EventHomePointUI, (Component), textTotalPoint, textTotalRank, textNextRewardPoint, objTotalPointRankAdd,
        textAggregating, objNextIcon, objComplete, buttonBoxGacha, buttonExchange, objEpilogueButton,
        objEventQuestButton, rootIcon, currency)
};

class EventHomeRaidUI : public Component {
public:
    void SetUI(const MainEvent& event, EventNet::Phase phase);

private:
    Ref<Object> objEpilogueButton;
    Ref<ButtonEx> objRaidMapButton;
    Ref<EventCurrency> currency;
    Color colorDark;

    DESCRIBE(EventHomeRaidUI, (Component), objEpilogueButton, objRaidMapButton, currency, colorDark)
};

} // namespace game
